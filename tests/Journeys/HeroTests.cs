/*
 * Takes a hero through pledge, creation, first fight and first forging by calling ActionManager
 * directly instead of pressing buttons. After each action the test waits until the client's state
 * shows the result, since the next step builds on it. At the end it switches to a second hero and
 * back, to see that the first one is loaded as he was left.
 */
namespace Velmora.Journeys;

using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Adventure;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.GameData;
using Velmora.State;

public class HeroTests
{
    /// <summary>What the screens show of him is at each step what the chain knows.</summary>
    [Fact]
    public Task A_hero_is_made_fights_and_forges() => TestPlayer.Play((net, player) =>
    {
        // The test supplies the tables itself, each keyed by its file name without the extension.
        player.Game.TableSheets = TableSheetSync.MakeTableSheets(
            Directory.EnumerateFiles(GameDataFolder.Find().Tables, "*.csv")
                .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText));
        EngineHost.Current.Services.Web.SendAndWait(
            new($"{net.HttpBase}local/pledge?agent={player.Game.Agent.Address}") { Method = "POST" });
        // The patron's address is read for the approval just below, so the request must have
        // reached the client first.
        player.Until(() => States.Instance.PledgeRequested);
        Assert.Null(player.Outcome(ActionManager.Instance.ApprovePledge(States.Instance.PatronAddress!.Value)).Exception);
        player.Until(() => States.Instance.PledgeApproved);

        Assert.Null(player.Outcome(ActionManager.Instance.CreateAvatar(1, "Wren", 0, 0, 0, 0)).Exception);
        player.Until(() => States.Instance.AllCombinationSlotState is not null);
        Assert.Equal((1, "Wren"), (States.Instance.CurrentAvatarKey, States.Instance.CurrentAvatarState!.Name));
        player.CatchUp();

        Assert.Null(player.Outcome(ActionManager.Instance.HackAndSlash([], [], [], [], worldId: 1, stageId: 1)).Exception);
        player.Until(() => States.Instance.CurrentAvatarState!.WorldInformation.IsStageCleared(1));
        player.CatchUp();

        var iron = CountIron();
        // Seven of material 303101 are used, which is the number the checks on the iron count
        // with.
        RecipeInfo sword = new(
            1, 11, 0, new Dictionary<int, int> { [303101] = 7, [306011] = 1, [306012] = 1, [306013] = 1 }, new Dictionary<int, int>());
        var sent = ActionManager.Instance.CombinationEquipment(
            sword, slotIndex: 0, payByCrystal: false, useHammerPoint: false, petId: null);
        // Checked before the outcome is awaited: the client must take off the seven as soon as the
        // action is sent. With 10 before, it shows 3 at once.
        Assert.Equal(iron - 7, CountIron());
        Assert.Null(player.Outcome(sent).Exception);
        player.Until(() => States.Instance.AllCombinationSlotState!.GetSlot(0).Result is not null);
        player.CatchUp();

        // He is left for another one, who has just been made, and chosen again; all within a block.
        player.Outcome(ActionManager.Instance.CreateAvatar(0, "Otter", 0, 0, 0, 0));
        player.Until(() => States.Instance.AvatarStates.ContainsKey(0));
        // Goes to the new hero and back to the first, reading the state root of the latest block
        // afresh for each choice.
        foreach (var index in new[] { 0, 1 })
        {
            player.Wait(RxProps.SelectAvatarAsync(index, player.Game.Agent.BlockTipStateRootHash));
        }

        // After the reload the iron must still be seven less and the slot still filled, neither
        // given back nor taken twice.
        Assert.Equal((iron - 7, true), (CountIron(), States.Instance.AllCombinationSlotState!.GetSlot(0).Result is not null));

        static int CountIron() =>
            States.Instance.CurrentAvatarState!.Inventory.Items.Where(entry => entry.ItemBase.Id == 303101).Sum(entry => entry.Count);
    },
    isAtRealPace: true);
}
