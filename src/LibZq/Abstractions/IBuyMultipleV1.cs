/*
 * Shows the buying avatar and its purchases as still undecoded values.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Tagvex.Types;

public interface IBuyMultipleV1
{
    Address BuyerAvatarAddress { get; }

    IEnumerable<IValue> PurchaseInfos { get; }
}
