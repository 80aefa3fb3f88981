namespace Velmora.TableData;

/// <summary>A level of staking and the whole units of the main currency from which it holds.</summary>
public interface IStakeRewardRow
{
    long RequiredGold { get; }

    int Level { get; }
}

/// <summary>A table with one row for each staking level, in ascending order of the levels.</summary>
public interface IStakeRewardSheet : ISheet
{
    IReadOnlyList<IStakeRewardRow> OrderedRows { get; }
}
