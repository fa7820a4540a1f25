/*
 * Plays the friends screens against a backend on which a second player, pal, makes his calls
 * directly. The tests click through the screens, step the scene until an answer has arrived, and
 * then compare what is displayed with what FriendsController holds. Restarts in between show what
 * outlives a session. OpenFriends, Search and DismissDialog contain the waiting that such a step
 * needs, so a click made without them may come before its answer.
 */
using FriendRewardType = Vornhollow.Game.FriendsController.FriendRewardType;

namespace Vornhollow.Game.Tests;

public class FriendsTests() : TwoPlayerTest("Odo Quickfoot")
{
    private FriendsController Friends => Hub.friendsController;

    [Test]
    public void APlayerIsFoundAskedAndOnceHeAcceptsGetsTheDailyGift()
    {
        var screen = OpenFriends();
        game.Click(screen.addButton);
        var search = game.Top<FriendSearchVC>();
        // The query matches part of the name and ignores case, since "quickFOOT" finds Odo
        // Quickfoot.
        game.Click(Search(search, "quickFOOT").Single().viewButton);
        var card = game.Top<GuildMemberInfoVC>();
        // The card offers the button some time after it opens, so the click has to wait for it.
        game.Scene.StepUntil(() => card.addFriendButton.Active);
        game.Click(card.addFriendButton);
        game.Scene.StepUntil(() => !card.addFriendButton.Active && !screen.notice.Active);
        card.Close();
        Assert.That(Search(search, "quickfoot"), Is.Empty, "who has been asked is not found again");
        search.Close();
        Assert.That(game.Shown<FriendCell>(screen).Single().statusLabel.Text, Is.EqualTo("Request sent"));
        Assert.That(screen.giftsButton.Enabled, Is.False, "the day's gift would go to nobody");
        Assert.That(screen.countLabel.Text, Is.EqualTo("Friends: 1 / 100"), "a request takes up room");

        // The acceptance happens on the backend alone. The open screen must notice it by itself,
        // as nothing here reloads or reopens it.
        pal.Call("AcceptFriend", new { FriendPlayerId = Hub.playfabController.uid });
        game.Scene.StepUntil(() => screen.giftsButton.Enabled);
        Assert.That(screen.countLabel.Text, Is.EqualTo("Friends: 1 / 100"));
        game.Click(screen.giftsButton);
        var gifts = game.Top<FriendGiftsVC>();
        game.Click(gifts.sendButton);
        // The failure is set up for one call: the first choice of a gift ends in an error dialog,
        // and the same click further down succeeds.
        Fail("GiveRewardToFriends");
        game.Click(game.Top<FriendGiftSelectorVC>().giftButtons[3]);
        DismissDialog();
        Assert.That(Friends.CanSendGift(), "a failed sending leaves the day's gift");

        game.Click(game.Top<FriendGiftSelectorVC>().giftButtons[3]);
        DismissDialog();
        // After the error the selector was still open for a second try. Success closes it, which
        // leaves the gifts screen on top with its button disabled.
        Assert.That((game.TopScreen, gifts.sendButton.Enabled), Is.EqualTo((gifts, false)));
        // Reads the gift from the receiver's own profile, so it must have reached the backend and
        // not just the sender's screen.
        var odosProfile = pal.Call("GetPlayerProfile", new { updateFriendIds = Array.Empty<string>() }).GetFirstItem()!.player!;
        Assert.That(odosProfile.pendingGifts!.Single().giftType, Is.EqualTo(3));
        game.Restart();
        Assert.That(Friends.CanSendGift(), Is.False);
    }

    [Test]
    public void AFriendsGiftIsClaimedOnceAndIsGoneADayLater()
    {
        pal.Call("AddFriend", new { FriendPlayerId = Hub.playfabController.uid });
        var screen = OpenFriends();
        game.Click(game.Shown<FriendCell>(screen).Single().acceptButton);
        game.Scene.StepUntil(() => !Hub.hudVC.simpleLoadingScreenVc.Active);
        // The gift is sent after the acceptance because before it the two are not yet friends.
        pal.Call("GiveRewardToFriends", new { GiftType = 1 });
        screen.Close();
        screen = OpenFriends();
        game.Scene.StepUntil(() => screen.giftsBadge.Active);
        Assert.That(game.Shown<FriendCell>(screen).Single().giftIcon.Active);

        int coins = game.Coins;
        game.Click(screen.giftsButton);
        var gifts = game.Top<FriendGiftsVC>();
        var row = game.Shown<FriendGiftCell>(gifts).Single();
        Assert.That(row.claimButtonText.Text, Is.EqualTo("Claim!"));
        // Calls the handler twice instead of clicking, so a disabled button cannot be what
        // prevents the second payment. The coins may rise by 250 once.
        gifts.OnClaimGiftPressed(row);
        gifts.OnClaimGiftPressed(row);
        game.Restart();
        OpenFriends();
        // After the restart the backend delivers the same gift again. Waiting for it matters:
        // without the gift, HasClaimableGifts would be false even if the claim had been forgotten.
        game.Scene.StepUntil(() => Friends.HasGiftOfPlayer(pal.Id));
        Assert.That((game.Coins - coins, Friends.HasClaimableGifts()), Is.EqualTo((250, false)));

        // One second past a full day the gift has expired, and claiming its kind gives null
        // instead of a bundle.
        game.PassSeconds(TimeUtil.SecondsPerDay + 1);
        Assert.That((Friends.HasGiftOfPlayer(pal.Id), Friends.TryClaim(Friends.rewards[1])), Is.EqualTo((false, (Bundle?)null)));
    }

