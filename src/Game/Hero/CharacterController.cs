namespace Vornhollow.Game;

/// <summary>Who the player's hero is: name, folk, gender and looks.</summary>
public class CharacterController : Controller
{
    public CharacterLook look;
    public string playerName = "";
    public bool wasSimpleClothsAwarded;

    /// <summary>False until a new player has created the hero.</summary>
    public bool wasCharacterSetup;

    public CharacterRace characterRace
    {
        get => look.Race;
        set => look = look with { Race = value };
    }
    public bool male
    {
        get => look.Male;
        set => look = look with { Male = value };
    }

    /// <summary>How people address the hero; safe to put into a text with tags.</summary>
    public string NameInTexts => playerName.Length > 0 ? Texts.Quote(playerName) : Texts.Get("General/Hero");

    public void LoadSaveGame(CharacterControllerSaveData? data)
    {
        look = data == null ? CharacterLook.Preset(CharacterRace.Human, male: RandomUtil.Next(2) == 0) : CharacterLook.From(data);
        playerName = data?.playerName ?? "";
        wasSimpleClothsAwarded = data?.wasSimpleClothsAwarded ?? false;
        wasCharacterSetup = data?.wasCharacterSetup ?? false;
        if (!wasSimpleClothsAwarded)
            AwardSimpleCloths();
    }

    public CharacterControllerSaveData GetSaveData() =>
        new()
        {
            male = look.Male,
            characterRace = (int)look.Race,
            skin = look.Skin,
            eyes = look.Eyes,
            lips = look.Lips,
            head = look.Head,
            beard = look.Beard,
            hairStyle = look.HairType,
            hairColor = look.HairColor,
            playerName = playerName,
            wasSimpleClothsAwarded = wasSimpleClothsAwarded,
            wasCharacterSetup = wasCharacterSetup,
        };

    /// <summary>A new player has created his hero, and the hero's life begins.</summary>
    public void FinishSetup(CharacterLook chosen)
    {
        gameController.TakeKeptGems();
        wasCharacterSetup = true;
        gameController.questController.TrackOpenStoryStep();
        Store(chosen);
        gameController.walletController.FillHealthAndMana();
        gameController.localPushNotificationsController.Initialize();
        gameController.pushNotificationsController.Initialize();
        gameController.playfabController.WriteSaveGameAtOnce();
    }

    public void ChangeLook(CharacterLook chosen)
    {
        gameController.statsController.OnAppearanceUpdated();
        Store(chosen);
    }

    private void Store(CharacterLook chosen)
    {
        look = chosen;
        gameController.monthlyChallengesController.OnAppearanceUpdated();
        gameController.Save(async: true);
        gameController.mapController.UpdatePlayerModel();
    }

    private void AwardSimpleCloths()
    {
        var inventory = gameController.inventoryController;
        var clothes = inventory.Add(ItemId.SimpleCloths, 1);
        wasSimpleClothsAwarded = true;
        if (clothes != null && inventory.GetEquipedItem(ItemType.Chest) == null)
            inventory.EquipArmorPiece(clothes);
    }
}
