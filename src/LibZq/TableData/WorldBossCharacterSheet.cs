/*
 * Gathers the wave lines of each boss into one row. Row.Set reads a line into a fresh row that
 * holds a single wave, AddRow joins that wave to the row already kept for the same BossId, and
 * EndOfSheetInitialize sorts what was gathered. ToStats then turns one wave into a StatsMap.
 */
namespace Velmora.TableData;

using Velmora.Model.Elemental;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>World bosses, one line for each wave.</summary>
public class WorldBossCharacterSheet() : Sheet<int, WorldBossCharacterSheet.Row>(nameof(WorldBossCharacterSheet))
{
    /// <summary>
    /// BossId is the key and recurs on each wave's line, so three lines for boss 1 end as one row
    /// with three waves.
    /// </summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.WaveStats.AddRange(value.WaveStats));

    public class WaveStatData
    {
        public int Wave { get; init; }

        public int TurnLimit { get; init; }

        public int EnrageTurn { get; init; }

        public int EnrageSkillId { get; init; }

        public ElementalType ElementalType { get; init; }

        public int Level { get; init; }

        public decimal HP { get; init; }

        public decimal ATK { get; init; }

        public decimal DEF { get; init; }

        public decimal CRI { get; init; }

        public decimal HIT { get; init; }

        public decimal SPD { get; init; }
    }

    public class Row : SheetRow<int>
    {
        public override int Key => BossId;

        public int BossId { get; private set; }

        public List<WaveStatData> WaveStats { get; private set; } = [];

        /// <summary>
        /// Needs 13 cells, as they are indexed without a look at the count. An element that the
        /// enum cannot parse becomes Normal instead of stopping the load.
        /// </summary>
        public override void Set(IReadOnlyList<string> fields)
        {
            BossId = ParseInt(fields[0]);
            WaveStats.Add(new WaveStatData
            {
                Wave = ParseInt(fields[1]),
                TurnLimit = ParseInt(fields[2]),
                EnrageTurn = ParseInt(fields[3]),
                EnrageSkillId = ParseInt(fields[4]),
                ElementalType = Enum.TryParse<ElementalType>(fields[5], out var elementalType) ? elementalType : ElementalType.Normal,
                Level = ParseInt(fields[6]),
                HP = ParseDecimal(fields[7], 0),
                ATK = ParseDecimal(fields[8], 0),
                DEF = ParseDecimal(fields[9], 0),
                CRI = ParseDecimal(fields[10], 0),
                HIT = ParseDecimal(fields[11], 0),
                SPD = ParseDecimal(fields[12], 0),
            });
        }

        /// <summary>
        /// Joined waves stand in the order of the text until here. This has to follow the last
        /// join, because AddRange would put later waves behind the sorted ones.
        /// </summary>
        public override void EndOfSheetInitialize() => WaveStats = [.. WaveStats.OrderBy(stat => stat.Wave)];
    }
}

public static class WorldBossStatSheetExtension
{
    /// <summary>
    /// Carries over the six combat figures only; level, element, turn limit and enrage values have
    /// to be read from the data itself.
    /// </summary>
    public static StatsMap ToStats(this WorldBossCharacterSheet.WaveStatData data)
    {
        var stats = new StatsMap();
        stats.AddStatValue(StatType.HP, data.HP);
        stats.AddStatValue(StatType.ATK, data.ATK);
        stats.AddStatValue(StatType.DEF, data.DEF);
        stats.AddStatValue(StatType.CRI, data.CRI);
        stats.AddStatValue(StatType.HIT, data.HIT);
        stats.AddStatValue(StatType.SPD, data.SPD);
        return stats;
    }
}
