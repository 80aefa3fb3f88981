namespace Velmora.Model.Market;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.State;

/// <summary>Chooses the class of a record by its type: assets have their own, all else are items.</summary>
public static class ProductFactory
{
    public static Product DeserializeProduct(List serialized) =>
        IsAsset(serialized[1]) ? new FavProduct(serialized) : new ItemProduct(serialized);

    public static IProductInfo DeserializeProductInfo(List serialized) =>
        IsAsset(serialized[4]) ? new FavProductInfo(serialized) : new ItemProductInfo(serialized);

    public static IRegisterInfo DeserializeRegisterInfo(List serialized) =>
        IsAsset(serialized[2]) ? new AssetInfo(serialized) : new RegisterInfo(serialized);

    private static bool IsAsset(IValue type) => type.ToEnum<ProductType>() is ProductType.FungibleAssetValue;
}
