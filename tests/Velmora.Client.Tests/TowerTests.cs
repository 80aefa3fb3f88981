/*
 * Tests the infinite tower from the rules of its floors to the popup with the result. The tests
 * choose a hero, put a schedule row and ticket progress into the static RxProps, open the widgets
 * and drive them through the host's presses and clock. Where the tower record is read as well, the
 * schedule is set first and the read is awaited. Ticket progress is set after that read, so that
 * the widgets see the values of the test. The outfit tests share WearWeaponAndBelt and
 * FloorWithoutBelt, which depend on the tables and states of a running TestGame.
 */
namespace Velmora.Client.Tests;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using static Velmora.Model.AdventureBoss.AdventureBossGameData;

public class TowerTests
{
    /// <summary>What the screen lets go up is what the chain lets in.</summary>
    [Fact]
    public void The_screen_and_the_chain_know_the_same_rules()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tables = TableSheets.Instance;
        // Rows whose id is divisible by 7 make a sample of the sheet. Their levels run from 0 to
        // 11 and start over, so limits on level are tried with low and high values.
        Equipment[] things = [.. tables.EquipmentItemSheet.Values.Where(row => row.Id % 7 == 0).Select((row, i) =>
        {
            var item = (Equipment)ItemFactory.CreateItemUsable(row, Guid.NewGuid(), 0);
            item.Level = i % 12;
            return item;
        })];
        foreach (var floor in tables.InfiniteTowerFloorSheet.Values)
        {
            // The chain's two checks throw when they refuse, while Allows answers with a bool. A
            // thing is allowed when neither check throws, so the second one is tried just for
            // things that pass the first.
            Assert.All(things, item => Assert.Equal(
                Passes(() => floor.ValidateFloorRestrictions([item], []))
                    && Passes(() => floor.ValidateEquipmentElementalType((List<Equipment>)[item])),
                floor.Allows(item)));
            // The four powers reach from nothing to a million, so a lower as well as an upper
            // limit of a floor can be hit.
            Assert.All(
                [0, 1000, 50_000, 1_000_000],
                power => Assert.Equal(Passes(() => floor.ValidateCpRequirements(power)), floor.Allows((long)power)));
        }

