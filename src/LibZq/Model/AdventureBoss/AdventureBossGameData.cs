namespace Velmora.Model.AdventureBoss;

using Libzarn.Crypto;
using Libzarn.Types.Assets;

public static class AdventureBossGameData
{
    /// <summary>The operator's share of the bounties goes here as long as there are no validators to share it.</summary>
    public static readonly Address AdventureBossOperationalAddress = Addresses.AdventureBoss.Derive("operational");

    /// <summary>Copies share their maps.</summary>
    public record struct ClaimableReward(
        FungibleAssetValue? QmzReward, Dictionary<int, int> ItemReward, Dictionary<int, int> FavReward)
    {
        public readonly bool IsEmpty() => QmzReward is not { Sign: > 0 } && ItemReward.Count == 0 && FavReward.Count == 0;
    }
}
