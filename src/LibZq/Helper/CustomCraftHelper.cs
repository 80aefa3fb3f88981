namespace Velmora.Helper;

using System.Numerics;
using Libzarn.Action;
using Velmora.Battle;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>What custom crafts cost, and how strong they come out. The more a character has made, the better it knows the smith.</summary>
public static class CustomCraftHelper
{
    private const decimal Scale = 10000;

    public static long SelectCp(CustomEquipmentCraftRelationshipSheet.Row relationshipRow, IRandom random)
    {
        var selector = new WeightedSelector<CustomEquipmentCraftRelationshipSheet.CpGroup>(random);
        foreach (var group in relationshipRow.CpGroups)
        {
            selector.Add(group, group.Ratio);
        }

        return selector.Select(1)[0].SelectCp(random);
    }

    /// <summary>What the step to the next level of acquaintance costs, if it leads to one.</summary>
    public static (BigInteger Gold, IDictionary<int, int> Materials)? CalculateAdditionalCost(
        int relationship, CustomEquipmentCraftRelationshipSheet relationshipSheet)
    {
        if (relationshipSheet.Values.FirstOrDefault(row => row.Relationship == relationship + 1) is not { } row)
        {
            return null;
        }

        var materials = new OrderedDictionary<int, int>();
        foreach (var (itemId, amount) in row.MaterialCosts)
        {
            materials[itemId] = amount;
        }

        return (row.GoldAmount, materials);
    }

    /// <summary>Scrolls and circles; a chosen icon takes more circles.</summary>
    public static (BigInteger Gold, IDictionary<int, int> Materials) CalculateCraftCost(
        int iconId,
        int relationship,
        MaterialItemSheet materialItemSheet,
        CustomEquipmentCraftRecipeSheet.Row recipeRow,
        CustomEquipmentCraftRelationshipSheet.Row relationshipRow,
        decimal iconCostMultiplier)
    {
        var circles = recipeRow.CircleAmount * relationshipRow.CostMultiplier / Scale;
        return (0, new OrderedDictionary<int, int>
        {
            [IdOf(ItemSubType.Scroll)] = (int)Math.Floor(recipeRow.ScrollAmount * relationshipRow.CostMultiplier / Scale),
            [IdOf(ItemSubType.Circle)] = (int)Math.Floor(iconId == 0 ? circles : circles * iconCostMultiplier / Scale),
        });

        int IdOf(ItemSubType kind) => materialItemSheet.OrderedList!.First(row => row.ItemSubType == kind).Id;
    }
}
