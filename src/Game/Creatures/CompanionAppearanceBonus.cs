namespace Vornhollow.Game;

/// <summary>The small bonus of the appearance that the companion wore when the fight began. The empty value is no bonus.</summary>
public readonly record struct CompanionAppearanceBonus(int AppearanceId, bool Eligible)
{
    public float Experience => For(SeasonalCollections.Shiny, 1.05f);
    public float Health => For(SeasonalCollections.Valentine, 1.05f);
    public float Healing => For(SeasonalCollections.Spring, 1.05f);
    public float Mana => For(SeasonalCollections.Midsummer, 1.05f);
    public float Damage => For(SeasonalCollections.Champions, 1.03f);
    public float IncomingDamage => For(SeasonalCollections.Halloween, 0.97f);
    public float Coins => For(SeasonalCollections.Christmas, 1.05f);

    public static CompanionAppearanceBonus Capture(GameController gameController, bool allowsCompanion)
    {
        var collection = gameController.enemyCollectController;
        int worn = collection.companionEnemyConfigVariationId;
        return new(worn, allowsCompanion && SeasonalCollections.Owns(collection.GetCompanionInfo(), worn));
    }

    public static int ApplyIncrease(int amount, float multiplier) =>
        amount > 0 && multiplier > 1 ? (int)MathF.Ceiling(amount * multiplier) : amount;

    public int ApplyIncomingDamage(int amount) => amount <= 0 ? amount : Math.Max(1, (int)MathF.Floor(amount * IncomingDamage));

    private float For(int appearanceId, float multiplier) => Eligible && AppearanceId == appearanceId ? multiplier : 1;
}
