namespace Vornhollow.Game;

/// <summary>What the values of an event are called. They are written under exactly these names.</summary>
public enum AnalyticsParameterName
{
    sku,
    tag,
    http_error_code,
    playfab_error_code,
    version,
    gems,
    level,
    seconds,
}
