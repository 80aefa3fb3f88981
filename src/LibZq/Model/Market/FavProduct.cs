/*
 * Lists an amount of an asset for sale, adding that amount at position 6, right after the six
 * values of Product.
 */
namespace Velmora.Model.Market;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.State;

public class FavProduct : Product
{
    public FungibleAssetValue Asset;

    public FavProduct()
    {
    }

    public FavProduct(List serialized) : base(serialized) => Asset = serialized[6].ToFungibleAssetValue();

    public override IValue Serialize() => ((List)base.Serialize()).Add(Asset.Serialize());
}
