namespace Velmora.Journeys;

using Velmora.Module;
using Velmora.State;
using Velmora.UI;

public class GuideTests
{
    /// <summary>A newcomer does nothing but press what is pointed at, and has a sword in the making and his first stage won.</summary>
    [Fact]
    public Task A_newcomer_is_led_from_the_village_into_his_first_fight() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.FollowGuide();
        var hero = States.Instance.CurrentAvatarState!.address;
        player.Until(() => net.Chain.GetNextWorldState()!.GetAvatarState(hero)!.worldInformation.IsStageCleared(1));
        Assert.Contains(net.Chain.GetNextWorldState()!.GetAllCombinationSlotState(hero), slot => slot.Result is not null);
    });
}
