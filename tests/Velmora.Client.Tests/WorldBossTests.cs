/*
 * Drives the world boss screens of a simulated client and compares them with the state of its
 * chain. xunit builds a new instance for each test, so every test has its own _game, which Dispose
 * ends. Open puts the game at a block and waits until the boss screen takes input; Press clicks a
 * control and lets the consequences play out. A fight or claim is only enqueued by its press and
 * takes effect once _game.Run() carries it out, where null counts as success. The first season
 * runs from block 900 to 11699, and the blocks in the tests are chosen around those two ends.
 */
namespace Velmora.Client.Tests;

using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.WorldBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

/// <summary>What a player sees and presses around the raids.</summary>
public sealed class WorldBossTests : IDisposable
{
    /// <summary>
    /// Key of the boss in WorldBossCharacterSheet, needed wherever ranks, scores or prizes are
    /// worked out.
    /// </summary>
    private const int Wolf = 210001;

    /// <summary>
    /// Not readonly, because one test ends this game and puts a second in its place; Dispose then
    /// ends whichever is held last.
    /// </summary>
    private TestGame _game = ContestTests.Play(level: 300);

    private static WorldBoss Boss => Widget.Find<WorldBoss>();

    /// <summary>
    /// Looked up anew on each access, so it also finds the widget of a second game after _game was
    /// replaced.
    /// </summary>
    private static RaidPreparation Preparation => Widget.Find<RaidPreparation>();

    private static WorldBossReward Reward => Widget.Find<WorldBossDetail>().RewardView;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// GetStateAsync is answered with a task that never completes, so the refresh stays in the
    /// middle of its reading. The button is pressed through the host, without the waiting in Press:
    /// the text has to be empty as soon as the press returns.
    /// </summary>
    [Fact]
    public void Old_records_go_while_new_ones_are_read()
    {
        Open(at: 1000);
        // A mark that only the refresh can remove; without it an already empty text would pass.
        Boss.SeasonView.MyTotalScoreText.Text = "7";
        _game.Agent.Answer("GetStateAsync", _ => new TaskCompletionSource<Tagvex.Types.IValue>().Task);
        _game.Host.Press(Boss.RefreshButton.SceneObject);
        Assert.Empty(Boss.SeasonView.MyTotalScoreText.Text);
    }

    [Fact]
    public void The_days_of_a_season_tell_its_blocks_when_they_are_pressed()
    {
        Open(at: 1000);
        WorldBossFrontHelper.TryGetCurrentRow(1000, out var season);
        Assert.False(Boss.Period.BlocksText.SceneObject.ActiveInTree);
        Press(Boss.Period.Button);
        Assert.True(Boss.Period.BlocksText.SceneObject.ActiveInTree);
        Assert.Equal($"{season!.StartedBlockIndex:N0} - {season.EndedBlockIndex:N0}", Boss.Period.BlocksText.Text);
        // Ten blocks of one second each, starting at noon, end ten seconds later on the same day,
        // so one date is enough and no dash may appear.
        Boss.Period.Show(1000, 1010, currentBlockIndex: 1000, secondsPerBlock: 1, new(2026, 12, 26, 12, 0, 0));
        Assert.DoesNotContain(" - ", Boss.Period.DatesText.Text, StringComparison.Ordinal); // all on one day
    }

