namespace Velmora.Action;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>An open order, and the one that takes its place.</summary>
public class UpdateSellInfo(
    Guid orderId, Guid updateSellOrderId, Guid tradableId, ItemSubType itemSubType, FungibleAssetValue price, int count)
    : IState
{
    public Guid OrderId = orderId;
    public Guid UpdateSellOrderId = updateSellOrderId;
    public Guid TradableId = tradableId;
    public ItemSubType ItemSubType = itemSubType;
    public FungibleAssetValue Price = price;
    public int Count = count;

    public UpdateSellInfo(List serialized)
        : this(
            serialized[0].ToGuid(),
            serialized[1].ToGuid(),
            serialized[2].ToGuid(),
            serialized[3].ToEnum<ItemSubType>(),
            serialized[4].ToFungibleAssetValue(),
            serialized[5].ToInteger())
    {
    }

    public IValue Serialize() => new List(
        OrderId.Serialize(),
        UpdateSellOrderId.Serialize(),
        TradableId.Serialize(),
        ItemSubType.Serialize(),
        Price.Serialize(),
        Count.Serialize());
}
