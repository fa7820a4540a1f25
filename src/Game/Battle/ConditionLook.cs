namespace Vornhollow.Game;

/// <summary>How a creature's special skill is shown: a row of conditions.json.</summary>
public sealed class ConditionLook : ICheckedRow
{
    private static readonly Lazy<Dictionary<EnemyBufCondition, ConditionLook>> all = new(() =>
        Table.Load<ConditionLook>("conditions").ToDictionary(row => row.id)
    );

    public EnemyBufCondition id;
    public string symbol = "",
        color = "";

    /// <summary>It acts on the player, who wears its colour for a moment; the others only light up the picture.</summary>
    public bool afflicts;

    public string Icon => SpritePath.Icon(symbol, "cream", color);
    public string Name => Texts.Get(TitleTerm);

    private string TitleTerm => $"Enemies/SpecialSkill{id}Title";
    private string DescriptionTerm => $"Enemies/SpecialSkill{id}Description";

    public static ConditionLook? Of(EnemyBufCondition condition) => all.Value.GetValueOrDefault(condition);

    public string Explain(string creatureName) => Texts.Get(DescriptionTerm, creatureName);

    public void Check(RowErrors errors)
    {
        if (!Texts.Has(TitleTerm) || !Texts.Has(DescriptionTerm))
            errors.Add($"condition {id} has no name or explanation: add {TitleTerm} and {DescriptionTerm} to English.json");
        if (!BattleController.HasEffect(id))
            errors.Add($"condition {id} does nothing: say what in BattleController.Conditions.cs");
        if (!SkiaSharp.SKColor.TryParse(color, out _))
            errors.Add($"condition {id} needs a colour like \"#F08C44\", not \"{color}\"");
    }
}