    /// <summary>
    /// One long story in which each part needs the one before: the fight makes the score, the score
    /// the grades, and the end of the season the share. Steps can't be reordered or taken out
    /// alone.
    /// </summary>
    [Fact]
    public void A_season_from_the_first_fight_to_the_last_reward()
    {
        Open(at: 1000);
        Assert.Equal(
            (true, "1", "100%"),
            (Boss.SeasonView.EmptyRecordContainer.ActiveSelf, Boss.SeasonView.BossLevelText.Text, Boss.SeasonView.BossHpRatioText.Text));
        Press(Boss.EnterButton);
        Press(Preparation.StartButton);
        // The press leads to the enqueued action only after some work, so the test waits for the
        // call before it lets the chain run.
        _game.Host.Until(() => _game.Agent.Calls("EnqueueAction").Any(), realTime: true);
        Assert.Null(_game.Run());
        Assert.True(RaidStage.Instance.IsPlaying);
        var result = EndRaid();
        Assert.True(result.SeasonBestObject.ActiveSelf);
        Press(result.CloseButton);
        _game.Host.Until(() => Boss.CanHandleInputEvent, realTime: true);
        var raider = WorldBossStates.RaiderState.Value!;
        // The figures come from the raider state that was read again after the fight, so this also
        // shows that closing the result refreshed the screen.
        Assert.Equal(($"{raider.HighScore:N0}", "98%"), (Boss.SeasonView.MyBestRecordText.Text, Boss.SeasonView.BossHpRatioText.Text));
        Assert.Equal((true, false), (Boss.Notification.SceneObject.ActiveSelf, CallsInVillage())); // there was no season before

        // The next fight has to wait a little.
        _game.Host.Key(Key.Return);
        Assert.False(Preparation.StartButton.IsActive);
        Press(Preparation.CloseButton);

        var grade = Reward.Grade;
        // The rank is also the number of grades reached, so it serves below as the expected count
        // of active and of received items.
        var rank = WorldBossLook.RankOf(Wolf, raider.HighScore);
        Press(Boss.RewardButton.Button);
        // Toggle 2 shows the grade prizes, 1 those of battle and kill, 0 the share of the season.
        Press(Reward.CategoryToggles[2]);
        Assert.Equal((rank, 0), (grade.Items.Count(item => item.Active.ActiveSelf), grade.Items.Count(item => item.Received.ActiveSelf)));
        Press(grade.ClaimButton);
        // The chain has not run yet: the items are already marked as received, while the indicator
        // turns and the button is locked against a second claim.
        Assert.Equal(
            (rank, true, false),
            (grade.Items.Count(item => item.Received.ActiveSelf), grade.LoadingIndicator.IsActive, grade.ClaimButton.Interactable));
        Assert.False(Boss.Notification.SceneObject.ActiveSelf);
        var prize = Widget.Find<WorldBossRewardScreen>();
        // Set by the callback alone, so it proves that the way back survives when the claimed
        // prizes replace the empty list shown here.
        var isBack = false;
        prize.Show([], "UI_BOSS_KILL_REWARDS", () => isBack = true); // what comes now takes its place, not the way that it leads
        Assert.Null(_game.Run());
        Assert.True(prize.IsActive());
        _game.Host.Advance(1);
        _game.Host.Key(Key.Escape); // it would close by itself, but later
        // The short limit tells the key from the timer: the screen has to go at once, not when its
        // own time is up.
        _game.Host.Until(() => !prize.IsActive(), limit: 1);
        Assert.True(isBack);
        Assert.Equal((rank, false), (grade.Items.Count(item => item.Received.ActiveSelf), grade.LoadingIndicator.IsActive));

        Press(Reward.CategoryToggles[1]);
        // Battle prizes come first and kill prizes after them, so the expected ranges below are in
        // that order. Hidden items are left out.
        var paid = ((IEnumerable<WorldBossBattleRewardItem>)[.. Reward.Battle.BattleRewardItems, .. Reward.Battle.KillRewardItems])
            .Where(item => item.SceneObject.ActiveInTree)
            .Select(item => item.RuneItem.Text);
        Assert.Equal(["6–12", "5–10", "4–8", "3–6", "2–4", "1–2", "12–19", "10–16", "8–13", "6–10", "4–7", "2–4"], paid);

        // His share comes once, when the season is over.
        Press(Reward.CategoryToggles[0]);
        // Counted before the press, because the season still runs and the claim must enqueue
        // nothing.
        var sent = _game.Agent.Calls("EnqueueAction").Count;
        Press(Reward.SeasonView.ClaimButton);
        Assert.Equal(sent, _game.Agent.Calls("EnqueueAction").Count);
        // The first block after the season: the fight turns into practice, and the village now
        // calls because the share can be fetched.
        Open(at: 11700);
        Assert.Equal((false, "Practice"), (Boss.SeasonContainer.ActiveSelf, Boss.EnterButton.Text));
        Assert.True(CallsInVillage());
        Press(Boss.RewardButton.Button);
        Press(Reward.SeasonView.ClaimButton);
        // A second press while the first claim is still under way; the count below may grow by one
        // only.
        Press(Reward.SeasonView.ClaimButton);
        Assert.Equal(sent + 1, _game.Agent.Calls("EnqueueAction").Count);
        Assert.Null(_game.Run());
        Assert.True(WorldBossStates.RaiderState.Value!.HasClaimedReward);
        Assert.True(Widget.Find<MailRewardScreen>().IsActive());
        Assert.False(Reward.SeasonView.LoadingIndicator.IsActive);
    }

