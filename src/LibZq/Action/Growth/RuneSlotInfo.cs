/*
 * Pairs a slot index with a rune id and saves them as a two-entry list, which the List constructor
 * reads by position.
 */
namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Which rune goes into which slot.</summary>
public record RuneSlotInfo(int SlotIndex, int RuneId)
{
    public RuneSlotInfo(List serialized) : this(serialized[0].ToInteger(), serialized[1].ToInteger())
    {
    }

    public IValue Serialize() => new List(SlotIndex.Serialize(), RuneId.Serialize());
}
