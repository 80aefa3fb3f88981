namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>What friendship with the smith is worth.</summary>
public sealed partial class RelationshipInfoPopup : PopupWidget
{
    private readonly List<RelationshipInfoCell> _bands = [];

    public required Button closeButton { get; init; }

    public required RelationshipInfoScroll scroll { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        var tables = TableSheets.Instance;
        var (rows, here) = (tables.CustomEquipmentCraftRelationshipSheet.Values.ToArray(), CustomCrafts.GetRelationshipRow(
            ReactiveAvatarState.Relationship));
        _bands.Fill(
            scroll.cellTemplate,
            rows.Select((row, i) => (Row: row, End: i + 1 < rows.Length ? (rows[i + 1].Relationship - 1).Parted() : string.Empty)),
            (cell, band) =>
            {
                var (least, most) = (band.Row.CpGroups.Min(group => group.MinCp), band.Row.CpGroups.Max(group => group.MaxCp));
                cell.relationshipSectionText.Text = $"{band.Row.Relationship.Parted()}–{band.End}";
                cell.cpText.Text = Numbers.Range(least, most);
                cell.requiredLevelText.Text =
                    $"{(tables.ItemRequirementSheet.TryGetValue(band.Row.WeaponItemId, out var need) ? need.Level : 1)}";
                cell.focusObject.SetActive(band.Row == here);
                foreach (var text in (Label[])[cell.relationshipSectionText, cell.cpText, cell.requiredLevelText])
                {
                    text.Look = (band.Row == here ? Look.PaperValue : Look.Body).Letters;
                }
            });
        base.Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
