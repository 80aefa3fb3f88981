namespace Velmora.L10n;

using Velmora.Model.Elemental;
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

    /// <summary>Above the eighth grade the colours begin anew.</summary>
    public static string GetColorHexByGrade(int grade) => Grades[grade < 1 ? 0 : (grade - 1) % Grades.Length];

    private static string Coloured(int grade, string text) => $"<color=#{GetColorHexByGrade(grade)}>{text}</color>";
}
