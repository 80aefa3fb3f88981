namespace LibZq.Model.Order;

using Libzarn.Crypto;

/// <summary>The orders of one character.</summary>
public class OrderDigestListState(Address address)
{
    private readonly List<OrderDigest> _orderDigestList = [];

    public Address Address { get; } = address;

    public IReadOnlyList<OrderDigest> OrderDigestList => _orderDigestList;

    public void Add(OrderDigest orderDigest) => _orderDigestList.Add(orderDigest);
}
