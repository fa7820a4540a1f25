using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>A guild in the finder or the ranking. The backend writes each member as one letter.</summary>
/// <param name="Activity">Percent of its members who were online in the last two days.</param>
/// <param name="Locked">1 when one has to apply.</param>
public sealed record ListedGuild(
    [property: JsonProperty("i")] string Id,
    [property: JsonProperty("n")] string Name,
    [property: JsonProperty("m")] int Members,
    [property: JsonProperty("a")] int Activity,
    [property: JsonProperty("l")] int Locked,
    [property: JsonProperty("b")] int BadgeIdx,
    [property: JsonProperty("f")] int BadgeFgIdx,
    [property: JsonProperty("g")] int BadgeBgIdx,
    [property: JsonProperty("c")] int? Capacity,
    [property: JsonProperty("s")] int Score
);
