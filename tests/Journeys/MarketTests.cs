namespace Velmora.Journeys;

using Velmora.Action;
using Velmora.Engine;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;

public class MarketTests
{
    /// <summary>
    /// One blade from its tooltip, two from the basket; and a blade of his own, offered, given another price and taken back.
    /// </summary>
    [Fact]
    public Task A_player_buys_and_sells() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 17);
        var hero = States.Instance.CurrentAvatarState!.Address;
        var buyer = ContestTests.OfferBlades(net, player, 30, 10, 20);

        player.Press<LobbyMenu>(lobby => lobby.MerchantButton);
        var shop = player.Until<ShopBuy>();
        player.Until(() => Goods(shop.View).Length == 3 && !Widget.Find<LoadingScreen>().IsActive());
        Assert.Equal(["30", "20", "10"], Goods(shop.View).Select(good => good.PriceText.Text).OrderByDescending(int.Parse));
        player.Host.Press(Goods(shop.View).Single(good => good.PriceText.Text == "20").BaseItemView.SceneObject);
        player.Press<EquipmentTooltip>(tooltip => tooltip.BuyPanel.Button.Button);
        player.Press<TwoButtonSystem>(question => question.ConfirmButton);
        player.Until(() => Goods(shop.View).Length == 2);
        player.Host.Advance(1); // the question has gone
        player.Press<ShopBuy>(market => market.View.ShowCartButton);
        foreach (var good in Goods(shop.View))
        {
            player.Host.Press(good.BaseItemView.SceneObject);
        }

        Assert.Equal("40", shop.View.CartView.PriceText.Text);
        player.Press<ShopBuy>(market => market.View.CartView.BuyButton);
        player.Press<TwoButtonSystem>(question => question.ConfirmButton);
        player.Until(() => Goods(shop.View).Length == 0 && shop.View.EmptyText.IsActive);
        player.Host.Advance(1);
        player.Until(() => net.Chain.GetNextWorldState()!.GetAvatarState(hero)!.MailBox.OfType<Model.Mail.ProductBuyerMail>().Count() == 3);

        player.Press<ShopBuy>(market => market.View.CartView.HideCartButton);
        player.Press<ShopBuy>(market => market.SellButton);
        var stall = player.Until<ShopSell>();
        player.Until(() => !Widget.Find<LoadingScreen>().IsActive());
        player.Host.Press(stall.Inventory.SceneObject.GetAllInChildren<InventoryCell>()[0].SceneObject);
        player.Press<EquipmentTooltip>(tooltip => tooltip.SubmitButton);
        Offer("50");
        var held = Equipments();
        player.Press<ItemCountableAndPricePopup>(offer => offer.SubmitButton.Button);
        player.Until(() => Goods(stall.View) is [{ LoadingObject.ActiveSelf: false }]);
        player.Until(() => held.Except(Equipments()).Any());
        var offered = held.Except(Equipments()).Single();

        player.Host.Press(Goods(stall.View)[0].BaseItemView.SceneObject);
        player.Press<EquipmentTooltip>(tooltip => tooltip.SellPanel.RegisterButton.Button);
        player.Press<ItemCountableAndPricePopup>(offer => offer.AddPriceButton[2]);
        player.Press<ItemCountableAndPricePopup>(offer => offer.ReregisterButton.Button);
        player.Until(() => Goods(stall.View) is [{ PriceText.Text: "150", LoadingObject.ActiveSelf: false }]);
        player.Until(() => player.Host.Texts().Any(text => text.EndsWith(" now costs 150 QMZ.", StringComparison.Ordinal)));

        player.Host.Press(Goods(stall.View)[0].BaseItemView.SceneObject);
        player.Press<EquipmentTooltip>(tooltip => tooltip.SellPanel.RetrieveButton.Button);
        player.Press<TwoButtonSystem>(question => question.ConfirmButton);
        player.Until(() => Goods(stall.View).Length == 0);
        player.Until(() => Equipments().Contains(offered));

        player.Host.Press(stall.Inventory.SceneObject.GetAllInChildren<InventoryCell>()[0].SceneObject);
        player.Press<EquipmentTooltip>(tooltip => tooltip.SubmitButton);
        Offer("50");
        player.Press<ItemCountableAndPricePopup>(offer => offer.SubmitButton.Button);
        player.Until(() => Goods(stall.View) is [{ LoadingObject.ActiveSelf: false }]);
        var gold = States.Instance.GoldBalanceState!.Gold;
        net.Node.Send(buyer, new BuyProduct
        {
            AvatarAddress = Addresses.GetAvatarAddress(buyer.Address, 0),
            ProductInfos = [.. ReactiveShopState.SellItemProducts.Value.Select(product => product.ToRequest())],
        });
        player.Until(() => States.Instance.GoldBalanceState.Gold > gold);
        Assert.Equal(46, (States.Instance.GoldBalanceState.Gold - gold).MajorUnit); // the market keeps its share
        player.Until(() => States.Instance.CurrentAvatarState.MailBox.OfType<Model.Mail.ProductSellerMail>().Any());
        gold = States.Instance.GoldBalanceState.Gold;
        Widget.Find<MailPopup>().Show();
        player.Press<MailPopup>(letters => letters.Scroll.Cells.OfType<MailCell>().First(cell => cell.Index == 0).Button);
        player.Host.Advance(10);
        Assert.Equal(gold, States.Instance.GoldBalanceState.Gold); // the letter brings what is there already

        void Offer(string price)
        {
            player.Until<ItemCountableAndPricePopup>();
            player.Host.Key(Key.Backspace); // the price with which an offer begins
            player.Type<ItemCountableAndPricePopup>(offer => offer.PriceInputField, price);
        }

        static Guid[] Equipments() => [.. States.Instance.CurrentAvatarState!.Inventory.Equipments.Select(item => item.ItemId)];
    },
    isAtRealPace: true);

    private static ShopItemView[] Goods(ShopView view) =>
        [.. view.SceneObject.GetAllInChildren<ShopItemView>().Where(good => good.SceneObject.ActiveInTree)];
}
