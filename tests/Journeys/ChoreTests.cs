/*
 * Strings the helpers of Chores into one day of a hero who has cleared stage 24: he cooks, reads
 * his letters, eats before a fight, takes his rewards and sweeps. The order counts, since the meal
 * must be collected before it can be eaten, and sweeping drains the action points that the fight
 * needs.
 */
namespace Velmora.Journeys;

using Velmora.Game;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;

public class ChoreTests
{
    [Fact]
    public Task A_hero_cooks_eats_takes_what_is_his_and_sweeps() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 24);
        // Hands over exactly the materials of the first recipe, so that Cook finds a meal he can
        // make and does not return null.
        ForgeTests.Give(net, player, [.. TableSheets.Instance.ConsumableItemRecipeSheet.OrderedList![0].Materials
            .Select(material => (material.Id, material.Count))]);
        var food = Chores.Cook(net, player)!.ResultConsumableItemId;
        Chores.ReadLetters(player);

        Chores.Prepare(player, stage: 25);
        var bag = Widget.Find<BattlePreparation>().Information.Inventory;
        player.Press<BattlePreparation>(_ => bag.ConsumableButton.Tab);
        player.Press<BattlePreparation>(_ => bag.Scroll.SceneObject.GetInChildren<InventoryCell>()!);
        player.Press<ConsumableTooltip>(meal => meal.SubmitButton);
        player.Until<CPScreen>();
        player.Until(() => !Widget.Find<CPScreen>().IsActive());
        player.Press<BattlePreparation>(stop => stop.StartButton.Button);
        player.Press<BattleResultPopup>(result => result.CloseButton);
        player.Until<LobbyMenu>();
        // No meal of this kind may be left in the bag on the chain: the one he cooked was used up
        // by the fight.
        Assert.DoesNotContain(
            net.Chain.GetNextWorldState()!.GetInventoryV2(States.Instance.CurrentAvatarState!.Address).Consumables,
            left => left.Id == food);

        Chores.TakeRewards(player);
        Chores.Sweep(net, player, stage: 24);
    });
}
