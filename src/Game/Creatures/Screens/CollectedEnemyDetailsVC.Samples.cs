namespace Vornhollow.Game;

// For the gallery.
public partial class CollectedEnemyDetailsVC
{
    [Sample]
    private void JustCollected()
    {
        Collection.Add(EnemyId.ForestWolf, 8);
        ShowSample(EnemyId.ForestWolf);
    }

    [Sample]
    private void PromotedCompanion()
    {
        var yeti = Collection.GetCollectInfo(EnemyId.Yeti)!;
        yeti.level = 11;
        yeti.promotionSteps = 1;
        yeti.favorite = true;
        yeti.amountInLevel = new SafeInt(2500);
        gameController.walletController.Add(Currency.CoinsId, 12000);
        Collection.UnlockedVariant(EnemyId.Yeti, SeasonalCollections.Christmas);
        Collection.TryChooseCompanion(EnemyId.Yeti, SeasonalCollections.Christmas);
        ShowSample(EnemyId.Yeti, EnemyId.ForestWolf);
    }

    [Sample]
    private void AnotherLook()
    {
        Collection.UnlockedVariant(EnemyId.ForestWolf, SeasonalCollections.Valentine);
        Collection.TryChooseCompanion(EnemyId.ForestWolf, SeasonalCollections.Normal);
        ShowSample(EnemyId.ForestWolf);
        PreviewAppearance(SeasonalCollections.Valentine);
        SpinWait.SpinUntil(() => stage.IsReady);
    }

    private void ShowSample(params List<EnemyId> creatures)
    {
        Setup(CollectedEnemiesVC.Mode.Default, creatures[0], creatures);
        SpinWait.SpinUntil(() => stage.IsReady);
    }
}
