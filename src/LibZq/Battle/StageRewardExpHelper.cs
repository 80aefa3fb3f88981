namespace Velmora.Battle;

/// <summary>The experience of a stage: the further it is above the character's level, the more.</summary>
public static class StageRewardExpHelper
{
    public const int DifferLowerLimit = -15;
    public const int DifferUpperLimit = 10;
    public const int RewardExpMin = 0;
    public const int RewardExpMax = 300;

    /// <summary>Stages of events have numbers above this and give experience of their own.</summary>
    internal const int LastStage = 10000000;

    /// <summary>By the level less the stage, from the lower limit to the upper.</summary>
    public static readonly IReadOnlyDictionary<int, int> CachedExp = new[]
    {
        RewardExpMax, 300, 300, 300, 250, 200, 150, 100, 80, 60, 50, 40, 30, 30, 15,
        15, 8, 4, 2, 1, 1, 1, 1, 1, 1, RewardExpMin,
    }.Index().ToDictionary(exp => exp.Index + DifferLowerLimit, exp => exp.Item);

    public static int GetExp(int characterLevel, int stageNumber) => stageNumber > LastStage
        ? 0
        : CachedExp[Math.Clamp(characterLevel - stageNumber, DifferLowerLimit, DifferUpperLimit)];
}
