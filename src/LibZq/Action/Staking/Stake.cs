namespace Velmora.Action;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Helper;
using Velmora.Model.Guild;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.TableData;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

/// <summary>
/// Raises or lowers what an agent has at stake to the given amount, by the terms of today. The money lies at the stake's address with as
/// many guild coins beside it; those of a guild's member are delegated for the guild.
/// </summary>
[ActionType(ActionTypeText)]
public class Stake : GameAction, IStakeV1
{
    private const string ActionTypeText = "stake3";

    public Stake()
    {
    }

    public Stake(BigInteger amount, Address? avatarAddress = null) =>
        (Amount, AvatarAddress) = (amount.Sign >= 0 ? amount : throw new ArgumentOutOfRangeException(nameof(amount)), avatarAddress);

    public BigInteger Amount { get; private set; }

    /// <summary>Gets the rewards that are due until now.</summary>
    public Address? AvatarAddress { get; private set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        Fields(("am", (Integer)Amount), ("saa", AvatarAddress?.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Amount = plainValue["am"].ToBigInteger();
        AvatarAddress = plainValue.TryGetValue("saa", out var address) ? address.ToAddress() : null;
    }

    public override IWorld Execute(IActionContext context)
    {
        var elapsed = Elapsed.Start();
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var signer = context.Signer;
        RefuseMonsterCollection(world, signer);
        if (Amount.Sign < 0)
        {
            throw new ArgumentOutOfRangeException(nameof(Amount), "The amount must be greater than or equal to 0.");
        }

        var addressesHex = GetSignerAndOtherAddressesHex(context, signer);
        Log.Debug("{AddressesHex}Stake exec started", addressesHex);
        var terms = ReadTerms(world);
        var stakeAddress = StakeState.DeriveAddress(signer);
        var gold = world.GetGoldCurrency();
        var staked = world.GetStaked(signer);
        CheckBalance(world, signer, gold, staked, Amount);
        var hasRecord = world.TryGetStakeState(signer, out var stake);
        if (!hasRecord && world.GetBalance(stakeAddress, Currencies.GuildGold).Sign == 0)
        {
            world = Amount.IsZero
                ? throw new StateNullException(ReservedAddresses.LegacyAccount, stakeAddress)
                : ContractNewStake(context, world, stakeAddress, gold * 0, gold * Amount, terms);
        }
        else
        {
            // Coins may come back from a guild after the record is gone.
            world = hasRecord ? Renew(context, world, stakeAddress, stake, addressesHex) : world;
            world = DelegateToGuild(context, world, world.GetBalance(stakeAddress, Currencies.GuildGold));
            world = ContractNewStake(context, world, stakeAddress, staked, gold * Amount, terms);
        }

        Log.Debug("{AddressesHex}Stake Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return world;
    }

    /// <summary>As many guild coins as the amount has QMZ.</summary>
    public static FungibleAssetValue GetGuildCoinFromQMZ(FungibleAssetValue amount) =>
        FungibleAssetValue.Parse(Currencies.GuildGold, amount.GetQuantityString(true));

    internal static void RefuseMonsterCollection(IWorld world, Address signer)
    {
        if (world.GetAgentState(signer) is { } agent
            && world.TryGetLegacyState(MonsterCollectionState.DeriveAddress(signer, agent.MonsterCollectionRound), out Dictionary? _))
        {
            throw new MonsterCollectionExistingException();
        }
    }

    /// <summary>Reads a variant of a table, such as the one that the stake policy names.</summary>
    internal static T ReadTable<T>(IWorld world, string name)
        where T : class, ISheet, new()
    {
        var address = Addresses.GetSheetAddress(name);
        return world.GetLegacyState(address) is null or Null
            ? throw new StateNullException(ReservedAddresses.LegacyAccount, address)
            : world.GetSheets((typeof(T), name)).GetSheet<T>();
    }

    internal static void CheckBalance(IWorld world, Address signer, Currency gold, FungibleAssetValue staked, BigInteger amount)
    {
        var balance = world.GetBalance(signer, gold);
        if (balance + staked < gold * amount)
        {
            throw new NotEnoughFungibleAssetValueException(signer.ToHex(), amount, balance);
        }
    }

    private static IWorld ContractNewStake(
        IActionContext context,
        IWorld world,
        Address stakeAddress,
        FungibleAssetValue stakedAmount,
        FungibleAssetValue targetAmount,
        Contract latestContract)
    {
        var difference = targetAmount - stakedAmount;
        if (difference.Sign > 0)
        {
            var coins = GetGuildCoinFromQMZ(difference);
            world = world.TransferAsset(context, context.Signer, stakeAddress, difference).MintAsset(context, stakeAddress, coins);
            world = DelegateToGuild(context, world, coins);
        }
        else if (difference.Sign < 0)
        {
            world = Release(context, world, stakeAddress, -difference, all: targetAmount.Sign == 0);
        }

        return targetAmount.Sign == 0 && difference.Sign < 0
            ? world.RemoveLegacyState(stakeAddress)
            : world.SetLegacyState(stakeAddress, new StakeState(latestContract, context.BlockIndex).Serialize());
    }

    private static IWorld DelegateToGuild(IActionContext context, IWorld world, FungibleAssetValue coins)
    {
        var guilds = new GuildRepository(world, context);
        if (coins.Sign <= 0 || !guilds.TryGetGuildParticipant(context.GetAgentAddress(), out var member))
        {
            return world;
        }

        member.Delegate(guilds.GetGuild(member.GuildAddress), coins, context.BlockIndex);
        return guilds.World;
    }

    /// <summary>A member of a guild gets its money when the time of unbonding is over, all others at once.</summary>
    private static IWorld Release(IActionContext context, IWorld world, Address stakeAddress, FungibleAssetValue decrease, bool all)
    {
        var coins = GetGuildCoinFromQMZ(decrease);
        var guilds = new GuildRepository(world, context);
        if (!guilds.TryGetGuildParticipant(context.GetAgentAddress(), out var member))
        {
            return world.TransferAsset(context, stakeAddress, context.Signer, decrease).BurnAsset(context, stakeAddress, coins);
        }

        var guild = guilds.GetGuild(member.GuildAddress);
        var delegatee = guilds.GetDelegatee(guild.ValidatorAddress);
        member.Undelegate(guild, all ? guilds.GetBond(delegatee, context.Signer).Share : delegatee.ShareFromFAV(coins), context.BlockIndex);
        return guilds.World;
    }

    /// <summary>Pays what is due, and brings an older stake to the present form.</summary>
    private IWorld Renew(IActionContext context, IWorld world, Address stakeAddress, StakeState stake, string addressesHex)
    {
        world = context.BlockIndex >= stake.ClaimableBlockIndex ? ClaimReward(context, world, stakeAddress, stake, addressesHex) : world;
        return stake.StateVersion != 2 ? world
            : StakeStateUtils.TryMigrateV2ToV3(context, world, stakeAddress, stake, out var migrated) ? migrated.World
            : throw new InvalidOperationException("Failed to migration. Unexpected situation.");
    }

    /// <summary>The terms of new stakes, which also say how small a stake may be.</summary>
    private Contract ReadTerms(IWorld world)
    {
        var policy = ReadTable<StakePolicySheet>(world, nameof(StakePolicySheet));
        var minimum = ReadTable<StakeRegularRewardSheet>(world, policy.StakeRegularRewardSheetValue).Values.Min(row => row.RequiredGold);
        return Amount.IsZero || Amount >= minimum
            ? new Contract(policy)
            : throw new ArgumentOutOfRangeException(nameof(Amount), $"The amount must be greater than or equal to {minimum}.");
    }

    /// <summary>
    /// A slash can leave less than the first level of rewards asks for. Who has quit a guild waits for the coins,
    /// and for the reward with them.
    /// </summary>
    private static bool EarnsNothing(IActionContext context, IWorld world, Contract contract)
    {
        var staked = world.GetStaked(context.Signer);
        var rewards = world.GetSheets((typeof(StakeRegularRewardSheet), contract.StakeRegularRewardSheetTableName))
            .GetSheet<StakeRegularRewardSheet>();
        return staked < staked.Currency * rewards.Values.Min(row => row.RequiredGold)
            && new GuildRepository(world, context).GetDelegator(context.Signer).UnbondingRefs.IsEmpty;
    }

    /// <summary>Validators have rewards of their own.</summary>
    private IWorld ClaimReward(IActionContext context, IWorld world, Address stakeAddress, StakeState stake, string addressesHex)
    {
        if (new ValidatorRepository(world, context).TryGetDelegatee(context.Signer, out _) || EarnsNothing(context, world, stake.Contract))
        {
            return world;
        }

        var avatarAddress = AvatarAddress ?? throw new InvalidOperationException("For non-validators, AvatarAddress is required.");
        return world.TryGetAvatarState(context.Signer, avatarAddress, out var avatar)
            ? ClaimStakeReward.Claim(world, context, avatarAddress, stakeAddress, avatar, stake)
            : throw new FailedLoadStateException(ActionTypeText, addressesHex, typeof(AvatarState), avatarAddress);
    }
}
