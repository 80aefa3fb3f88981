/*
 * Runs eighteen ways of sending an action against six ways it can end, one test case for each
 * pair. A case equips the hero, sends through the game's windows, plays the outcome, and checks
 * that no loading screen is left, that the client's amounts equal the chain's, and that the same
 * way sends once more. The helpers work on TestGame, with its chain and recorded calls, and on the
 * global States and Widget instances; where both sides are altered, the chain comes first and the
 * client is told afterwards. Two further tests look at the loading screens alone.
 */
namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.LiveAssets;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>
/// Whatever becomes of what a player has sent in his first hour: afterwards he has what the chain says, and can
/// send again from the same place.
/// </summary>
public sealed class OutcomeTests : IDisposable
{
    /// <summary>
    /// The last stage the hero has cleared. FightOn's stage 25 therefore lies behind him, and Bless
    /// asks for stage 51, the first one ahead.
    /// </summary>
    private const int Cleared = 50;

    /// <summary>The places, each with the way to its button; what an own step makes possible again stands behind.</summary>
    private static readonly Dictionary<string, (Action<TestGame> Send, Action<TestGame>? Again)> Places = new()
    {
        ["stage"] = (game => Fight(game, StageType.HackAndSlash, 1, 25), null),
        ["event dungeon"] = (
            game => Fight(game, StageType.EventDungeon, RxProps.EventDungeonRow!.Id, RxProps.EventDungeonRow.StageBegin), null),
        ["tower"] = (Climb, null),
        ["next stage"] = (FightOn, null),
        ["sweep"] = (Sweep, null),
        ["event sweep"] = (SweepEvent, null),
        ["gear"] = (Forge, null),
        ["food"] = (Cook, null),
        ["festive food"] = (CookForEvent, null),
        ["hourglasses"] = (Hurry, null),
        ["place in the workshop"] = (BuyPlace, null),
        ["recipes"] = (
            OpenRecipes,
            game => Forget(game, "recipe_ids", ((UnlockEquipmentRecipe)Sent(game)).RecipeIds, States.Instance.UnlockedRecipeIds)),
        ["land"] = (OpenLand, game => Forget(game, "world_ids", ((UnlockWorld)Sent(game)).WorldIds, States.Instance.UnlockedWorldIds)),
        ["blessing"] = (Bless, null),
        ["cup"] = (game => Drink(game, popup => popup.ConditionalButtonYellow), game => Pass(game, ActionPoint.DailyRewardInterval)),
        ["potion"] = (game => Drink(game, popup => popup.ConditionalButtonBrown), Tire),
        ["gift"] = (Unwrap, game => Pass(game, 3 * 900)),
        ["patrol"] = (Patrol, game => Pass(game, (int)PatrolReward.Policy.Value!.Interval)),
    };

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case sees the chain or the
    /// recorded calls of another.
    /// </summary>
    private readonly TestGame _game = new();

    /// <summary>
    /// Gives 18 places times 6 outcomes, 108 cases. The data carries only names and the test looks
    /// the delegates up in Places, so a new entry there is tested with all six outcomes.
    /// </summary>
    public static TheoryData<string, string> Cases =>
        [.. Places.Keys.SelectMany(
            place => new[] { "done", "refused", "lost", "silent", "late", "left" }.Select(outcome => (place, outcome)))];

    private static bool IsOver => Widget.Find<BattleResultPopup>().IsActive() || Widget.Find<InfiniteTowerResultPopup>().IsActive();

    private static TableSheets Tables => TableSheets.Instance;

    public void Dispose() => _game.Dispose();

    /// <summary>The miller goes while his work comes from the chain.</summary>
    [Fact]
    public void A_result_that_comes_at_the_last_moment_is_shown()
    {
        var miller = Widget.Find<GrindingLoadingScreen>();
        var shown = 0;
        miller.Show();
        miller.AnimateNPC(string.Empty);
        _game.Host.Advance(1);
        miller.Close();
        // Present comes only after Close. The callback must still run, exactly once, and must not
        // hold the screen open beyond the three seconds.
        miller.Present(() => shown++);
        _game.Host.Advance(3);
        Assert.Equal((1, false), (shown, miller.IsActive()));
    }

