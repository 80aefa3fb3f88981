namespace LibZq.Model.Order;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;

public static class OrderFactory
{
    public static Order Create(
        Address agentAddress,
        Address avatarAddress,
        Guid orderId,
        FungibleAssetValue price,
        Guid tradableId,
        long startedIndex,
        ItemSubType itemSubType,
        int count) => itemSubType switch
        {
            (>= ItemSubType.Food and <= ItemSubType.Ring) or ItemSubType.Title =>
                CreateNonFungibleOrder(agentAddress, avatarAddress, orderId, price, tradableId, startedIndex, itemSubType),
            ItemSubType.Hourglass or ItemSubType.ApStone =>
                CreateFungibleOrder(agentAddress, avatarAddress, orderId, price, tradableId, startedIndex, count, itemSubType),
            _ => throw new InvalidItemTypeException($"{nameof(itemSubType)}({itemSubType}) does not support."),
        };

    public static NonFungibleOrder CreateNonFungibleOrder(
        Address sellerAgentAddress,
        Address sellerAvatarAddress,
        Guid orderId,
        FungibleAssetValue price,
        Guid itemId,
        long startedBlockIndex,
        ItemSubType itemSubType) =>
        new(sellerAgentAddress, sellerAvatarAddress, orderId, price, itemId, startedBlockIndex, itemSubType);

    public static FungibleOrder CreateFungibleOrder(
        Address sellerAgentAddress,
        Address sellerAvatarAddress,
        Guid orderId,
        FungibleAssetValue price,
        Guid itemId,
        long startedBlockIndex,
        int count,
        ItemSubType itemSubType) =>
        new(sellerAgentAddress, sellerAvatarAddress, orderId, price, itemId, startedBlockIndex, itemSubType, count);

    public static Order Deserialize(Dictionary dictionary) =>
        dictionary[SerializeKeys.OrderTypeKey].ToEnum<Order.OrderType>() is Order.OrderType.Fungible
            ? new FungibleOrder(dictionary)
            : new NonFungibleOrder(dictionary);
}
