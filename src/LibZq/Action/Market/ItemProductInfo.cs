namespace Velmora.Action;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

public class ItemProductInfo(List? stored = null) : ProductRequest(stored)
{
    /// <summary>The listing is an order of the older shop.</summary>
    public bool Legacy { get; set; } = stored?[5].ToBoolean() ?? default;

    public ItemSubType ItemSubType { get; set; } = stored?[6].ToEnum<ItemSubType>() ?? default;

    public Guid TradableId { get; set; } = stored?[7].ToGuid() ?? default;

    protected override bool IsForAssets => false;

    public override IValue Serialize() =>
        ((List)base.Serialize()).Add(Legacy.Serialize()).Add(ItemSubType.Serialize()).Add(TradableId.Serialize());
}
