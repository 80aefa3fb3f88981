namespace Velmora.UI;

/// <summary>One band of levels, and what it is worth. The last one has no end.</summary>
public sealed record RuneLevelBonusTier(int LevelBonusMin, int? LevelBonusMax, int RewardMin, int? RewardMax);

public sealed class RuneLevelBonusEffectScroll : RectScroll<RuneLevelBonusTier, RuneLevelBonusEffectScroll.ContextModel>
{
    public sealed class ContextModel
    {
        /// <summary>The hero's present band.</summary>
        public RuneLevelBonusTier? CurrentModel { get; set; }
    }
}
