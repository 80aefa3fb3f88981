/*
 * Checks that a price shown in a window is the price the chain takes, also when it changes while
 * the player reads. The iterators below each lead to one window: they prepare the chain, bring the
 * client up to date, yield a promise made from what the window shows, and press the button when
 * they are resumed. A test can therefore stop between price and press and let something happen
 * there. Surprises changes a single offer or season at that moment, while DoublePrices patches the
 * tables as the operator would.
 */
namespace Velmora.Client.Tests;

using System.Globalization;
using System.Text.RegularExpressions;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.ApiClient;
using Velmora.ApiClient.Market;
using Velmora.Dispatch.Tables;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.GameData;
using Velmora.L10n;
using Velmora.Model.Event;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>Windows with a price: the chain takes what the window has shown.</summary>
public sealed partial class PromiseTests
{
    /// <summary>What may happen while a player reads a price.</summary>
    private static readonly Dictionary<string, Action<TestGame>> Surprises = new()
    {
        ["event"] = game => Pass(game, 25300),
        ["tower, for coins"] = game => Pass(game, 12700),
        ["world boss"] = game => Pass(game, 13500),
        ["basket"] = game =>
        {
            var seller = GameWorld.Avatar(2);
            var offer = ProductsOf(game.Chain.World, seller).Select(id => OfferOf(game.Chain.World, id)).First();
            // Describes the offer as it stands on the chain, since the seller replaces it by
            // naming it. The new one costs twice as much: a blade offered at 31 is then offered at
            // 62. No block is announced, so the basket goes on showing 31.
            ItemProductInfo old = new()
            {
                ProductId = offer.ProductId, Price = offer.Price, AgentAddress = GameWorld.Player(2), AvatarAddress = seller,
                Type = offer.Type, ItemSubType = ItemSubType.Weapon, TradableId = offer.TradableItem.TradableId,
            };
            RegisterInfo dearer =
                new() { AvatarAddress = seller, Price = offer.Price * 2, TradableId = old.TradableId, ItemCount = 1, Type = offer.Type };
            game.Chain.World = game.Chain.World.Run(
                new ReRegisterProduct { AvatarAddress = seller, ReRegisterInfos = [(old, dearer)] },
                GameWorld.Player(2), game.Chain.BlockIndex);
        },
    };

    public static TheoryData<string> Priced => [.. Places.Keys];

    public static TheoryData<string> Changing => [.. Surprises.Keys];

    /// <summary>Nothing is sent at the old price. The client cannot know of a changed offer; there the chain refuses.</summary>
    [Theory]
    [MemberData(nameof(Changing))]
    public void A_price_that_changes_before_the_answer_is_not_paid(string place)
    {
        _game.Host.ExpectError(string.Empty);
        Equip();
        var isChanged = false;
        // The iterator stands still at its first yield, with the price on the screen and the
        // button not pressed yet. The change falls into this gap, and only once, although the
        // basket yields twice.
        foreach (var told in Places[place](_game))
        {
            if (!isChanged)
            {
                Surprises[place](_game);
                _game.Host.Advance(1);
                isChanged = true;
            }

            if (place != "basket")
            {
                // Leaving the loop here disposes the iterator, so the press that follows its yield
                // is not made. That is why no action is expected below for these places.
                Assert.DoesNotContain(Widget.FindWidgets(), window => window.IsQuestion && window.IsActive());
                break; // the question has left with the season
            }
        }

        _game.Host.Advance(3);
        // The basket is pressed to the end and sends one action at the old price; the error that
        // Run returns shows that the chain has refused it.
        Assert.Equal(place == "basket" ? 1 : 0, _game.Agent.Calls("EnqueueAction").Count);
        Assert.True(place != "basket" || _game.Run() is not null);
    }

