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

    /// <summary>
    /// Whether the filter lets a row through. Grades concern all rows, other choices only rows of equipment. One fitting thing of the row
    /// is enough for each choice.
    /// </summary>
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

    /// <summary>Finds rows by their names. The text may be a pattern; a broken one finds nothing.</summary>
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
