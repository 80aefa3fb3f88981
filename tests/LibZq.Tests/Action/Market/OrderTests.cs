namespace Velmora.Tests.Action.Market;

using Libzarn.Types.Assets;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Tests.Model;

public class OrderTests
{
    /// <summary>Five are sold at block 50, and taken back at block 60 in the second step.</summary>
    public static readonly TheoryData<Action<Order, AvatarState>, string> Sales = new()
    {
        { (order, avatar) => order.Sell(avatar), "t2@20 t5@36050!1" },
        { (order, avatar) => order.Sell2(avatar), "t2@20 t5@36050" },
        { (order, avatar) => order.Sell3(avatar), "t2@20 t5@36050!1" },
        { (order, avatar) => { order.Sell(avatar); order.Cancel(avatar, 60); }, "t2@20 t5@60" },
        { (order, avatar) => { order.Sell2(avatar); order.Cancel2(avatar, 60); }, "t2@20 t5@60" },
    };

    [Theory]
    [MemberData(nameof(Sales))]
    public void A_sale_takes_what_can_be_used_soonest(Action<Order, AvatarState> act, string bag)
    {
        var avatar = Avatars.New(inventory: Bag.Of("t3@10 t4@20 t9@51"));

        act(Glasses(5), avatar);

        Assert.Equal(bag.Split(' ').Append("t9@51").Order(), Bag.Show(avatar.Inventory).Split(' ').Order());
    }

    [Theory]
    [InlineData(1050, 80)]
    [InlineData(99, 0)]
    [InlineData(100, 8)]
    public void Only_whole_hundredths_are_taxed(int price, int tax) => Assert.Equal(tax, Glasses(1, price).GetTax().RawValue);

    [Fact]
    public void An_order_comes_back_from_its_record()
    {
        var order = Glasses(5);
        var ring = OrderFactory.Create(default, default, Bag.Id(2), GameWorld.Gold * 1, Bag.Id(3), 100, ItemSubType.Ring, 5);

        Assert.Equal(order, OrderFactory.Deserialize((Dictionary)order.Serialize()));
        Assert.Equal(ring, OrderFactory.Deserialize((Dictionary)ring.Serialize()));
        Assert.IsType<NonFungibleOrder>(ring);
        Assert.Throws<InvalidItemTypeException>(() =>
            OrderFactory.Create(default, default, default, GameWorld.Gold * 1, default, 0, ItemSubType.Chest, 1));
    }

    [Fact]
    public void Requests_stand_in_the_order_of_ids_alone()
    {
        var bytes = new byte[16];
        bytes[0] = 255;
        var first = new PurchaseInfo(new(bytes), default, default, default, default, GameWorld.Gold * 2);
        bytes[0] = 0;
        bytes[3] = 1;
        var second = first with { OrderId = new(bytes) };
        var cheaper = first with { Price = GameWorld.Gold * 1 };

        Assert.True(first < second);
        Assert.False(first < cheaper || first > cheaper || first == cheaper);
        Assert.Equal(first, new PurchaseInfo((Dictionary)first.Serialize()));
        Assert.Equal(4, ((Dictionary)new PurchaseInfo0(default, default, default, default).Serialize()).Count);
    }

    private static FungibleOrder Glasses(int count, int rawPrice = 100) => OrderFactory.CreateFungibleOrder(
        default, default, Bag.Id(1), FungibleAssetValue.FromRawValue(GameWorld.Gold, rawPrice), Bag.TradableId, 50,
        count, ItemSubType.Hourglass);
}