    /// <summary>The event ends while the player reads what his last sweep has brought.</summary>
    [Fact]
    public void The_end_of_an_event_takes_no_result_away()
    {
        Equip();
        // One MoveNext runs the place up to the first price. Disposing the iterator afterwards
        // leaves the windows open and skips the press.
        using (var told = Places["event"](_game).GetEnumerator())
        {
            Assert.True(told.MoveNext());
        }

        Widget.Find<TicketPurchasePopup>().Close(ignoreCloseAnimation: true);
        var dungeon = RxProps.EventDungeonRow!;
        var (result, preparation) = (Widget.Find<SweepResultPopup>(), Widget.Find<BattlePreparation>());
        result.ShowEventDungeon(Tables.EventDungeonStageSheet[dungeon.StageBegin], dungeon.Id, playCount: 4, exp: 0);
        Surprises["event"](_game);
        _game.Host.Advance(5);
        // The block has passed the end, yet neither window may close while the result is still
        // being read. Both go their way after it is closed: the preparation leaves, the map comes,
        // and the message tells why.
        Assert.Equal((true, true), (result.IsActive(), preparation.IsActive()));
        result.Close(ignoreCloseAnimation: true);
        _game.Host.Advance(5);
        Assert.Equal((false, true), (preparation.IsActive(), Widget.Find<WorldMap>().IsActive()));
        Assert.StartsWith(L10nManager.Localize("UI_EVENT_OVER"), Widget.Find<OneButtonSystem>().ContentText.Text, StringComparison.Ordinal);
    }

    /// <summary>
    /// The operator doubles all prices while a window is open: it closes, and when it is opened again it shows what the chain charges.
    /// </summary>
    [Theory]
    [MemberData(nameof(Priced))]
    public void Nobody_agrees_to_a_price_that_has_changed(string place)
    {
        Equip();
        // Kept from before the place is opened, because opening it writes to the chain, such as
        // used-up tickets or offers. They are put back below, so that Keep can prepare the same
        // place again from the start.
        var world = _game.Chain.World;
        var block = _game.Chain.BlockIndex;
        using (var told = Places[place](_game).GetEnumerator())
        {
            Assert.True(told.MoveNext());
        }

        // Counted after the window has opened, so that only what is sent from here on makes a
        // difference. Return answers the message and must not reach the button that pays.
        var sent = _game.Agent.Calls("EnqueueAction").Count;
        _game.Chain.World = world;
        _game.Chain.BlockIndex = block;
        Widget.Find<NotificationSystem>().Show();
        DoublePrices();
        _game.Host.Advance(1);
        Assert.Contains("The price has just changed. Have another look, then go on.", _game.Host.Texts());
        _game.Host.Key(Key.Return);
        _game.Host.Advance(3);
        Assert.Equal((sent, true), (_game.Agent.Calls("EnqueueAction").Count, Widget.Find<LobbyMenu>().IsActive()));
        // The type pattern binds more tightly than the &&, so of both kinds only windows that are
        // active get closed.
        foreach (var news in Widget.FindWidgets().Where(window => window is PopupWidget or ScreenWidget && window.IsActive()))
        {
            news.Close(ignoreCloseAnimation: true);
        }

        Reread(_game);
        Keep(place);
    }

    /// <summary>The operator doubles the prices that no open window shows. Nothing closes, and the chain takes what was told.</summary>
    [Theory]
    [MemberData(nameof(Priced))]
    public void Prices_that_nobody_looks_at_disturb_nobody(string place)
    {
        Equip();
        Widget.Find<NotificationSystem>().Show();
        Keep(place, () =>
        {
            // Runs while the windows of the place are open, and leaves out the tables whose prices
            // they show. A notice here would mean that a price nobody sees has closed a window.
            DoublePrices(table => !PriceTags.AreSeen(table));
            Assert.DoesNotContain("The price has just changed. Have another look, then go on.", _game.Host.Texts());
        });
    }

