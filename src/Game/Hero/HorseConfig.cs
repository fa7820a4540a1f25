using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>One mount, a row of mounts.json.</summary>
public class HorseConfig : ICheckedRow
{
    public int id;
    public MountKind kind;

    /// <summary>Places in the figures' lists of coats, plates, saddles and horn colours.</summary>
    public int mainMaterialId,
        armorMaterialId,
        saddleMaterialId,
        hornMaterialId;
    public bool hasArmor,
        hasArmorSpikes;
    public int hornId = -1;

    public int price; // gems
    public int carryBonus,
        sightBonus;
    public float movementBonus; // 0.1 is a tenth faster
    public bool unlocked;

    /// <summary>A stable offers only the mounts of its own world.</summary>
    public bool usesUpperworldModel => kind != MountKind.NightHorse;

    public string displayName => Texts.Get(NameTerm);

    public string icon => FigurePortraits.PathOf(this);

    /// <summary>All that its picture depends on, so that a changed row is painted anew.</summary>
    public string Looks =>
        $"{kind} {mainMaterialId} {armorMaterialId} {saddleMaterialId} {hornMaterialId} {hasArmor} {hasArmorSpikes} {hornId}";

    private string NameTerm => $"Settlement/HorseName{id:00}";

    public Actor CreateActor(FigureStore figures, float detail = FigureStore.Near)
    {
        var mount = new Mount(kind)
        {
            HasArmour = hasArmor,
            HasSpikes = hasArmorSpikes,
            Horn = hornId,
        };
        return figures.Mount(mount, mount.Colour(mainMaterialId, armorMaterialId, saddleMaterialId, hornMaterialId), detail);
    }

    public void Check(RowErrors errors)
    {
        if (price <= 0)
            errors.Add($"mount {id} costs {price} gems; the stable can only sell it for 1 or more");
        if (!Texts.Has(NameTerm))
            errors.Add($"mount {id} has no name: add {NameTerm} to English.json");
    }
}
