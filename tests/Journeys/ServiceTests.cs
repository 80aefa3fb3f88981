namespace Velmora.Journeys;

using GeneratedApiNamespace.ArenaServiceClient;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.ApiClient;
using Velmora.ApiClient.GraphQL;
using Velmora.Dispatch;
using Velmora.LiveAssets;
using Velmora.LocalNet;
using Velmora.Network;

/// <summary>Each service as the client asks it, over real connections.</summary>
public class ServiceTests
{
    [Fact]
    public Task Nodes_tell_what_is_on_the_chain() => TestPlayer.Play((net, player) =>
    {
        QuillmoorAPIClient node = new("http://127.0.0.1/graphql"), data = new($"{net.HttpBase}dp/graphql");
        var me = player.Game.Agent.Address;
        Assert.Equal(net.Chain.Tip.Hash.ToString(), player.Wait(node.QueryNodeTipIndex()));
        Assert.Equal(1, player.Wait(node.QueryNodeAppProtocolVersionAsync()));
        Assert.Equal(net.Chain[1].Hash, player.Wait(data.GetBlockHashAsync(1)));
        Assert.Equal(new(null, new(null, false, 0)), player.Wait(node.QueryAgentAndPledgeAsync(me)));

        player.MakeHero(net, "Wren");
        var known = player.Wait(node.QueryAgentAndPledgeAsync(me))!;
        Assert.Equal((net.Keys[Role.Patron].Address, true), (known.Pledge!.PatronAddress, known.Pledge.Approved));
        var hero = Assert.Single(known.Agent!.AvatarStates!);
        Assert.Equal((Addresses.GetAvatarAddress(me, 0).ToString(), "Wren", 1), (hero.Address, hero.Name, hero.Level));
        Assert.Equal([hero], player.Wait(node.QueryAvatarsByAgentAddressAsync(me)));
        Assert.Empty(player.Wait(data.GetCustomEquipmentCraftIconCountAsync())!.customEquipmentCraftIconCount!);

        player.Host.ExpectError("Nobody knows of gold.");
        Assert.Null(player.Wait(node.GetObjectAsync<object>("query { gold }")));
    });
}