    /// <summary>
    /// The table may give a boss less life than he woke with. Nine times the life of the table is
    /// shown as 100%, not 900%, while half of it stays 50%.
    /// </summary>
    [Theory]
    [InlineData(900, "100%")]
    [InlineData(50, "50%")]
    public void A_boss_who_woke_before_his_table_changed_has_no_more_than_his_whole_life(int percent, string shown)
    {
        var tables = TableSheets.Instance;
        WorldBossState boss = new(tables.WorldBossListSheet.OrderedList![0], tables.WorldBossGlobalHpSheet[1]);
        // Multiplied before it is divided, since percent / 100 alone is a division of whole
        // numbers and gives 0 for 50.
        boss.CurrentHp = boss.CurrentHp * percent / 100;
        Boss.SeasonView.UpdateBossInformation(Wolf, boss);
        Assert.Equal(shown, Boss.SeasonView.BossHpRatioText.Text);
    }

    /// <summary>Other things still answer at once: whoever compares them presses one after another.</summary>
    [Fact]
    public void A_press_that_puts_a_sheet_away_starts_no_fight()
    {
        Open(at: 1000);
        Press(Boss.EnterButton);
        var things = Preparation.Information.Inventory.SceneObject.GetAllInChildren<InventoryCell>()
            .Where(cell => cell.SceneObject.ActiveInTree && cell.Item is not null).ToArray();
        var sheet = Widget.Find<EquipmentTooltip>();
        foreach (var part in (Control[])[Preparation.StartButton, Preparation.SkipToggle])
        {
            // The middle of the control, from two opposite corners. Pressing a place instead of an
            // object lets the open sheet take the press, as it would for a player.
            var place = Camera2D.Main!.WorldToScreen((part.Rect.Corners[0] + part.Rect.Corners[2]) / 2);
            Press(things[0]);
            // The second item is pressed while the sheet of the first is open, and the sheet must
            // still be there afterwards.
            Press(things[1]);
            Assert.True(sheet.IsActive());
            _game.Host.Press(place);
            _game.Host.Advance(1);
            Assert.False(sheet.IsActive());
        }

        Assert.Empty(_game.Agent.Calls("EnqueueAction"));
        Assert.False(Preparation.SkipToggle.IsOn);
        // Without a sheet the same toggle does turn, so the check before it did not pass merely
        // because the toggle was dead.
        Press(Preparation.SkipToggle);
        Assert.True(Preparation.SkipToggle.IsOn);
    }

    [Fact]
    public void Whoever_skips_raids_still_does_so_after_the_next_start()
    {
        Open(at: 1000);
        Press(Boss.EnterButton);
        Press(Preparation.SkipToggle);
        // Taken before the game ends, because EngineHost.Current is reached through the running
        // game. The second game gets the same store and has to read the choice from it.
        var kept = EngineHost.Current.Services.Preferences;
        _game.Dispose();
        _game = new(options => options.Preferences = kept);
        Assert.True(Preparation.IsSkipRender);
    }

    /// <summary>The screen and the chain agree on when there is something to win.</summary>
    [Theory]
    [InlineData(899, false)]
    [InlineData(900, true)]
    [InlineData(11699, true)]
    [InlineData(11700, false)]
    public void He_is_awake_from_the_first_to_the_last_block_of_a_season(long block, bool isAwake)
    {
        Open(block);
        Assert.Equal(isAwake, Boss.SeasonContainer.ActiveSelf);
        var detail = Widget.Find<WorldBossDetail>();
        detail.Show(WorldBossDetail.ToggleType.Information);
        Assert.Equal(isAwake ? string.Empty : "Next season", detail.TitleText.Text);
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        _game.Host.Advance(1);
        Assert.Equal((isAwake, false), (lobby.BtnWorldBoss.OnSeason.ActiveSelf, lobby.BtnWorldBoss.TicketContainer.ActiveSelf)); // he has not fought yet
        Raid action = new() { AvatarAddress = GameWorld.Avatar(1) };
        // The chain is asked directly, at the same block and without the screen. It has to accept
        // the raid exactly where the season is shown: 899 and 11700 are refused, 900 and 11699 are
        // not.
        Assert.Equal(isAwake, Record.Exception(() => _game.Chain.World.Run(action, _game.Player, block)) is null);
    }

