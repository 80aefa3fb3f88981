namespace Velmora.Tools.Timeline;

using System.Globalization;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.Action.ValidatorDelegation;
using Velmora.Blockchain;
using Velmora.GameData;
using Velmora.LocalNet;
using Velmora.Network;
using ActionContext = Libzarn.Action.ActionContext;

/// <summary>The state of a player's own network while he plays. Moves are computed one after another, without blocks around them.</summary>
internal sealed class Realm(int seed)
{
    private const int SecondsOfBlock = 3;

    /// <summary>Of all realms. They lie in memory.</summary>
    public static readonly TrieStateStore States = new(new MemoryKeyValueStore());

    private static readonly LocalNetOptions Options = new();
    private static readonly RoleKeys House = new(Enum.GetValues<Role>().ToDictionary(role => role, role => KeyOf(1 + (int)role)));
    private static readonly Lazy<IWorld> Young = new(() =>
    {
        NativeCrypto.Install();
        House.Install();
        var genesis = Genesis.Propose(House, GameDataFolder.Find().ReadTableTexts());
        return new World(LocalChain.Open(new MemoryStore(), States, genesis).GetNextWorldState()!);
    });

    private static readonly BlockHash LocalBlock = new(new byte[BlockHash.Size]);

    private readonly Libzarn.Action.Random _random = new(seed);
    private long _shared = Options.Warmup;

    public static long Purse => Options.Purse;

    public IWorld World { get; private set; } = Young.Value;

    /// <summary>Time that was played.</summary>
    public double Seconds { get; set; }

    public long Height => Options.Warmup + ((long)Seconds / SecondsOfBlock);

    public static PrivateKey KeyOf(int number) => PrivateKey.FromString(number.ToString("d64", CultureInfo.InvariantCulture));

    public static Address AddressOf(Role role) => House[role].Address;

    /// <summary>Draws for those who play.</summary>
    public int Draw(int upperBound) => _random.Next(upperBound);

    /// <summary>The new coins of all blocks since the last time, shared by what is saved now.</summary>
    public void ShareNewCoins()
    {
        for (; _shared < Height; _shared++)
        {
            World = RewardGold.GenesisGoldDistribution(Context(default, _shared + 1, _random.Next()), World);
        }

        var node = House[Role.Node];
        var power = World.GetValidatorSet().TotalPower;
        var vote = new VoteMetadata(Height, 0, LocalBlock, DateTimeOffset.UnixEpoch, node.PublicKey, power, VoteFlag.PreCommit).Sign(node);
        World = new AllocateReward().Execute(Context(node.Address, Height, _random.Next(), new(Height, 0, LocalBlock, [vote])));
    }

    public void Do(Role role, IAction action) => Do(AddressOf(role), action);

    /// <summary>The transaction in which the last move would have stood.</summary>
    public TxId LastTx { get; private set; }

    public void Do(Address signer, IAction action)
    {
        var id = new byte[32];
        _random.NextBytes(id);
        LastTx = new(id);
        World = action.Execute(Context(signer, Height, _random.Next()));
    }

    /// <summary>What would come of a move in this world, with this luck. Nothing of it stays.</summary>
    public IWorld Foresee(IWorld world, Address signer, IAction action, int luck) =>
        action.Execute(Context(signer, Height, luck, before: world));

    public void Change(Func<IWorld, IWorld> change) => World = change(World);

    private ActionContext Context(Address signer, long height, int luck, BlockCommit? lastCommit = null, IWorld? before = null) =>
        new(
            signer, LastTx, default, height, BlockMetadata.CurrentProtocolVersion, lastCommit, before ?? World, luck,
            isPolicyAction: false);
}
