/*
 * Takes a bounty from the signer into the pool of a boss season, and opens that season first if it
 * is the next one. Run checks the bounty, the season, the avatar and the stake before it changes
 * anything. OpenSeason then stores the season with its empty boards, so that the bounty board can
 * be loaded, given the new bounty and stored again. The boss and the rewards of a new season are
 * drawn there, from one generator.
 */
namespace Velmora.Action.AdventureBoss;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action.Exceptions.AdventureBoss;
using Velmora.Model.AdventureBoss;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>Puts up a bounty for the boss. The first one after a rest opens the next season.</summary>
[ActionType(ActionTypeText)]
public class Wanted : AdventureBossAction
{
    public const string ActionTypeText = "wanted";

    public FungibleAssetValue Bounty { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        Fields(("s", new Integer(Season)), ("b", Bounty.Serialize()), ("a", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Season = (Integer)plainValue["s"];
        Bounty = plainValue["b"].ToFungibleAssetValue();
        AvatarAddress = plainValue["a"].ToAddress();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var signer = context.Signer;
        var currency = world.GetGoldCurrency();
        var config = world.GetGameConfigState()!;
        var latest = world.GetLatestAdventureBossSeason();
        // The price is checked before the season, so a bounty that is too low is reported even
        // when the season number is wrong too.
        CheckBounty(world, signer, currency, config.AdventureBossMinBounty);
        // Suppose season 4 is the latest, ends at block 1000 and has NextStartBlockIndex 1200.
        // Season 4 is accepted up to block 1000, no season from 1001 to 1199, and season 5 from
        // 1200 on. Any other number is refused, as is one below 1.
        if (!IsOpen(latest, context.BlockIndex))
        {
            throw new InvalidAdventureBossSeasonException($"Given season {Season} is not valid season.");
        }

        // Compares addresses only and needs no state; the loaded avatar is checked against the
        // signer further down.
        if (!Addresses.CheckAvatarAddrIsContainedInAgent(signer, AvatarAddress))
        {
            throw new InvalidAddressException();
        }

        // The policy sheet names the reward table in force, so the gold needed for a staking level
        // follows the current policy.
        var rewards = Stake.ReadTable<StakeRegularRewardSheet>(world, world.GetSheet<StakePolicySheet>().StakeRegularRewardSheetValue);
        var required = rewards[config.AdventureBossWantedRequiredStakingLevel].RequiredGold;
        var avatar = world.GetAvatarState(AvatarAddress, getInventory: false, getWorldInformation: false, getQuestList: false);
        if (avatar is null || avatar.AgentAddress != signer)
        {
            throw Requirements.NoAvatar(addressesHex);
        }

        // The full amount is compared, fractions included: with 500 required, a stake of 499.99
        // fails, although the message shows only 499.
        if (world.GetStaked(signer) is var staked && staked < currency * required)
        {
            throw new InsufficientStakingException($"Current staking {staked.MajorUnit} is not enough: requires {required}");
        }

        // This must come before the board is loaded, because a new season has its board only once
        // OpenSeason has stored it.
        world = Season == latest.Season ? world : OpenSeason(world, context, config, latest);
        var board = world.GetBountyBoard(Season);
        board.AddOrUpdate(AvatarAddress, avatar.Name, Bounty);
        return world
            .TransferAsset(context, signer, AdventureBossModule.GetBountyPoolAddress(Season), Bounty)
            .SetBountyBoard(Season, board);
    }

    private void CheckBounty(IWorld world, Address signer, Currency currency, BigInteger minimum)
    {
        // The currency comes first, since the amounts compared below mean something only within
        // one currency.
        if (!Bounty.Currency.Equals(currency))
        {
            throw new InvalidCurrencyException(string.Empty);
        }

        // The minimum counts whole units and is itself enough: with a minimum of 100, exactly 100
        // passes.
        if (Bounty < currency * minimum)
        {
            throw new InvalidBountyException($"Given bounty {Bounty.MajorUnit}.{Bounty.MinorUnit} is less than {minimum}");
        }

        if (world.GetBalance(signer, currency) is var balance && balance < Bounty)
        {
            throw new InsufficientBalanceException($"{Bounty}", signer, balance);
        }
    }

    /// <summary>The running season until it ends, the next one when the rest after it is over.</summary>
    private bool IsOpen(SeasonInfo latest, long blockIndex) => Season >= 1 && (Season - latest.Season) switch
    {
        0 => blockIndex <= latest.EndBlockIndex,
        1 => blockIndex >= latest.NextStartBlockIndex,
        _ => false,
    };

    /// <summary>Opens the next season, with a boss that neither of the last two seasons had.</summary>
    private IWorld OpenSeason(IWorld world, IActionContext context, GameConfigState config, SeasonInfo latest)
    {
        var random = context.GetRandom();
        // Season 1 has no season before it, so the number 0 stands in and no older season is
        // looked up.
        var previousBossId = latest.Season > 1 ? world.GetSeasonInfo(latest.Season - 1).BossId : 0;
        // At most two bosses drop out, so the sheet needs rows for at least three different BossId
        // values to leave one to draw from.
        var bosses = world.GetSheet<AdventureBossSheet>().OrderedList!
            .Where(row => row.BossId != latest.BossId && row.BossId != previousBossId)
            .ToArray();
        var boss = bosses[random.Next(bosses.Length)];
        // The season starts at the block of this action, not at NextStartBlockIndex, so a late
        // first bounty moves the whole season back.
        var season = new SeasonInfo(
            Season, context.BlockIndex, config.AdventureBossActiveInterval, config.AdventureBossInactiveInterval) { BossId = boss.BossId };
        var bountyBoard = new BountyBoard(Season);
        var exploreBoard = new ExploreBoard(Season);
        // The reward sheets refer to boss.Id, while the season keeps boss.BossId; mixing the two
        // up would find the wrong row or none. The draws follow a fixed order of boss, bounty
        // reward and explore reward, and a change of order changes their results.
        bountyBoard.SetReward(
            world.GetSheet<AdventureBossWantedRewardSheet>().OrderedList!.First(row => row.AdventureBossId == boss.Id), random);
        exploreBoard.SetReward(
            world.GetSheet<AdventureBossContributionRewardSheet>().OrderedList!.First(row => row.AdventureBossId == boss.Id), random);
        // The season is stored twice, under its own number for GetSeasonInfo and as the latest
        // one. The empty explorer list is there for the first climb to fill.
        return world
            .SetSeasonInfo(season)
            .SetLatestAdventureBossSeason(season)
            .SetBountyBoard(Season, bountyBoard)
            .SetExploreBoard(Season, exploreBoard)
            .SetExplorerList(Season, new ExplorerList(Season));
    }
}
