namespace Velmora.UI.Model;

using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;

/// <summary>A row of the album, and how full it is.</summary>
public sealed class CollectionModel
{
    private CollectionModel(CollectionSheet.Row row, ItemType itemType, bool active, ILookup<int, Inventory.Item> held)
    {
        (Row, ItemType, Active) = (row, itemType, active);
        Materials = [.. row.Materials.Select(
            material => new CollectionMaterial(material, TableSheets.Instance.ItemSheet[material.ItemId].Grade, itemType, active))];
        foreach (var material in active ? [] : Materials)
        {
            material.SetCondition(held[material.Row.ItemId]);
        }
    }

    public CollectionSheet.Row Row { get; }

    /// <summary>The type of the row's first thing.</summary>
    public ItemType ItemType { get; }

    /// <summary>Whether the row is full.</summary>
    public bool Active { get; }

    public IReadOnlyList<CollectionMaterial> Materials { get; }

    /// <summary>Whether the row can be filled. A row that is being filled stays so, although its things have left the bag.</summary>
    public bool CanActivate =>
        !Active && (LoadingHelper.ActivateCollection.Value == Row.Id || Materials.All(material => material.Enough));

    /// <summary>
    /// All rows whose things are known, as the hero could fill them now. What lies on the market, or is still on its way, does not count.
    /// </summary>
    public static IReadOnlyList<CollectionModel> GenerateModels()
    {
        var tables = TableSheets.Instance;
        var states = States.Instance;
        var block = Game.Instance.Agent.BlockIndex;
        var held = (states.CurrentAvatarState?.Inventory.Items ?? [])
            .Where(entry => !entry.Locked && entry.ItemBase.ReadyAt() <= block)
            .ToLookup(entry => entry.ItemBase.Id);
        return
        [
            .. tables.CollectionSheet.OrderedList!
                .Where(row => row.Materials.TrueForAll(material => tables.ItemSheet.ContainsKey(material.ItemId)))
                .Select(row => new CollectionModel(
                    row, tables.ItemSheet[row.Materials[0].ItemId].ItemType, states.CollectionState?.Ids.Contains(row.Id) == true, held)),
        ];
    }

    /// <summary>Whether the row gives a stat of this group.</summary>
    public bool IsIn(StatType group) => Row.StatModifiers.Exists(gift => group switch
    {
        StatType.NONE => true,
        StatType.CRI =>
            gift.StatType is StatType.CRI or StatType.DRV or StatType.DRR or StatType.CDMG or StatType.ArmorPenetration or StatType.Thorn,
        _ => gift.StatType == group,
    });
}
