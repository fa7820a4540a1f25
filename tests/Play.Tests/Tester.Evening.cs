using System.Diagnostics;

namespace Vornhollow.Play.Tests;

// Hours in one sitting, mostly fights. The developer panel starts them and keeps the hero on his feet.
sealed partial class Tester
{
    private const int FightsInARow = 6,
        TierOfSword = 2;

    private static readonly TimeSpan betweenReadings = TimeSpan.FromMinutes(5),
        betweenJourneys = TimeSpan.FromHours(1);

    private static readonly string[] fights =
    [
        "Creature",
        "Cave",
        "Creature",
        "Dungeon",
        "Creature",
        "Rescue",
        "Creature",
        "EnemyPvp",
        "Creature",
        "Ship",
        "Creature",
        "SpawnPit",
        "Creature",
        "Raid",
        "Creature",
        "Boss",
    ];

    private readonly List<float> frames = [];
    private (double Seconds, string What) longestBlow,
        longestWait;
    private int blows;

    private string FightsSoFar =>
        $"{Hub.statsController.GetStatAmountInt(StatType.BattlesCompleted)} won, {Hub.statsController.GetStatAmountInt(StatType.BattlesFailed)} lost";

    /// <summary>
    /// Tells every few minutes how it goes, and fails when something is waited for in vain, as in a fight that stands still, or when the
    /// log holds an error.
    /// </summary>
    private void PlayAllEvening()
    {
        using var errors = new HeardErrors();
        Begin(BesideAnArena);
        GetReady();
        OpenPanel();
        Cheat("Unlock the portal");
        Cheat(Plenty(Currency.ManaId));
        Cheat($"{TierOfSword}", which: 1); // with the best, every fight would be over at the first blow
        GoBackToMap();
        frames.Clear();
        longestWait = default;

        var (began, nextReading, nextJourney) = (clock.Elapsed, clock.Elapsed, clock.Elapsed);
        try
        {
            for (int fight = 1; clock.Elapsed - began < length; fight++)
            {
                StayHealthy();
                FightFromPanel(fights[fight % fights.Length]);
                if (fight % FightsInARow == 0)
                    DoSomethingElse(fight / FightsInARow);
                if (clock.Elapsed > nextJourney)
                {
                    // Seldom, because it builds the whole scene anew, and with it all that might have grown.
                    GoToSettlementAndHome();
                    nextJourney += betweenJourneys;
                }
                if (clock.Elapsed < nextReading)
                    continue;
                TellHowItGoes(clock.Elapsed - began, errors.Count);
                nextReading += betweenReadings;
            }
        }
        finally
        {
            TellHowItGoes(clock.Elapsed - began, errors.Count);
        }
        if (errors.Count > 0)
            throw new InvalidOperationException($"{errors.Count} errors in the log");
    }

    private void StayHealthy()
    {
        var health = Hub.walletController.GetCurrency(Currency.EnergyId)!;
        if (health.balance.GetValue() >= health.maxBalance)
            return;
        OpenPanel();
        Cheat(Plenty(Currency.EnergyId));
        GoBackToMap();
    }

    private static string Plenty(int currencyId) => $"+1000 {Hub.walletController.GetCurrencyTemplate(currencyId)!.GetName()}";

    private void FightFromPanel(string kind)
    {
        OpenPanel();
        Cheat(kind);
        FightToTheReward(kind);
        GoBackToMap();
    }

    /// <summary>Through the lobby, if there is one, and through all stages.</summary>
    private void FightToTheReward(string kind)
    {
        while (true)
        {
            ReadHintsUntil(
                () => Battle is { IsInBattle: true, allowedToFight: true } || Top is { Interactable: true } and not COverlay,
                "his turn or a screen"
            );
            switch (Top)
            {
                case null:
                    double began = clock.Elapsed.TotalSeconds;
                    Strike();
                    blows++;
                    longestBlow = Longer(longestBlow, clock.Elapsed.TotalSeconds - began, kind);
                    break;
                case BattleLobbyVC lobby:
                    Click(lobby.startBattleButton);
                    ReadHintsUntil(() => Top != lobby);
                    break;
                case EnemyEncounterStartVC next:
                    Click(next.startButton);
                    ReadHintsUntil(() => Top != next);
                    break;
                default:
                    return;
            }
        }
    }

