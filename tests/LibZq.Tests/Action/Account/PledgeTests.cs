/*
 * Follows a pledge from its creation by the operator to its end, and with it the membership in the
 * patron's guild. The steps build on one Realm, whose World each successful action replaces, so
 * their order matters: the first pledge must found the guild before the second agent can join it.
 */
namespace Velmora.Tests.Action.Account;

using Velmora.Action;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Tests.Delegation;

public class PledgeTests
{
    /// <summary>The first pledge founds the house's guild with the block's miner; later ones join it.</summary>
    [Fact]
    public void Whom_the_house_supports_joins_its_guild()
    {
        var operatorAddress = Realm.Agent(31);
        var first = Realm.Agent(32);
        var second = Realm.Agent(33);
        var realm = new Realm();
        var miner = realm.AddValidator(1).Address;
        realm.World = realm.World.SetLegacyState(Addresses.Admin, new AdminState(operatorAddress, 100).Serialize());
        realm.Mint(Realm.Patron, Currencies.Zida * 7);

        // Each pair must name an agent and the pledge address derived from that agent; another
        // agent's address is refused.
        var elsewhere = new CreatePledge { PatronAddress = Realm.Patron, Zida = 3, AgentAddresses = [(first, second)] };
        Assert.EndsWith($"is not where the pledge of {first.Value} stands.", realm.RefusalOf(elsewhere, operatorAddress));
        // The action is executed directly, not through realm.Run, so that the wrapped context can
        // record what is drawn from it and in which order.
        var context = new WatchedContext(realm.Context(operatorAddress, miner: miner));
        realm.World = new CreatePledge
        {
            PatronAddress = Realm.Patron, Zida = 3, AgentAddresses = [(first, first.Value.GetPledgeAddress())],
        }.Execute(context);

        var guild = realm.Guilds.GetJoinedGuild(Realm.GuildOwner);
        Assert.Equal(["new source", "20 bytes"], context.Drawn);
        Assert.Equal(miner, realm.Guilds.GetGuild(guild!.Value).ValidatorAddress);
        Assert.Equal(guild, realm.Guilds.GetJoinedGuild(first));
        Assert.Equal(Currencies.Zida * 3, realm.Balance(first, Currencies.Zida));

        realm.Run(new RequestPledge { AgentAddress = second, RefillZida = 4 }, Realm.Patron)
            .Run(new ApprovePledge { PatronAddress = Realm.Patron }, second);
        Assert.Equal(guild, realm.Guilds.GetJoinedGuild(second));

        // Ending the pledge returns the first agent's 3 coins. The patron's sum is 7 - 3 - 1 + 3 =
        // 6, where the 1 went with the second pledge.
        realm.Run(new EndPledge { AgentAddress = first }, Realm.Patron);
        Assert.Equal(
            (Currencies.Zida * 6, Currencies.Zida * 0),
            (realm.Balance(Realm.Patron, Currencies.Zida), realm.Balance(first, Currencies.Zida)));
    }
}
