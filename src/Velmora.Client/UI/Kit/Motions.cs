namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Hears when its window has come or gone.</summary>
public interface IWindowMotion
{
    void OnCompleteOfShowAnimation();

    void OnCompleteOfCloseAnimation();
}

/// <summary>How windows come and go: the states "Show" and "Close" of their animators.</summary>
public static class Motions
{
    internal const float CloseSeconds = 0.18f;

    private const float ShowSeconds = 0.35f;

    /// <summary>For a "Frame" above a "Veil": it arrives with a small overshoot.</summary>
    public static AnimatorDefinition Popup { get; } = Window(
        [
            new("Veil", TrackProperty.Alpha, new(0, 0), new(0.2f, 1)),
            new("Frame", TrackProperty.Alpha, new(0, 0), new(0.12f, 1)),
            new("Frame", TrackProperty.Scale, new(0, 0.8f), new(0.22f, 1.035f, Ease.OutCubic), new(ShowSeconds, 1)),
        ],
        [
            new("Veil", TrackProperty.Alpha, new(0, 1), new(CloseSeconds, 0)),
            new("Frame", TrackProperty.Alpha, new(0.06f, 1), new(CloseSeconds, 0)),
            new("Frame", TrackProperty.Scale, new(0, 1), new(CloseSeconds, 0.86f, Ease.InCubic)),
        ]);

    /// <summary>For a whole screen whose "Frame" rises a little.</summary>
    public static AnimatorDefinition Screen { get; } = Window(
        [
            new("Frame", TrackProperty.Alpha, new(0, 0), new(0.2f, 1)),
            new("Frame", TrackProperty.AnchoredY, new(0, -26), new(0.25f, 3, Ease.OutCubic), new(ShowSeconds, 0)),
        ],
        [new("Frame", TrackProperty.Alpha, new(0, 1), new(CloseSeconds, 0))]);

    private static AnimatorDefinition Window(Track[] show, Track[] close) => new(
        new("Show", ShowSeconds) { Tracks = show, Events = [new(ShowSeconds, o => o.Get<IWindowMotion>()?.OnCompleteOfShowAnimation())] },
        new("Close", CloseSeconds)
        {
            Tracks = close, Events = [new(CloseSeconds, o => o.Get<IWindowMotion>()?.OnCompleteOfCloseAnimation())],
        });
}
