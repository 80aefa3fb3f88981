/*
 * Holds the rules of arena rounds as pure functions over sheet rows, scores and block indexes,
 * without reading or writing the world state. The score limit tables are passed to the
 * ValidateScoreDifference methods, which differ in how they treat an arena type that is missing
 * from the table. Fees and ticket prices share Hundredth, and the two public GetScores methods
 * share one private method that takes the score formula.
 */
namespace Velmora.Arena;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Arena;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Who may take part in a round of the arena, what it costs and what it gives.</summary>
public static class ArenaHelper
{
    /// <summary>How far above and below its own score a character may look for opponents. What is not listed has no limits.</summary>
    public static readonly IReadOnlyDictionary<ArenaType, (int Upper, int Lower)> ScoreLimits = new Dictionary<ArenaType, (int, int)>
    {
        // With a score of 1000, opponents from 900 to 1200 are allowed.
        [ArenaType.Season] = (200, -100),
        [ArenaType.Championship] = (200, -100),
    };

    public static readonly IReadOnlyDictionary<ArenaType, (int Upper, int Lower)> ScoreLimitsV3 = new Dictionary<ArenaType, (int, int)>
    {
        [ArenaType.Season] = (100, -100),
        [ArenaType.Championship] = (100, -100),
    };

    public static readonly IReadOnlyDictionary<ArenaType, (int Upper, int Lower)> ScoreLimitsV2 = new Dictionary<ArenaType, (int, int)>
    {
        // OffSeason has to be listed here when the table is used with ValidateScoreDifferenceV2,
        // which refuses types it does not find.
        [ArenaType.OffSeason] = (100, -100),
        [ArenaType.Season] = (100, -100),
        [ArenaType.Championship] = (100, -100),
    };

    /// <summary>
    /// The same object as ScoreLimitsV3. Static fields are set in the order they are written, so
    /// this line must stay below that one or it would hold null.
    /// </summary>
    public static readonly IReadOnlyDictionary<ArenaType, (int Upper, int Lower)> ScoreLimitsV1 = ScoreLimitsV3;

    /// <summary>The blocks of a round for each ticket that can be bought in it.</summary>
    private const int BlocksPerTicket = 1260;

    /// <summary>Where the fees of a round go.</summary>
    public static Address DeriveArenaAddress(int championshipId, int round) => Addresses.Arena.Derive($"_{championshipId}_{round}");

    /// <summary>The medals of the seasons; seasons that share a medal count it each.</summary>
    public static int GetMedalTotalCount(ArenaSheet.Row row, AvatarState avatarState) => row.Round
        .Where(round => round is { MedalId: not 0, ArenaType: ArenaType.Season })
        .Sum(round => avatarState.Inventory.TryGetItem(round.MedalId, out var entry) ? entry.Count : 0);

    /// <summary>Half price before the round opens.</summary>
    public static FungibleAssetValue GetEntranceFee(ArenaSheet.RoundData roundData, long currentBlockIndex, int avatarLevel)
    {
        var fee = CrystalCalculator.CalculateEntranceFee(avatarLevel, roundData.EntranceFee);
        // Divides before it multiplies, so what does not fill a hundredth is lost: 250 of the
        // smallest units give 2 * 50 = 100, not 125. Another order of the steps would change the
        // fee.
        return roundData.IsTheRoundOpened(currentBlockIndex) ? fee : Hundredth(fee) * 50;
    }

    /// <summary>
    /// An arena type without limits accepts any opponent.
    /// </summary>
    public static bool ValidateScoreDifference(
        IReadOnlyDictionary<ArenaType, (int Upper, int Lower)> scoreLimits, ArenaType arenaType, int myScore, int enemyScore) =>
        !scoreLimits.TryGetValue(arenaType, out var limits) || IsWithin(limits, myScore, enemyScore);

