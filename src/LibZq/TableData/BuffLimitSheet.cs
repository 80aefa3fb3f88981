/*
 * Keeps one limit for each buff group, as an operation and a value without a stat. GetModifier
 * supplies the stat when asked, so a single row can serve for whatever stat a buff of the group
 * changes. Cells are parsed without fallback values.
 */
namespace Velmora.TableData;

using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>How far the buffs of one group may change a stat.</summary>
public class BuffLimitSheet() : Sheet<int, BuffLimitSheet.Row>(nameof(BuffLimitSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => GroupId;

        public int GroupId { get; private set; }

        public StatModifier.OperationType StatModifier { get; private set; }

        public long Value { get; private set; }

        public StatModifier GetModifier(StatType statType) => new(statType, StatModifier, Value);

        public override void Set(IReadOnlyList<string> fields)
        {
            GroupId = ParseInt(fields[0]);
            StatModifier = Enum.Parse<StatModifier.OperationType>(fields[1]);
            Value = ParseLong(fields[2]);
        }
    }
}
