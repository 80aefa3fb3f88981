/*
 * Plays the arena's opponent board against a scripted game and a scripted arena server, and checks
 * payments for new opponents, round changes, medals and what the windows say. The constructor
 * starts a game and directs requests for the arena's address to `Answer`, which builds its reply
 * from the private fields at the moment of the request. A test therefore sets a field first and
 * then triggers the request that should see it. Most tests load the season, show the board, act,
 * and look at the open widgets or the recorded `EnqueueAction` calls. `Search` carries one search
 * from the click to the end of loading, and `Wait` drives a task to its end.
 */
namespace Velmora.Client.Tests;

using System.Text;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;
using ArenaType = Velmora.ApiClient.Arena.ArenaType;

/// <summary>Other opponents, as long as the arena has any.</summary>
public sealed class ArenaBoardTests : IDisposable
{
    private const string Arena = "http://arena";

    private readonly TestGame _game = ContestTests.Play(level: 60);
    /// <summary>
    /// Sent as `purchaseStatus` whenever a request for the purchase logs comes in, so a change
    /// applies to payments already made as well as to later ones.
    /// </summary>
    private string _payment = "SUCCESS";
    /// <summary>
    /// Free searches that the arena reports as left in the round. The client learns of a change
    /// only when it asks for the info again, so tests that change it update `RxProps.ArenaInfo`
    /// afterwards.
    /// </summary>
    private int _free;
    private bool _isRefused;
    /// <summary>
    /// Changes two answers: a refresh ends in a connection error, and the list of opponents names
    /// Moth instead of Ivy. Together they play a search that the arena carried out although its
    /// reply never arrived.
    /// </summary>
    private bool _isLost;
    private bool _hasMetAll;
    /// <summary>
    /// Moves only the end of the season. The two rounds keep their blocks, 0 to 499 and 500 to
    /// 1000, whatever is set here.
    /// </summary>
    private int _seasonEnd = 1000;

    /// <summary>
    /// xUnit makes a new instance for each test case, so the fields start from their defaults and
    /// each case has its own game. The second avatar is put into the world because the arena's
    /// answer offers it as the opponent Ivy.
    /// </summary>
    public ArenaBoardTests()
    {
        _game.Chain.World = _game.Chain.World.WithAvatar(2);
        _game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        _game.Host.Recorded.Web.Answer(Arena, Answer);
        ApiClients.Instance.Initialize(new() { ArenaServiceHost = Arena });
    }

    private static ArenaBoard Board => Widget.Find<ArenaBoard>();

    /// <summary>
    /// Counts requests about the state of a purchase. A rise between two readings shows that the
    /// client asked about a payment.
    /// </summary>
    private int Questions =>
        _game.Host.Recorded.Web.Requests.Count(request => request.Url.Contains("purchase-logs", StringComparison.Ordinal));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_wide_name_keeps_clear_of_the_face_before_a_duel()
    {
        var name = Widget.Find<ArenaBattleLoadingScreen>().PlayerProfile.CharacterInfo;
        name.Text = $"{new string('W', 20)} #067d";
        // The lower bound of 1 keeps a name that was not laid out at all from passing, and the
        // upper one allows a single unit beyond the box.
        Assert.InRange(name.Layout.Size.X, 1, name.Rect.Size.X + 1);
    }

