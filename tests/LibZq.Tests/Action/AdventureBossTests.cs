/*
 * Plays adventure boss seasons through their actions, from bounty over exploring, unlocking and
 * sweeping to the claim, and checks the reward arithmetic directly through AdventureBossHelper.
 * The action tests share _game, whose world and height move forward as actions are done, so the
 * order of statements matters. A bounty opens a season, and exploring, sweeping and unlocking need
 * one that is still running. Rewards can be claimed only after it has ended. The small factories
 * at the bottom build actions for the game's avatar, or for a second player where their name
 * starts with Others.
 */
namespace Velmora.Tests.Action;

using Libzarn.Action;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action.AdventureBoss;
using Velmora.Helper;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

using ClaimableReward = Velmora.Model.AdventureBoss.AdventureBossGameData.ClaimableReward;

public class AdventureBossTests
{
    private const int ApStone = 500000;
    /// <summary>
    /// The same number picks both the second player and that player's avatar.
    /// </summary>
    private const int Other = 102;
    /// <summary>
    /// Blocks from a season's start to the last one on which it still takes bounties; that last
    /// block is included.
    /// </summary>
    private const long Active = 1800;
    /// <summary>
    /// Blocks between that last one and the first on which the next season can open.
    /// </summary>
    private const long Rest = 900;
    /// <summary>
    /// Blocks after its end during which a season still pays out.
    /// </summary>
    private const long ClaimTime = 12600;

    private readonly Game _game = new Game(clearedStage: 3).AtLevel(600).Give(ApStone, 50);

    /// <summary>
    /// Both players get 1000 gold to spend and exactly the 50 staked that a bounty requires. The
    /// stake sits at an address derived from the player's, so giving it to the player directly
    /// would not count.
    /// </summary>
    public AdventureBossTests()
    {
        _game.World = _game.World.WithAvatar(Other).WithGold(101, 1000).WithGold(Other, 1000);
        _game.Give(Currencies.GuildGold * 50, StakeState.DeriveAddress(_game.Player));
        _game.Give(Currencies.GuildGold * 50, StakeState.DeriveAddress(GameWorld.Player(Other)));
    }

