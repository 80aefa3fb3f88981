namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>The tickets that are left in this round of the arena, and when the next ones come.</summary>
public sealed class ArenaTicketProgressBar : Component
{
    private IDisposable? _news;
    private bool _isPaused;

    public required Bar Slider { get; init; }

    public required Label SliderText { get; init; }

    /// <summary>Follows the tickets from now on.</summary>
    public void Show()
    {
        _isPaused = false;
        _news?.Dispose();
        _news = RxProps.ArenaTicketsProgress.Where(_ => !_isPaused).Subscribe(UpdateSliderAndText);
        SceneObject.SetActive(true);
    }

    public void Hide()
    {
        _news?.Dispose();
        SceneObject.SetActive(false);
    }

    public void Pause() => _isPaused = true;

    public void Resume() => _isPaused = false;

    public void ResumeOrShow()
    {
        if (_isPaused)
        {
            Resume();
        }
        else
        {
            Show();
        }
    }

    protected override void OnDiscarded() => _news?.Dispose();

    public void UpdateSliderAndText(RxProps.ArenaTicketProgress progress)
    {
        Slider.Value = progress.MaxTickets > 0 ? (float)progress.CurrentTickets / progress.MaxTickets : 0;
        SliderText.Text = L10nManager.Localize(
            "UI_ABOUT", progress.RemainTimespanToReset, progress.ProgressedBlockRange, progress.TotalBlockRange);
    }
}

public static class ArenaTicketProgressBars
{
    public static ArenaTicketProgressBar ArenaTickets(this Box box, At at)
    {
        var root = box.Add("ArenaTickets", at, 260, 44);
        root.Image(At.Left(0, 44, 44), "icon/arena");
        return root.With(new ArenaTicketProgressBar
        {
            Slider = root.Bar(At.Across(4, 16, 52, 0)), SliderText = root.Label(At.Along(0, 20, 52, 0), Look.Caption.At(14)),
        });
    }
}
