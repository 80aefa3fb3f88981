namespace Velmora.UI;

using Velmora.Engine;

public sealed class RuneLevelBonusEffectCell : Component
{
    public required Label bonusText { get; init; }

    public required Label rewardText { get; init; }

    /// <summary>The hero stands here.</summary>
    public required SceneObject focusObject { get; init; }
}
