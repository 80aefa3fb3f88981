/*
 * Moves agents into, out of and between guilds while keeping three things in step: the participant
 * record, the member count of the guild, and the delegation to the guild's validator. Each of the
 * three operations does its checks first, then changes records and delegation through the same
 * repository. They read the block index when coins move, so they need the context of a running
 * action. GuildModule joins a founder through here, and GuildBanModule uses LeaveGuild to expel a
 * member.
 */
namespace Velmora.Module.Guild;

using System.Diagnostics.CodeAnalysis;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

/// <summary>Joining, leaving and moving. Nothing here asks for bans: whoever acts for a player does.</summary>
public static class GuildParticipantModule
{
    /// <summary>
    /// Null means that the agent is in no guild. The record is trusted as it stands, without
    /// checking that the guild still exists.
    /// </summary>
    public static GuildAddress? GetJoinedGuild(this GuildRepository repository, AgentAddress agentAddress) =>
        repository.TryGetGuildParticipant(agentAddress, out var participant) ? participant.GuildAddress : null;

    public static bool TryGetGuildParticipant(
        this GuildRepository repository, AgentAddress agentAddress, [NotNullWhen(true)] out GuildParticipant? guildParticipant) =>
        LookUp.TryGet(() => repository.FindGuildParticipant(agentAddress), out guildParticipant);

    /// <summary>Coins that already wait at the new member's stake are delegated at once.</summary>
    public static GuildRepository JoinGuild(this GuildRepository repository, GuildAddress guildAddress, AgentAddress target)
    {
        // SetGuildParticipant would overwrite the record of the former guild, while that guild's
        // count would still include the agent.
        if (repository.TryGetGuildParticipant(target, out _))
        {
            throw new InvalidOperationException("The signer already joined a guild.");
        }

        var delegator = repository.GetDelegator(target);
        if (!delegator.UnbondingRefs.IsEmpty)
        {
            throw new InvalidOperationException("The signer cannot join guild while unbonding");
        }

        if (new ValidatorRepository(repository).TryGetDelegatee(repository.ActionContext.Signer, out _))
        {
            throw new InvalidOperationException("Validator cannot join a guild.");
        }

        var participant = new GuildParticipant(target, guildAddress, repository);
        var guild = repository.GetGuild(guildAddress);
        repository.SetGuildParticipant(participant);
        // The count must rise together with the new record, because RemoveGuild relies on it to
        // see whether others remain.
        repository.IncreaseGuildMemberCount(guildAddress);
        // The delegator's pool address is where undelegated GuildGold is kept. A zero balance
        // skips Delegate, so joining works without any coins.
        var waiting = repository.GetBalance(delegator.DelegationPoolAddress, Currencies.GuildGold);
        if (waiting.Sign > 0)
        {
            participant.Delegate(guild, waiting, repository.ActionContext.BlockIndex);
        }

        return repository;
    }

    /// <summary>
    /// Also used to expel a banned member, so the agent need not be the signer.
    /// </summary>
    public static GuildRepository LeaveGuild(this GuildRepository repository, AgentAddress agentAddress)
    {
        var guild = repository.GetGuildOfMember(agentAddress, "The signer does not join any guild.");
        // A guild must not lose its master this way; the master's way out is RemoveGuild.
        if (guild.GuildMasterAddress == agentAddress)
        {
            throw new InvalidOperationException("The signer is a guild master. Guild master cannot quit the guild.");
        }

        // Earlier unbonding must be over first. Undelegating the remaining share comes later in
        // this method, after the check.
        if (!repository.GetDelegator(agentAddress).UnbondingRefs.IsEmpty)
        {
            throw new InvalidOperationException("The signer cannot leave guild while unbonding");
        }

        var participant = repository.GetGuildParticipant(agentAddress);
        // The bond is kept with the delegatee of the guild's validator, not with the guild. All of
        // the share is given up, and a member without one skips the step.
        var share = repository.GetBond(repository.GetDelegatee(guild.ValidatorAddress), agentAddress).Share;
        if (share.Sign > 0)
        {
            participant.Undelegate(guild, share, repository.ActionContext.BlockIndex);
        }

        repository.RemoveGuildParticipant(agentAddress);
        return repository.DecreaseGuildMemberCount(guild.Address);
    }

    /// <summary>
    /// Switches guild in one step, so the agent's share is redelegated instead of being undelegated
    /// and delegated anew.
    /// </summary>
    public static GuildRepository MoveGuild(this GuildRepository repository, AgentAddress agentAddress, GuildAddress dstGuildAddress)
    {
        // The source guild has to be read before the participant record is overwritten below,
        // since that record is the only link to it used here.
        var srcGuild = repository.GetGuild(repository.GetGuildParticipant(agentAddress).GuildAddress);
        var dstGuild = repository.GetGuild(dstGuildAddress);
        if (srcGuild.Address == dstGuild.Address)
        {
            throw new InvalidOperationException("The signer cannot move to the same guild.");
        }

        // Without this check the share would be redelegated to a validator that is already
        // tombstoned.
        if (new ValidatorRepository(repository).GetDelegatee(dstGuild.ValidatorAddress).Tombstoned)
        {
            throw new InvalidOperationException("The validator of the guild to move to has been tombstoned.");
        }

        var participant = new GuildParticipant(agentAddress, dstGuildAddress, repository);
        // Replaces the old record under the same agent, so no separate removal is needed.
        repository.SetGuildParticipant(participant);
        // One down and one up keeps the sum over both guilds unchanged.
        repository.DecreaseGuildMemberCount(srcGuild.Address);
        repository.IncreaseGuildMemberCount(dstGuildAddress);
        // The share is looked up at the old guild's validator, because the bond has not moved yet
        // although the participant already names the new guild.
        var share = repository.GetBond(repository.GetDelegatee(srcGuild.ValidatorAddress), agentAddress).Share;
        if (share.Sign > 0)
        {
            participant.Redelegate(srcGuild, dstGuild, share, repository.ActionContext.BlockIndex);
        }

        return repository;
    }
}
