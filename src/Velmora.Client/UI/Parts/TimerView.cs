namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>Counts seconds down, and stays at zero.</summary>
public sealed class TimerView : Component
{
    private Routine? _count;
    private int _time;

    public required Label TimeText { get; init; }

    /// <summary>Goes on with the seconds that are left.</summary>
    public void Show()
    {
        SceneObject.SetActive(true);
        _count?.Stop();
        _count = StartRoutine(Count());
    }

    public void Show(int seconds)
    {
        _time = seconds;
        Show();
    }

    public void Show(int minutes, int seconds) => Show((minutes * 60) + seconds);

    public void Show(int hours, int minutes, int seconds) => Show((hours * 60) + minutes, seconds);

    public void Show(TimeSpan timeSpan) => Show((int)timeSpan.TotalSeconds);

    /// <param name="stopTimer">Whether the seconds that are left are forgotten.</param>
    public void Close(bool stopTimer)
    {
        _count?.Stop();
        _time = stopTimer ? 0 : _time;
        SceneObject.SetActive(false);
    }

    private Co Count()
    {
        for (; ; _time--)
        {
            TimeText.Text = _time.Parted();
            if (_time <= 0)
            {
                yield break;
            }

            yield return Wait.Seconds(1);
        }
    }
}
