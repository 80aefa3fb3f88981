/*
 * Rebuilds an item from a market listing so that it can be shown and measured like one the player
 * owns. The item is first created from its table row by kind, then the listing's own values are
 * laid over it: the element for all, level and icon for equipment, skills and stats for whatever
 * can be used. The order matters, because the stats are corrected against those the new item
 * already has.
 */
namespace Velmora.Lookup;

using Velmora.ApiClient.Market;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.Model.Skill;

public static class OfferedItems
{
    /// <summary>The thing itself, made from what the market's service tells of it.</summary>
    public static ItemBase ToItem(this ItemProductResponseModel product)
    {
        var tables = TableSheets.Instance;
        ItemBase item = product.ItemType switch
        {
            ItemType.Costume => ItemFactory.CreateCostume(tables.CostumeItemSheet[product.ItemId], product.TradableId),
            ItemType.Material => ItemFactory.CreateTradableMaterial(tables.MaterialItemSheet[product.ItemId]),
            _ => ItemFactory.CreateItemUsable(tables.ItemSheet[product.ItemId], product.TradableId, requiredBlockIndex: 0),
        };
        item.ElementalType = product.ElementalType;
        if (item is Equipment equipment)
        {
            equipment.Level = product.Level;
            equipment.OptionCountFromCombination = product.OptionCountFromCombination;
            equipment.IconId = product.IconId;
            equipment.ByCustomCraft = product.ByCustomCraft;
            equipment.HasRandomOnlyIcon = product.HasRandomOnlyIcon;
        }

        if (item is ItemUsable usable)
        {
            AddOptions(usable, product);
        }

        return item;
    }

    private static void AddOptions(ItemUsable item, ItemProductResponseModel product)
    {
        foreach (var told in product.SkillModels)
        {
            var skill = SkillFactory.Get(
                TableSheets.Instance.SkillSheet[told.SkillId], told.Power, told.Chance, told.StatPowerRatio, told.ReferencedStatType);
            // Buff skills belong in a list of their own, which other code reads apart from Skills.
            if (skill is BuffSkill buff)
            {
                item.BuffSkills.Add(buff);
            }
            else
            {
                item.Skills.Add(skill);
            }
        }

        foreach (var stat in product.StatModels)
        {
            if (stat.Additional)
            {
                // Additional stats are added in full, on top of the base.
                item.StatsMap.AddStatAdditionalValue(stat.Type, stat.Value);
            }
            else
            {
                // The new item may already have a base value from its row, so only the difference
                // is added. With 30 there and 36 told, 6 is added and the base ends at 36; adding
                // all would give 66.
                item.StatsMap.AddStatValue(stat.Type, stat.Value - item.StatsMap.GetBaseStat(stat.Type));
            }
        }
    }
}
