namespace Velmora.Extensions;

using Libzarn.Action;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.TableData;

public static partial class InventoryExtensions
{
    private const int RefilledActionPoint = 120;

    /// <summary>
    /// What is left after the cost. With <paramref name="chargeAp"/>, a stone refills the points of who has too few, once.
    /// </summary>
    public static long UseActionPoint(
        this Inventory inventory, long originalAp, int requiredAp, bool chargeAp, MaterialItemSheet materialItemSheet, long blockIndex)
    {
        if (originalAp >= requiredAp)
        {
            return originalAp - requiredAp;
        }

        if (!chargeAp || requiredAp > RefilledActionPoint)
        {
            throw new NotEnoughActionPointException(string.Empty);
        }

        var stone = materialItemSheet.ApStone;
        return inventory.RemoveFungibleItem(stone.ItemId, blockIndex)
            ? RefilledActionPoint - requiredAp
            : throw new NotEnoughMaterialException("not enough ap stone.");
    }

    /// <summary>Materials come as one stack, all else one by one.</summary>
    public static void MintItem(this Inventory inventory, ItemSheet.Row itemRow, int quantity, bool tradable, IRandom random)
    {
        if (itemRow is MaterialItemSheet.Row material)
        {
            inventory.AddItem(tradable ? ItemFactory.CreateTradableMaterial(material) : ItemFactory.CreateMaterial(material), quantity);
            return;
        }

        for (var i = 0; i < quantity; i++)
        {
            inventory.AddItem(ItemFactory.CreateItem(itemRow, random));
        }
    }

    /// <summary>Takes the count out of the entries in their order; false when one of them cannot give its share.</summary>
    internal static bool TakeTradableItems(this Inventory inventory, Guid tradableId, IEnumerable<Inventory.Item> entries, int count)
    {
        foreach (var entry in entries.TakeWhile(_ => count > 0))
        {
            var taken = Math.Min(count, entry.Count);
            if (!inventory.RemoveTradableItem(tradableId, ((ITradableItem)entry.ItemBase).RequiredBlockIndex, taken))
            {
                return false;
            }

            count -= taken;
        }

        return count == 0;
    }
}
