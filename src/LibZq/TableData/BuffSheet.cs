namespace Velmora.TableData;

using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>The single buff table of the oldest battles. Its failures name the table that took its place.</summary>
public class BuffSheet() : Sheet<int, BuffSheet.Row>(nameof(StatBuffSheet))
{
    public class Row : BuffRow
    {
        public StatModifier StatModifier { get; private set; } = new(StatType.NONE, StatModifier.OperationType.Add, 0);

        public string IconResource { get; private set; } = string.Empty;

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            StatModifier = new(
                Enum.Parse<StatType>(fields[5]), Enum.Parse<StatModifier.OperationType>(fields[6]), ParseInt(fields[7]));
            IconResource = fields[8];
        }
    }
}
