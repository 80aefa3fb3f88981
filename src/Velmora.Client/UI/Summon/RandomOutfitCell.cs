namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.ViewData;

/// <summary>One look that luck can bring.</summary>
public sealed class RandomOutfitCell : ListCell<(int IconId, decimal Ratio), object>
{
    /// <summary>The grade whose frame is used: looks have no grade.</summary>
    private const int Grade = 5;

    public required ItemCell IconImage { get; init; }

    public required Label OutfitNameText { get; init; }

    public required Label RatioText { get; init; }

    public override void UpdateContent((int IconId, decimal Ratio) outfit)
    {
        IconImage.Show(SpriteHelper.GetItemIcon(outfit.IconId), Grade);
        OutfitNameText.Text = L10nManager.LocalizeCustomItemName(outfit.IconId);
        RatioText.Text = Numbers.Share(outfit.Ratio);
    }
}
