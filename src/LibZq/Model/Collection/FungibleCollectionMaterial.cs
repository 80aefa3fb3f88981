/*
 * Stands for a number of like items, told by row id and count, that are handed in for a
 * collection. It is read from and written to a list, and BurnMaterial takes the items out of a bag
 * or throws.
 */
namespace Velmora.Model.Collection;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>Some materials or food of one row.</summary>
public class FungibleCollectionMaterial : ICollectionMaterial
{
    public FungibleCollectionMaterial()
    {
    }

    public FungibleCollectionMaterial(IValue serialized)
    {
        // Element 0 is the type, by which CollectionFactory chooses this class; Encoded must keep
        // the same order.
        var list = (List)serialized;
        (ItemId, ItemCount) = ((Integer)list[1], (Integer)list[2]);
    }

    public MaterialType Type => MaterialType.Fungible;

    public int ItemId { get; set; }

    public int ItemCount { get; set; }

    public IValue Encoded => List.Empty.Add((int)Type).Add(ItemId).Add(ItemCount);

    /// <summary>Takes the items out of the bag. The row alone says what they are.</summary>
    public void BurnMaterial(ItemSheet.Row itemRow, Inventory inventory, long blockIndex)
    {
        // An item type other than these two throws before anything is removed.
        var (removed, name) = itemRow.ItemType switch
        {
            ItemType.Material => (inventory.RemoveMaterial(ItemId, blockIndex, ItemCount), "material"),
            ItemType.Consumable => (inventory.RemoveConsumable(ItemId, blockIndex, ItemCount), "consumable"),
            _ => throw new InvalidItemTypeException($"{nameof(FungibleCollectionMaterial)} does not support {itemRow.ItemType}"),
        };
        if (!removed)
        {
            throw new ItemDoesNotExistException($"failed to load {name} from inventory");
        }
    }
}
