namespace Velmora.Journeys;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LocalNet.Services;
using Velmora.Model.Item;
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
            var own = ranks.MyInfoCell.NicknameText.Text;
            Assert.Equal(own, Assert.Single(list, cell => cell.IsOwn).NicknameText.Text);

            // Residents have only ever dressed for the arena, and are ranked by that.
            player.Press<RankPopup>(_ => list.First(cell => cell.NicknameText.Text != own).CharacterView.Button);
            player.Until(() => Widget.TryFind<FriendInfoPopup>(out var profile)
                && profile.IsActive()
                && profile.EquipmentSlots.Slots.Any(place => place.Item is not null));
        },
        residents: 3);

    /// <summary>Nobody has made anything at first; the house's heroes wear what they were given.</summary>
    [Fact]
    public Task Makers_and_blades_are_ranked_by_what_the_chain_holds() => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            ContestTests.BecomeKnown(net, player, clearedStage: 50);
            var ranks = Widget.Find<RankPopup>();
            ranks.Show();
            player.Press<RankPopup>(_ => ranks.CategoryToggles[2]);
            player.Until(() => ranks.MissingText.Text == L10nManager.Localize("UI_RANK_NONE"));
            Assert.False(ranks.RefreshButton.SceneObject.ActiveSelf);

            var dish = TableSheets.Instance.ConsumableItemRecipeSheet.First!;
            ForgeTests.Give(net, player, [.. dish.Materials.Select(material => (material.Id, material.Count))]);
            var hero = States.Instance.CurrentAvatarState!;
            net.Node.Send(
                player.Game.Agent.PrivateKey, new CombinationConsumable { AvatarAddress = hero.Address, RecipeId = dish.Id, SlotIndex = 0 });
            player.Wait(net.ProduceAsync(2));
            player.Press<RankPopup>(_ => ranks.CategoryToggles[2]);
            player.Until(() => ranks.RankObject.ActiveSelf);
            Assert.Equal((hero.Name, "1"), (ranks.ChampionName.Text, ranks.MyInfoCell.FirstElementText.Text));

            player.Press<RankPopup>(_ => ranks.CategoryToggles[3]);
            player.Until(() => ranks.RankObject.ActiveSelf && ranks.SecondColumnText.SceneObject.ActiveSelf);
            var blades = net.Now().GetHeroes()
                .Select(owner => owner.Inventory.Equipments.Where(piece => piece.ItemSubType == ItemSubType.Weapon).MaxBy(CPHelper.GetCP))
                .OfType<Equipment>()
                .OrderByDescending(CPHelper.GetCP)
                .ToArray();
            var list =
                ranks.RankScroll.SceneObject.GetAllInChildren<RankCellPanel>().Where(cell => cell.SceneObject.ActiveInTree).ToArray();
            Assert.Equal(4, list.Length);
            Assert.Equal(blades.Select(blade => blade.GetLocalizedName()), list.Select(cell => cell.EquipmentNameText.Text));
            Assert.Equal(
                Array.FindIndex(list, cell => cell.NicknameText.Text == ranks.MyInfoCell.NicknameText.Text) + 1,
                ranks.MyInfoCell.RankImage.Place);
        },
        residents: 3);
}
