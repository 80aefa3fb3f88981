namespace Velmora.Journeys;

using Velmora.Engine;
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

    /// <summary>Runs only when it is asked for: it sees ten fights to their end.</summary>
    [Fact(Explicit = true)]
    public Task Whoever_takes_what_is_offered_next_wakes_ten_clearings() => TestPlayer.PlayFromTitle((_, player) =>
    {
        player.FollowGuide();
        for (var refused = 0; !HasWon(10);)
        {
            player.Until(() => Offered is not null || HasWon(10));
            if (Offered is not { } part)
            {
                break;
            }

            try
            {
                player.Host.Press(part);
                refused = 0;
            }
            catch (InvalidOperationException) when (++refused < 60)
            {
                player.Host.Advance(0.5, real: true); // something lies over it for a while
            }

            player.Host.Advance(0.5);
        }
    });

    private static bool HasWon(int stage) => States.Instance.CurrentAvatarState!.worldInformation.IsStageCleared(stage);

    /// <summary>What a player would press now, if anything.</summary>
    private static SceneObject? Offered => Widget.FindWidgets().Any(window => window is LoadingScreen or StageLoadingEffect or DimmedLoadingScreen && window.IsActive()) ? null : new[]
    {
        Part<Tutorial>(guide => guide.guideDialog.IsTyping ? guide.guideDialog.SceneObject : guide.button.SceneObject),
        Part<DialogPopup>(talk => talk.anywhere.SceneObject),
        Part<BattleResultPopup>(result => result.nextButton.SceneObject),
        Part<BattleResultPopup>(result => result.closeButton.SceneObject),
        Part<SummonResultPopup>(gifts => gifts.closeButton.SceneObject),
        Part<BattlePreparation>(last => last.startButton.SceneObject),
        Part<Summon>(summon => summon.closeButton.SceneObject),
        Part<CombinationMain>(workshop => workshop.closeButton.SceneObject),
        Part<LobbyMenu>(lobby => lobby.guidedQuest._worldQuestCell.bodyButton.SceneObject),
    }.FirstOrDefault(part => part is not null);

    private static SceneObject? Part<T>(Func<T, SceneObject> part)
        where T : Widget => Widget.TryFind<T>(out var window) && window.IsActive() && window.CanHandleInputEvent && part(window) is { ActiveInTree: true } found ? found : null;
}
