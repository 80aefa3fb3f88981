/*
 * Holds the shared boss's level, health, total damage and block range in mutable fields, built
 * either from two table rows or from a stored list. The list is positional, so the reading
 * constructor and Serialize must keep the same order.
 */
namespace Velmora.Model.State;

using System.Numerics;
using Tagvex.Types;
using Velmora.TableData;

/// <summary>The boss that all raiders of a raid fight together.</summary>
public class WorldBossState : IState
{
    public int Id;
    public int Level;
    public BigInteger CurrentHp;
    public long StartedBlockIndex;
    public long EndedBlockIndex;
    public BigInteger TotalDamage;

    /// <summary>
    /// Starts at level 1 whatever hpRow is, so the caller must pick the row for that level;
    /// TotalDamage stays 0.
    /// </summary>
    public WorldBossState(WorldBossListSheet.Row row, WorldBossGlobalHpSheet.Row hpRow)
    {
        Id = row.BossId;
        Level = 1;
        CurrentHp = hpRow.Hp;
        StartedBlockIndex = row.StartedBlockIndex;
        EndedBlockIndex = row.EndedBlockIndex;
    }

    /// <summary>Reads a record; older ones lack the total damage.</summary>
    public WorldBossState(List serialized)
    {
        Id = serialized[0].ToInteger();
        Level = serialized[1].ToInteger();
        CurrentHp = serialized[2].ToBigInteger();
        StartedBlockIndex = serialized[3].ToLong();
        EndedBlockIndex = serialized[4].ToLong();
        // A list of five entries gives 0, one of six gives its last.
        TotalDamage = serialized.Count > 5 ? serialized[5].ToBigInteger() : 0;
    }

    public IValue Serialize() => new List(
        Id.Serialize(),
        Level.Serialize(),
        CurrentHp.Serialize(),
        StartedBlockIndex.Serialize(),
        EndedBlockIndex.Serialize(),
        TotalDamage.Serialize());
}
