/*
 * Walks the seasons backwards from the latest, settles each ended one and gathers the character's
 * share of them in a single ClaimableReward. Run drives the loop: Settle draws the raffle and
 * sends part of the bounties to the payee, Claim marks the character's records and pays an
 * explorer's money from the pool, and Give hands over items and runes after the loop. Settle has
 * to run before Claim, which reads the board with the raffle already drawn. If the gathered reward
 * is empty, Run throws and returns no world, so the settlements made on the way are dropped too.
 */
namespace Velmora.Action.AdventureBoss;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Helper;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

using ClaimableReward = Velmora.Model.AdventureBoss.AdventureBossGameData.ClaimableReward;

/// <summary>
/// Takes what a character earned in the seasons that have ended, from the newest back to the last one it has claimed. The first claim
/// of a season also settles it: the raffle is drawn and the greater part of the bounties leaves the pool.
/// </summary>
[ActionType(ActionTypeText)]
public class ClaimAdventureBossReward : AvatarAction
{
    public const string ActionTypeText = "claim_adventure_boss_reward";

    private const int OperatorsPercent = 65;

    /// <summary>
    /// Only the character is sent; which seasons are due is worked out from the state in Run.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("a", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        AvatarAddress = plainValue["a"].ToAddress();

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        Requirements.CheckOwnAvatar(ActionTypeText, context.Signer, AvatarAddress, addressesHex);
        var config = world.GetGameConfigState()!;
        // One generator serves the whole loop, newest season first, so changing the order of the
        // draws changes raffle results and mail ids.
        var random = context.GetRandom();
        var reward = new ClaimableReward(null, [], []);
        for (var number = world.GetLatestAdventureBossSeason().Season; number > 0; number--)
        {
            var season = world.GetSeasonInfo(number);
            // The end block still belongs to the season: with EndBlockIndex 1000, claiming starts
            // at block 1001. A running season is skipped and does not stop the loop, since ended
            // ones may lie behind it.
            if (blockIndex <= season.EndBlockIndex)
            {
                continue;
            }

            // Stops here instead of skipping, because the seasons further down are older still.
            if (AdventureBossHelper.IsExpired(season, config, blockIndex))
            {
                break;
            }

            world = Settle(world, context, number, random);
            // A season claimed before ends the walk, on the rule that its claim also covered the
            // older ones. The world from Settle is kept in that case. A season in which the
            // character took no part gives back the reward unchanged, and the walk goes on.
            if (Claim(world, context, season, config, reward) is not { } claimed)
            {
                break;
            }

            (world, reward) = claimed;
        }

        return reward.IsEmpty()
            ? throw new EmptyRewardException($"{AvatarAddress} has no reward to receive.")
            : Give(world, context, reward);
    }

    private static IWorld Settle(IWorld world, IActionContext context, long season, IRandom random)
    {
        var bounties = world.GetBountyBoard(season);
        var board = world.GetExploreBoard(season);
        // A null RaffleReward marks a raffle that is still to be drawn. Once the board is stored
        // with a reward, later claims skip both the draw and the mail.
        if (board.RaffleReward is null)
        {
            board = AdventureBossHelper.PickExploreRaffle(bounties, board, world.GetExplorerList(season), random);
            world = TellWinner(world.SetExploreBoard(season, board), context.BlockIndex, board, random);
        }

        // Anyone may send money to the pool, so it can hold more than the bounties.
        var total = bounties.TotalBounty();
        var pool = AdventureBossModule.GetBountyPoolAddress(season);
        // With bounties of 1000 and a pool of exactly 1000, 650 leaves and 350 stays for the
        // explorers. The next claim finds 350, less than 1000, and transfers nothing. The division
        // rounds down to the smallest unit, and the rest stays in the pool.
        return world.GetBalance(pool, total.Currency) >= total
            ? world.TransferAsset(
                context, pool, world.GetPayeeAddress(context.BlockIndex), (total * OperatorsPercent).DivRem(100).Quotient)
            : world;
    }

    private static IWorld TellWinner(IWorld world, long blockIndex, ExploreBoard board, IRandom random)
    {
        var address = board.RaffleWinner!.Value;
        // The parts left out when loading are left out again when storing, so the bag, the world
        // information and the quests stay untouched. Without an avatar there is no mail, but the
        // raffle result stands, as the board is already stored.
        if (world.GetAvatarState(address, getInventory: false, getWorldInformation: false, getQuestList: false) is not { } winner)
        {
            return world;
        }

        winner.Update(new AdventureBossRaffleWinnerMail(
            blockIndex, random.GenerateRandomGuid(), blockIndex, board.Season, board.RaffleReward!.Value));
        return world.SetAvatarState(address, winner, setInventory: false, setWorldInformation: false, setQuestList: false);
    }

    /// <summary>Nothing when the character has claimed this season before.</summary>
    private (IWorld World, ClaimableReward Reward)? Claim(
        IWorld world, IActionContext context, SeasonInfo season, GameConfigState config, ClaimableReward reward)
    {
        var bounties = world.GetBountyBoard(season.Season);
        var ratios = world.GetSheet<AdventureBossQmzRewardRatioSheet>();
        var investor = bounties.Investors.Find(investor => investor.AvatarAddress == AvatarAddress);
        world.TryGetExplorer(season.Season, AvatarAddress, out var explorer);
        // One claimed record is enough to refuse the season, whether the character was there as
        // investor, as explorer or as both.
        if (investor is { Claimed: true } || explorer is { Claimed: true })
        {
            return null;
        }

        if (investor is not null)
        {
            AdventureBossHelper.CollectWantedReward(
                reward, config, ratios, season, bounties, investor, context.BlockIndex, AvatarAddress, out reward);
            // The investor is an element of bounties.Investors, so marking it changes the board
            // that is stored next.
            investor.Claimed = true;
            world = world.SetBountyBoard(season.Season, bounties);
        }

        if (explorer is not null)
        {
            var board = world.GetExploreBoard(season.Season);
            AdventureBossHelper.CollectExploreReward(
                reward, config, ratios, season, bounties, board, explorer, context.BlockIndex, AvatarAddress, out reward, out var payout);
            explorer.Claimed = true;
            world = world.SetExplorer(season.Season, explorer);
            // Money goes to the signer at once, out of what Settle left in the pool, while items
            // and runes wait in the reward for Give.
            world = payout.Sign > 0
                ? world.TransferAsset(context, AdventureBossModule.GetBountyPoolAddress(season.Season), context.Signer, payout)
                : world;
        }

        return (world, reward);
    }

    private IWorld Give(IWorld world, IActionContext context, ClaimableReward reward)
    {
        if (reward.ItemReward.Count > 0)
        {
            var inventory = world.GetInventoryV2(AvatarAddress);
            var materials = world.GetSheet<MaterialItemSheet>();
            // Sorting by id gives the bag, and the mints below, a fixed order that does not depend
            // on how the reward was gathered.
            foreach (var (id, count) in reward.ItemReward.OrderBy(item => item.Key))
            {
                inventory.AddItem(ItemFactory.CreateRewardMaterial(materials[id]), count);
            }

            world = world.SetInventory(AvatarAddress, inventory);
        }

        // Runes are minted to the avatar's address, not to the signer's. Aggregate passes the
        // world from one mint to the next.
        return reward.FavReward.OrderBy(rune => rune.Key).Aggregate(world, (world, rune) => world.MintAsset(
            context, AvatarAddress, RuneHelper.ToFungibleAssetValue(world.GetSheet<RuneSheet>()[rune.Key], rune.Value)));
    }
}
