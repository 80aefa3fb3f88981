/*
 * Keeps a character's combination slots in a dictionary keyed by each slot's own Index. A set
 * comes from a stored list, from Create, or from the migration of single-slot records; the last
 * two share one loop that fills the default count. After that, AddSlot only adds, SetSlot only
 * replaces, and UnlockSlot makes a missing slot before unlocking it. Enumeration runs by Index,
 * and Serialize relies on it.
 */
namespace Velmora.Model.State;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Module;
using Velmora.Module.CombinationSlot;

/// <summary>The crafting slots of a character.</summary>
public class AllCombinationSlotState : IState, IEnumerable<CombinationSlotState>
{
    public AllCombinationSlotState()
    {
    }

    public AllCombinationSlotState(List serialized)
    {
        // Elements that are not dictionaries are skipped; two slots with one Index make Add throw.
        foreach (var slot in serialized.OfType<Dictionary>().Select(form => new CombinationSlotState(form)))
        {
            CombinationSlots.Add(slot.Index, slot);
        }
    }

    public Dictionary<int, CombinationSlotState> CombinationSlots { get; } = [];

    /// <summary>What a character begins with.</summary>
    public static AllCombinationSlotState Create(Address avatarAddress) => MigrationLegacySlotState(_ => null, avatarAddress);

    /// <summary>Before they had a record together, each slot had its own.</summary>
    public static AllCombinationSlotState MigrationLegacySlotState(IWorldState worldState, Address avatarAddress) =>
        MigrationLegacySlotState(index => worldState.GetCombinationSlotStateLegacy(avatarAddress, index), avatarAddress);

    /// <summary>
    /// A null from stateFactory means no earlier slot, and a fresh one at the derived address takes
    /// its place. Create passes a factory that returns only null, so all its slots are fresh.
    /// </summary>
    public static AllCombinationSlotState MigrationLegacySlotState(Func<int, CombinationSlotState?> stateFactory, Address avatarAddress)
    {
        var slots = new AllCombinationSlotState();
        for (var i = 0; i < AvatarState.DefaultCombinationSlotCount; i++)
        {
            var slot = stateFactory(i) ?? new CombinationSlotState(CombinationSlotState.DeriveAddress(avatarAddress, i), i);
            // Set before AddSlot, which takes the key from Index, so the loop position decides
            // whatever number the slot held.
            slot.Index = i;
            slots.AddSlot(slot);
        }

        return slots;
    }

    public void AddSlot(Address address, int index)
    {
        CheckIsNew(index);
        CombinationSlots.Add(index, new CombinationSlotState(address, index));
    }

    public void AddSlot(CombinationSlotState combinationSlotState)
    {
        CheckIsNew(combinationSlotState.Index);
        CombinationSlots.Add(combinationSlotState.Index, combinationSlotState);
    }

    public bool TryGetSlot(int slotStateIndex, [MaybeNullWhen(false)] out CombinationSlotState combinationSlotState) =>
        CombinationSlots.TryGetValue(slotStateIndex, out combinationSlotState);

    public CombinationSlotState GetSlot(int slotStateIndex) => TryGetSlot(slotStateIndex, out var slot)
        ? slot
        : throw new CombinationSlotNotFoundException($"CombinationSlot {slotStateIndex} not found in AllCombinationSlotState");

    public void SetSlot(CombinationSlotState combinationSlotState)
    {
        var index = combinationSlotState.Index;
        // With an unknown index the throw comes before the assignment, so nothing is added.
        CombinationSlots[index] = CombinationSlots.ContainsKey(index)
            ? combinationSlotState
            : throw new CombinationSlotNotFoundException($"CombinationSlot Index {index} not exists.");
    }

    public void UnlockSlot(Address avatarAddress, int index)
    {
        if (!TryGetSlot(index, out var slot))
        {
            // The new slot is assigned and added in one step, so Unlock below acts on the very
            // object held in the dictionary.
            AddSlot(slot = new CombinationSlotState(CombinationSlotState.DeriveAddress(avatarAddress, index), index));
        }

        slot.Unlock();
    }

    /// <summary>
    /// Sorting makes the stored list independent of the order in which slots were added.
    /// </summary>
    public IEnumerator<CombinationSlotState> GetEnumerator() => CombinationSlots.Values.OrderBy(slot => slot.Index).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public IValue Serialize() => new List(this.Select(slot => slot.Serialize()));

    private void CheckIsNew(int index)
    {
        if (CombinationSlots.ContainsKey(index))
        {
            throw new DuplicatedCombinationSlotIndexException($"CombinationSlot Index {index} already exists");
        }
    }
}
