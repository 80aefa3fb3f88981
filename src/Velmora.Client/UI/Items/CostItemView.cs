namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>A number of things, and the price of one of them.</summary>
public sealed class CostItemView : Component
{
    public required ItemCell cell { get; init; }

    public required Image costIcon { get; init; }

    public required Label countText { get; init; }

    public required Label costText { get; init; }

    public void SetData(MaterialItemSheet.Row itemRow, CostType costType, int count, BigInteger cost)
    {
        cell.Show(itemRow);
        costIcon.Sprite = Assets.Load<Sprite>(costType.Icon());
        (countText.Text, costText.Text) = ($"× {count}", cost.Parted());
    }
}
