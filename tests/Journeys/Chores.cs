/*
 * Offers the steps that journeys share between fights, driven through the windows and checked
 * against the chain or the client's state. Cook, ReadLetters, TakeRewards and Sweep start in the
 * village, and Cook and Sweep wait for the lobby before they return. Open leads to the windows
 * behind the header, LeaveGifts dismisses the reward screen that follows a collection, and Prepare
 * walks to the battle preparation for Sweep and for tests that fight themselves.
 */
namespace Velmora.Journeys;

using Velmora.Game;
using Velmora.LocalNet;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using ToggleType = Velmora.UI.HeaderMenuStatic.ToggleType;

/// <summary>What a hero does between two fights, from the village and back, with nothing but presses.</summary>
internal static class Chores
{
    /// <summary>Gives what he has made, once it is done; nothing when he has the things for no meal.</summary>
    public static ConsumableItemRecipeSheet.Row? Cook(LocalNetHost net, TestPlayer player)
    {
        player.Press<LobbyMenu>(lobby => lobby.BtnCombination.Button);
        player.Until(() => !Widget.Find<LoadingScreen>().IsActive());
        player.Press<CombinationMain>(workshop => workshop.CombineButton);
        player.Press<Craft>(craft => craft.ConsumableToggle);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        // Looks through the cells of the recipe list for the first meal whose materials are all in
        // the bag in sufficient number. No match leaves the recipe null, and the method then just
        // closes the workshop and returns null.
        var cell = Widget.Find<Craft>().RecipeScroll.Cells.FirstOrDefault(cell => cell.Row is ConsumableItemRecipeSheet.Row known
            && known.Materials.All(material => bag.HasItem(material.Id, material.Count)));
        var recipe = (ConsumableItemRecipeSheet.Row?)cell?.Row;
        if (recipe is not null)
        {
            player.Press<Craft>(_ => cell!.Button);
            player.Press<Craft>(craft => craft.ConsumableSubRecipeView.Button!.Button);
            // Noted before the waiting starts, so that the chain is asked about the same hero
            // throughout.
            var hero = States.Instance.CurrentAvatarState!.Address;
            player.Press<CombinationLoadingScreen>(smith => smith.SceneObject.GetInChildren<Engine.Button>()!);
            player.Until(() => !Widget.Find<CombinationLoadingScreen>().IsActive());
            // The window closing does not prove that the meal exists; the chain has to list it
            // before blocks are counted towards its completion.
            player.Until(() => net.Chain.GetNextWorldState()!
                .GetInventoryV2(hero).Consumables
                .Any(food => food.Id == recipe.ResultConsumableItemId));
            // One block more than the recipe requires: a recipe of 10 blocks gets 11, after which
            // the client catches up with the new tip.
            player.Wait(net.ProduceAsync((int)recipe.RequiredBlockIndex + 1));
            player.CatchUp();
        }

        player.Press<Craft>(craft => craft.CloseButton);
        player.Press<CombinationMain>(workshop => workshop.CloseButton);
        player.Until<LobbyMenu>();
        return recipe;
    }

    /// <summary>Takes everything that has come by letter.</summary>
    public static void ReadLetters(TestPlayer player)
    {
        Open(player, ToggleType.Mail);
        // Notes which letters can be taken now, so that the check at the end judges these and no
        // later ones.
        var there = player.Until<MailPopup>()
            .GetAvailableMailList(Game.Instance.Agent.BlockIndex, MailPopup.MailTabState.All)
            .Select(letter => letter.Id)
            .ToHashSet();
        player.Press<MailPopup>(letters => letters.ReceiveAllButton);
        LeaveGifts(player);
        player.Press<MailPopup>(letters => letters.Cross);
        player.Until(() => !Widget.Find<MailPopup>().IsActive());
        // Others may have come meanwhile.
        Assert.DoesNotContain(States.Instance.CurrentAvatarState!.MailBox, letter => letter.New && there.Contains(letter.Id));
    }

