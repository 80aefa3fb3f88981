/*
 * Plays the start of the game from the title screen while chosen parts of a local network fail,
 * and checks that the player either reaches the Synopsis or reads a message. A test gives
 * TestPlayer.PlayFromTitle a journey and mostly also a preparation, which places switches in the
 * network or a key in the key store before the title. Break translates the short texts of the
 * theories into such switches. PressUnlessTold serves the journeys in which an error message can
 * overtake the next button. Confirming the last message has to end the program with code 0.
 */
namespace Velmora.Journeys;

using Libzarn.Crypto;
using Libzarn.KeyStore;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.LocalNet;
using Velmora.UI;

/// <summary>Starts in bad weather. Each ends in words for the player, or goes on by itself; nobody waits for ever.</summary>
public class StartTests
{
    /// <summary>
    /// Broken alone, Options does not stop the start, as the first two rows of
    /// A_hiccup_stops_nobody show; broken together with Fallback it ends in a message. The rows
    /// append " {..." or " ..." to these texts, which Break cuts off again, so neither may itself
    /// contain such an ending.
    /// </summary>
    private const string Options = "GET /live-assets/clo-mainnet.json", Fallback = "GET /live-assets/clo.json";
    /// <summary>
    /// The trailing dots make Break delay this request instead of answering it with an error
    /// status.
    /// </summary>
    private const string Silence = "POST /portal/api/auth/login/google ...";

