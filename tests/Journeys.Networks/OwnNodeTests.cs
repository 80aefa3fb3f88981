namespace Velmora.Journeys;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.GameData;
using Velmora.Network;
using Velmora.OwnNode;
using Velmora.StartUp;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

/// <summary>A client with a chain of its own.</summary>
public sealed class OwnNodeTests : IDisposable
{
    private static readonly RoleKeys Keys = RoleKeys.Make();

    private readonly TemporaryFolder _folder = new();
    private readonly PrivateKey _player = new();

    [Theory]
    [InlineData("rocksdb")]
    [InlineData(null)]
    public void Somebody_plays_alone_and_goes_on_later(string? store)
    {
        BeginNetwork();
        CommandLineOptions options = new() { GenesisBlockPath = _folder["genesis"], StoragePath = _folder["chain"], StorageType = store };
        var hero = Addresses.GetAvatarAddress(_player.Address, 0);
        long height;
        using (var client = new Client(_folder.Path))
        {
            var agent = client.Agent;
            List<string> steps = [];
            agent.BootstrapStarted += (_, _) => steps.Add("open");
            agent.TipChanged += (_, tip) => steps.Add($"{tip}");
            agent.PreloadEndedAsync.Add(() =>
            {
                steps.Add("ready");
                return Task.CompletedTask;
            });
            Assert.True(client.Join(options, _player));
            Assert.True(agent.SyncSucceed);
            Assert.Equal(["open", "ready", "0"], steps.Take(3));
            var born = new CreateAvatar { Name = "Hermit" };
            TxId sent = default;
            agent.EnqueueAction(born, id => Task.FromResult((sent = id) != default));
            client.Until(() => client.Done.Contains(born.Id));
            Assert.False(client.Wait(agent.IsTxStagedAsync(sent)));

            // It can be read at once. A block's own state is the one before its actions.
            var state = Assert.IsType<List>(agent.GetState(Addresses.Avatar, hero));
            client.Until(() => client.Wait(agent.GetStateAsync(agent.BlockTipHash, Addresses.Avatar, hero)) is List);
            height = agent.BlockIndex;
            Assert.Equal(state, client.Wait(agent.GetStateAsync(height, Addresses.Avatar, hero)));
            Assert.Equal(state, client.Wait(agent.GetStateBulkAsync(agent.BlockTipStateRootHash, Addresses.Avatar, [hero]))[hero]);
            Assert.Equal("Hermit", client.Wait(agent.GetAvatarStatesAsync([hero, _player.Address]))[hero]!.Name);
            Assert.Equal(Null.Value, agent.GetState(ReservedAddresses.LegacyAccount, hero));
            Assert.Single(client.Wait(agent.GetSheetsHash(agent.BlockTipStateRootHash, [Addresses.GetSheetAddress<WorldSheet>(), hero])));
            agent.EnqueueAction(new HackAndSlash { AvatarAddress = hero, WorldId = 1, StageId = 1 });
        }

        using var later = new Client(_folder.Path);
        Assert.True(later.Join(options, _player));
        Assert.InRange(later.Agent.BlockIndex, height, height + 1);
        later.Until(() => later.Done.Count > 0);
        later.Until(() => later.Wait(later.Agent.GetAvatarStatesAsync([hero]))[hero]!.WorldInformation.IsStageCleared(1));
    }

