namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;

/// <summary>Shows stones or money that were bought on the market.</summary>
public sealed partial class BuyFungibleAssetInformationPopup : PopupWidget
{
    private System.Action? _onClose;

    public required PushButton CloseButton { get; init; }

    public required ScrollView Scrollbar { get; init; }

    public required Label NameText { get; init; }

    public required Label ContentText { get; init; }

    public required Label CountText { get; init; }

    /// <summary>The bought stones or money, on the tray of their grade.</summary>
    public required ItemCell FungibleAssetImage { get; init; }

    public void Show(FungibleAssetValue fav, System.Action onClose)
    {
        _onClose = onClose;
        FungibleAssetImage.Show(fav);
        FungibleAssetImage.Count.Text = string.Empty;
        NameText.Tell(fav.GetLocalizedName(), Tickers.GetTickerGrade(fav.Currency.Ticker));
        CountText.Text = fav.ToAmount();
        ContentText.Text = FungibleAssetTooltip.Describe(fav.Currency.Ticker);
        Scrollbar.Position = default;
        Show();
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        var close = _onClose;
        _onClose = null;
        close?.Invoke();
        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
        SubmitWidget = CloseButton.Press;
    }
}
