namespace Velmora.UI;

using R3;
using Velmora.Action;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Forge;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>The things that are chosen for a synthesis, and its possible results.</summary>
public sealed class SynthesisModule : Component
{
    private readonly List<ItemCell> _cells = [];
    private ConditionalCostButton _merge = null!;
    private Routine? _preview;

    /// <summary>What the hero wore when the things were chosen: the player was asked about it.</summary>
    private IReadOnlySet<Guid> _worn = new HashSet<Guid>();

    public required ScrollView Scroll { get; init; }

    public required Func<ItemCell> CellTemplate { get; init; }

    public required CostButton SynthesisButton { get; init; }

    public required Button RemoveAllButton { get; init; }

    public required SceneObject ButtonBlockerOnSynthesis { get; init; }

    public required Image PendantItemIcon { get; init; }

    public required Image ItemBackground { get; init; }

    public required SceneObject ActionLoadingIndicator { get; init; }

    public required SceneObject PossibleSynthesisTextObj { get; init; }

    public required SceneObject ImpossibleSynthesisTextObj { get; init; }

    /// <summary>Says where to choose, or what is missing.</summary>
    public required LabelledPart Hint { get; init; }

    /// <summary>Stands where the chosen things will lie, and shows their kind.</summary>
    public required Image KindImage { get; init; }

    public required Label NumberSynthesisText { get; init; }

    public required Label SuccessRateText { get; init; }

    public SynthesizeModel? Model { get; private set; }

    /// <summary>What lies ready.</summary>
    public IReadOnlyList<ItemBase> Materials { get; private set; } = [];

    public bool PossibleSynthesis => Materials.Count > 0;

    /// <summary>Takes the things that the player has chosen.</summary>
    public void UpdateData(IReadOnlyList<ItemBase> materials, SynthesizeModel model)
    {
        Materials = materials;
        _worn = States.Instance.Worn;
        Model = model;
        var count = materials.Count / model.RequiredItemCount;
        var rate = SynthesisMaterials.GetSucceedRate(model.ItemSubType, model.Grade);
        _cells.Fill(CellTemplate, materials, (cell, item) => cell.Show(item));
        Layout.Now(Scroll.Content);
        Scroll.Position = Scroll.Range;
        NumberSynthesisText.Text = L10nManager.Localize("UI_NUMBER_SYNTHESIS", count);
        SuccessRateText.Text = Numbers.Share(rate / 10_000m);
        PossibleSynthesisTextObj.SetActive(count > 0);
        ImpossibleSynthesisTextObj.SetActive(count == 0);
        PendantItemIcon.Enabled = ItemBackground.Enabled = count > 0;
        RemoveAllButton.Interactable = _merge.Interactable = count > 0;
        _preview?.Stop();
        _preview = count > 0 && IsActive ? StartRoutine(Preview(SynthesisMaterials.GetResultPool(model.ItemSubType, model.Grade))) : null;
    }

    protected override void OnCreated()
    {
        _merge = SynthesisButton.Conditional();
        _merge.ShowCostAlert = false;
        _merge.SetCost(CostType.ActionPoint, Synthesize.ActionPointCost);
        _merge.OnClickSubject.Subscribe(_ => Pay()).AddTo(this);
        _merge.OnClickDisabledSubject.Subscribe(_ => OneLineSystem.Announce(
            PossibleSynthesis ? "UI_SYNTHESIZE_SLOT_NOTICE" : "UI_SYNTHESIZE_NOT_EQUIPPED")).AddTo(this);
        RemoveAllButton.SetAction(Clear);
        LoadingHelper.Synthesis.Subscribe(on =>
        {
            ButtonBlockerOnSynthesis.SetActive(on);
            ActionLoadingIndicator.SetActive(on);
        }).AddTo(this);
    }

    protected override void OnActivated()
    {
        Clear();
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Subscribe(_ => _merge.UpdateObjects()));
        OwnWhileActive(Widget.OnDeactivatedStaticObservable.Where(window => window is AvatarInfoPopup).Subscribe(_ => Follow()));
    }

    internal void Clear()
    {
        UpdateData([], new(default, default, 1));
        if (Widget.TryFind<SynthesisRegistrationPopup>(out var choice))
        {
            choice.Clear();
        }
    }

    /// <summary>Takes out what was put on or ground meanwhile; chosen anew, what is worn is asked about.</summary>
    private void Follow()
    {
        var worn = States.Instance.Worn.Except(_worn).ToHashSet();
        ItemBase[] left = [.. Materials.Where(item => ((INonFungibleItem)item).NonFungibleId is var id
            && !worn.Contains(id) && States.Instance.CurrentAvatarState!.Inventory.HasNonFungibleItem(id))];
        if (left.Length < Materials.Count)
        {
            UpdateData(left, Model!);
        }
    }

    private Co Preview(IReadOnlyList<int> pool)
    {
        for (var i = 0; pool.Count > 0; i++)
        {
            var thing = TableSheets.Instance.ItemSheet[pool[i % pool.Count]];
            PendantItemIcon.Sprite = SpriteHelper.GetItemIcon(thing.Id);
            ItemBackground.Sprite = RaysExtensions.OfGrade(thing.Grade);
            yield return Wait.Seconds(0.7);
        }
    }

    private void Pay()
    {
        if (_merge.CurrentState == ConditionalButton.State.Normal)
        {
            Send(chargeAp: false);
        }
        else
        {
            Widget.Find<PaymentPopup>().ShowPotionForMove(Synthesize.ActionPointCost, () => Send(chargeAp: true));
        }
    }

    /// <summary>Sends the synthesis; the required number may have changed since the things were chosen.</summary>
    private void Send(bool chargeAp)
    {
        var model = Model!;
        if (!PossibleSynthesis)
        {
            NotificationSystem.Refuse("UI_BOOST_SCHEDULE_CHANGED"); // while he was asked for a potion
        }
        else if (BoostScheduleFrontHelper.IsBoundaryAhead(BoostScheduleSheet.Targets.SynthesizeRequiredCount, (int)model.Grade))
        {
            NotificationSystem.Refuse("UI_BOOST_SCHEDULE_BOUNDARY");
            Widget.Find<Synthesis>().UpdateGradeItems();
        }
        else if (SynthesisMaterials.GetRequiredCount(model.ItemSubType, model.Grade) is not { } required
            || Materials.Count % required != 0)
        {
            NotificationSystem.Refuse(
                "UI_SYNTHESIZE_COUNT_CHECK", SynthesisMaterials.GetRequiredCount(model.ItemSubType, model.Grade) ?? 0);
            Widget.Find<Synthesis>().UpdateGradeItems();
        }
        else
        {
            AudioController.Instance.PlaySfx(SfxCode.Heal);
            ActionManager.Instance.Synthesize([.. Materials], chargeAp, model.Grade, model.ItemSubType);
            Widget.Find<SynthesizeLoadingScreen>().Take(SynthesisMaterials.GetResultPool(model.ItemSubType, model.Grade));
            Clear();
        }
    }
}