    /// <summary>On a chain for developers.</summary>
    [Fact]
    public void Nobody_has_to_be_there()
    {
        using var client = new Client(_folder.Path, hasScreens: true);
        BlockManager.ExportBlock(BlockManager.ProposeGenesisBlock(Keys[Role.Node], Keys[Role.Operator].Address), _folder["genesis"]);
        var panel = Widget.Create<Cheat>(activate: true);
        CommandLineOptions options = new()
        {
            GenesisBlockPath = _folder["genesis"], StoragePath = _folder["chain"], AutoPlay = true, Development = true,
            ConsoleSink = true,
        };
        Game.Instance.CurrentZarnId = new(LocalNet.LocalNetHost.ZarnId);
        client.Wait(JoinAsync());
        Game.Instance.SetActionManager();
        Game.Instance.IsInitialized = true;
        var tellsChain = false;
        client.Host.Engine.Services.Log.Written +=
            line => tellsChain |= line.Message.Contains("Starting to propose block", StringComparison.Ordinal);
        List<bool> hasSent = [];
        client.Agent.OnHasOwnTx.Subscribe(hasSent.Add);

        client.Until(() => client.Done.Count == 3);

        Assert.DoesNotContain(Guid.Empty, client.Done);
        Assert.Equal(_player.Address.ToHex()[..8], Game.Instance.States.CurrentAvatarState!.Name);
        Assert.Equal([true, false], hasSent.Take(2));
        client.Until(() => panel.Blocks.Text.Contains($"[{client.Agent.BlockIndex}] {client.Agent.BlockTipHash}", StringComparison.Ordinal));
        Assert.Contains($"-LatestBlock : [{client.Agent.BlockIndex}]", panel.Logs.Text, StringComparison.Ordinal);
        Assert.True(tellsChain);

        // Behind each fight he rests, so no other one is on its way when the agent ends.
        var fights = client.Done.Count;
        client.Until(() => client.Done.Count > fights);
        client.Host.Settle();

        async Task<bool> JoinAsync()
        {
            await await Joining.ConnectAsync(options, _player);
            return true;
        }
    }

    /// <summary>The player is asked whether to load the tree anew.</summary>
    [Fact]
    public void The_chain_of_another_network_is_left_alone()
    {
        CommandLineOptions options = new() { GenesisBlockPath = _folder["genesis"], StoragePath = _folder["chain"] };
        BeginNetwork();
        using (var client = new Client(_folder.Path))
        {
            Assert.True(client.Join(options, _player));
        }

        BeginNetwork();
        using var stranger = new Client(_folder.Path);
        KeyManager.Instance.Initialize(_folder["keys"], DeviceCipher.AesEncrypt, DeviceCipher.AesDecrypt);
        stranger.Host.ExpectError("The genesis block that the given IStore contains does not match");
        stranger.Agent.StartRoutine(stranger.Agent.Initialize(options, _player, _ => Assert.Fail("There is no chain.")));
        stranger.Until(() => Widget.TryFind<IconAndButtonSystem>(out var question) && question.IsActive());
        Assert.Contains("another seed", Widget.Find<IconAndButtonSystem>().UiBySystemType[0].ContentText.Text, StringComparison.Ordinal);
    }

    public void Dispose()
    {
        Serilog.Log.CloseAndFlush();
        _folder.Dispose();
    }

    private void BeginNetwork()
    {
        Keys.Install();
        BlockManager.ExportBlock(Genesis.Propose(Keys, GameDataFolder.Find().ReadTableTexts()), _folder["genesis"]);
    }

    private sealed class Client : IDisposable
    {
        /// <param name="folder">Where everything lies.</param>
        /// <param name="hasScreens">The game follows the chain, as it does for players.</param>
        public Client(string folder, bool hasScreens = false)
        {
            Host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder) with { Streaming = ProgramPaths.Shipped });
            Directory.CreateDirectory(Host.Engine.Services.Paths.Persistent.Path);
            ArtCatalogue.Tell();
            Templates.Register(typeof(Game).Assembly);
            Game.Open(game => Agent = new()
            {
                States = hasScreens ? game.States : Scripted<IAgentStates>.Make().Object,
                Handling = hasScreens ? game.ActionRenderHandler : Scripted<IRenderHandling>.Make().Object,
                ProposerKey = Keys[Role.Node],
                BlockInterval = null,
            });
            Agent.ActionRenderer.EveryRender<GameAction>()
                .Subscribe(evaluation => Done.Add(evaluation.Exception is null ? evaluation.Action.Id : Guid.Empty));
        }

        public TestHost Host { get; }

        public Agent Agent { get; private set; } = null!;

        public List<Guid> Done { get; } = [];

        public bool Join(CommandLineOptions options, PrivateKey key)
        {
            bool? joined = null;
            Agent.StartRoutine(Agent.Initialize(options, key, result => joined = result));
            Until(() => joined is not null);
            return joined!.Value;
        }

        public void Until(Func<bool> condition) => Host.Until(condition, realTime: true);

        public T Wait<T>(Task<T> task)
        {
            Until(() => task.IsCompleted);
            return task.GetAwaiter().GetResult();
        }

        public void Dispose()
        {
            Agent.SceneObject.Destroy();
            Host.Settle();
            Host.Dispose();
        }
    }
}
