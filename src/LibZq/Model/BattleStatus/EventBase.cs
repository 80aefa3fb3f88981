namespace Velmora.Model.BattleStatus;

using System.Collections;

/// <summary>One step of a battle that a stage can play.</summary>
public abstract class EventBase(CharacterBase? character)
{
    /// <summary>The fighter as it was at that moment. Missing where an event is about no one, and in battles that keep no log.</summary>
    public CharacterBase Character { get; } = character!;

    /// <summary>Calls one operation of the stage and yields the routine that it returns.</summary>
    public abstract IEnumerator CoExecute(IStage stage);
}