    /// <summary>
    /// The received request comes first, then the friends, then the request sent to Abel. Friends
    /// sort without regard to case, since an ordinal sort would put Zoe before berta. The filter
    /// also ignores case and looks inside names, so "BE" keeps Abel.
    /// </summary>
    [Test]
    public void RequestsLeadAndTrailTheListAndTheFilterNarrowsIt()
    {
        pal.Call("AddFriend", new { FriendPlayerId = Hub.playfabController.uid });
        long now = TimeUtil.GetServerUnixTime(Hub);
        foreach (var (name, isFriend) in ((string, bool)[])[("Abel", false), ("Zoe", true), ("berta", true)])
            Friends.specialUsers.Add(
                new()
                {
                    id = $"sim_{name}",
                    name = name,
                    isFriend = isFriend,
                    addTs = now,
                    giftTs = now,
                    giftType = -1,
                }
            );
        var screen = OpenFriends();
        Assert.That(Names(), Is.EqualTo("Odo Quickfoot, berta, Zoe, Abel"));

        screen.searchField.Insert("BE");
        Assert.That(Names(), Is.EqualTo("berta, Abel"));

        // Index 1 counts the filtered rows, so this removes Abel, not Zoe.
        game.Click(game.Shown<FriendCell>(screen)[1].removeButton);
        DismissDialog();
        game.Scene.StepUntil(() => !Hub.hudVC.simpleLoadingScreenVc.Active);
        Assert.That((Names(), Friends.specialUsers.Count), Is.EqualTo(("berta", 2)));

        string Names() => string.Join(", ", game.Shown<FriendCell>(screen).Select(cell => cell.nameLabel.Text));
    }

    [Test]
    public void EveryFailedCallEndsItsSpinnerAndChangesNothing()
    {
        pal.Call("AddFriend", new { FriendPlayerId = Hub.playfabController.uid });
        // Arms one failure for each call before the screen opens, as opening it already uses up
        // the first.
        foreach (string call in (string[])["GetFriendsList", "AcceptFriend", "RemoveFriend", "SearchPlayers"])
            Fail(call);
        var screen = OpenFriends();
        Assert.That((screen.notice.retryButton.Active, screen.addButton.Enabled), Is.EqualTo((true, false)));
        game.Click(screen.notice.retryButton);
        game.Scene.StepUntil(() => !screen.notice.Active);

        game.Click(game.Shown<FriendCell>(screen).Single().acceptButton);
        DismissDialog();
        game.Click(game.Shown<FriendCell>(screen).Single().removeButton);
        // Removing takes two dialogs: the first asks for confirmation, the second reports the
        // failure.
        DismissDialog();
        DismissDialog();
        Assert.That(game.Shown<FriendCell>(screen).Single().Friend.State, Is.EqualTo(FriendState.Invited));

        game.Click(screen.addButton);
        game.Click(game.Top<FriendSearchVC>().searchButton);
        DismissDialog();
        Assert.That(game.Top<FriendSearchVC>().notice.IsLoading, Is.False);
    }

    [TestCase(FriendRewardType.BuildingMaterials, 5, ItemType.BuildingIngredient)]
    [TestCase(FriendRewardType.Potions, 3, ItemType.Potion)]
    [TestCase(FriendRewardType.Gear, 2, null)]
    public void AGiftHoldsWhatItsKindPromises(FriendRewardType type, int count, ItemType? itemType)
    {
        long now = TimeUtil.GetServerUnixTime(Hub);
        // Kind 77 has no counterpart among the rewards. It stays in the profile beside the valid
        // gift and must be passed over both when claiming and when looking for more.
        Hub.azureController.player = new() { pendingGifts = [new() { giftType = (int)type, ts = now }, new() { giftType = 77, ts = now }] };
        Friends.OnPlayerProfileUpdated();

        var items = Friends
            .TryClaim(Friends.rewards[(int)type])!
            .bundleEntries.ConvertAll(entry => ItemCatalogue.Find((ItemId)entry.objectId)!);
        Assert.That(items, Has.Count.EqualTo(count));
        // Gear has no single item type, so null stands for a pair whose order counts: armour
        // first, then a weapon.
        Assert.That(
            itemType == null
                ? items[0].armorType != ArmorType.None && InventoryController.IsWeapon(items[1].itemType)
                : items.TrueForAll(item => item.itemType == itemType)
        );
        // Nothing else may stand between the two readings, because building the tuple or the
        // assertion could allocate and spoil the required 0 bytes.
        long before = GC.GetAllocatedBytesForCurrentThread();
        bool hasMore = Friends.HasClaimableGifts();
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.That((hasMore, garbage), Is.EqualTo((false, 0)), "a gift of an unknown kind is none");
    }

    private FriendsVC OpenFriends()
    {
        var screen = Hub.navigationController.Present<FriendsVC>();
        // Loading also ends when the call fails, so the caller may get a screen that shows the
        // retry button instead of a list.
        game.Scene.StepUntil(() => !screen.notice.IsLoading);
        return screen;
    }

    private List<FriendSearchCell> Search(FriendSearchVC search, string name)
    {
        search.searchField.Text = name;
        game.Click(search.searchButton);
        game.Scene.StepUntil(() => !search.notice.IsLoading);
        return game.Shown<FriendSearchCell>(search);
    }

    private void DismissDialog() => game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
}
