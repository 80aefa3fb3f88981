namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;

/// <summary>The slots of the workshop: everything that is being made, and how long it still takes.</summary>
public sealed partial class CombinationSlotsPopup : PopupWidget
{
    private ConditionalButton? _finishAll;

    public required IReadOnlyList<CombinationSlot> slots { get; init; }

    /// <summary>The list of companions, over the slots.</summary>
    public required PetInventory petInventory { get; init; }

    public required Button petCloseButton { get; init; }

    /// <summary>Finishes all works at once.</summary>
    public required PushButton rapidCombinationButton { get; init; }

    public required Label openCostText { get; init; }

    /// <summary>Shown while no slot is taken.</summary>
    public required Label idleText { get; init; }

    public required Button closeButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        petInventory.SceneObject.SetActive(false);
        UpdateSlots();
    }

    public void UpdateSlots()
    {
        var states = States.Instance.CurrentAvatarState is { } avatar ? States.Instance.GetCombinationSlotState(avatar) : null;
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].SetSlot(i, states?.GetValueOrDefault(i));
        }

        UpdateAllOpenCost();
    }

    /// <summary>A slot counts as taken as soon as a work is sent to it.</summary>
    public bool TryGetEmptyCombinationSlot(out int slotIndex)
    {
        UpdateSlots(); // no place follows the chain while the board is closed
        var now = Game.instance.Agent.BlockIndex;
        var states = States.Instance.CurrentAvatarState is { } avatar ? States.Instance.GetCombinationSlotState(avatar) : null;
        var free = states?.Values.FirstOrDefault(state =>
            state.ValidateV2(now) && state.Index < slots.Count && slots[state.Index].UIState is CombinationSlot.SlotUIState.Empty);
        slotIndex = free?.Index ?? -1;
        return free is not null;
    }

    /// <summary>The works that hourglasses can still finish early.</summary>
    public List<CombinationSlotState> GetWorkingSlotStateList() =>
        [.. slots.Where(slot => slot.UIState is CombinationSlot.SlotUIState.Working)
            .Select(slot => slot.State)
            .OfType<CombinationSlotState>()
            .Where(state => !state.IsAlmostDone())];

    public void OnSendCombinationAction(int slotIndex, ItemUsable itemUsable) => slots[slotIndex].OnSendCombinationAction(itemUsable);

    public void OnCraftActionRender(int slotIndex)
    {
        UpdateSlots();
        slots[slotIndex].OnCraftActionRender();
        UpdateAllOpenCost();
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
        slow.ForEach(work => slots[work.Index].OnSendRapidCombinationAction());
        UpdateSlots();
    }

    /// <summary>Frees the slots whose actions were never answered.</summary>
    public void GiveBack(IEnumerable<int> slotIndexes)
    {
        foreach (var index in slotIndexes.Where(
            index => slots[index].UIState is CombinationSlot.SlotUIState.Appraise or CombinationSlot.SlotUIState.WaitingReceive))
        {
            ClearSlot(index);
        }
    }

    /// <summary>Frees the slot after its action has failed.</summary>
    public void ClearSlot(int slotIndex)
    {
        if (slotIndex >= 0 && slotIndex < slots.Count)
        {
            slots[slotIndex].Clear();
            UpdateSlots();
        }
    }

    /// <summary>Forgets the works of the last hero after another one was chosen.</summary>
    public void ClearSlots()
    {
        foreach (var slot in slots)
        {
            slot.Clear();
        }

        UpdateSlots();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        petCloseButton.SetAction(() => petInventory.SceneObject.SetActive(false));
        petInventory.OnSelectedSubject.Subscribe(_ => ShortcutHelper.UnlessFighting(GoToPets)()).AddTo(this);
        foreach (var slot in slots)
        {
            slot.petSelectButton.Button.SetAction(() =>
            {
                petInventory.SceneObject.SetActive(true);
                petInventory.Show();
            });
        }

        States.Instance.AvatarSelected.Subscribe(_ => ClearSlots()).AddTo(this);
        _finishAll = rapidCombinationButton.Conditional();
        _finishAll.OnSubmitSubject.Subscribe(_ => Find<CombinationSlotAllPopup>().Show(GetWorkingSlotStateList())).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => UpdateSlots()));
    }

    private void GoToPets()
    {
        Close(ignoreCloseAnimation: true);
        Find<QelCollection>().Show(ignoreShowAnimation: true);
    }

    private void UpdateAllOpenCost()
    {
        var cost = GetWorkingSlotStateList().Sum(CraftSends.GetOpenCost);
        openCostText.Text = cost.ToString(CultureInfo.InvariantCulture);
        _finishAll?.Interactable = cost > 0;
        var isIdle = slots.Any(slot => slot.State is not null)
            && slots.All(slot => slot.UIState is CombinationSlot.SlotUIState.Empty or CombinationSlot.SlotUIState.Locked);
        idleText.SceneObject.SetActive(isIdle);
        rapidCombinationButton.SceneObject.SetActive(!isIdle);
    }
}
