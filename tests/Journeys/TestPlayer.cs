namespace Velmora.Journeys;

using Libzarn.Crypto;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LocalNet;
using Velmora.Renderers;
using Velmora.Tests;
using Velmora.UI;

/// <summary>The whole client and a whole network in one process. The game's clock moves only with its frames, the chain only on demand.</summary>
internal sealed class TestPlayer : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public TestPlayer(LocalNetHost net)
    {
        Host = TestHost.Start(options => options.Web = new HttpWeb());
        Host.ExpectError("Given raw is not a format of the A"); // a new player has neither account nor character
        BlockManager.ExportBlock(net.Chain.Genesis, _folder["genesis"]);
        Game = Game.Open();
        bool? joined = null;
        Game.StartRoutine(Game.Agent.Initialize(
            new CommandLineOptions { RpcServerHost = net.GrpcBase.Host, RpcServerPort = net.GrpcBase.Port, GenesisBlockPath = _folder["genesis"] },
            new PrivateKey(),
            result => joined = result));
        Until(() => joined is not null);
        Assert.True(joined);
        Game.SetActionManager();
    }

    public TestHost Host { get; }

    public Game Game { get; }

    public static async Task Play(Action<LocalNetHost, TestPlayer> play)
    {
        await using var net = await LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = null, Warmup = 0 });
        Run(net, play);

        static void Run(LocalNetHost net, Action<LocalNetHost, TestPlayer> play)
        {
            using var player = new TestPlayer(net);
            play(net, player);
        }
    }

    public void Until(Func<bool> condition) => Host.Until(condition, realTime: true);

    /// <summary>Waits until the window stands open.</summary>
    public T Until<T>()
        where T : Widget
    {
        T? window = null;
        Until(() => Widget.TryFind(out window) && window.CanHandleInputEvent);
        return window!;
    }

    /// <summary>Presses a part of a window by the name of the member that holds it.</summary>
    public void Press<T>(string part)
        where T : Widget
    {
        Until<T>();
        Host.Press(part);
    }

    public void Type<T>(string part, string text)
        where T : Widget
    {
        Until<T>();
        Host.Type(part, text);
    }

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
}
