namespace Velmora.Helper;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.AdventureBoss;
using Velmora.Model.State;
using Velmora.TableData.AdventureBoss;

using ClaimableReward = Velmora.Model.AdventureBoss.AdventureBossGameData.ClaimableReward;

public static partial class AdventureBossHelper
{
    /// <summary>What a bounty earns is worth more than the bounty; whoever put up the most gets the surplus.</summary>
    public const decimal TotalRewardMultiplier = 1.2m;

    public const decimal FixedRewardRatio = 0.7m;
    public const decimal RandomRewardRatio = 0.3m;

    public static ClaimableReward AddReward(ClaimableReward reward, bool isItem, int id, int amount)
    {
        var map = isItem ? reward.ItemReward : reward.FavReward;
        map[id] = map.GetValueOrDefault(id) + amount;
        return reward;
    }

    /// <summary>Adds further rewards to those that are there.</summary>
    public static ClaimableReward AddClaimableReward(ClaimableReward origin, ClaimableReward addable)
    {
        foreach (var (id, amount) in addable.ItemReward)
        {
            AddReward(origin, isItem: true, id, amount);
        }

        foreach (var (id, amount) in addable.FavReward)
        {
            AddReward(origin, isItem: false, id, amount);
        }

        return addable.QmzReward is { } money ? AddQmz(origin, money) : origin;
    }

    /// <summary>Investors get materials and runes, but none of their money back.</summary>
    public static ClaimableReward CalculateWantedReward(
        ClaimableReward reward,
        BountyBoard bountyBoard,
        Address avatarAddress,
        AdventureBossQmzRewardRatioSheet sheet,
        decimal qmzRuneRatio,
        out FungibleAssetValue qmzReward)
    {
        var total = bountyBoard.TotalBounty();
        qmzReward = total.Currency * 0;
        reward = AddQmz(reward, qmzReward);

        var worth = Floor(TotalRewardMultiplier * (int)total.MajorUnit);
        var investor = bountyBoard.Investors.First(investor => investor.AvatarAddress == avatarAddress);
        var contribution = (decimal)investor.Price.MajorUnit;
        var most = bountyBoard.Investors.Max(each => each.Price.RawValue);
        if (investor.Price.RawValue == most)
        {
            var surplus = worth - total.MajorUnit;
            contribution += (decimal)(surplus / bountyBoard.Investors.Count(each => each.Price.RawValue == most));
        }

        reward = AddPart(reward, FixedRewardRatio, bountyBoard.FixedRewardItemId, bountyBoard.FixedRewardFavId);
        return AddPart(reward, RandomRewardRatio, bountyBoard.RandomRewardItemId, bountyBoard.RandomRewardFavId);

        ClaimableReward AddPart(ClaimableReward reward, decimal part, int? itemId, int? favId)
        {
            var whole = Floor(Floor(part * worth) / RatioOf(itemId, sheet, qmzRuneRatio));
            return AddShare(reward, itemId, favId, Floor(whole * contribution / worth));
        }
    }

    /// <summary>False when it is too late, or done already. Whoever calls it marks it as done.</summary>
    public static bool CollectWantedReward(
        ClaimableReward reward,
        GameConfigState gameConfig,
        AdventureBossQmzRewardRatioSheet qmzRewardRatioSheet,
        SeasonInfo seasonInfo,
        BountyBoard bountyBoard,
        Investor investor,
        long currentBlockIndex,
        Address avatarAddress,
        out ClaimableReward updatedReward)
    {
        updatedReward = reward;
        if (IsExpired(seasonInfo, gameConfig, currentBlockIndex) || investor.Claimed)
        {
            return false;
        }

        updatedReward = CalculateWantedReward(
            reward, bountyBoard, avatarAddress, qmzRewardRatioSheet, gameConfig.AdventureBossQmzRuneRatio, out _);
        return true;
    }

    /// <summary>
    /// Explorers share a part of the bounties and a material or rune by their points. The raffle is drawn when a season has ended.
    /// </summary>
    public static ClaimableReward CalculateExploreReward(
        ClaimableReward reward,
        BountyBoard bountyBoard,
        ExploreBoard exploreBoard,
        Explorer explorer,
        Address avatarAddress,
        AdventureBossQmzRewardRatioSheet sheet,
        decimal qmzApRatio,
        decimal qmzRuneRatio,
        bool isReal,
        out FungibleAssetValue qmzReward)
    {
        var total = bountyBoard.TotalBounty();
        qmzReward = isReal && exploreBoard.RaffleWinner == avatarAddress && exploreBoard.RaffleReward is { } prize
            ? prize
            : total.Currency * 0;
        if (exploreBoard.TotalPoint != 0)
        {
            var share = (Percent(total, ExplorersPercent) * explorer.Score).DivRem(exploreBoard.TotalPoint).Quotient;
            qmzReward += share >= Percent(total.Currency * 1, 10) ? share : total.Currency * 0;
        }

        reward = AddQmz(reward, qmzReward);
        if (exploreBoard.TotalPoint <= 0)
        {
            return reward;
        }

        var whole = Floor(exploreBoard.UsedApPotion * qmzApRatio / RatioOf(exploreBoard.FixedRewardItemId, sheet, qmzRuneRatio));
        return AddShare(
            reward,
            exploreBoard.FixedRewardItemId,
            exploreBoard.FixedRewardFavId,
            Floor((decimal)whole * explorer.Score / exploreBoard.TotalPoint));
    }

    /// <inheritdoc cref="CollectWantedReward"/>
    public static bool CollectExploreReward(
        ClaimableReward reward,
        GameConfigState gameConfig,
        AdventureBossQmzRewardRatioSheet qmzRewardRatioSheet,
        SeasonInfo seasonInfo,
        BountyBoard bountyBoard,
        ExploreBoard exploreBoard,
        Explorer explorer,
        long currentBlockIndex,
        Address avatarAddress,
        out ClaimableReward updatedReward,
        out FungibleAssetValue qmzReward)
    {
        updatedReward = reward;
        qmzReward = bountyBoard.TotalBounty().Currency * 0;
        if (IsExpired(seasonInfo, gameConfig, currentBlockIndex) || explorer.Claimed)
        {
            return false;
        }

        updatedReward = CalculateExploreReward(
            reward,
            bountyBoard,
            exploreBoard,
            explorer,
            avatarAddress,
            qmzRewardRatioSheet,
            gameConfig.AdventureBossQmzApRatio,
            gameConfig.AdventureBossQmzRuneRatio,
            isReal: true,
            out qmzReward);
        return true;
    }

    internal static bool IsExpired(SeasonInfo season, GameConfigState config, long blockIndex) =>
        season.EndBlockIndex + config.AdventureBossClaimInterval < blockIndex;

    private static ClaimableReward AddQmz(ClaimableReward reward, FungibleAssetValue amount) =>
        reward with { QmzReward = reward.QmzReward is { } present ? present + amount : amount };

    private static ClaimableReward AddShare(ClaimableReward reward, int? itemId, int? favId, int amount) =>
        amount > 0 ? AddReward(reward, itemId.HasValue, (itemId ?? favId)!.Value, amount) : reward;

    private static decimal RatioOf(int? itemId, AdventureBossQmzRewardRatioSheet sheet, decimal qmzRuneRatio) =>
        itemId is { } id ? sheet[id].Ratio : qmzRuneRatio;

    private static int Floor(decimal value) => NumberConversionHelper.SafeDecimalToInt32(Math.Floor(value));
}
