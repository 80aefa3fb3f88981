namespace Velmora.Model.BattleStatus;

using System.Collections;
using Velmora.Helper;

/// <summary>What happened in a battle, in order. It lives in memory only: whoever wants to see a battle again fights it again.</summary>
public class BattleLog : IEnumerable<EventBase>
{
    public Guid id = NewId.Create();
    public List<EventBase> events = [];
    public int worldId;
    public int stageId;
    public int waveCount;
    public Result result = Result.Lose;
    public int score;
    public int diffScore;
    public int clearedWaveNumber;
    public bool newlyCleared;

    public enum Result
    {
        Win = 0,
        Lose = 1,
        TimeOver = 2,
    }

    public int Count => events.Count;

    /// <summary>A battle can be won without being cleared: by falling in a later wave.</summary>
    public bool IsClear => result is Result.Win && clearedWaveNumber == waveCount;

    public void Add(EventBase e) => events.Add(e);

    public IEnumerator<EventBase> GetEnumerator() => events.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
