namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;

public class ArenaSpawnCharacter(ArenaCharacter character) : ArenaEventBase(character)
{
    public override IEnumerator CoExecute(IArena arena)
    {
        yield return arena.CoSpawnCharacter(Character);
    }
}

public class ArenaDead(ArenaCharacter character) : ArenaEventBase(character)
{
    public override IEnumerator CoExecute(IArena arena)
    {
        yield return arena.CoDead(Character);
    }
}

/// <summary>For stages that show how buffs run out; battles do not log it.</summary>
public class ArenaRemoveBuffs(ArenaCharacter character) : ArenaEventBase(character)
{
    public override IEnumerator CoExecute(IArena arena)
    {
        yield return arena.CoRemoveBuffs(Character);
    }
}

public class ArenaTurnEnd(ArenaCharacter character, int turnNumber) : ArenaEventBase(character)
{
    public int TurnNumber { get; } = turnNumber;

    public override IEnumerator CoExecute(IArena arena)
    {
        yield return arena.CoTurnEnd(TurnNumber);
    }
}
