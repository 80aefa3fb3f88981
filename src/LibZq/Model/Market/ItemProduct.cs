/*
 * Lists an item and its count for sale. It appends them to the six values of Product, at positions
 * 6 and 7, and extends the check of a request with the item's identity.
 */
namespace Velmora.Model.Market;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;

public class ItemProduct : Product
{
    /// <summary>
    /// Null after the parameterless constructor, despite the declared type; set it before calling
    /// Serialize or Validate.
    /// </summary>
    public ITradableItem TradableItem = null!;
    public int ItemCount;

    public ItemProduct()
    {
    }

    public ItemProduct(List serialized) : base(serialized)
    {
        TradableItem = (ITradableItem)ItemFactory.Deserialize(serialized[6]);
        ItemCount = serialized[7].ToInteger();
    }

    public override IValue Serialize() => ((List)base.Serialize()).Add(TradableItem.Serialize()).Add(ItemCount.Serialize());

    /// <summary>
    /// The checks run in order and the first failure decides the exception: seller and price in the
    /// base, then a legacy request, then the tradable id, then the subtype. A request that is not
    /// an ItemProductInfo fails at the cast.
    /// </summary>
    public override void Validate(IProductInfo productInfo)
    {
        base.Validate(productInfo);
        var info = (ItemProductInfo)productInfo;
        if (info.Legacy)
        {
            throw new NotSupportedException();
        }

        if (info.TradableId != TradableItem.TradableId)
        {
            throw new InvalidTradableIdException(string.Empty);
        }

        if (info.ItemSubType != TradableItem.ItemSubType)
        {
            throw new InvalidItemTypeException(string.Empty);
        }
    }
}
