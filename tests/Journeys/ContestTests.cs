/*
 * Plays the contests against others: the arena season, the championship and the world boss. The
 * tables are changed before the client starts, so that seasons begin at blocks the tests can
 * reach, and ProduceAsync then moves the chain from one phase to the next. Duel serves both arena
 * journeys, while PutOnAll dresses the hero for tests in other classes too. Results are compared
 * between the window, the client's cached state and the chain, so most checks wait until the
 * client has caught up.
 */
namespace Velmora.Journeys;

using System.Globalization;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Engine;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;
using Arena = Velmora.Game.Battle.Arena;

public partial class ContestTests
{
    /// <summary>The block with which the championship begins.</summary>
    private const int Finals = 400;

    /// <summary>
    /// From the village into the ring and back, in the first season: the arena has counted what the chain has
    /// decided, and a victory is worth a medal.
    /// </summary>
    [Fact]
    public Task A_hero_enters_the_arena_and_challenges_somebody() => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            BecomeKnown(net, player, clearedStage: 15);
            player.Press<LobbyMenu>(lobby => lobby.BtnRanking.Button);
            // Noted before the duel; the chain must show 5 points fewer afterwards.
            var points = ReactiveAvatarState.ActionPoint;
            Duel(player, isFirst: true);
            Assert.Equal(5, points - net.Chain.GetNextWorldState()!.GetActionPoint(States.Instance.CurrentAvatarState!.Address));
            Assert.True(Widget.Find<RankingBattleResultPopup>().MedalItemView.ActiveSelf);
            player.Press<RankingBattleResultPopup>(result => result.SubmitButton);
            player.Until<ArenaBoard>();
            var info = RxProps.ArenaInfo.Value!;
            // One duel has been counted, won or lost, and it has used one ticket, which leaves 4.
            Assert.Equal((1, 4), (info.TotalWin + info.TotalLose, info.BattleTicketStatus!.RemainingTicketsPerRound));

            // Other opponents come for nothing once; then they cost something, and it is paid once.
            var lists = CountLists();
            // The count of refreshes is taken before the first press, since WaitForOpponents
            // expects it to fall by one each time.
            player.Press<ArenaBoard>(board => board.RefreshBtn);
            player.Press<TwoButtonSystem>(question => question.ConfirmButton);
            WaitForOpponents();
            // Read after the free refresh and before the paid one, so the difference is the price
            // of a single refresh.
            var gold = States.Instance.GoldBalanceState!.Gold;
            var price = RxProps.ArenaInfo.Value!.RefreshTicketStatus!.NextQMZCosts[0];
            player.Press<ArenaBoard>(board => board.RefreshBtn);
            player.Press<PaymentPopup>(question => question.ButtonYes);
            WaitForOpponents();
            Assert.Equal(1, RxProps.ArenaInfo.Value!.RefreshTicketStatus!.TicketsPurchasedPerRound);
            Assert.Equal(
                gold - (gold.Currency * (int)price), net.Chain.GetNextWorldState()!.GetBalance(player.Game.Agent.Address, gold.Currency));

            // Two more duels, at the sum of their prices.
            gold = net.Chain.GetNextWorldState()!.GetBalance(player.Game.Agent.Address, gold.Currency);
            // Read after the refresh was paid, so that the gold noted just before and these prices
            // belong to the purchase that follows.
            var costs = RxProps.ArenaInfo.Value!.BattleTicketStatus!.NextQMZCosts;
            var shop = Widget.Find<ArenaTicketPopup>();
            shop.Show();
            player.Until(() => shop.CanHandleInputEvent);
            // The slider runs from 0 to 1 over the tickets on sale, so this picks two of them:
            // with 8 prices it stands at 0.25.
            shop.TicketSlider.Slider.Value = 2f / costs.Count;
            player.Press<ArenaTicketPopup>(tickets => tickets.StartButton);
            // The 4 tickets left after the duel and the 2 bought make 6.
            player.Until(() => RxProps.ArenaInfo.Value!.BattleTicketStatus!.RemainingTicketsPerRound == 6);
            Assert.DoesNotContain(player.Host.Texts(), text => text.Contains("on its way to", StringComparison.Ordinal));
            // The prices may have decimals, so their sum is turned into text without regard to the
            // local culture and parsed as an amount. Prices of 0.5 and 0.75 must take away 1.25.
            Assert.Equal(
                gold - FungibleAssetValue.Parse(gold.Currency, (costs[0] + costs[1]).ToString(CultureInfo.InvariantCulture)),
                net.Chain.GetNextWorldState()!.GetBalance(player.Game.Agent.Address, gold.Currency));