    /// <summary>While the mill still appears, a press only ends the countdown, and the next one sends the miller away. The smith always goes.</summary>
    [Fact]
    public void A_press_sends_away_who_works()
    {
        var miller = Widget.Find<GrindingLoadingScreen>();
        miller.Take(Currencies.Crystal * 5);
        _game.Host.Press(miller.Button.SceneObject);
        _game.Host.Advance(12);
        // Twelve seconds without a second press do not end it either; only the next press does.
        Assert.True(miller.IsActive());
        _game.Host.Press(miller.Button.SceneObject);
        _game.Host.Advance(3);
        Assert.False(miller.IsActive());

        var smith = Widget.Find<CombinationLoadingScreen>();
        smith.Take(string.Empty, flies: false, CombinationLoadingScreen.SpeechBubbleItemType.Equipment);
        _game.Host.Press(smith.Button.SceneObject);
        _game.Host.Advance(3);
        Assert.False(smith.IsActive());
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_same_place_sends_again(string place, string outcome)
    {
        _game.Host.ExpectError(string.Empty);
        Equip(_game);
        var (send, again) = Places[place];
        var idle = SendTests.Marks();
        Send();
        Answer(outcome);
        _game.Host.Advance(1); // the result from which somebody fights on stays until the ground is drawn
        // Where no battle is on, this passes at once. A battle ends the wait with its result
        // window or with the ground being left, whichever comes first.
        _game.Host.Until(() => !BattleRenderer.Instance.IsOnBattle.Value || IsOver, 1000);
        _game.Host.Advance(IsOver ? 1 : 12); // whoever works meanwhile takes his time, and from a result it goes on by itself
        // Joins the names of the loading windows still open, so that a failure tells which one was
        // left behind.
        Assert.Equal(string.Empty, string.Join(' ', Widget.FindWidgets()
            .Where(window => window is LoadingScreen or StageLoadingEffect or DimmedLoadingScreen or VisitorScreen && window.IsActive())
            .Select(window => window.GetType().Name)));
        Assert.Equal(idle, SendTests.Marks());
        Assert.DoesNotContain(
            Widget.Find<CombinationSlotsPopup>().Slots,
            slot => slot.UIState is CombinationSlot.SlotUIState.Appraise or CombinationSlot.SlotUIState.WaitingReceive);
        // After refused, lost and silent the chain has not carried the action out, so the client
        // must have given back anything it took off beforehand.
        Assert.Equal(Amounts(chain: true), Amounts(chain: false));

        Leave(_game);
        // Only in these three has the chain carried the action out, so only here is something used
        // up, such as the wait for the next cup. After the others the second send must work
        // without help.
        if (outcome is "done" or "late" or "left")
        {
            again?.Invoke(_game);
        }

        Send();

        void Send()
        {
            // Counted before the send, so an action queued while send itself is still running is
            // not missed.
            var sent = _game.Agent.Calls("EnqueueAction").Count;
            send(_game);
            _game.Host.Until(() => _game.Agent.Calls("EnqueueAction").Count > sent);
        }
    }

    /// <summary>
    /// The newest queued action is the first argument of the last recorded call. The callers' casts
    /// fail if it is of another kind.
    /// </summary>
    private static ActionBase Sent(TestGame game) => (ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!;

    /// <summary>
    /// Plays one outcome to its end. The action is run on the chain for done, late and left; done
    /// has no case of its own, so a misspelt name would also land in the default branch and count
    /// as done.
    /// </summary>
    private void Answer(string outcome)
    {
        switch (outcome)
        {
            case "refused":
                _game.Evaluate(new InvalidOperationException("no", new InvalidOperationException("no")));
                break;
            case "lost":
                _game.Ended.OnNext((Sent(_game), ActionFate.Lost));
                break;
            case "silent":
                _game.Host.Advance(61, real: true);
                _game.Ended.OnNext((Sent(_game), ActionFate.Lost));
                break;
            case "late":
                // The same wait as for silent, but here the action is carried out after all, and
                // its result has to be taken in even that late.
                Assert.True(_game.Leave());
                _game.Host.Advance(61, real: true);
                Assert.Null(_game.Run());
                break;
            case "left":
                // Both keys are pressed three times, half a second apart, while the answer is
                // still out. Whatever they close, the result must still arrive.
                for (var i = 0; i < 3; i++)
                {
                    _game.Host.Key(Key.Escape);
                    _game.Host.Key(Key.Backspace);
                    _game.Host.Advance(0.5);
                }

                Assert.Null(_game.Run());
                break;
            default:
                Assert.Null(_game.Run());
                break;
        }

        _game.Host.Settle();
    }

    /// <summary>Reads what he is told, and goes home.</summary>
    private static void Leave(TestGame game)
    {
        // The type pattern binds tighter than the and, so IsActive applies to all three kinds of
        // window.
        foreach (var window in Widget.FindWidgets()
            .Where(window => window.IsActive() && window is PopupWidget or SystemWidget or ScreenWidget))
        {
            window.Close(ignoreCloseAnimation: true);
        }

        Lobby.Enter();
        game.Host.Advance(3);
    }

    /// <summary>A hero with enough of everything.</summary>
    private static void Equip(TestGame game)
    {
        var hero = game.ChooseHero(Cleared).Address;
        game.Chain.World = ReplayTests.Equip(game.Chain.World, hero, 30, 1, BattleType.Adventure);
        // Read only after ReplayTests.Equip has changed the world; otherwise storing this bag
        // below would put back the inventory from before it.
        var bag = game.Chain.World.GetInventoryV2(hero);
        foreach (var row in Tables.MaterialItemSheet.Values.Where(row => row.ItemSubType != ItemSubType.Chest))
        {
            bag.AddItem(ItemFactory.CreateMaterial(row), 2000);
        }

        // The stars belong to stage 51, the one that Bless asks for.
        CrystalRandomSkillState stars = new(Addresses.GetSkillStateAddressFromAvatarAddress(hero), Cleared + 1);
        stars.Update(100, Tables.CrystalStageBuffGachaSheet);
        game.Chain.World = game.Chain.World.SetInventory(hero, bag)
            .Mint(game.Player, Currencies.Crystal * 10_000_000)
            .SetLegacyState(stars.Address, stars.Serialize());
        // Tells the client the balance just minted, so that both sides agree before the first
        // send.
        States.Instance.SetCrystalBalance(game.Chain.World.GetBalance(game.Player, Currencies.Crystal));
        Reread(game);
        // Both intervals together, so that the patrol and the cup are ready at the first send.
        Pass(game, (int)PatrolReward.Policy.Value!.Interval + ActionPoint.DailyRewardInterval);
    }

    /// <summary>
    /// Lets the client load the avatar from the chain again after its state was changed there
    /// directly. The selection is forced because the slot may already be the chosen one.
    /// </summary>
    private static void Reread(TestGame game)
    {
        Wait(game, States.Instance.AddOrReplaceAvatarStateAsync(GameWorld.Avatar(1), 0));
        Wait(game, States.Instance.SelectAvatarAsync(0, game.Agent.Object.BlockTipStateRootHash, forceNewSelection: true));
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
    }

    /// <summary>
    /// Moves the chain on and only then announces the block, so that a listener who looks at the
    /// chain finds the new index.
    /// </summary>
    private static void Pass(TestGame game, int blocks)
    {
        game.Chain.BlockIndex += blocks;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
    }

    /// <summary>
    /// GetResult rethrows the task's own exception, so a failed load ends the test here and not at
    /// some later assertion.
    /// </summary>
    private static void Wait(TestGame game, Task task)
    {
        game.Host.Until(() => task.IsCompleted, realTime: true);
        task.GetAwaiter().GetResult();
    }

    /// <summary>What he has paid for is open; then all is as if he had never paid.</summary>
    private static void Forget(TestGame game, string record, IEnumerable<int> paid, ReactiveList<int> known)
    {
        // Proves first that the client had opened all that was paid for. Then chain and client
        // both go back to 1 alone, so the next send has the same things to pay for.
        Assert.Empty(paid.Except(known));
        game.Chain.World = game.Chain.World.SetLegacyState(
            States.Instance.CurrentAvatarState!.Address.Derive(record), new[] { 1 }.Select(id => id.Serialize()).Serialize());
        known.Set([1]);
    }

    /// <summary>
    /// The wait comes before the press, so two presses in a row, as when Pay follows, are at least
    /// that far apart.
    /// </summary>
    private static void Press(TestGame game, Component button)
    {
        game.Host.Advance(VisitorScreen.TimeToStop.TotalSeconds, real: true);
        game.Host.Press(button.SceneObject);
    }

    private static void Fight(TestGame game, StageType kind, int world, int stage)
    {
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(kind, world, stage, "There");
        game.Promise(preparation.Enemies);
        Press(game, preparation.StartButton.Button);
    }

    private static void Climb(TestGame game)
    {
        Widget.Find<InfiniteTower>().ShowPreparationForFloor(1);
        game.Promise(Widget.Find<InfiniteTowerPreparation>().Enemies);
        Press(game, Widget.Find<InfiniteTowerPreparation>().StartButton.Button);
    }

    /// <summary>
    /// Skips the first battle by showing a won result for stage 25, whose button leads on to the
    /// next. With 50 cleared both before and after, the result opens nothing new.
    /// </summary>
    private static void FightOn(TestGame game)
    {
        var result = Widget.Find<BattleResultPopup>();
        result.Show(
            new()
            {
                StageID = 25, WorldID = 1, LastClearedStageId = Cleared, LastClearedStageIdBeforeResponse = Cleared, IsClear = true,
                State = BattleLog.Result.Win, ClearedWaveNumber = 3, ActionPoint = 120,
            },
            isBoosted: false);
        game.Host.Advance(1);
        Press(game, result.NextButton);
        game.Host.Settle(); // the next fight is tried out first
    }

    private static void Sweep(TestGame game)
    {
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 1, (_, _) => { });
        popup.ApSlider.Slider.Value = 2;
        Press(game, popup.StartButton.Button);
    }

    private static void SweepEvent(TestGame game)
    {
        var dungeon = RxProps.EventDungeonRow!;
        var popup = Widget.Find<SweepPopup>();
        popup.ShowEventDungeon(RxProps.EventScheduleRowForDungeon.Value!.Id, dungeon.Id, dungeon.StageBegin);
        popup.TicketSlider.Slider.Value = 1;
        Press(game, popup.StartButton.Button);
    }

    private static void Forge(TestGame game)
    {
        var craft = Widget.Find<Craft>();
        craft.ShowWithEquipmentRecipeId(1);
        Press(game, craft.EquipmentSubRecipeView.Button!.Button);
    }

    private static void Cook(TestGame game)
    {
        var craft = Widget.Find<Craft>();
        // The window is opened by the dish and not by the recipe: recipe 1 names the item it
        // yields, and that item's row is passed on.
        craft.ShowWithItemRow(Tables.ConsumableItemSheet[Tables.ConsumableItemRecipeSheet[1].ResultConsumableItemId]);
        Press(game, craft.ConsumableSubRecipeView.Button!.Button);
    }

    private static void CookForEvent(TestGame game)
    {
        var craft = Widget.Find<Craft>();
        craft.ShowWithToggleIndex(2);
        // Puts the row straight into the shared model, in place of a click on the list, so that
        // the view has a recipe when its button is pressed.
        Craft.SharedModel.SelectedRow.Value = RxProps.EventConsumableItemRecipeRows[0];
        Press(game, craft.EventConsumableSubRecipeView.Button!.Button);
    }

    /// <summary>There must be something to hurry.</summary>
    private static void Hurry(TestGame game)
    {
        // A forging is queued and run first, so this place sends two actions. It has to be on the
        // chain, and the smith gone, before the bench is opened.
        Forge(game);
        game.Host.Settle();
        Assert.Null(game.Run());
        game.Host.Advance(12);
        Leave(game);
        var bench = Widget.Find<CombinationSlotsPopup>();
        bench.Show();
        Press(game, bench.RapidCombinationButton);
        Press(game, Widget.Find<CombinationSlotAllPopup>().RapidCombinationButton.Button);
    }

    private static void BuyPlace(TestGame game)
    {
        var bench = Widget.Find<CombinationSlotsPopup>();
        bench.Show();
        // First throws if no slot is locked, so at least two must be locked at the start: after
        // done, the second send buys another one.
        Press(game, bench.Slots.First(slot => slot.UIState == CombinationSlot.SlotUIState.Locked).LockContainer.LockButton);
        Pay(game);
    }

    private static void OpenRecipes(TestGame game)
    {
        var craft = Widget.Find<Craft>();
        craft.Show();
        Press(game, craft.RecipeScroll.OpenAllRecipes.Button);
        Pay(game);
    }

    private static void OpenLand(TestGame game)
    {
        var map = Widget.Find<WorldMap>();
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation);
        Press(game, map.WorldButtons[1].Button);
        Pay(game);
    }

