/*
 * Gives the buyer's avatar address and the purchases in serialized form.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Tagvex.Types;

public interface IBuyV2
{
    Address BuyerAvatarAddress { get; }

    IEnumerable<IValue> PurchaseInfos { get; }
}
