namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora;
using Velmora.Model.State;

/// <summary>Stands beside an order that was bought.</summary>
public class OrderReceipt(Guid orderId, Address buyerAgentAddress, Address buyerAvatarAddress, long transferredBlockIndex) : IState
{
    public OrderReceipt(Dictionary serialized)
        : this(
            serialized[SerializeKeys.OrderIdKey].ToGuid(),
            serialized[SerializeKeys.BuyerAgentAddressKey].ToAddress(),
            serialized[SerializeKeys.BuyerAvatarAddressKey].ToAddress(),
            serialized[SerializeKeys.BlockIndexKey].ToLong())
    {
    }

    public Guid OrderId { get; } = orderId;

    public Address BuyerAgentAddress { get; } = buyerAgentAddress;

    public Address BuyerAvatarAddress { get; } = buyerAvatarAddress;

    public long TransferredBlockIndex { get; } = transferredBlockIndex;

    public static Address DeriveAddress(Guid orderId) => Order.DeriveAddress(orderId).Derive(nameof(OrderReceipt));

    public IValue Serialize() => Dictionary.Empty
        .Add(SerializeKeys.OrderIdKey, OrderId.Serialize())
        .Add(SerializeKeys.BuyerAgentAddressKey, BuyerAgentAddress.Serialize())
        .Add(SerializeKeys.BuyerAvatarAddressKey, BuyerAvatarAddress.Serialize())
        .Add(SerializeKeys.BlockIndexKey, TransferredBlockIndex.Serialize());
}