    /// <summary>
    /// A payment that the arena has not found yet is not made again, but it holds up neither free searches nor the next round.
    /// </summary>
    [Theory]
    [InlineData("SUCCESS", "nothing", 2, true)]
    [InlineData("PENDING", "nothing", 1, true)]
    [InlineData("PENDING", "a free search", 1, false)]
    [InlineData("PENDING", "a round", 2, true)]
    [InlineData("INSUFFICIENT_PAYMENT", "nothing", 2, true)]
    public void Who_searches_twice_pays_for_each_search_once(string payment, string meanwhile, int payments, bool asks)
    {
        _game.Host.ExpectError("UI_ERROR");
        _payment = payment;
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        Search();
        // Read after the first search, so that only questions asked from here on count for the
        // second.
        var questions = Questions;
        if (meanwhile == "a round")
        {
            // Block 600 lies in the second round, which starts at 500. The chain's index is set
            // before the block is announced, so whoever reads it on the announcement finds the new
            // value.
            _game.Chain.BlockIndex = 600;
            _game.Blocks.OnNext(600);
            _game.Host.Advance(4); // the way to the gate
        }

        _free = meanwhile == "a free search" ? 1 : 0;
        Wait(RxProps.ArenaInfo.UpdateAsync(_game.Agent.Object.BlockTipStateRootHash));
        Search();
        Assert.Equal((payments, asks), (_game.Agent.Calls("EnqueueAction").Count, Questions > questions));
    }

    /// <summary>Another search would cost again.</summary>
    [Fact]
    public void A_search_whose_answer_is_lost_has_taken_place()
    {
        // Moth is the third avatar, who must be in the world before the list of opponents can name
        // him.
        _game.Chain.World = _game.Chain.World.WithAvatar(3);
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        // Set only after the board is shown, so the board opens with Ivy. Finding Moth later
        // proves that the list was read again after the failed refresh.
        _isLost = true;
        Search();
        Assert.False(Widget.Find<IconAndButtonSystem>().IsActive());
        Assert.Contains(_game.Host.Texts(), text => text.Contains("Moth", StringComparison.Ordinal));
    }

    /// <summary>The arena has counted it late, and the player has searched with it as if that was free.</summary>
    [Fact]
    public void A_payment_is_worth_one_search()
    {
        _game.Host.ExpectError("UI_ERROR");
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        _payment = "PENDING";
        // The payments run like this: this search sends the first transfer, which stays pending.
        // The next uses the free search. The third finds the payment confirmed but is refused, and
        // still sends no transfer, so the count stays at 1. Only the fourth pays again and makes
        // it 2.
        Search();
        Count(1);
        Search();
        _payment = "SUCCESS";
        _isRefused = true;
        Count(0);
        Search();
        _isRefused = false;
        Assert.Single(_game.Agent.Calls("EnqueueAction"));
        Search();
        Assert.Equal(2, _game.Agent.Calls("EnqueueAction").Count);

        void Count(int free)
        {
            _free = free;
            Wait(RxProps.ArenaInfo.UpdateAsync(_game.Agent.Object.BlockTipStateRootHash));
        }
    }

    [Fact]
    public void What_a_round_has_changed_names_the_round()
    {
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        _game.Host.Advance(1);
        _game.Host.Press(Board.MyWinLoseChangesInRound.SceneObject);
        _game.Host.Advance(1);
        var tag = Widget.Find<VanilaTooltip>();
        // The arena reports 2 wins in total but a change of 1 in this round, so "1 / 0" shows that
        // the tag uses the round's figure and not the total.
        Assert.Equal(
            (true, "Round 1/2", "Won / lost 1 / 0"), (tag.IsActive(), tag.PanelImage.Title.Text, tag.PanelImage.Body.Text));
    }

    [Fact]
    public void A_new_round_leads_to_the_gate_and_leaves_the_village_behind()
    {
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        _game.Chain.BlockIndex = 600;
        // Starts the change of round directly, without announcing a block. The index must already
        // be 600 by then, as it decides which round is current.
        ArenaJoin.BeginRound(Board);
        _game.Host.Advance(4);
        Assert.Equal(
            (true, false, false),
            (Widget.Find<ArenaJoin>().IsActive(), Widget.Find<Status>().IsActive(), Widget.Find<LobbyMenu>().IsActive()));
        Assert.True(Widget.Find<OneButtonSystem>().IsActive());
        Assert.True(Widget.Find<HeaderMenuStatic>().ArenaTickets.SceneObject.ActiveSelf);
    }

