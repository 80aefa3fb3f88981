/*
 * Takes a new player from the title screen to a hero with nothing but presses and typing, then
 * compares what the client holds with the chain's next world state. Both journeys run in
 * TestPlayer.PlayFromTitle, which hands them the network and the player. The order of presses
 * matters, as one screen leads to the next. The second journey restarts the client halfway and
 * must find the same hero again.
 */
namespace Velmora.Journeys;

using Velmora.Game;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;
using static Velmora.Model.Item.ItemSubType;

/// <summary>How a stranger becomes somebody.</summary>
public class AccountTests
{
    [Fact]
    public Task A_newcomer_makes_a_hero_and_stands_in_the_village() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.touchScreenButton);
        player.Press<IntroScreen>(intro => intro.startButton);
        player.Press<Synopsis>(story => story.skipButton);
        player.Press<Login>(login => login.slots[0].button);
        player.Press<LoginDetail>(detail => detail.costume.tabs[HairCostume]);
        player.Type<LoginDetail>(detail => detail.nickName, "Wren");
        player.Press<LoginDetail>(detail => detail.submitButton);
        player.Until<LobbyMenu>();
        var hero = States.Instance.CurrentAvatarState!;
        // The name is read from the chain and the hair from the client; opening the hair tab
        // without choosing anything there leaves index 0.
        Assert.Equal(("Wren", hero.hair), (net.Chain.GetNextWorldState()!.GetAvatarState(hero.address)!.name, 0));
    });

    /// <summary>What was sent is on its way, whoever is there to hear of it.</summary>
    [Fact]
    public Task A_hero_is_there_although_the_program_ended_while_he_was_made() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.touchScreenButton);
        player.Press<IntroScreen>(intro => intro.startButton);
        player.Press<Synopsis>(story => story.skipButton);
        player.Press<Login>(login => login.slots[1].button);
        player.Type<LoginDetail>(detail => detail.nickName, "Wren");
        player.Press<LoginDetail>(detail => detail.submitButton);
        // Worked out from the agent and slot 1, the slot pressed above, as the lobby has not been
        // reached and no current avatar can be asked for.
        var address = Addresses.GetAvatarAddress(player.Game.Agent.Address, 1);
        // The restart must come after the hero exists on the chain, or there would be nothing to
        // find again.
        player.Until(() => net.Chain.GetNextWorldState()!.GetAvatarState(address) is not null);

        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.touchScreenButton);
        player.Press<IntroScreen>(intro => intro.startButton);
        player.Press<Synopsis>(story => story.skipButton);
        player.Press<Login>(login => login.slots[1].button);
        // The slot now opens on the stored hero, so no name is typed before submitting.
        Assert.StartsWith("LV. 1 Wren", player.Until<LoginDetail>().levelAndNameInfo.Text, StringComparison.Ordinal);
        player.Press<LoginDetail>(detail => detail.submitButton);
        player.Until<LobbyMenu>();
        Assert.Equal((address, 1), (States.Instance.CurrentAvatarState!.address, StoredSlot.Index));
    });
}
