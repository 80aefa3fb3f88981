/*
 * Plays the client from the title screen to see that equipment and a rune put on in the avatar
 * window are still there after a restart. The test logs in, sends a ready-made avatar to the node,
 * and equips what the bag offers. It then fights one stage with that outfit, restarts and
 * compares. ComeBack does each restart, and the slot states in States.Instance are what is
 * compared.
 */
namespace Velmora.Journeys;

using R3;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;

public class WardrobeTests
{
    /// <summary>The chain hears of it with the first fight.</summary>
    [Fact]
    public Task What_a_hero_puts_on_he_wears_the_next_day() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<Synopsis>(story => story.SkipButton);
        player.Press<Login>(heroes => heroes.Slots[0].Button);
        player.Type<LoginDetail>(hero => hero.NickName, "Wren");
        player.Press<LoginDetail>(hero => hero.SubmitButton);
        player.Until<LobbyMenu>();
        // The avatar goes straight to the node under the player's own key, so a block must be
        // produced and the client restarted before the lobby is used with it.
        net.Node.Send(
            player.Game.Agent.PrivateKey,
            new CreateOrReplaceAvatar(0, "Wren", default, 20, [(10110000, 1), (10210000, 3)], runes: [(10001, 12)]));
        player.Wait(net.ProduceAsync(1));
        ComeBack();

        var window = Widget.Find<AvatarInfoPopup>();
        window.Show();
        player.Until<AvatarInfoPopup>();
        var bag = window.Information.Inventory;
        var bare = window.Information.Cp.Text;
        // ToArray fixes the list before the first item is equipped.
        foreach (var item in bag.GetModels(ItemType.Equipment).Concat(bag.GetModels(UI.Inventory.InventoryTabType.Rune)).ToArray())
        {
            window.Information.EquipOrUnequip(item, inSlot: false);
        }

        var worn = States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.ToList();
        var strong = window.Information.Cp.Text;
        Assert.Equal((2, true), (worn.Count, strong != bare));
        // The fight carries the worn items and rune slots, and it must succeed before the restart
        // for the later comparison to mean anything.
        Assert.Null(player.Outcome(ActionManager.Instance.HackAndSlash(
            [], worn, [], States.Instance.CurrentRuneSlotStates[BattleType.Adventure].GetEquippedRuneSlotInfos(), 1, 1)).Exception);

        ComeBack();
        // The window is looked up again because the earlier one was found before the restart.
        window = Widget.Find<AvatarInfoPopup>();
        window.Show();
        player.Until<AvatarInfoPopup>();
        Assert.Equal(worn.Order(), States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Order());
        Assert.Equal(10001, window.Information.RuneSlots.Slots[0].RuneSlot!.RuneId);

        void ComeBack()
        {
            player.StartAgain();
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Until<LobbyMenu>();
        }
    });
}
