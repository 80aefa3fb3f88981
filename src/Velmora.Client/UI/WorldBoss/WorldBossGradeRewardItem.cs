namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossGradeRewardItem : Component
{
    public required Label scoreText { get; init; }

    public required Label runeCountText { get; init; }

    public required Label crystalCountText { get; init; }

    public required Label circleCountText { get; init; }

    /// <summary>Marks a reward that was claimed.</summary>
    public required SceneObject received { get; init; }

    /// <summary>Marks a reward that can be claimed.</summary>
    public required SceneObject active { get; init; }

    public void Set(long score, int runeCount, int crystalCount, int circleCount) =>
        (scoreText.Text, runeCountText.Text, crystalCountText.Text, circleCountText.Text) =
            ($"{score:N0}", $"{runeCount:N0}", $"{crystalCount:N0}", $"{circleCount:N0}");
}
