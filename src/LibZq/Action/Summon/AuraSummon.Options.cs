namespace Velmora.Action;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.TableData;

public partial class AuraSummon
{
    /// <summary>Gives new equipment the options of its sub-recipe, each by its own chance, and all of them at once.</summary>
    public static void AddAndUnlockOption(
        Equipment equipment,
        IRandom random,
        EquipmentItemSubRecipeSheetV2.Row subRecipe,
        EquipmentItemOptionSheet optionSheet,
        SkillSheet skillSheet)
    {
        foreach (var option in subRecipe.Options.OrderByDescending(option => option.Ratio).ThenBy(option => option.Id))
        {
            if (optionSheet.TryGetValue(option.Id, out var row)
                && random.Next(1, 10001) <= option.Ratio
                && equipment.AddOption(row, random, () => CombinationEquipment.GetSkill(row, skillSheet, random)))
            {
                equipment.OptionCountFromCombination++;
            }
        }
    }
}
