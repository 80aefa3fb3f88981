namespace Velmora.UI;

using System.Text.RegularExpressions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;

/// <summary>What the player looks for among the goods of one kind: the market only knows numbers.</summary>
/// <param name="Text">Part of a name, or a pattern of it.</param>
/// <param name="OnlyWearable">Whether only things count that the hero's level allows.</param>
internal sealed record GoodsSearch(ItemSubTypeFilter Filter, string Text, bool OnlyWearable)
{
    /// <summary>An id that no item has, so that the market finds nothing.</summary>
    private const int Nothing = -1;

    private readonly Regex? _pattern = Read(Text);

    /// <summary>The numbers of the things whose names fit; empty for all of the kind.</summary>
    public (IReadOnlyCollection<int> Ids, bool IsCustom) GetIds()
    {
        if (Text.Length == 0 && !OnlyWearable)
        {
            return ([], false);
        }

        var tables = TableSheets.Instance;
        var kind = Filter.ToItemSubType();
        int[] ids =
        [
            .. tables.ItemSheet.Values.Where(
                row => row.ItemSubType == kind && (!OnlyWearable || IsWearable(row)) && Fits(L10nManager.LocalizeItemName(row.Id)))
                .Select(row => row.Id),
        ];
        int[] icons = kind.IsEquipment()
            ? [.. tables.CustomEquipmentCraftIconSheet.Values.Where(row =>
                row.ItemSubType == kind && Fits(L10nManager.LocalizeCustomItemName(row.IconId))).Select(row => row.IconId)]
            : [];
        return ids.Length + icons.Length == 0 ? ([Nothing], false) : ([.. ids.Union(icons)], ids.Length == 0);
    }

    public IReadOnlyCollection<string> GetTickers()
    {
        var isRune = Filter == ItemSubTypeFilter.RuneStone;
        if (Text.Length == 0)
        {
            return [isRune ? "RUNE" : "SOULSTONE"];
        }

        var tables = TableSheets.Instance;
        string[] found = isRune
            ? [.. tables.RuneSheet.Values.Where(rune => Fits(L10nManager.LocalizeRuneName(rune.Id))).Select(rune => rune.Ticker)]
            : [.. tables.PetSheet.Values.Where(pet => Fits(L10nManager.LocalizePetName(pet.Id)))
                .Select(pet => pet.SoulStoneTicker.ToUpperInvariant())];
        return found.Length > 0 ? found : [$"{Nothing}"];
    }

    private static bool IsWearable(ItemSheet.Row row) =>
        TableSheets.Instance.ItemRequirementSheet.TryGetValue(row.Id, out var requirement)
            && requirement.Level <= States.Instance.CurrentAvatarState?.Level;

    /// <summary>Reads the text as a pattern, null when it is none. Matching takes time in proportion to the names.</summary>
    private static Regex? Read(string text)
    {
        try
        {
            return new(text, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.NonBacktracking);
        }
        catch (Exception e) when (e is ArgumentException or NotSupportedException)
        {
            return null;
        }
    }

    private bool Fits(string name) => _pattern?.IsMatch(name) is true;
}
