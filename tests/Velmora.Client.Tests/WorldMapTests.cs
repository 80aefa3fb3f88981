/*
 * Plays through the world map, its lands and stages, the tower and the events in a simulated
 * client, and checks what can be seen, pressed and selected. Each test makes its own TestGame and
 * ends it with using. The number given to ChooseHero is the last stage won, which decides what is
 * open, and the map takes this from the hero's WorldInformation. Presses alternate with
 * Host.Advance, which gives screens the time to open or close. Where a test needs other tables,
 * chain state or a certain event, it sets them before the screen that reads them is shown.
 */
namespace Velmora.Client.Tests;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.ViewData;

/// <summary>The map, its lands and their stages.</summary>
public class WorldMapTests
{
    /// <summary>Whoever takes a shortcut past the map finds it as he would from the village.</summary>
    [Fact]
    public void The_map_knows_its_lands_after_a_shortcut()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // Goes from the village straight to the preparation of a stage, so the test itself never
        // calls Show on the map. Closing the preparation leads to the stages, and closing those
        // leads to the map.
        Widget.Find<LobbyMenu>().HackAndSlash(5);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<BattlePreparation>().CloseButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<StageInformation>().CloseButton.SceneObject);
        var map = Widget.Find<WorldMap>();
        // The lands must have their numbers although the map was reached from behind; the press
        // below shows that they also work.
        Assert.Equal(Enumerable.Range(1, 9), map.WorldButtons.Select(land => land.Id));
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].Button.SceneObject);
        Assert.True(Widget.Find<StageInformation>().IsActive());
    }

    [Fact]
    public void What_the_hero_puts_on_before_a_fight_is_seen_on_map_and_land()
    {
        using var game = new TestGame();
        var fox = ItemFactory.CreateCostume(ShippedTables.All.CostumeItemSheet[40100001], Guid.NewGuid());
        var hero = game.ChooseHero(24);
        // The slots keep only the item's id, so the costume has to be in the inventory for that id
        // to lead to it.
        hero.Inventory.AddItem(fox);
        var map = Widget.Find<WorldMap>();
        map.Show(hero.WorldInformation);
        map.ShowWorld(1);
        var stages = Widget.Find<StageInformation>();
        game.Host.Advance(1);
        stages.SubmitButton.Press();
        // Put on in the state itself, while the preparation is open. Closing the preparation is
        // then what has to make both figures look again.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Costumes.Add(fox.ItemId);
        Widget.Find<BattlePreparation>().Close(ignoreCloseAnimation: true);
        HeroStand[] places = [map.HeroFigure, stages.WorldView.SceneObject.GetInChildren<WorldMapPage>()!.Hero];
        // A costume takes the place of the armour in the look, so its id is expected there.
        Assert.All(places, place => Assert.Equal(fox.Id, place.Look!.Armour));
    }

    [Fact]
    public void Return_leads_from_the_map_to_the_stages()
    {
        using var game = new TestGame();
        Widget.Find<WorldMap>().Show(game.ChooseHero(24).WorldInformation);
        game.Host.Advance(1);
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.True(Widget.Find<StageInformation>().IsActive());
    }

    [Fact]
    public void Lands_turn_by_a_pull_and_by_their_dots()
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(24).WorldInformation);
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].Button.SceneObject);
        game.Host.Advance(1);
        var world = Widget.Find<StageInformation>().WorldView;
        // Pages count from 0 and hold twenty stones. With 24 won the next stage is 25, which lies
        // on the second page.
        Assert.Equal(1, world.Toggles.Page);
        // Too short a pull leaves the page where it is; the longer one below turns it.
        game.Host.Drag(world.SceneObject, -60, 0);
        Assert.Equal(1, world.Toggles.Page);
        game.Host.Drag(world.SceneObject, -300, 0);
        game.Host.Advance(1);
        Assert.Equal(2, world.Toggles.Page);
        game.Host.Drag(world.SceneObject, -300, 0); // there is no further one
        game.Host.Advance(1);
        // The first land has 50 stages, so page 2 is its last. The page must also have slid back
        // to 0 instead of staying where the pull left it.
        Assert.Equal((2, 0), (world.Toggles.Page, world.SceneObject.GetInChildren<WorldMapPage>()!.Rect.AnchoredPosition.X));
        // A dot leads straight to its page, here over the one between.
        game.Host.Press(world.Toggles.Studs[0].SceneObject);
        Assert.Equal(0, world.Toggles.Page);
    }

    /// <summary>The last page of a land has only ten stones.</summary>
    [Theory]
    [InlineData(49, 10)]
    [InlineData(50, 20)]
    public void A_land_that_is_won_to_its_end_is_awake_as_a_whole(int won, int awake)
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(won).WorldInformation);
        game.Host.Advance(1);
        game.Host.Press(map.WorldButtons[0].Button.SceneObject);
        game.Host.Advance(1);
        var land = Widget.Find<StageInformation>().SceneObject.GetAllInChildren<WakingLand>().Single();
        // With 49 won, stones 41 to 50 are all open and the picture for ten is right. Once 50 is
        // won too, the picture for twenty is used, so that the part of the page without stones
        // wakes as well. The same path must give the same sprite instance.
        Assert.Same(Assets.Load<Sprite>($"map/wake/1/{awake}"), land.Awake.Sprite);
    }

    /// <summary>A land that was open before is no news.</summary>
    [Theory]
    [InlineData(WorldButton.WorldState.Unlockable, 1)]
    [InlineData(WorldButton.WorldState.Unlocked, 0)]
    public void A_land_that_the_player_opens_is_celebrated(WorldButton.WorldState before, int effects)
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(24).WorldInformation);
        var land = map.WorldButtons[1];
        // Sets the state from which the land comes. Only the step from Unlockable to Unlocked may
        // leave an effect under Opening; showing Unlocked twice may not.
        land.Show(before, isNext: false);
        land.Show(WorldButton.WorldState.Unlocked, isNext: false);
        game.Host.Advance(0.7);
        Assert.Equal(effects, land.Opening.Transform.Children.Count);
    }

    /// <summary>With "(Hard)" behind them, some would be too small to read.</summary>
    [Fact]
    public void The_hard_map_calls_the_lands_by_their_names_alone()
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(clearedStage: 550).WorldInformation);
        var land = map.WorldButtons[2];
        // With 550 won the map opens on its hard side, where the same nine buttons stand for the
        // lands from 10 on. The third one is therefore land 12.
        Assert.Equal((12, "Svartalfheim"), (land.Id, land.WorldName.Text));
    }

    [Fact]
    public void A_place_without_a_hard_land_stays_empty_on_the_hard_map()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 550);
        // The shipped table is read as text and loses the row of land 18. It has to be in place
        // before the map is shown, which reads the lands from it.
        game.Game.TableSheets = TableSheets.Instance.With(
            nameof(WorldSheet),
            File.ReadAllText(GameDataFolder.Find().TableFile(nameof(WorldSheet)))
                .Replace("\n18,Hard Vanaheim,851,900", string.Empty, StringComparison.Ordinal));
        var map = Widget.Find<WorldMap>();
        map.Show(hero.WorldInformation);
        // The map opened on the hard side, so the normal one has to be chosen; all nine lands must
        // be there.
        map.NormalModeButton.Press();
        Assert.Equal(Enumerable.Range(1, 9), Seen());
        map.HardModeButton.Press();
        Assert.Equal([10, 11], Seen());

        // Reads the buttons only when it is enumerated, so each call sees the side that is shown
        // at that moment.
        IEnumerable<int> Seen() => map.WorldButtons.Where(land => land.SceneObject.ActiveSelf).Select(land => land.Id);
    }

    /// <summary>The boss is the last of them.</summary>
    [Fact]
    public void No_enemy_of_a_stage_is_kept_secret()
    {
        using var game = new TestGame();
        // The stage with the most kinds of enemies decides how many views are needed. The lower
        // bound of 1 keeps the test from passing on a table whose stages name no enemies.
        var most = ShippedTables.All.StageWaveSheet.Values.Max(stage => stage.TotalMonsterIds.Count);
        Assert.InRange(most, 1, Widget.Find<StageInformation>().MonsterCharacterViews.Count);
    }

    /// <summary>Each land lays its road in a way of its own.</summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1680, 720)]
    public void Every_stone_of_every_land_takes_its_press(int width, int height)
    {
        // One narrow and one wide screen, because the stones must neither cover each other nor
        // leave the reachable area in either shape.
        using var game = new TestGame(options => options.Size = (width, height));
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(24).WorldInformation);
        game.Host.Advance(1);
        var land = Widget.Find<StageInformation>();
        // Lands 1 to 9 are those of the normal map.
        foreach (var row in ShippedTables.All.WorldSheet.Values.Where(row => row.Id <= 9))
        {
            // Selected before the land is shown, so that it opens on the page with its first
            // stage.
            map.SharedViewModel.SelectedStageId.Value = row.StageBegin;
            land.Show(map.SharedViewModel, row, StageType.HackAndSlash);
            game.Host.Advance(0.5);
            // More than one page may exist at a time, but exactly one is active; Single fails if
            // that is no longer so.
            var stones = land.SceneObject.GetAllInChildren<WorldMapPage>().Single(page => page.IsActive).Stages;
            // Goes from the last stone to the first, because the first is already selected. Going
            // forwards, its press would pass even if it did nothing.
            for (var i = stones.Count - 1; i >= 0; i--)
            {
                game.Host.Press(stones[i].Stone.SceneObject);
                Assert.Equal(row.StageBegin + i, map.SharedViewModel.SelectedStageId.Value);
            }

            land.WorldView.ShowByStageId(row.StageEnd, -1);
            stones = land.SceneObject.GetAllInChildren<WorldMapPage>().Single(page => page.IsActive).Stages;
            // The list may be longer than the page needs, and stones past the end of the land are
            // inactive. The active ones come first, so their count less one is the index of the
            // last.
            var last = stones.Count(stone => stone.IsActive) - 1;
            // The last stone has to stand before its neighbour among the siblings, which settles
            // which of the two lies on top where they overlap.
            Assert.True(stones[last].Transform.SiblingIndex < stones[last - 1].Transform.SiblingIndex, $"land {row.Id}");
        }
    }

    [Fact]
    public void Whoever_reads_that_a_press_opens_a_land_can_press_there()
    {
        using var game = new TestGame();
        // ConfirmOpen returns a changed world, so the result is put back into the chain. World and
        // block have to be set before the map is shown.
        game.Chain.World = game.Chain.World.ConfirmOpen(1, 50_000).ConfirmOpen(2, 60_000);
        game.Chain.BlockIndex = 70_000;
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(clearedStage: 550).WorldInformation);
        // This popup would lie over the map and take the press.
        Widget.Find<OneButtonSystem>().Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        var land = map.WorldButtons[2];
        WorldButton? pressed = null;
        land.OnClickSubject.Subscribe(one => pressed = one);
        // The bubble is pressed, not the button of the land; the click must still arrive as a
        // click on that land.
        game.Host.Press(land.OpenStatusBubble.SceneObject);
        Assert.Equal(land, pressed);
        Assert.True(map.WorldButtons[3].OpenStatusBubble.SceneObject.ActiveSelf); // how far it is with the next one
    }

    [Fact]
    public void A_locked_stage_tells_what_opens_it()
    {
        using var game = new TestGame();
        var map = Widget.Find<WorldMap>();
        map.Show(game.ChooseHero(clearedStage: 9).WorldInformation);
        game.Host.Advance(1);
        // The flag with the name is pressed instead of the button, so it has to open the land as
        // well.
        game.Host.Press(map.WorldButtons[0].NameFlag.SceneObject);
        // Selected directly. With 9 won stage 20 is locked, and the stage to win first is the one
        // before it, 19.
        map.SharedViewModel.SelectedStageId.Value = 20;
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<StageInformation>().SubmitButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("Win stage 19 first.", game.Host.Texts());
        // TryFind covers both ways to pass: the preparation was never made, or it exists and is
        // not open.
        Assert.False(Widget.TryFind<BattlePreparation>(out var preparation) && preparation.IsActive());
    }

    /// <summary>The tower opens for a season, and its sign on the map says for how long, or when it opens again.</summary>
    [Theory]
    [InlineData(899, "(-)", "The tower is closed. The builders are thinking.")]
    [InlineData(1100, "! 2h", null)]
    [InlineData(2100, "4h", "Opens again in 4h")]
    [InlineData(5000, "(-)", "The tower is closed. The next season has no date yet.")]
    public void The_tower_opens_for_a_season(int block, string sign, string? refusal)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 24);
        // A copy, because the schedule is replaced below and the shipped tables serve other tests
        // too.
        game.Game.TableSheets = ShippedTables.Copy();
        game.Game.TableSheets.InfiniteTowerScheduleSheet = new();
        // Two seasons, 900 to 2000 and 3900 to 4500. At 1100 there are 900 blocks left, shown as
        // 2h; at 2100 there are 1800 until the next start, shown as 4h. Both come to eight seconds
        // a block. At 5000 no season is left.
        game.Game.TableSheets.InfiniteTowerScheduleSheet.Set(
            "id,infinite_tower_id,start_block_index,end_block_index,daily_free_tickets,max_tickets,reset_interval_blocks,floor_begin,floor_end\n1,1,900,2000,3,10,100,1,50\n2,1,3900,4500,3,10,100,1,50");
        game.Chain.BlockIndex = block;
        // The client follows announced blocks, so setting the chain's index alone would not be
        // enough for the sign.
        game.Blocks.OnNext(block);
        game.Host.Settle();
        var map = Widget.Find<WorldMap>();
        map.Show(hero.WorldInformation);
        game.Host.Advance(1);
        // Read joins the badge and the time with a space and leaves out what is hidden: an open
        // tower gives "! 2h", a closed one only "4h".
        Assert.Equal(sign, Read(map.WorldMapInfiniteTowerButton));

        Widget.Find<OneLineSystem>().Show();
        game.Host.Press(map.WorldMapInfiniteTowerButton.WorldButton.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Equal(refusal is null, Widget.Find<InfiniteTower>().IsActive());
        // Without a refusal the test looks for the common beginning of the closed messages
        // instead, and none may be there.
        Assert.Equal(
            refusal is not null,
            game.Host.Texts().Any(text => text.StartsWith(refusal ?? "The tower is closed", StringComparison.Ordinal)));
    }

    [Fact]
    public void An_event_looks_the_same_each_time_it_comes()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var looks = ShippedTables.All.EventScheduleSheet.Values
            .Select(schedule =>
            {
                // Setting the schedule changes which dungeon row and event info are current, so
                // both are read right after it. ToArray runs this once for each schedule;
                // otherwise every later enumeration would set the value again.
                RxProps.EventScheduleRowForDungeon.Value = schedule;
                return (RxProps.EventDungeonRow!.Name, (EventManager.GetEventInfo() as EventDungeonIdBasedEventInfo)?.EventType);
            })
            .ToArray();
        var kinds = looks.Distinct().ToArray();
        // At least one look has to come back, or the test would say nothing about repeated events.
        Assert.True(looks.Length > kinds.Length);
        // The pairs are already distinct, so a name that occurs twice would mean that one event
        // had two different looks.
        Assert.Distinct(kinds.Select(kind => kind.Name));
        Assert.Equal(
            [
                ("Lantern Nights", null), ("Winter Fair", EventType.EventWinter), ("Tide Games", EventType.EventSummer),
                ("Harvest Round", null),
            ],
            kinds[..4]);
    }

    /// <summary>Where more events take turns, each comes back under another number.</summary>
    [Fact]
    public void The_road_of_an_event_lies_in_the_land_where_it_is_fought()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 24);
        RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First();
        EventDungeonSheet.Row again = new();
        // The row has a number of its own, 10060001, while its stages are 10010001 to 10010020.
        // The sky must be found although the two do not begin alike.
        again.Set(["10060001", "Lantern Nights", "10010001", "10010020"]);
        var road = Widget.Find<StageInformation>().WorldView;
        road.Set(again);
        Assert.Equal("map/sky/3", road.Sky.Sprite!.Name);
    }

    /// <summary>Neither its stages nor the way into them stay open when the next event has begun.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_event_that_ends_leads_back_to_the_map(bool isPreparing)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 24);
        // Announces the current block, so that the client finds the running event before its row
        // is used.
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
        var map = Widget.Find<WorldMap>();
        var stages = Widget.Find<StageInformation>();
        map.ShowEventDungeonStage(RxProps.EventDungeonRow!);
        game.Host.Advance(1);
        if (isPreparing)
        {
            game.Host.Press(stages.SubmitButton.SceneObject);
            game.Host.Advance(1);
        }

        Assert.Equal((true, isPreparing), (stages.IsActive(), Widget.Find<BattlePreparation>().IsActive()));
        // One block past the end of the event. The end is read before the block moves on, because
        // the schedule held here may change with it.
        game.Chain.BlockIndex = RxProps.EventScheduleRowForDungeon.Value!.DungeonEndBlockIndex + 1;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        // Both the message and the map have to be there. Only then are the stages and the
        // preparation checked, after a little more time to close.
        game.Host.Until(() => Widget.Find<OneButtonSystem>().IsActive() && map.IsActive(), limit: 20);
        game.Host.Advance(1);
        Assert.Equal((false, false), (stages.IsActive(), Widget.Find<BattlePreparation>().IsActive()));
    }

    /// <summary>The mark and the time on a sign.</summary>
    internal static string Read(WorldMapSeason season) =>
        string.Join(' ', new[] { season.WorldButton.Badge.Label, season.RemainingBlockIndexs }
            .Where(label => label.SceneObject.ActiveInTree)
            .Select(label => label.Text));
}