    private static void Bless(TestGame game)
    {
        var popup = Widget.Find<BuffBonusPopup>();
        popup.Show(Cleared + 1, hasEnoughStars: true);
        Press(game, popup.NormalButton.Button);
        Pay(game);
    }

    private static void Pay(TestGame game) => Press(game, Widget.Find<PaymentPopup>().ButtonYes);

    /// <summary>
    /// A hero with full points is tired first, which also serves the second cup, before which only
    /// blocks have passed. The button is looked up through way only once its window is shown.
    /// </summary>
    private static void Drink(TestGame game, Func<MaterialNavigationPopup, Component> way)
    {
        if (ReactiveAvatarState.ActionPoint == ActionPoint.MaxActionPoint)
        {
            Tire(game);
        }

        Widget.Find<HeaderMenuStatic>().Show(AssetVisibleState.Main);
        Widget.Find<HeaderMenuStatic>().ActionPoint.ShowMaterialNavigationPopup();
        Press(game, way(Widget.Find<MaterialNavigationPopup>()));
    }

    /// <summary>
    /// Takes the points away on the chain and then rereads them; setting them in the client alone
    /// would leave the two sides apart in Amounts.
    /// </summary>
    private static void Tire(TestGame game)
    {
        game.Chain.World = game.Chain.World.SetActionPoint(States.Instance.CurrentAvatarState!.Address, 0);
        Reread(game);
    }

