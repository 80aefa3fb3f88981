namespace Velmora.Client.Tests;

using R3;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.GameData;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Stake;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.Tests;
using Velmora.UI;
using Velmora.UI.Model;
using ShopItem = Velmora.UI.Model.ShopItem;

/// <summary>What shops, forge, album and savings tell, in examples that anybody can check by hand.</summary>
public sealed class LedgerTests : IDisposable
{
    private const int Blade = 10110000, Better = 10130000, Aura = 10620001, Snail = 1001;

    private readonly TestGame _game = new();

    private static TableSheets Tables => TableSheets.Instance;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("150000000", "1", "100,000,000 Price of one: 100,000,000 sells")]
    [InlineData("1.000", "1", "1,000 Price of one: 1,000 sells")]
    [InlineData("3.5", "1", "3.5 Price of one: 3.5 uneven")]
    [InlineData("3,5", "1", "3.5 Price of one: 3.5 uneven")]
    [InlineData("2,000", "1", "2,000 Price of one: 2,000 sells")]
    [InlineData("1,234.567", "1", "1,234.56 Price of one: 1,234.56 uneven")]
    [InlineData("0.500", "1", "0.5 Price of one: 0.5 uneven")]
    [InlineData("0999999", "1", "999,999 Price of one: 999,999 sells")]
    [InlineData("10", "3", "10 Price of one: 3.33 uneven")]
    [InlineData("12", "3", "12 Price of one: 4 sells")]
    [InlineData("12", "99", "12 Price of one: 2.4 uneven")]
    [InlineData("7", "-3", "7 Price of one: 7 sells")]
    [InlineData("7", "", "7 Price of one: 0 uneven")]
    [InlineData("", "2", " Price of one: 0")]
    [InlineData("many", "2", " Price of one: 0")]
    public void A_price_is_what_the_market_can_take(string price, string count, string told)
    {
        _game.ChooseHero(clearedStage: 17);
        UI.Model.ItemCountableAndPricePopup offer = new() { IsSell = true };
        offer.Item.Value = new(ItemFactory.CreateItemUsable(Tables.ConsumableItemSheet.Values.First(), Guid.NewGuid(), 0), 1, 1, 5);
        var popup = Widget.Find<UI.ItemCountableAndPricePopup>();
        popup.Pop(offer);
        _game.Host.Advance(1);
        _game.Host.Type(popup.PriceInputField.SceneObject, price);
        _game.Host.Key(Key.Return);
        popup.CountInputField.Text = count;
        Assert.Equal(popup.PriceInputField.Amount(), offer.Price.Value);
        Assert.Equal(told, $"{popup.PriceInputField.Text} {popup.UnitPrice.Text}"
            + (popup.SubmitButton.Button.Interactable ? " sells" : string.Empty)
            + (popup.UnitPriceInvalidText.ActiveSelf ? " uneven" : string.Empty));
    }

    [Fact]
    public void Whoever_asks_for_half_a_coin_is_told_why_nobody_takes_it()
    {
        _game.ChooseHero(clearedStage: 17);
        UI.Model.ItemCountableAndPricePopup offer = new() { IsSell = true };
        offer.Item.Value = new(Make(Blade), 1, 1, 1);
        var popup = Widget.Find<UI.ItemCountableAndPricePopup>();
        popup.Pop(offer);
        Widget.Find<OneLineSystem>().Show();
        _game.Host.Advance(1);
        _game.Host.Type(popup.PriceInputField.SceneObject, "12.50");
        _game.Host.Press(popup.SubmitButton.SceneObject);
        _game.Host.Advance(1);
        Assert.Equal("12.5", popup.PriceInputField.Text);
        Assert.Contains(L10nManager.Localize("UI_TOTAL_PRICE_WARNING"), _game.Host.Texts());
    }

    /// <summary>The commas that part thousands are not the player's own. Return first shows the price, then offers for it.</summary>
    [Fact]
    public void A_price_can_be_written_on_until_it_is_offered()
    {
        _game.ChooseHero(clearedStage: 17);
        UI.Model.ItemCountableAndPricePopup offer = new() { IsSell = false }; // a new one is offered only by a press
        offer.Item.Value = new(ItemFactory.CreateItemUsable(Tables.ConsumableItemSheet.Values.First(), Guid.NewGuid(), 0), 1, 1, 1);
        var popup = Widget.Find<UI.ItemCountableAndPricePopup>();
        popup.Pop(offer);
        _game.Host.Advance(1);
        foreach (var told in new[] { "2,000", "20,005" })
        {
            _game.Host.Type(popup.PriceInputField.SceneObject, told[^1] == '5' ? "5" : "2000");
            _game.Host.Key(Key.Return);
            Assert.Equal(told, popup.PriceInputField.Text);
        }

        var offered = 0;
        offer.OnClickConditional.Subscribe(_ => offered++);
        _game.Host.Type(popup.PriceInputField.SceneObject, "0");
        foreach (var times in new[] { 0, 1 })
        {
            _game.Host.Key(Key.Return);
            Assert.Equal(times, offered);
        }

        foreach (var price in new[] { "0.004", "56" })
        {
            _game.Host.Type(popup.PriceInputField.SceneObject, price);
            _game.Host.Press(popup.ResetPriceButton.SceneObject);
            Assert.Equal(("1", 1), (popup.PriceInputField.Text, offer.Price.Value));
        }
    }

    [Theory]
    [InlineData(10, 1, "10")]
    [InlineData(10, 3, "10(3.333)")]
    [InlineData(1200, 2, "1,200(600)")]
    public void Of_several_one_is_priced_too(int price, int quantity, string told) =>
        Assert.Equal(told, ShopItemView.PriceOf(price, quantity));

    /// <summary>Each choice asks for its own order; only single prices begin with the lowest.</summary>
    [Fact]
    public void The_market_is_asked_in_the_order_that_the_player_wants()
    {
        _game.Host.ExpectError(string.Empty); // there is no market
        _game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopBuy>();
        shop.Show();
        _game.Host.Advance(1);
        List<(string Order, bool IsUp)> orders = [];
        for (var i = 0; i < shop.View.SortDropdown.Options.Count; i++)
        {
            shop.View.SortDropdown.Index = i;
            orders.Add((shop.View.SortDropdown.Caption.Text, shop.View.SortOrderIcon.Transform.LocalScale.Y < 0));
        }

        Assert.Equal(orders.Count, orders.DistinctBy(order => order.Order).Count());
        _game.Host.Type(shop.View.InputField.SceneObject, "swrod");
        _game.Host.Key(Key.Return);
        _game.Host.Key(Key.Backspace);
        Assert.Equal(("swro", true), (shop.View.InputField.Text, shop.IsActive())); // the word is corrected, the market is not left
        Assert.All(orders, order => Assert.Equal(order.Order == L10nManager.Localize("UI_UNITPRICE"), order.IsUp));
    }

    /// <summary>Eleven for the price of ten.</summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 10, 11)]
    [InlineData(2, 100, 110)]
    public void Dust_is_asked_for_each_draw_that_is_paid(int toggle, int paid, int drawn)
    {
        _game.ChooseHero(clearedStage: 50);
        var summon = Widget.Find<Summon>();
        summon.Show();
        summon.SummonObjects.First(tab => tab.SummonResult == SummonResult.Grimoire).TabToggle.IsOn = true;
        _game.Host.Advance(1);
        summon.CountToggles[toggle].IsOn = true;
        var row = SummonFrontHelper.GetSummonRowsBySummonResult(SummonResult.Grimoire)[0];
        var button = summon.CostButtons.First(button => button.SceneObject.ActiveSelf).Cost;
        Assert.Equal(
            ($"Summon × {drawn}", (long)row.CostMaterialCount * paid),
            (button.Button.Text, button.Conditional().GetCost((CostType)row.CostMaterial)));
    }

    /// <summary>Equal ones keep their places, and money stands behind all things.</summary>
    [Theory]
    [InlineData(ItemSubTypeFilter.All, ShopSortFilter.Price, "c a b d e")]
    [InlineData(ItemSubTypeFilter.All, ShopSortFilter.CP, "b c a d e")]
    [InlineData(ItemSubTypeFilter.All, ShopSortFilter.UnitPrice, "c a b d e")]
    [InlineData(ItemSubTypeFilter.All, ShopSortFilter.EquipmentLevel, "b a c d e")]
    [InlineData(ItemSubTypeFilter.Weapon, ShopSortFilter.Price, "a b")]
    [InlineData(ItemSubTypeFilter.Food_ATK, ShopSortFilter.Price, "c")]
    [InlineData(ItemSubTypeFilter.Food_CRI, ShopSortFilter.Price, "")]
    [InlineData(ItemSubTypeFilter.RuneStone, ShopSortFilter.Price, "d")]
    [InlineData(ItemSubTypeFilter.PetSoulStone, ShopSortFilter.Price, "e")]
    public void The_stall_is_in_order(ItemSubTypeFilter filter, ShopSortFilter sort, string order)
    {
        _game.ChooseHero();
        var food = Tables.ConsumableItemSheet.Values.First(row => row.GetUniqueStat().StatType == StatType.ATK).Id;
        ShopItem[] goods =
        [
            Offer(Blade, ItemType.Equipment, price: 10, power: 1), Offer(Blade, ItemType.Equipment, price: 10, power: 9, level: 2),
            Offer(food, ItemType.Consumable, price: 12, power: 5),
            new(new FungibleAssetValueProductResponseModel
            {
                ProductId = Guid.NewGuid(), Ticker = Tables.RuneSheet.Values.First().Ticker, Price = 99, Quantity = 3,
            }), new(new FungibleAssetValueProductResponseModel
            {
                ProductId = Guid.NewGuid(), Ticker = Tables.PetSheet[Snail].SoulStoneTicker, Price = 999, Quantity = 3,
            }),
        ];
        Assert.Equal(order, string.Join(' ', SellView.Sort(goods, filter, sort).Select(item => "abcde"[Array.IndexOf(goods, item)])));
    }

    [Fact]
    public void Goods_lie_on_as_many_shelves_as_they_need()
    {
        _game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopSell>();
        shop.Show();
        var full = Fill(500).Seen;
        Assert.True(full > 3);
        Assert.Equal((0, false, true), Fill(0));
        Assert.Equal((full - 1, false, false), Fill(full - 1));
        Assert.Equal((full, true, false), Fill(full));
        Assert.Equal((full, true, false), Fill(full + 1));
        _game.Host.Press(shop.View.NextPageButton.SceneObject);
        _game.Host.Advance(0.2);
        Assert.Equal(("2", 1, false), (shop.View.PageText.Text, Cells(), shop.View.NextPageButton.Interactable));

        int Cells() => shop.View.SceneObject.GetAllInChildren<ShopItemView>().Count(cell => cell.SceneObject.ActiveInTree);

        (int Seen, bool HasNext, bool IsEmpty) Fill(int count)
        {
            ReactiveShopState.SellItemProducts.Value =
                [.. Enumerable.Range(0, count).Select(_ => (ItemProductResponseModel)Offer(Blade, ItemType.Equipment, 10).Product)];
            _game.Host.Advance(0.2);
            return (Cells(), shop.View.NextPageButton.SceneObject.ActiveSelf, shop.View.EmptyText.SceneObject.ActiveSelf);
        }
    }

    /// <summary>The price is that of all pieces together.</summary>
    [Fact]
    public void Who_buys_several_in_one_offer_is_told_how_many()
    {
        _game.Host.ExpectError(string.Empty); // there is no market
        _game.ChooseHero(clearedStage: 17);
        States.Instance.SetGoldBalanceState(new(default, GameWorld.Gold * 100));
        var shop = Widget.Find<ShopBuy>();
        var offer = Offer(400000, ItemType.Material, 30);
        shop.Show();
        ReactiveShopState.BuyItemProducts.Value = [(ItemProductResponseModel)offer.Product with { Quantity = 10 }];
        _game.Host.Advance(1);
        shop.View.ShowCartButton.Press();
        shop.View.SceneObject.GetAllInChildren<ShopItemView>().Single(good => good.SceneObject.ActiveInTree).BaseItemView.Press();
        shop.View.CartView.BuyButton.Press();
        Assert.Contains("× 10", Widget.Find<TwoButtonSystem>().ContentText.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_shelves_are_as_the_player_has_left_them_when_he_has_looked_at_his_own_offers()
    {
        _game.Host.ExpectError(string.Empty); // there is no market
        _game.ChooseHero(clearedStage: 17);
        var shop = Widget.Find<ShopBuy>();
        shop.Show();
        ReactiveShopState.BuyItemProducts.Value = [(ItemProductResponseModel)Offer(Blade, ItemType.Equipment, 10).Product];
        shop.SellButton.Press();
        _game.Host.Advance(1);
        Assert.Equal((false, true), (shop.IsActive(), Widget.Find<ShopSell>().IsActive()));
        Widget.Find<ShopSell>().BuyButton.Press();
        _game.Host.Advance(1);
        Assert.Equal((true, false), (shop.IsActive(), Widget.Find<ShopSell>().IsActive()));
        Assert.Single(shop.View.SceneObject.GetAllInChildren<ShopItemView>(), good => good.SceneObject.ActiveInTree);
        shop.CloseButton.Press();
        Assert.Empty(ReactiveShopState.BuyItemProducts.Value);
    }

    /// <summary>Messages about a full basket wait for their place longer than the chain needs.</summary>
    [Fact]
    public void Nobody_reaches_for_what_is_bought_already()
    {
        _game.ChooseHero(clearedStage: 17);
        Widget.Find<ShopBuy>().Buy([Offer(Blade, ItemType.Equipment, 10)]);
        _game.Evaluate();
        OneLineSystem.Warn("Next");
        Widget.Find<OneLineSystem>().Show();
        _game.Host.Advance(0.5);
        Assert.Contains("Next", _game.Host.Texts());
    }

    /// <summary>One of two was gone: nothing is bought, and the other one is still wanted.</summary>
    [Fact]
    public void What_is_still_to_be_had_comes_back_into_the_basket()
    {
        _game.Host.ExpectError(string.Empty); // there is no market
        _game.ChooseHero(clearedStage: 17);
        States.Instance.SetGoldBalanceState(new(default, GameWorld.Gold * 100));
        var shop = Widget.Find<ShopBuy>();
        shop.Show();
        ReactiveShopState.BuyItemProducts.Value =
            [.. Enumerable.Range(0, 2).Select(_ => (ItemProductResponseModel)Offer(Blade, ItemType.Equipment, 10).Product)];
        var left = ReactiveShopState.BuyItemProducts.Value[1];
        _game.Host.Advance(1);
        shop.View.ShowCartButton.Press();
        foreach (var good in shop.View.SceneObject.GetAllInChildren<ShopItemView>().Where(good => good.SceneObject.ActiveInTree).ToArray())
        {
            good.BaseItemView.Press();
        }

        shop.View.CartView.BuyButton.Press();
        Widget.Find<TwoButtonSystem>().ConfirmButton.Press();
        Assert.True(shop.View.IsCartEmpty);
        shop.View.PutBack([left.ProductId]);
        Assert.Equal("10", shop.View.CartView.PriceText.Text);
    }

    /// <summary>Parts of a coin do not count, and neither does what has run out.</summary>
    [Fact]
    public void Twenty_things_fit_into_the_basket()
    {
        _game.Host.ExpectError(string.Empty); // there is no market
        _game.ChooseHero(clearedStage: 17);
        _game.Chain.BlockIndex = 36_100;
        var shop = Widget.Find<ShopBuy>();
        shop.Show();
        ReactiveShopState.BuyItemProducts.Value =
        [
            .. Enumerable.Range(0, 24).Select(i => (ItemProductResponseModel)Offer(Blade, ItemType.Equipment, 10.9m).Product with
            {
                Legacy = i < 2, RegisteredBlockIndex = 100 + i,
            }),
        ];
        _game.Host.Advance(1);
        shop.View.ShowCartButton.Press();
        for (var page = 0; page < 3; page++)
        {
            foreach (var good in shop.View.SceneObject.GetAllInChildren<ShopItemView>()
                .Where(good => good.SceneObject.ActiveInTree)
                .ToArray())
            {
                good.BaseItemView.Press();
            }

            shop.View.NextPageButton.Press();
            _game.Host.Advance(0.2);
        }

        shop.View.ShowCartButton.Press(); // asks before the basket is given up
        Assert.Equal("200", shop.View.CartView.PriceText.Text);
        Assert.DoesNotContain(shop.View.CartView.CartItems, good => good.ExpiredObject.ActiveSelf);
    }

    /// <summary>Begun groups are filled up first. What was worked on for long stays.</summary>
    [Theory]
    [InlineData(23, 0, true, 20)]
    [InlineData(80, 0, true, 60)]
    [InlineData(13, 2, false, 5)]
    [InlineData(13, 2, true, 10)]
    [InlineData(14, 0, false, 10)]
    [InlineData(9, 0, true, 5)]
    public void As_many_are_chosen_as_make_whole_ones(int held, int takenOut, bool all, int chosen)
    {
        _game.ChooseHero(clearedStage: 50);
        Give([.. Enumerable.Range(0, held + 3).Select(i => Make(Aura, level: i < held ? i % 4 : 4))]);
        var popup = Widget.Find<SynthesisRegistrationPopup>();
        var registered = 0;
        popup.Show(new((Grade)Tables.EquipmentItemSheet[Aura].Grade, ItemSubType.Aura, 5), (items, _) => registered = items.Count);
        _game.Host.Advance(1);
        foreach (var cell in popup.SynthesisInventory.SceneObject.GetAllInChildren<ItemCell>()
            .Where(cell => cell.Halo.Enabled)
            .Take(takenOut)
            .ToArray())
        {
            _game.Host.Press(cell.SceneObject);
        }

        _game.Host.Press((all ? popup.AutoSelectAllButton : popup.AutoSelectButton).SceneObject);
        _game.Host.Press(popup.RegistrationButton.SceneObject);
        _game.Host.Advance(1);
        _game.Host.Press(
            Widget.Find<IconAndButtonSystem>().UiBySystemType[(int)IconAndButtonSystem.SystemType.Error].ConfirmButton.SceneObject);
        Assert.Equal(chosen, registered);
    }

    /// <summary>A button that does nothing says why.</summary>
    [Theory]
    [InlineData(70, 0, "60 is the limit, enough for 12 merges.")]
    [InlineData(7, 0, "Not enough to spare. A merge takes 5 of them.")]
    [InlineData(5, 0, "You may still need some of these. Choose for yourself.", 4)]
    [InlineData(7, 2, "Each merge takes 5. Add some or take some out.")]
    public void A_merge_says_what_it_takes(int held, int takenOut, string told, int level = 0)
    {
        _game.ChooseHero(clearedStage: 50);
        Give([.. Enumerable.Range(0, held).Select(_ => Make(Aura, level))]);
        var popup = Widget.Find<SynthesisRegistrationPopup>();
        popup.Show(new((Grade)Tables.EquipmentItemSheet[Aura].Grade, ItemSubType.Aura, 5), (_, _) => { });
        Widget.Find<NotificationSystem>().Show();
        _game.Host.Advance(1);
        if (takenOut == 0)
        {
            popup.AutoSelectAllButton.Press();
            _game.Host.Advance(1);
            Assert.Equal(level > 0, _game.Host.Texts().Contains(told)); // a choice that has just filled all merges is no refusal
            popup.AutoSelectButton.Press();
        }
        else
        {
            _game.Host.Press(
                popup.SynthesisInventory.SceneObject.GetAllInChildren<ItemCell>().First(cell => cell.Halo.Enabled).SceneObject);
            _game.Host.Press(popup.RegistrationButton.SceneObject);
        }

        _game.Host.Advance(1);
        Assert.Contains(told, _game.Host.Texts());
    }

    /// <summary>Five are asked for. Never more are given than there are; the largest heap lies on top.</summary>
    [Theory]
    [InlineData("10 10 10", "4 1 0", true)]
    [InlineData("2 10 10", "2 3 0", true)]
    [InlineData("3 1 1", "3 1 1", true)]
    [InlineData("1 0,9 1", "1 0 1", false)]
    [InlineData("many", "0 0 0", false)]
    public void The_bowl_is_filled_with_what_can_be_spared(string typed, string given, bool isFull)
    {
        _game.ChooseHero();
        Put(tables => tables.EventMaterialItemRecipeSheet.Set(
            $"{HeadOf(nameof(EventMaterialItemRecipeSheet))}\n1,305001,1,5,306033,306032,306031,,,,,,,,,"));
        Give([.. new[] { 306031, 306033, 306033, 306033, 306032, 306032, 306032, 306032 }
            .Select(id => ItemFactory.CreateMaterial(Tables.MaterialItemSheet[id]))]);
        var popup = Widget.Find<ItemMaterialSelectPopup>();
        popup.Show(Tables.EventMaterialItemRecipeSheet[1], _ => { });
        _game.Host.Advance(1);
        var counts = popup.SceneObject.GetAllInChildren<ItemMaterialSelectCell>().Select(cell => cell.CountInputField).ToArray();
        foreach (var (field, text) in counts.Zip(typed.Split(' ')))
        {
            field.Text = string.Empty;
            _game.Host.Type(field.SceneObject, text);
        }

        Assert.Equal(isFull, popup.CombineButton.Interactable); // before the last field is left
        _game.Host.Key(Key.Return);
        Assert.Equal((given, isFull), (string.Join(' ', counts.Select(field => field.Text)), popup.CombineButton.Interactable));
    }

    [Fact]
    public void The_bowl_is_offered_the_most_numerous_first_however_far_one_looked_last_time()
    {
        _game.ChooseHero();
        var popup = Widget.Find<ItemMaterialSelectPopup>();
        var recipe = Tables.EventMaterialItemRecipeSheet.Values.MaxBy(row => row.RequiredMaterialsId.Count)!;
        popup.Show(recipe, _ => { });
        _game.Host.Advance(1);
        var list = popup.Scroll.View;
        list.Position = list.Range;
        Assert.True(list.Position.Y > 100);
        popup.Close(ignoreCloseAnimation: true);
        popup.Show(recipe, _ => { });
        _game.Host.Advance(1);
        Assert.Equal(0, list.Position.Y);
    }

    [Fact]
    public void A_thousand_things_need_no_more_cells_than_a_hundred()
    {
        _game.ChooseHero(clearedStage: 50);
        Give([.. Enumerable.Range(0, 100).Select(_ => Make(Blade))]);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        _game.Host.Advance(1);
        var cells = fire.EnhancementInventory.SceneObject.GetAllInChildren<ItemCell>().Count();
        Give([.. Enumerable.Range(0, 900).Select(_ => Make(Blade))]);
        _game.Host.Advance(1);
        Assert.True(fire.EnhancementInventory.Items.Count >= 1000);
        Assert.Equal(cells, fire.EnhancementInventory.SceneObject.GetAllInChildren<ItemCell>().Count());
        _game.Host.Press(fire.EnhancementInventory.SceneObject.GetAllInChildren<ItemCell>().ElementAt(2).SceneObject);
        Assert.True(fire.BaseSlot.ItemContainer.ActiveSelf);
    }

    /// <summary>Twenty at a press, fifty at most; nothing that is worn.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Mill_and_fire_take_fifty(bool isMill)
    {
        _game.ChooseHero(clearedStage: 50);
        Give([.. Enumerable.Range(0, 60).Select(_ => Make(Blade))]);
        var mill = Widget.Find<Grind>();
        var fire = Widget.Find<Enhancement>();
        (isMill ? (Widget)mill : fire).Show();
        _game.Host.Advance(1);
        fire.TutorialActionClickCombinationInventoryFirstCell();
        var (more, tray) = isMill
            ? (mill.GrindModule.AutoSelectButton, mill.GrindModule.Scroll)
            : (fire.AutoSelectButton, fire.EnhancementSelectedMaterialItemScroll);
        List<int> counts = [];
        for (var i = 0; i < 4; i++)
        {
            more.Press();
            counts.Add(tray.SceneObject.GetAllInChildren<ItemCell>().Count(cell => cell.SceneObject.ActiveSelf));
        }

        Assert.Equal([20, 40, 50, 50], counts);
    }

    /// <summary>A finer piece stands before a stronger one, unless the hero is too young for it; what others hold is not there.</summary>
    [Theory]
    [InlineData(1, "strong plain fine")]
    [InlineData(300, "fine strong plain")]
    public void The_fire_offers_what_can_go_into_it(int level, string order)
    {
        _game.ChooseHero(clearedStage: 50);
        var plain = Make(Blade);
        var strong = Make(Blade, power: 900);
        var fine = Make(Better);
        var sold = Make(Blade);
        var early = Make(Blade);
        early.Update(_game.Chain.BlockIndex + 1);
        var bag = _game.Chain.World.GetInventoryV2(GameWorld.Avatar(1));
        bag.AddItem(sold, iLock: new OrderLock(Guid.NewGuid()));
        var hero = _game.Chain.World.GetAvatarState(GameWorld.Avatar(1))!;
        hero.Level = level;
        _game.Chain.World = _game.Chain.World.SetAvatarState(hero.Address, hero).SetInventory(hero.Address, bag);
        Give(plain, strong, fine, early);
        var fire = Widget.Find<Enhancement>();
        fire.Show();
        _game.Host.Advance(1);
        var seen = fire.EnhancementInventory.Items.Select(entry => (entry.Item as Equipment)?.ItemId);
        Assert.Equal(order, string.Join(' ', seen.Select(id => id == plain.ItemId ? "plain"
            : id == strong.ItemId ? "strong"
            : id == fine.ItemId ? "fine"
            : id == sold.ItemId || id == early.ItemId ? "?"
            : null).OfType<string>()));
    }

    /// <summary>Each band pays its own rate.</summary>
    [Theory]
    [InlineData(0, "+0%")]
    [InlineData(9, "+0.9%")]
    [InlineData(15, "+2%")]
    [InlineData(25, "+3%")]
    public void Runes_together_are_worth_more(int bonus, string told)
    {
        Put(tables => tables.RuneLevelBonusSheet.Set("Id,RuneLevel,Bonus\n1,10,100\n2,20,200"));
        Assert.Equal(told, RuneLevelBonusDiff.ToText(RuneFrontHelper.CalculateRuneLevelBonusReward(bonus)));
    }

    [Theory]
    [InlineData(102_800, 102_860, "+102.80% +102.86%")]
    [InlineData(0, 400, "+0.0% +0.4%")]
    [InlineData(2000, 10_000, "+2% +10%")]
    [InlineData(1005, 1000, "+1.005% +1.000%")]
    public void Bonuses_side_by_side_have_as_many_decimals(int one, int other, string told) =>
        Assert.Equal(told, $"{RuneLevelBonusDiff.ToText(one, other)} {RuneLevelBonusDiff.ToText(other, one)}");

    [Theory]
    [InlineData(8, "0–9")]
    [InlineData(9, null)]
    [InlineData(10, "10–19")]
    [InlineData(35, null)]
    [InlineData(-1, null)]
    public void The_band_of_all_runes_is_marked(int bonus, string? band)
    {
        Put(tables => tables.RuneLevelBonusSheet.Set("Id,RuneLevel,Bonus\n1,0,100\n2,10,200\n3,20,300"));
        var popup = Widget.Find<RuneLevelBonusEffectPopup>();
        popup.Show(bonus);
        _game.Host.Advance(0.5);
        Assert.Equal(band, popup.SceneObject.GetAllInChildren<RuneLevelBonusEffectCell>()
            .SingleOrDefault(cell => cell.FocusObject.ActiveSelf)
            ?.BonusText.Text);
    }

    [Theory]
    [InlineData(99, "0–99 1,000–3,000")]
    [InlineData(100, "100–299 2,000–4,000")]
    [InlineData(900, "300+ 3,000–5,000")]
    public void The_smith_tells_how_good_a_friend_he_is(int friendship, string band)
    {
        static string Band(int from, int cp) =>
            $"{from},10000,10000,{cp},{cp + 1000},1,{cp + 500},{cp + 2000},1,{new string(',', 24)}13100000,13200000,13300000,13400000,13500000,0,,,,";
        Put(tables =>
        {
            tables.CustomEquipmentCraftRelationshipSheet.Set(string.Join(
                '\n', HeadOf(nameof(CustomEquipmentCraftRelationshipSheet)), Band(0, 1000), Band(100, 2000), Band(300, 3000)));
        });
        ReactiveAvatarState.UpdateRelationship(friendship);
        var popup = Widget.Find<RelationshipInfoPopup>();
        popup.Show(ItemSubType.Weapon);
        _game.Host.Advance(0.5);
        var here = popup.SceneObject.GetAllInChildren<RelationshipInfoCell>().Single(cell => cell.FocusObject.ActiveSelf);
        Assert.Equal(band, $"{here.RelationshipSectionText.Text} {here.CpText.Text}");
    }

    /// <summary>From block 100 on, a harvest every 50,400 blocks; a late one does not move the next.</summary>
    [Theory]
    [InlineData(30_100, 0, 20_400, 1)]
    [InlineData(50_700, 50_600, 50_200, 1)]
    [InlineData(50_500, 0, 0, 1)]
    [InlineData(100_900, 0, 0, 2)]
    [InlineData(50_500, 0, 0, 1, 0)]
    public void Savings_ripen_in_time(long block, long received, long left, int harvests, int level = 2)
    {
        _game.ChooseHero();
        _game.Host.ExpectError(string.Empty); // nobody answers for the node's own earnings
        var policy = Tables.StakePolicySheet;
        StakeRegularRewardSheet rewards = new();
        rewards.Set(File.ReadAllText(GameDataFolder.Find().TableFile(policy.StakeRegularRewardSheetValue)));
        Contract terms = new(policy.StakeRegularFixedRewardSheetValue, policy.StakeRegularRewardSheetValue, 50_400, 201_600);
        States.Instance.SetStakeState(new StakeState(terms, 100, received), GameWorld.Gold * (level == 0 ? 40 : 500), level, null, rewards);
        _game.Chain.BlockIndex = block;
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        _game.Host.Advance(1);
        Assert.Equal(
            (left.BlockRangeToCountdown(), left == 0 && level > 0), (savings.RemainingBlockText.Text, savings.ArchiveButton.Interactable));
        Assert.Equal(
            StakeYield.Of(level, 500).Select(reward => $"+{reward.Amount * harvests:N0}"),
            savings.InterestBenefitsViews.Where(cell => cell.SceneObject.ActiveSelf).Select(cell => cell.Count.Text));
    }

    [Theory]
    [InlineData("60", "That is what you have saved already.")]
    [InlineData("49", "It takes at least 50 QMZ.")]
    [InlineData("-3", "It takes at least 50 QMZ.")]
    [InlineData("many", "It takes at least 50 QMZ.")]
    [InlineData("0", "?")]
    [InlineData("1060", "?")]
    [InlineData("1061", "lack")]
    public void Only_what_is_there_can_be_saved(string amount, string told)
    {
        _game.ChooseHero();
        _game.Host.ExpectError(string.Empty);
        var policy = Tables.StakePolicySheet;
        States.Instance.SetStakeState(new StakeState(new(policy), 0), GameWorld.Gold * 60, 1, null, null);
        var savings = Widget.Find<StakingPopup>();
        var question = Widget.Find<IconAndButtonSystem>();
        savings.Show();
        Widget.Find<OneLineSystem>().Show();
        _game.Host.Advance(1);
        savings.QmzEditButton.Press();
        savings.StakingQmzInputField.Text = amount;
        savings.EditSaveButton.Press();
        _game.Host.Advance(1);
        Assert.Empty(_game.Agent.Calls("EnqueueAction"));
        Assert.Equal((told == "?", told == "lack"), (question.IsActive(), Widget.Find<PaymentPopup>().IsActive()));
        if (told.Length > 4)
        {
            Assert.Contains(told, _game.Host.Texts());
        }
    }

    /// <summary>A sum that was more than the savings may be less by the time of the yes: he saves in another program, too.</summary>
    [Theory]
    [InlineData(60, 1)]
    [InlineData(500, 0)]
    public void What_was_asked_is_what_is_saved(int savedMeanwhile, int sent)
    {
        _game.ChooseHero();
        _game.Host.ExpectError(string.Empty);
        Know(60);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        _game.Host.Advance(1);
        savings.QmzEditButton.Press();
        savings.StakingQmzInputField.Text = "160";
        savings.EditSaveButton.Press();
        _game.Host.Advance(1);
        Know(savedMeanwhile);
        Widget.Find<IconAndButtonSystem>().ConfirmCallback!();
        _game.Host.Advance(1);
        Assert.Equal(sent, _game.Agent.Calls("EnqueueAction").Count);

        static void Know(int saved) =>
            States.Instance.SetStakeState(new StakeState(new(Tables.StakePolicySheet), 0), GameWorld.Gold * saved, 1, null, null);
    }

    [Theory]
    [InlineData(0, 4, "4/10", 0.4f)]
    [InlineData(0, 20, "20/10", 1)]
    [InlineData(1, 20, "20/15", 1)]
    [InlineData(99, 20, "MAX", 1)]
    public void A_companion_waits_for_its_stones(int level, int stones, string told, float full)
    {
        TestGame.TellItems();
        _game.ChooseHero();
        PetState pet = new(Snail);
        for (var most = Tables.PetCostSheet[Snail].Cost.Max(cost => cost.Level); pet.Level < Math.Min(level, most);)
        {
            pet.LevelUp();
        }

        if (level > 0)
        {
            States.Instance.PetStates.UpdatePetState(Snail, pet);
        }

        States.Instance.SetCurrentAvatarBalance(Helper.PetHelper.GetSoulstoneCurrency(Tables.PetSheet[Snail].SoulStoneTicker) * stones);
        var popup = Widget.Find<PetEnhancementPopup>();
        popup.ShowForLevelUp(pet);
        Assert.Equal((told, full), (popup.PetInfoView.SoulStoneText!.Text, Math.Min(1, popup.PetInfoView.SoulStoneGaugeSlider!.Value)));
    }

    /// <summary>There are seven; the second button adds ten.</summary>
    [Theory]
    [InlineData("9", false, "7")]
    [InlineData("2.5", false, "2")]
    [InlineData("many", false, "0")]
    [InlineData("5", true, "7")]
    public void No_more_hammers_are_given_than_there_are(string typed, bool tenMore, string given)
    {
        _game.ChooseHero(clearedStage: 50);
        var popup = Widget.Find<AddHammerPopup>();
        popup.Show(new(Make(Blade), []), (ItemFactory.CreateMaterial(Tables.MaterialItemSheet[600301]), 7), _ => { });
        _game.Host.Advance(1);
        var count = popup.HammerCount;
        count.CountInputField.Text = string.Empty;
        _game.Host.Type(count.CountInputField.SceneObject, typed);
        _game.Host.Key(Key.Return);
        if (tenMore)
        {
            count.AddButtons[1].Press();
        }

        Assert.Equal(given, count.CountInputField.Text);
    }

    /// <summary>The higher share counts: 80 of 100 for health, not 60.</summary>
    [Fact]
    public void A_drawing_tells_what_it_may_become()
    {
        Put(tables => tables.CustomEquipmentCraftOptionSheet.Set(
            $"{HeadOf(nameof(CustomEquipmentCraftOptionSheet))}\n1,Weapon,40,60,,40,,,,,,,,\n2,Weapon,40,80,,,,,20,,,,,\n3,Weapon,40,,100,,,,,,,,,"));
        Assert.Equal(("HP 1,142 / DEF 38", "SPD 66"), CustomEquipmentStatView.GetMaxSubStat(ItemSubType.Weapon, 1000, StatType.ATK));
    }

    /// <summary>Poorer stones come first, and no heap has more than ten.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Stones_fall_in_heaps_of_ten(int seed)
    {
        _game.ChooseHero();
        var heaps = new SummonReplay(100, new Libzarn.Action.Random(seed), 1, new()).SimulateRune(Tables.RuneSummonSheet.Values.First());
        Assert.Equal(heaps.Select(GradeOf).Order(), heaps.Select(GradeOf));
        Assert.All(heaps.GroupBy(heap => heap.Currency), same => Assert.All(same.SkipLast(1), heap => Assert.Equal(10, heap.MajorUnit)));
        Assert.All(heaps, heap => Assert.InRange((int)heap.MajorUnit, 1, 10));

        static int GradeOf(Libzarn.Types.Assets.FungibleAssetValue heap) => Tickers.GetTickerGrade(heap.Currency.Ticker);
    }

    /// <summary>As many as the purse pays for, the next one first, and one in any case.</summary>
    [Theory]
    [InlineData(500, 1, 300)]
    [InlineData(600, 2, 600)]
    [InlineData(700, 3, 700)]
    [InlineData(0, 1, 300)]
    public void Recipes_are_opened_in_their_order(int crystals, int count, int cost)
    {
        _game.ChooseHero(clearedStage: 50);
        static string Recipe(int id, int stage, int price) => $"{id},{Blade},303101,7,0,0,34,{stage},11,12,,{price},Weapon";
        Put(tables => tables.EquipmentItemRecipeSheet.Set(string.Join(
            '\n', HeadOf(nameof(EquipmentItemRecipeSheet)), Recipe(3, 30, 100), Recipe(4, 10, 300), Recipe(5, 20, 300), Recipe(6, 60, 1))));
        States.Instance.SetCrystalBalance(Currencies.Crystal * crystals);
        var (ids, sum) = Craft.SharedModel.GetUnlockable();
        Assert.Equal((count, cost), (ids.Count, (int)sum));
    }

    /// <summary>All small gifts stand together, and a row without any is nowhere.</summary>
    [Theory]
    [InlineData("Thorn,Add,5", "NONE CRI")]
    [InlineData("HIT,Percentage,5", "NONE HIT")]
    [InlineData(",,", "")]
    public void A_row_stands_where_its_gifts_belong(string gift, string groups)
    {
        _game.ChooseHero();
        Put(tables => tables.CollectionSheet.Set($"{HeadOf(nameof(CollectionSheet))}\n1,306011,200,0,,,,,,,,,,,,,,,,,,,,,,{gift},,,,,,"));
        var row = Assert.Single(CollectionModel.GenerateModels());
        Assert.Equal(groups, string.Join(' ', ((StatType[])[StatType.NONE, StatType.HP, StatType.CRI, StatType.HIT]).Where(row.IsIn)));
        Assert.True(new ItemFilterOptions { OptionCount = new HashSet<int> { 4 } }.Allows(row));
    }

    private static Equipment Make(int id, int level = 0, int power = 0)
    {
        var item = (Equipment)ItemFactory.CreateItemUsable(Tables.EquipmentItemSheet[id], Guid.NewGuid(), 0);
        item.Level = level;
        item.StatsMap.AddStatAdditionalValue(StatType.ATK, power);
        return item;
    }

    private static string HeadOf(string table) => File.ReadLines(GameDataFolder.Find().TableFile(table)).First();

    private static ShopItem Offer(int id, ItemType type, decimal price, int power = 0, int level = 0) => new(new ItemProductResponseModel
    {
        ProductId = Guid.NewGuid(), ItemId = id, IconId = id, ItemType = type, Price = price, Quantity = 1,
        CombatPoint = power, Level = level,
    });

    /// <summary>Another table in the place of one.</summary>
    private void Put(Action<TableSheets> change)
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            _game.ChooseHero();
        }

        var tables = ShippedTables.Copy();
        tables.RuneLevelBonusSheet = new();
        tables.CustomEquipmentCraftRelationshipSheet = new();
        tables.EquipmentItemRecipeSheet = new();
        tables.EventMaterialItemRecipeSheet = new();
        tables.CollectionSheet = new();
        tables.CustomEquipmentCraftOptionSheet = new();
        change(tables);
        _game.Game.TableSheets = tables;
    }

    private void Give(params IReadOnlyList<ItemBase> things)
    {
        _game.Chain.World = _game.Chain.World.WithItems(1, things);
        _game.Reread();
    }
}
