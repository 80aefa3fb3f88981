/*
 * Drives the market's windows through a simulated game and checks what the player sees and which
 * action is sent. Most tests make a `TestGame`, choose a hero, put goods into the chain's world or
 * the client's state, open a window and press its buttons, advancing the host in between so that
 * the window can catch up. Sales of food, runes and potions share `Open`, which walks from the bag
 * to the price popup, while offers already on a stall are made by `Offer` or written straight into
 * `ReactiveShopState`. Where an action matters, it is read from the last recorded `EnqueueAction`
 * call.
 */
namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.ApiClient.Market;
using Velmora.Dispatch;
using Velmora.Dispatch.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;
using Inventory = Velmora.UI.Inventory;

/// <summary>
/// The tests reach the client through static entry points such as `States.Instance`,
/// `TableSheets.Instance` and `Widget.Find`, so each one makes its own `TestGame` before it touches
/// them and disposes it at the end. Nothing may be carried from one test to the next.
/// </summary>
public class MarketTests
{
    /// <summary>Each piece of food is an offer of its own, so the price has to be shared out evenly.</summary>
    [Fact]
    public void Food_is_sold_piece_by_piece()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var row = TableSheets.Instance.ConsumableItemSheet.Values.First();
        for (var i = 0; i < 4; i++)
        {
            // `WithItem` hands back a new world, so the result has to be stored again. Each piece
            // gets its own id, which makes four separate items of one kind and not a pile of four.
            game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateItemUsable(row, Guid.NewGuid(), 0));
        }

        var offer = Open(game, Inventory.InventoryTabType.Consumable, shop => shop.ConsumableButton);
        Assert.Equal("1", offer.CountInputField.SelectedText); // another number is written in its place
        game.Host.Press(offer.AddCountButton.SceneObject);
        game.Host.Press(offer.AddCountButton.SceneObject);
        game.Host.Press(offer.AddPriceButton[1].SceneObject);
        // Three pieces for 11 would cost 3.67 each, which cannot be written with two decimals
        // without a remainder. The warning therefore shows and the submit button is locked.
        Assert.Equal(("3", "11", true), (offer.CountInputField.Text, offer.PriceInputField.Text, offer.UnitPriceInvalidText.ActiveSelf));
        Assert.False(offer.SubmitButton.Button.Interactable);
        game.Host.Press(offer.AddPriceButton[0].SceneObject);
        // One more press makes the price 12, which three pieces share as 4 each. Of 12 the fee
        // takes 8%, or 0.96, and 11.04 is left.
        Assert.Equal("You get: 11.04 of 12 (fee: 8%)", offer.EarningsText.Text);
        game.Host.Press(offer.SubmitButton.Button.SceneObject);
        game.Host.Settle();
        var sent = (RegisterProduct)game.Agent.Calls("EnqueueAction")[^1][0]!;
        // The offer of three goes out as three registrations in a single action, and each carries
        // its share of 4 instead of the whole 12.
        Assert.Equal([4, 4, 4], sent.RegisterInfos.Select(info => (int)info.Price.MajorUnit));
        Assert.Null(game.Run());
        // Four pieces were in the bag and three were offered, so just one entry with this id may
        // remain once the action has run.
        Assert.Single(States.Instance.CurrentAvatarState!.Inventory.Items, entry => entry.ItemBase.Id == row.Id);
    }

    /// <summary>A second piece would fill the place of the album.</summary>
    [Theory]
    [InlineData(1, "The album still wants: {0}")]
    [InlineData(2, "")]
    public void Whoever_offers_the_last_piece_for_the_album_is_told(int held, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var row = TableSheets.Instance.EquipmentItemSheet[10110000];
        // The album asks for the kind of thing and not for the single piece, so the pieces share a
        // row and differ in their ids alone. With `held` at 1 the offer would take the last one;
        // with 2 another stays behind and the expected text is empty.
        game.Chain.World = game.Chain.World.WithItems(
            1, Enumerable.Range(0, held).Select(_ => ItemFactory.CreateItemUsable(row, Guid.NewGuid(), 0)));
        game.Reread();
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        game.Host.Advance(1);
        var cells = shop.Inventory.SceneObject.GetAllInChildren<InventoryCell>();
        game.Host.Press(cells.First(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<EquipmentTooltip>().SubmitButton.SceneObject);
        game.Host.Advance(1);
        Assert.Equal(
            string.Format(L10n.Numbers.Culture, told, L10n.L10nManager.LocalizeItemName(row.Id)),
            Widget.Find<ItemCountableAndPricePopup>().AlbumText.Text);
    }

    /// <summary>The hero's own window shows what is worn for adventures, so the player may not know of the rest.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_he_wears_in_any_fight_is_not_sold_without_a_question(bool isWorn)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var sword = ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);
        game.Chain.World = game.Chain.World.WithItem(1, sword);
        game.Reread();
        if (isWorn)
        {
            // The sword is put into the arena's slots only. A check that looked at the adventure
            // slots alone would miss it and open the offer without asking.
            States.Instance.CurrentItemSlotStates[Model.EnumType.BattleType.Arena].UpdateEquipment([sword.ItemId]);
        }

        var shop = Widget.Find<ShopSell>();
        shop.Show();
        game.Host.Advance(1);
        var cells = shop.Inventory.SceneObject.GetAllInChildren<InventoryCell>();
        game.Host.Press(cells.First(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<EquipmentTooltip>().SubmitButton.SceneObject);
        game.Host.Advance(1);
        var offer = Widget.Find<ItemCountableAndPricePopup>();
        var question = Widget.Find<IconAndButtonSystem>();
        // Exactly one of the two windows may be open: the price popup for a sword nobody wears,
        // the question for one that is worn.
        Assert.Equal((!isWorn, isWorn), (offer.IsActive(), question.IsActive()));
        if (isWorn)
        {
            // Confirming is done through the callback itself and not by a press on the button. It
            // has to lead on to the same price popup that the unworn sword reaches directly.
            question.ConfirmCallback!();
            Assert.True(offer.IsActive());
        }
    }

    /// <summary>
    /// Checks that the bag keeps its order by the pieces' ids. Three pieces are shown, the first is
    /// taken out of the world and later added again as the last, and the bag must show the order it
    /// had at the start.
    /// </summary>
    [Fact]
    public void What_comes_back_from_the_stall_lies_where_it_lay()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        // Kept as the starting point: worlds are not changed in place, so the bag can be built
        // again from here with any choice of the three pieces.
        var without = game.Chain.World;
        var pieces = new[] { 10110000, 10111000, 10112000 }
            .Select(id => ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[id], Guid.NewGuid(), 0)).ToArray();
        game.Chain.World = pieces.Aggregate(without, (world, piece) => world.WithItem(1, piece));
        game.Reread();
        var bag = Widget.Find<ShopSell>().Inventory;
        Widget.Find<ShopSell>().Show();
        game.Host.Advance(1);
        var before = Shown();
        // The piece to take away is picked by what the bag shows first, since the shown order need
        // not be that of the array. The world is rebuilt from `without` and the other two are
        // added in array order.
        game.Chain.World = pieces.Where(piece => piece.ItemId != before[0]).Aggregate(without, (world, piece) => world.WithItem(1, piece));
        game.Reread();
        game.Host.Advance(1);
        Assert.Equal(before[1..], Shown());
        // The returning piece is added after the other two. If the bag simply followed the
        // inventory, it would now stand last and not first.
        game.Chain.World = game.Chain.World.WithItem(1, pieces.Single(piece => piece.ItemId == before[0]));
        game.Reread();
        game.Host.Advance(1);
        Assert.Equal(before, Shown());

        // Reads the scroll's lines anew with each call and flattens them into one list of ids, so
        // that the comparisons cover the order across lines too. The cast requires that only
        // usable items are shown in this bag.
        Guid[] Shown() => [.. bag.Scroll.ItemsSource.SelectMany(line => line).Select(item => ((ItemUsable)item.ItemBase!).ItemId)];
    }

    /// <summary>Or it is offered, and no buyer ever sees it.</summary>
    [Theory]
    [InlineData(600201)]
    [InlineData(600301)]
    [InlineData(400000)]
    public void Each_thing_has_its_shelf(int id)
    {
        using var game = new TestGame();
        game.ChooseHero();
        // Both halves are needed: the thing may be registered at all, and its subtype is found
        // under one of the filters of the buying window. The first without the second would make
        // an offer that no filter leads to.
        Assert.True(RestrictionHelper.CanRegisterItem(ItemFactory.CreateTradableMaterial(TableSheets.Instance.MaterialItemSheet[id])));
        Assert.Contains(
            TableSheets.Instance.MaterialItemSheet[id].ItemSubType,
            Widget.Find<ShopBuy>().View.ItemTypeFilters.SelectMany(kind => kind.SubTypeFilters).Select(filter => filter.ToItemSubType()));
    }

    /// <summary>
    /// Follows a rune's balance through an offer: what is offered leaves the bag at once, comes
    /// back when the action fails, and is gone for good when the action has run on the chain.
    /// </summary>
    [Fact]
    public void Stones_are_sold_by_the_handful()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var rune = States.Instance.RuneCurrencies.First(RestrictionHelper.CanRegisterCurrency);
        // The balance is set twice on purpose. The chain needs the 50 so that the action can run
        // later, and the client's state needs them so that the bag shows something to sell.
        game.Chain.World = game.Chain.World.Mint(GameWorld.Avatar(1), rune * 50);
        States.Instance.SetCurrentAvatarBalance(rune * 50);
        var offer = Open(game, Inventory.InventoryTabType.FungibleAsset, shop => shop.FungibleAssetButton);
        Assert.Equal("Only other players buy this.", offer.WorthText.Text);
        Assert.Equal("1", offer.ItemView.Count.Text); // as many as are offered, not as many as there are
        game.Host.Press(offer.AddMaximumCountButton.SceneObject);
        Assert.Equal("50", offer.ItemView.Count.Text);
        game.Host.Press(offer.AddPriceButton[0].SceneObject);
        game.Host.Press(offer.SubmitButton.Button.SceneObject);
        game.Host.Settle();
        // The action is only queued here, yet the bag already counts the 50 as gone, so that they
        // cannot be offered a second time while it is under way.
        Assert.Equal(0, InBag());
        States.Instance.SetCurrentAvatarBalance(rune * 60); // another action has brought some
        // The fresh balance of 60 still contains the 50 on offer, because the chain has not taken
        // them yet. The client has to subtract what is pending: 60 - 50 = 10.
        Assert.Equal(10, States.Instance.CurrentAvatarBalances[rune.Ticker].MajorUnit);
        game.Host.ExpectError(string.Empty);
        game.Evaluate(new InvalidOperationException("no", new InvalidOperationException()));
        // After the failure nothing is held back any longer, so the bag shows the full 60 and not
        // the 10 from before.
        Assert.Equal(60, InBag());
        Assert.Null(game.Run());
        // The chain was given 50 and all of them were offered, so running the action leaves zero.
        // The client then follows the chain, and the 60 that were written in by hand do not
        // survive.
        Assert.Equal(0, game.Chain.World.GetBalance(GameWorld.Avatar(1), rune).MajorUnit);
        Assert.Equal(0, States.Instance.CurrentAvatarBalances[rune.Ticker].MajorUnit);

        // `Single` demands that the rune keeps one entry in the bag even when its count is zero.
        // Were the entry dropped, the check for 0 would throw instead of comparing.
        int InBag() => Widget.Find<ShopSell>().Inventory.GetModels(Inventory.InventoryTabType.FungibleAsset)
            .Single(item => item.FungibleAssetValue.Currency == rune).Count.Value;
    }

    /// <summary>
    /// A rune, unlike a balance of rune stones, opens its own tooltip from the shop's bag. The
    /// tooltip must be there to read, but its confirm button must stay hidden.
    /// </summary>
    [Fact]
    public void A_rune_shows_what_it_is_at_the_stall_too()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        States.Instance.SetAllRuneState(new(10003, 29));
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        game.Host.Advance(1);
        game.Host.Press(shop.Inventory.RuneButton.Tab.SceneObject);
        game.Host.Advance(1);
        var cells = shop.Inventory.SceneObject.GetAllInChildren<InventoryCell>();
        game.Host.Press(cells.First(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        var sheet = Widget.Find<RuneTooltip>();
        Assert.Equal((true, false), (sheet.IsActive(), sheet.ConfirmButton.SceneObject.ActiveInTree));
    }

    /// <summary>
    /// The dim mark depends on two things together: the bag is opened for selling, and the item is
    /// not tradable. If either is missing, the same item carries no mark.
    /// </summary>
    [Fact]
    public void What_the_market_refuses_is_dim_before_its_keeper_only()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var thing = ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet.ApStone);
        Assert.Equal(
            [CellMarks.Dim, CellMarks.None, CellMarks.None],
            [Marks(isForSale: true, tradable: false), Marks(isForSale: true, tradable: true), Marks(isForSale: false, tradable: false)]);

        // Each call makes a new model for one and the same item, so the two flags are all that
        // differs between the three results.
        CellMarks Marks(bool isForSale, bool tradable) =>
            new UI.Model.InventoryItem(thing, 1, limited: false, tradable) { IsForSale = isForSale }.Marks;
    }

    /// <summary>The market knows numbers only. What has no name like that is not found, and neither is what is no pattern.</summary>
    [Fact]
    public void Goods_are_found_by_their_names()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var sword = First(ItemSubType.Weapon);
        var armor = First(ItemSubType.Armor);
        var name = L10n.L10nManager.LocalizeItemName(sword.Id);
        // An empty search gives no ids at all, while a search that matches nothing gives -1 below.
        // The two must stay apart, as one means no restriction by name and the other means no
        // result.
        Assert.Empty(Find(string.Empty));
        Assert.Contains(sword.Id, Find(name.ToUpperInvariant()));
        // As a pattern, a dot matches every name that isn't empty. The armor must still be
        // missing, because the search stays within the chosen kind, here weapons.
        Assert.DoesNotContain(armor.Id, Find("."));
        // An opening bracket alone is not a valid regular expression. The search has to treat it
        // like a name that is not found and must not throw.
        Assert.Equal([-1], Find("["));
        Assert.Equal([-1], Find("no such thing"));
        // This hero has cleared no stage, so nothing above level 1 may be left. Ids that are not
        // in the equipment sheet are dropped first, as the level is looked up by id.
        Assert.All(
            Find(string.Empty, onlyWearable: true).Where(TableSheets.Instance.EquipmentItemSheet.ContainsKey),
            id => Assert.True(TableSheets.Instance.ItemRequirementSheet[id].Level <= 1));
        // Soul stones are currencies and have no item id, so the search names them by ticker.
        Assert.Equal(["SOULSTONE"], new GoodsSearch(ItemSubTypeFilter.PetSoulStone, string.Empty, OnlyWearable: false).GetTickers());

        static TableData.EquipmentItemSheet.Row First(ItemSubType kind) =>
            TableSheets.Instance.EquipmentItemSheet.Values.First(row => row.ItemSubType == kind);

        static IReadOnlyCollection<int> Find(string text, bool onlyWearable = false) =>
            new GoodsSearch(ItemSubTypeFilter.Weapon, text, onlyWearable).GetIds().Ids;
    }

    /// <summary>
    /// The level limit is switched on before the view turns to the goods, and it has to stay in
    /// force there. Of two offers with different ids, only one may then be visible.
    /// </summary>
    [Theory]
    [InlineData(ItemSubTypeFilter.Ring)]
    [InlineData(ItemSubTypeFilter.PetSoulStone)]
    public void Whoever_asks_for_it_sees_only_what_his_level_allows(ItemSubTypeFilter goods)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty); // there is no market
        game.ChooseHero(clearedStage: 50);
        var shop = Widget.Find<ShopBuy>();
        shop.Show();
        game.Host.Advance(1);
        game.Host.Press(shop.View.LevelLimitToggle.SceneObject);
        shop.View.TurnTo(goods);
        // The offers are written in after the turn to the shelf and without any request, since no
        // market answers in this test.
        ReactiveShopState.BuyItemProducts.Value = [Offer(10110000), Offer(10151000)];
        game.Host.Advance(1);
        Assert.Single(shop.View.SceneObject.GetAllInChildren<ShopItemView>(), cell => cell.SceneObject.ActiveInTree);
    }

    /// <summary>One that is gone when the others are asked for would keep them all where they are.</summary>
    [Fact]
    public void All_offers_are_taken_back_but_those_that_are_under_way()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopSell>();
        var sure = Widget.Find<CostTwoButtonPopup>();
        shop.Show();
        game.Host.Advance(1);
        // The spread builds the array once. A lazy sequence would make new product ids on each
        // pass, and the comparison at the end could not succeed.
        FungibleAssetValueProductResponseModel[] offers = [.. Enumerable.Range(1, 3).Select(i => new FungibleAssetValueProductResponseModel
        {
            ProductId = Guid.NewGuid(), Ticker = "RUNE_GOLDENLEAF", Quantity = i, Price = i,
        })];
        ReactiveShopState.SellFungibleAssetProducts.Value = offers;
        Assert.Equal((Dye.Heather, Dye.Heather), (shop.ReregistrationButton.Dye, shop.CancelRegistrationButton.Dye));
        // The middle offer is already being cancelled when the button for all is pressed. The
        // button's own action must leave it out and name the first and the third, in their order.
        ActionManager.Instance.CancelProductRegistration(GameWorld.Avatar(1), [offers[1].ToRequest()], chargeAp: false);
        game.Host.Press(shop.CancelRegistrationButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(sure.CostButton.Button.SceneObject);
        game.Host.Settle();
        var sent = (CancelProductRegistration)game.Agent.Calls("EnqueueAction")[^1][0]!;
        Assert.Equal([offers[0].ProductId, offers[2].ProductId], sent.ProductInfos.Select(info => info.ProductId));
    }

    [Fact]
    public void Whoever_offers_nothing_is_told_that_there_is_nothing_to_renew()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        // The message line has to be open before the press, since the message is looked for among
        // the texts on the screen.
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        game.Host.Press(shop.ReregistrationButton.SceneObject);
        game.Host.Advance(1);
        Assert.Contains("You have no offers to renew.", game.Host.Texts());
    }

    /// <summary>The letter that brings it is read with the press.</summary>
    [Fact]
    public void What_was_bought_is_taken_with_a_press_and_not_with_the_close_key()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var taken = 0;
        var bought = Widget.Find<BuyItemInformationPopup>();
        bought.Pop(ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0), 1, () => taken++);
        game.Host.Advance(1);
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        // Escape must neither close the window nor run the callback. The count also shows that the
        // later press on the cross runs it once and not twice.
        Assert.Equal((true, 0), (bought.IsActive(), taken));
        game.Host.Press(bought.Cross.SceneObject);
        game.Host.Advance(1);
        Assert.Equal((false, 1), (bought.IsActive(), taken));
    }

    /// <summary>
    /// The press goes to the parent of the price text and not to the cell itself. It has to reach
    /// the cell all the same and open the tooltip of the item on sale.
    /// </summary>
    [Fact]
    public void A_press_on_the_price_is_one_on_the_thing()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        ReactiveShopState.SellItemProducts.Value = [Offer(10110000)];
        game.Host.Advance(1);
        var good = shop.View.SceneObject.GetAllInChildren<ShopItemView>().Single(cell => cell.SceneObject.ActiveInTree);
        game.Host.Press(good.PriceText.Transform.Parent!.SceneObject);
        game.Host.Advance(1);
        Assert.True(Widget.Find<EquipmentTooltip>().IsActive());
    }

    /// <summary>
    /// Changing a price costs action points. With one point too few the player is first asked about
    /// the potion, and the price popup opens only after he agrees. That consent has to travel on to
    /// the action as `ChargeAp`.
    /// </summary>
    [Fact]
    public void The_potion_is_asked_for_before_the_new_price()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        game.Chain.World = game.Chain.World.WithItem(
            1, ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[(int)CostType.ApPotion]));
        game.Reread();
        // One point below the cost is the highest value that still is not enough, so this also
        // fixes the limit itself.
        ReactiveAvatarState.UpdateActionPoint(ShopSell.APCost - 1);
        var shop = Widget.Find<ShopSell>();
        var price = Widget.Find<ItemCountableAndPricePopup>();
        shop.Show();
        ReactiveShopState.SellItemProducts.Value = [Offer(10110000)];
        game.Host.Advance(1);
        game.Host.Press(shop.View.SceneObject.GetAllInChildren<ShopItemView>().Single(cell => cell.SceneObject.ActiveInTree).SceneObject);
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<EquipmentTooltip>().SellPanel.RegisterButton.SceneObject);
        game.Host.Advance(1);
        // The question comes first: at this point the price popup must still be closed, or the
        // player would choose a price before he knows what it costs him.
        Assert.False(price.IsActive());
        game.Host.Press(Widget.Find<PaymentPopup>().ButtonYes.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(price.ReregisterButton.SceneObject);
        game.Host.Settle();
        Assert.True(((ReRegisterProduct)game.Agent.Calls("EnqueueAction")[^1][0]!).ChargeAp);
    }

    /// <summary>
    /// Here all three ways to pay are shut: too few points, no potion, and a block index too low
    /// for a refill. The popup must say so on submitting.
    /// </summary>
    [Fact]
    public void Whoever_is_too_tired_to_trade_and_has_no_potion_hears_so_at_once()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        States.Instance.SetCurrentAvatarBalance(States.Instance.RuneCurrencies.First(RestrictionHelper.CanRegisterCurrency) * 50);
        var offer = Open(game, Inventory.InventoryTabType.FungibleAsset, shop => shop.FungibleAssetButton);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        // The potions are taken out after `Open`, because `Open` reads the state anew from the
        // chain and would bring back what was removed before it.
        bag.RemoveMaterial((int)CostType.ApPotion, 0, bag.GetMaterialCount((int)CostType.ApPotion));
        game.Chain.BlockIndex = 0; // too early for a refill
        ReactiveAvatarState.UpdateActionPoint(ShopSell.APCost - 1);
        game.Host.Press(offer.SubmitButton.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Equal("You don't have enough AP potions. Quests and the season bring more.", Widget.Find<PaymentPopup>().ContentText.Text);
    }

    /// <summary>The move drinks one first, and the offer would lack it.</summary>
    [Theory]
    [InlineData(1, false, "You don't have enough AP potions.")]
    [InlineData(2, false, "Too tired to go on.")]
    [InlineData(1, true, null)]
    public void The_last_potion_cannot_be_sold_and_drunk(int potions, bool isRefillReady, string? told)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var row = TableSheets.Instance.MaterialItemSheet[(int)CostType.ApPotion];
        game.Chain.World = game.Chain.World.WithItem(1, ItemFactory.CreateTradableMaterial(row), potions);
        var offer = Open(game, Inventory.InventoryTabType.Material, shop => shop.MaterialButton);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        // Whatever the hero already had is cut down until exactly `potions` are left. With 1,
        // drinking it would leave nothing to offer; with 2, one can be drunk and one sold, so the
        // player is merely asked.
        bag.RemoveMaterial((int)CostType.ApPotion, 0, bag.GetMaterialCount((int)CostType.ApPotion) - potions);
        game.Chain.BlockIndex = isRefillReady ? DailyReward.DailyRewardInterval : 0;
        ReactiveAvatarState.UpdateActionPoint(ShopSell.APCost - 1);
        game.Host.Press(offer.SubmitButton.Button.SceneObject);
        game.Host.Advance(1);
        // When a refill is ready no potion has to be drunk, so even the last one can be offered.
        // The player is then led to the refill, and the payment popup stays closed.
        Assert.Equal(isRefillReady, Widget.Find<MaterialNavigationPopup>().IsActive());
        Assert.Equal(told is not null, Widget.TryFind<PaymentPopup>(out var popup) && popup.IsActive());
        Assert.StartsWith(told ?? string.Empty, popup?.ContentText.Text);
    }

    /// <summary>Only several are called "all".</summary>
    [Theory]
    [InlineData(false, "1", "Golden Leaf is on its way back ...")]
    [InlineData(false, "3", "Golden Leaf × 3 is on its way back ...")]
    [InlineData(false, "1 3", "Your offers are on their way back ...")]
    [InlineData(true, "3", "Golden Leaf × 3 goes on the market ...")]
    [InlineData(true, "1 3", "Your offers are being renewed ...")]
    public void The_keeper_says_what_he_does(bool isRenewal, string offers, string told)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopSell>();
        var sure = Widget.Find<CostTwoButtonPopup>();
        shop.Show();
        Widget.Find<OneLineSystem>().Show();
        game.Host.Advance(1);
        // Each number in `offers` becomes one offer of that quantity: "3" is a single offer of
        // three pieces, "1 3" is two offers. The message names the goods for a single offer and
        // speaks of all only from two on.
        ReactiveShopState.SellFungibleAssetProducts.Value =
            [.. offers.Split(' ').Select(count => new FungibleAssetValueProductResponseModel
            {
                ProductId = Guid.NewGuid(), Ticker = "RUNE_GOLDENLEAF", Quantity = int.Parse(count), Price = 1, Legacy = isRenewal,
            })];
        var events = new UsageEvents();
        Analyzer.Sinks.Add(events);
        game.Host.Advance(1);
        game.Host.Press((isRenewal ? shop.ReregistrationButton : shop.CancelRegistrationButton).SceneObject);
        game.Host.Advance(1);
        game.Host.Press(sure.CostButton.Button.SceneObject);
        game.Host.Advance(1);
        Assert.Contains(told, game.Host.Texts());
        var report = events.Single(one => one.Name == (isRenewal ? "Vantor/ReRegisterProductAll" : "Vantor/CancelRegisterProductAll"));
        // The report counts offers and not pieces, so "3" has to give 1 and "1 3" has to give 2.
        Assert.Equal(offers.Split(' ').Length, report.Facts["Quantity"]);
    }

    /// <summary>An empty stall and one that nobody could ask for look alike.</summary>
    [Fact]
    public void A_market_that_does_not_answer_is_not_called_empty()
    {
        using var game = new TestGame();
        game.Host.ExpectError("[MarketServiceClient] 503");
        game.ChooseHero(clearedStage: 17);
        ApiClients.Instance.Initialize(new() { MarketServiceHost = "http://market" });
        var isAway = true;
        // The answer is worked out anew for each request, since the function reads `isAway` when
        // it is called. Changing the variable is enough to bring the market back.
        game.Host.Recorded.Web.Answer(
            "http://market/", _ => isAway ? new(WebResult.StatusError, 503, "Away", []) : WebAnswer.Success("{}"));
        var shop = Widget.Find<ShopSell>();
        foreach (var told in new[] { "The market does not answer. Look again in a moment.", "Your stall is empty." })
        {
            shop.Show();
            game.Host.Advance(1);
            Assert.Equal(told, shop.View.EmptyText.Text);
            Assert.Equal((Dye.Asleep, Dye.Asleep), (shop.ReregistrationButton.Dye, shop.CancelRegistrationButton.Dye));
            // Set at the end of the first round, so the first opening meets a market that is away
            // and the second gets an answer without offers. The texts in the array depend on this
            // order.
            isAway = false;
        }
    }

    /// <summary>There are more kinds of goods than lines on the screen.</summary>
    [Fact]
    public void Every_kind_of_offer_can_be_chosen()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        game.Host.Advance(1);
        var kinds = shop.View.KindFilter;
        for (var i = kinds.Options.Count - 1; i >= 0; i--)
        {
            game.Host.Press(kinds.SceneObject);
            // The list keeps no fixed place between rounds, so it is first wheeled far to one end.
            // The second turn then starts from a known place and goes half a step for each entry:
            // entry 6 needs -3.
            game.Host.Wheel(kinds.List.Transform.Parent!.SceneObject, 50);
            game.Host.Wheel(kinds.List.Transform.Parent!.SceneObject, -i / 2f);
            game.Host.Press(kinds.List.GetAllInChildren<Button>()[i].SceneObject);
            // A choice must both set the index and close the list. The next round relies on that,
            // as its first press is meant to open it again.
            Assert.Equal((i, false), (kinds.Index, kinds.IsOpen));
        }
    }

    /// <summary>The thing was made in a newer world than this one.</summary>
    [Fact]
    public void An_unknown_thing_does_not_empty_the_shelves()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        // The unknown id stands between two known ones. If drawing stopped at it, the last offer
        // would be missing and the count would be 1 instead of 2.
        ReactiveShopState.SellItemProducts.Value = [Offer(10110000), Offer(99999999), Offer(10110000)];
        game.Host.Advance(1);
        Assert.Equal(2, shop.View.SceneObject.GetAllInChildren<ShopItemView>().Count(cell => cell.SceneObject.ActiveInTree));
    }

    /// <summary>A bag can hold both piles of the same circles.</summary>
    [Theory]
    [InlineData(ItemSubType.Scroll)]
    [InlineData(ItemSubType.Circle)]
    public void A_pile_says_whether_the_market_takes_it(ItemSubType kind)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var row = TableSheets.Instance.MaterialItemSheet.Values.First(row => row.ItemSubType == kind);
        // For both kinds the plain material cannot be sold and the tradable one can. What the row
        // itself makes with `ToItem` must count as tradable too.
        Assert.Equal(
            ["Cannot be sold", "Can be sold", "Can be sold"],
            [Told(ItemFactory.CreateMaterial(row)), Told(ItemFactory.CreateTradableMaterial(row)), Told(row.ToItem())]);

        static string Told(ItemBase item)
        {
            var tooltip = ItemTooltip.Find(item.ItemType);
            tooltip.Show(item, string.Empty, interactable: false, onSubmit: null);
            return tooltip.Detail.TradableText.Text;
        }
    }

    /// <summary>Scrolls and circles have no mark of their own for the form that can be sold.</summary>
    [Theory]
    [InlineData(ItemSubType.EquipmentMaterial, 1)]
    [InlineData(ItemSubType.Scroll, 0)]
    public void A_pile_that_can_be_sold_stands_out(ItemSubType kind, int higher)
    {
        using var game = new TestGame();
        var row = ShippedTables.All.MaterialItemSheet.Values.First(row => row.ItemSubType == kind);
        var cell = new Box(SceneObject.Ui("Cell")).Cell(At.Size(60, 60));
        Assert.Equal($"UI/Textures/item_bg_{row.Grade}", FrameOf(ItemFactory.CreateMaterial(row)));
        // Tradable equipment material gets the frame one grade higher, so a row of grade 2 shows
        // `item_bg_3`. A scroll keeps the frame of its own grade in both forms.
        Assert.Equal($"UI/Textures/item_bg_{row.Grade + higher}", FrameOf(ItemFactory.CreateTradableMaterial(row)));

        string FrameOf(ItemBase item)
        {
            // The same cell is shown twice with different items, so the second frame also proves
            // that nothing stays behind from the first.
            cell.Show(item);
            return cell.Tray.Sprite!.Name;
        }
    }

    /// <summary>
    /// Going to the market for a certain kind of goods must open the right group and pick the right
    /// entry inside it, for groups as different as equipment, food and materials.
    /// </summary>
    [Theory]
    [InlineData(ItemSubTypeFilter.Belt)]
    [InlineData(ItemSubTypeFilter.Food_CRI)]
    [InlineData(ItemSubTypeFilter.Circle)]
    public void Whoever_looks_for_a_thing_finds_its_shelf(ItemSubTypeFilter goods)
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty); // there is no market
        game.ChooseHero(clearedStage: 50);
        Way.Buying(goods).Go();
        game.Host.Advance(1);
        var kind = Widget.Find<ShopBuy>().View.ItemTypeFilters.Single(kind => kind.ToggleDropdown.IsOn);
        // The group's buttons and its filters stand in the same order, so the index of the one
        // button that is on leads to its filter. `Single` also fails if several buttons were on at
        // once.
        Assert.Equal(goods, kind.SubTypeFilters[kind.Items.Index().Single(part => part.Item.IsOn).Index]);
    }

    /// <summary>
    /// The popup is one object used for each purchase, so a scroll position left by the last one
    /// would hide the first lines of the next. Showing it again must reset the position at once,
    /// without waiting for the host to advance.
    /// </summary>
    [Fact]
    public void The_next_purchase_is_read_from_its_first_line()
    {
        using var game = new TestGame();
        var popup = Widget.Find<BuyFungibleAssetInformationPopup>();
        popup.Show(Currencies.StakeRune * 3, () => { });
        game.Host.Advance(1);
        popup.Scrollbar.Position = new(0, 40);
        popup.Show(Currencies.Crystal * 5, () => { });
        Assert.Equal(default, popup.Scrollbar.Position);
    }

    /// <summary>
    /// Makes an offer of one piece of equipment for a price of 1. The product id is new with each
    /// call, so two offers of the same item still count as different ones; the item id is not
    /// checked and may be unknown to the tables.
    /// </summary>
    private static ItemProductResponseModel Offer(int id) => new()
    {
        ProductId = Guid.NewGuid(), ItemId = id, IconId = id, ItemType = ItemType.Equipment, Price = 1, Quantity = 1,
    };

    /// <summary>
    /// Goes from the bag to the price popup and returns it. `kind` and `tab` must name the same
    /// tab, since the one decides which tooltip is asked for its button and the other which tab is
    /// pressed. The first visible cell is taken, so the thing to sell has to stand first in its
    /// tab.
    /// </summary>
    private static ItemCountableAndPricePopup Open(TestGame game, Inventory.InventoryTabType kind, Func<Inventory, MarkedTab> tab)
    {
        // Brings what the test has put into the chain's world into the client's state. Changes
        // meant for the client alone have to be made after this.
        game.Reread();
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        game.Host.Advance(1);
        game.Host.Press(tab(shop.Inventory).Tab.SceneObject);
        game.Host.Advance(1);
        // Cells that are out of use stay in the tree, so only the active ones count. With nothing
        // in the tab the array is empty and the next line throws.
        var cells = shop.Inventory.SceneObject.GetAllInChildren<InventoryCell>().Where(cell => cell.SceneObject.ActiveInTree).ToArray();
        game.Host.Press(cells[0].SceneObject);
        game.Host.Advance(1);
        game.Host.Press(kind switch
        {
            Inventory.InventoryTabType.FungibleAsset => Widget.Find<FungibleAssetTooltip>().RegisterButton.SceneObject,
            Inventory.InventoryTabType.Material => ItemTooltip.Find(ItemType.Material).SubmitButton.SceneObject,
            _ => Widget.Find<ConsumableTooltip>().SubmitButton.SceneObject,
        });
        game.Host.Advance(1);
        return Widget.Find<ItemCountableAndPricePopup>();
    }
}
