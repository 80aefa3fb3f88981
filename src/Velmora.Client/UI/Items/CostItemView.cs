namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>A number of things, and what they cost together.</summary>
public sealed class CostItemView : Component
{
    public required ItemCell Cell { get; init; }

    public required Image CostIcon { get; init; }

    public required Label CountText { get; init; }

    public required Label CostText { get; init; }

    public void SetData(MaterialItemSheet.Row itemRow, CostType costType, int count, BigInteger cost)
    {
        Cell.Show(itemRow);
        CostIcon.Sprite = Assets.Load<Sprite>(costType.Icon());
        CountText.Text = $"x{count.Parted()}";
        CostText.Text = cost.ToCurrencyNotation();
    }
}
