namespace Velmora.Journeys;

using System.Net.Http.Json;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Network;
using Velmora.UI;

public class RoadTests
{
    [Fact]
    public Task A_guest_comes_from_the_title_to_the_heroes() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.touchScreenButton);
        player.Press<IntroScreen>(intro => intro.guestButton.Button);
        player.Press<Login>(login => login.slots[0].button);
        Assert.Equal(net.Keys[Role.Guest].Address, player.Game.Agent.Address);
    });

    [Fact]
    public Task A_new_player_gets_a_patron_and_a_hero() => TestPlayer.Play((net, player) =>
    {
        var web = EngineHost.Current.Services.Web;
        var login = web.SendAndWait(WebRequest.Post($"{net.HttpBase}portal/api/auth/login/google", """{"idToken":"Wren"}"""));
        Assert.Contains("accessToken", login.Text, StringComparison.Ordinal);
        var contract = web.SendAndWait(WebRequest.Post(
            $"{net.HttpBase}portal/api/account/mobile/contract/address", $"address={player.Game.Agent.Address}", "application/x-www-form-urlencoded"));
        Assert.Contains("txId", contract.Text, StringComparison.Ordinal);
        player.Until(() => net.Chain.Tip.Index > 1);
        Assert.Null(player.Outcome(ActionManager.Instance.Send(new ApprovePledge { PatronAddress = net.Keys[Role.Patron].Address })).Exception);
        Assert.Null(player.Outcome(ActionManager.Instance.Send(new CreateAvatar { name = "Wren" })).Exception);
        var answer = web.SendAndWait(new($"{net.HttpBase}registry"));
        Assert.Contains("\"id\":\"0x000000000001\"", answer.Text, StringComparison.Ordinal);
        Assert.Equal(3, net.Requests.All.Count);
    });
}
