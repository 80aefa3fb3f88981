namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;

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

    public Subject<IntroScreen> OnClickTabToStart { get; } = new();

    public Subject<IntroScreen> OnClickStart { get; } = new();

    public Subject<(SigninContext.SocialType Type, string Email, string IdToken)> OnSocialSignedIn { get; } = new();

    public void ShowTabToStart()
    {
        Show();
        touchScreenButtonGO.SetActive(true);
        foreach (var hidden in new[] { startButtonContainer, networkPopup, accountPopup, keyImportPopup, qrCodeGuideContainer, codeReaderView.SceneObject })
        {
            hidden.SetActive(false);
        }
    }

    /// <summary>The account has a key already, and it must come here first.</summary>
    public void ShowForQrCodeGuide() => keyImportPopup.SetActive(true);

    /// <summary>Whoever wants to look around first plays with the key that all guests share.</summary>
    public async Task GetGuestPrivateKey()
    {
        var answer = await EngineHost.Current.Services.Web.Send(new(ServiceRoutes.LiveAssets + "guest-key"));
        guestButton.SceneObject.SetActive(answer.IsSuccess && Game.instance.CommandLineOptions.EnableGuestLogin);
        guestButton.Button.SetAction(() =>
        {
            startButtonContainer.SetActive(false);
            KeyManager.Instance.SignIn(answer.Text.Trim());
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        guestButton.SceneObject.SetActive(false);
        touchScreenButton.SetAction(() =>
        {
            touchScreenButtonGO.SetActive(false);
            startButtonContainer.SetActive(true);
            OnClickTabToStart.OnNext(this);
        });
    }
}
