namespace Velmora.Model.Item;

using System.Globalization;
using Libzarn.Action;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Exceptions;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>The one place where items are made from table rows and rebuilt from what was stored.</summary>
public static partial class ItemFactory
{
    public static ItemBase CreateItem(ItemSheet.Row row, IRandom random) => row switch
    {
        CostumeItemSheet.Row costume => CreateCostume(costume, random.GenerateRandomGuid()),
        MaterialItemSheet.Row material => CreateMaterial(material),
        _ => CreateItemUsable(row, random.GenerateRandomGuid(), 0),
    };

    public static Costume CreateCostume(CostumeItemSheet.Row row, Guid itemId) => new(row, itemId);

    public static Material CreateMaterial(MaterialItemSheet.Row row) => new(row);

    public static Material? CreateMaterial(MaterialItemSheet sheet, int itemId) =>
        sheet.TryGetValue(itemId, out var row) ? CreateMaterial(row) : null;

    public static TradableMaterial CreateTradableMaterial(MaterialItemSheet.Row row) => new(row);

    /// <summary>What fights give: circles can be traded, other materials cannot.</summary>
    public static Material CreateRewardMaterial(MaterialItemSheet.Row row) =>
        row.ItemSubType is ItemSubType.Circle ? CreateTradableMaterial(row) : CreateMaterial(row);

    public static ItemUsable CreateItemUsable(
        ItemSheet.Row itemRow,
        Guid id,
        long requiredBlockIndex,
        int level = 0,
        bool madeWithVeduruveredRecipe = false)
    {
        if (itemRow.ItemSubType is ItemSubType.Food)
        {
            return new Consumable((ConsumableItemSheet.Row)itemRow, id, requiredBlockIndex);
        }

        var equipment = CreateEquipment(itemRow, id, requiredBlockIndex, madeWithVeduruveredRecipe);
        for (var i = 0; i < level; i++)
        {
            equipment.LevelUpV1();
        }

        return equipment;
    }

    /// <summary>The older maker, which knows neither auras nor grimoires.</summary>
    public static ItemUsable CreateItemUsableV2(
        ItemSheet.Row itemRow,
        Guid id,
        long requiredBlockIndex,
        int level,
        IRandom random,
        EnhancementCostSheetV2.Row row,
        bool isGreatSuccess,
        bool madeWithVeduruveredRecipe = false)
    {
        switch (itemRow.ItemSubType)
        {
            case ItemSubType.Food:
                return new Consumable((ConsumableItemSheet.Row)itemRow, id, requiredBlockIndex);
            case ItemSubType.Aura or ItemSubType.Grimoire:
                throw NotUsable(itemRow);
        }

        var equipment = CreateEquipment(itemRow, id, requiredBlockIndex, madeWithVeduruveredRecipe);
        for (var i = 0; i < level; i++)
        {
            equipment.LevelUp(random, row, isGreatSuccess);
        }

        return equipment;
    }

    /// <summary>The icon of a custom craft, and whether it is one that can only be drawn.</summary>
    public static (int IconId, bool RandomOnly) SelectIconId(
        int iconId,
        bool isRandom,
        EquipmentItemSheet.Row equipmentRow,
        int relationship,
        CustomEquipmentCraftIconSheet iconSheet,
        IRandom random)
    {
        if (isRandom)
        {
            var drawn = Select(
                iconSheet.Values.Where(row =>
                    row.RequiredRelationship <= relationship && row.ItemSubType == equipmentRow.ItemSubType),
                row => row.Ratio,
                random);
            return (drawn.IconId, drawn.RandomOnly);
        }

        var chosen = iconSheet.Values.FirstOrDefault(row => row.IconId == iconId)
            ?? throw new InvalidActionFieldException($"Icon ID {iconId} is not valid.");
        if (relationship < chosen.RequiredRelationship)
        {
            throw new NotEnoughRelationshipException(
                $"Relationship {relationship} is less than required relationship {chosen.RequiredRelationship} to use icon {iconId}");
        }

        return chosen.RandomOnly ? throw new RandomOnlyIconException(chosen.IconId) : (iconId, false);
    }

    public static CustomEquipmentCraftOptionSheet.Row SelectOption(
        ItemSubType itemSubType,
        CustomEquipmentCraftOptionSheet optionSheet,
        IRandom random) => Select(optionSheet.Values.Where(row => row.ItemSubType == itemSubType), row => row.Ratio, random);

    private static T Select<T>(IEnumerable<T> rows, Func<T, int> weight, IRandom random)
    {
        var selector = new WeightedSelector<T>(random);
        foreach (var row in rows)
        {
            selector.Add(row, weight(row));
        }

        return selector.Select(1)[0];
    }

    private static Equipment CreateEquipment(ItemSheet.Row row, Guid id, long requiredBlockIndex, bool madeWithVeduruveredRecipe)
    {
        return row.ItemSubType switch
        {
            ItemSubType.Weapon => new Weapon(Row(), id, requiredBlockIndex, madeWithVeduruveredRecipe),
            ItemSubType.Armor => new Armor(Row(), id, requiredBlockIndex, madeWithVeduruveredRecipe),
            ItemSubType.Belt => new Belt(Row(), id, requiredBlockIndex, madeWithVeduruveredRecipe),
            ItemSubType.Necklace => new Necklace(Row(), id, requiredBlockIndex, madeWithVeduruveredRecipe),
            ItemSubType.Ring => new Ring(Row(), id, requiredBlockIndex, madeWithVeduruveredRecipe),
            ItemSubType.Aura => new Aura(Row(), id, requiredBlockIndex, madeWithVeduruveredRecipe),
            ItemSubType.Grimoire => new Grimoire(Row(), id, requiredBlockIndex, madeWithVeduruveredRecipe),
            _ => throw NotUsable(row),
        };

        EquipmentItemSheet.Row Row() => (EquipmentItemSheet.Row)row;
    }

    private static ArgumentOutOfRangeException NotUsable(ItemSheet.Row row) => new(row.Id.ToString(CultureInfo.InvariantCulture));
}
