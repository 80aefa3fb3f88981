namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossGradeRewardItem : Component
{
    public required Label ScoreText { get; init; }

    public required Label RuneCountText { get; init; }

    public required Label CrystalCountText { get; init; }

    public required Label CircleCountText { get; init; }

    /// <summary>Marks a reward that was claimed.</summary>
    public required SceneObject Received { get; init; }

    /// <summary>Marks a reward that can be claimed.</summary>
    public required SceneObject Active { get; init; }

    public void Set(long score, int runeCount, int crystalCount, int circleCount)
    {
        ScoreText.Text = $"{score:N0}";
        RuneCountText.Text = $"{runeCount:N0}";
        CrystalCountText.Text = $"{crystalCount:N0}";
        CircleCountText.Text = $"{circleCount:N0}";
    }
}
