using Newtonsoft.Json;

namespace Vornhollow.Game;

/// <summary>
/// What is set for a release in <c>content/settings.json</c>. Where an address is empty there is no such page, and no button for it.
/// </summary>
public sealed class BuildSettings
{
    private const string ExamplePage = "https://vornhollow.invalid";

    /// <summary>Keeps the save from being read at a glance. It protects nothing, so nothing secret is ever saved.</summary>
    public string savePassPhrase = "";

    public string titleId = "",
        gameId = "",
        functionsAddress = "";
    public string supportMail = "",
        storePage = "",
        privacyPage = "",
        termsPage = "",
        webPage = "",
        communityInvite = "";
    public string facebookPage = "",
        xPage = "",
        instagramPage = "",
        tikTokPage = "",
        youTubePage = "",
        redditPage = "";

    /// <summary>The two other games that this one recommends.</summary>
    public string crossPromoPage1 = "",
        crossPromoPage2 = "";

    /// <summary>Every hero gets a gift at his next start, once.</summary>
    public bool showCelebrationPopup;

    /// <summary>Where there is no store, nobody is asked to rate the game.</summary>
    public bool HasStore => storePage != "";
    public bool HasSupport => supportMail != "";
    public bool HasCommunity => communityInvite != "";

    /// <summary>Where there are no terms, nobody is asked to accept them.</summary>
    public bool HasTerms => termsPage != "";

    public static BuildSettings Current { get; set; } =
        JsonConvert.DeserializeObject<BuildSettings>(File.ReadAllText(Content.PathOf("settings.json")))!;

    /// <summary>The same release with every page there is, for pictures and tests.</summary>
    public BuildSettings WithExamplePages()
    {
        var example = (BuildSettings)MemberwiseClone();
        example.supportMail = "help@vornhollow.invalid";
        example.storePage = example.privacyPage = example.termsPage = example.webPage = example.communityInvite = ExamplePage;
        example.facebookPage = example.xPage = example.instagramPage = example.tikTokPage = ExamplePage;
        example.youTubePage = example.redditPage = example.crossPromoPage1 = example.crossPromoPage2 = ExamplePage;
        return example;
    }
}
