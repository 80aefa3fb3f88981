/*
 * Gives the seller's avatar and the sale updates as undecoded values.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Tagvex.Types;

public interface IUpdateSellV2
{
    Address SellerAvatarAddress { get; }

    IEnumerable<IValue> UpdateSellInfos { get; }
}