    [Fact]
    public void A_season_from_the_first_bounty_to_the_last_reward()
    {
        _game.Do(Bounty(1, 60));
        _game.World = _game.World.Run(OthersBounty(1, 40), GameWorld.Player(Other), _game.Height);
        var pool = AdventureBossModule.GetBountyPoolAddress(1);
        Assert.Equal(GameWorld.Gold * 100, _game.Balance(GameWorld.Gold, pool));

        // Five floors are open. Two unlocks and a sweep later, fifteen are open and ten were passed.
        var stones = _game.Count(ApStone);
        var runes = Runes(30001);
        // Five open floors cost five potions, one each. The dust is handed over here to pay for
        // the first unlock, which does not use gold.
        _game.Do(Explore()).Give(UnlockFloor.GoldenDustId, 5);
        Assert.Equal((5, 5, stones - 5), (Explorer().Floor, Explorer().MaxFloor, _game.Count(ApStone)));
        Assert.Equal("InvalidOperationException: Reached to locked floor. Unlock floor first.", _game.RefusalOf(Explore()));
        _game.Do(Unlock(useQmz: false));
        // The first unlock raised the limit from 5 to 10, but the next one wants floor 10 cleared
        // and the explorer still stands on 5.
        Assert.Equal("InvalidOperationException: You have to clear floor 10. Current floor is 5", _game.RefusalOf(Unlock(useQmz: true)));
        _game.Do(Explore()).Do(Unlock(useQmz: true));
        Assert.Equal((10, 15), (Explorer().Floor, Explorer().MaxFloor));
        // The second unlock was paid in gold, and its 2 went to the reward pool. They come back in
        // the sums after the season.
        Assert.Equal(GameWorld.Gold * 2, _game.Balance(GameWorld.Gold, Addresses.RewardPool));
        Assert.True(Runes(30001) > runes);
        var score = Explorer().Score;
        _game.Do(Sweep());
        // A sweep gains score without climbing. It costs one potion for each of the ten floors
        // passed, so 5 + 5 + 10 = 20 are gone.
        Assert.Equal((10, stones - 20), (Explorer().Floor, _game.Count(ApStone)));
        Assert.InRange(Explorer().Score, score + 10, score * 10);
        Assert.Equal((1, 20L, (long)Explorer().Score), (Board().ExplorerCount, Board().UsedApPotion, Board().TotalPoint));

        // This is the season's last block, so there is nothing to claim yet. One block later there
        // is.
        _game.Height += Active;
        Assert.EndsWith(" has no reward to receive.", _game.RefusalOf(Claim()));
        _game.Height++;

        // A stranger's coin in the pool must not keep the season from being settled.
        _game.Give(GameWorld.Gold * 1, pool);
        // The first claim after the end settles the season for everybody, so the raffle mail for
        // the game's avatar appears although the other player is the one claiming.
        _game.World = _game.World.Run(OthersClaim(), GameWorld.Player(Other), _game.Height);
        // 67 is the unlock fee of 2 plus the 65 left of the bounty of 100 once the explorers' 30
        // and the raffle's 5 are taken out. The stranger's coin is in none of these.
        Assert.Equal(GameWorld.Gold * 67, _game.Balance(GameWorld.Gold, Addresses.RewardPool));
        // 1000 less the bounty of 40. An investor who did not explore gets no gold back.
        Assert.Equal(GameWorld.Gold * 960, _game.Balance(GameWorld.Gold, GameWorld.Player(Other)));
        Assert.Equal(GameWorld.Gold * 5, Assert.Single(_game.State.MailBox.OfType<AdventureBossRaffleWinnerMail>()).Reward);

        var bounties = _game.World.GetBountyBoard(1);
        // Pins the random reward to one rune, so that the investor's payout can be checked as an
        // exact number. It has to happen before the player claims, since the claim reads this
        // board.
        bounties.RandomRewardItemId = null;
        bounties.RandomRewardFavId = 10002;
        _game.World = _game.World.SetBountyBoard(1, bounties);

        // The only explorer gets the explorers' 30 percent and the raffle's 5.
        _game.Do(Claim());
        Assert.Equal(GameWorld.Gold * (1000 - 60 - 2 + 35), _game.Balance(GameWorld.Gold));
        // The stranger's coin stays behind in the pool after both claims.
        Assert.Equal(GameWorld.Gold * 1, _game.Balance(GameWorld.Gold, pool));
        Assert.Equal(6, Runes(10002));
        Assert.EndsWith(" has no reward to receive.", _game.RefusalOf(Claim()));
    }

    [Fact]
    public void Seasons_open_and_close_by_the_block()
    {
        // Starting at block 10 puts the last block of season 1 at 10 + 1800 = 1810 and the first
        // of season 2 at 2710.
        _game.Height = 10;
        Assert.Equal("InvalidAdventureBossSeasonException: Given season 2 is not valid season.", _game.RefusalOf(Bounty(2, 30)));
        // Gold has two decimals, so the raw value 2999 is 29.99, the largest amount below the
        // minimum.
        Assert.Equal(
            "InvalidBountyException: Given bounty 29.99 is less than 30",
            _game.RefusalOf(Bounty(1, FungibleAssetValue.FromRawValue(GameWorld.Gold, 2999))));
        _game.Do(Bounty(1, 30));
        var end = 10 + Active;
        var next = 10 + Active + Rest;
        var bosses = new List<int> { _game.World.GetSeasonInfo(1).BossId };
        (long Block, int Season, bool Accepted)[] cases =
        [
            (end, 1, true), (end, 2, false), (end + 1, 1, false), (next - 1, 2, false), (next, 1, false), (next, 3, false), (next, 2, true),
        ];
        // Traced with the numbers above: 1810 still takes season 1 but not 2, 1811 and 2709 take
        // neither of those tried, and 2710 takes season 2 alone, neither the old season nor one
        // further ahead.
        foreach (var (block, season, accepted) in cases)
        {
            _game.Height = block;
            Assert.Equal(accepted, _game.RefusalOf(Bounty(season, 30)) == "accepted");
        }

        _game.Do(Bounty(2, 30)).Do(Bounty(2, 30)).Do(Bounty(2, 30));
        // The same investor may add to a season's bounty three times, and the fourth is refused.
        Assert.StartsWith("MaxInvestmentCountExceededException", _game.RefusalOf(Bounty(2, 30)));
        for (var season = 3; season < 12; season++)
        {
            // The previous season's boss is added before the check, so the list holds at least two
            // entries by season 3 and its last two are the bosses of the two seasons before. A
            // boss must not return within that span.
            bosses.Add(_game.World.GetSeasonInfo(season - 1).BossId);
            _game.Height = _game.World.GetLatestAdventureBossSeason().NextStartBlockIndex;
            _game.Do(Bounty(season, 30));
            Assert.DoesNotContain(_game.World.GetSeasonInfo(season).BossId, bosses[^2..]);
        }

        // Of all those seasons only the ones that ended not too long ago still pay.
        var claimed = _game.Height;
        // A claim names no season and covers all that are still payable. Season 11 is running and
        // opened at 27010. Season 5 ended at 12610, which is 14400 blocks back and too old, while
        // season 6 ended at 15310, 11700 back, and still pays. So 6 to 10 are marked claimed and 1
        // to 5 are not.
        _game.Do(Claim());
        Assert.All(Enumerable.Range(1, 10), season => Assert.Equal(
            _game.World.GetSeasonInfo(season).EndBlockIndex + ClaimTime >= claimed,
            _game.World.GetBountyBoard(season).Investors[0].Claimed));
    }

