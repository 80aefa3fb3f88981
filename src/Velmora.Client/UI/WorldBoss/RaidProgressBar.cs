namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

/// <summary>The waves of a raid; each wave that is won lights a star.</summary>
public sealed class RaidProgressBar : Component
{
    private int _bossId;
    private int _won;

    public required Label scoreText { get; init; }

    public required Image grade { get; init; }

    /// <summary>Two fills: the waves that are won, and behind them the present one.</summary>
    public required Bar slider { get; init; }

    public required Bar currentWaveSlider { get; init; }

    public required IReadOnlyList<Image> stars { get; init; }

    public void Clear(int bossId)
    {
        (_bossId, _won, slider.Value, currentWaveSlider.Value) = (bossId, 0, 0, 1f / stars.Count);
        UpdateScore(0);
        ShowStars();
    }

    public void CompleteWave()
    {
        _won = Math.Min(_won + 1, stars.Count);
        slider.FlowTo((float)_won / stars.Count);
        currentWaveSlider.FlowTo((_won + 1f) / stars.Count);
        ShowStars();
        stars[_won - 1].Transform.Punch(0.6f, 0.5f, 2);
        AudioController.instance.PlaySfx("sfx_reward_item");
    }

    public void UpdateScore(long score)
    {
        scoreText.Text = $"{score:N0}";
        grade.ShowGrade(WorldBossLook.RankOf(_bossId, score));
    }

    private void ShowStars()
    {
        for (var i = 0; i < stars.Count; i++)
        {
            stars[i].Sprite = Assets.Load<Sprite>(i < _won ? "icon/star" : "icon/star/empty");
        }
    }
}
