namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the player sets for himself, a page for each kind.</summary>
public sealed partial class SettingPopup : PopupWidget
{
    public required SceneObject addressContainer { get; init; }

    public required Label addressTitleText { get; init; }

    public required TextField addressContentInputField { get; init; }

    public required Button addressCopyButton { get; init; }

    public required Button addressShareButton { get; init; }

    public required Label privateKeyTitleText { get; init; }

    public required TextField privateKeyContentInputField { get; init; }

    public required Button privateKeyCopyButton { get; init; }

    public required Label warningText { get; init; }

    public required Button closeButton { get; init; }

    public required Label volumeMasterText { get; init; }

    public required Slider volumeMasterSlider { get; init; }

    public required ToggleControl volumeMasterToggle { get; init; }

    public required IReadOnlyList<Label> muteTexts { get; init; }

    public required DropDown resolutionDropdown { get; init; }

    public required ToggleControl windowedToggle { get; init; }

    public required ToggleControl pushToggle { get; init; }

    public required ToggleControl nighttimePushToggle { get; init; }

    public required ToggleControl rewardPushToggle { get; init; }

    public required ToggleControl workshopPushToggle { get; init; }

    public required ToggleControl arenaPushToggle { get; init; }

    public required ToggleControl worldbossPushToggle { get; init; }

    public required ToggleControl patrolRewardPushToggle { get; init; }

    public required ToggleControl adventurebossPushToggle { get; init; }

    public required Image pushDisabledImage { get; init; }

    public required PushButton resetStoreButton { get; init; }

    public required Label resetStoreText { get; init; }

    public required PushButton resetKeyStoreButton { get; init; }

    public required Label resetKeyStoreText { get; init; }

    public required PushButton deleteAccountButton { get; init; }

    public required Label confirmText { get; init; }

    public required PushButton redeemCodeButton { get; init; }

    public required Label redeemCodeText { get; init; }

    public required RedeemCode redeemCode { get; init; }

    public required IReadOnlyList<SceneObject> mobileDisabledMenus { get; init; }

    public required IReadOnlyList<SceneObject> mobileEnabledMenus { get; init; }
}
