namespace Velmora.Journeys;

using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Module;
using Velmora.Network;
using Velmora.State;
using Velmora.UI;

public class RoadTests
{
    [Fact]
    public Task With_the_mouse_and_a_name_a_newcomer_makes_a_hero_and_finds_him_in_the_village_the_next_day() =>
        TestPlayer.PlayFromTitle((net, player) =>
        {
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Press<Synopsis>(story => story.SkipButton);
            player.Press<Login>(heroes => heroes.Slots[0].Button);
            player.Type<LoginDetail>(hero => hero.NickName, "Wren");
            player.Press<LoginDetail>(hero => hero.SubmitButton);
            player.Until<LobbyMenu>();
            var account = player.Game.Agent.Address;
            var address = States.Instance.CurrentAvatarState!.Address;
            Assert.NotEmpty(net.Chain.GetNextWorldState()!.GetAvatarState(address)!.Name);

            player.StartAgain();
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Until<LobbyMenu>();
            Assert.Equal((account, address), (player.Game.Agent.Address, States.Instance.CurrentAvatarState!.Address));
        }, isAtRealPace: true);

    [Fact]
    public Task A_guest_looks_around_with_the_key_of_all_guests() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.GuestButton);
        player.Press<ConfirmPopup>(question => question.ButtonYes);
        player.Until<Synopsis>();
        Assert.Equal(net.Keys[Role.Guest].Address, player.Game.Agent.Address);
    }, guests: true);

    [Fact]
    public Task A_new_player_gets_a_patron_and_a_hero() => TestPlayer.Play((net, player) =>
    {
        var web = EngineHost.Current.Services.Web;
        var login = web.SendAndWait(WebRequest.Post($"{net.HttpBase}portal/api/auth/login/google", """{"idToken":"Wren"}"""));
        Assert.Contains("accessToken", login.Text, StringComparison.Ordinal);
        var contract = web.SendAndWait(WebRequest.Post(
            $"{net.HttpBase}portal/api/account/mobile/contract/address", $"address={player.Game.Agent.Address}",
            "application/x-www-form-urlencoded"));
        Assert.Contains("txId", contract.Text, StringComparison.Ordinal);
        player.Until(() => net.Chain.Tip.Index > 1);
        Assert.Null(
            player.Outcome(ActionManager.Instance.Send(new ApprovePledge { PatronAddress = net.Keys[Role.Patron].Address })).Exception);
        Assert.Null(player.Outcome(ActionManager.Instance.Send(new CreateAvatar { Name = "Wren" })).Exception);
        var answer = web.SendAndWait(new($"{net.HttpBase}registry"));
        Assert.Contains("\"id\":\"0x000000000001\"", answer.Text, StringComparison.Ordinal);
        Assert.Equal(3, net.Requests.All.Count);
    });
}
