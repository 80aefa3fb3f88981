namespace Velmora.Journeys;

using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.ApiClient.GraphQL;
using Velmora.Engine;
using Velmora.LocalNet;
using Velmora.Module;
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

    [Fact]
    public Task The_portal_knows_its_players() => TestPlayer.Play((net, player) =>
    {
        var (me, friend) = (player.Game.Agent.Address, new PrivateKey().Address);
        var (mine, theirs) = (Token("Wren"), Token("Fox"));
        var txId = Ask(mine, "account/mobile/contract", $"address={me.ToHex()}&os=android&zarnId={LocalNetHost.ZarnId}").Get("txId");
        player.Until(() => net.Chain.GetNextWorldState()!.GetLegacyState(me.GetPledgeAddress()) is not null);
        Assert.Equal(txId, Ask(mine, "account/mobile/contract", $"address={me.ToHex()}").Get("txId"));
        Assert.Equal(txId, Ask(null, "account/mobile/contract/address", $"address={me.ToHex()}").Get("txId"));
        Assert.Equal((400, "1000"), Ask(mine, "account/mobile/contract", $"address={friend.ToHex()}").Refusal);
        Ask(theirs, "account/mobile/contract", $"address={friend.ToHex()}");

        var again = Login("Wren");
        Assert.Equal(me.ToString(), again.Get("address"));
        Assert.Equal((401, "3001"), Ask(mine, "invitations/mobile/referral").Refusal); // the old token
        var renewed = Ask(null, "auth/mobile/refresh", $"refreshToken={again.Get("refreshToken")}");
        Assert.Equal((401, "3003"), Ask(null, "auth/mobile/refresh", $"refreshToken={again.Get("refreshToken")}").Refusal);

        var code = Ask(theirs, "invitations/mobile/referral").Get("referralCode");
        Assert.Equal((400, "1000"), Ask(theirs, "invitations/mobile/referral", $"referralCode={code}").Refusal); // nobody brings himself
        Assert.Equal(200, Ask(renewed.Get("accessToken"), "invitations/mobile/referral", $"referralCode={code}").Code);
        Assert.Equal((400, "4001"), Ask(renewed.Get("accessToken"), "invitations/mobile/referral", $"referralCode={code}").Refusal);
        player.Until(() => new[] { me, friend }.All(agent => net.Chain.GetNextWorldState()!.GetBalance(agent, Currencies.Crystal) == Currencies.Crystal * 200));
        Assert.DoesNotContain(renewed.Get("accessToken"), JsonSerializer.Serialize(net.Requests.All), StringComparison.Ordinal);

        string Token(string name) => Login(name).Get("accessToken");

        Said Login(string name) => new(EngineHost.Current.Services.Web.SendAndWait(WebRequest.Post($"{net.HttpBase}portal/api/auth/login/google", $$"""{"idToken":"{{name}}"}""")));

        Said Ask(string? token, string path, string? form = null) => new(EngineHost.Current.Services.Web.SendAndWait(new($"{net.HttpBase}portal/api/{path}")
        {
            Method = form is null ? "GET" : "POST",
            Body = form is null ? null : Encoding.UTF8.GetBytes(form),
            Headers = new Dictionary<string, string> { ["Content-Type"] = "application/x-www-form-urlencoded", ["authorization"] = $"Bearer {token}" },
        }));
    });

    private sealed record Said(WebAnswer Answer)
    {
        public int Code => Answer.Code;

        public (int Code, string ResultCode) Refusal => (Code, Get("resultCode"));

        public string Get(string member) => JsonNode.Parse(Answer.Text)![member]!.ToString();
    }
}