    [Fact]
    public void Refusals_in_the_order_of_the_checks()
    {
        var stranger = GameWorld.Player(7);
        // With gold in hand, the stranger's bounty is refused for the avatar and not for the
        // balance.
        _game.Give(GameWorld.Gold * 100, stranger);
        (string Refusal, IAction Action, Address? Signer)[] cases =
        [
            ("InvalidCurrencyException: ", Bounty(1, Currencies.Crystal * 1), null),
            ("InsufficientBalanceException: 2000 QMZ", Bounty(1, 2000), null),
            ("InvalidAddressException", Bounty(1, 30), stranger),
            ("InvalidAdventureBossSeasonException: Given season 1 is not current season: 0", Explore(), null),
            ("InvalidAdventureBossSeasonException: Given season 1 is not current season: 0", Sweep(), null),
            ("InvalidAdventureBossSeasonException: Given season 1 is not current season 0", Unlock(true), null),
            ("InvalidActionFieldException: [sweep_adventure_boss]", Sweep(), stranger),
            ("InvalidActionFieldException: [unlock_floor]", Unlock(true), stranger),
            ("InvalidActionFieldException: [claim_adventure_boss_reward]", Claim(), stranger),
        ];
        // Only beginnings are compared. The wording for a wrong season differs between the
        // actions: unlocking has no colon before the 0, exploring and sweeping do.
        Assert.All(cases, c => Assert.StartsWith(c.Refusal, _game.RefusalOf(c.Action, c.Signer)));
        // This player owns an avatar and enough gold but has no stake, so the check on staking is
        // the one that answers.
        _game.World = _game.World.WithAvatar(103).WithGold(103, 100);
        var unsaved = Bounty(1, 30);
        unsaved.AvatarAddress = GameWorld.Avatar(103);
        Assert.Equal(
            "InsufficientStakingException: Current staking 0 is not enough: requires 50", _game.RefusalOf(unsaved, GameWorld.Player(103)));

        // From here a season is open, so the checks behind the season check can be reached.
        _game.Do(Bounty(1, 30));
        Assert.StartsWith("FailedLoadStateException: [", _game.RefusalOf(Explore(), stranger));
        Assert.Equal("InvalidOperationException: Cannot sweep without cleared stage.", _game.RefusalOf(Sweep()));
        // The food is in the bag but locked until block 99, which is later than the current
        // height.
        _game.Give(ItemFactory.CreateItemUsable(Game.Tables.Get<ConsumableItemSheet>()[250101], new Guid(1, 0, 0, new byte[8]), 99));
        var hungry = Explore();
        hungry.Foods = [new Guid(1, 0, 0, new byte[8])];
        Assert.Equal("RequiredBlockIndexException: Food / unlock on 99", _game.RefusalOf(hungry));
        // None of the refused attempts registered an explorer, so there is still nobody to unlock
        // a floor for.
        Assert.Equal($"FailedLoadStateException: No Explorer {_game.Avatar} found.", _game.RefusalOf(Unlock(true)));
        _game.Give(Currencies.GuildGold * 49, StakeState.DeriveAddress(stranger));
        _game.Height += Active + 1;
        Assert.Equal($"InvalidSeasonException: Season finished at block {Active + 1}.", _game.RefusalOf(Explore()));
    }

