namespace Velmora.L10n;

using Velmora.Game;
using Velmora.Model.Item;

/// <summary>What the things of the game are called, in the language of the player and the colour of their grade.</summary>
public static class LocalizationExtensions
{
    private static readonly string[] Grades = ["9a948c", "6fbf73", "4f9df0", "b36bf2", "ff9f43", "ff5d6c", "ffd54a", "4fe3d0"];

    public static string GetLocalizedString(this ItemSubType type) => L10nManager.Localize($"ITEM_SUB_TYPE_{type}");

    public static string GetLocalizedName(this ItemBase item, bool useElementalIcon = true, bool ignoreLevel = false)
    {
        var name = item.GetLocalizedNonColoredName(useElementalIcon);
        return Coloured(item.Grade, item is Equipment { level: > 0 and var level } && !ignoreLevel ? $"+{level} {name}" : name);
    }

    public static string GetLocalizedNonColoredName(this ItemBase item, bool useElementalIcon = true)
    {
        var hasIcon = useElementalIcon && item.ItemType is ItemType.Costume or ItemType.Equipment;
        var name = item switch
        {
            Equipment { ByCustomCraft: true } custom => L10nManager.Localize($"ITEM_NAME_CUSTOM_{custom.IconId}"),
            Equipment equipment => L10nManager.Localize($"ITEM_NAME_{equipment.IconId}"),
            _ => L10nManager.Localize($"ITEM_NAME_{item.Id}"),
        };
        return hasIcon ? $"{name}<sprite name=icon_Element_{(int)item.ElementalType}>" : name;
    }

    /// <summary>What is counted and not carried: stones of runes and of companions, and the currencies.</summary>
    public static string GetLocalizedFavName(string ticker)
    {
        var tables = TableSheets.Instance;
        return ticker switch
        {
            "CRYSTAL" or "FAV__CRYSTAL" => L10nManager.Localize("ITEM_NAME_9999998"),
            "QMZ" => L10nManager.Localize("ITEM_NAME_9999999"),
            _ when tables.PetSheet.Values.FirstOrDefault(pet => pet.SoulStoneTicker == ticker) is { } pet => Coloured(pet.Grade, L10nManager.Localize($"PET_NAME_{pet.Id}")),
            _ when tables.RuneSheet.Values.FirstOrDefault(rune => rune.Ticker == ticker) is { } rune => Coloured(
                tables.RuneListSheet.TryGetValue(rune.Id, out var row) ? row.Grade : 1, L10nManager.Localize($"RUNE_NAME_{rune.Id}")),
            _ => ticker,
        };
    }

    /// <summary>Above the eighth grade the colours begin anew.</summary>
    public static string GetColorHexByGrade(int grade) => Grades[grade < 1 ? 0 : (grade - 1) % Grades.Length];

    private static string Coloured(int grade, string text) => $"<color=#{GetColorHexByGrade(grade)}>{text}</color>";
}
