namespace Velmora.TableData;

using System.Diagnostics.CodeAnalysis;
using Velmora.Model.Stat;
using Velmora.Model.State;
using static Velmora.TableData.TableExtensions;

/// <summary>The stats and the skill of each rune at each of its levels.</summary>
public class RuneOptionSheet() : Sheet<int, RuneOptionSheet.Row>(nameof(RuneOptionSheet))
{
    public bool TryGetOptionInfo(int runeId, int level, [MaybeNullWhen(false)] out Row.RuneOptionInfo optionInfo)
    {
        optionInfo = null;
        return TryGetValue(runeId, out var row) && row.LevelOptionMap.TryGetValue(level, out optionInfo);
    }

    /// <summary>What the runes give at their levels; one that the table does not know gives nothing.</summary>
    public IEnumerable<Row.RuneOptionInfo> OptionsOf(IEnumerable<RuneState> runes)
    {
        foreach (var rune in runes)
        {
            if (TryGetOptionInfo(rune.RuneId, rune.Level, out var option))
            {
                yield return option;
            }
        }
    }

    /// <summary>The last line of a rune and level holds.</summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row =>
    {
        foreach (var (level, option) in value.LevelOptionMap)
        {
            row.LevelOptionMap[level] = option;
        }
    });

    public class Row : SheetRow<int>
    {
        public override int Key => RuneId;

        public int RuneId { get; private set; }

        public Dictionary<int, RuneOptionInfo> LevelOptionMap { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            RuneId = ParseInt(fields[0]);
            var level = ParseInt(fields[1]);
            var cp = ParseLong(fields[2]);
            var stats = new List<(DecimalStat Stat, StatModifier.OperationType OperationType)>();
            for (var i = 3; i < 12; i += 3)
            {
                if (fields[i].Length == 0)
                {
                    continue;
                }

                var stat = new DecimalStat(Enum.Parse<StatType>(fields[i]), ParseDecimal(fields[i + 1]));
                var operation = Enum.Parse<StatModifier.OperationType>(fields[i + 2]);
                if (stat.StatType is not StatType.NONE)
                {
                    stats.Add((stat, operation));
                }
            }

            LevelOptionMap[level] = TryParseInt(fields[12], out var skillId)
                ? new RuneOptionInfo(cp, stats)
                {
                    SkillId = skillId,
                    SkillCooldown = ParseInt(fields[13]),
                    SkillChance = ParseInt(fields[14]),
                    SkillValue = ParseDecimal(fields[15]),
                    SkillValueType = Enum.Parse<StatModifier.OperationType>(fields[16]),
                    SkillStatType = Enum.Parse<StatType>(fields[17]),
                    StatReferenceType = Enum.Parse<StatReferenceType>(fields[18]),
                    BuffDuration = ParseInt(fields[19]),
                }
                : new RuneOptionInfo(cp, stats);
        }

        public class RuneOptionInfo(long cp, List<(DecimalStat Stat, StatModifier.OperationType OperationType)> stats)
        {
            public long Cp { get; } = cp;

            public List<(DecimalStat Stat, StatModifier.OperationType OperationType)> Stats { get; } = stats;

            /// <summary>0 for a rune without a skill.</summary>
            public int SkillId { get; init; }

            public int SkillCooldown { get; init; }

            public int SkillChance { get; init; }

            public decimal SkillValue { get; init; }

            public StatModifier.OperationType SkillValueType { get; init; }

            public StatType SkillStatType { get; init; }

            public StatReferenceType StatReferenceType { get; init; }

            public int BuffDuration { get; init; }
        }
    }
}