    public static void TakeRewards(TestPlayer player)
    {
        Open(player, ToggleType.Quest);
        player.Press<QuestPopup>(quests => quests.ReceiveAllButton);
        LeaveGifts(player);
        player.Press<QuestPopup>(quests => quests.Cross);
        player.Until(() => !Widget.Find<QuestPopup>().IsActive());
        // Quests are reached through the dropdown, which may still be open. Pressing it switches
        // it, so it is pressed only when it is on; otherwise this would open it.
        if (Widget.Find<HeaderMenuStatic>() is { MenuToggleDropdown: { IsOn: true } menu })
        {
            player.Host.Press(menu.SceneObject); // it lay open behind the window
        }

        Assert.DoesNotContain(
            States.Instance.CurrentAvatarState!.QuestList, quest => quest is { IsPaidInAction: true, IsReceivable: true });
    }

    /// <summary>Wins a stage again and again until he is tired.</summary>
    public static void Sweep(LocalNetHost net, TestPlayer player, int stage)
    {
        // Materials reads this address, so it must be set before the first count on the next line.
        var hero = States.Instance.CurrentAvatarState!.Address;
        var held = Materials();
        Prepare(player, stage);
        player.Press<BattlePreparation>(stop => stop.SweepButton);
        player.Press<SweepPopup>(sweep => sweep.StartButton.Button);
        player.Press<SweepResultPopup>(result => result.MainButton);
        player.Until<LobbyMenu>();
        // Too few points may be left for one more fight: at a cost of 5, anything from 0 to 4
        // passes.
        Assert.InRange(ReactiveAvatarState.ActionPoint, 0, TableSheets.Instance.StageSheet[stage].CostAP - 1);
        Assert.True(Materials() > held);

        // Adds up the counts of all items on the chain, not the number of entries, so a bigger
        // stack of something he already had counts as a gain.
        int Materials() => net.Chain.GetNextWorldState()!.GetInventoryV2(hero).Items.Sum(entry => entry.Count);
    }

    /// <summary>From the village to the last stop before a fight.</summary>
    public static void Prepare(TestPlayer player, int stage)
    {
        // An open menu is closed first, and a closed one is left alone, since a press would open
        // it.
        if (Widget.Find<HeaderMenuStatic>().MenuToggleDropdown is { IsOn: true } menu)
        {
            player.Host.Press(menu.SceneObject);
        }

        player.Press<LobbyMenu>(lobby => lobby.BtnQuest.Button);
        player.Press<WorldMap>(map => map.WorldButtons[0].Button);
        // Stages are found by the number written on their button, so the stage must belong to the
        // first world, opened just before.
        player.Press<StageInformation>(land => land.WorldView.SceneObject.GetAllInChildren<WorldMapStage>()
            .First(stone => stone.ButtonText.PlainText == $"{stage}").Button);
        player.Press<StageInformation>(land => land.SubmitButton);
        player.Until<BattlePreparation>();
    }

    /// <summary>
    /// Waits for the reward screen first, so callers need something to receive. It may take several
    /// presses to go, hence the loop, with half a second between presses for the screen to react.
    /// </summary>
    private static void LeaveGifts(TestPlayer player)
    {
        var gifts = player.Until<MailRewardScreen>();
        while (gifts.IsActive())
        {
            player.Host.Press(new System.Numerics.Vector2(640, 60));
            player.Host.Advance(0.5);
        }
    }

    /// <summary>Presses an entry of the header, or of its menu.</summary>
    public static void Open(TestPlayer player, ToggleType window)
    {
        var header = Widget.Find<HeaderMenuStatic>();
        // The header must have finished appearing before it is pressed.
        player.Until(() => header.IsActive() && header.AnimationState.Value == Widget.AnimationStateType.Shown);
        // Mail sits in the header itself; the other windows lie behind the dropdown, which is
        // expected to be closed when this is called.
        if (window != ToggleType.Mail)
        {
            player.Host.Press(header.MenuToggleDropdown.SceneObject);
        }

        var way = header.Toggles.First(info => info.Type == window).Toggle;
        player.Until(() => way.SceneObject.ActiveInTree);
        player.Host.Press(way.SceneObject);
    }
}
