namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;

/// <summary>Draws so many times from one group, and says what that takes. While anything is being summoned, nothing else can be.</summary>
public sealed class SummonCostButton : Component
{
    private SummonSheet.Row? _row;
    private int _count;

    public required CostButton Cost { get; init; }

    /// <summary>The button with the flag above it.</summary>
    public required CanvasGroup Whole { get; init; }

    public required RectTransform Flag { get; init; }

    /// <summary>Lies over the button while its summon is on the way.</summary>
    public required SceneObject LoadingObject { get; init; }

    /// <summary>What this number of draws guarantees, or else which of the summons this is.</summary>
    public required Label GuaranteeGradeText { get; init; }

    public required Label GuaranteeText { get; init; }

    /// <summary>Whether the player has what it takes.</summary>
    public bool CanPay => Button.CheckCost() == CostType.None;

    private ConditionalCostButton Button => Cost.Conditional();

    public void Set(SummonSheet.Row row, int summonCount)
    {
        _row = row;
        _count = summonCount;
        Button.SetCost(
            ((CostType)row.CostMaterial, (long)row.CostMaterialCount * summonCount), (CostType.QMZ, (long)row.CostQmz * summonCount));
        Flag.AnchoredPosition = new(0, SummonCostButtons.Flag + (row.CostQmz > 0 ? 7 : 0)); // two prices reach up to the edge
        var count = SummonHelper.CalculateSummonCount(summonCount);
        Button.Text = L10nManager.Localize("UI_DRAW_AGAIN_FORMAT", count);
        var isSure = row.UseGradeGuarantee(count);
        GuaranteeText.SceneObject.SetActive(isSure);
        var (colour, grade, sure) = row.GetGradeData(count);
        GuaranteeGradeText.Text = isSure ? $"{sure} {grade}" : row.GetLocalizedName();
        GuaranteeGradeText.Colour = isSure ? colour : Colour.White;
        SceneObject.SetActive(true);
        Follow(LoadingHelper.Summon.Value);
    }

    protected override void OnCreated()
    {
        Cost.Button.Settle = VisitorScreen.TimeToStop;
        Button.OnPaid(() => Widget.Find<Summon>().SummonAction(_row!, _count));
        Button.OnClickDisabledSubject.Subscribe(_ =>
            OneLineSystem.Tell("NOTIFICATION_SUMMONING"))
            .AddTo(this);
        LoadingHelper.Summon.Subscribe(Follow).AddTo(this);
    }

    /// <summary>
    /// What a summon has taken is known only after it, and later still when its answer was lost. What it gives for sure may change
    /// while the button is seen.
    /// </summary>
    protected override void OnActivated()
    {
        OwnWhileActive(ReactiveAvatarState.Inventory.AsUnitObservable().Merge(AgentStateSubject.Gold.AsUnitObservable())
            .Subscribe(_ => Button.UpdateObjects()));
        OwnWhileActive(BoostScheduleFrontHelper.Turns.Subscribe(_ => Set(_row!, _count)));
    }

    private void Follow((int Material, int Count)? pending)
    {
        Button.Interactable = pending is null;
        LoadingObject.SetActive(pending is { } on && Button.GetCost((CostType)on.Material) == on.Count);
    }
}