    /// <summary>
    /// The first value of a row is what the player has to read, and the rest becomes the list of
    /// faults. A place named several times gets a switch for each mention: "GET /registry" twice is
    /// survived in A_hiccup_stops_nobody, while three times here ends in a message.
    /// </summary>
    [Theory]
    [InlineData("The tree did not answer in time.", Options, Fallback)]
    [InlineData("The tree did not answer in time.", Options + " {\"rpcServerHosts\": null}", Fallback + " {oops")]
    [InlineData("The list of trees did not arrive.", "GET /registry", "GET /registry", "GET /registry")]
    [InlineData("The list of trees did not arrive.", "GET /registry ...", "GET /registry ...", "GET /registry ...")]
    [InlineData("The tree did not answer in time.", "POST /portal/api/auth/login/google")]
    [InlineData("The tree did not answer in time.", Silence, Silence, Silence, Silence)] // a busy machine leaves time to ask again
    [InlineData("The connection to the tree is gone.", "127.0.0.1", "localhost")]
    [InlineData("The rules of the game did not arrive.", "GET /genesis-block {oops")]
    public Task Whoever_cannot_start_reads_why_and_leaves(string why, params string[] broken) => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            player.Host.ExpectError(string.Empty);
            PressUnlessTold(player, intro => intro.TouchScreenButton);
            PressUnlessTold(player, intro => intro.StartButton);
            // The text is taken before the confirm button is pressed, because that press ends the
            // program.
            var told = player.Until<OneButtonSystem>().ContentText.Text;
            Assert.Contains(why, told, StringComparison.Ordinal);
            // The message may advise one or the other, but both together would contradict each
            // other.
            Assert.False(told.Contains("try once more", StringComparison.Ordinal) && told.Contains("in a while", StringComparison.Ordinal));
            player.Press<OneButtonSystem>(message => message.ConfirmButton);
            Assert.Equal(0, player.Host.Recorded.System.QuitCode);
        },
        (net, player) => Break(net, player, broken));

    [Theory]
    [InlineData(Options + " {oops")]
    [InlineData(Options + " ...", "GET /live-assets/Json/BraskSchedule.json ...", "GET /live-assets/Csv/RemoteCsv.csv ...")]
    [InlineData("GET /registry", "GET /registry")]
    [InlineData("127.0.0.1")]
    [InlineData("node.AddClient", "node.AddClient", "node.AddClient", "node.AddClient")]
    [InlineData("GET /live-assets/Csv/RemoteCsv.csv", "GET /live-assets/guest-key")]
    public Task A_hiccup_stops_nobody(params string[] broken) => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            player.Host.ExpectError(string.Empty);
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Until<Synopsis>();
        },
        (net, player) => Break(net, player, broken));

    /// <summary>
    /// The file of versions answers 503 three times. Nothing is pressed after the two buttons of
    /// the intro, so the client has to ask again by itself until the Synopsis comes.
    /// </summary>
    [Fact]
    public Task A_network_that_still_grows_is_waited_for() => TestPlayer.PlayFromTitle(
        (_, player) =>
        {
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Until<Synopsis>();
        },
        (net, _) => net.Switches.Add(new Switch("GET /live-assets/clo-versions.json", "status", Times: 3, Value: 503)));

    [Fact]
    public Task A_patron_who_was_not_found_is_looked_for_again() => TestPlayer.PlayFromTitle(
        (_, player) =>
        {
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            // This message does not end the program: after its OK the same start goes on to the
            // Synopsis, without a second way through the intro.
            player.Press<TitleOneButtonSystem>(message => message.OkButton);
            player.Until<Synopsis>();
        },
        (net, player) => Break(net, player, ["POST /portal/api/account/mobile/contract"]));

    [Fact]
    public Task A_locked_key_opens_with_its_password_alone()
    {
        // Made outside both delegates, because the preparation stores it under the password
        // "right" and the journey compares its address at the end.
        PrivateKey key = new();
        return TestPlayer.PlayFromTitle(
            (_, player) =>
            {
                player.Press<IntroScreen>(intro => intro.TouchScreenButton);
                player.Press<IntroScreen>(intro => intro.StartButton);
                player.Type<LoginSystem>(door => door.LoginField, "wrong");
                player.Press<LoginSystem>(door => door.SubmitButton);
                Assert.True(player.Until<LoginSystem>().LoginWarning.ActiveInTree);
                // The first attempt is wiped out before the second is typed, so that what is
                // submitted cannot be a mixture of both.
                player.Until<LoginSystem>().LoginField.Text = string.Empty;
                player.Type<LoginSystem>(door => door.LoginField, "right");
                player.Press<LoginSystem>(door => door.SubmitButton);
                player.Until<Synopsis>();
                // Reaching the Synopsis would not be enough, since a newly made key could get
                // there too; the address proves that the stored one was opened.
                Assert.Equal(key.Address, player.Game.Agent.Address);
            },
            (_, player) => new Web3KeyStore(player.KeyStore).Add(ProtectedPrivateKey.Protect(key, "right")));
    }

    /// <summary>A key that could not be kept must not own anything.</summary>
    [Fact]
    public Task Without_room_for_a_key_nobody_plays() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Host.ExpectError("keystore");
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        // A plain file takes the place and name of the directory, so no key can be written below
        // that path. This happens between the two presses, so the title still comes up with a
        // usable key store and the start meets the obstacle.
        Directory.Delete(player.KeyStore, recursive: true);
        File.WriteAllText(player.KeyStore, "full");
        PressUnlessTold(player, intro => intro.StartButton);
        player.Until<OneButtonSystem>();
        // No contract may have been asked for, or it would belong to a key that is lost when the
        // program ends.
        Assert.DoesNotContain(net.Requests.All, request => request.Path.Contains("contract", StringComparison.Ordinal));

        // The file has to go before the second start, since no directory can be created under a
        // name that a file holds.
        File.Delete(player.KeyStore);
        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Until<Synopsis>();
    });

    /// <summary>One notice leads to the service that restores it, and nothing else stands before that.</summary>
    [Fact]
    public Task An_account_that_the_node_has_lost_comes_back() => TestPlayer.PlayFromTitle(
        (_, player) =>
        {
            player.Host.ExpectError("As switched");
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Until<IconAndButtonSystem>();
            // Time for a second message to come up, without which the next check would pass too
            // early.
            player.Host.Advance(3);
            Assert.False(Widget.TryFind<OneButtonSystem>(out var error) && error.IsActive());
            player.Press<IconAndButtonSystem>(notice => notice.UiBySystemType[2].ConfirmButton);
            // The same notice stays open and changes its title when the account is restored. Its
            // button is pressed again only after that, because the first press restores and the
            // second one leaves.
            player.Until(() => player.Until<IconAndButtonSystem>().UiBySystemType[2].TitleText.Text == L10nManager.Localize("UI_SUCCESS"));
            player.Host.Advance(1); // to read it
            player.Press<IconAndButtonSystem>(notice => notice.UiBySystemType[2].ConfirmButton);
            Assert.Equal(0, player.Host.Recorded.System.QuitCode);

            player.StartAgain();
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Until<Synopsis>();
        },
        (net, _) => net.Switches.Add(new Switch("node.GetAgentStatesByStateRootHash", "status", Times: 100, Value: 9)));

    [Fact]
    public Task A_player_who_has_lost_his_network_is_told_so() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Host.ExpectError(string.Empty);
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Until<Synopsis>();
        // The faults come now and not in a preparation, because the start itself has to succeed
        // first. Both names of the host must die, since one alone is survived, and closing the hub
        // cuts the connection that already stands.
        net.Switches.Add(new("any", "dead-host", Name: "127.0.0.1"), new("any", "dead-host", Name: "localhost"), new("hub", "close"));
        player.Press<IconAndButtonSystem>(message => message.UiBySystemType[0].ConfirmButton);
        Assert.Equal(0, player.Host.Recorded.System.QuitCode);
    });

    /// <summary>A quick machine knows what is wrong before anybody can press.</summary>
    private static void PressUnlessTold(TestPlayer player, Func<IntroScreen, Component> part)
    {
        SceneObject? button = null;
        // The message is looked for first, and the button is only fetched while there is none. The
        // wait ends with whichever is active first; an intro that is missing or a button that is
        // still hidden counts as not yet.
        player.Until(
            () => IsTold() || (button = Widget.TryFind<IntroScreen>(out var intro) ? part(intro).SceneObject : null)?.ActiveInTree == true);
        // With no message active, the wait can only have ended through the button, so it is not
        // null here. With a message nothing is pressed, and a further call returns just as
        // quickly.
        if (!IsTold())
        {
            player.Host.Press(button!);
        }

        static bool IsTold() => Widget.TryFind<OneButtonSystem>(out var message) && message.IsActive();
    }

    /// <summary>
    /// A place that is followed by a text answers with that one, and one that is followed by dots not at all. A host is simply dead.
    /// </summary>
    private static void Break(LocalNetHost net, TestPlayer player, IEnumerable<string> places)
    {
        // One silent place is enough to make the player hasty for the whole journey.
        player.IsHasty = places.Any(place => place.EndsWith(" ...", StringComparison.Ordinal));
        foreach (var place in places)
        {
            // The order of the cases matters, because a text with a body or with dots also
            // contains a space and would otherwise end as status 500. "GET /genesis-block {oops"
            // is split into the place and "oops", and the brace lost in the split is put back,
            // which gives the broken body "{oops". The dots are four characters with their space,
            // hence [..^4]. What has neither a space nor "node" in front is taken for a host.
            Switch fault = place.Split(" {") is [var on, var text] ? new(on, "status", Value: 200, Name: "{" + text)
                : place.EndsWith(" ...", StringComparison.Ordinal) ? new(place[..^4], "delay", Value: 600_000)
                : place.StartsWith("node", StringComparison.Ordinal) ? new(place, "status", Value: 14)
                : place.Contains(' ') ? new(place, "status", Value: 500)
                : new(place, "dead-host", Name: place);
            net.Switches.Add(fault);
        }
    }
}
