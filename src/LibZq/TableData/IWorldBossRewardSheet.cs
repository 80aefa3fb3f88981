namespace Velmora.TableData;

using Libzarn.Action;
using static Velmora.TableData.TableExtensions;

/// <summary>What a raider of one rank gets from one boss.</summary>
public interface IWorldBossRewardRow
{
    int BossId { get; }

    int Rank { get; }

    /// <summary>The number of runes.</summary>
    int Rune { get; }

    int Crystal { get; }

    int Circle { get; }
}

public interface IWorldBossRewardSheet : ISheet
{
    IReadOnlyList<IWorldBossRewardRow> OrderedRows { get; }
}

/// <summary>
/// A reward whose number of runes is drawn. All evaluations share the row, so whoever computes a reward keeps the number that
/// <see cref="DrawRune"/> returns; the one that <see cref="SetRune"/> remembers is the calling thread's own.
/// </summary>
public abstract class WorldBossDrawnRewardRow : SheetRow<int>, IWorldBossRewardRow
{
    private readonly ThreadLocal<int?> _rune = new();

    public override int Key => Id;

    public int Id { get; private set; }

    public int BossId { get; private set; }

    public int Rank { get; private set; }

    public int RuneMin { get; private set; }

    public int RuneMax { get; private set; }

    public int Crystal { get; private set; }

    public int Circle { get; private set; }

    public int Rune => _rune.Value ?? throw new InvalidOperationException();

    public int DrawRune(IRandom random) => random.Next(RuneMin, RuneMax + 1);

    public void SetRune(IRandom random) => _rune.Value = DrawRune(random);

    public override void Set(IReadOnlyList<string> fields)
    {
        Id = ParseInt(fields[0]);
        BossId = ParseInt(fields[1]);
        Rank = ParseInt(fields[2]);
        RuneMin = ParseInt(fields[3]);
        RuneMax = ParseInt(fields[4]);
        Crystal = ParseInt(fields[5]);
        Circle = fields.Count > 6 ? ParseInt(fields[6]) : 0;
    }
}
