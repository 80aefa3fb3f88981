/*
 * Works out the block span of a season and the start of the next one, and stores all of it with
 * the boss. The first constructor computes the ends; the list constructor takes the stored ones as
 * they are.
 */
namespace Velmora.Model.AdventureBoss;

using Tagvex;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>When a season runs, and its boss. Season 0 stands for none yet.</summary>
public class SeasonInfo : ITagvexable
{
    public readonly long Season;
    public readonly long StartBlockIndex;
    public readonly long EndBlockIndex;
    public readonly long NextStartBlockIndex;
    public int BossId;

    public SeasonInfo(
        long season,
        long startBlockIndex,
        long activeInterval,
        long inactiveInterval,
        long? endBlockIndex = null,
        long? nextStartBlockIndex = null)
    {
        Season = season;
        StartBlockIndex = startBlockIndex;
        // With start 100, active 50 and inactive 20, the end is 150 and the next start 170. A
        // given end moves the next start too, unless that is also given.
        EndBlockIndex = endBlockIndex ?? StartBlockIndex + activeInterval;
        NextStartBlockIndex = nextStartBlockIndex ?? EndBlockIndex + inactiveInterval;
    }

    public SeasonInfo(List serialized)
    {
        Season = serialized[0].ToLong();
        StartBlockIndex = serialized[1].ToLong();
        EndBlockIndex = serialized[2].ToLong();
        NextStartBlockIndex = serialized[3].ToLong();
        BossId = serialized[4].ToInteger();
    }

    public IValue Encoded => new List(
        Season.Serialize(), StartBlockIndex.Serialize(), EndBlockIndex.Serialize(), NextStartBlockIndex.Serialize(), BossId.Serialize());
}
