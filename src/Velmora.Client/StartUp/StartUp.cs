namespace Velmora.StartUp;

using Libzarn.Crypto;
using Velmora.ApiClient;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Multizarnary;
using Velmora.State;
using Velmora.UI;

/// <summary>From the first picture to the lobby. Whatever fails on the way is told to the player, who can only leave then.</summary>
internal static class StartUp
{
    /// <param name="network">The one that starts together with the game.</param>
    public static async Task RunAsync(LocalNetwork? network = null)
    {
        try
        {
            KeyManager.Instance.Initialize(
                CommandLineParser.GetCommandLineOptions<CommandLineOptions>()?.KeyStorePath, DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
            SignIn signIn = new();
            var context = await PrepareAsync(signIn, network).ShownTo(signIn, network);
            await JoinAsync(context, await signIn.RunAsync(context));
            await EnterNext();
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            Game.QuitWithMessage(L10nManager.Localize("ERROR_INITIALIZE_FAILED"), e.Message);
        }
    }

    /// <summary>Everything that must be known before the player can sign in.</summary>
    private static async Task<ZarnContext> PrepareAsync(SignIn signIn, LocalNetwork? network)
    {
        if (network is not null)
        {
            await network.Address;
        }

        await LiveAssetManager.instance.InitializeApplicationCLO();
        var options = LiveAssetManager.instance.CommandLineOptions ?? throw new InvalidOperationException("CommandLineOptions is null.");
        QmDebug.Log($"[Game] CommandLineOptions loaded\n{options}");
        Game.instance.CommandLineOptions = options;
        Game.instance.PortalConnect = new(options.ZidaPledgePortalUrl);
        Widget.Find<IntroScreen>().GetGuestPrivateKey().Forget("The key of the guests");
        ZarnContext context = new(options);
        await context.InitializeZarnContextAsync();
        await signIn.RecogniseAsync(context);
        return context;
    }

    /// <summary>Nobody sees the wait before he waits.</summary>
    private static async Task<T> ShownTo<T>(this Task<T> work, SignIn signIn, LocalNetwork? network)
    {
        while (!work.IsCompleted)
        {
            if (signIn.HasStarted)
            {
                Widget.Find<GrayLoadingScreen>().ShowProgress(L10nManager.Localize("UI_LOADING_FIRST_BLOCKS"), network?.Progress ?? 0);
            }

            await Frames.Next();
        }

        return await work;
    }

    private static async Task JoinAsync(ZarnContext context, PrivateKey key)
    {
        var (game, progress) = (Game.instance, Widget.Find<GrayLoadingScreen>());
        progress.ShowProgress(GameInitProgress.ProgressStart);
        TaskCompletionSource<bool> joined = new();
        game.StartRoutine(game.Agent.Initialize(context.CommandLineOptions, key, joined.SetResult));
        if (!await joined.Task)
        {
            throw new InvalidOperationException(L10nManager.Localize("UI_ERROR_RPC_CONNECTION"));
        }

        game.SetActionManager();
        ApiClients.Instance.Initialize(context.CommandLineOptions);
        progress.ShowProgress(GameInitProgress.InitTableSheet);
        game.TableSheets = await TableSheetSync.MakeTableSheetsAsync(TableSheetSync.GetTableCsvAssets());
        await Pledge.CheckAsync(context.SelectedZarnInfo!.ID);
        progress.ShowProgress(GameInitProgress.ProgressCompleted);
    }

    /// <summary>To the hero of the last time; whoever has none hears the story first.</summary>
    private static async Task EnterNext()
    {
        var isKnown = StoredSlot.Index is { } slot && States.Instance.AvatarStates.ContainsKey(slot);
        Widget.Find<IntroScreen>().Close();
        Widget.Find<GrayLoadingScreen>().Close();
        Game.instance.IsInitialized = true;
        if (isKnown)
        {
            await LoginScene.EnterGame(StoredSlot.Index!.Value);
        }
        else
        {
            Widget.Find<Synopsis>().Show();
        }
    }
}
