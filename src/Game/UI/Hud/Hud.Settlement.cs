namespace Vornhollow.Game;

// The way to the settlement, and the bars that stand in for the map's inside the player's own and inside a neighbour's.
public partial class Hud
{
    public Widget bottomBarSettlement = null!,
        bottomBarEnemySettlement = null!,
        settlementTitleNode = null!;
    public Label settlementTitleLabel = null!;
    public HudButton settlementBackButton = null!,
        settlementBuildButton = null!,
        settlementGuildsButton = null!,
        settlementDeleteButton = null!;
    public HudButton enemySettlementBackButton = null!,
        enemySettlementRaidButton = null!;

    /// <summary>One in each of the two bars.</summary>
    public List<HudButton> settlementInventoryButtons = [],
        settlementQuestsButtons = [];

    private BuildController Settlement => gameController.buildController;

    public void OnSettlementButtonPressed() => settlementButton.Open();

    /// <summary>After the buttons of the map, whose rules the copies take.</summary>
    private void ConnectSettlementButtons()
    {
        settlementButton.Rules = new(
            OfferSettlement,
            Marks:
            [
                new("ship-wheel", () => Settlement.HasNews(SettlementNews.Wheel)),
                new("wheat", () => Settlement.HasNews(SettlementNews.Resources)),
                new("hearts", () => Settlement.HasNews(SettlementNews.Health)),
                new("upgrade", () => Settlement.HasNews(SettlementNews.Upgrade)),
                new("monster-grasp", () => Settlement.HasNews(SettlementNews.SpawnPit)),
            ]
        );
        settlementBackButton.Rules = new(AskToLeaveSettlement);
        settlementBuildButton.Rules = new(() => Screens.Present<BuildVC>());
        settlementDeleteButton.Rules = new(AskToDeleteSettlement);
        settlementGuildsButton.Rules = guildsButton.Rules;
        settlementInventoryButtons.ForEach(button => button.Rules = inventoryButton.Rules);
        settlementQuestsButtons.ForEach(button => button.Rules = questsButton.Rules);
        enemySettlementBackButton.Rules = new(() => Screens.Present<PortalVC>(portal => portal.SetupSettlement(returning: true)));
        enemySettlementRaidButton.Rules = new(
            () => EnemySettlementDetailsVC.SwitchToSettlementFightMode(GameController.loadPoi!, gameController),
            () => GameController.loadPoi != null
        );
    }

    private void RefreshSettlementBars()
    {
        bottomBar.Active = !IsInSettlement;
        bottomBarSettlement.Active = GameController.loadMode == GameController.LoadMode.Settlement;
        bottomBarEnemySettlement.Active = GameController.loadMode == GameController.LoadMode.EnemySettlement;
        settlementTitleNode.Active = IsInSettlement;
        if (!IsInSettlement)
            return;

        HudButton.RefreshAllIn(bottomBarSettlement.Active ? bottomBarSettlement : bottomBarEnemySettlement);
        settlementTitleLabel.Text = bottomBarSettlement.Active
            ? $"{StringUtil.Caption("General/Population")}{Settlement.settlementPopulation}/{Settlement.GetMaxSettlementPopulation()}"
            : StringUtil.PlayerName(GameController.loadPoi?.settlementsInfoSaveData?.owner);
    }

    private void OfferSettlement()
    {
        if (Settlement.HasSettlement)
        {
            Screens.Present<PortalVC>(portal =>
                portal.SetupSettlement(returning: GameController.loadMode == GameController.LoadMode.Settlement)
            );
            return;
        }
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("Hud/SettlementNewDialogTitle"),
            Texts.Get("Hud/SettlementNewDialogDescription"),
            FoundSettlement,
            SpritePath.Icon(settlementButton.Symbol, "gold", "goldDark"),
            yes: Texts.Get("Hud/SettlementNewDialogYes"),
            no: Texts.Get("Hud/SettlementNewDialogNo")
        );
    }

    private void FoundSettlement()
    {
        Settlement.BuildSettlement("-");
        gameController.Save(async: false);
        gameController.RestartGame(GameController.LoadMode.Settlement, Settlement.settlementLocation);
    }

    private void AskToLeaveSettlement() =>
        GeneralDialogVC.Ask(
            gameController,
            Texts.Get("Hud/SettlementBackDialogTitle"),
            Texts.Get("Hud/SettlementBackDialogDescription"),
            () => gameController.RestartGame(returnToDefaultMode: true),
            yes: Texts.Get("Hud/SettlementBackDialogYes"),
            no: Texts.Get("Hud/SettlementBackDialogNo")
        );

    private void AskToDeleteSettlement() =>
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Hud/SettlementDeleteDialogTitle"),
                Texts.Get("Hud/SettlementDeleteDialogDescription"),
                AskForDeleteWord,
                yes: Texts.Get("Hud/SettlementDeleteDialogYes"),
                no: Texts.Get("Hud/SettlementDeleteDialogNo")
            )
            .ConfirmInRed();

    private void AskForDeleteWord()
    {
        string word = Texts.Get("General/Delete").ToUpper(StringUtil.LanguageCulture),
            title = Texts.Get("Hud/SettlementDeleteDialogTitle"),
            wrongWord = Texts.Get("Hud/SettlementDeleteDialogWrongConfirm");
        Screens.Present<TextFieldDialogVC>(dialog =>
        {
            dialog.ShortestText = 1;
            dialog.Setup(
                title,
                $"{Texts.Get("Hud/SettlementDeleteDialogTitleConfirm")} {word}",
                Texts.Get("Hud/SettlementDeleteDialogYes"),
                Texts.Get("Hud/SettlementDeleteDialogNo"),
                word,
                characterLimit: 0,
                wrongWord,
                OnAnswered
            );
            dialog.continueButton.Look = Theme.Look("battle");
        });

        void OnAnswered(bool isConfirmed, string typed, bool _)
        {
            if (!isConfirmed)
                return;
            if (typed.Trim().ToLower(StringUtil.LanguageCulture) != word.ToLower(StringUtil.LanguageCulture))
            {
                GeneralDialogVC.ShowErrorDialog(title, wrongWord, gameController);
                return;
            }
            Settlement.DeleteSettlement();
            gameController.RestartGame(returnToDefaultMode: true);
        }
    }
}
