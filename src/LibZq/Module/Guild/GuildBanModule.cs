/*
 * Keeps a ban list per guild in an account of its own, where a record under an agent's address
 * means banned. Ban and Unban first make sure that the signer is master of a guild and then change
 * that guild's list. RemoveBanList clears a whole list and is the last step of removing a guild in
 * GuildModule.
 */
namespace Velmora.Module.Guild;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Guild;
using Velmora.TypedAddress;

/// <summary>Each guild's list of the agents that it does not want.</summary>
public static class GuildBanModule
{
    /// <summary>
    /// Ban writes true and Unban writes null, so having no record means not banned. A stored false
    /// breaks that rule and throws.
    /// </summary>
    public static bool IsBanned(this GuildRepository repository, GuildAddress guildAddress, Address agentAddress) =>
        repository.Read(Addresses.GetGuildBanAccountAddress(guildAddress), agentAddress) is Boolean banned
        && (banned ? true : throw new InvalidOperationException());

    public static GuildRepository Ban(this GuildRepository repository, AgentAddress signer, AgentAddress target)
    {
        var guild = repository.GetGuildOfMaster(signer, "The signer does not have a guild.");
        if (guild.GuildMasterAddress == target)
        {
            throw new InvalidOperationException("The guild master cannot be banned.");
        }

        // A member is taken out before the ban is written. LeaveGuild throws while the target is
        // unbonding, and then no ban is recorded either. Members of other guilds stay where they
        // are.
        if (repository.GetJoinedGuild(target) == guild.Address)
        {
            repository.LeaveGuild(target);
        }

        repository.Write(Addresses.GetGuildBanAccountAddress(guild.Address), target, new Boolean(true));
        return repository;
    }

    public static GuildRepository Unban(this GuildRepository repository, AgentAddress signer, Address target)
    {
        var guild = repository.GetGuildOfMaster(signer, "The signer does not join any guild.");
        // The check makes a needless unban an error instead of a silent write of nothing.
        if (!repository.IsBanned(guild.Address, target))
        {
            throw new InvalidOperationException("The target is not banned.");
        }

        // Writing null takes the record away, which is the form that IsBanned reads as not banned.
        repository.Write(Addresses.GetGuildBanAccountAddress(guild.Address), target, null);
        return repository;
    }

    public static GuildRepository RemoveBanList(this GuildRepository repository, GuildAddress guildAddress)
    {
        var empty = repository.World.GetEmptyAccount();
        var banListAddress = Addresses.GetGuildBanAccountAddress(guildAddress);
        // A null root means that the list holds nothing, so the world is left as it is.
        if (repository.World.GetAccount(banListAddress).Trie.Root is not null)
        {
            repository.UpdateWorld(repository.World.SetAccount(banListAddress, empty));
        }

        return repository;
    }

    /// <summary>An account cannot be removed from a world, only replaced by one that holds nothing.</summary>
    public static IAccount GetEmptyAccount(this IWorld world)
    {
        // Whatever this account held would turn up in each list that is replaced by it, so its
        // emptiness is checked before it is handed out.
        var account = world.GetAccount(Addresses.EmptyAccountAddress);
        return account.Trie.Root is null
            ? account
            : throw new InvalidOperationException($"The {Addresses.EmptyAccountAddress} account must be empty.");
    }
}
