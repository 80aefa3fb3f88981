/*
 * Holds the running totals of a season's explorers, then the shared reward and the raffle result.
 * The encoded list grows in groups: six entries for the totals, eight with the reward, eleven with
 * the raffle. The constructor tells from the length which groups are there, so a new field cannot
 * simply be put in between.
 */
namespace Velmora.Model.AdventureBoss;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.TableData.AdventureBoss;

/// <summary>What all explorers of a season did, what they share, and who won the raffle.</summary>
public class ExploreBoard
{
    public readonly long Season;
    public int ExplorerCount;
    public long UsedApPotion;
    public long UsedGoldenDust;
    public BigInteger UsedQmz;
    public long TotalPoint;
    public int? FixedRewardItemId;
    public int? FixedRewardFavId;
    /// <summary>
    /// Null means that no winner is set; Encoded then leaves out the name and the raffle reward as
    /// well, even if they have values.
    /// </summary>
    public Address? RaffleWinner;
    public string RaffleWinnerName = string.Empty;
    public FungibleAssetValue? RaffleReward;

    public ExploreBoard(long season) => Season = season;

    public ExploreBoard(List serialized)
    {
        Season = (Integer)serialized[0];
        ExplorerCount = (Integer)serialized[1];
        UsedApPotion = (Integer)serialized[2];
        UsedGoldenDust = (Integer)serialized[3];
        UsedQmz = (Integer)serialized[4];
        TotalPoint = (Integer)serialized[5];
        // A list of six entries leaves the reward ids null.
        if (serialized.Count > 6)
        {
            FixedRewardItemId = serialized[6].ToNullableInteger();
            FixedRewardFavId = serialized[7].ToNullableInteger();
        }

        if (serialized.Count > 8)
        {
            RaffleWinner = serialized[8].ToAddress();
            RaffleWinnerName = serialized[9].ToDotnetString();
            RaffleReward = serialized[10].ToNullableFungibleAssetValue();
        }
    }

    /// <summary>The rewards and the raffle follow once there are any; the raffle never without the place of the rewards.</summary>
    public IValue Encoded()
    {
        var serialized = List.Empty.Add(Season).Add(ExplorerCount).Add(UsedApPotion).Add(UsedGoldenDust).Add(UsedQmz).Add(TotalPoint);
        // A winner alone also writes the two reward entries, as nulls if need be. Otherwise the
        // winner would land at index 6, where the constructor reads a reward id.
        if (FixedRewardItemId.HasValue || FixedRewardFavId.HasValue || RaffleWinner.HasValue)
        {
            serialized = serialized.Add(FixedRewardItemId.Serialize()).Add(FixedRewardFavId.Serialize());
        }

        return RaffleWinner is { } winner
            ? serialized.Add(winner.Serialize()).Add(RaffleWinnerName).Add(RaffleReward.Serialize())
            : serialized;
    }

    /// <summary>
    /// Overwrites both ids with the new pick, so a second call replaces the first reward.
    /// </summary>
    public void SetReward(AdventureBossContributionRewardSheet.Row rewardInfo, IRandom random) =>
        (FixedRewardItemId, FixedRewardFavId) = AdventureBossHelper.PickReward(random, rewardInfo.Rewards);
}
