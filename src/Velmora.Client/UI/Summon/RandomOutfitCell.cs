namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.ViewData;

/// <summary>One look that luck can bring.</summary>
public sealed class RandomOutfitCell : ListCell<(int IconId, int Grade, decimal Ratio), object>
{
    public required ItemCell IconImage { get; init; }

    public required Label OutfitNameText { get; init; }

    public required Label RatioText { get; init; }

    public override void UpdateContent((int IconId, int Grade, decimal Ratio) outfit)
    {
        IconImage.Show(SpriteHelper.GetItemIcon(outfit.IconId), outfit.Grade);
        OutfitNameText.Text = L10nManager.LocalizeCustomItemName(outfit.IconId);
        RatioText.Text = outfit.Ratio.ToString("0.0000%", Numbers.Culture);
    }
}
