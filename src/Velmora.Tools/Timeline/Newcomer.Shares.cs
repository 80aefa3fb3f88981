/*
 * Lays out coins as savings and bounties and claims what they, the bosses and the passes bring in.
 * The methods check the chain and then send one action through Do; TakePass differs, for there the
 * operator grants the items and Tell reports it. Save and TakeNewCoins share _paidOn, so the two
 * never both act on one day. PutUpBounty remembers its season in _bountyOf. TakeGrade and
 * TakeBossShare both find their record through RaiderOf.
 */
namespace Velmora.Tools.Timeline;

using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Guild;
using Velmora.Helper;
using Velmora.LocalNet.Services;
using Velmora.Model.AdventureBoss;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Network;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using static Velmora.Model.AdventureBoss.AdventureBossGameData;
using StageGate = Velmora.LiveAssets.GameConfig.RequiredStage;

/// <summary>What he lays out, and what is paid to him for it later.</summary>
internal sealed partial class Newcomer
{
    private const int Savings = 500;

    /// <summary>Seasons of passes are months; he plays once a day.</summary>
    private const int Month = 30;

    private readonly PassBooks _passes = new();
    /// <summary>
    /// The day of the last stake or share, and the season of the last bounty. Both are set before
    /// Do is called, so a try uses up the day or the season whatever Do answers.
    /// </summary>
    private long _paidOn, _bountyOf;

    /// <summary>
    /// Starts on day 4 at the earliest and only while nothing is staked. The stake is the fixed
    /// sum, not all he has: of 2000 coins 500 go in.
    /// </summary>
    private bool Save()
    {
        if (Stage < StageGate.TutorialEnd || Day <= 3 || Coins < Savings || World.GetStaked(_player).Sign > 0)
        {
            return false;
        }

        _realm.ShareNewCoins();
        _paidOn = Day;
        return Do("savings", Press, new Stake(Savings, _hero));
    }

    private bool TakeSavings() => World.TryGetStakeState(_player, out var stake) && _realm.Height >= stake.ClaimableBlockIndex
        && Do("interest", Press, new ClaimStakeReward(_hero));

    /// <summary>Once a day.</summary>
    private bool TakeNewCoins()
    {
        if (_paidOn == Day || World.GetStaked(_player).Sign == 0)
        {
            return false;
        }

        _paidOn = Day;
        _realm.ShareNewCoins();
        return Do("share of the new coins", Press, new ClaimReward());
    }

    /// <summary>A fifth of his money, once for each boss.</summary>
    private bool PutUpBounty()
    {
        var latest = World.GetLatestAdventureBossSeason();
        // The last block still belongs to the season: if season 4 ends at block 1000, block 1000
        // gives 4 and block 1001 gives 5.
        var season = _realm.Height <= latest.EndBlockIndex ? latest.Season : latest.Season + 1;
        var bounty = Coins / 5;
        // Only a coming season has to wait for its start block. Multiplying by Gold turns the
        // required amount into a currency value that can be compared with the stake.
        if (_bountyOf == season
            || (season > latest.Season && _realm.Height < latest.NextStartBlockIndex)
            || bounty < Config.AdventureBossMinBounty
            || World.GetStaked(_player)
                < Gold * Tables.Get<StakeRegularRewardSheet>()[Config.AdventureBossWantedRequiredStakingLevel].RequiredGold)
        {
            return false;
        }

        _bountyOf = season;
        return Do("bounty", Press, new Wanted { AvatarAddress = _hero, Season = (int)season, Bounty = Gold * bounty });
    }

    /// <summary>For what he put up, and for what he climbed.</summary>
    private bool TakeShares()
    {
        var latest = World.GetLatestAdventureBossSeason();
        return latest.Season > 0 && _realm.Height > latest.EndBlockIndex && HasShareOf(World.GetSeasonInfo(latest.Season))
            && Do("boss share", Press, new ClaimAdventureBossReward { AvatarAddress = _hero });
    }

    /// <summary>The window does not open for a share that brings nothing.</summary>
    private bool HasShareOf(SeasonInfo season)
    {
        // A trial run that sends nothing. The result of the first helper is passed into the
        // second, and either is skipped if he has no part in it.
        var bounties = World.GetBountyBoard(season.Season);
        var ratios = Tables.Get<AdventureBossQmzRewardRatioSheet>();
        ClaimableReward share = new(null, [], []);
        if (bounties.Investors.Find(investor => investor.AvatarAddress == _hero) is { } investor)
        {
            AdventureBossHelper.CollectWantedReward(share, Config, ratios, season, bounties, investor, _realm.Height, _hero, out share);
        }

        if (World.TryGetExplorer(season.Season, _hero, out var explorer))
        {
            AdventureBossHelper.CollectExploreReward(
                share, Config, ratios, season, bounties, World.GetExploreBoard(season.Season), explorer, _realm.Height, _hero,
                out share, out _);
        }

        return !share.IsEmpty();
    }

    /// <summary>
    /// Open during a season too, as soon as his high score ranks above the last rewarded rank: rank
    /// 3 against 2 claims, 3 against 3 does not. The search for the season relies on rows in order
    /// of their start.
    /// </summary>
    private bool TakeGrade()
    {
        var season = Tables.Get<WorldBossListSheet>().Values.LastOrDefault(row => row.StartedBlockIndex <= _realm.Height);
        return season is not null && RaiderOf(season) is { } raider
            && raider.LatestRewardRank
                < WorldBossHelper.CalculateRank(Tables.Get<WorldBossCharacterSheet>()[season.BossId], raider.HighScore)
            && Do("world boss grade", Press, new ClaimRaidReward { AvatarAddress = _hero });
    }

    /// <summary>Between the seasons.</summary>
    private bool TakeBossShare()
    {
        var season = Tables.Get<WorldBossListSheet>().Values.LastOrDefault(row => row.StartedBlockIndex <= _realm.Height);
        // Once the next row has started, it is the one found above, and the share of the season
        // before is no longer looked at.
        return season is not null
            && season.EndedBlockIndex < _realm.Height
            && RaiderOf(season) is { HasClaimedReward: false, TotalScore: > 0 }
            && Do("world boss share", Press, new ClaimWorldBossReward { AvatarAddress = _hero });
    }

    private bool TakePass()
    {
        if (Stage < StageGate.SeasonPass)
        {
            return false;
        }

        foreach (var type in Enum.GetValues<PassType>())
        {
            var pass = _passes.Note(_hero, type, PassSeason(type));
            if (pass.Waiting() is { Count: > 0 } rewards)
            {
                // The rewards were read before this call, and they are what is granted. The return
                // below leaves further passes to later calls.
                pass.Take();
                _realm.Do(Role.Operator, new GrantItems([(_hero, rewards)]));
                Tell($"{type}", Press);
                return true;
            }
        }

        return false;
    }

    private RaiderState? RaiderOf(WorldBossListSheet.Row season) =>
        World.TryGetLegacyState(Addresses.GetRaiderAddress(_hero, season.Id), out Tagvex.Types.List? stored) ? new(stored) : null;

    /// <summary>
    /// Whole division: days 0 to 29 give season 0, day 30 gives 1, day 65 gives 2. The world clear
    /// pass has one season without end.
    /// </summary>
    private int PassSeason(PassType type) => type is PassType.WorldClearPass ? 1 : (int)(Day / Month);
}
