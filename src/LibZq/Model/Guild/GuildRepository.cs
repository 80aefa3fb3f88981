/*
 * Reads and writes guilds, their participants and the guild side of delegation in the world state.
 * Find methods return null when nothing is stored, Get methods for guilds and participants turn
 * that null into an exception, and Set and Remove methods write the encoded value or null under
 * the same key. Delegatees and delegators are rebuilt around their metadata, and only that
 * metadata is written back. Changes that also touch validators go through OnValidatorSide, which
 * carries the world over and back.
 */
namespace Velmora.Model.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Delegation;
using Velmora.Model.Stake;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

/// <summary>
/// The delegatee account and its metadata account are one address, and so are the two of the
/// delegator.
/// </summary>
public sealed class GuildRepository(IWorld world, IActionContext actionContext)
    : DelegationRepository<GuildRepository, GuildDelegatee, GuildDelegator>(
        world,
        actionContext,
        delegateeAccountAddress: Addresses.GuildDelegateeMetadata,
        delegatorAccountAddress: Addresses.GuildDelegatorMetadata,
        delegateeMetadataAccountAddress: Addresses.GuildDelegateeMetadata,
        delegatorMetadataAccountAddress: Addresses.GuildDelegatorMetadata,
        bondAccountAddress: Addresses.GuildBond,
        unbondLockInAccountAddress: Addresses.GuildUnbondLockIn,
        rebondGraceAccountAddress: Addresses.GuildRebondGrace,
        unbondingSetAccountAddress: Addresses.GuildUnbondingSet,
        rewardBaseAccountAddress: Addresses.GuildRewardBase,
        lumpSumRewardsRecordAccountAddress: Addresses.GuildLumpSumRewardsRecord)
{
    /// <summary>
    /// Starts from the world that the other repository holds at this moment; its later changes do
    /// not arrive here by themselves.
    /// </summary>
    public GuildRepository(IDelegationRepository repository)
        : this(repository.World, repository.ActionContext)
    {
    }

    public override GuildDelegatee GetDelegatee(Address address) => new(address, this);

    /// <summary>Whoever has never delegated gets a new delegator, which pays from its stake.</summary>
    public override GuildDelegator GetDelegator(Address address) => new(
        FindDelegatorMetadata(address) ?? new(address, DelegatorAccountAddress, StakeState.DeriveAddress(address), address), this);

    /// <summary>
    /// Gives it first what has come free until now. A delegatee that was read before would bring the references to that back.
    /// </summary>
    public GuildDelegator GetReleasedDelegator(Address address, long height)
    {
        // The object that does the release is dropped and the delegator is read again, so the
        // caller works on what is stored after the release.
        GetDelegator(address).ReleaseUnbondings(height);
        return GetDelegator(address);
    }

    public override void SetDelegatee(GuildDelegatee delegatee) => SetDelegateeMetadata(delegatee.Metadata);

    public override void SetDelegator(GuildDelegator delegator) => SetDelegatorMetadata(delegator.Metadata);

    public Guild GetGuild(GuildAddress guildAddress) =>
        FindGuild(guildAddress) ?? throw new FailedLoadStateException("Guild does not exist.");

    public void SetGuild(Guild guild) => Write(Addresses.Guild, guild.Address, guild.Encoded);

    /// <summary>
    /// Writing null under the guild's key makes FindGuild return null and GetGuild throw from then
    /// on.
    /// </summary>
    public void RemoveGuild(GuildAddress guildAddress) => Write(Addresses.Guild, guildAddress, null);

    public GuildParticipant GetGuildParticipant(AgentAddress agentAddress) =>
        FindGuildParticipant(agentAddress) ?? throw new FailedLoadStateException("Guild participant does not exist.");

    public void SetGuildParticipant(GuildParticipant guildParticipant) =>
        Write(Addresses.GuildParticipant, guildParticipant.Address, guildParticipant.Encoded);

    public void RemoveGuildParticipant(AgentAddress agentAddress) => Write(Addresses.GuildParticipant, agentAddress, null);

    /// <summary>
    /// The address is not taken from the stored value but passed in again from the key.
    /// </summary>
    internal Guild? FindGuild(GuildAddress guildAddress) =>
        Read(Addresses.Guild, guildAddress) is { } stored ? new(guildAddress, stored, this) : null;

    internal GuildParticipant? FindGuildParticipant(AgentAddress agentAddress) =>
        Read(Addresses.GuildParticipant, agentAddress) is { } stored ? new(agentAddress, stored, this) : null;

    /// <summary>Does the other half of the books, and goes on from the world that it leaves.</summary>
    internal void OnValidatorSide(Action<ValidatorRepository> change)
    {
        // The change must write through the repository it is given. What it wrote to this one
        // meanwhile would be replaced by the validators' world. If it throws, UpdateWorld is not
        // reached.
        var validators = new ValidatorRepository(this);
        change(validators);
        UpdateWorld(validators.World);
    }
}
