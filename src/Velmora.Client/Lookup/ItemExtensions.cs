/*
 * Answers what views need to know of an item: its pictures, options, skills, combat points and the
 * ids under which it is stacked or traded. Most methods pass the question to a helper with the
 * right arguments. The parts with logic of their own fold buff skills into the options, stack
 * equal items, and lead from a row id to a fungible id and from there to a tradable id.
 */
namespace Velmora.Lookup;

using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Common;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI.Model;
using Velmora.ViewData;
using Random = Libzarn.Action.Random;

/// <summary>What views ask of a thing.</summary>
public static class ItemExtensions
{
    /// <summary>
    /// Equipment goes by its icon id, which is kept apart from the item id and can differ from it.
    /// </summary>
    public static Sprite GetIconSprite(this ItemBase item) =>
        item is Equipment equipment
            ? SpriteHelper.GetItemIcon(equipment.IconId)
            : SpriteHelper.GetItemIcon(item.Id, item.ItemSubType, item.Grade);

    public static Sprite GetBackgroundSprite(this ItemBase item) => SpriteHelper.GetItemBackground(item.Grade);

    /// <summary>Creates a sample thing to show. Scrolls and circles mostly come in the form that can be sold.</summary>
    public static ItemBase ToItem(this ItemSheet.Row row) =>
        row is MaterialItemSheet.Row { ItemSubType: ItemSubType.Scroll or ItemSubType.Circle } material
            ? ItemFactory.CreateTradableMaterial(material)
            : ItemFactory.CreateItem(row, new Random(0));

    public static bool HasElementType(this ItemType type) => type is ItemType.Costume or ItemType.Equipment;

    public static bool HasSkill(this Equipment equipment) => equipment.Skills.Count + equipment.BuffSkills.Count > 0;

    public static bool TryGetOptionInfo(this ItemUsable item, [NotNullWhen(true)] out ItemOptionInfo? info) =>
        ItemOptionHelper.TryGet(item, out info);

    /// <summary>Tells the options with all skills; some pieces keep those that strengthen in a list of their own.</summary>
    public static ItemOptionInfo GetOptionInfo(this Equipment equipment)
    {
        if (equipment.BuffSkills.Count == 0)
        {
            return new(equipment);
        }

        // The lists are merged on a copy rebuilt from the serialized form, since moving skills on
        // the piece itself would change it for whoever else holds it. Add before clearing, or the
        // buff skills are lost.
        Equipment copy = new(equipment.Serialize());
        copy.Skills.AddRange(copy.BuffSkills);
        copy.BuffSkills.Clear();
        return new(copy);
    }

    /// <summary>
    /// A stored count of zero or less is replaced by one counted from the piece: two additional
    /// stats that are not zero and one skill give 3.
    /// </summary>
    public static int GetOptionCountFromCombination(this Equipment equipment) => equipment.OptionCountFromCombination > 0
        ? equipment.OptionCountFromCombination
        : equipment.StatsMap.GetAdditionalStats(ignoreZero: true).Count() + equipment.Skills.Count;

    public static string GetCPText(this ItemUsable item) => Text(CPHelper.GetCP(item));

    public static string GetCPText(this Costume costume, CostumeStatSheet sheet) => Text(CPHelper.GetCP(costume, sheet));

    /// <summary>Equal piles become one entry; pieces that stand for themselves never do.</summary>
    public static List<CountableItem> ToCountableItems(this IEnumerable<ItemBase?> items)
    {
        List<CountableItem> entries = [];
        foreach (var item in items.OfType<ItemBase>())
        {
            // Nulls are already dropped by OfType. Fungible items match by fungible id, so two
            // equal materials and one sword give two entries, counted 2 and 1, in the order of
            // first sight.
            if (item is IFungibleItem pile
                && entries.Find(entry =>
                    entry.ItemBase.Value is IFungibleItem other && other.FungibleId.Equals(pile.FungibleId)) is { } known)
            {
                known.Count.Value++;
            }
            else
            {
                entries.Add(new(item, 1));
            }
        }

        return entries;
    }

    public static bool TryParseAsTradableId(this int rowId, ItemSheet sheet, out Guid tradableId)
    {
        var isMaterial = rowId.TryGetFungibleId(sheet, out var fungibleId);
        // The tradable id follows from the fungible id alone, so equal materials share it.
        tradableId = isMaterial ? TradableMaterial.DeriveTradableId(fungibleId) : Guid.Empty;
        return isMaterial;
    }

    public static bool TryGetFungibleId(this int rowId, ItemSheet sheet, out HashDigest<SHA256> fungibleId)
    {
        // A row of another kind becomes null here, just like an unknown id; both end in false, and
        // the id given out then means nothing.
        var material = sheet.TryGetValue(rowId, out var row) ? row as MaterialItemSheet.Row : null;
        fungibleId = material?.ItemId ?? default;
        return material is not null;
    }

    private static string Text(long cp) => cp.Parted();
}
