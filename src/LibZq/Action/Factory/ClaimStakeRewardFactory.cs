/*
 * Creates the stake reward claim for an avatar, chosen by block index or by version, and throws
 * for a choice that has no claim here.
 */
namespace Velmora.Action.Factory;

using Libzarn.Crypto;

/// <summary>The claim that a network accepts at a block.</summary>
public static class ClaimStakeRewardFactory
{
    /// <summary>
    /// The bound is exclusive: the obsolete index itself is still refused, and the next block is
    /// the first accepted.
    /// </summary>
    public static IClaimStakeReward CreateByBlockIndex(long blockIndex, Address avatarAddress) =>
        blockIndex > ClaimStakeReward8.ObsoleteBlockIndex
            ? new ClaimStakeReward(avatarAddress)
            : throw new ArgumentOutOfRangeException($"Invalid block index: {blockIndex}");

    public static IClaimStakeReward CreateByVersion(int version, Address avatarAddress) => version == 9
        ? new ClaimStakeReward(avatarAddress)
        : throw new ArgumentOutOfRangeException($"Invalid version: {version}");
}
