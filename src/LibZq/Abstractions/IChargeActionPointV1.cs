/*
 * Tells which avatar is having its action points charged.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;

public interface IChargeActionPointV1
{
    Address AvatarAddress { get; }
}
