namespace Velmora.StartUp;

using System.Diagnostics;
using Libzarn.Crypto;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Multizarnary;
using Velmora.State;
using Velmora.UI;

/// <summary>From the first picture to the lobby. Whatever fails on the way is told to the player, who can only leave then.</summary>
internal static class StartUp
{
    /// <param name="network">The network that starts together with the game.</param>
    public static async Task RunAsync(LocalNetwork? network = null)
    {
        var begun = Stopwatch.GetTimestamp();
        try
        {
            var given = CommandLineParser.GetCommandLineOptions<CommandLineOptions>();
            Speak(given?.Language);
            KeyManager.Instance.Initialize(given?.KeyStorePath, DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
            Game.Instance.IsTreeHere = network is not null; // also one that was started by hand before the game
            if (network is not null && Game.Instance.Agent is RPCAgent agent)
            {
                agent.NetworkStands = () => network.Standing;
                Game.Instance.IsDiskFull = () => network.IsDiskFull;
            }

            MainCanvas.Instance.InitializeFirst();
            EngineHost.Current.Services.System.PageRefused += page => ShowAddressAsync(page).Forget("The address of a page");
            SignIn signIn = new();
            Workers.Run(() => CharacterAppearance.Create(new())).Forget("The first figure, which takes long"); // the windows below show one
            var pictures = DrawAheadAsync();
            pictures.Forget("The pictures of the next windows");

            var options = await ReadOptionsAsync(signIn, network).Behind(signIn, network);
            if (Closed.Tell(options))
            {
                return;
            }

            var context = await FindNetworksAsync(options, signIn).Behind(signIn, network)
                .Timed("[LoginScene] The networks were found in {0}ms.");
            await Joining.RunAsync(context, await signIn.RunAsync(context));
            StepTimes.Tell("[LoginScene] Game Start End. {0}ms.", begun);
            await EnterNext(pictures);
        }
        catch (AccountAwayException e)
        {
            QmDebug.Log(e.Message);
        }
        catch (Exception e) when (e is NotJoinedException or GivenKeyException)
        {
            QmDebug.LogException(e);
            Game.QuitWithMessage(e.Message);
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            var (remedy, detail) = (e is NetworkEndedException ended ? ended.Trouble : e.FindTrouble()) switch
            {
                Trouble.Incomplete => ("ERROR_GAME_INCOMPLETE", null),
                Trouble.DiskFull => ("ERROR_DISK_FULL", null),
                Trouble.OpenFiles => ("ERROR_OPEN_FILES", null),
                Trouble.NoAccess => ("ERROR_NO_ACCESS", e.Message),
                Trouble.DiskAway => ("ERROR_DISK_AWAY", e.Message),
                _ => ("ERROR_INITIALIZE_FAILED", e.Message),
            };
            Game.QuitWithMessage(L10nManager.Localize(remedy), detail);
        }
    }

    public static void Speak(string? language)
    {
        if (!string.IsNullOrWhiteSpace(language))
        {
            L10nManager.SetLanguage(LanguageTypeMapper.ISO639(language));
        }
    }

    /// <summary>Where no browser opens, the player can take the address elsewhere.</summary>
    private static async Task ShowAddressAsync(string page)
    {
        await MainThread.Switch();
        Widget.Find<TwoButtonSystem>().Show(
            L10nManager.Localize("UI_NO_BROWSER", Markup.Escape(page)), L10nManager.Localize("UI_COPY"), L10nManager.Localize("UI_OK"),
            () => EngineHost.Current.Services.System.Clipboard = page, isFree: true);
    }

    private static async Task<CommandLineOptions> ReadOptionsAsync(SignIn signIn, LocalNetwork? network)
    {
        var assets = LiveAssetManager.Instance;
        if (network is not null)
        {
            await OpenWorldAsync(network);
        }
        else
        {
            while (await assets.IsNetworkGrowingAsync())
            {
                signIn.Waiting = "UI_LOADING_FIRST_BLOCKS";
                await Frames.Delay(1);
            }
        }

        assets.InitializeData();
        ZarnSelector.SelectedZarnInfoSubject.Subscribe(selected =>
        {
            assets.SetBraskSchedule(selected.ZarnInfo.ID);
            assets.SetEventRewardPopupData(selected.ZarnInfo.ID);
        });
        await assets.InitializeApplicationCLO();
        var options = assets.CommandLineOptions ?? throw new InvalidOperationException(L10nManager.Localize("ERROR_NETWORK"));
        QmDebug.Log($"[Game] CommandLineOptions loaded\n{options}");
        Game.Instance.CommandLineOptions = options;
        BlockIndexExtensions.SecondsPerBlock = options.SecondsPerBlock;
        DeveloperWindows.Open(options);
        Game.Instance.PortalConnect = new(options.ZidaPledgePortalUrl);
        Analyzer.Initialize(null, null, options.RpcServerHost, !options.Development);
        Analyzer.Track("Vantor/Started");
        Speak(options.Language);
        if (!string.IsNullOrEmpty(options.DeepLink))
        {
            Game.Instance.PortalConnect.OnDeepLinkActivated(options.DeepLink);
        }

        return options;
    }

    /// <summary>When the world does not open, asks the player whether to begin a new one.</summary>
    private static async Task OpenWorldAsync(LocalNetwork network)
    {
        if (await Task.WhenAny(network.Address, network.Damage) == network.Damage)
        {
            Widget.Find<TwoButtonSystem>().Show(
                L10nManager.Localize("UI_WORLD_DAMAGED", Markup.Escape(await network.Damage)),
                L10nManager.Localize("UI_WORLD_BEGIN_ANEW"),
                L10nManager.Localize("UI_QUIT"),
                network.StartAnew,
                Game.ApplicationQuit,
                isFinal: true);
        }

        await network.Address;
        BlockIndexExtensions.StandsStill = network.EndsWithGame;
        Game.Instance.IsTreeByHand = !network.EndsWithGame;
    }

    private static async Task<ZarnContext> FindNetworksAsync(CommandLineOptions options, SignIn signIn)
    {
        await L10nManager.AdditionalL10nTableDownload(ServiceRoutes.LiveAssets + "Csv/RemoteCsv.csv");
        Widget.Find<IntroScreen>().GetGuestPrivateKey().Forget("The key of the guests");
        ZarnContext context = new(options);
        await context.InitializeZarnContextAsync();
        await signIn.RecogniseAsync(context);
        WarmUpAsync(options).Forget("The first question to a node");
        return context;
    }

    /// <summary>The first question to a node takes half a second longer than all later ones. It is asked while the title stands.</summary>
    private static async Task WarmUpAsync(CommandLineOptions options)
    {
        if (!string.IsNullOrEmpty(options.RpcServerHost))
        {
            await RpcEndpointProber.ProbeAsync(new UriBuilder("http", options.RpcServerHost, options.RpcServerPort).Uri, 5000);
        }
    }

    /// <summary>Keeps the title up while work goes on behind it, until the player has begun.</summary>
    private static async Task<T> Behind<T>(this Task<T> work, SignIn signIn, LocalNetwork? network)
    {
        while (!work.IsCompleted)
        {
            if (signIn.HasStarted)
            {
                var grown = network?.Progress ?? 0;
                Widget.Find<GrayLoadingScreen>()
                    .ShowProgress(L10nManager.Localize(grown > 0 ? "UI_LOADING_FIRST_BLOCKS" : signIn.Waiting), grown);
            }

            await Frames.Next();
        }

        return await work;
    }

    /// <summary>Draws the pictures that follow the title.</summary>
    private static Task DrawAheadAsync() => DrawAhead.RunAsync(KeyManager.Instance.GetListIds()?.Any() == true
        ? [Widget.Find<Login>, Widget.Find<LobbyMenu>, Widget.Find<WorldMap>] // a player with a key goes from the title to his heroes
        :
        [
            Widget.Find<Synopsis>, Widget.Find<PrologueDialogPopup>, Widget.Find<Login>, Widget.Find<LoginDetail>, Widget.Find<LobbyMenu>,
            Widget.Find<DialogPopup>, Widget.Find<WorldMap>,
        ]);

    /// <summary>Enters with the hero of the last time; a player without a hero sees the story first.</summary>
    private static async Task EnterNext(Task pictures)
    {
        QmDebug.Log("[LoginScene] EnterNext() invoked");
        if (StoredSlot.Index is { } last && !States.Instance.AvatarStates.ContainsKey(last))
        {
            await FindNewHeroAsync(last);
        }

        if (States.Instance.AvatarStates.Count == 0)
        {
            await TellOfHeroesElsewhereAsync();
        }

        Widget.Find<IntroScreen>().Close();
        Widget.Find<GrayLoadingScreen>().Close();
        Game.Instance.IsInitialized = true;
        Analyzer.Track("Vantor/Intro/Start/ShowNext");
        if (StoredSlot.Index is not { } slot || !States.Instance.AvatarStates.ContainsKey(slot))
        {
            Widget.Find<Synopsis>().Show(); // its end leads to the heroes, if there are any
            return;
        }

        try
        {
            // After an update all pictures are painted anew, which takes a while.
            await LoginScene.EnterGame(slot, beside: Task.WhenAny(pictures, Frames.Delay(10)));
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            await LoginScene.EnterCharacterSelect(); // another hero may be readable
        }
    }

    /// <summary>
    /// A player who has brought his key, or has played with it on this device, misses his heroes in a tree that does not know them. The
    /// latter is told so once in each tree. Whoever has typed a key, here or in the command, is first asked whether its account is his.
    /// </summary>
    internal static async Task TellOfHeroesElsewhereAsync()
    {
        const string Told = "TOLD_OF_HEROES_ELSEWHERE";
        var account = Game.Instance.Agent.Address;
        var isDoubtful = KeyManager.Instance.IsDoubtful(account) || IsGivenUnknown(account);
        if (!isDoubtful && !SigninContext.HasSignedWithKeyImport && (StoredSlot.Index is null || HeroMemory.Read(Told, account) != 0))
        {
            return;
        }

        if (isDoubtful && !await IsOwnAsync(account))
        {
            return;
        }

        HeroMemory.Keep(Told, hero: account);
        var message = Widget.Find<OneButtonSystem>();
        message.Show(
            Game.Instance.IsTreeHere
                ? KeyPictures.WithTreeByHand(L10nManager.Localize("UI_KEY_WITHOUT_HERO", Markup.Escape(Game.Instance.TreeFolder)))
                : L10nManager.Localize("UI_KEY_WITHOUT_HERO_THERE"),
            L10nManager.Localize("UI_OK"), null);
        await Frames.Until(() => !message.IsActive(), double.PositiveInfinity);
    }

    /// <summary>
    /// Whether the account's key was given with the command, and nothing on this device speaks for it: no stored key, no hero who was
    /// played, and no player who has said that the account is his.
    /// </summary>
    private static bool IsGivenUnknown(Address account) =>
        !string.IsNullOrEmpty(Game.Instance.CommandLineOptions.PrivateKey)
        && !KeyManager.Instance.Keeps(account)
        && !StoredSlot.IsKnown(account)
        && !EngineHost.Current.Services.Preferences.Has(OwnAccount(account));

    private static string OwnAccount(Address account) => $"OWN_ACCOUNT_{account}";

    /// <summary>Asks whether the player knows the account. Whoever does not has mistyped the key, and leaves to enter it again.</summary>
    private static async Task<bool> IsOwnAsync(Address account)
    {
        var question = Widget.Find<TwoButtonSystem>();
        var isOwn = false;
        question.Show(
            L10nManager.Localize("UI_KEY_DOUBTFUL", $"{account}"), L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_QUIT"),
            () => isOwn = true, Game.ApplicationQuit);
        await Frames.Until(() => !question.IsActive(), double.PositiveInfinity);
        if (isOwn)
        {
            KeyManager.Instance.NoteUse(account); // its heroes live somewhere
            EngineHost.Current.Services.Preferences.Set(OwnAccount(account), 1);
        }

        return isOwn;
    }

    /// <summary>
    /// A hero who was made just before the game ended is known with the next block. A network that tells no pace may make none.
    /// </summary>
    private static async Task FindNewHeroAsync(int slot)
    {
        var agent = Game.Instance.Agent;
        var states = States.Instance;
        var tip = agent.BlockIndex;
        var patience = BlockIndexExtensions.SecondsPerBlock is null ? 2 * BlockIndexExtensions.BlockInterval : 60;
        await Frames.Until(() => agent.BlockIndex > tip, patience, "the next block");
        if (await agent.GetAgentStateAsync(agent.Address) is { } account && account.AvatarAddresses.TryGetValue(slot, out var hero))
        {
            await states.SetAgentStateAsync(account);
            await states.AddOrReplaceAvatarStateAsync(hero, slot);
        }
    }
}
