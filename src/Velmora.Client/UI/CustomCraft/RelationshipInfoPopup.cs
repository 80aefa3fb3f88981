namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>What friendship with the smith is worth.</summary>
public sealed partial class RelationshipInfoPopup : PopupWidget
{
    private readonly List<RelationshipInfoCell> _bands = [];

    public required Button CloseButton { get; init; }

    public required RelationshipInfoScroll Scroll { get; init; }

    /// <summary>Tells how strong the pieces of this kind become.</summary>
    public void Show(ItemSubType kind, bool ignoreShowAnimation = false)
    {
        var tables = TableSheets.Instance;
        var rows = tables.CustomEquipmentCraftRelationshipSheet.Values.ToArray();
        var here = CustomCrafts.GetRelationshipRow(ReactiveAvatarState.Relationship);
        _bands.Fill(
            Scroll.CellTemplate,
            rows.Select((row, i) => (Row: row, End: i + 1 < rows.Length ? (rows[i + 1].Relationship - 1).Parted() : null)),
            (cell, band) =>
            {
                var (least, most) = CustomCrafts.GetPower(band.Row);
                cell.RelationshipSectionText.Text = Numbers.Range(band.Row.Relationship.Parted(), band.End);
                cell.CpText.Text = Numbers.Range(least, most);
                cell.RequiredLevelText.Text =
                    $"{(tables.ItemRequirementSheet.TryGetValue(band.Row.GetItemId(kind), out var need) ? need.Level : 1)}";
                cell.FocusObject.SetActive(band.Row == here);
                foreach (var text in (Label[])[cell.RelationshipSectionText, cell.CpText, cell.RequiredLevelText])
                {
                    text.Look = (band.Row == here ? Look.PaperValue : Look.Body).Letters;
                }
            });
        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
    }
}
