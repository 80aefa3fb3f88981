namespace Velmora.Client.Tests;

using Velmora.Action;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.Tests.Battle;
using Velmora.UI;

/// <summary>The end of a fight, and the ways on from there.</summary>
public class BattleResultTests
{
    [Fact]
    public void An_event_that_ends_before_its_ticket_is_bought_leaves_the_result_open()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var dungeon = ShippedTables.All.EventDungeonSheet.Values.First();
        RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First(
            schedule => ShippedTables.All.EventDungeonSheet.TryGetRowByEventScheduleId(schedule.Id, out var row) && row.Id == dungeon.Id);
        var result = Widget.Find<BattleResultPopup>();
        var question = Widget.Find<TicketPurchasePopup>();
        game.Host.Key(Key.Return); // for the talk before
        result.Show(
            new()
            {
                StageType = StageType.EventDungeon, StageID = dungeon.StageBegin, WorldID = dungeon.Id, IsClear = true,
                State = BattleLog.Result.Win, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        game.Host.Advance(0.8);
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.False(question.IsActive());
        game.Host.Press(result.NextButton.SceneObject);
        game.Host.Advance(1);
        Assert.True(question.IsActive());
        RxProps.EventScheduleRowForDungeon.Value = null;
        Assert.Equal("0/∞", question.PurchaseCountText.Text);
        game.Host.Press(question.ConfirmButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((true, false), (result.CanvasGroup.TakesHits, Widget.Find<StageLoadingEffect>().IsActive()));
        game.Host.Press(result.StagePreparationButton.SceneObject);
        game.Host.Advance(1);
        Assert.True(result.IsActive()); // the next event has other stages
    }

    [Fact]
    public void The_way_from_a_fight_to_the_next_one_stays_covered()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var result = Widget.Find<BattleResultPopup>();
        result.Show(new() { StageID = 12, WorldID = 1, State = BattleLog.Result.Lose }, isBoosted: false);
        game.Host.Advance(1);
        game.Host.Press(result.StagePreparationButton.SceneObject);
        var cover = Widget.Find<LoadingScreen>();
        var page = Widget.Find<BattlePreparation>();
        Assert.True(IsWhole(cover));
        game.Host.Until(() => IsWhole(page) || !IsWhole(cover));
        Assert.True(IsWhole(page));

        static bool IsWhole(Widget window) => window.IsActive() && window.SceneObject.Find("Frame")!.Get<CanvasGroup>()!.Alpha >= 1;
    }

    /// <summary>Strength is 120 points, and 5 pay for a fight.</summary>
    private static Dictionary<string, (BattleResultPopup.Model Result, string Ways)> Ends()
    {
        var lost = new BattleResultPopup.Model { State = BattleLog.Result.Lose, WorldID = 1, ActionPoint = 120 };
        var won = lost with { State = BattleLog.Result.Win, IsClear = true, IsStageWon = true, ClearedWaveNumber = 3 };
        var opening = At(won, 9);
        var later = At(won, 12);
        var twelfth = lost with { StageID = 12, LastClearedStageId = 11, LastClearedStageIdBeforeResponse = 11 };
        var dungeon = later with { StageType = StageType.EventDungeon, StageID = 10010001, ActionPoint = 0 };
        return new()
        {
            ["lost at first"] = (lost with { StageID = 9, LastClearedStageId = 8 }, "offers ; Return GoToMain; then None; "),
            ["opening"] = (opening, "offers NextStage; Return NextStage; then NextStage; "),
            ["opening, tired"] = (opening with { ActionPoint = 2 }, "offers ; Return GoToMain; then None; NOT_ENOUGH_ACTION_POINT"),
            ["lesson"] = (At(won, 10), "offers ; Return GoToMain; then None; "),
            ["lesson, tired"] = (At(won, 10) with { ActionPoint = 2 }, "offers ; Return GoToMain; then None; "),
            ["won"] = (later, "offers NextStage PrepareStage; Return NextStage; then NextStage; "),
            ["won, tired"] = (later with { ActionPoint = 2 }, "offers ; Return GoToMain; then None; NOT_ENOUGH_ACTION_POINT"),
            ["won while reading"] = (later with { WaitsForPress = true }, "offers NextStage PrepareStage; Return NextStage; then None; "),
            ["won several times"] = (
                later with { ClearedCountForEachWaves = [0, 0, 1, 2] },
                "offers NextStage PrepareStage; Return NextStage; then None; "),
            ["won, and leaves"] = (later with { IsExitReserved = true }, "offers NextStage PrepareStage; Return GoToMain; then GoToMain; "),
            ["won, tired, and leaves"] = (
                later with { IsExitReserved = true, ActionPoint = 2 },
                "offers ; Return GoToMain; then GoToMain; "),
            ["end of a land"] = (later with { IsEndStage = true }, "offers ; Return GoToMain; then GoToMain; "),
            ["next one closed"] = (later with { IsNextStageLocked = true }, "offers PrepareStage; Return GoToMain; then None; "),
            ["lost"] = (twelfth, "offers RepeatStage PrepareStage; Return PrepareStage; then None; "),
            ["lost, tired"] = (
                twelfth with { ActionPoint = 2 },
                "offers PrepareStage; Return GoToMain; then None; NOT_ENOUGH_ACTION_POINT"),
            ["two waves"] = (
                twelfth with { State = BattleLog.Result.Win, ClearedWaveNumber = 2 },
                "offers RepeatStage PrepareStage; Return PrepareStage; then None; RESULT_WAVES"),
            ["two waves of a stage won before"] = (
                twelfth with { State = BattleLog.Result.Win, ClearedWaveNumber = 2, IsStageWon = true },
                "offers RepeatStage PrepareStage; Return PrepareStage; then None; "),
            ["fallen with the last enemy"] = (
                twelfth with { State = BattleLog.Result.Win, ClearedWaveNumber = 2, FellWithLast = true },
                "offers RepeatStage PrepareStage; Return PrepareStage; then None; RESULT_FELL_WITH_LAST"),
            ["event"] = (dungeon, "offers NextStage PrepareStage; Return NextStage; then NextStage; "),
            ["event, no ticket"] = (
                dungeon,
                "offers NextStage PrepareStage; Return NextStage; then None; ERROR_NOT_ENOUGH_EVENT_DUNGEON_TICKETS_EXCEPTION"),
            ["end of an event"] = (dungeon with { IsEndStage = true }, "offers RepeatStage; Return RepeatStage; then None; "),
            ["trial"] = (twelfth with { IsTrial = true }, "offers ; Return GoToMain; then GoToMain; "),
        };

        static BattleResultPopup.Model At(BattleResultPopup.Model won, int stage) =>
            won with { StageID = stage, LastClearedStageId = stage, LastClearedStageIdBeforeResponse = stage - 1 };
    }

    public static TheoryData<string> NamesOfEnds => [.. Ends().Keys];

    [Theory]
    [MemberData(nameof(NamesOfEnds))]
    public void After_a_fight_there_is_a_way_on(string end)
    {
        var (result, ways) = Ends()[end];
        using var game = new TestGame();
        game.ChooseHero(result.LastClearedStageId);
        RxProps.EventDungeonTicketProgress.Value = new(end.EndsWith("no ticket", StringComparison.Ordinal) ? 0 : 1, 5);
        var next = NextSteps.After(result, canRefill: false);
        var reason = next.WhyNot?.Replace("UI_", string.Empty).Replace("BATTLE_RESULT_", string.Empty);
        Assert.Equal(ways, $"offers {string.Join(' ', next.Offered)}; Return {next.Submit}; then {next.AfterCountdown}; {reason}");
    }

    [Fact]
    public void The_ways_on_stand_in_the_middle_and_name_the_stage()
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageID = 12, WorldID = 1, LastClearedStageId = 12, LastClearedStageIdBeforeResponse = 11, IsClear = true, ActionPoint = 120,
                State = BattleLog.Result.Win, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        game.Host.Advance(1);
        PushButton[] shown = [.. popup.CloseButton.Transform.Parent!.SceneObject.GetAllInChildren<PushButton>()
            .Where(button => button.SceneObject.ActiveInTree)];
        Assert.Equal([popup.CloseButton, popup.StagePreparationButton, popup.NextButton], shown.ToHashSet());
        Assert.Equal("Stage 12 again", popup.StagePreparationButton.Label!.Text);
        var edges = shown.SelectMany(button => ((RectTransform)button.Whole.Transform).Corners).Select(corner => corner.X).ToArray();
        Assert.Equal(Camera2D.Main!.Transform.Position.X, (edges.Min() + edges.Max()) / 2, 0.01f);
    }