    /// <summary>The operator doubles the prices just after the player has paid: he sees first what he has got.</summary>
    [Theory]
    [InlineData("rune stones", true)]
    [InlineData("rune stones", false)]
    [InlineData("rune", true)]
    [InlineData("mill", true)]
    [InlineData("spring", true)]
    [InlineData("own design", true)]
    public void A_new_price_waits_for_what_was_paid_before(string place, bool isEarlier)
    {
        Equip();
        Widget.Find<NotificationSystem>().Show();
        Assert.NotEmpty(Places[place](_game).ToArray());
        _game.Host.Settle();
        // The action sent last. It is kept so that it can be run after the patches, which go to
        // the chain by themselves.
        var paid = (ActionBase)_game.Agent.Calls("EnqueueAction")[^1][0]!;
        Assert.True(_game.Leave());
        // With isEarlier the tables change before the chain has worked on the paid action,
        // otherwise just after. In both cases the action is accepted, and the notice has to wait.
        if (isEarlier)
        {
            DoublePrices();
            _game.Host.Advance(8); // whoever works on it has left
            Assert.False(Widget.Find<LobbyMenu>().IsActive());
        }

        Assert.Null(_game.Run(paid));
        if (!isEarlier)
        {
            DoublePrices();
        }

        _game.Host.Advance(12);
        // The window on top has to be the result of what was paid. The notice about the new price
        // comes after it is closed, not over it.
        var result = (Widget)BackStack.Top!;
        Assert.False(Widget.Find<LobbyMenu>().IsActive());
        result.Close(ignoreCloseAnimation: true);
        _game.Host.Advance(1);
        Assert.Contains("The price has just changed. Have another look, then go on.", _game.Host.Texts());
    }

    /// <summary>The player has pressed, but the node has heard nothing yet.</summary>
    [Theory]
    [InlineData("rune stones")]
    [InlineData("rune")]
    [InlineData("mill")]
    [InlineData("spring")]
    [InlineData("own design")]
    public void What_has_not_left_when_its_price_changes_stays(string place)
    {
        Equip();
        Widget.Find<NotificationSystem>().Show();
        Assert.NotEmpty(Places[place](_game).ToArray());
        // No Settle comes before this, unlike in the test above, so the action has been made but
        // not sent. Leave returns false then, and the notice comes without a result to wait for.
        DoublePrices();
        Assert.False(_game.Leave());
        _game.Host.Advance(12);
        Assert.Contains("The price has just changed. Have another look, then go on.", _game.Host.Texts());
    }

    /// <summary>Below what has come stands the old price of another draw.</summary>
    [Fact]
    public void Nobody_repeats_a_summon_at_an_old_price()
    {
        Equip();
        Assert.NotEmpty(Places["rune stones"](_game).ToArray());
        _game.Host.Settle();
        Assert.Null(_game.Run());
        DoublePrices();
        _game.Host.Advance(20);
        // Already contains the first summon. The press on the old price below must add nothing to
        // it and lead back to the lobby.
        var sent = _game.Agent.Calls("EnqueueAction").Count;
        _game.Host.Press(Widget.Find<SummonResultPopup>().GoldenDrawButton.Cost.SceneObject);
        _game.Host.Advance(1);
        Assert.Equal((sent, true), (_game.Agent.Calls("EnqueueAction").Count, Widget.Find<LobbyMenu>().IsActive()));
    }

