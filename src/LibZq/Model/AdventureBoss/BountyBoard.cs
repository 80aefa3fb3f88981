/*
 * Keeps the investors of one season's bounty with the rewards set for it, and turns them into a
 * Tagvex list and back. AddOrUpdate holds one entry per avatar, TotalBounty adds up their prices,
 * and SetReward fills the four reward ids. The list constructor reads by position what Encoded
 * writes, so the two must change together.
 */
namespace Velmora.Model.AdventureBoss;

using Libzarn.Action;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.TableData.AdventureBoss;

/// <summary>The bounty of a season, who put it up and what they get for it.</summary>
public class BountyBoard : ITagvexable
{
    public readonly long Season;
    public readonly List<Investor> Investors = [];
    /// <summary>
    /// The four ids are null until SetReward runs, and null is stored as such.
    /// </summary>
    public int? FixedRewardItemId;
    public int? FixedRewardFavId;
    public int? RandomRewardItemId;
    public int? RandomRewardFavId;

    public BountyBoard(long season) => Season = season;

    public BountyBoard(List serialized)
    {
        Season = serialized[0].ToLong();
        Investors = serialized[1].ToList(investor => new Investor(investor));
        FixedRewardItemId = serialized[2].ToNullableInteger();
        FixedRewardFavId = serialized[3].ToNullableInteger();
        RandomRewardItemId = serialized[4].ToNullableInteger();
        RandomRewardFavId = serialized[5].ToNullableInteger();
    }

    public IValue Encoded => new List(
        Season.Serialize(),
        new List(Investors.Select(investor => investor.Encoded)),
        FixedRewardItemId.Serialize(),
        FixedRewardFavId.Serialize(),
        RandomRewardItemId.Serialize(),
        RandomRewardFavId.Serialize());

    /// <summary>
    /// The name counts only for the first investment; later ones add to the price and leave the
    /// stored name alone.
    /// </summary>
    public void AddOrUpdate(Address avatarAddress, string name, FungibleAssetValue price)
    {
        var investor = Investors.Find(investor => investor.AvatarAddress == avatarAddress);
        if (investor is null)
        {
            Investors.Add(new Investor(avatarAddress, name, price));
            return;
        }

        // Checked before anything is changed, so a refused investment leaves price and count as
        // they were.
        if (investor.Count >= Investor.MaxInvestmentCount)
        {
            throw new MaxInvestmentCountExceededException($"Avatar {avatarAddress} already invested {investor.Count} times.");
        }

        investor.Price += price;
        investor.Count++;
    }

    /// <summary>
    /// The sum needs a currency to start from and takes it from the first investor. Without
    /// investors there is none, and the default value is returned.
    /// </summary>
    public FungibleAssetValue TotalBounty() => Investors.Count == 0
        ? default
        : Investors.Aggregate(Investors[0].Price.Currency * 0, (sum, investor) => sum + investor.Price);

    public void SetReward(AdventureBossWantedRewardSheet.Row rewardInfo, IRandom random)
    {
        var reward = rewardInfo.FixedReward;
        // At most one of the two fixed ids is set: a "Rune" with id 7 gives a fav id of 7 and a
        // null item id. Another type leaves both null.
        FixedRewardItemId = reward.ItemType == "Material" ? reward.ItemId : null;
        FixedRewardFavId = reward.ItemType == "Rune" ? reward.ItemId : null;
        (RandomRewardItemId, RandomRewardFavId) = AdventureBossHelper.PickReward(random, rewardInfo.RandomRewards);
    }
}
