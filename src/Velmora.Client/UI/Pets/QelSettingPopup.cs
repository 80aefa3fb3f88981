namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Where a Qel can be connected, and where it can be had.</summary>
public sealed partial class QelSettingPopup : PopupWidget
{
    public required PushButton qelButton { get; init; }

    public required PushButton openSeaButton { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        qelButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectQel(isMileageShop: false));
        openSeaButton.SetAction(() => Find<ConfirmConnectPopup>().ShowConnectOpenSea());
    }
}
