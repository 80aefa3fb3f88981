namespace Velmora.ApiClient.Market;

using System.Text.Json.Serialization;
using Libzarn.Types.Assets;
using LibZq.Model.Order;

/// <summary>What the older market, which knew orders, answered.</summary>
public sealed record ShopResponse(ShopEquipments? ShopQuery);

public sealed record ShopEquipments([property: JsonPropertyName("shopEquipments")] IReadOnlyList<ShopEquipment>? Equipments);

public sealed record ShopEquipment
{
    public required string OrderId { get; init; }

    public required string TradableId { get; init; }

    public long SellStartedBlockIndex { get; init; }

    public long SellExpiredBlockIndex { get; init; }

    public required string SellerAgentAddress { get; init; }

    public string? SellerAvatarAddress { get; init; }

    public decimal Price { get; init; }

    public long CombatPoint { get; init; }

    public int Level { get; init; }

    public int Id { get; init; }

    public int ItemCount { get; init; }

    public string? ItemSubType { get; init; }

    /// <summary>As the chain has it; prices are whole there.</summary>
    public OrderDigest ToOrderDigest(Currency currency) => new(
        new(SellerAgentAddress), SellStartedBlockIndex, SellExpiredBlockIndex, Guid.Parse(OrderId), Guid.Parse(TradableId),
        currency * (System.Numerics.BigInteger)decimal.Truncate(Price), CombatPoint, Level, Id, ItemCount);
}
