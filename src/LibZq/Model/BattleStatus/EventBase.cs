namespace Velmora.Model.BattleStatus;

using System.Collections;

/// <summary>One step of a battle that a stage can play.</summary>
public abstract class EventBase(CharacterBase? character)
{
    /// <summary>The fighter as it was at that moment. Missing where an event is about no one, and in battles that keep no log.</summary>
    public CharacterBase Character { get; } = character!;

    /// <summary>Yields the routine of the step, which begins with the first look at it.</summary>
    public IEnumerator CoExecute(IStage stage)
    {
        yield return Play(stage);
    }

    protected abstract IEnumerator Play(IStage stage);
}
