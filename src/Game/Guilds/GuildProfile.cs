using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>How a guild shows itself to others.</summary>
public sealed record GuildProfile(string Name, string Description, bool IsLocked, int BadgeIdx, int BadgeFgIdx, int BadgeBgIdx)
{
    /// <summary>From a group's objects. They were written by other players: what is missing or of another kind counts as empty.</summary>
    public static GuildProfile? From(JObject objects)
    {
        if (objects["profile"] is not JObject profile)
            return null;
        bool isLocked = profile["locked"] is JValue { Value: true } || Number("locked") != 0;
        return new(Text("name"), Unbroken(Text("description")), isLocked, Number("badgeIdx"), Number("badgeFgIdx"), Number("badgeBgIdx"));

        string Text(string key) => profile[key] is JValue { Value: string text } ? text : "";
        int Number(string key) => profile[key] is JValue { Value: long number } ? int.CreateSaturating(number) : 0;
    }

    /// <summary>A description is one paragraph: a hundred line breaks would push a dialog's buttons out of the window.</summary>
    public static string Unbroken(string description) => description.ReplaceLineEndings(" ").Trim();

    /// <param name="locked">A number for a new guild, a boolean after an edit. Readers take both.</param>
    public JObject ToObjects(JToken locked) =>
        new()
        {
            ["profile"] = new JObject
            {
                ["name"] = Name,
                ["description"] = Description,
                ["locked"] = locked,
                ["badgeIdx"] = BadgeIdx,
                ["badgeFgIdx"] = BadgeFgIdx,
                ["badgeBgIdx"] = BadgeBgIdx,
            },
        };

    /// <summary>The term that says what the player has left out, or none.</summary>
    public string? GetRefusal() =>
        string.IsNullOrWhiteSpace(Name) ? "Guilds/GuildsCreateErrorGuildNameEmpty"
        : string.IsNullOrWhiteSpace(Description) ? "Guilds/GuildsCreateErrorGuildDescriptionEmpty"
        : null;
}
