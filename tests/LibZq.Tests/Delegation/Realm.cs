namespace Velmora.Tests.Delegation;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Evidence;
using Tagvex.Types;
using Velmora.Action.Guild;
using Velmora.Action.ValidatorDelegation;
using Velmora.Model.Guild;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Network;
using Velmora.TableData;
using Velmora.Tests.Chains;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

/// <summary>A world with the game's money, in which actions follow one another.</summary>
internal sealed class Realm
{
    public const long UnbondingPeriod = 20;

    public static readonly Currency Gold = Currency.Legacy("QMZ", 2, null);

    public static readonly AgentAddress Patron = new(GameNetwork.Keys[Role.Patron].Address);
    public static readonly AgentAddress GuildOwner = new(GameNetwork.Keys[Role.GuildOwner].Address);

    public static readonly BlockHash SomeBlock = new(Enumerable.Repeat((byte)1, BlockHash.Size).ToArray());

    private int _seed;

    public Realm() => World = new World(MockWorldState.CreateModern(Store))
        .SetLegacyState(Addresses.GoldCurrency, Dictionary.Empty.Add("currency", Gold.Serialize()))
        .SetLegacyState(
            Addresses.GetSheetAddress<StakePolicySheet>(),
            new Text(
                "attr_name,value\nStakeRegularFixedRewardSheet,StakeRegularFixedRewardSheet_V1\n"
                + $"StakeRegularRewardSheet,StakeRegularRewardSheet_V1\nRewardInterval,10\nLockupInterval,{UnbondingPeriod}"))
        .SetDelegationMigrationHeight(0);

    public MemoryKeyValueStore Records { get; } = new();

    public IStateStore Store => field ??= new TrieStateStore(Records);

    public IWorld World { get; set; }

    public long Height { get; set; } = 1;

    public GuildRepository Guilds => new(World, Context(default));

    public ValidatorRepository Validators => new(World, Context(default));

    public static PrivateKey Key(int number) => PrivateKey.FromString($"{number:d64}");

    public static AgentAddress Agent(int number) => new(Key(number).Address);

    public static FungibleAssetValue GuildGold(BigInteger raw) => FungibleAssetValue.FromRawValue(Currencies.GuildGold, raw);

    public static Vote Vote(
        PrivateKey key, BigInteger power, VoteFlag flag = VoteFlag.PreCommit, long height = 0, BlockHash? block = null) =>
        new VoteMetadata(height, 0, block ?? SomeBlock, DateTimeOffset.UnixEpoch, key.PublicKey, power, flag)
            .Sign(flag == VoteFlag.PreCommit ? key : null);

    public IActionContext Context(Address signer, Vote[]? votes = null, EvidenceBase[]? evidence = null, Address miner = default) =>
        new ActionContext(
            signer,
            null,
            miner,
            Height,
            BlockMetadata.CurrentProtocolVersion,
            votes is null or [] ? null : new BlockCommit(votes[0].Height, 0, votes[0].BlockHash, [.. votes]),
            World,
            ++_seed,
            isPolicyAction: votes is not null,
            evidence: evidence);

    public Realm Run(IAction action, Address signer)
    {
        World = action.Execute(Context(signer));
        return this;
    }

    public Realm RunPolicy(IAction action, params Vote[] votes)
    {
        World = action.Execute(Context(default, votes));
        return this;
    }

    public string RefusalOf(IAction action, Address signer) =>
        Record.Exception(() => action.Execute(Context(signer)))?.Message ?? "accepted";

    public Realm Mint(Address address, FungibleAssetValue value)
    {
        World = World.MintAsset(Context(default), address, value);
        return this;
    }

    public FungibleAssetValue Balance(Address address, Currency currency) => World.GetBalance(address, currency);

    /// <summary>Coins at an agent's stake, in both currencies, as after staking.</summary>
    public Realm Stake(Address agent, BigInteger raw) =>
        Mint(StakeState.DeriveAddress(agent), GuildGold(raw))
            .Mint(StakeState.DeriveAddress(agent), FungibleAssetValue.FromRawValue(Gold, (raw / BigInteger.Pow(10, 16)) + 1));

    public PrivateKey AddValidator(int number, int coins = 100)
    {
        var key = Key(number);
        var stake = Currencies.GuildGold * coins;
        Stake(key.Address, stake.RawValue).Run(new PromoteValidator(key.PublicKey, stake), key.Address);
        return key;
    }

    public GuildAddress AddGuild(AgentAddress master, Address validator)
    {
        Run(new MakeGuild(validator), master);
        return Guilds.GetJoinedGuild(master)!.Value;
    }

    public Realm Pledge(Address agent, Address patron, bool isApproved)
    {
        World = World.SetLegacyState(agent.GetPledgeAddress(), new List(patron.Encoded, new Boolean(isApproved), new Text("4")));
        return this;
    }

    public BigInteger ShareOf(Address agent, Address validator) => Guilds.GetBond(Guilds.GetDelegatee(validator), agent).Share;
}
