/*
 * Plays a newcomer who presses only what the game offers him. The first test follows the tutorial
 * and checks the chain for a won stage and a craft. The second goes on in a loop: Offered names
 * the next thing to press, each battle result is noted once, Wear puts on the best pieces, Arm
 * forges new ones after a defeat, and Chores fills a quiet moment, until stage 15 is won. Offered
 * rests on Part, which yields a button only when its window can take the press.
 */
namespace Velmora.Journeys;

using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.LocalNet;
using Velmora.Model.EnumType;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;
using Velmora.UI.Model;

public class GuideTests
{
    /// <summary>A newcomer does nothing but press what is pointed at, and has a sword in the making and his first stage won.</summary>
    [Fact]
    public Task A_newcomer_is_led_from_the_village_into_his_first_fight() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.FollowGuide();
        var hero = States.Instance.CurrentAvatarState!.Address;
        // Reads the chain and not the client, so the victory must have been accepted there.
        player.Until(() => net.Chain.GetNextWorldState()!.GetAvatarState(hero)!.WorldInformation.IsStageCleared(1));
        Assert.Contains(net.Chain.GetNextWorldState()!.GetAllCombinationSlotState(hero), slot => slot.Result is not null);
    });

    /// <summary>
    /// Runs only when it is asked for: it sees some twenty fights to their end. Whoever loses makes what he has the
    /// materials for, wears it, and goes back.
    /// </summary>
    [Fact(Explicit = true)]
    public Task Whoever_takes_what_is_offered_next_wakes_fifteen_clearings() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.FollowGuide();
        // Stars are the number of waves cleared; fewer than 3 counts as a defeat further down.
        List<(int Stage, int Stars)> fights = [];
        // True while the result window of the last round is still up, so that one window adds one
        // fight though the loop passes it several times.
        var seen = false;
        var hasCooked = false;
        // Length of the fight list when cooking was last tried; it is tried again only after the
        // list has grown.
        var restedAfter = 0;
        // Counts presses refused in a row and goes back to 0 when one succeeds. The first 59 are
        // waited out, the 60th lets the exception end the test.
        for (var refused = 0; !HasWon(15);)
        {
            // Offered puts the tutorial first, then gives nothing during loading, then takes the
            // first window in its list that can be pressed. The order matters: popups come before
            // the workshop and the lobby's quest, and on a battle result the next button is
            // preferred to closing.
            player.Until(() => Offered is not null || HasWon(15));
            if (Offered is not { } part)
            {
                break;
            }

            var isOver = Widget.TryFind<BattleResultPopup>(out var result) && result.IsActive();
            if (isOver && !seen)
            {
                fights.Add((result!.SharedModel.StageID, result.SharedModel.ClearedWaveNumber));
                TestContext.Current.TestOutputHelper!.WriteLine(
                    $"stage {fights[^1].Stage}: {fights[^1].Stars} stars, level {States.Instance.CurrentAvatarState!.Level}, {Loadout.Of(BattleType.Adventure).Equipments.Count} pieces");
                // The limit is on entries, not battles: a defeat that has been answered with Arm
                // takes up two.
                Assert.True(fights.Count < 60, "He goes round in circles.");
                player.Wait(net.ProduceAsync(13)); // a fight takes some forty seconds
                Wear();
            }

            seen = isOver;
            // Arm waits until the result is closed and the lobby is free, with no battle being
            // prepared. The list pattern also fails on an empty list, so nothing happens before
            // the first fight.
            if (!isOver
                && fights is [.., { Stars: < 3 }]
                && Widget.Find<LobbyMenu>() is { CanHandleInputEvent: true } lobby
                && lobby.IsActive()
                && !Widget.Find<BattlePreparation>().IsActive())
            {
                Arm(net, player);
                // A made-up win hides the defeat: (7, 1) is followed by (7, 3), and the condition
                // above stays false until another fight is lost.
                fights.Add((fights[^1].Stage, 3)); // once for each defeat
            }

            // Chores start only when the quest button is what would be pressed next, which means
            // that no popup or tutorial step is waiting.
            if (!hasCooked
                && restedAfter < fights.Count
                && HasWon(10)
                && Offered == Part<LobbyMenu>(lobby => lobby.GuidedQuest.WorldQuestCell.BodyButton.SceneObject))
            {
                // True the first time only, since the value set below is at least 1.
                if (restedAfter == 0)
                {
                    Chores.ReadLetters(player);
                    Chores.TakeRewards(player);
                }

                hasCooked = Chores.Cook(net, player) is not null;
                TestContext.Current.TestOutputHelper!.WriteLine(hasCooked ? "cooks" : "has nothing to cook");
                restedAfter = fights.Count;
                // The chores have moved through other screens, so the part found above may be out
                // of date and has to be looked up again.
                continue;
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

    /// <summary>
    /// Forges at most one piece of each kind, then lets blocks pass and dresses him again. With no
    /// recipe affordable it still waits and calls Wear.
    /// </summary>
    private static void Arm(LocalNetHost net, TestPlayer player)
    {
        var tables = TableSheets.Instance;
        // Won and unlocked recipes, latest stage first, each with its first sub-recipe. The main
        // material is added to the others, and an id occurring twice among them would throw.
        var pieces = from recipe in tables.EquipmentItemRecipeSheet.Values
                     where HasWon(recipe.UnlockStage) && RecipeModel.IsUnlocked(recipe)
                     orderby recipe.UnlockStage descending
                     let way = tables.EquipmentItemSubRecipeSheetV2[recipe.SubRecipeIds[0]]
                     select (recipe, way, needed: way.Materials.Select(material => (material.Id, material.Count))
                         .Append((recipe.MaterialId, recipe.MaterialCount))
                         .ToDictionary());
        // Materials are checked before one recipe per kind is kept, so if the one from stage 9
        // can't be paid for, the one from stage 5 is taken. The array fixes the choice before
        // crafting changes the inventory.
        foreach (var (recipe, way, needed) in pieces.Where(piece => SubRecipeView.GetReplacedMaterials(piece.needed).Count == 0)
            .DistinctBy(piece => piece.recipe.ItemSubType)
            .ToArray())
        {
            var bench = Widget.Find<CombinationSlotsPopup>();
            // Checked again because an earlier piece in this loop may have used the same materials
            // or the last free slot.
            if (SubRecipeView.GetReplacedMaterials(needed).Count == 0 && bench.TryGetEmptyCombinationSlot(out var slot))
            {
                Assert.Null(player.Outcome(ActionManager.Instance.CombinationEquipment(
                    new(recipe.Id, way.Id, 0, needed, new Dictionary<int, int>()), slot, payByCrystal: false,
                    useHammerPoint: false, null)).Exception);
                // Until the client sees the slot as taken, the next round would be given the same
                // one.
                player.Until(() => !bench.TryGetEmptyCombinationSlot(out var next) || next != slot);
                TestContext.Current.TestOutputHelper!.WriteLine($"makes {recipe.ItemSubType} {recipe.Id}");
            }
        }

        player.Wait(net.ProduceAsync(200));
        player.Host.Advance(2, real: true);
        Wear();
    }

    /// <summary>The best that he has.</summary>
    private static void Wear()
    {
        // The bag is refreshed first because the best pieces are picked from it. The choice goes
        // into the client's slot state only; no action is sent here.
        var bag = Widget.Find<AvatarInfoPopup>().Information;
        bag.UpdateInventory(BattleType.Adventure);
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].UpdateEquipment([.. bag.Inventory.GetBestEquipments()]);
    }

    /// <summary>
    /// Asks the client's state, which is also what the screens go by.
    /// </summary>
    private static bool HasWon(int stage) => States.Instance.CurrentAvatarState!.WorldInformation.IsStageCleared(stage);

    /// <summary>What a player would press now, if anything.</summary>
    private static SceneObject? Offered =>
        Part<Tutorial>(guide => guide.GuideDialog.IsTyping ? guide.GuideDialog.SceneObject : guide.Button.SceneObject) // also on the road
        ?? (LoadingHelper.Summon.Value is not null // he waits for what he has called
            || Widget.FindWidgets().Any(window => window is LoadingScreen or StageLoadingEffect or DimmedLoadingScreen && window.IsActive())
            ? null
            : new[]
            {
                Part<DialogPopup>(talk => talk.Anywhere.SceneObject),
                Part<RewardScreen>(gifts => gifts.SceneObject),
                Part<TitleOneButtonSystem>(question => question.CloseButton.SceneObject),
                Part<ConfirmPopup>(question => question.ButtonYes.SceneObject),
                Part<BattleResultPopup>(result => result.NextButton.SceneObject),
                Part<BattleResultPopup>(result => result.CloseButton.SceneObject),
                Part<SummonResultPopup>(gifts => gifts.CloseButton.SceneObject),
                Part<EventRewardPopup>(news => news.Cross.SceneObject),
                Part<CraftResultPopup>(piece => piece.CloseButton.SceneObject),
                Part<ClaimGiftsResultScreen>(gift => gift.CloseButton.SceneObject),
                Part<PatrolRewardPopup>(patrol => patrol.Cross.SceneObject),
                Part<BattlePreparation>(last => last.StartButton.SceneObject),
                Part<Summon>(summon => summon.CloseButton.SceneObject),
                Part<CombinationMain>(workshop => workshop.CloseButton.SceneObject),
                TutorialController.Instance.IsDue ? null // the guide is about to speak
                    : Part<LobbyMenu>(lobby => lobby.GuidedQuest.WorldQuestCell.BodyButton.SceneObject),
            }.FirstOrDefault(part => part is not null));

    /// <summary>
    /// Gives null unless the window exists, is active, accepts input and its part is visible in the
    /// tree. The selector runs last, so it isn't called on a closed window.
    /// </summary>
    private static SceneObject? Part<T>(Func<T, SceneObject> part)
        where T : Widget => Widget.TryFind<T>(out var window)
            && window.IsActive()
            && window.CanHandleInputEvent
            && part(window) is { ActiveInTree: true } found
            ? found
            : null;
}
