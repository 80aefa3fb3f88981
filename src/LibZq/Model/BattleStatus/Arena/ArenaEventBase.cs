namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;

/// <summary>One step of an arena battle.</summary>
public abstract class ArenaEventBase(ArenaCharacter character)
{
    /// <summary>The fighter as it was at that moment.</summary>
    public ArenaCharacter Character { get; } = character;

    /// <summary>Yields the routine of the step, which begins with the first look at it.</summary>
    public IEnumerator CoExecute(IArena arena)
    {
        yield return Play(arena);
    }

    protected abstract IEnumerator Play(IArena arena);
}