    /// <summary>The round begins while the player looks at what he has just been given.</summary>
    [Fact]
    public void A_new_round_takes_no_result_away()
    {
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        var result = Widget.Find<RewardScreen>();
        result.Show([new(GameWorld.Gold * 3, 3)], "UI_TUTORIAL_5_CLAIM_REWARD");
        _game.Chain.BlockIndex = 600;
        // Here the round arrives as a block, as it would in play. The board has to stay while the
        // reward screen is open, and closing that screen is what lets the way to the gate go on.
        _game.Blocks.OnNext(600);
        _game.Host.Advance(5);
        Assert.Equal((true, true), (result.IsActive(), Board.IsActive()));
        result.Close(ignoreCloseAnimation: true);
        _game.Host.Advance(5);
        Assert.Equal((false, true), (Board.IsActive(), Widget.Find<ArenaJoin>().IsActive()));
    }

    [Theory]
    [InlineData(600)]
    [InlineData(1001)]
    public void The_arena_says_that_a_new_round_has_begun(int block)
    {
        _game.Host.ExpectError(string.Empty);
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        _game.Chain.BlockIndex = block;
        ArenaJoin.BeginRound(Board);
        _game.Host.Advance(1);
        Assert.StartsWith("A new round has begun.", Widget.Find<OneButtonSystem>().ContentText.Text, StringComparison.Ordinal);
    }

    /// <summary>The season in which the victory is shown may have begun during the duel.</summary>
    [Theory]
    [InlineData(ArenaType.SEASON, true)]
    [InlineData(ArenaType.OFF_SEASON, false)]
    public void A_medal_is_won_in_the_season_of_the_duel(ArenaType type, bool hasMedal)
    {
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        // Only the copy handed to the duel gets the tested type. The calendar still says SEASON,
        // so the case without a medal fails if the result looks at the calendar instead of the
        // duel.
        Widget.Find<ArenaBattlePreparation>().Show(
            RxProps.GetSeasonResponseByBlockIndex(1)! with { ArenaType = type },
            new() { AvatarAddress = $"{GameWorld.Avatar(2)}", NameWithHash = "Ivy" });
        var result = Widget.Find<RankingBattleResultPopup>();
        result.Show(new() { Result = ArenaLog.ArenaResult.Win }, [], () => { });
        Assert.Equal(hasMedal, result.MedalItemView.ActiveSelf);
    }

    /// <summary>The header's menu leads to the hero from here, too.</summary>
    [Fact]
    public void What_the_hero_puts_on_before_a_duel_is_seen_at_once()
    {
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        var duel = Widget.Find<ArenaBattlePreparation>();
        duel.Show(
            RxProps.GetSeasonResponseByBlockIndex(1)!, new() { AvatarAddress = $"{GameWorld.Avatar(2)}", NameWithHash = "Ivy" });
        var before = duel.PlayerCp.Text;
        var hero = Widget.Find<AvatarInfoPopup>();
        hero.Show();
        // Changes the arena equipment in the local state without sending an action. The duel's
        // figure can therefore differ only if it is worked out again once the hero's window
        // closes.
        States.Instance.CurrentItemSlotStates[BattleType.Arena].Equipments.Add(
            States.Instance.CurrentAvatarState!.Inventory.Equipments.First().ItemId);
        hero.Close();
        _game.Host.Advance(1);
        Assert.NotEqual(before, duel.PlayerCp.Text);
        Assert.Equal(Board.MyCp.Text, duel.PlayerCp.Text);
    }

    [Fact]
    public void The_gate_can_show_a_championship_that_is_made_up()
    {
        var gate = Widget.Find<ArenaJoin>();
        // With a sample set, the gate is shown without loading any season from the arena first.
        gate.Sample = new();
        gate.Show();
        Assert.Equal((8, "0/100"), (gate.Scroll.Count, gate.MissionButton.ProgressText.Text));
    }

