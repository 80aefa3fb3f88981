namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>The waves of a raid; each wave that is won lights a star.</summary>
public sealed class RaidProgressBar : Component
{
    private int _bossId;
    private int _won;

    public required Label ScoreText { get; init; }

    public required Image Grade { get; init; }

    /// <summary>Two fills: the waves that are won, and behind them the present one.</summary>
    public required Bar Slider { get; init; }

    public required Bar CurrentWaveSlider { get; init; }

    public required IReadOnlyList<Image> Stars { get; init; }

    /// <summary>Sparks at the end of the present wave, for each that is won.</summary>
    public required Burst Sparks { get; init; }

    /// <summary>One for each star, for the moment in which it is lit.</summary>
    public required IReadOnlyList<Burst> StarSparks { get; init; }

    public void Clear(int bossId)
    {
        _bossId = bossId;
        _won = 0;
        Slider.Value = 0;
        CurrentWaveSlider.Value = 1f / Stars.Count;
        UpdateScore(0);
        ShowStars();
    }

    public void CompleteWave()
    {
        _won = Math.Min(_won + 1, Stars.Count);
        var seconds = _won == Stars.Count ? 0.8f : 0.4f;
        Slider.FlowTo((float)_won / Stars.Count, seconds);
        CurrentWaveSlider.FlowTo((_won + 1f) / Stars.Count, seconds);
        ShowStars();
        Sparks.Play();
        StarSparks[_won - 1].Play();
        Stars[_won - 1].Transform.Punch(0.6f, 0.5f, 2);
        AudioController.Instance.PlaySfx(SfxCode.RewardItem);
    }

    public void UpdateScore(long score)
    {
        ScoreText.Text = score.Parted();
        Grade.ShowGrade(WorldBossLook.RankOf(_bossId, score));
    }

    private void ShowStars()
    {
        for (var i = 0; i < Stars.Count; i++)
        {
            Stars[i].Sprite = Assets.Load<Sprite>(i < _won ? "icon/star" : "icon/star/empty");
        }
    }
}
