namespace Velmora.UI;

/// <summary>Where a Qel can be connected, and where it can be had.</summary>
public sealed partial class QelSettingPopup : PopupWidget
{
    public required PushButton QelButton { get; init; }

    public required PushButton OpenSeaButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        QelButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: false));
        OpenSeaButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectOpenSea());
    }
}
