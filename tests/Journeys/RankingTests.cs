namespace Velmora.Journeys;

using Velmora.Engine;
using Velmora.State;
using Velmora.UI;

public class RankingTests
{
    [Fact]
    public Task A_player_finds_himself_among_the_others() => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            ContestTests.BecomeKnown(net, player, clearedStage: 3);
            Widget.Find<RankPopup>().Show();
            player.Press<RankPopup>(ranks => ranks.categoryToggles[1]);
            var ranks = Widget.Find<RankPopup>();
            player.Until(() => ranks.rankObject.ActiveSelf && ranks.myInfoCell.firstElementText.Text == "3");
            var list =
                ranks.rankScroll.SceneObject.GetAllInChildren<RankCellPanel>().Where(cell => cell.SceneObject.ActiveInTree).ToArray();
            Assert.Equal(Enumerable.Range(1, list.Length), list.Select(cell => cell.rankImage.Place!.Value));
            Assert.Contains(list, cell => cell.nicknameText.Text == States.Instance.CurrentAvatarState!.name);
        },
        residents: 3);
}
