/*
 * Draws what a sub-recipe adds to freshly made equipment. AddAndUnlockOption gives each option its
 * chance, and AddSkillOption is the fallback that hands out skills without a chance roll. Both use
 * GetSkill for the values of a skill and CountOption for the delay and the number of options. They
 * share one random source, so the order and number of draws decide everything drawn after them.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

public partial class CombinationEquipment
{
    /// <summary>Draws the skill of an option; without a row of the skill there is neither skill nor draw.</summary>
    public static Skill? GetSkill(EquipmentItemOptionSheet.Row row, SkillSheet skillSheet, IRandom random)
    {
        if (!skillSheet.TryGetValue(row.SkillId, out var skillRow))
        {
            return null;
        }

        // The upper bound of a draw is exclusive, hence the + 1: a range of 10 to 20 is drawn as
        // (10, 21) and can give 20.
        var power = random.NextLong(row.SkillDamageMin, row.SkillDamageMax + 1);
        var chance = random.Next(row.SkillChanceMin, row.SkillChanceMax + 1);
        // The third draw happens only if both bounds are set; otherwise the skill gets ratio 0 and
        // no stat.
        var (ratio, stat) = row is { StatDamageRatioMin: not 0, StatDamageRatioMax: not 0 }
            ? (random.Next(row.StatDamageRatioMin, row.StatDamageRatioMax + 1), row.ReferencedStatType)
            : (0, StatType.NONE);
        return SkillFactory.Get(skillRow, power, chance, ratio, stat);
    }

    /// <summary>Draws for each option of the sub-recipe whether the equipment gets it; each one delays the craft.</summary>
    private static void AddAndUnlockOption(
        PetState? pet,
        Equipment equipment,
        IRandom random,
        EquipmentItemSubRecipeSheetV2.Row subRecipe,
        EquipmentItemOptionSheet optionSheet,
        PetOptionSheet petOptionSheet,
        SkillSheet skillSheet)
    {
        // Likeliest first, then the shorter delay, then the id, so that ties can't leave the order
        // of draws open.
        var options = subRecipe.Options
            .OrderByDescending(option => option.Ratio)
            .ThenBy(option => option.RequiredBlockIndex)
            .ThenBy(option => option.Id);
        foreach (var option in options)
        {
            // The conditions run from left to right: no row, no draw. The number lies from 1 to
            // 10000, so a ratio of 2500 hits in 25 of 100 cases. GetSkill is passed as a callback,
            // for AddOption to draw from if it needs a skill.
            if (optionSheet.TryGetValue(option.Id, out var row)
                && random.Next(1, 10001) is var drawn
                && drawn <= (pet is null ? option.Ratio : PetHelper.GetBonusOptionProbability(option.Ratio, pet, petOptionSheet))
                && equipment.AddOption(row, random, () => GetSkill(row, skillSheet, random)))
            {
                CountOption(equipment, option);
            }
        }
    }

    /// <summary>Gives every skill that the sub-recipe has.</summary>
    private static void AddSkillOption(
        Equipment equipment,
        IRandom random,
        EquipmentItemSubRecipeSheetV2.Row subRecipe,
        EquipmentItemOptionSheet optionSheet,
        SkillSheet skillSheet)
    {
        foreach (var option in subRecipe.Options)
        {
            // An option whose row leads to no skill is passed over and adds no delay.
            if (optionSheet.TryGetValue(option.Id, out var row) && GetSkill(row, skillSheet, random) is { } skill)
            {
                equipment.Skills.Add(skill);
                CountOption(equipment, option);
            }
        }
    }

    private static void CountOption(Equipment equipment, EquipmentItemSubRecipeSheetV2.OptionInfo option)
    {
        // Builds on the block reached so far: two options of 100 and 200 blocks move 5000 to 5300.
        equipment.Update(equipment.RequiredBlockIndex + option.RequiredBlockIndex);
        equipment.OptionCountFromCombination++;
    }
}
