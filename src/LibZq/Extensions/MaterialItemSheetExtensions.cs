namespace Velmora.Extensions;

using Velmora.TableData;

public static class MaterialItemSheetExtensions
{
    /// <summary>Adds the materials of a recipe to what an action needs in all; of several unknown ones the last is reported.</summary>
    public static void ValidateFromAction(
        this MaterialItemSheet materialItemSheet,
        List<EquipmentItemSubRecipeSheet.MaterialInfo> materialInfos,
        Dictionary<int, int> requiredFungibleItems,
        string addressesHex)
    {
        foreach (var (id, count) in Enumerable.Reverse(materialInfos))
        {
            if (!materialItemSheet.TryGetValue(id, out var row))
            {
                throw new SheetRowNotFoundException(addressesHex, nameof(MaterialItemSheet), id);
            }

            requiredFungibleItems[row.Id] = requiredFungibleItems.GetValueOrDefault(row.Id) + count;
        }
    }
}
