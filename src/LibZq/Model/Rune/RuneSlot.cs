/*
 * Keeps a rune slot's fixed place and kinds, its lock and the rune in it, if any. Equip and
 * Unequip change only the rune id and do not look at the lock, so callers must check that
 * themselves.
 */
namespace Velmora.Model.Rune;

using Tagvex.Types;
using Velmora.Model.EnumType;
using Velmora.Model.State;

/// <summary>Room for one rune of one kind.</summary>
public class RuneSlot(int index, RuneSlotType runeSlotType, RuneType runeType, bool isLock) : IState
{
    /// <summary>
    /// An empty slot is written with four entries and a filled one with five, so the count decides
    /// whether a rune id is read.
    /// </summary>
    public RuneSlot(List serialized)
        : this(
            serialized[0].ToInteger(),
            serialized[1].ToEnum<RuneSlotType>(),
            serialized[2].ToEnum<RuneType>(),
            serialized[3].ToBoolean()) =>
        RuneId = serialized.Count > 4 ? serialized[4].ToNullableInteger() : null;

    public int Index { get; } = index;

    public RuneSlotType RuneSlotType { get; } = runeSlotType;

    public RuneType RuneType { get; } = runeType;

    public bool IsLock { get; set; } = isLock;

    public int? RuneId { get; private set; }

    public void Equip(int runeId) => RuneId = runeId;

    public void Unequip() => RuneId = null;

    public void Unlock() => IsLock = false;

    public IValue Serialize()
    {
        var serialized = new List(Index.Serialize(), RuneSlotType.Serialize(), RuneType.Serialize(), IsLock.Serialize());
        return RuneId is { } runeId ? serialized.Add(runeId.Serialize()) : serialized;
    }
}
