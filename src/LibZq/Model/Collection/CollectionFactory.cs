/*
 * Reads the leading type number of a serialized material to choose its class; any number but
 * Fungible's gives the non-fungible one.
 */
namespace Velmora.Model.Collection;

using Tagvex.Types;

public static class CollectionFactory
{
    public static ICollectionMaterial DeserializeMaterial(List serialized) => (MaterialType)(int)(Integer)serialized[0] switch
    {
        MaterialType.Fungible => new FungibleCollectionMaterial(serialized),
        _ => new NonFungibleCollectionMaterial(serialized),
    };
}
