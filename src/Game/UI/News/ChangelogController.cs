using System.Text.RegularExpressions;

namespace Vornhollow.Game;

/// <summary>What is new in each version, up to which of them the player knows it, and the gift that may come with one.</summary>
public partial class ChangelogController : Controller
{
    private const string Term = "Changelog/File";

    public static readonly IReadOnlyList<BundleEntry> CelebrationGift =
    [
        BundleEntry.Of(ObjectType.ITEM, (int)ItemId.LargePotion, 3),
        BundleEntry.Of(ObjectType.ITEM, (int)ItemId.LockPick, 5),
        BundleEntry.Of(ObjectType.CURRENCY, Currency.DiamondsId, 50),
    ];

    public bool disableAutoChangeLog,
        wasCelebrationGiftGiven;
    public string lastSeenChangelog = "";

    [GeneratedRegex(
        @"(?<heading>^<b>\d[\d. /]*:</b>)(?<notes>.*?)(?<spacing>[\r\n]*)(?=^<b>\d[\d. /]*:</b>|\z)",
        RegexOptions.Multiline | RegexOptions.Singleline
    )]
    private static partial Regex ReleaseSection { get; }

    public void LoadSaveGame(ChangelogControllerSaveData? data)
    {
        if (data == null)
            return;
        disableAutoChangeLog = data.disableAutoChangeLog;
        lastSeenChangelog = data.lastSeenChangelog ?? "";
        wasCelebrationGiftGiven = data.wasCelebrationGiftGiven;
    }

    public ChangelogControllerSaveData GetSaveData() =>
        new()
        {
            disableAutoChangeLog = disableAutoChangeLog,
            lastSeenChangelog = lastSeenChangelog,
            wasCelebrationGiftGiven = wasCelebrationGiftGiven,
        };

    public string GetLocalizedChangelog() => MergeChangelogs(Texts.GetEnglish(Term), Texts.Get(Term));

    /// <summary>The English text says which versions there are. One whose notes are not translated yet stays English.</summary>
    public static string MergeChangelogs(string english, string localized)
    {
        Dictionary<string, string> translations = [];
        foreach (Match section in ReleaseSection.Matches(localized))
            if (section.Groups["notes"].Value.Trim() is { Length: > 0 } notes)
                translations[section.Groups["heading"].Value] = notes;
        return ReleaseSection.Replace(
            english,
            section =>
                translations.TryGetValue(section.Groups["heading"].Value, out string? notes)
                    ? $"{section.Groups["heading"]}\n{notes}{section.Groups["spacing"]}"
                    : section.Value
        );
    }

    /// <summary>The newest first.</summary>
    public List<(string Version, string Notes)> GetReleases() =>
        [
            .. ReleaseSection
                .Matches(GetLocalizedChangelog())
                .Select(section => (section.Groups["heading"].Value["<b>".Length..^":</b>".Length], section.Groups["notes"].Value.Trim())),
        ];

    public bool HasUnseenAutoChangelogForCurrentAppVersion() =>
        !disableAutoChangeLog
        && lastSeenChangelog != StringUtil.AppVersion
        && Texts.GetEnglish(Term).Contains(StringUtil.AppVersion, StringComparison.Ordinal);

    public void MarkCurrentAppVersionAsSeen()
    {
        lastSeenChangelog = StringUtil.AppVersion;
        gameController.Save(async: true);
    }

    /// <summary>Once: the gift and the note that it was given go into the same save.</summary>
    public void GiveCelebrationGift()
    {
        if (wasCelebrationGiftGiven)
            return;
        wasCelebrationGiftGiven = true;
        new BundleReward(gameController, Bundle.Of([.. CelebrationGift])).GrantAll();
        gameController.Save(async: true);
    }
}
