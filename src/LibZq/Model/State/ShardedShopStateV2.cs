namespace Velmora.Model.State;

using Libzarn.Crypto;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;

/// <summary>The third shop, which holds summaries of orders. Every change drops those that have expired.</summary>
public class ShardedShopStateV2 : State
{
    private readonly List<OrderDigest> _orderDigestList = [];

    public ShardedShopStateV2(Address address) : base(address)
    {
    }

    public ShardedShopStateV2(Dictionary serialized) : base(serialized) =>
        _orderDigestList.AddRange(serialized["odl"].ToEnumerable(digest => new OrderDigest((Dictionary)digest)));

    public IReadOnlyList<OrderDigest> OrderDigestList => _orderDigestList;

    public static Address DeriveAddress(ItemSubType itemSubType, Guid orderId) => DeriveAddress(itemSubType, orderId.ToString()[..1]);

    public static Address DeriveAddress(ItemSubType itemSubType, string nonce) =>
        ShardedShopState.DeriveAddress("order-", itemSubType, nonce);

    public void Add(OrderDigest orderDigest, long blockIndex)
    {
        if (_orderDigestList.Exists(digest => digest.OrderId == orderDigest.OrderId))
        {
            throw new DuplicateOrderIdException($"{orderDigest.OrderId} Already Exist.");
        }

        _orderDigestList.Add(orderDigest);
        CleanUp(blockIndex);
    }

    public void Remove(Order order, long blockIndex)
    {
        var index = _orderDigestList.FindIndex(digest =>
            digest.OrderId == order.OrderId
            && digest.SellerAgentAddress == order.SellerAgentAddress
            && digest.TradableId == order.TradableId);
        if (index < 0)
        {
            throw new OrderIdDoesNotExistException($"Can't find {nameof(OrderDigest)}: {order.OrderId}");
        }

        _orderDigestList.RemoveAt(index);
        CleanUp(blockIndex);
    }

    public void CleanUp(long blockIndex)
    {
        OrderDigest[] open =
            [.. _orderDigestList.Where(digest => digest.ExpiredBlockIndex >= blockIndex).OrderBy(digest => digest.StartedBlockIndex)];
        _orderDigestList.Clear();
        _orderDigestList.AddRange(open);
    }

    public override IValue Serialize() => SerializeBase().Add("odl", new List(_orderDigestList.Select(digest => digest.Serialize())));
}