    private void DoSomethingElse(int turn)
    {
        switch (turn % 4)
        {
            case 0:
                foreach (
                    var button in (Widget[])[Hub.hudVC.inventoryButton, Hub.hudVC.shopButton, Hub.hudVC.guildsButton, Hub.hudVC.levelRing]
                )
                {
                    Click(button);
                    ReadHintsUntil(() => Top is { Interactable: true });
                    GoBackToMap();
                }
                break;
            case 1:
                GoThroughPortal();
                FightFromPanel("Creature");
                GoThroughPortal();
                break;
            case 2:
                VisitStop();
                break;
            default:
                if (FindNearest(PoiType.Enemy) is not { } creature)
                    break;
                Visit(creature);
                FightToTheReward("on the map");
                GoBackToMap();
                break;
        }
    }

    private void GoThroughPortal()
    {
        bool wasBelow = Map.darkTheme;
        Click(Hub.hudVC.portalButton);
        Await<PortalsVC>();
        ClickInList<PortalsCell>(_ => true, cell => cell.useButton);
        Click(Await<PortalVC>().payButton);
        Until(() => Map.darkTheme != wasBelow);
        AwaitMap();
    }

    private void GoToSettlementAndHome()
    {
        Click(Hub.hudVC.settlementButton);
        if (Hub.buildController.HasSettlement)
            Click(Await<PortalVC>().goButton);
        else
            Click(Await<GeneralDialogVC>().yesButton);
        AwaitSettlement();
        Click(Hub.hudVC.settlementBackButton);
        Click(Await<GeneralDialogVC>().yesButton);
        Until(() => !Hub.IsLoading && !MapController.IsInSettlement);
        ReadHintsUntil(() => Map.controls.IsFree || Top != null); // today's reward may be offered
        GoBackToMap();
    }

    private void VisitStop()
    {
        if (FindNearest(PoiType.Trader, PoiType.Energy, PoiType.NaturalResource) is not { } stop)
            return;
        Visit(stop);
        ReadHintsUntil(() => Top is { Interactable: true });
        GoBackToMap();
    }

    private static POI? FindNearest(params PoiType[] types) =>
        Map.GetAllPOIs()
            .Where(poi => types.Contains(poi.poiType) && !poi.isWaitingForCooldown)
            .MinBy(poi => Vector3.Distance(poi.position, Map.avatar.Position));

    private void TellHowItGoes(TimeSpan played, int errors)
    {
        if (frames.Count == 0)
            return; // it was just told
        frames.Sort();
        using var program = Process.GetCurrentProcess();
        Console.WriteLine(
            $"{played.TotalMinutes, 4:0} min  {FightsSoFar}, {blows} blows"
                + $"  longest blow {longestBlow.Seconds:0.0} s ({longestBlow.What}), longest wait {longestWait.Seconds:0.0} s ({longestWait.What})"
                + $"  memory {program.WorkingSet64 >> 20} MB, in use {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB"
                + $"  frame {frames[frames.Count / 2] * 1000:0} ms, one in a hundred over {frames[frames.Count * 99 / 100] * 1000:0} ms"
                + $"  {errors} errors"
        );
        frames.Clear();
        longestBlow = longestWait = default;
    }

    private static (double, string) Longer((double Seconds, string What) known, double seconds, string what) =>
        seconds > known.Seconds ? (seconds, what) : known;

    /// <summary>Counts what is logged as an error, and lets it pass.</summary>
    private sealed class HeardErrors : StringWriter
    {
        private readonly TextWriter before = Console.Error;

        public HeardErrors() => Console.SetError(this);

        public int Count { get; private set; }

        public override void WriteLine(string? line)
        {
            Count++;
            before.WriteLine(line);
        }

        protected override void Dispose(bool disposing)
        {
            Console.SetError(before);
            base.Dispose(disposing);
        }
    }
}
