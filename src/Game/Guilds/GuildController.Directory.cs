namespace Vornhollow.Game;

// What anybody may ask about any guild. None of these calls throws: without an answer that can be read, there is none.
public partial class GuildController
{
    private IGameBackend Backend => gameController.host.Backend;
    private PlayFabController Account => gameController.playfabController;
    private AzureController Azure => gameController.azureController;

    /// <summary>All guilds, also full ones and the player's own.</summary>
    public async Task<List<GuildInfo>?> ReadGuilds() =>
        (await Hear<List<ListedGuild>?>(Account.GetJoinableGuilds))
            ?.Select(GuildInfo.From)
            .Where(guild => guild.id != "" && guild.name != "")
            .ToList();

    /// <summary>All guilds; those to which the player has applied are marked, as far as that can be learnt.</summary>
    public async Task<List<GuildInfo>?> ReadGuildsToJoin()
    {
        var applications = AnswerOf(Backend.ListMembershipOpportunities());
        var guilds = await ReadGuilds();
        foreach (var application in await applications ?? [])
            guilds?.Find(guild => guild.id == application.GroupId)?.pendingApproval = 1;
        return guilds;
    }

    public async Task<List<GuildInfo>?> ReadRanking() =>
        await Hear<List<ListedGuild>?>(Account.GetGuildsRanking) is { } listed ? GuildInfo.Rank(listed.Select(GuildInfo.From)) : null;

    /// <param name="ifMissing">For a profile that has no description.</param>
    public async Task<string?> ReadDescription(string guildId, string? ifMissing = null) =>
        await Hear<string?>(ended => Account.GetGuildDescription(guildId, ifMissing, ended)) is { } description
            ? GuildProfile.Unbroken(description)
            : null;

    /// <summary>Leaders first.</summary>
    public Task<List<GuildMember>?> ReadMembers(string guildId, bool includeNames = true) =>
        Hear<List<GuildMember>?>(ended => Azure.GetGuildMembers(guildId, includeNames, ended));

    /// <summary>0 when they could not be counted: no guild is empty.</summary>
    private async Task<int> CountMembers(string guildId) => (await ReadMembers(guildId, includeNames: false))?.Count ?? 0;

    private static async Task<T?> AnswerOf<T>(Task<T> call)
        where T : class => await Succeeds(call) ? BackendCalls.WithoutNullRows(await call) : null;

    private static async Task<bool> Succeeds(Task call) => await ErrorOf(call) == null;

    private static async Task<BackendError?> ErrorOf(Task call)
    {
        try
        {
            await call;
            return null;
        }
        catch (BackendException e)
        {
            Log.Error($"[GuildController] Guild request failed: {e.Message}");
            return e.Error;
        }
    }

    /// <summary>For the calls that tell a handler how they ended.</summary>
    private static Task<T> Hear<T>(Action<Action<T>> call)
    {
        var answer = new TaskCompletionSource<T>();
        call(answer.SetResult);
        return answer.Task;
    }

    private static Task<(bool, bool)> HearBoth(Action<Action<bool, bool>> call) =>
        Hear<(bool, bool)>(ended => call((first, second) => ended((first, second))));
}
