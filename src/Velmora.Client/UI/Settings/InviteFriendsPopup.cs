namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A word to pass on, and what it brings to both.</summary>
public sealed partial class InviteFriendsPopup : PopupWidget
{
    public required Label referralRewardText { get; init; }

    public required Label referralCodeText { get; init; }

    public required Button copyReferralCodeButton { get; init; }

    public required PushButton shareReferralCodeButton { get; init; }

    public required PushButton enterReferralCodeButton { get; init; }

    public required EnterReferralCodePopup enterReferralCodePopup { get; init; }

    public required ErrorPopup errorPopup { get; init; }

    public sealed record EnterReferralCodePopup(SceneObject root, Button closeButton, PushButton enterButton, TextField inputField);

    public sealed record ErrorPopup(SceneObject root, PushButton closeButton, Label text);
}
