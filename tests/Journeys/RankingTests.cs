namespace Velmora.Journeys;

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
            player.Press<RankPopup>(ranks => ranks.CategoryToggles[1]);
            var ranks = Widget.Find<RankPopup>();
            player.Until(() => ranks.RankObject.ActiveSelf && ranks.MyInfoCell.FirstElementText.Text == "3");
            var list =
                ranks.RankScroll.SceneObject.GetAllInChildren<RankCellPanel>().Where(cell => cell.SceneObject.ActiveInTree).ToArray();
            Assert.Equal(Enumerable.Range(1, list.Length), list.Select(cell => cell.RankImage.Place!.Value));
            var own = States.Instance.CurrentAvatarState!.Name;
            Assert.Contains(list, cell => cell.NicknameText.Text == own);

            // Residents have only ever dressed for the arena, and are ranked by that.
            player.Press<RankPopup>(_ => list.First(cell => cell.NicknameText.Text != own).CharacterView.Button);
            player.Until(() => Widget.TryFind<FriendInfoPopup>(out var profile)
                && profile.IsActive()
                && profile.EquipmentSlots.Slots.Any(place => place.Item is not null));
        },
        residents: 3);
}
