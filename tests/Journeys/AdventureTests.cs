/*
 * Plays fights from the world map and checks them twice, in the result window and in the state
 * behind it. The first journey follows the guide through the opening fight, goes on from its
 * result to the second, and restarts before the third. The second journey borrows a stronger hero
 * from ContestTests.BecomeKnown and compares tickets and action points from before and after an
 * event fight.
 */
namespace Velmora.Journeys;

using Velmora.Module;
using Velmora.State;
using Velmora.UI;

public class AdventureTests
{
    /// <summary>The guide leads into the first fight, the result into the second, and the third begins on the map the next day.</summary>
    [Fact]
    public Task A_newcomer_fights_his_way_through_the_first_land() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.FollowGuide();
        player.Press<BattleResultPopup>(result => result.NextButton);
        // HasWon reads this address, so it has to be set before the first call.
        var hero = States.Instance.CurrentAvatarState!.Address;
        var result = HasWon(2);
        Assert.Equal(3, result.StarRow.Value);

        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<LobbyMenu>(lobby => lobby.BtnQuest.Button);
        player.Press<WorldMap>(map => map.WorldButtons[0].Button);
        player.Press<StageInformation>(stage => stage.SubmitButton);
        player.Press<BattlePreparation>(stop => stop.StartButton.Button);
        // No stage was picked on the stage screen, so this also shows that the map offered stage 3
        // by itself.
        HasWon(3);

        BattleResultPopup HasWon(int stage)
        {
            // The same window serves one fight after another. Asking for the stage as well keeps
            // the result of stage 1 from being taken for that of stage 2.
            player.Until(
                () => Widget.Find<BattleResultPopup>() is { CanHandleInputEvent: true } shown && shown.SharedModel.StageID == stage);
            Assert.True(net.Chain.GetNextWorldState()!.GetAvatarState(hero)!.WorldInformation.IsStageCleared(stage));
            return Widget.Find<BattleResultPopup>();
        }
    });

    /// <summary>A fight there costs a ticket, and no action points.</summary>
    [Fact]
    public Task A_hero_visits_the_dungeon_of_the_event() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 20);
        // Points and tickets are noted before the fight, because the last check compares against
        // them: with 5 tickets here, 4 must be left.
        var points = ReactiveAvatarState.ActionPoint;
        var tickets = RxProps.EventDungeonTicketProgress.Value.CurrentTickets;
        var dungeon = RxProps.EventDungeonRow!;
        player.Press<LobbyMenu>(lobby => lobby.BtnQuest.Button);
        player.Press<WorldMap>(map => map.EventDungeon.Button);
        player.Press<StageInformation>(stage => stage.SubmitButton);
        ContestTests.PutOnAll(player, player.Until<BattlePreparation>().Information);
        player.Press<BattlePreparation>(hero => hero.StartButton.Button);
        player.Host.Until(() => Widget.Find<BattleResultPopup>().IsActive(), limit: 600, realTime: true);
        // The dungeon's first stage was offered without a choice, so it must be both the stage
        // shown and the last one cleared.
        Assert.Equal(
            (dungeon.StageBegin, dungeon.StageBegin),
            (Widget.Find<BattleResultPopup>().SharedModel.StageID, RxProps.EventDungeonInfo.Value!.ClearedStageId));
        player.Press<BattleResultPopup>(result => result.CloseButton);
        player.Until<LobbyMenu>();
        Assert.Equal((points, tickets - 1), (ReactiveAvatarState.ActionPoint, RxProps.EventDungeonTicketProgress.Value.CurrentTickets));
    });
}
