namespace Velmora.Testbed;

using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

public static class BestOptions
{
    /// <summary>Gives the equipment every option of the recipe, each as good as it can be.</summary>
    public static void AddBestOptions(
        this Equipment equipment, EquipmentItemSubRecipeSheetV2.Row subRecipe, EquipmentItemOptionSheet options, SkillSheet skills)
    {
        foreach (var option in subRecipe.Options.Select(option => options[option.Id]))
        {
            if (option.StatType is not StatType.NONE)
            {
                equipment.StatsMap.AddStatAdditionalValue(option.StatType, option.StatMax);
            }
            else
            {
                equipment.Skills.Add(SkillFactory.Get(
                    skills[option.SkillId], option.SkillDamageMax, option.SkillChanceMax, option.StatDamageRatioMax,
                    option.ReferencedStatType));
            }

            equipment.OptionCountFromCombination++;
        }
    }
}
