namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Stones and money that the courier has brought from the market.</summary>
public sealed partial class BuyFungibleAssetInformationPopup : PopupWidget
{
    private System.Action? _onClose;

    public required PushButton closeButton { get; init; }

    public required ScrollBar scrollbar { get; init; }

    public required Label nameText { get; init; }

    public required Label contentText { get; init; }

    public required Label countText { get; init; }

    /// <summary>The bought stones or money, on the tray of their grade.</summary>
    public required ItemCell fungibleAssetImage { get; init; }

    public void Show(FungibleAssetValue fav, System.Action onClose)
    {
        _onClose = onClose;
        fungibleAssetImage.Show(fav);
        fungibleAssetImage.Count.Text = string.Empty;
        (nameText.Text, countText.Text) = (fav.GetLocalizedName(), fav.ToAmount());
        contentText.Text = FungibleAssetTooltip.Describe(fav.Currency.Ticker);
        Show();
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        (var close, _onClose) = (_onClose, null);
        close?.Invoke();
        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }
}
