namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.State;

/// <summary>Before the tower: what the hero wears, and how many potions the way up takes.</summary>
public sealed partial class AdventureBossPreparation : Widget
{
    private BattleStart? _start;
    private AdventureBossPreparationType _type;

    public enum AdventureBossPreparationType
    {
        /// <summary>Fights for new floors.</summary>
        Challenge,

        /// <summary>Runs through those that are won.</summary>
        BreakThrough,
    }

    public required AvatarInformation information { get; init; }

    public required Button closeButton { get; init; }

    public required Label closeButtonText { get; init; }

    public required CostButton startButton { get; init; }

    /// <summary>Sparks around the button while it can be pressed.</summary>
    public required IReadOnlyList<Image> particles { get; init; }

    public required SceneObject coverToBlockClick { get; init; }

    /// <summary>Stands in place of the start button while the hero wears what he must not.</summary>
    public required SceneObject blockStartingTextObject { get; init; }

    /// <summary>The floor on which the hero stands.</summary>
    public required SceneObject hasBg { get; init; }

    public override bool CanHandleInputEvent => base.CanHandleInputEvent && !coverToBlockClick.ActiveSelf;

    private ConditionalCostButton Button => startButton.Conditional();

    private SceneObject ButtonPlace => startButton.Transform.Parent!.SceneObject;

    public void Show(string closeButtonName, int requiredCost, AdventureBossPreparationType type, bool ignoreShowAnimation = false)
    {
        _type = type;
        Analyzer.Track(
            "Vantor/Click AdventureBoss Prepareation", ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.address}"), ("AgentAddress", $"{States.Instance.AgentState?.address}"));
        Show(ignoreShowAnimation);
        closeButtonText.Text = closeButtonName;
        coverToBlockClick.SetActive(false);
        information.UpdateInventory(BattleType.Adventure);
        Button.SetCost(CostType.ApPotion, requiredCost);
        UpdateStartButton();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _start = new(coverToBlockClick, ButtonPlace, BattleRenderer.Instance.IsOnBattle);
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        closeButton.SetAction(() => CloseWidget());
        information.Initialize(isAvatarInfo: false);
        Button.OnSubmitSubject.Where(_ => CanHandleInputEvent && !BattleRenderer.Instance.IsOnBattle.Value).Subscribe(_ => Begin()).AddTo(this);
        BattleRenderer.Instance.OnPrepareStage += GoToPrepareStage;
    }

    protected override void OnDiscarded()
    {
        base.OnDiscarded();
        BattleRenderer.Instance.OnPrepareStage -= GoToPrepareStage;
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.Inventory.Subscribe(_ => UpdateStartButton()));
    }

    private void UpdateStartButton()
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            return;
        }

        Button.UpdateObjects();
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
        var canBattle = ItemRequirements.CanBattle(equipments, costumes, information.GetEquippedConsumables().Select(food => food.Id));
        blockStartingTextObject.SetActive(!canBattle);
        ButtonPlace.SetActive(canBattle && !coverToBlockClick.ActiveSelf);
        foreach (var spark in particles)
        {
            spark.SceneObject.SetActive(ButtonPlace.ActiveSelf && Button.IsSubmittable);
        }
    }

    private void Begin()
    {
        var (price, season) = (Header.Fly(CostType.ApPotion, startButton), (int)Game.instance.AdventureBossData.SeasonInfo.Value.Season);
        StartRoutine(_type == AdventureBossPreparationType.Challenge
            ? _start!.Run(price, () =>
            {
                var gear = Depart(out var food);
                return ActionManager.Instance.ExploreAdventureBoss(gear.Costumes, gear.Equipments, food, gear.Runes, season);
            })
            : _start!.Run(price, () =>
            {
                var gear = Depart(out _);
                return ActionManager.Instance.SweepAdventureBoss(gear.Costumes, gear.Equipments, gear.Runes, season);
            }));
    }

    /// <summary>From here on the player only waits.</summary>
    private Loadout Depart(out List<Guid> food)
    {
        food = [.. information.GetEquippedConsumables().Select(item => item.ItemId)];
        var stage = Stage.instance;
        (stage.StageType, stage.PlayCount, stage.foodCount, stage.IsExitReserved) = (StageType.AdventureBoss, 1, food.Count, false);
        Find<WorldMap>().Close(ignoreCloseAnimation: true);
        Find<AdventureBoss>().Close(ignoreCloseAnimation: true);
        Find<LoadingScreen>().Show(LoadingScreen.LoadingType.AdventureBoss);
        return Loadout.Of(BattleType.Adventure);
    }

    private void GoToPrepareStage(BattleLog log) => BattleStart.TryEnter(this, log);
}
