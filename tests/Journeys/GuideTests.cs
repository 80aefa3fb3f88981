namespace Velmora.Journeys;

using Velmora.Module;
using Velmora.State;
using Velmora.UI;

public class GuideTests
{
    /// <summary>A newcomer does nothing but press what is pointed at, and has won his first stage.</summary>
    [Fact]
    public Task A_newcomer_is_led_from_the_village_into_his_first_fight() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.touchScreenButton);
        player.Press<IntroScreen>(intro => intro.startButton);
        player.Press<Synopsis>(story => story.skipButton);
        player.Press<Login>(login => login.slots[0].button);
        player.Type<LoginDetail>(detail => detail.nickName, "Wren");
        player.Press<LoginDetail>(detail => detail.submitButton);
        var talk = player.Until<DialogPopup>();
        while (talk.IsActive())
        {
            player.Host.Press(talk.txtDialog.Transform.Parent!.SceneObject);
            player.Host.Advance(1);
        }

        var guide = player.Until<Tutorial>();
        while (guide.IsActive())
        {
            player.Until(() => guide.button.SceneObject.ActiveInTree && !guide.guideDialog.IsTyping);
            player.Host.Press(guide.button.SceneObject);
            player.Host.Advance(1);
        }

        var hero = States.Instance.CurrentAvatarState!.address;
        player.Until(() => net.Chain.GetNextWorldState()!.GetAvatarState(hero)!.worldInformation.IsStageCleared(1));
    });
}