    /// <summary>The operator has patched the terms of new stakes, and not the table that older programs read.</summary>
    [Fact]
    public void A_bounty_needs_the_stake_that_the_policy_in_force_asks_for()
    {
        // The address is looked up through the policy sheet, so the patched table is the one the
        // policy points to. Its first level now asks for 51: the 50 from the constructor fall
        // short, and one more is enough.
        _game.World = _game.World.SetLegacyState(
            Addresses.GetSheetAddress(_game.World.GetSheet<StakePolicySheet>().StakeRegularRewardSheetValue),
            (Text)"Level,RequiredGold,ItemId,Rate,RewardType,CurrencyTicker,CurrencyDecimalPlaces,DecimalRate,Tradable\n1,51,500000,800,Item,,,800,False");
        Assert.Equal("InsufficientStakingException: Current staking 50 is not enough: requires 51", _game.RefusalOf(Bounty(1, 30)));
        _game.Give(Currencies.GuildGold * 1, StakeState.DeriveAddress(_game.Player)).Do(Bounty(1, 30));
    }

    /// <summary>A fight that is lost still costs its potion; without potions there is no fight.</summary>
    [Fact]
    public void Potions_are_paid_floor_by_floor()
    {
        _game.Do(Bounty(1, 30));
        var stones = _game.Count(ApStone);
        var bag = _game.Bag;
        // Removes all potions, so that the counts below start from zero.
        bag.RemoveMaterial(ApStone, 0, stones);
        _game.World = _game.World.SetInventory(_game.Avatar, bag);

        // The raffle is among those who fight
        _game.Do(Explore());
        // Exploring without potions goes through but must not enter the avatar in the explorer
        // list.
        Assert.Empty(_game.World.GetExplorerList(1).Explorers);

        // Two potions buy two floors, and the run ends there although five are open.
        _game.Give(ApStone, 2).Do(Explore());
        Assert.Single(_game.World.GetExplorerList(1).Explorers);
        Assert.Equal((2, 2, 0), (Explorer().Floor, Explorer().UsedApPotion, _game.Count(ApStone)));

        // At level 1 the fight for floor 3 is lost. It costs one potion, which makes 3 used and 9
        // left, and the run stops there, so the floor stays 2.
        _game.AtLevel(1).Give(ApStone, 10).Do(Explore());
        Assert.Equal((2, 3, 9), (Explorer().Floor, Explorer().UsedApPotion, _game.Count(ApStone)));
    }

