namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.ViewData;

/// <summary>The slots of the workshop: everything that is being made, and how long it still takes.</summary>
public sealed partial class CombinationSlotsPopup : PopupWidget
{
    private readonly Subject<Unit> _changed = new();
    private ConditionalButton? _finishAll;

    public required IReadOnlyList<CombinationSlot> Slots { get; init; }

    public required PetInventory PetInventory { get; init; }

    /// <summary>The board with the list of companions, and the veil between it and the slots.</summary>
    public required SceneObject PetBoard { get; init; }

    public required Button PetCloseButton { get; init; }

    /// <summary>Finishes all works at once.</summary>
    public required PushButton RapidCombinationButton { get; init; }

    public required Label OpenCostText { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>How many slots can take a work, told whenever that changes: by an action, or because a work is done.</summary>
    public Observable<int> EmptySlots => Game.Instance.Agent.BlockIndexSubject.OnMain().AsUnitObservable().Merge(_changed)
        .Select(_ => FindEmptySlots().Count())
        .DistinctUntilChanged();

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        PetBoard.SetActive(false);
        UpdateSlots();
    }

    public void UpdateSlots()
    {
        var states = States.Instance.CurrentAvatarState is { } avatar ? States.Instance.GetCombinationSlotState(avatar) : null;
        for (var i = 0; i < Slots.Count; i++)
        {
            Slots[i].SetSlot(i, states?.GetValueOrDefault(i));
        }

        foreach (var (place, slot) in Slots.OrderBy(slot => slot.UIState is CombinationSlot.SlotUIState.Locked).Index())
        {
            slot.Transform.SiblingIndex = place;
        }

        UpdateAllOpenCost();
    }

    /// <summary>Whether something was sent for the slot that the chain has not answered yet.</summary>
    public bool IsUnderWay(int slotIndex) =>
        Slots.ElementAtOrDefault(slotIndex)?.UIState is CombinationSlot.SlotUIState.Appraise or CombinationSlot.SlotUIState.WaitingReceive;

    /// <summary>A slot counts as taken as soon as a work is sent to it.</summary>
    public bool TryGetEmptyCombinationSlot(out int slotIndex)
    {
        var free = FindEmptySlots().FirstOrDefault();
        slotIndex = free?.Index ?? -1;
        return free is not null;
    }

    /// <summary>The works that hourglasses can still finish early.</summary>
    public List<CombinationSlotState> GetWorkingSlotStateList() =>
        [.. Slots.Where(slot => slot.UIState is CombinationSlot.SlotUIState.Working)
            .Select(slot => slot.State)
            .OfType<CombinationSlotState>()
            .Where(state => !state.IsAlmostDone())];

    public void OnSendCombinationAction(int slotIndex, ItemUsable itemUsable)
    {
        Slots[slotIndex].OnSendCombinationAction(itemUsable);
        _changed.OnNext(Unit.Default);
    }

    public void OnCraftActionRender(int slotIndex)
    {
        UpdateSlots();
        Slots[slotIndex].OnCraftActionRender();
        UpdateAllOpenCost();
        _changed.OnNext(Unit.Default);
    }

    /// <summary>Sends hourglasses for works. One that is almost done stays out: the chain would refuse them all.</summary>
    public void Hurry(params IEnumerable<CombinationSlotState> works)
    {
        List<CombinationSlotState> slow = [.. works.Where(work => !work.IsAlmostDone())];
        if (slow.Count == 0)
        {
            return;
        }

        ActionManager.Instance.RapidCombination(slow, slow.ConvertAll(work => work.Index));
        slow.ForEach(work => Slots[work.Index].OnSendRapidCombinationAction());
        UpdateSlots();
    }

    /// <summary>Frees the slots whose actions were never answered.</summary>
    public void GiveBack(IEnumerable<int> slotIndexes)
    {
        foreach (var index in slotIndexes.Where(IsUnderWay))
        {
            ClearSlot(index);
        }
    }

    /// <summary>Frees the slot after its action has failed.</summary>
    public void ClearSlot(int slotIndex)
    {
        if (slotIndex >= 0 && slotIndex < Slots.Count)
        {
            Slots[slotIndex].Clear();
            UpdateSlots();
            _changed.OnNext(Unit.Default);
        }
    }

    /// <summary>Forgets the works of the last hero after another one was chosen.</summary>
    public void ClearSlots()
    {
        foreach (var slot in Slots)
        {
            slot.Clear();
        }

        UpdateSlots();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
        CloseWidget = () =>
        {
            if (PetBoard.ActiveInTree)
            {
                PetCloseButton.Press();
            }
            else
            {
                Close();
            }
        };
        PetCloseButton.SetAction(() => PetBoard.SetActive(false));
        PetInventory.OnSelectedSubject.Subscribe(pet => ShortcutHelper.UnlessFighting(() => GoToPet(pet!.Value))()).AddTo(this);
        foreach (var slot in Slots)
        {
            slot.PetSelectButton.Button.SetAction(() =>
            {
                PetBoard.SetActive(true);
                PetInventory.Show();
            });
        }

        States.Instance.AvatarSelected.Subscribe(_ => ClearSlots()).AddTo(this);
        _finishAll = RapidCombinationButton.Conditional();
        _finishAll.OnClickSubject.Subscribe(_ => Find<CombinationSlotAllPopup>().Show(GetWorkingSlotStateList())).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => UpdateSlots()));
    }

    private IEnumerable<CombinationSlotState> FindEmptySlots()
    {
        UpdateSlots(); // no place follows the chain while the board is closed
        var now = Game.Instance.Agent.BlockIndex;
        var states = States.Instance.CurrentAvatarState is { } avatar ? States.Instance.GetCombinationSlotState(avatar) : null;
        return states?.Values.Where(state =>
            state.ValidateV2(now) && state.Index < Slots.Count && Slots[state.Index].UIState is CombinationSlot.SlotUIState.Empty)
            ?? [];
    }

    private static void GoToPet(int petId)
    {
        var den = Find<QelCollection>();
        den.CloseWithOtherWidgets();
        den.Show(ignoreShowAnimation: true);
        den.OnClickPetSlot(petId);
    }

    private void UpdateAllOpenCost()
    {
        var cost = GetWorkingSlotStateList().Sum(CraftSends.GetOpenCost);
        OpenCostText.Text = cost.Parted();
        _finishAll?.Interactable = cost > 0;
        _finishAll?.SetCondition(() => CostType.Hourglass.IsEnough(cost));
        OpenCostText.Colour = Palette.GetColor(CostType.Hourglass.IsEnough(cost) ? ColorType.ButtonEnabled : ColorType.TextDenial);
        if (TryFind<HeaderMenuStatic>(out var header))
        {
            header.UpdateWorkNotification();
        }
    }
}
