namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.Rune;
using Velmora.Model.State;

/// <summary>The places for runes in one kind of fight.</summary>
public sealed class RuneSlots : Component
{
    public required IReadOnlyList<RuneSlotView> Slots { get; init; }

    /// <summary>Fills the slots: those for stats first, then those for skills, each by price. Slots for stakes are not shown.</summary>
    public void Set(
        IEnumerable<RuneSlot> runeSlotStates, AllRuneState? allRuneState, Action<RuneSlotView>? onClick,
        Action<RuneSlotView>? onDoubleClick = null)
    {
        var seen = runeSlotStates.Where(slot => slot.RuneSlotType != RuneSlotType.Stake)
            .OrderBy(slot => slot.RuneType)
            .ThenBy(slot => slot.RuneSlotType);
        foreach (var (view, slot) in Slots.Zip(seen))
        {
            view.Set(
                slot, slot.RuneId is { } id && allRuneState is not null && allRuneState.TryGetRuneState(id, out var rune) ? rune : null,
                onClick, onDoubleClick);
        }
    }

    /// <param name="invalidRuneSlotIndexes">Indexes in the order of <see cref="Slots"/>.</param>
    public void SetDim(IReadOnlyCollection<int> invalidRuneSlotIndexes)
    {
        for (var i = 0; i < Slots.Count; i++)
        {
            Slots[i].SetDim(invalidRuneSlotIndexes.Contains(i));
        }
    }

    public void SetTemporaryLockByRuneTypes(IReadOnlyCollection<RuneType>? forbiddenRuneTypes)
    {
        foreach (var view in Slots)
        {
            view.SetTemporaryLock(view.RuneSlot is not null && forbiddenRuneTypes?.Contains(view.RuneType) is true);
        }
    }
}
