namespace Velmora.Journeys;

using Velmora.Engine;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;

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
        player.Press<LoginDetail>(detail => detail.costume.tabs[Velmora.Model.Item.ItemSubType.HairCostume]);
        player.Type<LoginDetail>(detail => detail.nickName, "Wren");
        player.Press<LoginDetail>(detail => detail.submitButton);
        player.Until<LobbyMenu>();
        var hero = States.Instance.CurrentAvatarState!;
        Assert.Equal(("Wren", hero.hair), (net.Chain.GetNextWorldState()!.GetAvatarState(hero.address)!.name, 0));
    });
}
