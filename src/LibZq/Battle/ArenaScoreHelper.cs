/*
 * Turns two arena scores and a result into the points that each side gains or loses. The public
 * methods differ in the table they pass on and in what they return: the two oldest give the
 * challenger's change alone, the others give both. They end in Look, which finds the row and picks
 * the columns for the result. Except in GetScoreV1, a negative score on either side makes both
 * changes 0.
 */
namespace Velmora.Battle;

using Velmora.Model.BattleStatus;

/// <summary>
/// What a fight of the arena does to the scores. The tables go by the challenger's score less the defender's: the first row
/// counts whose bound is above it.
/// </summary>
public static class ArenaScoreHelper
{
    public const int DEFAULT_WIN_POINT = 1;
    public const int DEFAULT_LOSE_POINT = -1;
    public const int DifferLowerLimit = -1000;
    public const int DifferUpperLimit = 1000;
    public const int WinScoreMin = 1;
    public const int WinScoreMax = 60;
    /// <summary>
    /// Min and Max go by the size of the loss, not by numeric order: -5 is the mildest and -30 the
    /// harshest.
    /// </summary>
    public const int LoseScoreMin = -5;
    public const int LoseScoreMax = -30;

    /// <summary>
    /// Rows must stay in ascending order of Bound, because the first match wins. A difference of
    /// -150 meets the row of -100 and gives 20 for a win; one of exactly 100 is not below 100, so
    /// it falls to the row of 200 and gives 16.
    /// </summary>
    private static readonly (int Bound, int Win, int Lose, int DefenderLose)[] CachedScore =
    [
        (-200, 20, -1, -1),
        (-100, 20, -1, -1),
        (0, 20, -1, -1),
        (100, 18, -1, -1),
        (200, 16, -1, -1),
        (int.MaxValue, DEFAULT_WIN_POINT, DEFAULT_LOSE_POINT, 0),
    ];

    /// <summary>
    /// Differs from CachedScore only for challengers more than 100 points behind: they win 22 or 24
    /// instead of 20, and lose 2 or 3 instead of 1.
    /// </summary>
    private static readonly (int Bound, int Win, int Lose, int DefenderLose)[] CachedScoreV4 =
    [
        (-200, 24, -3, -1),
        (-100, 22, -2, -1),
        (0, 20, -1, -1),
        (100, 18, -1, -1),
        (200, 16, -1, -1),
        (int.MaxValue, DEFAULT_WIN_POINT, DEFAULT_LOSE_POINT, 0),
    ];

    /// <summary>
    /// The defender's loss shrinks as the challenger's lead grows: 2 below -300, 1 up to a
    /// difference of 99, and nothing from 100 on.
    /// </summary>
    private static readonly (int Bound, int Win, int Lose, int DefenderLose)[] CachedScoreV3 =
    [
        (-500, 60, -5, -2),
        (-400, 45, -5, -2),
        (-300, 35, -3, -2),
        (-200, 25, -2, -1),
        (-100, 22, -2, -1),
        (0, 20, -1, -1),
        (100, 15, -2, -1),
        (200, 10, -2, 0),
        (300, 8, -5, 0),
        (400, 4, -5, 0),
        (500, 2, -5, 0),
        (int.MaxValue, WinScoreMin, LoseScoreMin, 0),
    ];

    /// <summary>
    /// The defender's column is 0 throughout, as GetScoreV2 returns the challenger's change alone.
    /// </summary>
    private static readonly (int Bound, int Win, int Lose, int DefenderLose)[] CachedScoreV2 =
    [
        (-500, 60, -5, 0),
        (-400, 50, -5, 0),
        (-300, 40, -6, 0),
        (-200, 30, -6, 0),
        (-100, 25, -8, 0),
        (0, 20, -8, 0),
        (100, 15, -10, 0),
        (200, 15, -10, 0),
        (300, 8, -20, 0),
        (400, 4, -25, 0),
        (500, 2, -30, 0),
        (int.MaxValue, WinScoreMin, LoseScoreMax, 0),
    ];

    /// <summary>Whoever challenges someone better gets the most, however much better that one is.</summary>
    private static readonly (int Bound, int Win, int Lose, int DefenderLose)[] CachedScoreV1 =
    [
        (0, WinScoreMax, LoseScoreMin, 0),
        (100, 15, -10, 0),
        (200, 8, -10, 0),
        (300, 4, -20, 0),
        (400, 2, -25, 0),
        (int.MaxValue, WinScoreMin, LoseScoreMax, 0),
    ];

    public static (int ChallengerScoreDelta, int DefenderScoreDelta) GetScore(
        int challengerScore, int defenderScore, BattleLog.Result result) => GetScore(CachedScore, challengerScore, defenderScore, result);

    public static (int ChallengerScoreDelta, int DefenderScoreDelta) GetScoreV4(
        int challengerScore, int defenderScore, BattleLog.Result result) => GetScore(CachedScoreV4, challengerScore, defenderScore, result);

    public static (int ChallengerScoreDelta, int DefenderScoreDelta) GetScoreV3(
        int challengerScore, int defenderScore, BattleLog.Result result) => GetScore(CachedScoreV3, challengerScore, defenderScore, result);

    public static int GetScoreV2(int challengerScore, int defenderScore, BattleLog.Result result) =>
        GetScore(CachedScoreV2, challengerScore, defenderScore, result).Challenger;

    /// <summary>
    /// Calls Look directly and so skips the check for negative scores: -10 against 50 is looked up
    /// as -60 and wins 60.
    /// </summary>
    public static int GetScoreV1(int challengerScore, int defenderScore, BattleLog.Result result) =>
        Look(CachedScoreV1, challengerScore - defenderScore, result).Challenger;

    /// <summary>
    /// A negative score on either side leaves both scores as they are, whatever the result.
    /// </summary>
    private static (int Challenger, int Defender) GetScore(
        (int Bound, int Win, int Lose, int DefenderLose)[] table, int challengerScore, int defenderScore, BattleLog.Result result) =>
        challengerScore < 0 || defenderScore < 0 ? (0, 0) : Look(table, challengerScore - defenderScore, result);

    private static (int Challenger, int Defender) Look(
        (int Bound, int Win, int Lose, int DefenderLose)[] table, int difference, BattleLog.Result result)
    {
        // Find gives a row of zeros when nothing matches, so a table needs its last bound of
        // int.MaxValue to catch large differences.
        var row = Array.Find(table, row => difference < row.Bound);
        // The defender loses points only when the challenger wins and gains none for holding out.
        // A result that is neither Win nor Lose moves nothing.
        return result switch
        {
            BattleLog.Result.Win => (row.Win, row.DefenderLose),
            BattleLog.Result.Lose => (row.Lose, 0),
            _ => (0, 0),
        };
    }
}
