/*
 * Exposes a redeem code together with the avatar that redeems it.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;

public interface IRedeemCodeV1
{
    string Code { get; }

    Address AvatarAddress { get; }
}
