namespace Velmora.Journeys;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.Network;
using Velmora.OwnNode;
using Velmora.TableData;
using Velmora.Tests;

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
            Assert.True(client.Join(options, _player));
            var agent = client.Agent;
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

    [Fact]
    public void Nobody_has_to_be_there()
    {
        BeginNetwork();
        using var client = new Client(_folder.Path);
        Assert.True(client.Join(new() { GenesisBlockPath = _folder["genesis"], StoragePath = _folder["chain"], AutoPlay = true }, _player));

        client.Until(() => client.Done.Count == 3);

        Assert.DoesNotContain(Guid.Empty, client.Done);
    }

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
        stranger.Host.ExpectError("The genesis block that the given IStore contains does not match");
        Assert.False(stranger.Join(options, _player));
    }

    public void Dispose() => _folder.Dispose();

    private void BeginNetwork()
    {
        Keys.Install();
        BlockManager.ExportBlock(Genesis.Propose(Keys, GameDataFolder.Find().ReadTableTexts()), _folder["genesis"]);
    }

    private sealed class Client : IDisposable
    {
        public Client(string folder)
        {
            Host = TestHost.Start(options => options.Paths = ProgramPaths.Below(folder) with { Streaming = ProgramPaths.Shipped });
            Directory.CreateDirectory(Host.Engine.Services.Paths.Persistent.Path);
            Agent = new()
            {
                States = Scripted<IAgentStates>.Make().Object,
                Handling = Scripted<IRenderHandling>.Make().Object,
                ProposerKey = Keys[Role.Node],
                BlockInterval = null,
            };
            Scene.Place(new("Game", Agent));
            Agent.ActionRenderer.EveryRender<GameAction>()
                .Subscribe(evaluation => Done.Add(evaluation.Exception is null ? evaluation.Action.Id : Guid.Empty));
        }

        public TestHost Host { get; }

        public Agent Agent { get; }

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