    /// <summary>
    /// One block within the season and one after it. The head bone must have moved after some time,
    /// so a figure that stands still fails.
    /// </summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(11700)]
    public void The_beast_breathes_awake_and_asleep(long block)
    {
        Open(block);
        var head = Boss.BossFigure.Bone("head")!.Value.Position;
        _game.Host.Advance(1);
        Assert.NotEqual(head, Boss.BossFigure.Bone("head")!.Value.Position);
    }

    [Fact]
    public void The_last_boss_of_all_still_pays()
    {
        var lobby = Widget.Find<LobbyMenu>();
        // One past the largest end in the table, so no season is running and none is to come. The
        // button must then still lead to the rewards.
        _game.Chain.BlockIndex = TableSheets.Instance.WorldBossListSheet.Values.Max(season => season.EndedBlockIndex) + 1;
        WorldBossStates.HasGradeRewards.Value = true;
        lobby.Show();
        _game.Host.Advance(1);
        Press(lobby.BtnWorldBoss.Button);
        Assert.True(Reward.SeasonView.SceneObject.ActiveInTree);
    }

    /// <summary>
    /// The raider state that the client holds is from the first season when the second begins. Its
    /// tickets must not be shown as those of the new season, so the container stays hidden until he
    /// fights again.
    /// </summary>
    [Fact]
    public void A_fight_of_the_last_season_counts_no_tickets_of_the_next()
    {
        Open(at: 1000);
        // Given straight to the chain, without the screens; Open then lets the client read the
        // outcome.
        Assert.Null(_game.Run(new Raid { AvatarAddress = GameWorld.Avatar(1) }));
        Open(at: 11700);
        Boss.Close(ignoreCloseAnimation: true);
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        _game.Chain.BlockIndex = TableSheets.Instance.WorldBossListSheet.OrderedList![1].StartedBlockIndex;
        _game.Blocks.OnNext(_game.Chain.BlockIndex);
        _game.Host.Advance(1);
        Assert.Equal((true, false), (lobby.BtnWorldBoss.OnSeason.ActiveSelf, lobby.BtnWorldBoss.TicketContainer.ActiveSelf));
    }

    /// <summary>
    /// Block 10 lies before the first season, so the fight is practice. It plays like a real one,
    /// but the inventory stays equal when serialized and nothing is enqueued.
    /// </summary>
    [Fact]
    public void Practice_leaves_no_trace()
    {
        Open(at: 10);
        var before = States.Instance.CurrentAvatarState!.Inventory.Serialize();
        Press(Boss.EnterButton);
        Press(Preparation.StartButton);
        Assert.True(RaidStage.Instance.IsPlaying);
        var result = EndRaid();
        Assert.Equal((true, false), (result.PracticeText.ActiveSelf, result.SeasonBestObject.ActiveSelf));
        Assert.Equal(before, States.Instance.CurrentAvatarState!.Inventory.Serialize());
        Assert.Empty(_game.Agent.Calls("EnqueueAction"));
        Press(result.CloseButton);
        Assert.False(BattleRenderer.Instance.IsOnBattle.Value);
    }

    /// <summary>The season ends at 11699.</summary>
    [Fact]
    public void Practice_begins_no_sooner_after_a_fight_than_the_next_one()
    {
        Open(at: 11698);
        Press(Boss.EnterButton);
        Press(Preparation.StartButton);
        _game.Host.Until(() => _game.Agent.Calls("EnqueueAction").Any(), realTime: true);
        Assert.Null(_game.Run());
        Press(EndRaid().CloseButton);
        // The fight was at 11698. Four blocks later the button still waits, at five it is ready,
        // although the season has ended in between.
        foreach (var (block, isReady) in new[] { (11702, false), (11703, true) })
        {
            Open(at: block);
            Press(Boss.EnterButton);
            Assert.Equal(isReady, Preparation.StartButton.IsActive);
            Press(Preparation.CloseButton);
        }
    }

