namespace Vornhollow.Game;

/// <summary>The pit in which a chosen creature can be fought again once it has rested, or at once for gems.</summary>
public class SpawnPitVC() : BuildingVC(BuildingEvents.Of("SpawnPit"))
{
    public Button actionButton = null!,
        fightNowButton = null!;
    public Label actionButtonText = null!;

    private EnemyConfig? Creature => Settlement.GetCreature(Building);
    private bool CanFight => Creature != null && Settlement.IsReady(Building);

    public void OnActionButtonPressed()
    {
        Click();
        if (CanFight)
            ContinueToBattle();
        else
            CollectedEnemiesVC.OpenForBuilding(
                gameController,
                CollectedEnemiesVC.Mode.SettlementSpawnPit,
                Building.level,
                id => OnEnemySelected((int)id)
            );
    }

    public void OnEnemySelected(int enemyId)
    {
        Settlement.PutInPit(Building, enemyId);
        RefreshDisplay();
    }

    public void OnRushButtonPressed()
    {
        Click();
        gameController.navigationController.Present<RushDialogVC>(dialog =>
        {
            dialog.Setup(
                Texts.Get("Settlement/Building20Title"),
                Texts.Get("Settlement/SpawnPitRushDescription"),
                Settlement.GetRushPrice(Building),
                Currency.DiamondsId,
                Texts.Get("General/Yes"),
                Texts.Get("General/No"),
                OnRushAnswered,
                AnalyticsCurrencyReason.spawn_pit_rush
            );
            dialog.SellOnlyWhile(() => !CanFight, otherwise: ContinueToBattle);
        });
    }

    public void ContinueToBattle()
    {
        if (Creature is not { } creature)
            return;
        Poi.level = gameController.progressController.level.GetValue();
        gameController.navigationController.Replace<EnemyEncounterStartVC>(screen => screen.SetupSpawnPit(Poi, creature));
    }

    protected override void RefreshDisplay()
    {
        fightNowButton.Active = Creature != null && !CanFight;
        actionButtonText.Text = Texts.Get(CanFight ? "Map/BattleStartFight" : "Settlement/SpawnPitDescriptionSelect");
        actionButton.Look = Theme.Look(
            CanFight ? "battle"
            : Creature == null ? "primary"
            : "secondary"
        );
        descriptionLabel.Text = Creature is { } creature ? Describe(creature) : Texts.Get("Settlement/SpawnPitDescriptionNonSelected");
    }

    private string Describe(EnemyConfig creature)
    {
        if (CanFight)
            return Texts.Highlight("Settlement/SpawnPitDescriptionReady", creature.name);
        string rest = Texts.Highlight(
            "Settlement/SpawnPitDescriptionRecharging",
            creature.name,
            NumUtil.FormatRemainingTime(Settlement.GetTimeRemaining(Building))
        );
        if (Settlement.GetUpgradeState(Building) == UpgradeState.AtTop)
            return rest;
        string quality = gameController.enemyController.GetQualityDescription((EnemyQuality)Building.level);
        return rest + StringUtil.Comma + Texts.Get("Settlement/SpawnPitDescriptionUpgrade", quality);
    }

    private void OnRushAnswered(bool isPaid)
    {
        if (!isPaid)
            return;
        gameController.analyticsController.Track("SpawnPitRushed");
        gameController.sfxController.PlayCollect();
        Settlement.EndRest(Building);
        ContinueToBattle();
    }

    [Sample]
    private void Resting() => SetupSample(BuildingId.SpawnPit, 2, targetId: 3);

    [Sample]
    private void Empty() => SetupSample(BuildingId.SpawnPit, 4);
}