    /// <summary>
    /// An arena type without limits accepts no opponent, the reverse of ValidateScoreDifference.
    /// </summary>
    public static bool ValidateScoreDifferenceV2(
        IReadOnlyDictionary<ArenaType, (int Upper, int Lower)> scoreLimits, ArenaType arenaType, int myScore, int enemyScore) =>
        scoreLimits.TryGetValue(arenaType, out var limits) && IsWithin(limits, myScore, enemyScore);

    /// <summary>
    /// The off-season test comes first because the table may lack that type; for any other missing
    /// type the lookup throws.
    /// </summary>
    public static bool ValidateScoreDifferenceV1(
        IReadOnlyDictionary<ArenaType, (int Upper, int Lower)> scoreLimits, ArenaType arenaType, int myScore, int enemyScore) =>
        arenaType is ArenaType.OffSeason || IsWithin(scoreLimits[arenaType], myScore, enemyScore);

    /// <summary>
    /// Counts the full intervals since the round began: start 1000, now 1250 and interval 100 give
    /// 2. An interval below 1 means no resets and also avoids a division by zero.
    /// </summary>
    public static int GetCurrentTicketResetCount(long currentBlockIndex, long roundStartBlockIndex, int interval) =>
        interval < 1 ? 0 : (int)((currentBlockIndex - roundStartBlockIndex) / interval);

    public static (int MyWinScore, int MyDefeatScore, int EnemyDefeatScore) GetScores(int myScore, int enemyScore) =>
        GetScores(ArenaScoreHelper.GetScore, myScore, enemyScore);

    public static (int MyWinScore, int MyDefeatScore, int EnemyDefeatScore) GetScoresV1(int myScore, int enemyScore) =>
        GetScores(ArenaScoreHelper.GetScoreV4, myScore, enemyScore);

    /// <summary>
    /// The first arm that fits wins, so they must stay in falling order. A score of exactly 1000
    /// gives 1, and 1001 gives 2.
    /// </summary>
    public static int GetRewardCount(int score) => score switch
    {
        >= 1800 => 6,
        >= 1400 => 5,
        >= 1200 => 4,
        >= 1100 => 3,
        > 1000 => 2,
        _ => 1,
    };

    /// <summary>The sheet's prices are hundredths; every ticket bought in the round makes the next one dearer.</summary>
    public static FungibleAssetValue GetTicketPrice(ArenaSheet.RoundData roundData, ArenaInformation arenaInformation, Currency currency) =>
        Hundredth(currency * roundData.TicketPrice) +
        (Hundredth(currency * roundData.AdditionalTicketPrice) * arenaInformation.PurchasedTicketCount);

    /// <summary>
    /// Both end blocks belong to the round, hence the + 1: blocks 1 to 2520 allow 2520 / 1260 = 2
    /// tickets, and a round shorter than 1260 blocks allows none.
    /// </summary>
    public static long GetMaxPurchasedTicketCount(ArenaSheet.RoundData roundData) =>
        (roundData.EndBlockIndex - roundData.StartBlockIndex + 1) / BlocksPerTicket;

    private static FungibleAssetValue Hundredth(FungibleAssetValue value) => value.DivRem(100, out _);

    /// <summary>
    /// Both limits are included, and Lower is a negative number: with -100, an enemy 100 points
    /// below passes and one 101 below does not.
    /// </summary>
    private static bool IsWithin((int Upper, int Lower) limits, int myScore, int enemyScore) =>
        enemyScore - myScore <= limits.Upper && enemyScore - myScore >= limits.Lower;

    private static (int MyWinScore, int MyDefeatScore, int EnemyDefeatScore) GetScores(
        Func<int, int, BattleLog.Result, (int Challenger, int Defender)> getScore, int myScore, int enemyScore)
    {
        var (win, enemyDefeat) = getScore(myScore, enemyScore, BattleLog.Result.Win);
        // The formula runs a second time for a defeat, and only the challenger's part of that
        // result is used.
        return (win, getScore(myScore, enemyScore, BattleLog.Result.Lose).Challenger, enemyDefeat);
    }
}
