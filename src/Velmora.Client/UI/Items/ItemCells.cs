namespace Velmora.UI;

using System.Globalization;
using Libzarn.Types.Assets;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>Shows each kind of thing in a cell, in the same way in all windows.</summary>
public static class ItemCells
{
    /// <summary>The level from which on a piece shines in its cell.</summary>
    private const int ShiningLevel = 10;

    public static void Show(this ItemCell cell, ItemBase item, long count = 0, CellMarks marks = CellMarks.None)
    {
        var piece = item as Equipment;
        cell.Show(item.GetIconSprite(), FrameOf(item), count, piece?.Level ?? 0, marks);
        if (piece is not null)
        {
            cell.ShowMake(
                piece.GetOptionCountFromCombination(), piece.Skills.Count + piece.BuffSkills.Count,
                piece.Level >= ShiningLevel, piece.ByCustomCraft);
        }
    }

    /// <summary>A material that can be sold has the frame of the next grade, so that its pile stands out beside the other.</summary>
    private static int FrameOf(ItemBase item) =>
        item is TradableMaterial { ItemSubType: not (ItemSubType.Circle or ItemSubType.Scroll) } ? item.Grade + 1 : item.Grade;

    public static void Show(this ItemCell cell, ItemSheet.Row row, long count = 0, int level = 0, CellMarks marks = CellMarks.None) =>
        cell.Show(SpriteHelper.GetItemIcon(row.Id, row.ItemSubType, row.Grade), row.Grade, count, level, marks);

    public static void Show(this ItemCell cell, FungibleAssetValue value, CellMarks marks = CellMarks.None)
    {
        cell.Show(SpriteHelper.GetFavIcon(value.Currency.Ticker), Tickers.GetTickerGrade(value.Currency.Ticker), marks: marks);
        cell.Count.Text = value.MinorUnit.IsZero ? value.MajorUnit.ToCellNotation() : value.ToAmount();
    }

    public static void Show(this ItemCell cell, RuneState rune, CellMarks marks = CellMarks.None)
    {
        var tables = TableSheets.Instance;
        cell.Show(
            tables.RuneSheet.TryGetValue(rune.RuneId, out var row) ? SpriteHelper.GetFavIcon(row.Ticker) : null,
            tables.RuneListSheet.TryGetValue(rune.RuneId, out var listed) ? listed.Grade : 1,
            level: rune.Level,
            marks: marks);
        if (tables.RuneOptionSheet.TryGetOptionInfo(rune.RuneId, rune.Level, out var option) && option.SkillId != 0)
        {
            cell.ShowMake(1, 1);
        }
    }

    /// <summary>Shows a thing of the bag; the count is left out for single things that are no food.</summary>
    public static void Show(this ItemCell cell, InventoryItem item)
    {
        if (item.ItemBase is { } thing)
        {
            cell.Show(thing, thing is Consumable || item.Count.Value > 1 ? item.Count.Value : 0, item.Marks);
        }
        else if (item.RuneState is { } rune)
        {
            cell.Show(rune, item.Marks);
        }
        else
        {
            cell.Show(item.FungibleAssetValue, item.Marks);
        }
    }

    /// <summary>Shows a number of things; a press explains them.</summary>
    public static void ShowItem(this ItemCell cell, int itemId, long amount)
    {
        if (TableSheets.Instance.ItemSheet.TryGetValue(itemId, out var row))
        {
            cell.Show(row, amount);
            cell.Explain(row.ToItem);
        }
        else
        {
            QmDebug.LogError($"Can't Find Item ID {itemId} in ItemSheet");
            cell.Show(SpriteHelper.GetItemIcon(itemId), 1, amount);
            cell.SetAction(null);
        }

        if (amount > 0)
        {
            cell.Count.Text = $"x{cell.Count.Text}";
        }
    }

    /// <summary>A press tells what the thing is.</summary>
    public static void Explain(this ItemCell cell, Func<ItemBase> thing) => cell.SetAction(() =>
    {
        var item = thing();
        ItemTooltip.Find(item.ItemType).Show(item, string.Empty, interactable: false, onSubmit: null);
    });

    /// <summary>Shows an amount of a currency that is to be won; a press explains it.</summary>
    public static void ShowCurrency(this ItemCell cell, string ticker, decimal amount)
    {
        var gain = amount > 0 ? $"+{Math.Truncate(amount).ToCurrencyNotation()}" : string.Empty;
        cell.Show(SpriteHelper.GetFavIcon(ticker), Tickers.GetTickerGrade(ticker));
        cell.Count.Text = Math.Truncate(amount).ToCellNotation();
        cell.SetAction(() => Widget.Find<FungibleAssetTooltip>().Show(ticker, gain, () => { }));
    }

    /// <summary>Shows an amount to its last digit; a press explains the currency.</summary>
    public static void ShowCurrency(this ItemCell cell, FungibleAssetValue value)
    {
        cell.Show(value);
        cell.SetAction(() => Widget.Find<FungibleAssetTooltip>().Show(value.Currency.Ticker, $"+{value.ToAmount()}", null));
    }

    /// <summary>Services call runes and the three great currencies by numbers. A number that nobody knows hides the cell.</summary>
    public static bool ShowCurrency(this ItemCell cell, int favId, decimal amount)
    {
        var ticker = TableSheets.Instance.RuneSheet.TryGetValue(favId, out var rune) ? rune.Ticker : favId switch
        {
            9999997 => "HOURGLASS",
            9999998 => Currencies.Crystal.Ticker,
            9999999 => "QMZ",
            _ => null,
        };
        cell.SceneObject.SetActive(ticker is not null);
        if (ticker is null)
        {
            QmDebug.LogError(
                string.Create(CultureInfo.InvariantCulture, $"[ItemViewSetCurrencyData] Can't Find Fav ID {favId} in RuneSheet"));
            return false;
        }

        cell.ShowCurrency(ticker, amount);
        return true;
    }
}
