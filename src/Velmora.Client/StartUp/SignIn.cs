namespace Velmora.StartUp;

using Libzarn.Crypto;
using R3;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Multizarnary;
using Velmora.UI;

/// <summary>The first part of the start: shows the title, and gets the player's key.</summary>
internal sealed class SignIn
{
    private const DimmedLoadingScreen.ContentType Authenticating = DimmedLoadingScreen.ContentType.WaitingForPortalAuthenticating;
    private const DimmedLoadingScreen.ContentType Syncing = DimmedLoadingScreen.ContentType.WaitingForZarnAccountInfoSyncing;

    private readonly IntroScreen _intro = Widget.Find<IntroScreen>();
    private bool _hasStarted;
    private bool _isRecognised;
    private bool _beginsAnew;
    private (SigninContext.SocialType Type, string Email, string IdToken)? _social;

    /// <summary>Shows the title, where the player can begin while the network is still starting.</summary>
    public SignIn()
    {
        _intro.OnClickStart.Subscribe(_ => _hasStarted = true);
        _intro.OnSocialSignedIn.Subscribe(social => _social = social);
        _intro.OnNewHero.Subscribe(_ => _beginsAnew = true);
        _intro.SetData(null);
        _intro.ShowTabToStart();
        Widget.Find<VersionSystem>().Show();
    }

    /// <summary>What the player reads who has begun before the network is there.</summary>
    public string Waiting { get; set; } = "UI_LOADING_GAME_START_1";

    /// <summary>Whether the player has begun.</summary>
    public bool HasStarted => _hasStarted || _social is not null;

    private static KeyManager Keys => KeyManager.Instance;

    /// <summary>Chooses the network and looks for the player there. He can watch the title meanwhile.</summary>
    public async Task RecogniseAsync(ZarnContext context)
    {
        var options = context.CommandLineOptions;
        ThrowIfFailed(context);
        ThrowIfFailed(ZarnSelector.InitializeSelectedZarnInfo(context));
        Game.Instance.CurrentZarnId = context.SelectedZarnInfo!.ID;
        QmDebug.Log($"[LoginScene] Start()... CurrentZarnId updated. {Game.Instance.CurrentZarnId}");
        if (!string.IsNullOrEmpty(options.PrivateKey))
        {
            Keys.SignIn(KeyText.ReadGiven(options.PrivateKey));
            _isRecognised = true;
        }

        _isRecognised |= !Keys.IsSignedIn && Keys.TrySigninWithTheFirstRegisteredKey();
        if (_isRecognised)
        {
            ThrowIfFailed(await ZarnSelector.UpdateZarnAccountInfosAsync(context, Keys.SignedInAddress, true));
        }

        _intro.SetData(context);
    }

    /// <summary>Gives the key, or fails with words for the player.</summary>
    public async Task<PrivateKey> RunAsync(ZarnContext context)
    {
        if (EngineHost.Current.Services.System.BatchMode)
        {
            Widget.Find<LoginSystem>().Show(context.CommandLineOptions.PrivateKey ?? string.Empty);
        }
        else if (_isRecognised || (!Keys.IsSignedIn && Keys.HasAccount))
        {
            await Until(() => HasStarted);
            await ComeBackAsync(context);
        }
        else if (await FindPortalAccountAsync() is var (email, known))
        {
            Game.Instance.CurrentSocialEmail = email;
            await ChooseAccountAsync(context, known);
        }

        return Keys.SignedInPrivateKey ?? throw new InvalidOperationException("Nobody has signed in.");
    }

    private async Task ComeBackAsync(ZarnContext context)
    {
        if (!Keys.IsSignedIn)
        {
            Widget.Find<GrayLoadingScreen>().Close();
            Widget.Find<LoginSystem>().Show(string.Empty); // the key is here, and only the player can unlock it
            await UntilSignedIn(context);
            ThrowIfFailed(await Dimmed(Syncing, ZarnSelector.UpdateZarnAccountInfosAsync(context, Keys.SignedInAddress, true)));
        }

        if (!context.HasPledgedAccount
            && !SigninContext.HasSignedWithKeyImport
            && !Game.Instance.IsGuestLogin
            && !Game.Instance.PortalConnect.HasAccessToken)
        {
            // An earlier start was broken off before there was a patron. The portal brings one to accounts that it knows.
            await Dimmed(Authenticating, Game.Instance.PortalConnect.GetTokensSilentlyAsync());
        }
    }

    /// <summary>Null when the player has brought a key of his own instead, or taken that of the guests.</summary>
    private async Task<(string Email, Address? Account)?> FindPortalAccountAsync()
    {
        await Until(() => HasStarted || Keys.IsSignedIn);
        if (Keys.IsSignedIn)
        {
            return null;
        }

        var portal = Game.Instance.PortalConnect;
        if (_social is var (type, email, token))
        {
            return (email, await Dimmed(
                Authenticating,
                type == SigninContext.SocialType.Apple ? portal.SendAppleIdTokenAsync(token) : portal.SendGoogleIdTokenAsync(token)));
        }

        var (known, _, address) = await Dimmed(Authenticating, portal.GetTokensSilentlyAsync());
        return (known ?? string.Empty, address);
    }

    /// <summary>Gives a newcomer a key. A player with an account on some network chooses the network, and brings his key.</summary>
    private async Task ChooseAccountAsync(ZarnContext context, Address? known)
    {
        if (known is { } address)
        {
            ThrowIfFailed(await Dimmed(Syncing, ZarnSelector.UpdateZarnAccountInfosAsync(context, address, false)));
            if (context.ZarnAccountInfos is [])
            {
                context.SetNetworkConnectionError(ZarnContext.ErrorType.QueryZarnAccountInfoFailed, context.SelectedZarnInfo!.Title());
                ThrowIfFailed(context);
            }

            Widget.Find<GrayLoadingScreen>().Close();
            _intro.ShowZarnAccountInfosPopup(context, needToImportKey: true);
        }
        else
        {
            Widget.Find<LoginSystem>().Show(connectedAddress: null);
        }

        await UntilSignedIn(context);
    }

    /// <summary>
    /// Waits until the player is signed in: with his own key, as a guest, or with a new account in place of one that he cannot enter.
    /// </summary>
    private async Task UntilSignedIn(ZarnContext context)
    {
        await Until(() => Keys.IsSignedIn || _beginsAnew);
        if (!Keys.IsSignedIn)
        {
            LocalAccount.BeginAnew();
            var portal = Game.Instance.PortalConnect = new(context.CommandLineOptions.ZidaPledgePortalUrl);
            await Dimmed(Authenticating, portal.GetTokensSilentlyAsync());
            Keys.SignInNewcomer(beside: true);
        }
    }

    private static async Task<T> Dimmed<T>(DimmedLoadingScreen.ContentType content, Task<T> work)
    {
        Widget.Find<DimmedLoadingScreen>().Show(content);
        try
        {
            return await work;
        }
        finally
        {
            Widget.Find<DimmedLoadingScreen>().Close();
        }
    }

    private static void ThrowIfFailed(ZarnContext context)
    {
        if (context.HasError)
        {
            throw new InvalidOperationException(context.Error);
        }
    }

    /// <summary>Waits for the player, without a limit.</summary>
    private static Task Until(Func<bool> condition) => Frames.Until(condition, double.PositiveInfinity);
}
