/*
 * Stands for one particular item, named by its own id, that is handed in for a collection. The
 * constructor reads the list that Encoded writes, so positions must change in both together.
 * BurnMaterial finds the item in the bag by that id, checks it and removes it.
 */
namespace Velmora.Model.Collection;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>One certain costume or piece of equipment.</summary>
public class NonFungibleCollectionMaterial : ICollectionMaterial
{
    public Guid NonFungibleId;
    public int Level;
    public bool SkillContains;

    public NonFungibleCollectionMaterial() => ItemCount = 1;

    public NonFungibleCollectionMaterial(IValue serialized)
    {
        var list = (List)serialized;
        // Element 0 is skipped: it is the type, which Type gives as a constant.
        ItemId = (Integer)list[1];
        ItemCount = (Integer)list[2];
        NonFungibleId = list[3].ToGuid();
        Level = (Integer)list[4];
        SkillContains = list[5].ToBoolean();
    }

    public MaterialType Type => MaterialType.NonFungible;

    public int ItemId { get; set; }

    public int ItemCount { get; set; }

    public IValue Encoded => List.Empty
        .Add((int)Type).Add(ItemId).Add(ItemCount).Add(NonFungibleId.Serialize()).Add(Level).Add(SkillContains);

    /// <summary>Takes the item out of the bag if it is what the collection asks for.</summary>
    public void BurnMaterial(ItemSheet.Row itemRow, Inventory inventory, CollectionSheet.RequiredMaterial materialInfo, long blockIndex)
    {
        if (itemRow.ItemType is not (ItemType.Costume or ItemType.Equipment))
        {
            throw new InvalidItemTypeException($"{nameof(NonFungibleCollectionMaterial)} does not support {itemRow.ItemType}");
        }

        // The order counts: the item is found, then checked, and only then removed, so one that
        // does not fit stays in the bag. Validate is given the item from the bag, not the Level
        // and SkillContains held here.
        if (!inventory.TryGetNonFungibleItem<INonFungibleItem>(NonFungibleId, out var item, blockIndex)
            || !materialInfo.Validate(item)
            || !inventory.RemoveNonFungibleItem(item))
        {
            throw new ItemDoesNotExistException($"failed to load {itemRow.ItemType}");
        }
    }
}
