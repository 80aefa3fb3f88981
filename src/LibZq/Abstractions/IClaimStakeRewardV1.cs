/*
 * Names the avatar for which a stake reward is claimed.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;

public interface IClaimStakeRewardV1
{
    Address AvatarAddress { get; }
}