    [Theory]
    [InlineData(false, "Look for other opponents for 1.2 QMZ?")]
    [InlineData(true, "You have met everyone this round. Look for earlier opponents again for 1.2 QMZ?")]
    public void Whoever_pays_for_opponents_knows_whether_they_are_new(bool hasMetAll, string question)
    {
        // Must come before the board is shown, since the flag travels in the arena's info. The
        // price of 1.2 in the question is the first entry of `nextQMZCosts`, and the bill appears
        // because no free search is left.
        _hasMetAll = hasMetAll;
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        Board.RefreshArenaBoard();
        Assert.Equal(question, Widget.Find<PaymentPopup>().ContentText.Text);
    }

    [Fact]
    public void Whoever_pays_for_nothing_hears_so()
    {
        _game.Host.ExpectError(string.Empty);
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        Board.RefreshArenaBoard();
        _game.Host.Advance(1);
        _game.Host.Press(Widget.Find<PaymentPopup>().ButtonYes.SceneObject);
        _game.Host.Advance(1);
        Assert.True(Board.LoadingObj.ActiveSelf);
        var old = Assert.Single(Board.SceneObject.GetAllInChildren<ArenaBoardPlayerCell>()); // the old opponent waits, too
        _game.Host.Press(old.ChoiceButton.SceneObject);
        Assert.True(Board.IsActive());
        // Reports the transfer just sent as lost. The action is taken from the last recorded call,
        // so that the report concerns the very one the board is waiting for.
        _game.Ended.OnNext(((ActionBase)_game.Agent.Calls("EnqueueAction")[^1][0]!, ActionFate.Lost));
        _game.Host.Until(() => !Board.LoadingObj.ActiveSelf, limit: 60);
        Assert.Contains("The arena is busy with your last request. Try again in a moment.", _game.Host.Texts());
    }

    /// <summary>The operator has changed the calendar, while the player was connected or not.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_season_gets_its_new_length_at_once(bool isConnected)
    {
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        // Changed after the first load, so the client still holds 1000. The wait at the end is the
        // check itself: it is over only when the held season ends at 700, reached through a
        // patched sheet or through a fresh reading of the player's belongings.
        _seasonEnd = 700;
        if (isConnected)
        {
            _game.Evaluate(action: new PatchTableSheet { TableName = "ArenaSheet", TableCsv = "id" });
        }
        else
        {
            Wait(RxProps.ReadBelongingsAsync(_game.Agent.Object.BlockTipStateRootHash));
        }

        _game.Host.Until(() => RxProps.ArenaSeasonResponses.Value[0].EndBlockIndex == 700, limit: 60);
    }

    /// <summary>The list of opponents stays the same, and another may cost more now.</summary>
    [Fact]
    public void Changed_prices_of_the_arena_are_no_new_round()
    {
        Wait(RxProps.UpdateSeasonResponsesAsync(1));
        Wait(Board.ShowAsync());
        Widget.Find<NotificationSystem>().Show();
        // Block and rounds stay as they were, and only the sheet is patched. The board must close
        // with a word about the price, without the window that announces a new round.
        _game.Evaluate(action: new PatchTableSheet { TableName = "ArenaSheet", TableCsv = "id" });
        _game.Host.Until(() => !Board.IsActive(), limit: 60);
        Assert.Contains("The price has just changed. Have another look, then go on.", _game.Host.Texts());
        Assert.False(Widget.TryFind<OneButtonSystem>(out var news) && news.IsActive());
    }

