namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;

/// <summary>
/// The last window before a fight: what the hero wears, and the button that starts. Each kind of fight adds its
/// price, its refusals and what it sends.
/// </summary>
public abstract class FightPreparation : Widget
{
    private BattleStart? _start;

    public required AvatarInformation Information { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>Takes all presses from the start of a fight until it is seen, or has failed to start.</summary>
    public required SceneObject CoverToBlockClick { get; init; }

    public override bool CanHandleInputEvent => base.CanHandleInputEvent && !CoverToBlockClick.ActiveSelf;

    protected static bool IsFighting => BattleRenderer.Instance.IsOnBattle.Value;

    protected abstract BattleType BattleType { get; }

    protected abstract ConditionalButton Button { get; }

    /// <summary>Hidden while the hero cannot start.</summary>
    protected virtual SceneObject ButtonPlace => Button.Button.Whole;

    /// <summary>What the hero eats before the fight.</summary>
    protected virtual IReadOnlyList<Consumable> Food => Information.GetEquippedConsumables();

    /// <summary>Whether nothing that the hero wears or eats is above his level.</summary>
    protected bool IsFit
    {
        get
        {
            var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType);
            return ItemRequirements.CanBattle(equipments, costumes, Food.Select(food => food.Id));
        }
    }

    /// <summary>The first thing that the hero wears or eats above his level.</summary>
    protected string TooGood
    {
        get
        {
            var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType);
            return ((IEnumerable<ItemBase>)[.. equipments, .. costumes, .. Food]).FirstOrDefault(thing => !thing.IsUsableItem())
                ?.GetLocalizedNonColoredName(useElementalIcon: false) ?? string.Empty;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _start = new(CoverToBlockClick, ButtonPlace, BattleRenderer.Instance.IsOnBattle);
        CloseWidget = GoBack;
        CloseButton.SetAction(GoBack);
        SubmitWidget = Button.Button.Press;
        Information.Initialize(isAvatarInfo: false, OnOutfitChanged);
        Button.OnSubmitSubject.Where(_ => CanHandleInputEvent && !IsFighting).Subscribe(_ => OnClickBattle()).AddTo(this);
    }

    protected virtual void GoBack() => Close(ignoreCloseAnimation: true);

    /// <summary>Called when the hero wears or eats something else.</summary>
    protected virtual void OnOutfitChanged()
    {
    }

    /// <summary>Starts the fight, or says why not.</summary>
    protected abstract void OnClickBattle();

    /// <inheritdoc cref="BattleStart.Run"/>
    protected void Begin<T>(Co flight, Func<Observable<ActionEvaluation<T>>?> send)
        where T : ActionBase => StartRoutine(_start!.Run(flight, send));
}
