namespace Vornhollow.Game;

/// <summary>The player's invented friends, and the gifts that wait for him.</summary>
public partial class FriendsController : Controller
{
    public const int MaxFriends = 100;

    private const int FirstBossFightTickets = 2;

    public enum FriendRewardType
    {
        Gems,
        Coins,
        BuildingMaterials,
        Potions,
        Gear,
    }

    public long lastRewardSend;
    public int bossFightTickets = FirstBossFightTickets;
    public List<FriendReward> rewards = [];
    public List<SpecialUser> specialUsers = [];

    public void LoadSaveGame(FriendsControllerSaveData? data)
    {
        lastRewardSend = data?.lastRewardSend ?? 0;
        bossFightTickets = data?.bossFightTickets ?? FirstBossFightTickets;
        rewards =
        [
            .. Enum.GetValues<FriendRewardType>()
                .Select(type => new FriendReward
                {
                    type = type,
                    lastTypeClaim = data?.friendRewards?.FindLast(saved => saved.type == (int)type)?.lastestClaim ?? 0,
                }),
        ];
        specialUsers =
            data?.specialUsers?.ConvertAll(user => new SpecialUser
            {
                id = user.id ?? "",
                name = user.name ?? "",
                addTs = user.addTs,
                giftTs = user.giftTs,
                giftType = user.giftType,
                isFriend = user.isFriend,
            }) ?? [];
    }

    public FriendsControllerSaveData GetSaveData() =>
        new()
        {
            lastRewardSend = lastRewardSend,
            bossFightTickets = bossFightTickets,
            friendRewards = rewards.ConvertAll(reward => new FriendRewardSaveData
            {
                type = (int)reward.type,
                lastestClaim = reward.lastTypeClaim,
            }),
            specialUsers = specialUsers.ConvertAll(user => new SpecialUserSaveData
            {
                id = user.id,
                name = user.name,
                addTs = user.addTs,
                giftTs = user.giftTs,
                giftType = user.giftType,
                isFriend = user.isFriend,
            }),
        };

    public bool HasBossFightInvites() => false;
}

/// <summary>The gifts of one kind.</summary>
public class FriendReward
{
    public FriendsController.FriendRewardType type;
    public long lastTypeClaim;
    public List<PendingGift> pendingGifts = [];
}

/// <summary>An invented friend.</summary>
public class SpecialUser
{
    public string id = "",
        name = "";
    public long addTs,
        giftTs;
    public int giftType; // -1 for none
    public long lastOnline;
    public bool isFriend;
}
