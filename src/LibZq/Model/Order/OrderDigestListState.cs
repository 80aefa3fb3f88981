namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora;
using Velmora.Action;
using Velmora.Model.State;

/// <summary>The open orders of one character. Reading sorts them by id; an added one stays last until then.</summary>
public class OrderDigestListState : IState, IEquatable<OrderDigestListState>
{
    private readonly List<OrderDigest> _orderDigestList = [];

    public OrderDigestListState(Address address) => Address = address;

    public OrderDigestListState(Dictionary serialized)
    {
        Address = serialized[SerializeKeys.AddressKey].ToAddress();
        _orderDigestList.AddRange(serialized[SerializeKeys.OrderReceiptListKey]
            .ToEnumerable(digest => new OrderDigest((Dictionary)digest))
            .OrderBy(digest => digest.OrderId));
    }

    public Address Address { get; }

    public IReadOnlyList<OrderDigest> OrderDigestList => _orderDigestList;

    public static Address DeriveAddress(Address avatarAddress) => avatarAddress.Derive(nameof(OrderDigestListState));

    public void Add(OrderDigest orderDigest) => _orderDigestList.Add(_orderDigestList.Contains(orderDigest)
        ? throw new DuplicateOrderIdException($"{orderDigest.OrderId} already exist.")
        : orderDigest);

    public void Remove(Guid orderId) => _orderDigestList.Remove(
        _orderDigestList.SingleOrDefault(digest => digest.OrderId == orderId)
            ?? throw new OrderIdDoesNotExistException($"Can't find {nameof(OrderDigest)}: {orderId}"));

    public bool Equals(OrderDigestListState? other) =>
        other is not null && Address == other.Address && _orderDigestList.SequenceEqual(other._orderDigestList);

    public override bool Equals(object? obj) => Equals(obj as OrderDigestListState);

    public override int GetHashCode() => Address.GetHashCode();

    public IValue Serialize() => Dictionary.Empty
        .Add(SerializeKeys.AddressKey, Address.Serialize())
        .Add(SerializeKeys.OrderReceiptListKey, new List(_orderDigestList.Select(digest => digest.Serialize())));
}
