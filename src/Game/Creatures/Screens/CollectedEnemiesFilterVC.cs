namespace Vornhollow.Game;

/// <summary>Narrows the collection to favourites and to perks, and says by which rarity it is sorted.</summary>
public class CollectedEnemiesFilterVC : ViewController
{
    public Toggle favoritesButton = null!;
    public Tabs rarityBasis = null!;
    public Widget perkGrid = null!;

    public CollectedEnemiesVC ParentVC { get; set; } = null!;

    private EnemyCollectController Collection => gameController.enemyCollectController;

    public override void OnWillAppear(bool newlyPresented)
    {
        favoritesButton.SetWithoutNotify(Collection.IsFavoritesFilterActive());
        ParentVC.ShowRarityBasis(rarityBasis);
        perkGrid.Clear();
        foreach (var perk in gameController.enemyController.GetEnabledCompanionPerkConfigs())
        {
            var tile = ScreenLoader.Load<CollectedEnemyDetailsAbilityIcon>();
            Show(tile, perk);
            perkGrid.Add(tile);
        }
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "CollectedEnemiesFilterOpened");

    public override void OnCloseButtonPressed()
    {
        CloseWithClick("CollectedEnemiesFilterClosed");
        gameController.Save(async: true);
    }

    private void Show(CollectedEnemyDetailsAbilityIcon tile, CompanionPerkConfig perk) =>
        tile.Setup(perk, () => OnAbilityButtonPressed(tile, perk), isMarked: Collection.IsPerkFilterActive(perk.id));

    private void OnAbilityButtonPressed(CollectedEnemyDetailsAbilityIcon tile, CompanionPerkConfig perk)
    {
        Click($"CollectedEnemiesFilterAbility{(int)perk.id}Pressed");
        Collection.SetPerkFilterActive(perk.id, !Collection.IsPerkFilterActive(perk.id));
        Show(tile, perk);
    }

    private void OnFavoritesChanged(bool isOn)
    {
        Click("CollectedEnemiesFilterFavoritesPressed");
        Collection.SetFavoritesFilterActive(isOn);
    }

    private void SetRarityBasis(int tab) => ParentVC.SetRarityBasis(tab);

    [Sample]
    private void Healers()
    {
        ParentVC = ScreenLoader.Load<CollectedEnemiesVC>();
        Collection.SetPerkFilterActive(CompanionPerkId.Heal, true);
    }
}
