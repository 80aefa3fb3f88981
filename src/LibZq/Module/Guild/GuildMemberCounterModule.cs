/*
 * Counts the members of each guild in one account, keyed by guild address. The counter does not
 * look at the participant records, so code that adds or removes a participant must also call
 * Increase or Decrease, as GuildModule and GuildParticipantModule do.
 */
namespace Velmora.Module.Guild;

using System.Numerics;
using Tagvex.Types;
using Velmora.Model.Guild;
using Velmora.TypedAddress;

public static class GuildMemberCounterModule
{
    /// <summary>
    /// A guild without a record has 0 members; a value that is not an integer throws.
    /// </summary>
    public static BigInteger GetGuildMemberCount(this GuildRepository repository, GuildAddress guildAddress) =>
        repository.Read(Addresses.GuildMemberCounter, guildAddress) switch
        {
            null => 0,
            Integer count => count,
            _ => throw new InvalidOperationException(),
        };

    public static GuildRepository IncreaseGuildMemberCount(this GuildRepository repository, GuildAddress guildAddress) =>
        repository.Change(guildAddress, count => count + 1);

    /// <summary>
    /// A count of 1 goes down to 0, and at 0 it throws, so the stored number does not drop below
    /// zero.
    /// </summary>
    public static GuildRepository DecreaseGuildMemberCount(this GuildRepository repository, GuildAddress guildAddress) =>
        repository.Change(guildAddress, count => count >= 1
            ? count - 1
            : throw new InvalidOperationException("The number of guild member cannot be negative."));

    /// <summary>
    /// The change is worked out before Write is called, so when it throws the stored count stays as
    /// it was.
    /// </summary>
    private static GuildRepository Change(this GuildRepository repository, GuildAddress guildAddress, Func<BigInteger, BigInteger> change)
    {
        var count = repository.Read(Addresses.GuildMemberCounter, guildAddress) is { } stored ? ((Integer)stored).Value : 0;
        repository.Write(Addresses.GuildMemberCounter, guildAddress, new Integer(change(count)));
        return repository;
    }
}
