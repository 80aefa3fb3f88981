namespace Velmora.Tools.Gallery.Views;

using System.Text.Json;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using SkiaSharp;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Multizarnary;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class AccountViews
{
    private const string Password = "lantern";

    private static readonly DateTimeOffset Spring = new(2026, 4, 1, 12, 0, 0, TimeSpan.Zero);
    private static readonly DateTimeOffset Festival = Spring.AddMonths(4);

    public static IEnumerable<View> All =>
    [
        new("shell-title", Hero.Nobody, OpenTitle) { Date = Spring },
        new("shell-title-winter", Hero.Nobody, OpenTitle),
        new("shell-title-winter-narrow", Hero.Nobody, OpenTitle) { Size = View.Narrow },
        new("shell-title-games", Hero.Nobody, OpenTitle) { Date = Festival },
        new("shell-title-new", Hero.Nobody, LookAround) { Date = Spring },
        new("shell-title-touch", Hero.Nobody, _ => Find<IntroScreen>().ShowTabToStart()) { Date = Spring },
        new("shell-networks", Hero.Nobody, g =>
        {
            OpenTitle(g);
            Find<IntroScreen>().NetworkButton.Press();
        }) { Date = Spring },
        new("shell-no-network", Hero.Nobody, _ =>
        {
            ZarnContext nowhere = new(new());
            nowhere.SetError(ZarnContext.ErrorType.ZarnRegistryUrlIsEmpty);
            Find<IntroScreen>().Show(nowhere);
            Find<IntroScreen>().StartButton.Press();
        }) { Date = Spring },
        new("shell-accounts", Hero.Nobody, g =>
        {
            OpenTitle(g);
            Find<IntroScreen>().ShowZarnAccountInfosPopup(FindNetworks(g), needToImportKey: true);
        }) { Date = Spring },
        new("shell-key", Hero.Nobody, g =>
        {
            OpenTitle(g);
            Find<IntroScreen>().KeyImportButton.Button.Press();
        }) { Date = Spring },
        new("shell-exchange", Hero.Nobody, g => BringAnother(g, isSaved: false)) { Date = Spring },
        new("shell-exchange-saved", Hero.Nobody, g => BringAnother(g, isSaved: true)) { Date = Spring },
        new("shell-exchange-unused", Hero.Nobody, g =>
        {
            Keep(Key(1));
            KeyManager.Instance.NoteDoubt(Key(1).Address);
            BringAnother(g, isSaved: false);
        }) { Date = Spring },
        new("shell-guide", Hero.Nobody, OpenGuide) { Date = Spring },
        new("shell-reader", Hero.Nobody, Read) { Date = Spring },
        .. Enumerable.Range(0, 4).Select(scene => new View($"shell-story-{scene + 1}", Hero.Nobody, g => Tell(g, scene))),
        new("fight-prologue", Hero.New, g => Talk(g, lines: 0), Seconds: 7) { HasVillage = false },
        new("fight-prologue-other", Hero.New, g => Talk(g, lines: 1), Seconds: 7) { HasVillage = false },
        new("fight-prologue-end", Hero.New, _ => MainCanvas.Instance.StartRoutine(
            Find<Blind>().FadeIn(1, L10nManager.Localize("SYNOPSIS_5"))), Seconds: 2) { HasVillage = false },
        new("shell-heroes", Hero.Played, _ => Find<Login>().Show()) { HasVillage = false },
        new("shell-heroes-new", Hero.Nobody, _ => Find<Login>().Show()),
        new("shell-heroes-wide", Hero.New, g =>
        {
            for (var i = 1; i < Find<Login>().Slots.Count; i++)
            {
                g.Game.Run(new CreateAvatar { Index = i, Name = new('W', 20), Hair = i, Ear = i, Lens = i, Tail = i });
            }

            Find<Login>().Show();
        }, Seconds: 2) { HasVillage = false },
        new("shell-hero", Hero.Played, _ => Find<LoginDetail>().Init(0), Seconds: 2) { HasVillage = false },
        new("shell-create", Hero.Nobody, _ => Find<LoginDetail>().Init(1)),
        new("shell-login", Hero.Nobody, g =>
        {
            Lock(g);
            Find<LoginSystem>().LoginField.Text = Password;
        }) { Date = Spring },
        new("shell-login-picture", Hero.Nobody, g =>
        {
            OpenTitle(g);
            Find<LoginSystem>().Unlock(ProtectedPrivateKey.Protect(Key(2), Password), (_, _) => { });
        }) { Date = Spring },
        new("shell-login-space", Hero.Nobody, g =>
        {
            Lock(g);
            Find<LoginSystem>().LoginField.Text = $"{Password} ";
            Find<LoginSystem>().SubmitWidget!();
        }) { Date = Spring },
        new("shell-forgotten", Hero.Nobody, g =>
        {
            Lock(g);
            Find<LoginSystem>().FindPassphraseButton.Press();
        }) { Date = Spring },
        new("shell-password", Hero.Nobody, ChoosePassword) { Date = Spring },
        new("shell-password-refused", Hero.Nobody, g =>
        {
            ChoosePassword(g);
            Find<LoginSystem>().ShowRefusal(new IOException("No space left on device", OperatingSystem.IsWindows() ? 112 : 28));
        }) { Date = Spring },
        new("shell-damaged", Hero.Nobody, g => LoseKey(g, file => File.WriteAllText(file, "{"))) { Date = Spring },
        new("shell-damaged-last", Hero.Nobody, g =>
        {
            Keep(Key(1), Key(2));
            LoseKey(g, file => File.WriteAllText(file, "{"));
        }) { Date = Spring },
        new("shell-gone", Hero.Nobody, g =>
        {
            Keep(Key(1), Key(2));
            LoseKey(g, File.Delete);
        }) { Date = Spring },
    ];

    /// <summary>Each number has a key of its own, always the same.</summary>
    internal static PrivateKey Key(int number) => new([.. Enumerable.Repeat((byte)number, 32)]);

    /// <summary>These keys lie on this device; the first one has played last.</summary>
    internal static void Keep(params IEnumerable<PrivateKey> keys)
    {
        if (KeyManager.Instance.IsInitialized)
        {
            return;
        }

        KeyManager.Instance.Initialize(Platform.GetPersistentDataPath("keystore"), text => text, text => text);
        foreach (var key in keys.Reverse())
        {
            KeyManager.Instance.SignInAndRegister(key, Password);
        }

        KeyManager.Instance.SignOut();
    }

    /// <summary>Somebody comes back.</summary>
    internal static void OpenTitle(Ground ground)
    {
        Keep(Key(1));
        Find<IntroScreen>().Show(FindNetworks(ground));
    }

    /// <summary>A first start, while guests are welcome and the third network is open.</summary>
    private static void LookAround(Ground ground)
    {
        var web = ground.Host.Recorded.Web;
        web.Answer($"{ServiceRoutes.LiveAssets}guest-key", Key(3).ToHexWithZeroPaddings());
        web.Answer(new LiveAssetEndpointDataAsset().BraskScheduleUrl,
            """{"MainNet":{"StartDateUtcString":"2026-03-01","EndDateUtcString":"2026-04-04"}}""");
        Game.Instance.CommandLineOptions = new() { EnableGuestLogin = true };
        Keep();
        Find<IntroScreen>().Show(FindNetworks(ground, isNew: true));
        ground.Wait(LiveAssetManager.Instance.InitializeBraskSchedule());
        LiveAssetManager.Instance.SetBraskSchedule(ZarnId.Tolmar);
        ground.Wait(Find<IntroScreen>().GetGuestPrivateKey());
    }

    /// <summary>Three networks. The player has heroes on two of them.</summary>
    private static ZarnContext FindNetworks(Ground ground, bool isNew = false)
    {
        var web = ground.Host.Recorded.Web;
        (ZarnId Id, string Name, (string Name, int Level)[] Heroes)[] networks =
        [
            (ZarnId.Tolmar, "tolmar", [("Rowan", 124), ("Wren", 42)]), (ZarnId.Sarvik, "sarvik", [("Ash", 7)]),
            (ZarnId.TolmarInternal, "trial", []),
        ];
        foreach (var (_, name, heroes) in networks)
        {
            var avatars = heroes.Select(
                (hero, i) => new { address = $"{Addresses.GetAvatarAddress(Key(1).Address, i)}", hero.Name, hero.Level });
            web.Answer($"http://{name}", JsonSerializer.Serialize(
                new
                {
                    data = new
                    {
                        nodeStatus = new { tip = new { id = "7" } },
                        stateQuery = new
                        {
                            agent = heroes is [] ? null : new { address = $"{Key(1).Address}", avatarStates = avatars },
                            pledge = new { approved = true },
                        },
                    },
                },
                JsonSerializerOptions.Web));
        }

        web.Answer("http://networks", JsonSerializer.Serialize(networks.Select(network => new
        {
            id = $"{network.Id}",
            name = network.Name,
            rpcEndpoints = new Dictionary<string, string[]>
            {
                ["headless.gql"] = [$"http://{network.Name}"], ["headless.grpc"] = [$"http://{network.Name}:1"],
            },
        })));
        ZarnContext context = new(new() { ZarnRegistryUrl = "http://networks" });
        ground.Wait(context.InitializeZarnContextAsync());
        if (!isNew)
        {
            ground.Wait(context.SetZarnAccountInfoAsync(Key(1).Address));
        }

        return ZarnSelector.InitializeSelectedZarnInfo(context);
    }

    /// <summary>Up to the question whether another key may take the place of the one that is here.</summary>
    private static void BringAnother(Ground ground, bool isSaved)
    {
        Keep(Key(1));
        if (isSaved)
        {
            ground.Host.Recorded.System.SharedFolder = Platform.GetPersistentDataPath(string.Empty);
            ground.Host.Recorded.System.WritesPictures = true;
            KeyPictures.Save([KeyManager.Instance.Own!]);
            Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
        }

        OpenTitle(ground);
        var import = Find<IntroScreen>().KeyImport;
        import.Show(byChoice: true);
        import.PathField.Text = Key(2).ToHexWithZeroPaddings();
        import.PathButton.Press();
        ground.Host.Until(() => import.Exchange.ActiveInTree, realTime: true);
    }

    private static void OpenGuide(Ground ground)
    {
        OpenTitle(ground);
        Find<IntroScreen>().KeyImport.Show(byChoice: true);
        Find<IntroScreen>().KeyImport.CameraButton.Press();
    }

    /// <summary>The camera looks at this very game.</summary>
    private static void Read(Ground ground)
    {
        OpenGuide(ground);
        var import = Find<IntroScreen>().KeyImport;
        ground.Host.Advance(1);
        using var seen = SKBitmap.FromImage(ground.Host.Snapshot());
        using var pixels = seen.Copy(SKColorType.Rgba8888);
        var camera = ground.Host.Recorded.CameraFeed;
        camera.Next = new(pixels.Width, pixels.Height, pixels.Bytes);
        while (import.Guide.ActiveSelf)
        {
            import.GuideNextButton.Press();
        }

        ground.Host.Until(() => import.CodeReaderView.CameraImage.Texture is not null);
        camera.Next = null; // else it would look for a code for ever
    }

    /// <summary>Shows the whole of a scene at once.</summary>
    private static void Tell(Ground ground, int scene)
    {
        var story = Find<Synopsis>();
        story.Show();
        ground.Host.Until(
            () =>
            {
                if (!story.Scripts[scene].SceneObject.ActiveSelf)
                {
                    story.Skip();
                }

                return story.Scripts[scene].SceneObject.ActiveSelf;
            },
            realTime: true);
        story.Skip();
    }

    /// <summary>The first talk of the first fight, after so many lines.</summary>
    private static void Talk(Ground ground, int lines)
    {
        Prologue.Instance.Cut();
        Prologue.Instance.StartPrologue();
        var talk = Find<PrologueDialogPopup>();
        ground.Host.Until(() => talk.AnimationState.Value == AnimationStateType.Shown, limit: 60);
        for (var i = 0; i < lines * 2; i++)
        {
            talk.Skip();
        }
    }

    /// <summary>The player has chosen a password, and this device does not remember it.</summary>
    private static void Lock(Ground ground)
    {
        OpenTitle(ground);
        Find<LoginSystem>().Show(string.Empty);
    }

    private static void ChoosePassword(Ground ground)
    {
        OpenTitle(ground);
        var login = Find<LoginSystem>();
        login.ShowResetPassword(Key(1));
        login.PassPhraseField.Text = login.RetypeField.Text = Password;
    }

    /// <summary>Something happens to the key that has played last.</summary>
    private static void LoseKey(Ground ground, Action<string> lose)
    {
        Keep(Key(1));
        foreach (var file in Directory.GetFiles(KeyManager.Instance.Folder!, "UTC*"))
        {
            if (ProtectedPrivateKey.FromJson(File.ReadAllText(file)).Address == Key(1).Address)
            {
                lose(file);
            }
        }

        OpenTitle(ground);
        Find<LoginSystem>().Show(string.Empty);
    }
}
