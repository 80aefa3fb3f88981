namespace Velmora.TableData;

using Velmora.Model.Item;
using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>What a number of equipped pieces of one set adds to the stats.</summary>
public class EquipmentItemSetEffectSheet() : Sheet<int, EquipmentItemSetEffectSheet.Row>(nameof(EquipmentItemSetEffectSheet))
{
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row =>
    {
        var (count, modifier) = value.StatModifiers.First();
        if (!row.StatModifiers.TryAdd(count, modifier))
        {
            throw new Exception($"[{nameof(EquipmentItemSetEffectSheet)}]Already contained key: {count}");
        }
    });

    public class Row : IdRow
    {
        /// <summary>By the number of pieces, in the order of the lines.</summary>
        public OrderedDictionary<int, StatModifier> StatModifiers { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            StatModifiers.Add(
                ParseInt(fields[1]),
                new StatModifier(Enum.Parse<StatType>(fields[2]), Enum.Parse<StatModifier.OperationType>(fields[3]), ParseInt(fields[4])));
        }
    }
}

public static class SetEffectExtension
{
    /// <summary>The row of a set once for every step that its equipped pieces reach.</summary>
    public static List<EquipmentItemSetEffectSheet.Row> GetSetEffectRows(
        this EquipmentItemSetEffectSheet sheet,
        IEnumerable<Equipment> equipments)
    {
        var result = new List<EquipmentItemSetEffectSheet.Row>();
        foreach (var set in equipments.GroupBy(equipment => equipment.SetId))
        {
            if (sheet.TryGetValue(set.Key, out var row, throwException: false))
            {
                result.AddRange(row.StatModifiers.Keys.TakeWhile(count => count <= set.Count()).Select(_ => row));
            }
        }

        return result;
    }
}