    [Fact]
    public void Shares_of_investors_and_explorers()
    {
        var ratios = new AdventureBossQmzRewardRatioSheet();
        ratios.Set("ItemId,Ratio\n600201,0.5");
        var a = GameWorld.Avatar(1);
        var b = GameWorld.Avatar(2);
        var gold = GameWorld.Gold;
        var bounties = new BountyBoard(1) { FixedRewardItemId = 600201, RandomRewardFavId = 10001 };
        bounties.AddOrUpdate(a, "A", gold * 60);
        bounties.AddOrUpdate(b, "B", gold * 40);
        // The payout is not proportional to the bounty: 40 against 60 earns exactly half, 56 of
        // 112 and 6 of 12.
        Assert.Equal((112, 12), Invested(a));
        Assert.Equal((56, 6), Invested(b));
        // The 20 is added to b's earlier 40, so both stand at 60 and must earn the same.
        bounties.AddOrUpdate(b, "B", gold * 20);
        Assert.Equal(Invested(a), Invested(b));

        bounties = new BountyBoard(1);
        bounties.AddOrUpdate(a, "A", gold * 100);
        var board = new ExploreBoard(1) { TotalPoint = 120, UsedApPotion = 400, FixedRewardItemId = 600201 };
        // The explorers' part of the 100 gold is 30. A score of 30 out of 120 is a quarter of it,
        // 7.5 gold or 750 raw.
        Assert.Equal((FungibleAssetValue.FromRawValue(gold, 750), 50), Explored(30));
        board.TotalPoint = 100000;
        board.UsedApPotion = 0;
        // 300 out of 100000 would be 0.09 gold and is dropped to nothing, whereas 334 gives 0.1002
        // and pays 0.10. With no potions used there are no items either.
        Assert.Equal((gold * 0, 0), Explored(300));
        Assert.Equal((FungibleAssetValue.FromRawValue(gold, 10), 0), Explored(334));

        (int Fixed, int Random) Invested(Address avatar)
        {
            var reward = AdventureBossHelper.CalculateWantedReward(new(null, [], []), bounties, avatar, ratios, 2, out _);
            return (reward.ItemReward[600201], reward.FavReward[10001]);
        }

        (FungibleAssetValue Gold, int Items) Explored(int score)
        {
            var reward = AdventureBossHelper.CalculateExploreReward(
                new ClaimableReward(null, [], []),
                bounties,
                board,
                new Explorer(b, "B") { Score = score },
                b,
                ratios,
                0.25m,
                2,
                isReal: true,
                out var gold);
            // Items may be missing from the result when none were earned, so a default is read
            // here, unlike for investors, where both rewards must be present.
            return (gold, reward.ItemReward.GetValueOrDefault(600201));
        }
    }

    /// <summary>
    /// The upper bound is five times the amount, the lower bound a flat 1: tenfold 3 is cut from 30
    /// to 15, and 3 - 9 = -6 is raised to 1. An amount of 0 stays 0 and is not lifted to 1.
    /// </summary>
    [Theory]
    [InlineData("MUL,10", 3, 15)]
    [InlineData("ADD,-9", 3, 1)]
    [InlineData("MUL,2", 10, 20)]
    [InlineData("MUL,2", 0, 0)]
    public void Boosts_stay_between_one_and_five_times_the_amount(string boost, int amount, int boosted)
    {
        var sheet = new BoostScheduleSheet();
        // The row is handed to the helper directly and without a height, so its block range plays
        // no part here.
        sheet.Set($"id,target,target_id,op,value,start_block,end_block\n1,ADVENTURE_BOSS_FLOOR_REWARD,*,{boost},0,10");
        var reward = new AdventureBossSheet.RewardAmountData("Crystal", 0, amount);
        Assert.Equal(boosted, AdventureBossHelper.ApplyRewardBoost(reward, sheet[1]).Amount);
    }

    /// <summary>
    /// The runes belong to the avatar's address, not to the player's.
    /// </summary>
    private int Runes(int id) =>
        (int)_game.Balance(RuneHelper.ToCurrency(Game.Tables.Get<RuneSheet>()[id]), _game.Avatar).RawValue;

    private Explorer Explorer() => _game.World.GetExplorer(1, _game.Avatar);

    private ExploreBoard Board() => _game.World.GetExploreBoard(1);

    private Wanted Bounty(int season, int gold) => Bounty(season, GameWorld.Gold * gold);

    private Wanted Bounty(int season, FungibleAssetValue bounty) =>
        new() { Season = season, Bounty = bounty, AvatarAddress = _game.Avatar };

    private static Wanted OthersBounty(int season, int gold) =>
        new() { Season = season, Bounty = GameWorld.Gold * gold, AvatarAddress = GameWorld.Avatar(Other) };

    /// <summary>
    /// Season is fixed at 1, so this serves only tests that explore the first season, including the
    /// attempt after it has ended.
    /// </summary>
    private ExploreAdventureBoss Explore() => new() { Season = 1, AvatarAddress = _game.Avatar };

    private SweepAdventureBoss Sweep() => new() { Season = 1, AvatarAddress = _game.Avatar };

    private UnlockFloor Unlock(bool useQmz) => new() { Season = 1, AvatarAddress = _game.Avatar, UseQmz = useQmz };

    private ClaimAdventureBossReward Claim() => new() { AvatarAddress = _game.Avatar };

    private static ClaimAdventureBossReward OthersClaim() => new() { AvatarAddress = GameWorld.Avatar(Other) };
}
