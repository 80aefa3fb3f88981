namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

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
        ScoreText.Text = score.Parted();
        RuneCountText.Text = runeCount.Parted();
        CrystalCountText.Text = crystalCount.Parted();
        CircleCountText.Text = circleCount.Parted();
    }
}
