namespace Velmora.Helper;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>What the bounties and the exploration of a season earn.</summary>
public static partial class AdventureBossHelper
{
    public const int RaffleRewardPercent = 5;
    public const int MaxAdventureBossRewardBoostFactor = 5;

    /// <summary>The part of the bounties that explorers share by their points.</summary>
    public const int ExplorersPercent = 30;

    /// <summary>Before there were validators to share it, the money went to the operator.</summary>
    public static Address GetPayeeAddress(this IWorldState world, long blockIndex) =>
        world.GetDelegationMigrationHeight() is { } height && blockIndex < height
            ? AdventureBossGameData.AdventureBossOperationalAddress
            : Addresses.RewardPool;

    public static FungibleAssetValue CalculateRaffleReward(BountyBoard bountyBoard) =>
        Percent(bountyBoard.TotalBounty(), RaffleRewardPercent);

    /// <summary>Without explorers the zero address wins.</summary>
    public static ExploreBoard PickExploreRaffle(
        BountyBoard bountyBoard, ExploreBoard exploreBoard, ExplorerList explorerList, IRandom random)
    {
        exploreBoard.RaffleReward = CalculateRaffleReward(bountyBoard);
        if (explorerList.Explorers.Count == 0)
        {
            exploreBoard.RaffleWinner = default(Address);
            return exploreBoard;
        }

        (exploreBoard.RaffleWinner, exploreBoard.RaffleWinnerName) =
            explorerList.Explorers.ElementAt(random.Next(explorerList.Explorers.Count));
        return exploreBoard;
    }

    public static AdventureBossSheet.RewardAmountData ApplyRewardBoost(
        AdventureBossSheet.RewardAmountData reward, BoostScheduleSheet.Row? rewardBoost) => rewardBoost is null || reward.Amount <= 0
        ? reward
        : reward with
        {
            Amount = (int)Math.Min(Math.Max(1, rewardBoost.Apply(reward.Amount)), (long)MaxAdventureBossRewardBoostFactor * reward.Amount),
        };

    /// <summary>Runes and crystals are the character's own, materials come into the given bag.</summary>
    public static IWorld AddExploreRewards(
        IActionContext context,
        IWorld states,
        Address avatarAddress,
        Inventory inventory,
        IEnumerable<AdventureBossSheet.RewardAmountData> rewardList)
    {
        foreach (var (type, id, amount) in rewardList)
        {
            switch (type)
            {
                case "Rune":
                    states = states.MintAsset(
                        context, avatarAddress, RuneHelper.ToFungibleAssetValue(states.GetSheet<RuneSheet>()[id], amount));
                    break;
                case "Crystal":
                    states = states.MintAsset(context, avatarAddress, Currencies.Crystal * amount);
                    break;
                case "Material":
                    inventory.AddItem(ItemFactory.CreateRewardMaterial(states.GetSheet<MaterialItemSheet>()[id]), amount);
                    break;
                case "":
                    break;
                default:
                    throw new KeyNotFoundException($"{type} is not valid.");
            }
        }

        return states;
    }

    private static FungibleAssetValue Percent(FungibleAssetValue amount, int percent) => (amount * percent).DivRem(100).Quotient;
}
