namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>Counts seconds down, also below zero.</summary>
public sealed class TimerView : Component
{
    private Routine? _count;
    private int _time;

    public required Label TimeText { get; init; }

    /// <summary>Counts nothing by itself.</summary>
    public void Show() => SceneObject.SetActive(true);

    public void Show(int seconds)
    {
        _time = seconds;
        Show();
        _count?.Stop();
        _count = StartRoutine(Count());
    }

    public void Show(int minutes, int seconds) => Show((minutes * 60) + seconds);

    public void Show(int hours, int minutes, int seconds) => Show((hours * 60) + minutes, seconds);

    public void Show(TimeSpan timeSpan) => Show((int)Math.Round(timeSpan.TotalSeconds, MidpointRounding.AwayFromZero));

    public void Close(bool stopTimer)
    {
        if (stopTimer)
        {
            _count?.Stop();
        }

        SceneObject.SetActive(false);
    }

    private Co Count()
    {
        for (; ; _time--)
        {
            TimeText.Text = _time.Parted();
            yield return Wait.Seconds(1);
        }
    }
}
