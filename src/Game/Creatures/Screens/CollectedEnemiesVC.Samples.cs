namespace Vornhollow.Game;

// For the gallery.
public partial class CollectedEnemiesVC
{
    [Sample]
    private void FirstDays()
    {
        foreach (int number in (int[])[0, 3, 5, 9, 14, 21, 32])
            Collection.Add((EnemyId)number, 3 + number);
        Collection.UnlockedVariant((EnemyId)5, SeasonalCollections.Shiny);
        Collection.UnlockedVariant((EnemyId)5, SeasonalCollections.Christmas);
        Collection.GetCollectInfo((EnemyId)9)!.favorite = true;
        Collection.GetCollectInfo((EnemyId)14)!.promotionSteps = 4;
        Collection.TryChooseCompanion((EnemyId)3, SeasonalCollections.Normal);
    }

    [Sample]
    private void NoFavourites() => Collection.SetFavoritesFilterActive(true);

    [Sample]
    private void ForATower()
    {
        FirstDays();
        gameController.buildController.activeBuildings.Add(new() { buildingId = (int)BuildingId.DefendTower, targetId = 0 });
        mode = Mode.SettlementDefendTower;
        upToEnemyQuality = EnemyQuality.Rare;
    }

    [Sample]
    private void ForTracking()
    {
        mode = Mode.CreatureTracking;
        trackingSelectedSpeciesId = Catalogue.First(creature => creature.enemyQuality == EnemyQuality.Epic).id;
    }
}
