namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The great tree, the name of the game, and one way in.</summary>
public sealed partial class IntroScreen : ScreenWidget
{
    public required SceneObject logoAreaGO { get; init; }

    public required IReadOnlyList<Image> logoImages { get; init; }

    public required SceneObject touchScreenButtonGO { get; init; }

    public required Button touchScreenButton { get; init; }

    public required SceneObject startButtonContainer { get; init; }

    public required SceneObject startButtonGO { get; init; }

    public required PushButton startButton { get; init; }

    /// <summary>Instead of the start for those who were never here.</summary>
    public required SceneObject socialButtonsGO { get; init; }

    public required PushButton googleSignInButton { get; init; }

    public required PushButton appleSignInButton { get; init; }

    public required PushButton twitterSignInButton { get; init; }

    public required PushButton discordSignInButton { get; init; }

    public required SignButton qrSignInButton { get; init; }

    public required SignButton guestButton { get; init; }

    public required SignButton backupButton { get; init; }

    public required SignButton keyImportButton { get; init; }

    public required Button networkButton { get; init; }

    public required Label networkText { get; init; }

    public required Badge networkNewBadge { get; init; }

    public required Label accountText { get; init; }

    public required SceneObject networkPopup { get; init; }

    public required Button networkPopupBackground { get; init; }

    public required SelectZarnScroll selectZarnScroll { get; init; }

    public required SceneObject accountPopup { get; init; }

    public required ZarnAccountInfoScroll accountInfoScroll { get; init; }

    public required SceneObject keyImportPopup { get; init; }

    public required Button keyImportCloseButton { get; init; }

    public required PushButton keyImportWithCameraButton { get; init; }

    public required PushButton keyImportWithGalleryButton { get; init; }

    public required SceneObject qrCodeGuideContainer { get; init; }

    public required Image qrCodeGuideBackground { get; init; }

    public required IReadOnlyList<Image> qrCodeGuideImages { get; init; }

    public required Label qrCodeGuideText { get; init; }

    public required PushButton qrCodeGuideNextButton { get; init; }

    public required CodeReaderView codeReaderView { get; init; }

    public required RawImage videoImage { get; init; }

    public required Button videoSkipButton { get; init; }
}