    /// <summary>
    /// No iterator, unlike its neighbours: the map opens as soon as the method is called, not at
    /// the first MoveNext. The promises and the press come from Pay.
    /// </summary>
    private static IEnumerable<Promise> OpenLand(TestGame game)
    {
        var map = Widget.Find<WorldMap>();
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation);
        game.Host.Advance(1);
        return Pay(game, map.WorldButtons.First(land => land.State == WorldButton.WorldState.Unlockable).Button);
    }

    private static IEnumerable<Promise> Bless(TestGame game)
    {
        // The stars are written to the chain before the popup opens, because the chain has to find
        // them when it runs the action; hasEnoughStars tells the popup the same.
        CrystalRandomSkillState stars = new(Addresses.GetSkillStateAddressFromAvatarAddress(Hero), 302);
        stars.Update(100, Tables.CrystalStageBuffGachaSheet);
        game.Chain.World = game.Chain.World.SetLegacyState(stars.Address, stars.Serialize());
        var popup = Widget.Find<BuffBonusPopup>();
        popup.Show(302, hasEnoughStars: true);
        game.Host.Advance(1);
        yield return Moves(PricesOf(popup.AdvancedButton));
        foreach (var promise in Pay(game, popup.AdvancedButton))
        {
            yield return promise;
        }
    }

    /// <summary>Three tickets were bought before.</summary>
    private static IEnumerable<Promise> EnterEvent(TestGame game)
    {
        var dungeon = RxProps.EventDungeonRow!;
        game.Chain.World = game.Chain.World.SetLegacyState(
            EventDungeonInfo.DeriveAddress(Hero, dungeon.Id), new EventDungeonInfo(numberOfTicketPurchases: 3).Serialize());
        // Writing to the chain does not tell the client. Without this update the popup would go by
        // the purchases it knew before, and the price shown would not fit three bought tickets.
        Wait(game, RxProps.EventDungeonInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash));
        var preparation = Widget.Find<BattlePreparation>();
        preparation.Show(StageType.EventDungeon, dungeon.Id, dungeon.StageBegin, "There");
        game.Promise(preparation.Enemies);
        game.Host.Advance(1);
        game.Host.Press(preparation.StartButton.SceneObject);
        game.Host.Advance(1);
        var popup = Widget.Find<TicketPurchasePopup>();
        // The label is read here, before the press. Resuming the iterator then confirms the
        // purchase, and a test that stops here has paid nothing.
        yield return Takes(popup.CostText);
        game.Host.Press(popup.ConfirmButton.SceneObject);
    }

    /// <summary>From the eleventh floor on the tower takes coins too.</summary>
    private static IEnumerable<Promise> Climb(TestGame game, Func<InfiniteTowerTicketPurchasePopup, CostButton> way)
    {
        var schedule = RxProps.InfiniteTowerScheduleRow.Value!;
        InfiniteTowerInfo info = new(Hero, schedule.InfiniteTowerId, 0);
        info.TryRefillDailyTickets(schedule.DailyFreeTickets, schedule.MaxTickets, game.Chain.BlockIndex, schedule.ResetIntervalBlocks);
        // Refilled first and then spent to the last, so the start has to offer a ticket for sale
        // instead of using one up. Clearing floor 10 opens floor 11, the one shown below.
        info.TryUseTickets(info.RemainingTickets);
        info.ClearFloor(10);
        game.Chain.World = game.Chain.World.SetInfiniteTowerInfo(Hero, info);
        Wait(game, RxProps.InfiniteTowerInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash));
        var popup = Widget.Find<InfiniteTowerTicketPurchasePopup>();
        Widget.Find<InfiniteTower>().ShowPreparationForFloor(11);
        game.Promise(Widget.Find<InfiniteTowerPreparation>().Enemies);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<InfiniteTowerPreparation>().StartButton.SceneObject);
        game.Host.Advance(1);
        // The function picks one button of the popup, so the same way serves each means of
        // payment. It is called again for the press and has to give the same button.
        yield return Moves(PricesOf(way(popup)));
        game.Host.Press(way(popup).SceneObject);
    }

    /// <summary>The tickets of the day are used up.</summary>
    private static IEnumerable<Promise> Raid(TestGame game)
    {
        var boss = Widget.Find<WorldBoss>();
        var popup = Widget.Find<TicketPurchasePopup>();
        // The chain's own block index is the loop variable: raids run at 1000, 1100 and 1200, and
        // the loop leaves it at 1300. That block is announced afterwards, so that client and chain
        // agree on it.
        for (game.Chain.BlockIndex = 1000; game.Chain.BlockIndex < 1300; game.Chain.BlockIndex += 100)
        {
            Assert.Null(game.Run(new Raid { AvatarAddress = Hero }));
        }

        game.Blocks.OnNext(game.Chain.BlockIndex);
        boss.Show();
        // The window loads in real time and covers its buttons meanwhile; a press before that
        // would not reach the entrance.
        game.Host.Until(() => boss.CanHandleInputEvent && !boss.RefreshBlocker.ActiveSelf, realTime: true);
        game.Host.Press(boss.EnterButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<RaidPreparation>().StartButton.SceneObject);
        game.Host.Advance(1);
        yield return Takes(popup.CostText);
        game.Host.Press(popup.ConfirmButton.SceneObject);
    }

    private static IEnumerable<Promise> OpenFloors(TestGame game, Func<AdventureBoss_UnlockLockedFloorPopup, CostButton> way)
    {
        LayBy(game);
        Assert.Null(game.Run(new Wanted { Season = 1, AvatarAddress = Hero, Bounty = GameWorld.Gold * 60 }));
        // Floor and MaxFloor are equal, so the player stands at the end of what is open to him and
        // the window has locked floors to offer. The season must have been called first, which the
        // Wanted above does.
        game.Chain.World = game.Chain.World.SetExplorer(1, new(Hero, "Wren") { Floor = 5, MaxFloor = 5 });
        Wait(game, Game.Instance.AdventureBossData.RefreshAllByCurrentState());
        Widget.Find<AdventureBoss>().Show();
        Widget.Find<AdventureBoss>().UnlockFloors();
        game.Host.Advance(1);
        var button = way(Widget.Find<AdventureBoss_UnlockLockedFloorPopup>());
        yield return Moves(PricesOf(button));
        game.Host.Press(button.SceneObject);
    }

    private static IEnumerable<Promise> Call(TestGame game)
    {
        LayBy(game);
        Wait(game, Game.Instance.AdventureBossData.RefreshAllByCurrentState());
        var poster = Widget.Find<AdventureBossEnterBountyPopup>();
        poster.Show();
        game.Host.Advance(1);
        game.Host.Type(poster.BountyInputArea.SceneObject, "57");
        // Two promises stand for one price: the label beside the typed bounty is checked against
        // the purse, and Pay then adds those of the button.
        yield return Takes(poster.AdditionalBountyPrice);
        foreach (var asked in Pay(game, poster.ConfirmButton))
        {
            yield return asked;
        }
    }

    private static IEnumerable<Promise> Save(TestGame game)
    {
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        game.Host.Advance(1);
        game.Host.Press(savings.UnderstoodButton.SceneObject);
        game.Host.Press(savings.StakingStartButton.SceneObject);
        game.Host.Type(savings.StakingQmzInputField.SceneObject, "123");
        // Read from the field the player has typed in, since what he lays by is what has to leave
        // his purse. The question that follows is answered without another promise.
        yield return Takes(savings.StakingQmzInputField.TextLabel);
        game.Host.Press(savings.EditSaveButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(
            Widget.Find<IconAndButtonSystem>().UiBySystemType[(int)IconAndButtonSystem.SystemType.Information].ConfirmButton.SceneObject);
    }

    /// <summary>The keeper takes strength, and the thing.</summary>
    private static IEnumerable<Promise> Sell(TestGame game)
    {
        var shop = Widget.Find<ShopSell>();
        var offer = Widget.Find<ItemCountableAndPricePopup>();
        shop.Show();
        game.Host.Advance(1);
        game.Host.Press(
            shop.Inventory.SceneObject.GetAllInChildren<InventoryCell>().First(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<EquipmentTooltip>().SubmitButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Type(offer.PriceInputField.SceneObject, "45");
        // Two promises from one press: what the button costs has to be taken, and the offer on the
        // chain has to carry the typed 45. Single also requires that the hero offers nothing else.
        yield return Moves(PricesOf(offer.SubmitButton));
        yield return Stays("the price", RangeOf(offer.PriceInputField.TextLabel), world =>
            (decimal)OfferOf(world, ProductsOf(world, Hero).Single()).Price.MajorUnit);
        game.Host.Press(offer.SubmitButton.SceneObject);
    }

    /// <summary>Two blades of somebody else.</summary>
    private static IEnumerable<Promise> FillBasket(TestGame game)
    {
        var seller = GameWorld.Avatar(2);
        var shop = Widget.Find<ShopBuy>();
        Equipment[] blades = [.. Enumerable.Range(0, 2)
            .Select(_ => (Equipment)ItemFactory.CreateItemUsable(Tables.EquipmentItemSheet[Blade], Guid.NewGuid(), 0))];
        // The blades cost 31 and 32, so a basket with both has to show 63. They are registered by
        // a real action, because the purchase later needs offers that the chain knows.
        game.Chain.World = game.Chain.World.WithAvatar(2).WithItems(2, blades).Run(
            new RegisterProduct
            {
                AvatarAddress = seller,
                RegisterInfos = blades.Select((blade, i) => new RegisterInfo
                {
                    AvatarAddress = seller, Price = GameWorld.Gold * (31 + i), TradableId = blade.ItemId, ItemCount = 1,
                    Type = ProductType.NonFungible,
                }),
            },
            GameWorld.Player(2), game.Chain.BlockIndex);
        game.Host.ExpectError(string.Empty); // no service answers for the market
        shop.Show();
        game.Host.Advance(1);
        // The market service is silent, so the list it would have sent is built from the offers on
        // the chain. Ids and prices come from there, or the purchase would name goods that do not
        // exist.
        ReactiveShopState.BuyItemProducts.Value =
        [
            .. ProductsOf(game.Chain.World, seller)
                .Select(id => OfferOf(game.Chain.World, id))
                .Select(product => new ItemProductResponseModel
                {
                    ProductId = product.ProductId, ItemId = Blade, IconId = Blade, ItemType = ItemType.Equipment,
                    ItemSubType = ItemSubType.Weapon, Quantity = 1, Price = (decimal)product.Price.MajorUnit,
                    TradableId = product.TradableItem.TradableId, SellerAgentAddress = GameWorld.Player(2), SellerAvatarAddress = seller,
                }),
        ];
        game.Host.Advance(1);
        shop.View.ShowCartButton.Press();
        // Copied into an array before the first press, because pressing a good changes the views
        // that are being looked through.
        foreach (var good in shop.View.SceneObject.GetAllInChildren<ShopItemView>().Where(good => good.SceneObject.ActiveInTree).ToArray())
        {
            good.BaseItemView.Press();
        }

        // The sum is told twice, in the basket and in the question. Each yield gives the test a
        // chance to step in before the next press.
        yield return Takes(shop.View.CartView.PriceText);
        game.Host.Press(shop.View.CartView.BuyButton.SceneObject);
        game.Host.Advance(1);
        yield return Takes(Widget.Find<TwoButtonSystem>().ContentText);
        game.Host.Press(Widget.Find<TwoButtonSystem>().ConfirmButton.SceneObject);
    }

    private static IEnumerable<Promise> BuyTickets(TestGame game)
    {
        game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        // The service has to be known and its answers in place before the two updates below, which
        // ask it for the season and for the tickets.
        ApiClients.Instance.Initialize(new() { ArenaServiceHost = "http://arena" });
        game.Host.Recorded.Web.Answer("http://arena/seasons", $$"""{"operationAccountAddress":"{{GameWorld.Player(3)}}","seasons":[]}""");
        game.Host.Recorded.Web.Answer(
            "http://arena/info", """{"battleTicketStatus":{"remainingPurchasableTicketsPerRound":5,"nextQMZCosts":[1.2,1.4,1.6]} }""");
        Wait(game, RxProps.UpdateSeasonResponsesAsync(1));
        Wait(game, RxProps.ArenaInfo.UpdateAsync(game.Agent.Object.BlockTipStateRootHash));
        var popup = Widget.Find<ArenaTicketPopup>();
        popup.Show();
        popup.TicketSlider.Slider.Value = 1;
        game.Host.Advance(1);
        yield return Takes(popup.TicketPriceText);
        game.Host.Press(popup.StartButton.SceneObject);
    }

    private static void Pass(TestGame game, long block)
    {
        // Set before it is announced, so that whoever reacts to the new block finds the chain
        // already there. Settle then lets these reactions finish.
        game.Chain.BlockIndex = block;
        game.Blocks.OnNext(block);
        game.Host.Settle();
    }

    /// <summary>How many coins leave the purse.</summary>
    private static Promise Takes(Label told)
    {
        // Read at once and not inside the function, because the label may show something else by
        // the time the action has run. With 57 on the label, a purse that goes from 200 to 143 has
        // given 57, and the promise is kept.
        var coins = RangeOf(told);
        return (before, after) => Stays("coins", coins, world => Held(before, "icon/coin") - Held(world, "icon/coin"))(before, after);
    }

    /// <summary>
    /// For sellers who have offered something: the state is taken to be there and is not checked
    /// for null. The same goes for OfferOf, which also expects the offer to be an item.
    /// </summary>
    private static IReadOnlyList<Guid> ProductsOf(IWorld world, Address seller) =>
        new ProductsState((Tagvex.Types.List)world.GetLegacyState(ProductsState.DeriveAddress(seller))!).ProductIds;

    private static ItemProduct OfferOf(IWorld world, Guid id) =>
        (ItemProduct)ProductFactory.DeserializeProduct((Tagvex.Types.List)world.GetLegacyState(Product.DeriveAddress(id))!);

    /// <summary>Only savers call the boss.</summary>
    private static void LayBy(TestGame game)
    {
        // Chain and client each get the same 50: the first decides whether the action is allowed,
        // the second whether the window lets him call.
        game.Chain.World = game.Chain.World.Mint(StakeState.DeriveAddress(game.Player), Currencies.GuildGold * 50);
        States.Instance.SetStakeState(null, GameWorld.Gold * 50, 1, null, null);
    }

    /// <summary>In every table that has any.</summary>
    private void DoublePrices(Func<string, bool>? which = null)
    {
        // Patches are taken from the admin alone, so the player is made one, with an end that no
        // block of a test reaches.
        _game.Chain.World = _game.Chain.World.SetLegacyState(Addresses.Admin, new AdminState(_game.Player, long.MaxValue).Serialize());
        // Tables whose names start with Stake are left as they are. Without a filter the call
        // gives null, which is not false, so the others are all taken.
        foreach (var file in Directory.EnumerateFiles(GameDataFolder.Find().Tables, "*.csv")
            .Where(file => !Path.GetFileName(file).StartsWith("Stake", StringComparison.Ordinal)
                && which?.Invoke(Path.GetFileNameWithoutExtension(file)) != false))
        {
            string[][] lines = [.. File.ReadLines(file).Select(line => line.Split(','))];
            // The positions of the price columns, found by the header. With "Id,Name,CostQmz" this
            // gives 2, and in a row "7,Wren,12" the 12 becomes 24.
            int[] prices = [.. lines[0].Index().Where(column => Price().IsMatch(column.Item)).Select(column => column.Index)];
            var isConfig = file.EndsWith("GameConfigSheet.csv", StringComparison.Ordinal);
            // Nothing to double means no patch. The config table goes on without a price column,
            // because its prices stand in rows.
            if (prices.Length == 0 && !isConfig)
            {
                continue;
            }

            foreach (var line in lines.Skip(1))
            {
                // In the config table the name in column 0 decides, and the value in column 1 is
                // doubled. Elsewhere short rows and cells without a whole number, such as empty
                // ones, are passed over and go back unchanged.
                foreach (var i in isConfig
                    ? line[0].EndsWith("unlock_cost", StringComparison.Ordinal) ? [1] : []
                    : prices.Where(i => i < line.Length && int.TryParse(line[i], out _)))
                {
                    line[i] = $"{int.Parse(line[i], CultureInfo.InvariantCulture) * 2}";
                }
            }

            Assert.Null(_game.Run(new PatchTableSheet
            {
                TableName = Path.GetFileNameWithoutExtension(file),
                TableCsv = string.Join('\n', lines.Select(line => string.Join(',', line))),
            }));
        }
    }

    /// <summary>
    /// Tied to the end of the header and not to its start: "UnlockCost" is a price, "CostType" is
    /// not. Case counts, and a price column with another ending would keep its old value in these
    /// tests.
    /// </summary>
    [GeneratedRegex("(CRYSTAL|Cost|Price|Gold|CostQmz|QmzQuantity|CrystalQuantity|SoulStoneQuantity|CostMaterialCount|MaterialCostCount)$")]
    private static partial Regex Price();
}
