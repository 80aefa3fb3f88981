namespace Velmora.Testbed;

using Libzarn.Action;
using Velmora.Commands;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>Shows what a craft can lead to at best.</summary>
public static class BlacksmithMaster
{
    /// <summary>The equipment as if it had got every option of its recipe, each as good as it can be, and had then been enhanced.</summary>
    /// <returns>Nothing without tables, and for an id or a level below 0.</returns>
    public static Equipment? CraftEquipment(
        int equipmentId, Guid? itemId, int level, int subRecipeIndex, ITables? tables, IRandom? random = null, long blockIndex = 0)
    {
        if (equipmentId < 0 || level < 0 || tables is null)
        {
            return null;
        }

        random ??= new RandomImpl();
        var row = tables.Get<EquipmentItemSheet>()[equipmentId];
        var equipment = (Equipment)ItemFactory.CreateItemUsable(row, itemId ?? random.GenerateRandomGuid(), blockIndex);
        if (row.Grade == 0)
        {
            return equipment;
        }

        var recipe = tables.Get<EquipmentItemRecipeSheet>().OrderedList!.First(recipe => recipe.ResultEquipmentId == equipmentId);
        equipment.AddBestOptions(
            tables.Get<EquipmentItemSubRecipeSheetV2>()[recipe.SubRecipeIds[subRecipeIndex]],
            tables.Get<EquipmentItemOptionSheet>(),
            tables.Get<SkillSheet>());
        var costs = tables.Get<EnhancementCostSheetV3>();
        if (level > 0
            && costs.Values.Any(cost => (cost.ItemSubType, cost.Grade, cost.Level) == (equipment.ItemSubType, equipment.Grade, level)))
        {
            equipment.SetLevel(random, level, costs);
        }

        return equipment;
    }
}
