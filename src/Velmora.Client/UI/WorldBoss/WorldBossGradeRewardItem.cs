namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossGradeRewardItem : Component
{
    public required Label scoreText { get; init; }

    public required Label runeCountText { get; init; }

    public required Label crystalCountText { get; init; }

    public required Label circleCountText { get; init; }

    public required SceneObject received { get; init; }

    public required SceneObject active { get; init; }
}
