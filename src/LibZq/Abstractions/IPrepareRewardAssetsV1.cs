/*
 * Pairs a reward pool's address with the assets meant for it.
 */
namespace LibZq.Abstractions;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

public interface IPrepareRewardAssetsV1
{
    Address RewardPoolAddress { get; }

    IEnumerable<FungibleAssetValue> Assets { get; }
}
