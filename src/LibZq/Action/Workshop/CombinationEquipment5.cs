namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Crypto;
using Velmora.Battle;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>How crafted equipment got its options before their chances stood on their own; the draw of stats is still in use.</summary>
public static class CombinationEquipment5
{
    public static readonly Address BlacksmithAddress = Addresses.Blacksmith;

    public static DecimalStat GetStat(EquipmentItemOptionSheet.Row row, IRandom random) =>
        new(row.StatType, random.NextLong(row.StatMin, row.StatMax + 1));

    public static Skill? GetSkill(EquipmentItemOptionSheet.Row row, SkillSheet skillSheet, IRandom random)
    {
        try
        {
            return CombinationEquipment.GetSkill(row, skillSheet, random);
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>Adds as many options as the sub-recipe allows, drawn by weight, and returns their ids.</summary>
    public static HashSet<int> SelectOption(
        EquipmentItemOptionSheet optionSheet,
        SkillSheet skillSheet,
        EquipmentItemSubRecipeSheet.Row subRecipe,
        IRandom random,
        Equipment equipment)
    {
        var selector = new WeightedSelector<EquipmentItemOptionSheet.Row>(random);
        foreach (var option in subRecipe.Options)
        {
            if (optionSheet.TryGetValue(option.Id, out var row))
            {
                selector.Add(row, option.Ratio);
            }
        }

        List<EquipmentItemOptionSheet.Row> selected;
        try
        {
            selected = selector.SelectV1(subRecipe.MaxOptionLimit);
        }
        catch (Exception e) when (e is InvalidCountException or ListEmptyException)
        {
            return [];
        }

        foreach (var row in selected.OrderBy(row => row.Id))
        {
            equipment.AddOption(row, random, () => GetSkill(row, skillSheet, random));
        }

        return [.. selected.Select(row => row.Id).Order()];
    }

    /// <summary>Draws the option's stat or skill and adds it; false when there is no such skill.</summary>
    internal static bool AddOption(this Equipment equipment, EquipmentItemOptionSheet.Row row, IRandom random, Func<Skill?> drawSkill)
    {
        if (row.StatType is not StatType.NONE)
        {
            equipment.StatsMap.AddStatAdditionalValue(row.StatType, GetStat(row, random).BaseValue);
            return true;
        }

        if (drawSkill() is not { } skill)
        {
            return false;
        }

        equipment.Skills.Add(skill);
        return true;
    }
}
