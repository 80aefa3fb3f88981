namespace Velmora.Model.BattleStatus;

using System.Collections;
using Velmora.Helper;

/// <summary>What happened in a battle, in order. It lives in memory only: whoever wants to see a battle again fights it again.</summary>
public class BattleLog : IEnumerable<EventBase>
{
    public Guid Id = NewId.Create();
    public List<EventBase> Events = [];
    public int WorldId;
    public int StageId;
    public int WaveCount;
    public Result Outcome = Result.Lose;
    public int Score;
    public int DiffScore;
    public int ClearedWaveNumber;
    public bool NewlyCleared;

    public enum Result
    {
        Win = 0,
        Lose = 1,
        TimeOver = 2,
    }

    public int Count => Events.Count;

    /// <summary>A battle can be won without being cleared: by falling in a later wave.</summary>
    public bool IsClear => Outcome is Result.Win && ClearedWaveNumber == WaveCount;

    public void Add(EventBase e) => Events.Add(e);

    public IEnumerator<EventBase> GetEnumerator() => Events.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
