namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;

/// <summary>One step of an arena battle.</summary>
public abstract class ArenaEventBase(ArenaCharacter character)
{
    /// <summary>The fighter as it was at that moment.</summary>
    public ArenaCharacter Character { get; } = character;

    public abstract IEnumerator CoExecute(IArena arena);
}
