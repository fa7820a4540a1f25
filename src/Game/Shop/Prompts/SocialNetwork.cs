namespace Vornhollow.Game;

/// <summary>A place outside where the game has a page. The first visit to each brings gems.</summary>
/// <param name="Key">Ends the name of its analytics event.</param>
/// <param name="Symbol">One of ours; the networks' own signs are theirs.</param>
public sealed record SocialNetwork(string Name, string Key, string Symbol, string Page, SocialNetwork.Flag IsFollowed)
{
    public const int Gems = 5;

    public delegate ref bool Flag(ProgressController progress);

    public static SocialNetwork[] All =>
        [
            new("Facebook", "Fb", "three-friends", BuildSettings.Current.facebookPage, progress => ref progress.fbFollowed),
            new("X", "Tw", "quill-ink", BuildSettings.Current.xPage, progress => ref progress.twFollowed),
            new("Instagram", "Ig", "wood-frame", BuildSettings.Current.instagramPage, progress => ref progress.igFollowed),
            new("TikTok", "Tt", "drum", BuildSettings.Current.tikTokPage, progress => ref progress.ttFollowed),
            new("YouTube", "Yt", "film-projector", BuildSettings.Current.youTubePage, progress => ref progress.ytFollowed),
            new("Reddit", "Re", "scroll-unfurled", BuildSettings.Current.redditPage, progress => ref progress.reFollowed),
            new("Discord", "Di", "conversation", BuildSettings.Current.communityInvite, progress => ref progress.diFollowed),
        ];

    public bool TryReward(GameController gameController)
    {
        ref bool isFollowed = ref IsFollowed(gameController.progressController);
        if (isFollowed)
            return false;
        isFollowed = true;
        gameController.walletController.Add(Currency.DiamondsId, Gems);
        gameController.Save(async: true);
        return true;
    }
}
