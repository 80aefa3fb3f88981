namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Which looks the smith may choose, and how often each of them comes.</summary>
public sealed partial class OutfitInfoListPopup : PopupWidget
{
    private const int Grade = 5;

    private readonly List<RandomOutfitCell> _cells = [];

    public required RandomOutfitScroll scroll { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>Every look that a surprise may bring, with its chance.</summary>
    public void Show(ItemSubType subType, bool ignoreShowAnimation = false)
    {
        var rows = TableSheets.Instance.CustomEquipmentCraftIconSheet.Values
            .Where(row => row.ItemSubType == subType && row.RequiredRelationship <= ReactiveAvatarState.Relationship).ToArray();
        var all = rows.Sum(row => (decimal)row.Ratio);
        _cells.Fill(scroll.cellTemplate, rows, (cell, row) =>
        {
            cell.iconImage.Show(SpriteHelper.GetItemIcon(row.IconId), Grade);
            cell.outfitNameText.Text = L10nManager.LocalizeCustomItemName(row.IconId);
            cell.ratioText.Text = string.Create(CultureInfo.InvariantCulture, $"{row.Ratio / all * 100:F4}%");
        });
        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
