namespace Velmora.Lookup;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.ViewData;
using Random = Libzarn.Action.Random;

/// <summary>What views ask of a thing.</summary>
public static class ItemExtensions
{
    public static Sprite GetIconSprite(this ItemBase item) =>
        item is Equipment equipment
            ? SpriteHelper.GetItemIcon(equipment.IconId)
            : SpriteHelper.GetItemIcon(item.Id, item.ItemSubType, item.Grade);

    /// <summary>Creates a sample thing to show. Some materials exist only as things that can be sold.</summary>
    public static ItemBase ToItem(this ItemSheet.Row row) =>
        row is MaterialItemSheet.Row { ItemSubType: ItemSubType.Circle } circle
            ? ItemFactory.CreateTradableMaterial(circle)
            : ItemFactory.CreateItem(row, new Random(0));

    public static bool HasElementType(this ItemType type) => type is ItemType.Costume or ItemType.Equipment;

    public static bool HasSkill(this Equipment equipment) => equipment.Skills.Count + equipment.BuffSkills.Count > 0;

    public static int GetOptionCountFromCombination(this Equipment equipment) => equipment.OptionCountFromCombination > 0
        ? equipment.OptionCountFromCombination
        : equipment.StatsMap.GetAdditionalStats(ignoreZero: true).Count() + equipment.Skills.Count;

    public static string GetCPText(this ItemUsable item) => Text(CPHelper.GetCP(item));

    public static string GetCPText(this Costume costume, CostumeStatSheet sheet) => Text(CPHelper.GetCP(costume, sheet));

    private static string Text(long cp) => cp.Parted();
}
