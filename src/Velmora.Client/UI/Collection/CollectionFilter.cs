namespace Velmora.UI;

using System.Text.RegularExpressions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>Which rows of the album the player looks for.</summary>
internal static class CollectionFilter
{
    private const int HighestLevel = 6;

    /// <summary>A grade concerns all of them, the rest only rows of equipment. One thing of a row is enough for each choice.</summary>
    public static bool Allows(this ItemFilterOptions options, CollectionModel row)
    {
        var materials = row.Materials;
        return Any(options.Grades, material => material.Grade)
            && (row.ItemType != ItemType.Equipment
                || (Any(options.Elemental, material => Item(material).ElementalType)
                    && Any(options.UpgradeLevel, material => Math.Min(material.Row.Level, HighestLevel))
                    && Any(options.ItemType, material => Item(material).ItemSubType)
                    && Any(options.WithSkill, material => material.Row.SkillContains)));

        bool Any<T>(IReadOnlySet<T> chosen, Func<CollectionMaterial, T> value) =>
            chosen.Count == 0 || materials.Any(material => chosen.Contains(value(material)));
    }

    /// <summary>Players may search with patterns. One that is none finds nothing, and none takes long.</summary>
    public static Func<CollectionModel, bool> Search(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            return _ => true;
        }

        try
        {
            Regex pattern = new(text, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.NonBacktracking);
            return row => pattern.IsMatch(L10nManager.LocalizeCollectionName(row.Row.Id))
                || row.Materials.Any(material => pattern.IsMatch(L10nManager.LocalizeItemName(material.Row.ItemId)));
        }
        catch (Exception e) when (e is ArgumentException or NotSupportedException)
        {
            return _ => false;
        }
    }

    private static TableData.ItemSheet.Row Item(CollectionMaterial material) => TableSheets.Instance.ItemSheet[material.Row.ItemId];
}