    /// <summary>The first victory on the last stage of a land leads to the map, later ones to the village.</summary>
    [Theory]
    [InlineData(49, "Onward", "Onward in 10 s")]
    [InlineData(50, "To the village", "Back to the village in 10 s")]
    public void The_end_of_a_land_says_where_it_leads(int wonBefore, string way, string after)
    {
        using var game = new TestGame();
        game.ChooseHero(50);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageID = 50, WorldID = 1, LastClearedStageId = 50, LastClearedStageIdBeforeResponse = wonBefore, IsClear = true,
                IsEndStage = true, ActionPoint = 120, State = BattleLog.Result.Win, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        game.Host.Advance(0.1);
        Assert.Equal((way, after), (popup.CloseButton.Text, popup.BottomText.Text));
        game.Host.Advance(1);
        game.Host.Press(popup.CloseButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal(way == "Onward", Widget.Find<WorldClearPopup>().IsActive());
    }

    /// <summary>Stars buy a buff for a stage that is not won yet.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, false, true)]
    [InlineData(StageType.HackAndSlash, true, false)]
    [InlineData(StageType.EventDungeon, false, false)]
    public void Stars_are_counted_where_they_are_gathered(StageType type, bool isWonBefore, bool isCounted)
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageType = type, StageID = type == StageType.EventDungeon ? 10010001 : 13, WorldID = 1, LastClearedStageId = 12,
                IsStageWon = isWonBefore, ActionPoint = 120, State = BattleLog.Result.Win, ClearedWaveNumber = 2,
            },
            isBoosted: false);
        Assert.Equal(isCounted, popup.StartRewards.GameObject.ActiveInTree);
    }

    /// <summary>A hero far above a stage learns nothing there; only a winner is told why.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, 3, "Too easy to learn from")]
    [InlineData(StageType.HackAndSlash, 2, "EXP")]
    [InlineData(StageType.EventDungeon, 1, "EXP")]
    public void Nobody_is_mocked_after_a_defeat(StageType type, int waves, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageType = type, StageID = type == StageType.EventDungeon ? 10010001 : 12, WorldID = 1, LastClearedStageId = 24,
                ActionPoint = 120, State = BattleLog.Result.Win, ClearedWaveNumber = waves, IsClear = waves == 3,
            },
            isBoosted: false);
        Assert.Equal(("+0", told), (popup.ExpText.Text, popup.ExpNote.Text));
    }

    [Fact]
    public void Return_pays_for_no_second_defeat()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(new() { StageID = 25, WorldID = 1, LastClearedStageId = 24, ActionPoint = 120, State = BattleLog.Result.Lose }, isBoosted: false);
        game.Host.Advance(2);
        game.Host.Key(Key.Return);
        game.Host.Advance(2);
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        Assert.Equal((false, true), (popup.IsActive(), Widget.Find<BattlePreparation>().IsActive()));
    }

    /// <summary>After a defeat only what is open is shown, and what helps there.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, 16, "craft star")]
    [InlineData(StageType.HackAndSlash, 17, "craft shop star")]
    [InlineData(StageType.EventDungeon, 17, "craft shop")]
    public void Help_after_a_defeat(StageType type, int cleared, string shown)
    {
        using var game = new TestGame();
        game.ChooseHero(cleared);
        var popup = Widget.Find<BattleResultPopup>();
        var stage = type == StageType.EventDungeon ? ShippedTables.All.EventDungeonSheet.Values.First().StageBegin : cleared + 1;
        popup.Show(
            new() { StageType = type, StageID = stage, WorldID = 1, LastClearedStageId = cleared, State = BattleLog.Result.Lose },
            isBoosted: false);
        (string Name, Component Sign)[] signs = [("craft", popup.CraftButton), ("shop", popup.ShopButton), ("star", popup.StarButton)];
        Assert.Equal(shown, string.Join(' ', signs.Where(sign => sign.Sign.SceneObject.ActiveInTree).Select(sign => sign.Name)));
    }

    [Fact]
    public void The_star_after_a_defeat_leads_to_the_preparation()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(new() { StageID = 25, WorldID = 1, LastClearedStageId = 24, State = BattleLog.Result.Lose }, isBoosted: false);
        game.Host.Advance(1);
        game.Host.Press(popup.StarButton.Button.SceneObject);
        game.Host.Advance(2);
        Assert.Equal((true, false), (Widget.Find<BattlePreparation>().IsActive(), Widget.Find<BuffBonusPopup>().IsActive()));
    }

    /// <summary>What several fights have won is seen, also when the one that is shown was lost. Equal gains share a cell.</summary>
    [Fact]
    public void Several_fights_show_what_they_won()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        BattleResultPopup.Model all = new() { StageID = 25, WorldID = 1, LastClearedStageId = 24, State = BattleLog.Result.Lose };
        all.AddReward(new(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet[303101]), 2));
        foreach (var crystals in (int[])[1, 3, 1])
        {
            all.AddReward(new(Currencies.Crystal * crystals, crystals));
        }

        popup.Show(all, isBoosted: true);
        Assert.Equal((true, false), (popup.RewardArea.ActiveSelf, popup.CpUp.ActiveSelf));
        Assert.Equal(["x2", "2", "3"], popup.RewardItems.Cells.Select(cell => cell.Count.Text));
    }

    [Fact]
    public void Several_fights_are_added_up_on_their_page()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var page = Widget.Find<BattleResultPopup>();
        Stage.Instance.OnStartStage(new(ShippedFights.Stage(1, logEvent: true).Log)
        {
            Several = new() { Exp = 500, ClearedCountForEachWaves = [0, 0, 1, 4] },
        });
        game.Host.Until(page.IsActive, limit: 120);
        Assert.Equal((500, 5, 0), (page.SharedModel.Exp, page.SharedModel.ClearedCountForEachWaves.Sum(), page.SharedModel.Rewards.Count));
    }

    [Theory]
    [InlineData(20, "Won 20/21")]
    [InlineData(0, "")]
    public void Several_fights_tell_how_many_were_won(int won, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageID = 24, WorldID = 1, LastClearedStageId = 24, State = BattleLog.Result.Win, ClearedWaveNumber = 3,
                ClearedCountForEachWaves = won > 0 ? [0, 0, 1, won] : [1, 0, 0, 0],
            },
            isBoosted: true);
        Assert.Equal(told, popup.WonText.Text);
    }

    /// <summary>A hero who had won was still jumping for joy when the next fight began.</summary>
    [Fact]
    public void Nobody_cheers_at_a_fight_that_is_not_won()
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        var popup = Widget.Find<BattleResultPopup>();
        foreach (var (waves, clip) in ((int, string)[])[(3, "Win"), (2, "Idle")])
        {
            popup.Show(
                new() { StageID = 12, WorldID = 1, State = BattleLog.Result.TimeOver, ClearedWaveNumber = waves }, isBoosted: false);
            game.Host.Until(() => popup.VictoryImageContainer.Hero.SceneObject.GetInChildren<Puppet>() is not null, realTime: true);
            Assert.Equal(clip, popup.VictoryImageContainer.Hero.SceneObject.GetInChildren<Puppet>()!.Tracks.Current(0)?.Name);
            popup.Close(ignoreCloseAnimation: true);
        }
    }

    /// <summary>A full cup is offered where the strength ends, and then he fights on.</summary>
    [Fact]
    public void Strength_is_refilled_where_it_ends()
    {
        using var game = new TestGame();
        game.ChooseHero(12);
        game.Chain.BlockIndex = ActionPoint.DailyRewardInterval;
        ReactiveAvatarState.UpdateActionPoint(2);
        game.Host.Settle();
        var popup = Widget.Find<BattleResultPopup>();
        popup.Show(
            new()
            {
                StageID = 12, WorldID = 1, LastClearedStageId = 12, LastClearedStageIdBeforeResponse = 12, IsClear = true,
                State = BattleLog.Result.Win, ClearedWaveNumber = 3, ActionPoint = 2,
            },
            isBoosted: false);
        game.Host.Advance(1);
        game.Host.Press(popup.RefillButton.SceneObject);
        Assert.IsType<DailyReward>(game.Agent.Calls("EnqueueAction")[^1][0]);
        ReactiveAvatarState.UpdateActionPoint(120);
        game.Host.Advance(1);
        Assert.Equal((false, true), (popup.RefillButton.SceneObject.ActiveInTree, popup.NextButton.SceneObject.ActiveInTree));
        Assert.NotEqual(L10nManager.Localize("UI_BATTLE_RESULT_NOT_ENOUGH_ACTION_POINT"), popup.BottomText.Text);
    }

    /// <summary>A lost fight costs as much as a won one: points on a stage, and one of few tickets in an event.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, true)]
    [InlineData(StageType.HackAndSlash, false)]
    [InlineData(StageType.EventDungeon, true)]
    [InlineData(StageType.EventDungeon, false)]
    public void No_lost_fight_follows_another_by_one_press(StageType type, bool isWon)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var dungeon = ShippedTables.All.EventDungeonSheet.Values.First();
        RxProps.EventScheduleRowForDungeon.Value = ShippedTables.All.EventScheduleSheet.Values.First(
            schedule => ShippedTables.All.EventDungeonSheet.TryGetRowByEventScheduleId(schedule.Id, out var row) && row.Id == dungeon.Id);
        RxProps.EventDungeonTicketProgress.Value = new(5, 5);
        var result = Widget.Find<BattleResultPopup>();
        result.Show(
            new()
            {
                StageType = type, StageID = type == StageType.EventDungeon ? dungeon.StageBegin + 9 : 25,
                WorldID = type == StageType.EventDungeon ? dungeon.Id : 1, LastClearedStageId = 24, ActionPoint = 120,
                IsClear = isWon, State = isWon ? BattleLog.Result.Win : BattleLog.Result.Lose, ClearedWaveNumber = isWon ? 3 : 0,
                IsExitReserved = true,
            },
            isBoosted: false);
        game.Host.Advance(1);
        game.Host.Press((isWon ? result.NextButton : result.RepeatButton).SceneObject);
        var question = Widget.Find<ConfirmPopup>();
        game.Host.Until(() => question.IsActive(), realTime: true);
        game.Host.Advance(12); // nothing leads home behind the question
        Assert.True(result.IsActive());
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        game.Host.Press(question.ButtonYes.SceneObject);
        game.Host.Advance(1);
        Assert.Single(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>The first stage that the hero can lose is entered by a press alone.</summary>
    [Fact]
    public void No_countdown_leads_into_a_lost_fight()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var result = Widget.Find<BattleResultPopup>();
        result.Show(
            new()
            {
                StageID = 24, WorldID = 1, LastClearedStageId = 24, LastClearedStageIdBeforeResponse = 24, IsClear = true,
                State = BattleLog.Result.Win, ActionPoint = 120, ClearedWaveNumber = 3,
            },
            isBoosted: false);
        game.Host.Step();
        game.Host.Settle();
        game.Host.Advance(12);
        Assert.Equal("Stage 25: Too strong for you", result.BottomText.Text);
        Assert.Empty(Widget.Find<BattlePreparation>().Enemies.Outlook.Text); // nobody has chosen a stage there
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>Whoever reads about his loot enters the next fight by a press.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_countdown_runs_on_below_an_open_sheet(bool reads)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ReactiveAvatarState.UpdateActionPoint(120);
        var result = Widget.Find<BattleResultPopup>();
        BattleResultPopup.Model won = new()
        {
            StageID = 1, WorldID = 1, LastClearedStageId = 24, LastClearedStageIdBeforeResponse = 24, IsClear = true,
            State = BattleLog.Result.Win, ActionPoint = 120, ClearedWaveNumber = 3,
        };
        won.AddReward(new(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet.OrderedList![0]), 1));
        result.Show(won, isBoosted: false);
        game.Host.Advance(2);
        if (reads)
        {
            game.Host.Press(result.RewardItems.Cells[0].SceneObject);
            game.Host.Advance(1.5);
            Assert.True(Widget.Find<MaterialTooltip>().IsActive());
            Assert.Empty(result.BottomText.Text);
        }

        game.Host.Advance(12);
        game.Host.Settle();
        game.Host.Advance(1);
        Assert.Equal(reads ? 0 : 1, game.Agent.Calls("EnqueueAction").Count);
    }
}
