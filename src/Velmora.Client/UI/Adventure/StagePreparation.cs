namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using static Velmora.UI.AvatarInformationLayout;

/// <summary>The window before a fight on a stage or a floor. The loading screen leads from it to the fight.</summary>
public abstract class StagePreparation : FightPreparation
{
    protected const float Width = RightWidth - 8;

    public required CostButton StartButton { get; init; }

    /// <summary>Sparks around the button while it can be pressed.</summary>
    public IReadOnlyList<Image> Particles { get; init; } = [];

    /// <summary>Leads to the market, for whoever finds nothing in his bag; hidden until the market is open.</summary>
    public Button? MarketButton { get; init; }

    /// <summary>Stands in place of the start button while the hero wears what he must not.</summary>
    public required SceneObject BlockStartingTextObject { get; init; }

    /// <summary>The enemies, where it is known what would come of a fight with them.</summary>
    protected virtual EnemyPlate? Foes => null;

    protected override ConditionalCostButton Button => StartButton.Conditional();

    public void TutorialActionClickBattlePreparationFirstInventoryCellView() => Information.Inventory.TryGetFirstCell(out _);

    /// <summary>Presses the best piece, wherever it lies in the bag.</summary>
    public void TutorialActionClickBattlePreparationSecondInventoryCellView() => Information.Inventory.GetBestEquipmentInventoryItem();

    public void TutorialActionClickBattlePreparationHackAndSlash()
    {
        if (!IsFighting)
        {
            OnClickBattle();
        }
    }

    /// <summary>The start button, and the paper that takes its place.</summary>
    protected static (CostButton Button, SceneObject Refusal) Start(Box page, string refusal)
    {
        var start = page.StartButton(At.BottomRight(Margin, Margin, Width, 90), "UI_BATTLE_START");
        var block = page.Parchment(At.BottomRight(Margin, Margin, Width, 90));
        block.Text(At.Fill(16, 8, 16, 12), Look.Paper.At(16), refusal);
        return (start, block.SceneObject);
    }

    /// <summary>The way to the market, below what the hero wears.</summary>
    protected static Button Market(AvatarInformation information) =>
        new Box(information.SceneObject).RoundButton(At.TopLeft(23, BelowSlots, 48, 48), "icon/basket").Named("UI_SHOP");

    protected override void OnCreated()
    {
        base.OnCreated();
        MarketButton?.SetAction(() => Find<LobbyMenu>().GoToMarket(TradeType.Buy));
        BattleRenderer.Instance.OnPrepareStage += GoToPrepareStage;
        Own(Disposable.Create(() => BattleRenderer.Instance.OnPrepareStage -= GoToPrepareStage));
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        MarketButton?.SceneObject.SetActive(LobbyMenu.IsMarketOpen);
    }

    /// <summary>
    /// The button stands where that of the page before was pressed, so a press may come from somebody who has seen nothing yet: a fight
    /// that would be lost is not paid for without a question.
    /// </summary>
    /// <param name="fight">Starts it.</param>
    /// <param name="warning">What a lost fight costs.</param>
    protected void UnlessTooStrong(System.Action fight, string warning = "UI_OUTLOOK_BAD_CONFIRM")
    {
        if (Foes is { IsTooStrong: true })
        {
            AskWhetherToLose(fight, warning);
        }
        else
        {
            fight();
        }
    }

    /// <inheritdoc cref="UnlessTooStrong"/>
    internal static void AskWhetherToLose(System.Action fight, string warning = "UI_OUTLOOK_BAD_CONFIRM")
    {
        var question = Find<ConfirmPopup>();
        question.Show("UI_OUTLOOK_BAD", warning, "UI_BATTLE_START", isFinal: true);
        question.CloseCallback = answer =>
        {
            if (answer == ConfirmResult.Yes)
            {
                fight();
            }
        };
    }

    /// <summary>A second press at the place of the first one also waits until the outlook stands there.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        StartButton.Button.Settle = Foes is { Trials.IsCompleted: false } ? TimeSpan.MaxValue : PressGate.Settle;
    }

    protected virtual void GoToPrepareStage(StageFight fight) => BattleStart.TryEnter(this, fight);

    protected void ShowStart(bool canBattle)
    {
        BlockStartingTextObject.SetActive(!canBattle);
        ButtonPlace.SetActive(canBattle && (ButtonPlace.ActiveSelf || !CoverToBlockClick.ActiveSelf));
        foreach (var spark in Particles)
        {
            spark.SceneObject.SetActive(ButtonPlace.ActiveSelf && Button.IsSubmittable);
        }
    }

    /// <summary>From here on the player only waits for the fight.</summary>
    /// <returns>What the hero takes along to eat.</returns>
    protected IReadOnlyList<Consumable> Depart<TBefore>(LoadingScreen.LoadingType loading, string? message = null)
        where TBefore : Widget
    {
        var food = Food;
        Find<WorldMap>().Close(ignoreCloseAnimation: true);
        Find<TBefore>().Close(ignoreCloseAnimation: true);
        Find<LoadingScreen>().Show(loading, message);
        return food;
    }
}
