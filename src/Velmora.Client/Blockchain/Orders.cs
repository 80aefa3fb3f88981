namespace Velmora.Blockchain;

using Libzarn.Action.State;
using LibZq.Model.Order;
using Tagvex.Types;
using Velmora.Action;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>Trades of the older market, which letters name only by their numbers.</summary>
public static class Orders
{
    /// <summary>The order; null when it was never written.</summary>
    public static async Task<Order?> GetOrderAsync(this IAgent agent, Guid orderId) =>
        await agent.GetStateAsync(ReservedAddresses.LegacyAccount, Order.DeriveAddress(orderId)) is Dictionary order
            ? OrderFactory.Deserialize(order)
            : null;

    /// <summary>What the buyer of such an order sends; null when it was never written.</summary>
    public static async Task<PurchaseInfo?> GetPurchaseInfoAsync(this IAgent agent, Guid orderId) =>
        await agent.GetOrderAsync(orderId) is { } order
            ? new(orderId, order.TradableId, order.SellerAgentAddress, order.SellerAvatarAddress, order.ItemSubType, order.Price)
            : null;

    /// <summary>What was traded, while the chain still holds it.</summary>
    public static async Task<ItemBase?> GetOrderedItemAsync(this IAgent agent, Guid orderId) =>
        await agent.GetOrderAsync(orderId) is { } order ? await agent.ReadItemAsync(order.TradableId) : null;

    /// <summary>The name of what was traded, with its level; empty when the chain does not hold it.</summary>
    public static async Task<string> GetItemNameByOrderIdAsync(this IAgent agent, Guid orderId, bool isNonColored) =>
        await agent.GetOrderedItemAsync(orderId) is { } item
            ? isNonColored ? item.GetPlainNameWithLevel() : item.GetLocalizedName()
            : string.Empty;

    /// <summary>A traded thing, to be used from a block on; null when the chain does not hold it.</summary>
    public static async Task<ItemBase?> GetItemBaseByTradableIdAsync(this IAgent agent, Guid tradableId, long requiredBlockIndex)
    {
        var item = await agent.ReadItemAsync(tradableId);
        if (item is not null)
        {
            ((ITradableItem)item).RequiredBlockIndex = requiredBlockIndex;
        }

        return item;
    }

    private static async Task<ItemBase?> ReadItemAsync(this IAgent agent, Guid tradableId) =>
        await agent.GetStateAsync(ReservedAddresses.LegacyAccount, Addresses.GetItemAddress(tradableId)) is Dictionary item
            ? ItemFactory.Deserialize(item)
            : null;
}
