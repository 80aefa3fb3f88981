namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

public static partial class ItemFactory
{
    public static ItemBase Deserialize(IValue serialized) => serialized switch
    {
        Dictionary dictionary => DeserializeFromDictionary(dictionary),
        List list => DeserializeFromList(list),
        null => throw new ArgumentNullException(nameof(serialized)),
        _ => throw new ArgumentException($"Unsupported serialization format: {serialized.GetType().Name}"),
    };

    public static ItemBase DeserializeFromDictionary(Dictionary serialized)
    {
        if (!serialized.TryGetValue("item_type", out var itemType) || !serialized.TryGetValue("item_sub_type", out var itemSubType))
        {
            throw Unreadable(serialized);
        }

        return itemType.ToEnum<ItemType>() switch
        {
            ItemType.Consumable => new Consumable(serialized),
            ItemType.Costume => new Costume(serialized),
            ItemType.Equipment => ReadEquipment(itemSubType.ToEnum<ItemSubType>(), serialized) ?? throw Unreadable(serialized),
            ItemType.Material => serialized.ContainsKey("rbi") ? new TradableMaterial(serialized) : new Material(serialized),
            _ => throw new ArgumentOutOfRangeException(nameof(itemType)),
        };
    }

    public static ItemBase DeserializeFromList(List serialized)
    {
        if (serialized.Count < 4)
        {
            throw new ArgumentException($"List must have at least 2 elements for item type and sub type: {serialized.Excerpt()}");
        }

        var itemType = (ItemType)serialized[2].ToInteger();
        var itemSubType = (ItemSubType)serialized[3].ToInteger();
        return itemType switch
        {
            ItemType.Consumable => new Consumable(serialized),
            ItemType.Costume => new Costume(serialized),
            ItemType.Equipment =>
                ReadEquipment(itemSubType, serialized) ?? throw new ArgumentOutOfRangeException(nameof(itemSubType)),
            ItemType.Material => serialized.Count == 8 ? new TradableMaterial(serialized) : new Material(serialized),
            _ => throw new ArgumentOutOfRangeException(nameof(itemType)),
        };
    }

    /// <summary>Rebuilds the table row that older records carry with their items.</summary>
    public static ItemSheet.Row DeserializeRow(Dictionary serialized) => serialized["item_sub_type"].ToEnum<ItemSubType>() switch
    {
        ItemSubType.Food => new ConsumableItemSheet.Row(serialized),
        (>= ItemSubType.FullCostume and <= ItemSubType.TailCostume) or ItemSubType.Title => new CostumeItemSheet.Row(serialized),
        >= ItemSubType.Weapon and <= ItemSubType.Ring => new EquipmentItemSheet.Row(serialized),
        >= ItemSubType.EquipmentMaterial and <= ItemSubType.ApStone => new MaterialItemSheet.Row(serialized),
        _ => throw new ArgumentOutOfRangeException(),
    };

    private static Equipment? ReadEquipment(ItemSubType itemSubType, IValue serialized) => itemSubType switch
    {
        ItemSubType.Weapon => new Weapon(serialized),
        ItemSubType.Armor => new Armor(serialized),
        ItemSubType.Belt => new Belt(serialized),
        ItemSubType.Necklace => new Necklace(serialized),
        ItemSubType.Ring => new Ring(serialized),
        ItemSubType.Aura => new Aura(serialized),
        ItemSubType.Grimoire => new Grimoire(serialized),
        _ => null,
    };

    private static ArgumentException Unreadable(Dictionary serialized) => new($"Can't Deserialize Item {serialized.Excerpt()}");
}
