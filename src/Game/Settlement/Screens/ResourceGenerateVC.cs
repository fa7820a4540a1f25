namespace Vornhollow.Game;

/// <summary>A building that yields goods or health from time to time: how long it still takes, or the button that collects.</summary>
public class ResourceGenerateVC() : BuildingVC(BuildingEvents.Of("ResourceGenerate"))
{
    public Button claimButton = null!;
    public Image progress = null!;

    private string ResourceName =>
        Texts.Get(
            Poi.poiType switch
            {
                PoiType.SettlementWaterSpot => "Settlement/ResourceTypeWater",
                PoiType.SettlementRockMine => "Settlement/ResourceTypeRock",
                PoiType.SettlementFarmField => "Settlement/ResourceTypeFarmfield",
                PoiType.SettlementHealingWell => "Settlement/ResourceTypeHealthAndMana",
                PoiType.SettlementHuntingCabin => "Settlement/ResourceTypeHunting",
                _ => "Settlement/ResourceTypeForest",
            }
        );

    public void OnClaimButtonPressed()
    {
        Click();
        bool isWell = Building.Kind == BuildingId.HealingWell;
        if (Settlement.TryCollect(Poi) is { } yield)
        {
            string text = isWell
                ? Texts.Get("Settlement/ResourceRewardMaxHealthAndManaRestored")
                : StringUtil.Heading("Settlement/ResourceYourReward");
            RewardsVC.Replace(gameController, yield, text, checkInventorySpace: false);
        }
        else if (isWell && Settlement.IsReady(Building))
            GeneralDialogVC.Tell(
                gameController,
                Texts.Get("Settlement/ResourceRewardMaxHealthAndMana"),
                Texts.Get("Settlement/ResourceRewardMaxHealthAndManaDescription")
            );
    }

    protected override void RefreshDisplay()
    {
        long remaining = Settlement.GetTimeRemaining(Building);
        claimButton.Active = remaining < 0;
        progress.Parent!.Active = remaining >= 0;
        progress.Fill = 1 - (float)remaining / Settlement.GetResourceGenerationDuration(Building);
        descriptionLabel.Text =
            remaining < 0
                ? Texts.Highlight("Settlement/ResourceRewardReady", ResourceName)
                : Texts.Get(
                    "Settlement/ResourceRewardPending",
                    Title,
                    ResourceName,
                    $"<color=orange>{NumUtil.FormatRemainingTime(remaining)}</color>"
                );
    }

    [Sample]
    private void Growing() => SetupSample(BuildingId.LumberField, 2);

    [Sample]
    private void Ready() => SetupSample(BuildingId.HealingWell, 10);
}
