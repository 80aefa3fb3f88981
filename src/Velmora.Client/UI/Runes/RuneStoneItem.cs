namespace Velmora.UI;

using System.Numerics;
using Velmora.L10n;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>Stones of one rune in a cell. A press tells about them, and leads to the slab where the rune can be raised.</summary>
public static class RuneStoneItem
{
    public static void ShowStones(this ItemCell cell, RuneSheet.Row rune, BigInteger count)
    {
        var icon = SpriteHelper.GetFavIcon(rune.Ticker);
        cell.Show(icon, Lookup.Tickers.GetTickerGrade(rune.Ticker), (long)count, marks: count < 1 ? CellMarks.Dim : CellMarks.None);
        cell.SetAction(() =>
        {
            var held = States.Instance.CurrentAvatarBalances.TryGetValue(rune.Ticker, out var balance) ? balance.MajorUnit : 0;
            Widget.Find<MaterialNavigationPopup>().Show(
                Lead, icon, L10nManager.LocalizeRuneName(rune.Id), held.Parted(), L10nManager.Localize("UI_RUNE_STONE_USE"),
                L10nManager.Localize("UI_RUNE"));
        });

        void Lead()
        {
            var slab = Widget.Find<Rune>();
            slab.CloseWithOtherWidgets();
            slab.Show(rune.Id, ignoreShowAnimation: true);
        }
    }
}
