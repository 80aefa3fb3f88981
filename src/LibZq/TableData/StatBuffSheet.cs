/*
 * Reads buffs that change a stat: the base row takes its own cells first, then the cells from the
 * sixth on give the stat, the operation and the value.
 */
namespace Velmora.TableData;

using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

public class StatBuffSheet() : Sheet<int, StatBuffSheet.Row>(nameof(StatBuffSheet))
{
    public class Row : BuffRow
    {
        public StatType StatType { get; private set; }

        public StatModifier.OperationType OperationType { get; private set; }

        public long Value { get; private set; }

        public bool IsEnhanceable { get; private set; }

        public int MaxStack { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            StatType = Enum.Parse<StatType>(fields[5]);
            OperationType = Enum.Parse<StatModifier.OperationType>(fields[6]);
            Value = ParseLong(fields[7]);
            // Older, shorter lines stay readable: without the last two cells a buff is enhanceable
            // and its MaxStack is 0.
            IsEnhanceable = fields.Count < 9 || ParseBool(fields[8], true);
            MaxStack = fields.Count < 10 ? 0 : ParseInt(fields[9], 0);
        }
    }
}
