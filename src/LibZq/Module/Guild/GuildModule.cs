/*
 * Creates, removes and looks up guilds, and works out how much an agent has delegated or staked.
 * Changes run on a GuildRepository made from the world and the running action's context, and the
 * signer comes from that context. MakeGuild ends by joining its founder through
 * GuildParticipantModule, and RemoveGuild undoes the participant, the counter, the guild and the
 * ban list. The queries on a world state build a repository for reading only, with a context that
 * throws when asked. Amounts are derived from shares and, for stakes, converted to the gold
 * currency.
 */
namespace Velmora.Module.Guild;

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.Model.Stake;
using Velmora.Module.ValidatorDelegation;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

public static class GuildModule
{
    public static GuildRepository GetGuildRepository(this IWorld world, IActionContext context) => new(world, context);

    public static bool TryGetGuild(this GuildRepository repository, GuildAddress guildAddress, [NotNullWhen(true)] out Guild? guild) =>
        LookUp.TryGet(() => repository.FindGuild(guildAddress), out guild);

    /// <summary>
    /// The signer becomes master and first member. The checks run before the first write, so a
    /// refused request leaves the repository unchanged up to JoinGuild, which has checks of its
    /// own.
    /// </summary>
    public static GuildRepository MakeGuild(this GuildRepository repository, GuildAddress guildAddress, Address validatorAddress)
    {
        var signer = repository.ActionContext.GetAgentAddress();
        if (repository.GetJoinedGuild(signer) is not null)
        {
            throw new InvalidOperationException("The signer already has a guild.");
        }

        // The address comes from the caller, and SetGuild on one in use would replace the guild
        // that is there.
        if (repository.TryGetGuild(guildAddress, out _))
        {
            throw new InvalidOperationException("Duplicated guild address. Please retry.");
        }

        var validators = new ValidatorRepository(repository);
        if (!validators.TryGetDelegatee(validatorAddress, out _))
        {
            throw new InvalidOperationException("The validator does not exist.");
        }

        // A validator is chosen by a guild but may not found one, so the signer must not be a
        // delegatee on the validator side.
        if (validators.TryGetDelegatee(signer, out _))
        {
            throw new InvalidOperationException("Validator cannot make a guild.");
        }

        // The guild has to be saved before JoinGuild, which loads it again by its address.
        repository.SetGuild(new Guild(guildAddress, signer, validatorAddress, repository));
        return repository.JoinGuild(guildAddress, signer);
    }

    /// <summary>
    /// Works only for a master who is the last member and has nothing bonded or unbonding. The
    /// agent is taken from the context, not from an argument.
    /// </summary>
    public static GuildRepository RemoveGuild(this GuildRepository repository)
    {
        var signer = repository.ActionContext.GetAgentAddress();
        var guild = repository.GetGuildOfMaster(signer, "The signer does not join any guild.");
        // The master is counted too, so 1 means that nobody else is left.
        if (repository.GetGuildMemberCount(guild.Address) > 1)
        {
            throw new InvalidOperationException("There are remained participants in the guild.");
        }

        if (!repository.GetDelegator(signer).UnbondingRefs.IsEmpty)
        {
            throw new InvalidOperationException("The signer cannot remove guild while unbonding");
        }

        // A positive share would remain as a bond without a guild, so the master has to give it up
        // beforehand.
        if (repository.GetBond(repository.GetDelegatee(guild.ValidatorAddress), signer).Share.Sign > 0)
        {
            throw new InvalidOperationException("The signer has a bond with the validator.");
        }

        // LeaveGuild refuses a guild master, so the participant record and the member count are
        // cleared by hand here.
        repository.RemoveGuildParticipant(signer);
        repository.DecreaseGuildMemberCount(guild.Address);
        repository.RemoveGuild(guild.Address);
        // The ban list lives in its own account and would outlast the guild if it were not cleared
        // as well.
        return repository.RemoveBanList(guild.Address);
    }

    /// <summary>The agent's shares of the one delegatee that it has; without any, or with more, it fails.</summary>
    public static (BigInteger Share, BigInteger TotalShares, FungibleAssetValue TotalDelegated) GetDelegationInfo(
        this GuildRepository repository, Address agentAddress)
    {
        // Single throws unless there is exactly one delegatee, so callers that may meet another
        // number must check first, as GetStaked does.
        var delegatee = repository.GetDelegatee(repository.GetDelegator(agentAddress).Delegatees.Single());
        return (repository.GetBond(delegatee, agentAddress).Share, delegatee.TotalShares, delegatee.TotalDelegated);
    }

    /// <summary>
    /// Can be used outside an action, since nothing is written and the context is not needed.
    /// </summary>
    public static (BigInteger Share, BigInteger TotalShares, FungibleAssetValue TotalDelegated) GetDelegationInfo(
        this IWorldState worldState, Address agentAddress) => worldState.ForReading().GetDelegationInfo(agentAddress);