    [Fact]
    public void Who_has_no_ticket_left_may_buy_one()
    {
        Open(at: 1000);
        for (var i = 0; i < 3; i++)
        {
            // The block moves on before each raid, because a fight too soon after the last one is
            // not allowed.
            _game.Chain.BlockIndex += 100;
            ActionManager.Instance.Raid([], [], [], [], payQmz: false);
            Assert.Null(_game.Run());
        }

        Open(at: 1400);
        // Three raids used up all three tickets. At 1400 there are 400 blocks left, so the next
        // ones come at 1800, which is 900 after the start of the season.
        var tickets = Widget.Find<HeaderMenuStatic>().WorldBossTickets;
        // The season began at 900.
        Assert.Equal(("0/3", 0, 400L.BlockRangeToCountdown()), (tickets.Label.Text, tickets.Gauge!.Value, tickets.Left!.Text));
        Press(Boss.EnterButton);
        Press(Preparation.StartButton);
        Press(Widget.Find<TicketPurchasePopup>().ConfirmButton);
        _game.Host.Advance(1);
        // The last call's first argument is the action; it has to carry the payment that the popup
        // confirmed.
        Assert.True(Assert.IsType<Raid>(_game.Agent.Calls("EnqueueAction")[^1][0]).PayQmz);
        Assert.Null(_game.Run());
        Assert.True(RaidStage.Instance.IsPlaying);
    }

    /// <summary>Another program of the player fights with the same hero, and buys a ticket: the next one costs more.</summary>
    [Fact]
    public void The_price_of_a_ticket_follows_what_was_bought_elsewhere()
    {
        Open(at: 1000);
        Press(Boss.EnterButton);
        // Three raids use the free tickets and the fourth pays for one. They go straight to the
        // chain, so the client learns of them only through the block announced below.
        foreach (var payQmz in new[] { false, false, false, true })
        {
            _game.Chain.BlockIndex += 30;
            Assert.Null(_game.Run(new Raid { AvatarAddress = GameWorld.Avatar(1), PayQmz = payQmz }));
        }

        _game.Chain.BlockIndex += 30;
        _game.Blocks.OnNext(_game.Chain.BlockIndex);
        _game.Host.Advance(1);
        Press(Preparation.StartButton);
        WorldBossFrontHelper.TryGetCurrentRow(_game.Chain.BlockIndex, out var season);
        // One ticket was bought, so the additional price is added once.
        Assert.Equal($"{season!.TicketPrice + season.AdditionalTicketPrice}", Widget.Find<TicketPurchasePopup>().CostText.Text);
    }

    [Fact]
    public void The_screen_explains_itself()
    {
        Open(at: 1000);
        Press(Assert.Single(Boss.SceneObject.GetAllInChildren<HelpButton>()));
        Assert.Equal((true, "World boss"), (HelpTooltip.Instance.IsActive(), HelpTooltip.Instance.TitleText.Text));
    }

    /// <summary>
    /// The rows fit five letters at 0.1, 0.3, 0.5, 0.7 and 0.9 of the road. The first stretch is
    /// half as long as the others: half of it is 0.05, and halfway from the second letter to the
    /// third is 0.4.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 0.5f, 0.05f)]
    [InlineData(1, 0, 0.1f)]
    [InlineData(2, 0.5f, 0.4f)]
    [InlineData(4, 0.999f, 0.9f)]
    public void The_road_reaches_each_letter_with_its_score(int rank, float more, float way)
    {
        var boss = TableSheets.Instance.WorldBossCharacterSheet[Wolf];
        var from = WorldBossFrontHelper.GetScoreInRank(rank, boss);
        var to = WorldBossFrontHelper.GetScoreInRank(rank + 1, boss);
        Assert.Equal(way, WorldBossGradeReward.GaugeOf(boss, from + (long)((to - from) * more), rank, 5), 2);
        // With all five grades reached the road is full, though the last letter stands at 0.9.
        Assert.Equal(1, WorldBossGradeReward.GaugeOf(boss, to, 5, 5));
    }

