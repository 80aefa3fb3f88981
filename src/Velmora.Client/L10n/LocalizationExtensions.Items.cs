namespace Velmora.L10n;

using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Types.Assets;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>Names of things and of currencies.</summary>
public static partial class LocalizationExtensions
{
    public static string GetLocalizedName(this ItemBase item, bool useElementalIcon = true, bool ignoreLevel = false) =>
        Coloured(
            item.Grade,
            ignoreLevel ? item.GetLocalizedNonColoredName(useElementalIcon) : item.GetPlainNameWithLevel(useElementalIcon));

    /// <summary>The name without colour; an enhanced piece has its level before it.</summary>
    public static string GetPlainNameWithLevel(this ItemBase item, bool useElementalIcon = true) =>
        WithLevel(item.GetLocalizedNonColoredName(useElementalIcon), (item as Equipment)?.Level ?? 0);

    public static string GetLocalizedNonColoredName(this ItemBase item, bool useElementalIcon = true) => item is Equipment equipment
        ? NameOf(item.ElementalType, equipment.IconId, useElementalIcon, equipment.ByCustomCraft)
        : NameOf(item.ElementalType, item.Id, useElementalIcon && item.ItemType == ItemType.Costume);

    public static string GetItemNameInCombinationSlot(this ItemUsable item) => item is Equipment { Level: > 0 and var level }
        ? L10nManager.Localize("UI_COMBINATION_SLOT_UPGRADE", item.GetLocalizedNonColoredName(useElementalIcon: false), level)
        : L10nManager.Localize("UI_COMBINATION_SLOT_CRAFT", item.GetLocalizedNonColoredName(useElementalIcon: false));

    public static string GetLocalizedName(this EquipmentItemSheet.Row row, int level, bool useElementalIcon) =>
        Coloured(row.Grade, WithLevel(NameOf(row.ElementalType, row.Id, useElementalIcon), level));

    public static string GetLocalizedName(this ItemSheet.Row row, int level) =>
        Coloured(row.Grade, WithLevel(L10nManager.LocalizeItemName(row.Id), level));

    public static string GetLocalizedName(this ItemSheet.Row row, bool hasColor = true, bool useElementalIcon = true) => row switch
    {
        ConsumableItemSheet.Row when !hasColor => L10nManager.LocalizeItemName(row.Id),
        ConsumableItemSheet.Row => row.GetLocalizedName(level: 0),
        EquipmentItemSheet.Row equipment when hasColor => equipment.GetLocalizedName(0, useElementalIcon),
        _ => NameOf(row.ElementalType, row.Id, useElementalIcon),
    };

    public static bool TryGetLocalizedName(
        this MaterialItemSheet? sheet, HashDigest<SHA256> fungibleId, [NotNullWhen(true)] out string? name) =>
        (name = sheet?.Values.FirstOrDefault(row => row.ItemId.Equals(fungibleId))?.GetLocalizedName()) is not null;

    public static string GetLocalizedDescription(this ItemBase item) => L10nManager.LocalizeItemDescription(item.Id);

    public static string GetLocalizedDescription(this ItemSheet.Row row) => L10nManager.LocalizeItemDescription(row.Id);

    public static string GetElementalIcon(this ElementalType type) =>
        $"<sprite name=icon_Element_{(Enum.IsDefined(type) ? (int)type : 0)}>";

    public static string GetLocalizedName(this FungibleAssetValue asset) => GetLocalizedFavName(asset.Currency.Ticker);

    /// <summary>The name of a currency. Stones have the name and the grade of the companion or the rune that they raise.</summary>
    public static string GetLocalizedFavName(string ticker)
    {
        var tables = TableSheets.Instance;
        return Tickers.GetItemId(ticker) switch
        {
            { } item => L10nManager.LocalizeItemName(item),
            _ when tables.PetSheet.Values.FirstOrDefault(pet => pet.SoulStoneTicker == ticker) is { } pet =>
                Coloured(pet.Grade, L10nManager.LocalizePetName(pet.Id)),
            _ when RuneFrontHelper.TryGetRuneData(ticker, out var rune) =>
                Coloured(Tickers.GetTickerGrade(ticker), L10nManager.LocalizeRuneName(rune.Id)),
            _ => L10nManager.LocalizeCurrencyName(ticker),
        };
    }

    /// <summary>What the stones of companions and those of runes are called; empty for all other currencies.</summary>
    public static string GetLocalizedStones(string ticker) =>
        TableSheets.Instance.PetSheet.Values.Any(pet => pet.SoulStoneTicker == ticker) ? L10nManager.Localize("UI_SOUL_STONES")
        : RuneFrontHelper.TryGetRuneData(ticker, out _) ? L10nManager.Localize("UI_RUNE_STONES")
        : string.Empty;

    public static string GetLocalizedInformation(this FungibleAssetValue asset) =>
        GetLocalizedInformation(asset.Currency.Ticker, "UI_STONES");

    public static string GetLocalizedInformation(string ticker) => GetLocalizedInformation(ticker, "UI_RUNE");

    private static string GetLocalizedInformation(string ticker, string kind)
    {
        var grade = Tickers.GetTickerGrade(ticker);
        return Coloured(grade, $"{GradeText(grade)}  |  {L10nManager.Localize(kind)}");
    }

    /// <summary>The sign of the element never begins a line.</summary>
    private static string NameOf(ElementalType element, int id, bool useElementalIcon, bool byCustomCraft = false) =>
        (byCustomCraft ? L10nManager.LocalizeCustomItemName(id) : L10nManager.LocalizeItemName(id))
            + (useElementalIcon ? "\u00a0" + element.GetElementalIcon() : string.Empty);

    private static string WithLevel(string name, int level) => level > 0 ? $"+{level} {name}" : name;
}