    /// <summary>
    /// When one holder owns all shares the total is returned without any division. This also covers
    /// 0 of 0 shares, where Portion would be given a total of zero.
    /// </summary>
    public static FungibleAssetValue FAVFromShare(BigInteger share, BigInteger totalShares, FungibleAssetValue totalDelegated) =>
        share == totalShares ? totalDelegated : totalDelegated.Portion(share, totalShares);

    /// <summary>The coins that an agent has delegated to the one delegatee that it has.</summary>
    public static FungibleAssetValue GetDelegated(this IWorldState worldState, Address agentAddress)
    {
        var (share, totalShares, totalDelegated) = worldState.GetDelegationInfo(agentAddress);
        return FAVFromShare(share, totalShares, totalDelegated);
    }

    /// <summary>The coins that an agent has delegated to all of its delegatees together.</summary>
    internal static FungibleAssetValue GetDelegated(this GuildRepository repository, GuildDelegator delegator) => delegator.Delegatees
        .Select(repository.GetDelegatee)
        .Aggregate(Currencies.GuildGold * 0, (sum, delegatee) =>
            sum + FAVFromShare(repository.GetBond(delegatee, delegator.Address).Share, delegatee.TotalShares, delegatee.TotalDelegated));

    /// <summary>What an agent has at stake, in the main currency; for a validator beside its guild only what is not delegated.</summary>
    public static FungibleAssetValue GetStaked(this IWorldState worldState, Address agentAddress)
    {
        var goldCurrency = worldState.GetGoldCurrency();
        var stakeAddress = StakeState.DeriveAddress(agentAddress);
        // Stakes up to version 2 are held in the gold currency at the stake address, so that
        // balance is the whole answer. Later ones, and agents without a stake state, go on to the
        // GuildGold path below.
        if (worldState.TryGetStakeState(agentAddress, out var stakeState) && stakeState.StateVersion <= 2)
        {
            return worldState.GetBalance(stakeAddress, goldCurrency);
        }

        // GuildGold lying at the stake address is not delegated yet, so it is counted apart from
        // the shares.
        var coins = worldState.GetBalance(stakeAddress, Currencies.GuildGold);
        // The count is checked because GetDelegated fails on none or several delegatees. The sum
        // is built in GuildGold and converted once at the end; what is too small for the gold
        // currency is dropped.
        return ConvertCurrency(
            worldState.ForReading().GetDelegator(agentAddress).Delegatees.Count == 1
                ? coins + worldState.GetDelegated(agentAddress)
                : coins,
            goldCurrency).TargetFAV;
    }

    /// <summary>The quantity of an amount in another currency, and what is too small for that one.</summary>
    public static (FungibleAssetValue TargetFAV, FungibleAssetValue Remainder) ConvertCurrency(
        FungibleAssetValue sourceFAV, Currency targetCurrency)
    {
        var source = sourceFAV.Currency;
        if (targetCurrency.DecimalPlaces >= source.DecimalPlaces)
        {
            // Going from 2 to 18 decimal places multiplies the raw value by 10^16, so nothing is
            // lost and the remainder is zero. With equal places the factor is 1.
            var multiplier = BigInteger.Pow(10, targetCurrency.DecimalPlaces - source.DecimalPlaces);
            return (FungibleAssetValue.FromRawValue(targetCurrency, sourceFAV.RawValue * multiplier), new(targetCurrency));
        }

        // Going from 18 to 2 places divides by 10^16: 1.239 has the raw value 1239 * 10^15, which
        // gives the quotient 123, read as 1.23, and a remainder of 0.009 in the source currency.
        var (quotient, remainder) = sourceFAV.DivRem(BigInteger.Pow(10, source.DecimalPlaces - targetCurrency.DecimalPlaces));
        // The quotient still carries the source currency, so only its raw value is taken over into
        // the target.
        return (FungibleAssetValue.FromRawValue(targetCurrency, quotient.RawValue), remainder);
    }

    /// <summary>The guild that the agent is master of.</summary>
    internal static Guild GetGuildOfMaster(this GuildRepository repository, AgentAddress agentAddress, string noGuildMessage)
    {
        var guild = repository.GetGuildOfMember(agentAddress, noGuildMessage);
        // A participant record proves membership only; the master is named in the guild itself.
        return guild.GuildMasterAddress == agentAddress
            ? guild
            : throw new InvalidOperationException("The signer is not a guild master.");
    }

    /// <summary>
    /// Tells two failures apart: the agent has no guild, reported in the caller's words, or its
    /// record points to a guild that cannot be found.
    /// </summary>
    internal static Guild GetGuildOfMember(this GuildRepository repository, AgentAddress agentAddress, string noGuildMessage)
    {
        var guildAddress = repository.GetJoinedGuild(agentAddress) ?? throw new InvalidOperationException(noGuildMessage);
        return repository.TryGetGuild(guildAddress, out var guild)
            ? guild
            : throw new InvalidOperationException("There is no such guild.");
    }

    /// <summary>
    /// A state that already is a world is used directly, and another one is wrapped in a new World.
    /// The result suits lookups only: code that reads the signer or block index through it throws.
    /// </summary>
    private static GuildRepository ForReading(this IWorldState worldState) =>
        new(worldState as IWorld ?? new World(worldState), new HallowActionContext());
}
