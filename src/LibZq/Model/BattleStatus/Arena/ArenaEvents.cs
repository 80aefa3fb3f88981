/*
 * Defines the arena events that are not skills: spawning, death, expired buffs and the end of a
 * turn. CoExecute of the base calls Play, and each event passes itself on to the matching IArena
 * operation.
 */
namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;

public class ArenaSpawnCharacter(ArenaCharacter character) : ArenaEventBase(character)
{
    protected override IEnumerator Play(IArena arena) => arena.CoSpawnCharacter(Character);
}

public class ArenaDead(ArenaCharacter character) : ArenaEventBase(character)
{
    protected override IEnumerator Play(IArena arena) => arena.CoDead(Character);
}

/// <summary>For stages that show how buffs run out; battles do not log it.</summary>
public class ArenaRemoveBuffs(ArenaCharacter character) : ArenaEventBase(character)
{
    protected override IEnumerator Play(IArena arena) => arena.CoRemoveBuffs(Character);
}

public class ArenaTurnEnd(ArenaCharacter character, int turnNumber) : ArenaEventBase(character)
{
    public int TurnNumber { get; } = turnNumber;

    /// <summary>
    /// Only the number is passed on; the fighter stays readable on the event.
    /// </summary>
    protected override IEnumerator Play(IArena arena) => arena.CoTurnEnd(TurnNumber);
}
