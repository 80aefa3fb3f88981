namespace Velmora.Journeys;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LocalNet;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;
using Velmora.Renderers;
using Velmora.StartUp;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>
/// The whole client and a whole network in one process. The game's clock moves only with its frames, the chain only on demand.
/// </summary>
internal sealed class TestPlayer : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly FilePreferences _preferences;

    private TestPlayer(LocalNetHost net)
    {
        Net = net;
        _preferences = new(_folder["preferences.json"]);
        Open();
    }

    public TestHost Host { get; private set; }

    public Game Game { get; private set; }

    public LocalNetHost Net { get; }

    /// <summary>Whether the player has no time to wait for silent services.</summary>
    public bool IsHasty { get; set; }

    /// <summary>The clock for waits until a lost line may stand again; counts from the next start on.</summary>
    public TimeProvider LineTime { get; set; } = TimeProvider.System;

    /// <summary>All that the game leaves on the disk.</summary>
    public string Folder => _folder.Path;

    /// <summary>Where the player's keys lie.</summary>
    public string KeyStore => _folder["persistent/keystore"];

    /// <summary>Begins at the title, as players do.</summary>
    /// <param name="play">What the player does.</param>
    /// <param name="before">What has happened before he starts the game.</param>
    /// <param name="residents">Who lives there besides him.</param>
    /// <param name="isAtRealPace">Blocks come by themselves, as slowly as in the game.</param>
    /// <param name="guests">Whether everybody may look around.</param>
    public static Task PlayFromTitle(
        Action<LocalNetHost, TestPlayer> play, Action<LocalNetHost, TestPlayer>? before = null, int residents = 0,
        bool isAtRealPace = false,
        bool guests = false) => Play(
            (net, player) =>
            {
                before?.Invoke(net, player);
                Start();
            },
            play,
            residents,
            isAtRealPace,
            guests);

    /// <summary>Begins with a new account that has joined.</summary>
    public static Task Play(Action<LocalNetHost, TestPlayer> play, int residents = 0, bool isAtRealPace = false) =>
        Play((net, player) => player.Join(net), play, residents, isAtRealPace);

    /// <summary>Ends the program and starts it once more, with all that it has kept.</summary>
    public void StartAgain()
    {
        Host.Dispose();
        Open();
        Start();
    }

    public void Until(Func<bool> condition)
    {
        try
        {
            Host.Until(condition, realTime: true);
        }
        catch (TimeoutException e)
        {
            throw new TimeoutException(
                string.Join('\n', Host.Notes.Concat(Host.Errors).TakeLast(60).Prepend(e.Message[..Math.Min(500, e.Message.Length)])), e);
        }
    }

    /// <summary>Waits until the window stands open.</summary>
    public T Until<T>()
        where T : Widget
    {
        T? window = null;
        Until(() => Widget.TryFind(out window) && window.CanHandleInputEvent);
        return window!;
    }

    /// <summary>Waits until all is shown that the chain has done. The game's clock runs ahead of the node's answers.</summary>
    public void CatchUp()
    {
        try
        {
            Until(() => !ActionRenderHandler.Instance.IsShowing && Differences() is []);
        }
        catch (TimeoutException e)
        {
            var left = string.Join(", ", Differences().DefaultIfEmpty("something is still being shown"));
            throw new TimeoutException($"The player does not see what the chain has done: {left}.", e);
        }
    }

    /// <summary>What the game shows of the hero and his money, and the chain knows otherwise.</summary>
    public string[] Differences()
    {
        var states = States.Instance;
        var hero = states.CurrentAvatarState!;
        var chain = Net.Chain.GetNextWorldState()!;
        FungibleAssetValue[] purse = [states.GoldBalanceState!.Gold, states.CrystalBalance];
        FungibleAssetValue[] own = [.. states.CurrentAvatarBalances.Values];
        var shown = Facts(Game.Agent.BlockIndex, hero, ReactiveAvatarState.ActionPoint, [.. purse, .. own]);
        var known = Facts(
            Net.Chain.Tip.Index, chain.GetAvatarState(hero.Address)!, chain.GetActionPoint(hero.Address),
            [
                .. purse.Select(money => chain.GetBalance(Game.Agent.Address, money.Currency)),
                .. own.Select(money => chain.GetBalance(hero.Address, money.Currency)),
            ]);
        return
        [
            .. shown.Except(known).Select(fact => $"the game has {fact}"),
            .. known.Except(shown).Select(fact => $"the chain has {fact}"),
        ];

        static string[] Facts(long block, AvatarState hero, long points, FungibleAssetValue[] money) =>
        [
            $"block {block}", $"points {points}", $"exp {hero.Exp}", $"letters {hero.MailBox.Count}", .. money.Select(amount => $"{amount}"),
            .. hero.Inventory.Items.GroupBy(entry => entry.ItemBase.Id)
                .Select(same => $"{same.Key} x {same.Sum(entry => entry.Count)}"),
        ];
    }

    /// <summary>What comes out of it. Nobody may stop the main thread to get it.</summary>
    public T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    public void Wait(Task task)
    {
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>With a patron, a purse, and a hero in the first place.</summary>
    public AvatarState MakeHero(LocalNetHost net, string name)
    {
        EngineHost.Current.Services.Web.SendAndWait(new($"{net.HttpBase}local/pledge?agent={Game.Agent.Address}") { Method = "POST" });
        Until(() => net.Chain.GetNextWorldState()!.GetLegacyState(Game.Agent.Address.GetPledgeAddress()) is not null);
        Assert.Null(Outcome(ActionManager.Instance.Send(new ApprovePledge { PatronAddress = net.Keys[Role.Patron].Address })).Exception);
        Assert.Null(Outcome(ActionManager.Instance.Send(new CreateAvatar { Name = name })).Exception);
        return net.Chain.GetNextWorldState()!.GetAvatarState(Addresses.GetAvatarAddress(Game.Agent.Address, 0))!;
    }

    /// <summary>From the title into the first fight, as a newcomer who does nothing but press what is pointed at.</summary>
    public void FollowGuide()
    {
        Press<IntroScreen>(intro => intro.TouchScreenButton);
        Press<IntroScreen>(intro => intro.StartButton);
        Press<Synopsis>(story => story.SkipButton);
        Press<Login>(login => login.Slots[0].Button);
        Type<LoginDetail>(detail => detail.NickName, "Wren");
        Press<LoginDetail>(detail => detail.SubmitButton);
        var talk = Until<DialogPopup>();
        while (talk.IsActive())
        {
            Host.Press(talk.TxtDialog.Transform.Parent!.SceneObject);
            Host.Advance(1);
        }

        var guide = Until<Tutorial>();
        while (guide.IsActive())
        {
            Until(() => guide.Button.SceneObject.ActiveInTree && !guide.GuideDialog.IsTyping);
            Host.Press(guide.Button.SceneObject);
            Host.Advance(1);
        }
    }

    /// <summary>From the title into the lobby, with a new hero.</summary>
    /// <param name="hero">His name.</param>
    /// <param name="meanwhile">Happens as soon as the game is told what the chain does.</param>
    public LobbyMenu EnterLobby(string hero = "Wren", System.Action? meanwhile = null)
    {
        Press<IntroScreen>(intro => intro.TouchScreenButton);
        Press<IntroScreen>(intro => intro.StartButton);
        if (meanwhile is not null)
        {
            Until(() => Game.ActionManager is not null);
            meanwhile();
        }

        Press<Synopsis>(story => story.SkipButton);
        Press<Login>(heroes => heroes.Slots[0].Button);
        Type<LoginDetail>(detail => detail.NickName, hero);
        Press<LoginDetail>(detail => detail.SubmitButton);
        return Until<LobbyMenu>();
    }

    /// <summary>Presses a part of a window as soon as both are there and nobody has to wait for somebody far away.</summary>
    public void Press<T>(Func<T, Component> part)
        where T : Widget
    {
        var found = Wait(part);
        Until(() => !Widget.TryFind<DimmedLoadingScreen>(out var veil) || !veil.IsActive());
        Until(() => !Widget.TryFind<Login>(out var heroes) || !heroes.IsActive() || heroes.Ready);
        Host.Advance(0.6); // nobody's hand is quicker, and a window that has just come takes no press that was meant for the last one
        Until(() => found.Get<Control>() is not { Interactable: false });
        Host.Press(found);
    }

    public void Type<T>(Func<T, Component> field, string text)
        where T : Widget => Host.Type(Wait(field), text);

    public ActionEvaluation<T> Outcome<T>(Observable<ActionEvaluation<T>> sent)
        where T : ActionBase
    {
        ActionEvaluation<T>? outcome = null;
        sent.Subscribe(evaluation => outcome = evaluation);
        Until(() => outcome is not null);
        return outcome!.Value;
    }

    public void Dispose()
    {
        Host.Dispose();
        _folder.Dispose();
    }

    private static void Start() => StartUp.RunAsync().Forget("The start");

    private static async Task Play(
        Action<LocalNetHost, TestPlayer> begin, Action<LocalNetHost, TestPlayer> play, int residents,
        bool isAtRealPace, bool guests = false)
    {
        LocalNetOptions options = new() { Data = LocalNetOptions.InMemory, Warmup = 0, Residents = residents, Guests = guests };
        await using var net = await LocalNetHost.StartAsync(isAtRealPace ? options : options with { BlockInterval = null });
        Run();

        void Run()
        {
            using var player = new TestPlayer(net);
            begin(net, player);
            play(net, player);
        }
    }

    [MemberNotNull(nameof(Host), nameof(Game))]
    private void Open()
    {
        Host = TestHost.Start(options =>
        {
            options.Web = new HastyWeb(new HttpWeb(new ServiceRoutes(Net.HttpBase)), () => IsHasty);
            options.Paths = ProgramPaths.Below(_folder[string.Empty]) with { Streaming = ProgramPaths.Shipped };
            options.Preferences = _preferences;
            options.SocialSignIn = new LocalAccount();
            options.UtcNow = DateTimeOffset.UtcNow;
        });
        ArtCatalogue.Tell();
        Templates.Register(typeof(Game).Assembly);
        Game = Game.Open(game => new RPCAgent
        {
            States = game.States, Handling = game.ActionRenderHandler, Notices = new AgentNotices(), Time = LineTime,
        });
        Scene.Load("LoginScene").Forget("The first scene");
    }

    private sealed class HastyWeb(IWeb web, Func<bool> isHasty) : IWeb
    {
        public Task<WebAnswer> Send(WebRequest request, CancellationToken cancellationToken = default) =>
            web.Send(isHasty() ? request with { TimeOut = request.TimeOut / 30 } : request, cancellationToken);
    }

    private SceneObject Wait<T>(Func<T, Component> part)
        where T : Widget
    {
        var found = part(Until<T>()).SceneObject;
        Until(() => found.ActiveInTree);
        return found;
    }

    private void Join(LocalNetHost net)
    {
        BlockManager.ExportBlock(net.Chain.Genesis, _folder["genesis"]);
        bool? joined = null;
        Game.StartRoutine(Game.Agent.Initialize(
            new CommandLineOptions
            {
                RpcServerHost = net.GrpcBase.Host, RpcServerPort = net.GrpcBase.Port, GenesisBlockPath = _folder["genesis"],
            },
            new PrivateKey(),
            result => joined = result));
        Until(() => joined is not null);
        Assert.True(joined);
        Game.CurrentZarnId = new(LocalNetHost.ZarnId);
        Game.SetActionManager();
    }
}