    /// <summary>
    /// Runs one search as a player would, agreeing to whatever is asked. If neither the bill nor
    /// the question opens, nothing is pressed and the search simply goes on. It returns once the
    /// board has stopped loading.
    /// </summary>
    private void Search()
    {
        // A window left over from an earlier search would otherwise be taken for this one's bill
        // or question, and the wrong button pressed.
        foreach (var window in Widget.FindWidgets().Where(window => window is SystemWidget && window.IsActive()))
        {
            window.Close(ignoreCloseAnimation: true);
        }

        var sent = _game.Agent.Calls("EnqueueAction").Count;
        Board.RefreshArenaBoard();
        _game.Host.Advance(1);
        if (Widget.TryFind<PaymentPopup>(out var bill) && bill.IsActive())
        {
            _game.Host.Press(bill.ButtonYes.SceneObject);
        }
        else if (Widget.TryFind<TwoButtonSystem>(out var question) && question.IsActive())
        {
            _game.Host.Press(question.ConfirmButton.SceneObject);
        }

        _game.Host.Advance(1);
        // Skips the transfers of earlier searches, so only one sent just now has its callback run
        // with a transaction id. A search without payment adds no call, and the loop does nothing.
        foreach (var transfer in _game.Agent.Calls("EnqueueAction").Skip(sent))
        {
            ((Func<TxId, Task<bool>>)transfer[1]!)(new(new byte[32])).Forget("The arena hears of it first");
        }

        _game.Host.Until(() => !Board.LoadingObj.ActiveSelf, limit: 60);
    }

    /// <summary>
    /// Plays the arena's server, choosing the answer by path. Refusal is tested before loss, so it
    /// wins if both are set, and both touch only refreshes. Paths that no case matches get an empty
    /// object.
    /// </summary>
    private WebAnswer Answer(WebRequest request)
    {
        var path = request.Url[Arena.Length..];
        if (_isRefused && path.EndsWith("/refresh", StringComparison.Ordinal))
        {
            return new(WebResult.StatusError, 400, "No refresh is left.", []);
        }

        if (_isLost && path.EndsWith("/refresh", StringComparison.Ordinal))
        {
            return new(WebResult.ConnectionError, 0, "lost", []);
        }

        // In these raw strings two closing braces in a row would count as the end of an inserted
        // value, which is why a space parts the last two of the info. The flag is written out as
        // text because C# prints a bool as "True", which is not valid JSON.
        var answer =
            path.StartsWith("/seasons", StringComparison.Ordinal) ? $$"""
                {"operationAccountAddress":"{{GameWorld.Player(3)}}","seasons":[{"id":1,"arenaType":"SEASON","startBlockIndex":0,
                "endBlockIndex":{{_seasonEnd}},"roundInterval":500,
                "rounds":[{"id":1,"startBlockIndex":0,"endBlockIndex":499},{"id":2,"startBlockIndex":500,"endBlockIndex":1000}]}]}
                """
            : path.StartsWith("/info", StringComparison.Ordinal) ? $$"""
                {"seasonId":1,"rank":3,"totalWin":2,"currentRoundWinChange":1,"hasMetAll":{{(_hasMetAll ? "true" : "false")}},
                "refreshTicketStatus":{"remainingTicketsPerRound":{{_free}},"remainingPurchasableTicketsPerRound":3,
                "nextQMZCosts":[1.2,1.4]} }
                """
            : path.StartsWith("/available-opponents", StringComparison.Ordinal) ? $$"""
                [{"avatarAddress":"{{GameWorld.Avatar(_isLost ? 3 : 2)}}","nameWithHash":"{{(_isLost ? "Moth" : "Ivy")}}"}]
                """
            : path.EndsWith("/purchase", StringComparison.Ordinal) ? "7"
            : path.Contains("purchase-logs", StringComparison.Ordinal) ? $$"""{"purchaseStatus":"{{_payment}}"}"""
            : "{}";
        // Registering a user and making a purchase are answered with 201, as something is created
        // there, and the rest with 200.
        return new(
            WebResult.Success, path == "/users" || path.EndsWith("/purchase", StringComparison.Ordinal) ? 201 : 200, string.Empty,
            Encoding.UTF8.GetBytes(answer));
    }

    /// <summary>
    /// Keeps the host running until the task is done instead of blocking on it, so work that needs
    /// the host can finish. `GetResult` then throws the task's own exception, not wrapped in an
    /// `AggregateException`, and a failed load stops the test here.
    /// </summary>
    private void Wait(Task task)
    {
        _game.Host.Until(() => task.IsCompleted, realTime: true);
        task.GetAwaiter().GetResult();
    }
}
