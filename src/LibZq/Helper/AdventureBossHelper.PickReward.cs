namespace Velmora.Helper;

using System.Globalization;
using Libzarn.Action;
using Velmora.Battle;
using Velmora.Exceptions;
using Velmora.TableData.AdventureBoss;

public static partial class AdventureBossHelper
{
    /// <summary>The season's number in decimal digits, which then stand for an address.</summary>
    public static string GetSeasonAsAddressForm(long season) => season.ToString("D40", CultureInfo.InvariantCulture);

    /// <summary>Draws a reward by its weight: a material or a rune.</summary>
    public static (int? ItemId, int? FavId) PickReward(IRandom random, IEnumerable<AdventureBossSheet.RewardRatioData> rewardData)
    {
        var selector = new WeightedSelector<AdventureBossSheet.RewardRatioData>(random);
        foreach (var data in rewardData)
        {
            selector.Add(data, data.Ratio);
        }

        var reward = selector.Select(1)[0];
        return reward.ItemType switch
        {
            "Material" => (reward.ItemId, null),
            "Rune" => (null, reward.ItemId),
            _ => throw new ItemNotFoundException(),
        };
    }
}