            player.Press<ArenaBoard>(board => board.BackButton);
            // The one victory counts as the first medal towards the championship.
            Assert.StartsWith("1/", player.Until<ArenaJoin>().MissionButton.ProgressText.Text);

            void WaitForOpponents()
            {
                // Lowers the expected count first and then waits for the client to reach it. With
                // 3 refreshes left, the first call waits for 2 and the second for 1.
                lists--;
                player.Until(() => CountLists() == lists && !Widget.Find<ArenaBoard>().LoadingObj.ActiveSelf);
                player.Host.Advance(1); // the question has gone
            }

            // Adds the free refreshes to those that can still be bought, so the sum falls by one
            // whichever kind is used. Without a status it is 0.
            static int CountLists() =>
                RxProps.ArenaInfo.Value!.RefreshTicketStatus is { } left
                    ? left.RemainingTicketsPerRound + left.RemainingPurchasableTicketsPerRound
                    : 0;
        },
        before: (net, _) => Change(net, "ArenaSheet", "1,1,OffSeason,", "1,1,Season,"),
        residents: 3);

    /// <summary>The championship is closed to those without a medal. It has scores of its own, and its victories bring no medals.</summary>
    [Fact]
    public Task The_medals_of_a_season_open_the_championship() => TestPlayer.PlayFromTitle(
        (net, player) =>
        {
            BecomeKnown(net, player, clearedStage: 15);
            player.Press<LobbyMenu>(lobby => lobby.BtnRanking.Button);
            player.Press<ArenaJoin>(gate => Standard(gate, 1).Championship.Button);
            var refusal = Widget.Find<ArenaJoin>().BottomButtonText;
            // Choosing the championship without a medal brings up the refusal; going back to the
            // season must take it away again.
            player.Until(() => refusal.SceneObject.ActiveInTree);
            player.Press<ArenaJoin>(gate => Standard(gate, 0).Season.Button);
            player.Until(() => !refusal.SceneObject.ActiveInTree);
            Duel(player, isFirst: true);
            Assert.True(Widget.Find<RankingBattleResultPopup>().VictoryImageContainer.SceneObject.ActiveSelf);
            player.Press<RankingBattleResultPopup>(result => result.SubmitButton);
            player.Press<ArenaBoard>(board => board.BackButton);

            player.Until<ArenaJoin>();
            // Produces just the blocks missing up to the start of the championship: from a tip of
            // 150 that is 250.
            player.Wait(net.ProduceAsync((int)(Finals - net.Chain.Tip.Index)));
            player.Press<ArenaJoin>(gate => Standard(gate, 1).Championship.Button);
            // Joining must wait until the championship is the selected entry, or the duel might be
            // fought in the season before.
            player.Until(() => Widget.Find<ArenaJoin>().Scroll.SelectedItemData.Id == 2);
            // He still wears the gear from the first duel, so that step is left out.
            Duel(player, isFirst: false);
            Assert.False(Widget.Find<RankingBattleResultPopup>().MedalItemView.ActiveSelf);
            player.Press<RankingBattleResultPopup>(result => result.SubmitButton);
            player.Until<ArenaBoard>();
            var info = RxProps.ArenaInfo.Value!;
            // The score still stands at 1000 after one duel. What the duel has changed is held
            // apart, and the next check wants it different from 0, whether he won or lost.
            Assert.Equal((2, 1, 1000), (info.SeasonId, info.TotalWin + info.TotalLose, info.Score));
            Assert.NotEqual(0, info.CurrentRoundScoreChange);

            // Hidden cells are counted too, so place 0 is the season and place 1 the championship
            // whatever is in view.
            static ArenaJoinSeasonCell Standard(ArenaJoin gate, int place) =>
                gate.SceneObject.GetAllInChildren<ArenaJoinSeasonCell>(inactive: true)[place];
        },
        before: (net, _) =>
        {
            // These mark the start of the first row and a point within the last row to be
            // replaced; the rest of that last row is kept and completes the new one.
            const string first = "1,1,OffSeason,", last = "1,8,Championship,88200,100799,40,";
            var text = File.ReadAllText(GameDataFolder.Find().TableFile("ArenaSheet"));
            // Everything between the marks gives way to two rounds: a season from block 0 to 399
            // and a championship from block 400. Both bounds come from Finals, so they meet
            // without a gap.
            Change(
                net, "ArenaSheet",
                text[text.IndexOf(first, StringComparison.Ordinal)..(text.IndexOf(last, StringComparison.Ordinal) + last.Length)],
                $"1,1,Season,0,{Finals - 1},0,0,10,4,80,16,700001\n1,2,Championship,{Finals},100799,1,");
        },
        residents: 3);

    /// <summary>
    /// A hero practises on the sleeping beast; when it wakes he joins the season, and he is paid for his best fight and
    /// for his share in the end.
    /// </summary>
    [Fact]
    public Task A_hero_fights_the_world_boss() => TestPlayer.PlayFromTitle((net, player) =>
    {
        BecomeKnown(net, player, clearedStage: 50, isGrown: true);
        player.Press<LobbyMenu>(lobby => lobby.BtnWorldBoss.Button);
        // The season has been set to blocks 900 to 1100, so this early fight is practice and must
        // leave no raider record behind.
        Fight();
        Assert.True(Widget.Find<WorldBossResultPopup>().PracticeText.ActiveSelf);
        GoOn();
        Assert.Null(WorldBossStates.RaiderState.Value);

        // Adds 900 blocks to those already there, which lands inside the season as long as fewer
        // than about 200 came before.
        player.Wait(net.ProduceAsync(900));
        player.Until(() => Widget.Find<WorldBoss>().SeasonContainer.ActiveSelf);
        Fight();
        GoOn();
        player.Until(() => WorldBossStates.RaiderState.Value is not null);
        var raider = WorldBossStates.RaiderState.Value!;
        // The fight in the season is the first to count, with 2 tries remaining.
        Assert.Equal((1, 2), (raider.TotalChallengeCount, raider.RemainChallengeCount));
        // The record is shown with thousands separators, so the score is formatted in the same way
        // before comparing.
        player.Until(() => Widget.Find<WorldBoss>().SeasonView.MyBestRecordText.Text == $"{raider.HighScore:N0}");

        Take(2, reward => reward.Grade.ClaimButton);
        player.Until<WorldBossRewardScreen>();
        // The rank follows from his best score against this boss, and the chain must have noted
        // the same rank as paid.
        Assert.Equal(
            WorldBossLook.RankOf(210001, raider.HighScore),
            net.Chain.GetNextWorldState()!.GetRaiderState(States.Instance.CurrentAvatarState!.Address, 1).LatestRewardRank);
        // Nothing is pressed here; the screen goes by itself and must be gone before the way back
        // is pressed.
        player.Until(() => !Widget.Find<WorldBossRewardScreen>().IsActive());
        player.Press<WorldBossDetail>(detail => detail.BackButton);
        // Goes to block 1101, the first after the season's last block, because the share is
        // claimed once the season is over.
        player.Wait(net.ProduceAsync((int)(1101 - net.Chain.Tip.Index)));
        player.Until(() => Widget.Find<WorldBoss>().OffSeasonContainer.ActiveSelf);
        Take(0, reward => reward.SeasonView.ClaimButton);
        player.Until<MailRewardScreen>();
        Assert.True(net.Chain.GetNextWorldState()!.GetRaiderState(States.Instance.CurrentAvatarState!.Address, 1).HasClaimedReward);

        // Starts from the boss screen and ends in the reward view, so a caller who wants to go on
        // must leave that view himself. The kind is the index of the category, and the button is
        // looked up after the category has been opened.
        void Take(int kind, Func<WorldBossReward, Component> button)
        {
            player.Press<WorldBoss>(boss => boss.RewardButton.Button);
            player.Press<WorldBossDetail>(detail => detail.RewardView.CategoryToggles[kind]);
            player.Press<WorldBossDetail>(detail => button(detail.RewardView));
        }

        // Goes from the boss screen to the result and skips the battle itself. Putting on gear
        // does nothing when he wears it all already.
        void Fight()
        {
            player.Press<WorldBoss>(boss => boss.EnterButton);
            PutOnAll(player, player.Until<RaidPreparation>().Information);
            player.Press<RaidPreparation>(raid => raid.StartButton);
            player.Press<WorldBossBattle>(raid => raid.SkipButton);
            player.Until<WorldBossResultPopup>();
        }

        // Leaves the result and waits for the boss screen, where Fight and Take both begin.
        void GoOn()
        {
            player.Press<WorldBossResultPopup>(result => result.CloseButton);
            player.Until<WorldBoss>();
        }
    },
    before: (net, _) => Change(net, "WorldBossListSheet", "1,210001,900,11699,", "1,210001,900,1100,"),
    isAtRealPace: true);

    /// <summary>From the gate of the arena to the result, against the first who is offered.</summary>
    private static void Duel(TestPlayer player, bool isFirst)
    {
        player.Press<ArenaJoin>(gate => gate.JoinButton);
        player.Press<ArenaBoard>(board => board.SceneObject.GetAllInChildren<ArenaBoardPlayerCell>()[0].ChoiceButton);
        // The gear is put on within the arena's own preparation, and the start button is used
        // after that step is closed again.
        if (isFirst)
        {
            player.Press<ArenaBattlePreparation>(duel => duel.GearButton);
            PutOnAll(player, Widget.Find<ArenaBattlePreparation>().Information);
            player.Press<ArenaBattlePreparation>(duel => duel.GearDoneButton);
        }

        player.Press<ArenaBattlePreparation>(duel => duel.StartButton);
        // First the duel must have begun; then the result is awaited at real pace, under a larger
        // limit, because the fight plays out in full.
        player.Until(() => Arena.Instance.IsPlaying);
        player.Host.Until(() => Widget.Find<RankingBattleResultPopup>().IsActive(), limit: 600, realTime: true);
    }

    /// <summary>Two quick presses for each thing in his bag.</summary>
    internal static void PutOnAll(TestPlayer player, AvatarInformation hero)
    {
        // Looks for the first thing not yet worn and starts over after each one: if the first two
        // are worn and the third is not, place is 2. When all are worn, or the bag is empty, the
        // index is -1 and the loop ends.
        while (hero.Inventory.GetModels(ItemType.Equipment).ToList().FindIndex(item => !item.Equipped.Value) is var place and >= 0)
        {
            // The place found among the models is used for the cells, so both must list the gear
            // in the same order.
            var cell = hero.Inventory.Scroll.SceneObject.GetAllInChildren<InventoryCell>()[place];
            player.Host.Press(cell.SceneObject);
            player.Host.Press(cell.SceneObject);
            player.Until(() => !Widget.Find<CPScreen>().IsActive()); // it tells how strong he has become
        }
    }
}
