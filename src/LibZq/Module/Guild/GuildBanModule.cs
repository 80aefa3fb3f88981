namespace Velmora.Module.Guild;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.Guild;
using Velmora.TypedAddress;

/// <summary>Each guild's list of the agents that it does not want.</summary>
public static class GuildBanModule
{
    public static bool IsBanned(this GuildRepository repository, GuildAddress guildAddress, Address agentAddress) =>
        repository.World.GetAccountState(Addresses.GetGuildBanAccountAddress(guildAddress)).GetState(agentAddress) is Boolean banned
        && (banned ? true : throw new InvalidOperationException());

    public static GuildRepository Ban(this GuildRepository repository, AgentAddress signer, AgentAddress target)
    {
        var guild = repository.GetGuildOfMaster(signer, "The signer does not have a guild.");
        if (guild.GuildMasterAddress == target)
        {
            throw new InvalidOperationException("The guild master cannot be banned.");
        }

        if (repository.GetJoinedGuild(target) == guild.Address)
        {
            repository.LeaveGuild(target);
        }

        return repository.ChangeBanList(guild.Address, banList => banList.SetState(target, new Boolean(true)));
    }

    public static GuildRepository Unban(this GuildRepository repository, AgentAddress signer, Address target)
    {
        var guild = repository.GetGuildOfMaster(signer, "The signer does not join any guild.");
        return repository.IsBanned(guild.Address, target)
            ? repository.ChangeBanList(guild.Address, banList => banList.RemoveState(target))
            : throw new InvalidOperationException("The target is not banned.");
    }

    /// <summary>Members who come by themselves must be welcome.</summary>
    public static GuildRepository RefuseBanned(this GuildRepository repository, GuildAddress guildAddress, AgentAddress agentAddress) =>
        repository.IsBanned(guildAddress, agentAddress)
            ? throw new InvalidOperationException("The signer is banned from the guild.")
            : repository;

    public static GuildRepository RemoveBanList(this GuildRepository repository, GuildAddress guildAddress)
    {
        var empty = repository.World.GetEmptyAccount();
        return repository.World.GetAccount(Addresses.GetGuildBanAccountAddress(guildAddress)).Trie.Root is null
            ? repository
            : repository.ChangeBanList(guildAddress, _ => empty);
    }

    /// <summary>An account cannot be removed from a world, only replaced by one that holds nothing.</summary>
    public static IAccount GetEmptyAccount(this IWorld world)
    {
        var account = world.GetAccount(Addresses.EmptyAccountAddress);
        return account.Trie.Root is null
            ? account
            : throw new InvalidOperationException($"The {Addresses.EmptyAccountAddress} account must be empty.");
    }

    private static GuildRepository ChangeBanList(
        this GuildRepository repository, GuildAddress guildAddress, Func<IAccount, IAccount> change)
    {
        repository.UpdateWorld(repository.World.MutateAccount(Addresses.GetGuildBanAccountAddress(guildAddress), change));
        return repository;
    }
}