    /// <summary>Three kinds may come, and each is rounded down by itself: of 5 stones 1, 1 and 3 become 1, 1 and 4.</summary>
    [Theory]
    [InlineData("1.5", 5, 6, 7)]
    [InlineData("1.5", 10, 14, 15)]
    [InlineData("1.5", 25, 36, 37)]
    [InlineData("2", 25, 50, 50)]
    public void A_multiplied_reward_promises_no_more_than_comes(string boost, int stones, int least, int most)
    {
        BoostScheduleSheet.Row row = new();
        row.Set(["1", BoostScheduleSheet.Targets.WorldBossRankReward, "*", "MUL", boost, "0", "9"]);
        // At 1.5 each kind with an odd count loses half a stone. 25 may be three odd kinds: 37.5
        // less 1.5 is 36, while the whole rounded down is 37. 10 allows two odd kinds at most,
        // hence 14 and 15. A boost of 2 loses nothing.
        Assert.Equal(least, WorldBossFrontHelper.ApplyRuneRewardBoost(row, stones, Wolf, rank: 1));
        Assert.Equal((least, most), WorldBossFrontHelper.ApplyRuneRewardBoost(row, stones, stones, Wolf, rank: 1));
    }

    /// <summary>4000 crystals are the largest prize of the season.</summary>
    [Theory]
    [InlineData(250, true)]
    [InlineData(249, false)]
    public void A_share_without_any_prize_is_not_offered(int score, bool isOffered)
    {
        var tables = TableSheets.Instance;
        // The share is the part of the total damage: 4000 * 250 / 1,000,000 is exactly 1 crystal,
        // while 249 gives 0.996, which rounds down to nothing.
        WorldBossStates.WorldBossState.Value =
            new(tables.WorldBossListSheet.OrderedList![0], tables.WorldBossGlobalHpSheet[1]) { TotalDamage = 1_000_000 };
        RaiderState raider = new() { TotalScore = score };
        Assert.Equal(isOffered, WorldBossLook.CanClaimShare(raider));
        Reward.SeasonView.Set(WorldBossStates.WorldBossState.Value, raider, Wolf);
        Assert.Equal(isOffered ? 1 : 0, Reward.SeasonView.RewardItems.Cells.Count(cell => cell.SceneObject.ActiveSelf));
    }

    /// <summary>
    /// Needs a raid that is playing. It skips to the end and returns the result only when that
    /// takes input, so callers can press its button at once.
    /// </summary>
    private WorldBossResultPopup EndRaid()
    {
        _game.Host.Advance(1);
        Press(Widget.Find<WorldBossBattle>().SkipButton);
        var result = Widget.Find<WorldBossResultPopup>();
        _game.Host.Until(() => result.CanHandleInputEvent, realTime: true);
        return result;
    }

    /// <summary>
    /// Tells whether the village marks the boss button. The lobby is shown to bring the mark up to
    /// date and closed again, so that it does not lie over the screen under test.
    /// </summary>
    private bool CallsInVillage()
    {
        var lobby = Widget.Find<LobbyMenu>();
        lobby.Show();
        _game.Host.Advance(1);
        var calls = lobby.BtnWorldBoss.Notification.SceneObject.ActiveSelf;
        lobby.Close(ignoreCloseAnimation: true);
        return calls;
    }

    /// <summary>
    /// The block is set before it is announced, so that listeners who ask the chain find the new
    /// one. The detail may still be open from an earlier step and is closed first. The wait ends
    /// only when the blocker is gone too, that is, when the refresh is done.
    /// </summary>
    private void Open(long at)
    {
        _game.Chain.BlockIndex = at;
        _game.Blocks.OnNext(at);
        Widget.Find<WorldBossDetail>().Close(ignoreCloseAnimation: true);
        Boss.Show();
        _game.Host.Until(() => Boss.CanHandleInputEvent && !Boss.RefreshBlocker.ActiveSelf, realTime: true);
    }

    /// <summary>
    /// Time passes and pending work settles after the press, so the caller can check the outcome in
    /// the next line.
    /// </summary>
    private void Press(Component part)
    {
        _game.Host.Press(part.SceneObject);
        _game.Host.Advance(1);
        _game.Host.Settle();
    }
}
