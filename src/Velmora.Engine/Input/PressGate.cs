namespace Velmora.Engine;

/// <summary>
/// Keeps presses from what the player has not seen yet. It watches one place: what answers there, and since when. A press that follows too
/// soon after a change was meant for what stood there before. Long frames, as when a window is drawn for the first time, use up no time.
/// </summary>
public sealed class PressGate
{
    /// <summary>How long something stands at a place before it takes the next press there, unless it asks for more.</summary>
    public static readonly TimeSpan Settle = TimeSpan.FromSeconds(0.5);

    private (Component? Part, long Life) _standing;
    private TimeSpan _since = TimeSpan.MinValue;

    /// <summary>To be told in each frame. What was gone in between counts as something new. True for that.</summary>
    /// <param name="answering">What would answer a press now.</param>
    public bool Watch(Component? answering)
    {
        var standing = (answering, answering?.ActivatedInFrame ?? 0);
        if (standing == _standing)
        {
            return false;
        }

        _standing = standing;
        _since = Clock.Seen;
        return true;
    }

    /// <summary>The next press is meant for what stands here, and counts at once.</summary>
    public void Open() => _since = TimeSpan.MinValue;

    /// <summary>
    /// Tells whether a press counts. Who taps on and on goes through talks that way, but on what costs something he starts the wait again.
    /// </summary>
    /// <param name="button">What would be pressed; null for anything that is no button.</param>
    public bool Takes(Button? button)
    {
        if (_since == TimeSpan.MinValue || Clock.Seen - _since >= (button?.Settle ?? Settle))
        {
            return true;
        }

        _since = button is { HearsKeys: false } ? Clock.Seen : _since;
        return false;
    }
}