    private static void Unwrap(TestGame game)
    {
        LiveAssetManager.Instance.InitializeData();
        // The load started above ends in real time, and the window is opened only when its data is
        // there.
        game.Host.Until(() => LiveAssetManager.Instance.EventRewardPopupData is not null, realTime: true);
        Widget.Find<EventRewardPopup>().Show();
        Press(game, Widget.Find<EventRewardPopup>().ReceiveButton);
    }

    private static void Patrol(TestGame game)
    {
        var popup = Widget.Find<PatrolRewardPopup>();
        popup.Show();
        Press(game, popup.ReceiveButton);
    }

    /// <summary>
    /// Writes the same hero's goods as one line, from the chain or from the client. An entry
    /// becomes its id, an x and its count, such as 7x2000, and the entries are sorted, so their
    /// order in the bag does not matter. An item in two entries gives two words, so stacks split
    /// differently would fail.
    /// </summary>
    private string Amounts(bool chain)
    {
        var world = _game.Chain.World;
        var hero = States.Instance.CurrentAvatarState!;
        var states = States.Instance;
        var bag = chain ? world.GetAvatarState(hero.Address)!.Inventory : hero.Inventory;
        var (gold, crystal, points, exp) = chain
            ? (world.GetBalance(_game.Player, GameWorld.Gold), world.GetBalance(
                _game.Player, Currencies.Crystal), world.GetActionPoint(hero.Address), world.GetAvatarState(hero.Address)!.Exp)
            : (states.GoldBalanceState!.Gold, states.CrystalBalance, ReactiveAvatarState.ActionPoint, hero.Exp);
        return $"{gold} {crystal} {points} {exp} {string.Join(' ', bag.Items.Select(entry => $"{entry.ItemBase.Id}x{entry.Count}").Order(StringComparer.Ordinal))}";
    }
}
