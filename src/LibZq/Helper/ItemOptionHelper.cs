/*
 * Turns a usable item into its option info, and works back from an item's stats to the option rows
 * of its sub-recipe that could have given them. The overload that takes an id finds the row and
 * passes it on; an unknown id gives an empty list.
 */
namespace Velmora.Helper;

using System.Diagnostics.CodeAnalysis;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

public static class ItemOptionHelper
{
    public static bool TryGet(ItemUsable? itemUsable, [NotNullWhen(true)] out ItemOptionInfo? itemOptionInfo)
    {
        itemOptionInfo = itemUsable switch
        {
            Equipment equipment => new(equipment),
            Consumable consumable => new(consumable),
            _ => null,
        };
        return itemOptionInfo is not null;
    }

    /// <summary>The options of the sub-recipe that an item's stats came from.</summary>
    public static List<EquipmentItemOptionSheet.Row> GetStatOptionRows(
        int subRecipeId,
        ItemUsable itemUsable,
        EquipmentItemSubRecipeSheetV2 subRecipeSheet,
        EquipmentItemOptionSheet itemOptionSheet) =>
        subRecipeSheet.TryGetValue(subRecipeId, out var row) ? GetStatOptionRows(row, itemOptionSheet, itemUsable) : [];

    public static List<EquipmentItemOptionSheet.Row> GetStatOptionRows(
        EquipmentItemSubRecipeSheetV2.Row subRecipeRow, EquipmentItemOptionSheet itemOptionSheet, ItemUsable itemUsable)
    {
        List<EquipmentItemOptionSheet.Row> options = [];
        foreach (var option in subRecipeRow.Options)
        {
            // Option ids that the sheet lacks are skipped without an error.
            if (itemOptionSheet.TryGetValue(option.Id, out var row))
            {
                options.Add(row);
            }
        }

        // Without equipment there are no values to match, so every row with a stat is returned.
        if (itemUsable is not Equipment equipment)
        {
            return options.FindAll(row => row.StatType is not StatType.NONE);
        }

        var info = new ItemOptionInfo(equipment);
        // A merged main stat holds a sum that fits no single range, so all rows of its type are
        // taken. Otherwise the first row whose range holds the value wins: with ranges 1-5 and
        // 4-9, a value of 4 takes only the first.
        return [.. info.StatOptions.SelectMany(stat => stat.count >= 2 && stat.type == info.MainStat.type
            ? options.FindAll(row => row.StatType == stat.type)
            : options.Where(row => row.StatType == stat.type && row.StatMin <= stat.value && stat.value <= row.StatMax).Take(1))];
    }
}
