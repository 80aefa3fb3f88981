namespace Velmora.Model.BattleStatus.Arena;

using System.Collections;
using Velmora.Helper;

/// <summary>What happened in an arena battle, in order.</summary>
public class ArenaLog : IEnumerable<ArenaEventBase>
{
    public Guid Id = NewId.Create();
    public List<ArenaEventBase> Events = [];
    public ArenaResult Result = ArenaResult.Lose;
    public int Score;

    /// <summary>The outcome for the challenger; running out of turns is a defeat.</summary>
    public enum ArenaResult
    {
        Win = 0,
        Lose = 1,
    }

    public void Add(ArenaEventBase e) => Events.Add(e);

    public IEnumerator<ArenaEventBase> GetEnumerator() => Events.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
