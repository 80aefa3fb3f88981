/*
 * Collects the materials for a synthesis and answers questions about grades, result pools and item
 * ids. GetMaterialList chooses one lookup from the kind, then passes each found item through the
 * same check of grade and kind, so the first bad id ends the call with an exception. The costume
 * and equipment overloads of the pool and grade methods differ only in the sheet, and both hand
 * its rows to one private method. Nothing here draws a random number.
 */
namespace Velmora.Helper;

using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

public static partial class SynthesizeSimulator
{
    /// <summary>The items to consume, each of the one grade and kind. An id given twice gives its item twice.</summary>
    public static List<ItemBase> GetMaterialList(
        List<Guid> materialIds, AvatarState avatarState, long blockIndex, int grade, ItemSubType itemSubType, string addressesHex)
    {
        // The lookup is chosen before an id is read, so an unsupported kind throws even when the
        // id list is empty.
        Func<Guid, ItemBase> find = itemSubType switch
        {
            ItemSubType.FullCostume or ItemSubType.Title => Find<Costume>,
            ItemSubType.Aura or ItemSubType.Grimoire => FindEquipment,
            _ => throw new ArgumentException($"Invalid item sub type: {itemSubType}", nameof(itemSubType)),
        };
        // The result keeps the order of the ids. Finding comes before checking, so a missing item
        // is reported ahead of a wrong grade.
        return materialIds.ConvertAll(id => Checked(find(id)));

        ItemBase FindEquipment(Guid id)
        {
            // Only equipment has this block check. The bound is inclusive: equipment required at
            // block 100 passes at block 100 and throws at 99.
            var equipment = Find<Equipment>(id);
            return blockIndex >= equipment.RequiredBlockIndex
                ? equipment
                : throw new RequiredBlockIndexException(
                    $"{addressesHex} Aborted as the material ({id}) is not available yet; " +
                    $"it will be available at the block #{equipment.RequiredBlockIndex}.");
        }

        T Find<T>(Guid id)
            where T : ItemBase, INonFungibleItem => avatarState.Inventory.TryGetNonFungibleItem<T>(id, out var item)
            ? item
            : throw new InvalidMaterialException($"{addressesHex} Aborted as the material item is not a equipment item type.");

        // Grade is tested before kind, so an item wrong in both is reported by its grade. The kind
        // test is needed because the lookup goes by class alone: a Grimoire id given for Aura is
        // found as Equipment and stopped here.
        ItemBase Checked(ItemBase item) => item.Grade != grade
            ? throw new InvalidMaterialException($"{addressesHex} Aborted as the material item is not a valid grade: {item.Grade}.")
            : item.ItemSubType != itemSubType
                ? throw new InvalidMaterialException(
                    $"{addressesHex} Aborted as the material item is not a valid item sub type: {item.ItemSubType}.")
                : item;
    }

    public static HashSet<(int Id, Grade Grade)> GetSynthesizeResultPool(
        HashSet<Grade> sourceGrades, ItemSubType subType, CostumeItemSheet sheet) => ResultPool(sourceGrades, subType, sheet.Values);

    public static HashSet<(int Id, Grade Grade)> GetSynthesizeResultPool(
        HashSet<Grade> sourceGrades, ItemSubType subType, EquipmentItemSheet sheet) => ResultPool(sourceGrades, subType, sheet.Values);

    /// <summary>The grade that luck gives: the next one, if it has items of the kind.</summary>
    public static int GetUpgradeGrade(int grade, ItemSubType subType, CostumeItemSheet sheet) => UpgradeGrade(grade, subType, sheet.Values);

    public static int GetUpgradeGrade(int grade, ItemSubType subType, EquipmentItemSheet sheet) =>
        UpgradeGrade(grade, subType, sheet.Values);

    public static List<Guid> GetItemGuid(ItemBase itemBase) => [GuidOf(itemBase, nameof(itemBase))];

    public static List<Guid> GetItemGuids(IEnumerable<ItemBase> itemBases) => [.. itemBases.Select(item => GuidOf(item, "i"))];

    private static Guid GuidOf(ItemBase item, string parameter) => item switch
    {
        Costume costume => costume.ItemId,
        ItemUsable usable => usable.ItemId,
        _ => throw new ArgumentException($"Unexpected item type: {item.GetType().Name}", parameter),
    };

    /// <summary>
    /// Matches the rows' own grades and does not step up, so a caller that wants the lucky results
    /// too must put the next grade into sourceGrades.
    /// </summary>
    private static HashSet<(int Id, Grade Grade)> ResultPool(
        HashSet<Grade> sourceGrades, ItemSubType subType, IEnumerable<ItemSheet.Row> rows) =>
        [.. rows.Where(row => row.ItemSubType == subType && sourceGrades.Contains((Grade)row.Grade))
            .Select(row => (row.Id, (Grade)row.Grade))];

    /// <summary>
    /// With grade 3, a single matching row of grade 4 gives 4, and none gives 3 back. A grade that
    /// GetTargetGrade rejects throws here too.
    /// </summary>
    private static int UpgradeGrade(int grade, ItemSubType subType, IEnumerable<ItemSheet.Row> rows)
    {
        var target = GetTargetGrade(grade);
        return rows.Any(row => row.ItemSubType == subType && row.Grade == target) ? target : grade;
    }
}
