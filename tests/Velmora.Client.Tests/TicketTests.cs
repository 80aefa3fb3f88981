namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Event;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

/// <summary>Every contest lets in whoever has a ticket, and sells so many at their price.</summary>
public sealed class TicketTests : IDisposable
{
    private const int Dust = 800201;

    private readonly TestGame _game = ContestTests.Play(level: 60);
    private int _sold;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(CostType.WorldBossTicket, 5, 0, 20, 1)]
    [InlineData(CostType.WorldBossTicket, 5, 19, 20, 1)]
    [InlineData(CostType.WorldBossTicket, 5, 20, 20, 0)]
    [InlineData(CostType.EventDungeonTicket, 1000, 3, 5, 1)]
    [InlineData(CostType.EventDungeonTicket, 1001, 3, 5, 0)]
    public void One_more_ticket(CostType ticket, int price, int bought, int most, int sold)
    {
        var popup = Widget.Find<TicketPurchasePopup>();
        popup.Show(ticket, GameWorld.Gold * price, bought, most, () => _sold++);
        _game.Host.Advance(1);
        Assert.Equal(bought < most ? "You have 1,000" : null, popup.OwnedText.SceneObject.ActiveInTree ? popup.OwnedText.Text : null);
        Press(popup.ConfirmButton);
        Assert.Equal((sold, false, $"{bought}/{most}"), (_sold, popup.IsActive(), popup.PurchaseCountText.Text));
        Assert.Equal(sold == 0 && bought < most, Widget.TryFind<PaymentPopup>(out var lack) && lack.IsActive());
    }

    /// <summary>The limit that is nearer is the one that counts.</summary>
    [Theory]
    [InlineData(4, 5, 1, 3, "4/5", false, 1)]
    [InlineData(3, 5, 2, 3, "2/3", true, 1)]
    [InlineData(5, 5, 1, 3, "5/5", false, 0)]
    [InlineData(3, 5, 3, 3, "3/3", true, 0)]
    public void Tickets_of_the_arena_have_two_limits(
        int ofSeason, int mostOfSeason, int ofInterval, int mostOfInterval, string told, bool isRefilled, int sold)
    {
        RxProps.ArenaTicketsProgress.Value = new(ProgressedBlockRange: 300, TotalBlockRange: 1000);
        var popup = Widget.Find<ArenaTicketPurchasePopup>();
        popup.Show(
            CostType.ArenaTicket, CostType.QMZ, GameWorld.Gold * 10, GameWorld.Gold * 5, () => _sold++, ofSeason, mostOfSeason, ofInterval,
            mostOfInterval);
        _game.Host.Advance(1);
        var wait = 700L.BlockRangeToCountdown();
        Assert.Equal(
            (told, isRefilled && sold > 0, isRefilled && sold == 0),
            (popup.PurchaseCountText.Text, popup.PurchaseText.Text.Contains(wait), popup.RemainingTime.ActiveInTree));
        var refill = popup.RemainingSlider.Slider;
        Assert.Equal((0.3f, wait), (refill.Value, popup.RemainingText.Text));
        refill.Value = 0.2f; // no time runs backwards
        Assert.Equal(0, refill.Value);
        Press(popup.ConfirmButton);
        Assert.Equal(sold, _sold);
    }

    /// <summary>Floor 1 sells for dust, floor 11 also for coins; whoever lacks one pays with the other or not at all.</summary>
    [Theory]
    [InlineData(null, 2, 2, false, 0, 1)]
    [InlineData(null, 3, 2, false, 0, 0)]
    [InlineData(3, 2, 2, true, 1, 0)]
    [InlineData(1001, 2, 2, true, 0, 0)]
    [InlineData(3, 2, 1, true, 1, 0)]
    public void The_tower_takes_coins_or_dust(int? coins, int dust, int held, bool withCoins, int soldForCoins, int soldForDust)
    {
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        bag.RemoveMaterial(Dust, 0, bag.GetMaterialCount(Dust));
        bag.AddItem(ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[Dust]), held);
        var popup = Widget.Find<InfiniteTowerTicketPurchasePopup>();
        var forDust = 0;
        popup.Show(coins, Dust, dust, 0, () => _sold++, () => forDust++);
        _game.Host.Advance(1);
        Press(withCoins ? popup.QmzPurchaseButton : popup.MaterialPurchaseButton);
        Assert.Equal((soldForCoins, soldForDust), (_sold, forDust));
    }

    /// <summary>Never more than the arena still sells, never more than there are prices for, and the price is the sum of them.</summary>
    [Theory]
    [InlineData(0, "0", 0, false)]
    [InlineData(2, "2.6", 2, true)]
    [InlineData(8, "4.2", 3, true)]
    public void Tickets_for_a_round_of_the_arena(int left, string price, int most, bool canBuy)
    {
        var popup = OpenArenaTickets($$"""{"remainingPurchasableTicketsPerRound":{{left}},"nextQMZCosts":[1.2,1.4,1.6]}""");
        popup.TicketSlider.Slider.Value = 1;
        _game.Host.Advance(1);
        Assert.Equal(($"{most}", price, canBuy), (popup.TicketCountText.Text, popup.TicketPriceText.Text, popup.StartButton.Interactable));

        // A dearer offer is seen at once.
        OfferArenaTickets($$"""{"remainingPurchasableTicketsPerRound":{{left}},"nextQMZCosts":[2,3,4]}""");
        _game.Host.Advance(1);
        Assert.Equal($"{new[] { 2, 3, 4 }[..most].Sum()}", popup.TicketPriceText.Text);

        // What is being paid for comes first.
        ArenaTicketPopup.IsBuyingTicket.Value = true;
        _game.Host.Advance(1);
        Assert.Equal((false, true, false), (popup.StartButton.Interactable, popup.OnTheirWay.ActiveSelf, popup.Totals.ActiveSelf));
    }

    /// <summary>He plays in a second program, too, and has bought some there. Or the arena is silent.</summary>
    [Theory]
    [InlineData(
        """{"battleTicketStatus":{"remainingPurchasableTicketsPerRound":4,"nextQMZCosts":[14]}}""",
        "The price has just changed. Have another look, then go on.")]
    [InlineData("", "No tickets were sold. Try again in a moment.")]
    public void Nothing_is_paid_for_tickets_whose_price_is_not_known(string answer, string told)
    {
        var popup = OpenArenaTickets("""{"remainingPurchasableTicketsPerRound":5,"nextQMZCosts":[10,14]}""");
        _game.Host.Advance(1);
        AskArena(answer);
        _game.Host.ExpectError(string.Empty);
        Press(popup.StartButton);
        Assert.Contains(told, _game.Host.Texts());
        Assert.Empty(_game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>Each ticket that his other program buys makes the next one dearer, and so may a new table.</summary>
    [Theory]
    [InlineData(3, false, 1)]
    [InlineData(4, false, 0)]
    [InlineData(3, true, 0)]
    public void Nobody_pays_more_for_an_event_than_he_was_told(int boughtMeanwhile, bool hasNewTable, int sold)
    {
        RxProps.EventScheduleRowForDungeon.Value = TableSheets.Instance.EventScheduleSheet.Values.First(
            schedule => TableSheets.Instance.EventDungeonSheet.TryGetRowByEventScheduleId(schedule.Id, out _));
        Know(3);
        EventTickets.Offer(() => _sold++);
        _game.Host.Advance(1);
        Know(boughtMeanwhile);
        if (hasNewTable)
        {
            _game.Game.TableSheets = ShippedTables.All.With(
                nameof(EventScheduleSheet),
                $"id,start,end,max,interval,price,more,seed,recipes\n{RxProps.EventScheduleRowForDungeon.Value.Id},0,99999,5,900,5000,2,1,99999");
        }

        Press(Widget.Find<TicketPurchasePopup>().ConfirmButton);
        Assert.Equal(sold, _sold);

        void Know(int bought)
        {
            _game.Chain.World = _game.Chain.World.SetLegacyState(
                EventDungeonInfo.DeriveAddress(GameWorld.Avatar(1), RxProps.EventDungeonRow!.Id),
                new EventDungeonInfo(numberOfTicketPurchases: bought).Serialize());
            var read = RxProps.EventDungeonInfo.UpdateAsync(_game.Agent.Object.BlockTipStateRootHash);
            _game.Host.Until(() => read.IsCompleted);
        }
    }

    [Theory]
    [InlineData(5, "No more tickets for sale. New ones come with the next round.")]
    [InlineData(0, "Arena: no more tickets for sale this season.")]
    public void Whoever_has_bought_all_tickets_of_the_arena_is_told(int leftInSeason, string told)
    {
        var popup = OpenArenaTickets($$"""{"remainingPurchasableTicketsPerSeason":{{leftInSeason}},"nextQMZCosts":[1]}""");
        Widget.Find<OneLineSystem>().Show();
        _game.Host.Advance(1);
        Press(popup.StartButton);
        Assert.Contains(told, _game.Host.Texts());
    }

    /// <summary>The player has 1,000 QMZ. What is too dear is seen before the press, and told after it.</summary>
    [Fact]
    public void Tickets_beyond_the_purse()
    {
        var popup = OpenArenaTickets("""{"remainingPurchasableTicketsPerRound":5,"nextQMZCosts":[600,600]}""");
        popup.TicketSlider.Slider.Value = 1;
        _game.Host.Advance(1);
        Assert.Equal((Dye.Heather, CostButton.Lacking), (popup.StartButton.Dye, popup.TicketPriceText.Colour));
        Press(popup.StartButton);
        Assert.Contains("You don't have enough QMZ for that many tickets.", _game.Host.Texts());
        Assert.Empty(_game.Agent.Calls("EnqueueAction"));
    }

    /// <summary>Whoever has paid waits for what he has paid for; a search for opponents asks again later.</summary>
    [Theory]
    [InlineData(true, PurchaseStatus.SUCCESS)]
    [InlineData(false, PurchaseStatus.TRACKING)]
    public async Task Tickets_that_come_late_are_not_sold_twice(bool isPatient, PurchaseStatus end)
    {
        var asked = 0;
        var bought = ArenaPurchase.WaitAsync(
            () =>
            {
                var status = ++asked > 40 ? PurchaseStatus.SUCCESS : PurchaseStatus.TRACKING;
                return Task.FromResult<Reply<TicketPurchaseLogResponse>>(
                    new(200, new(1, 1, 1, 1, status, string.Empty, default), string.Empty));
            },
            isPatient);
        _game.Host.Until(() => bought.IsCompleted, limit: 200);
        Assert.Equal(end, await bought);
    }

    [Fact]
    public async Task Nobody_waits_for_ever_for_a_purchase_that_the_arena_has_lost()
    {
        _game.Host.ExpectError("[Arena] Error while polling for a purchase | Error: 404");
        var bought = ArenaPurchase.WaitAsync(
            () => Task.FromResult<Reply<TicketPurchaseLogResponse>>(new(404, null, string.Empty, "404")), isPatient: true);
        _game.Host.Until(() => bought.IsCompleted, limit: 100);
        Assert.Equal(PurchaseStatus.PENDING, await bought);
    }

    /// <summary>Rest is for all; seasons ask for medals while they run, the championship at any time. He has 3 of them.</summary>
    [Theory]
    [InlineData(ArenaType.OFF_SEASON, true, 9, true, true)]
    [InlineData(ArenaType.OFF_SEASON, false, 9, true, false)]
    [InlineData(ArenaType.SEASON, true, 3, true, true)]
    [InlineData(ArenaType.SEASON, true, 4, false, false)]
    [InlineData(ArenaType.SEASON, false, 4, true, false)]
    [InlineData(ArenaType.CHAMPIONSHIP, true, 3, true, true)]
    [InlineData(ArenaType.CHAMPIONSHIP, true, 4, false, false)]
    [InlineData(ArenaType.CHAMPIONSHIP, false, 3, true, false)]
    [InlineData(ArenaType.CHAMPIONSHIP, false, 4, false, false)]
    public void The_gate_of_the_arena(ArenaType type, bool isOpen, int medals, bool hasButton, bool canEnter)
    {
        AskArena("""{"totalMedalCountForThisChampionship":3}""");
        RoundResponse[] rounds = [new(1, 0, 1000)];
        SeasonResponse chosen = new()
        {
            Id = 1, ArenaType = type, StartBlockIndex = isOpen ? 0 : 500, EndBlockIndex = 1000, RoundInterval = 900,
            RequiredMedalCount = medals, Rounds = rounds,
        };
        SeasonResponse now = new()
        {
            Id = 2, ArenaType = ArenaType.OFF_SEASON, StartBlockIndex = 0, EndBlockIndex = 499, RoundInterval = 900, Rounds = rounds,
        };
        RxProps.ArenaSeasonResponses.Value = isOpen ? [chosen] : [now, chosen];
        var gate = Widget.Find<ArenaJoin>();
        var shown = gate.ShowAsync();
        _game.Host.Until(() => shown.IsCompleted, realTime: true);
        gate.Scroll.SelectCell(RxProps.ArenaSeasonResponses.Value.Count - 1);
        _game.Host.Advance(1);
        Assert.Equal(
            (hasButton, !hasButton, canEnter),
            (gate.JoinButton.SceneObject.ActiveInTree, gate.BottomButtonText.SceneObject.ActiveSelf, hasButton
                && gate.JoinButton.Interactable));
        _game.Host.Press(Widget.Find<HeaderMenuStatic>().ArenaTickets.SceneObject);
        Assert.True(Widget.Find<ArenaTicketPopup>().IsActive());
    }

    /// <summary>Nobody is sent away, also when the arena knows no next season yet.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_season_that_ends_while_the_player_looks_on_closes_only_its_own_gate(bool isKnown)
    {
        SeasonResponse[] seasons =
        [
            .. new[] { ArenaType.CHAMPIONSHIP, ArenaType.OFF_SEASON }.Select((type, i) => new SeasonResponse
            {
                Id = i + 1, ArenaType = type, StartBlockIndex = i * 500, EndBlockIndex = (i * 500) + 499, RoundInterval = 500,
                Rounds = [new(i + 1, i * 500, (i * 500) + 499)],
            }),
        ];
        AskArena("""{"totalMedalCountForThisChampionship":3}""");
        RxProps.ArenaSeasonResponses.Value = isKnown ? seasons : seasons[..1];
        var gate = Widget.Find<ArenaJoin>();
        var shown = gate.ShowAsync();
        _game.Host.Until(() => shown.IsCompleted, realTime: true);
        Assert.True(gate.JoinButton.Interactable);
        AskArena("""{"seasons":[]}""");
        _game.Chain.BlockIndex = 500;
        _game.Blocks.OnNext(500);
        _game.Host.Advance(1);
        Assert.Equal((true, 1, false), (gate.IsActive(), gate.Scroll.SelectedItemData.Id, gate.JoinButton.Interactable));
        Assert.Equal((0, false), (gate.SeasonInfo.SeasonProgressSlider.Value, Widget.Find<LobbyMenu>().IsActive()));
    }

    /// <summary>
    /// The first fight was at block 100. From then on each day brings its tickets, no more than fit; another tower begins with one.
    /// </summary>
    [Theory]
    [InlineData(999, 2)]
    [InlineData(1000, 5)]
    [InlineData(2800, 10)]
    [InlineData(12599, 10)]
    [InlineData(12600, 1)]
    public void The_tower_refills_day_by_day(long block, int tickets)
    {
        var schedule = TableSheets.Instance.InfiniteTowerScheduleSheet.OrderedList![0];
        InfiniteTowerInfo info = new(GameWorld.Avatar(1), schedule.InfiniteTowerId, schedule.DailyFreeTickets - 1);
        info.TryRefillDailyTickets(schedule.DailyFreeTickets, schedule.MaxTickets, 100, schedule.ResetIntervalBlocks);
        _game.Chain.World = _game.Chain.World.SetInfiniteTowerInfo(GameWorld.Avatar(1), info);
        var read = RxProps.InfiniteTowerInfo.UpdateAsync(_game.Agent.Object.BlockTipStateRootHash);
        _game.Host.Until(() => read.IsCompleted);
        _game.Chain.BlockIndex = block;
        _game.Blocks.OnNext(block);
        _game.Host.Settle();
        _game.Blocks.OnNext(block);
        Assert.Equal(tickets, RxProps.InfiniteTowerTicketProgress.Value.CurrentTickets);
    }

    private ArenaTicketPopup OpenArenaTickets(string offer)
    {
        OfferArenaTickets(offer);
        var popup = Widget.Find<ArenaTicketPopup>();
        popup.Show();
        return popup;
    }

    private void OfferArenaTickets(string offer)
    {
        AskArena($$"""{"battleTicketStatus":{{offer}}}""");
        var read = RxProps.ArenaInfo.UpdateAsync(_game.Agent.Object.BlockTipStateRootHash);
        _game.Host.Until(() => read.IsCompleted);
    }

    private void AskArena(string answer)
    {
        _game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        ApiClients.Instance.Initialize(new() { ArenaServiceHost = "http://arena" });
        _game.Host.Recorded.Web.Answer("http://arena", answer);
    }

    private void Press(Component part)
    {
        _game.Host.Press(part.SceneObject);
        _game.Host.Advance(1);
        _game.Host.Settle();
    }
}
