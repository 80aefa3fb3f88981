/*
 * Keeps product ids only, in list order; the products themselves have addresses of their own, from
 * Product.DeriveAddress.
 */
namespace Velmora.Model.Market;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The listings of one character.</summary>
public class ProductsState : IState
{
    public List<Guid> ProductIds = [];

    public ProductsState()
    {
    }

    public ProductsState(List serialized) => ProductIds = serialized.ToList(StateExtensions.ToGuid);

    /// <summary>
    /// Depends on the class name, so renaming the class would make existing states unreachable at
    /// the new address.
    /// </summary>
    public static Address DeriveAddress(Address avatarAddress) => avatarAddress.Derive(nameof(ProductsState));

    public IValue Serialize() => new List(ProductIds.Select(id => id.Serialize()));
}
