namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>Which looks the smith may choose, and how often each of them comes.</summary>
public sealed partial class OutfitInfoListPopup : PopupWidget
{
    public required RandomOutfitScroll Scroll { get; init; }

    public required RectTransform Board { get; init; }

    /// <summary>Lists the looks that the present friendship allows.</summary>
    public void Show(ItemSubType subType, bool ignoreShowAnimation = false)
    {
        Show(ignoreShowAnimation);
        var rows = TableSheets.Instance.CustomEquipmentCraftIconSheet.Values
            .Where(row => row.ItemSubType == subType && row.RequiredRelationship <= ReactiveAvatarState.Relationship).ToArray();
        Board.Size = Board.Size with { Y = Math.Min(Most, Rims + (rows.Length * (Height + Gap))) };
        var grade = CustomCrafts.GetGrade(subType, ReactiveAvatarState.Relationship);
        Scroll.UpdateData(rows.Select(row => (row.IconId, grade, (decimal)row.Ratio / rows.Sum(other => other.Ratio))), jumpToFirst: true);
    }
}
