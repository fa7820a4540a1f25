using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>Something on the map that a quest asks the player to use.</summary>
public class MapInteractionConfig : ICheckedRow
{
    public InteractionId id;
    public string assetResPath = ""; // the name of its thing
    public bool isUnderworld;

    public string name => Text("Name");
    public string action => Text("Action");
    public string progressLabel => Text("Progress");
    public string interactionMessage => Text("Message");

    public void Check(RowErrors errors)
    {
        if (!Things.Has(assetResPath))
            errors.Add($"there is no thing called '{assetResPath}'");
    }

    private string Text(string suffix) => Texts.Get($"Map/Interaction{id}{suffix}");
}

public enum InteractionId
{
    None = -1,
    Portal = 0,
    DarkOrb = 1,
    ResourcesChest = 2,
    CursedFlame = 3,
    TrappedSoul = 4,
    WardStone = 5,
    ShadowRift = 6,
    CrownAltar = 7,
    UnderworldPortal = 8,
}
