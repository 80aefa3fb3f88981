namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>Lets a text that is wider than its window roll through it. One that fits stands still.</summary>
public sealed class MaskedRectTransformXRoller : Component
{
    private Routine? _roll;

    /// <summary>Where the roll rests for a while: at the beginning, the middle or the end of the text.</summary>
    public enum PauseTiming
    {
        Left,
        Middle,
        Right,
    }

    public required Label Content { get; init; }

    /// <summary>Whether the text leaves at the left and comes in again at the right. Else it jumps back to its beginning.</summary>
    public bool IsInfiniteScroll { get; init; }

    /// <summary>How far the text has come at each share of a pass.</summary>
    public Curve Curve { get; init; } = new();

    public float StartDelay { get; init; } = 1.5f;

    public float EndDelay { get; init; } = 1.5f;

    /// <summary>The seconds of one pass, unless the length of the text decides.</summary>
    public float TargetAnimationTime { get; init; } = 2;

    /// <summary>Seconds for each character; 0 when each pass takes as long as any other.</summary>
    public float AnimationSpeed { get; init; }

    public PauseTiming Pause { get; init; }

    public float PauseTime { get; init; }

    /// <summary>Only a chosen text rolls.</summary>
    public ReactiveValue<bool> IsSelected { get; } = new(true);

    public void SetText(string text)
    {
        Content.Text = text;
        Begin();
    }

    /// <summary>Ends the roll. The text stands at its beginning again.</summary>
    public void KillTween()
    {
        _roll?.Stop();
        Place(0);
    }

    protected override void OnActivated() => OwnWhileActive(IsSelected.Subscribe(isSelected =>
    {
        if (isSelected)
        {
            Begin();
        }
        else
        {
            KillTween();
        }
    }));

    protected override void OnDeactivated() => KillTween();

    private void Begin()
    {
        KillTween();
        if (IsActive && IsSelected.Value)
        {
            _roll = StartRoutine(Roll());
        }
    }

    private Co Roll()
    {
        yield return null; // the window has its width only now
        var window = Rect.Size.X;
        var text = Content.PreferredSize().X;
        if (text <= window)
        {
            yield break;
        }

        var end = window - text;
        var rest = end * (int)Pause / 2;
        var seconds = AnimationSpeed > 0 ? AnimationSpeed * Content.PlainText.Length : TargetAnimationTime;
        for (var from = 0f; ; from = IsInfiniteScroll ? window : 0)
        {
            var to = IsInfiniteScroll ? -text : end;
            var hasPaused = PauseTime <= 0;
            Place(from);
            yield return Wait.Seconds(StartDelay);
            for (var time = 0f; time < seconds; time += Clock.Delta)
            {
                var x = from + ((to - from) * Math.Clamp(Curve.At(time / seconds), 0, 1));
                Place(x);
                if (!hasPaused && x <= rest)
                {
                    hasPaused = true;
                    yield return Wait.Seconds(PauseTime);
                }

                yield return null;
            }

            Place(to);
            yield return Wait.Seconds(IsInfiniteScroll ? 0 : EndDelay);
        }
    }

    private void Place(float x) => Content.Rect.AnchoredPosition = Content.Rect.AnchoredPosition with { X = x };
}

public static class Rollers
{
    /// <summary>A line for texts of any length.</summary>
    public static MaskedRectTransformXRoller Roller(this Box box, At at, Look look, string text)
    {
        var window = box.Add("Roller", at, new ClipRect());
        var label = window.Label(At.DownLeft(0, 2000), look.To(Align.MiddleLeft), text);
        return window.With(new MaskedRectTransformXRoller { Content = label });
    }
}
