namespace LibZq.Model.Order;

using Libzarn.Crypto;

/// <summary>The short summary of an order that lists are made of.</summary>
public class OrderDigest
{
    public Guid OrderId { get; init; }

    public Guid TradableId { get; init; }

    public long StartedBlockIndex { get; init; }

    public long ExpiredBlockIndex { get; init; }

    public Address SellerAgentAddress { get; init; }

    public int ItemId { get; init; }

    public int ItemCount { get; init; }
}
