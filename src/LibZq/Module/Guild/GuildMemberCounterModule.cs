namespace Velmora.Module.Guild;

using System.Numerics;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.Guild;
using Velmora.TypedAddress;

public static class GuildMemberCounterModule
{
    public static BigInteger GetGuildMemberCount(this GuildRepository repository, GuildAddress guildAddress) =>
        repository.World.GetAccountState(Addresses.GuildMemberCounter).GetState(guildAddress) switch
        {
            null => 0,
            Integer count => count,
            _ => throw new InvalidOperationException(),
        };

    public static GuildRepository IncreaseGuildMemberCount(this GuildRepository repository, GuildAddress guildAddress) =>
        repository.Change(guildAddress, count => count + 1);

    public static GuildRepository DecreaseGuildMemberCount(this GuildRepository repository, GuildAddress guildAddress) =>
        repository.Change(guildAddress, count => count >= 1
            ? count - 1
            : throw new InvalidOperationException("The number of guild member cannot be negative."));

    private static GuildRepository Change(this GuildRepository repository, GuildAddress guildAddress, Func<BigInteger, BigInteger> change)
    {
        repository.UpdateWorld(repository.World.MutateAccount(
            Addresses.GuildMemberCounter,
            account => account.SetState(
                guildAddress,
                new Integer(change(account.GetState(guildAddress) is { } count ? (Integer)count : BigInteger.Zero)))));
        return repository;
    }
}
