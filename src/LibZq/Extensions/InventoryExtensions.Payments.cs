namespace Velmora.Extensions;

using Libzarn.Action;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.TableData;

public static partial class InventoryExtensions
{
    /// <summary>What a stone fills the action points up to.</summary>
    private const int FullActionPoints = 120;

    /// <summary>Pays action points, with a stone if need be and wanted, and returns what is left of them.</summary>
    public static long UseActionPoint(
        this Inventory inventory, long originalAp, int requiredAp, bool chargeAp, MaterialItemSheet materialItemSheet, long blockIndex)
    {
        if (originalAp >= requiredAp)
        {
            return originalAp - requiredAp;
        }

        if (!chargeAp || requiredAp > FullActionPoints)
        {
            throw new NotEnoughActionPointException(string.Empty);
        }

        var stone = materialItemSheet.OrderedList!.First(row => row.ItemSubType is ItemSubType.ApStone);
        return inventory.RemoveFungibleItem(stone.ItemId, blockIndex)
            ? FullActionPoints - requiredAp
            : throw new NotEnoughMaterialException("not enough ap stone.");
    }

    /// <summary>Adds new items: materials as one stack, anything else piece by piece.</summary>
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
}
