/*
 * A usable, tradable item with a list of stats, stored as one field after those of ItemUsable. It
 * loads from a dictionary or from a list.
 */
namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

public class Consumable : ItemUsable, ITradableItem
{
    private const int FieldCount = ITEM_USABLE_FIELD_COUNT + 1;

    public Consumable(ConsumableItemSheet.Row data, Guid id, long requiredBlockIndex) : base(data, id, requiredBlockIndex) =>
        Stats = data.Stats.ConvertAll(stat => stat.Clone()); // all items made from the row share it

    /// <summary>
    /// A dictionary without "stats" gives an item without stats, while a list that is too short
    /// throws.
    /// </summary>
    public Consumable(IValue serialized) : base(serialized)
    {
        var stats = serialized switch
        {
            Dictionary dictionary => dictionary.TryGetValue("stats", out var value) ? value : List.Empty,
            List { Count: < FieldCount } list =>
                throw new ArgumentException($"Invalid list length for Consumable: expected at least {FieldCount}, got {list.Count}"),
            _ => ((List)serialized)[ITEM_USABLE_FIELD_COUNT],
        };
        Stats = stats.ToList(stat => new DecimalStat(stat));
    }

    public List<DecimalStat> Stats { get; }

    /// <summary>
    /// The first entry decides: in the row's order for a new item, in the stored order for a loaded
    /// one.
    /// </summary>
    public StatType MainStat => Stats.Count > 0 ? Stats[0].StatType : StatType.NONE;

    public Guid TradableId => ItemId;

    /// <summary>
    /// Sorted by type and then by falling base value, so the stored form does not depend on the
    /// order of the list in memory.
    /// </summary>
    protected override void Write(ICollection<IValue> fields)
    {
        base.Write(fields);
        fields.Add(new List(Stats
            .OrderBy(stat => stat.StatType)
            .ThenByDescending(stat => stat.BaseValue)
            .Select(stat => stat.SerializeWithoutAdditional())));
    }
}