        // Turns a check that throws into a yes or no. Whatever exception comes out counts as a
        // refusal.
        static bool Passes(System.Action check)
        {
            try
            {
                check();
                return true;
            }
            catch (Exception)
            {
                return false;
            }
        }
    }

    /// <summary>Other empty places are so on purpose: a floor may forbid too much power.</summary>
    [Fact]
    public void What_a_floor_forbids_is_worn_again_on_the_next_one()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tables = TableSheets.Instance;
        var (tower, chosen) = WearWeaponAndBelt(game);
        var magic = tables.InfiniteTowerFloorSheet.Values.First(floor => floor.ForbiddenRuneTypes.Count > 0);
        // The slot has to be unlocked to take a rune, and of a type that the chosen floor forbids;
        // otherwise there would be nothing to take off later.
        var slot = States.Instance.CurrentRuneSlotStates[BattleType.InfiniteTower].GetRuneSlot()
            .First(slot => !slot.IsLock && magic.ForbiddenRuneTypes.Contains(slot.RuneType));
        // The rune is picked by the type of the slot, since the slot found may be of any forbidden
        // type.
        var rune = tables.RuneListSheet.Values.First(row => (RuneType)row.RuneType == slot.RuneType).Id;
        slot.Equip(rune);
        TowerRules.TakeOffWhatIsForbidden(FloorWithoutBelt);
        // The chosen things are weapon and belt in this order, so the first alone means that the
        // belt went and the weapon stayed.
        Assert.Equal(chosen[..1], tower.Equipments);
        // Dressing for the battle type brings back the player's own choice, which taking off the
        // belt must not have overwritten.
        States.Instance.DressFor(BattleType.InfiniteTower);
        Assert.Equal(chosen, tower.Equipments);
        // A fresh slot state knows nothing of the outfit. That the same things are put on shows
        // that the choice is kept outside the slot states.
        ItemSlotState told = new(BattleType.InfiniteTower);
        Assert.Equal(chosen, KeptOutfit.PutOn(States.Instance.CurrentAvatarState!, told).Equipments); // after a restart

        // The same round for runes: the forbidden one leaves its slot, and dressing again puts the
        // same id back.
        TowerRules.TakeOffWhatIsForbidden(magic);
        Assert.Null(slot.RuneId);
        States.Instance.DressFor(BattleType.InfiniteTower);
        Assert.Equal(rune, slot.RuneId);
    }

    [Fact]
    public void What_a_floor_forbids_stays_off_when_the_record_is_read_anew()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var (tower, chosen) = WearWeaponAndBelt(game);
        // The tower's widget and the read below both work on the current schedule, so it is set
        // before either of them.
        RxProps.InfiniteTowerScheduleRow.Value = TableSheets.Instance.InfiniteTowerScheduleSheet.Values.First();
        Widget.Find<InfiniteTower>().Show();
        // Opening the preparation for this floor is what takes the belt off.
        Widget.Find<InfiniteTower>().ShowPreparationForFloor(FloorWithoutBelt.Id);
        // The record is read while the preparation is already open. When the answer arrives, it
        // must not dress the hero in the full choice again, or a forbidden belt would be back on.
        var read = RxProps.InfiniteTowerInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash);
        game.Host.Until(() => read.IsCompleted);
        game.Host.Advance(1);
        Assert.Equal(chosen[..1], tower.Equipments);
    }

    [Fact]
    public void Forbidden_runes_stay_so_when_the_bag_changes()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 50);
        var tables = TableSheets.Instance;
        var floor = tables.InfiniteTowerFloorSheet.Values.First(row => row.ForbiddenRuneTypes.Count > 0);
        AllRuneState runes = new();
        // The hero gets a single rune, of a forbidden type. An empty list of best runes therefore
        // means that the floor's rule was applied, as there is nothing else to choose from.
        runes.AddRuneState(tables.RuneListSheet.Values.First(row => floor.ForbiddenRuneTypes.Contains((RuneType)row.RuneType)).Id, 1);
        States.Instance.SetAllRuneState(runes);
        var preparation = Widget.Find<InfiniteTowerPreparation>();
        preparation.Show(floor, infiniteTowerId: 1);
        game.Host.Advance(1);
        Assert.Empty(preparation.Information.Inventory.GetBestRunes(BattleType.InfiniteTower));
        // A new inventory makes the bag rebuild its lists. The floor's restriction has to survive
        // that, so the same check is repeated afterwards.
        ReactiveAvatarState.UpdateInventory(hero.Inventory);
        game.Host.Advance(1);
        Assert.Empty(preparation.Information.Inventory.GetBestRunes(BattleType.InfiniteTower));
    }

    [Fact]
    public void A_hero_climbs_the_first_floor()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var schedule = TableSheets.Instance.InfiniteTowerScheduleSheet.Values.First();
        RxProps.InfiniteTowerScheduleRow.Value = schedule;
        var read = RxProps.InfiniteTowerInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash);
        game.Host.Until(() => read.IsCompleted);
        // Three tickets are there, so the start button leads straight to the fight and not to the
        // purchase of a ticket.
        RxProps.InfiniteTowerTicketProgress.Value = new(3, schedule.MaxTickets, 0, schedule.ResetIntervalBlocks);
        Widget.Find<InfiniteTower>().Show();
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<InfiniteTower>().EnterButton.SceneObject);
        game.Promise(Widget.Find<InfiniteTowerPreparation>().Enemies);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<InfiniteTowerPreparation>().StartButton.Button.SceneObject);
        game.Host.Until(() => Widget.Find<LoadingScreen>().IsActive());
        Assert.Null(game.Run());
        game.Host.Until(() => !Widget.Find<InfiniteTowerPreparation>().IsActive(), realTime: true); // the ground is drawn first
        Assert.Equal(StageType.InfiniteTower, Stage.Instance.StageType);
        // The fight is played out on the host's clock and takes far longer than a window needs to
        // open, hence the higher limit.
        game.Host.Until(() => Widget.Find<InfiniteTowerResultPopup>().IsActive(), 200);
        game.Host.Advance(0.5);
        Assert.False(Widget.Find<Status>().IsActive()); // the bars of the fight end with it
        // The test does not fix who wins: the victory picture and the winning sound must merely
        // agree, both there or both missing.
        Assert.Equal(
            Widget.Find<InfiniteTowerResultPopup>().VictoryImageContainer.SceneObject.ActiveSelf,
            game.Host.Recorded.Sounds.Contains("sfx_win"));
    }

    /// <summary>What floors give is shown beside them where no board covers it.</summary>
    [Fact]
    public void The_sign_on_the_map_leads_to_the_tower_and_its_time_tells_how_long()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var season = TableSheets.Instance.InfiniteTowerScheduleSheet.Values.First();
        // The season ends 1800 blocks later. The text expected below is four hours, or 14400
        // seconds, which makes 8 seconds a block.
        game.Chain.BlockIndex = season.EndBlockIndex - 1800;
        RxProps.InfiniteTowerScheduleRow.Value = season;
        var map = Widget.Find<WorldMap>();
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation);
        // Changing the index of the chain tells nobody; the new block is also published, so that
        // whatever shows the time left can count again.
        game.Blocks.OnNext(game.Chain.BlockIndex);
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        game.Host.Press(map.WorldMapInfiniteTowerButton.TimeButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("4h 0m to go.", game.Host.Texts());
        map.WorldMapInfiniteTowerButton.WorldButton.Button.Press();
        game.Host.Advance(1);
        var tower = Widget.Find<InfiniteTower>();
        Assert.True(tower.IsActive());
        Assert.True(tower.FloorViews[0].RewardIconsContainer.ActiveSelf);
        // On the smaller screen the board covers the space beside the floors, so the icons that
        // were visible before must disappear after the resize.
        game.Host.Resize(1024, 664);
        game.Host.Advance(1);
        Assert.False(tower.FloorViews[0].RewardIconsContainer.ActiveSelf);
    }

    /// <summary>In the eleventh season the address of its board has a letter.</summary>
    [Fact]
    public void The_tower_tells_how_many_have_won_a_floor()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        // The season is fetched by its id and not as the first row, since eleven is the lowest
        // number with a letter in hexadecimal.
        var season = TableSheets.Instance.InfiniteTowerScheduleSheet[11];
        var floor = InfiniteTowerFloorHelper.FindFloorRow(season, 1)!.Id;
        // Recording a win returns a new world, so the calls are chained and the result is stored
        // back. Avatars 0 and 1 each clear the floor once, which gives the "2" expected below.
        game.Chain.World = game.Chain.World
            .RecordFloorClear(season.InfiniteTowerId, floor, 0).RecordFloorClear(season.InfiniteTowerId, floor, 1);
        RxProps.InfiniteTowerScheduleRow.Value = season;
        Widget.Find<InfiniteTower>().Show();
        game.Host.Advance(1);
        Assert.Equal("2", Widget.Find<InfiniteTower>().ClearCountText.Text);
    }

    /// <summary>Only the first fight of a season starts their clock.</summary>
    [Theory]
    [InlineData("", "The first fight of a season")]
    [InlineData("12m", "They come back with time")]
    public void Tickets_are_promised_only_when_they_come(string left, string promise)
    {
        using var game = new TestGame();
        game.ChooseHero();
        // One of ten tickets is left, so more could come. An empty time means that the clock has
        // not started and the popup must name the first fight; "12m" means that it is running.
        RxProps.InfiniteTowerTicketProgress.Value = new(1, 10, 0, 900) { RemainTimespanToReset = left };
        var popup = Widget.Find<MaterialNavigationPopup>();
        popup.ShowTickets(CostType.InfiniteTowerTicket, "1/10");
        Assert.Contains(promise, popup.ContentText.Text, StringComparison.Ordinal);
    }

    /// <summary>A bought ticket is no cheaper than one that was there.</summary>
    [Fact]
    public void A_ticket_for_a_lost_fight_is_not_bought_without_a_question()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        // Enough gold is given that a lack of money cannot be what stops the purchase.
        States.Instance.SetGoldBalanceState(new(GameWorld.Avatar(1), GameWorld.Gold * 1000));
        var schedule = TableSheets.Instance.InfiniteTowerScheduleSheet.Values.First();
        RxProps.InfiniteTowerScheduleRow.Value = schedule;
        var read = RxProps.InfiniteTowerInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash);
        game.Host.Until(() => read.IsCompleted);
        // No ticket is left, so pressing start opens the purchase popup.
        RxProps.InfiniteTowerTicketProgress.Value = new(0, schedule.MaxTickets, 0, schedule.ResetIntervalBlocks);
        // The floor needs a price, as without one the popup would have nothing to sell for this
        // currency.
        var floor = TableSheets.Instance.InfiniteTowerFloorSheet.Values.First(row => row.QmzCost is not null);
        var preparation = Widget.Find<InfiniteTowerPreparation>();
        preparation.Show(floor, schedule.InfiniteTowerId);
        // The forecast is worked out in real time and must say that the fight will be lost before
        // start is pressed, because the question depends on it.
        game.Host.Until(() => preparation.Enemies.IsTooStrong, realTime: true);
        game.Host.Advance(1);
        game.Host.Press(preparation.StartButton.Button.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<InfiniteTowerTicketPurchasePopup>().QmzPurchaseButton.Button.SceneObject);
        game.Host.Advance(2);
        // Both halves matter: the question is open, and no action has been sent to the chain
        // before it is answered.
        Assert.Equal((true, 0), (Widget.Find<ConfirmPopup>().IsActive(), game.Agent.Calls("EnqueueAction").Count()));
    }

    [Fact]
    public void A_floor_can_be_tried_without_the_chain()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var preparation = Widget.Find<InfiniteTowerPreparation>();
        // Neither a schedule nor tickets are set up, since a trial must not depend on them.
        preparation.Show(TableSheets.Instance.InfiniteTowerFloorSheet.Values.First(), 1);
        var isHurt = false;
        // The flag is latched with |=, so a hero healed after a blow still counts as hurt.
        // Subscribing before the start makes sure that the first blow is seen.
        using var news = Event.OnUpdatePlayerStatus.Subscribe(hero => isHurt |= hero.CurrentHp < hero.Model.HP);
        preparation.StartInfiniteTowerTestBattle();
        game.Host.Until(() => Stage.Instance.IsPlaying, realTime: true);
        game.Host.Until(() => Widget.Find<InfiniteTowerResultPopup>().IsActive(), limit: 600);
        // A hurt hero proves that a real fight took place and not just that the result opened;
        // zero calls prove that nothing was sent.
        Assert.Equal((StageType.InfiniteTower, true, 0), (Stage.Instance.StageType, isHurt, game.Agent.Calls("EnqueueAction").Count()));
    }

    /// <summary>Whoever has no ticket and can buy none is told when the next ones come.</summary>
    [Theory]
    [InlineData(0, ConditionalButton.State.Conditional)]
    [InlineData(1, ConditionalButton.State.Normal)]
    public void Only_a_fight_that_can_begin_looks_like_it(int tickets, ConditionalButton.State look)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var schedule = TableSheets.Instance.InfiniteTowerScheduleSheet.Values.First();
        RxProps.InfiniteTowerScheduleRow.Value = schedule;
        var read = RxProps.InfiniteTowerInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash);
        game.Host.Until(() => read.IsCompleted);
        RxProps.InfiniteTowerTicketProgress.Value = new(tickets, schedule.MaxTickets, 0, schedule.ResetIntervalBlocks);
        // This floor has no price in either currency or material, so a missing ticket cannot be
        // replaced. With 0 tickets the button must look conditional, with 1 normal.
        var floor = TableSheets.Instance.InfiniteTowerFloorSheet.Values.First(row => row is { QmzCost: null, MaterialCostId: null });
        var preparation = Widget.Find<InfiniteTowerPreparation>();
        preparation.Show(floor, schedule.InfiniteTowerId);
        game.Host.Advance(1);
        Assert.Equal(look, preparation.StartButton.Conditional().CurrentState);
        if (look == ConditionalButton.State.Conditional)
        {
            // The message is read from the screen, so the widget that shows notifications is
            // opened before the press.
            Widget.Find<NotificationSystem>().Show();
            game.Host.Press(preparation.StartButton.Button.SceneObject);
            game.Host.Advance(1);
            Assert.Contains(game.Host.Texts(), text => text.StartsWith("You are out of tickets", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Who_has_lost_falls_once()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var result = Widget.Find<InfiniteTowerResultPopup>();
        result.Show(isClear: false, 1, []);
        game.Host.Advance(3);
        // Three seconds after the opening, the track of the fall is still the current one. Its
        // loop flag tells whether the hero would fall again and again.
        var fall = result.DefeatImageContainer.Hero.SceneObject.GetInChildren<Puppet>()!.Tracks.Current(0)!;
        Assert.Equal(("TurnOver_02", false), (fall.Name, fall.Loop));
    }

    /// <summary>A cell that has shown a thing before does not explain it any more.</summary>
    [Fact]
    public void Whatever_was_won_explains_itself()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var result = Widget.Find<InfiniteTowerResultPopup>();
        var things = Widget.Find<MaterialTooltip>();
        var money = Widget.Find<FungibleAssetTooltip>();
        // The reward is a material, so the press on its cell has to open the tooltip for materials
        // and leave the one for currencies closed.
        result.Show(isClear: true, 1, [new(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet[400000]), 5)]);
        game.Host.Advance(1);
        result.RewardItems.Cells[0].Press();
        Assert.Equal((true, false), (things.IsActive(), money.IsActive()));
        // Closed at once, so that the second check cannot mistake this tooltip for one opened by
        // the second press.
        things.Close(ignoreCloseAnimation: true);

        // The same cells are filled again, now with a currency. A handler left over from the first
        // showing would open the tooltip for materials instead.
        result.RewardItems.Show(new ClaimableReward(GameWorld.Gold * 5, [], []));
        result.RewardItems.Cells[0].Press();
        Assert.Equal((false, true), (things.IsActive(), money.IsActive()));
    }

    /// <summary>
    /// Looked up anew at each use, because the tables belong to the running game; a TestGame must
    /// exist before it is read.
    /// </summary>
    private static InfiniteTowerFloorSheet.Row FloorWithoutBelt =>
        TableSheets.Instance.InfiniteTowerFloorSheet.Values.First(floor => floor.ForbiddenItemSubTypes.Contains(ItemSubType.Belt));

    /// <summary>On adventures the hero also wears an armor.</summary>
    private static (ItemSlotState Tower, Guid[] Chosen) WearWeaponAndBelt(TestGame game)
    {
        // The order of the types carries through to the ids: weapon, belt, armor. The slices below
        // and the checks in the tests rely on it.
        Equipment[] things = [.. new[] { ItemSubType.Weapon, ItemSubType.Belt, ItemSubType.Armor }
            .Select(type => TableSheets.Instance.EquipmentItemSheet.Values.First(row => row.ItemSubType == type))
            .Select(row => (Equipment)ItemFactory.CreateItemUsable(row, Guid.NewGuid(), 0))];
        Guid[] all = [.. things.Select(item => item.ItemId)];
        // The things are first put into the chain's world for avatar 1 and then read back, so that
        // the hero owns them before their ids are placed in slots.
        game.Chain.World = game.Chain.World.WithItems(1, things);
        game.Reread();
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].UpdateEquipment([.. all]);
        // Taken after the reread, so that the returned object is the one the game goes on working
        // with.
        var tower = States.Instance.CurrentItemSlotStates[BattleType.InfiniteTower];
        // The tower gets weapon and belt without the armor, so its outfit differs from that of
        // adventures and a mix-up of the two would show.
        tower.UpdateEquipment([.. all[..2]]);
        return (tower, all[..2]);
    }
}
