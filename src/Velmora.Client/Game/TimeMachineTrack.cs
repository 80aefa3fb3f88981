namespace Velmora.Game;

using Velmora.Engine;

public enum TimeMachineAction
{
    /// <summary>Names the start of the clip, so that others can jump there.</summary>
    Marker,
    JumpToTime,
    JumpToMarker,

    /// <summary>Stops the timeline once in a play, until its speed is set again.</summary>
    Pause,
}

public sealed record TimeMachineClip(float Start, float Length, TimeMachineAction Action) : TimelineClip(Start, Length)
{
    /// <summary>The name that a marker gets, or of the marker to jump to.</summary>
    public string Marker { get; init; } = string.Empty;

    public float Time { get; init; }

    /// <summary>The clip does nothing while this is false.</summary>
    public Func<bool> Condition { get; init; } = () => true;
}

/// <summary>
/// Lets a part of its timeline repeat, or the whole wait, for as long as something else takes. No scene of today has to wait.
/// </summary>
public sealed class TimeMachineTrack(string name, params TimeMachineClip[] clips) : TimelineTrack(name, clips)
{
    private HashSet<TimeMachineClip> _pauses = [];

    public override void Begin(TimelinePlayer player)
    {
        _pauses = [];
        foreach (var lost in clips.Where(clip => clip.Action == TimeMachineAction.JumpToMarker && TimeOf(clip.Marker) is null))
        {
            QmDebug.LogError($"{Name} has no marker {lost.Marker}.");
        }
    }

    public override void Mix(TimelinePlayer player, float from, float to)
    {
        // A slow frame may pass over a whole clip.
        foreach (var clip in clips.Where(clip => clip.Start <= to && clip.End > from && clip.Condition()))
        {
            switch (clip.Action)
            {
                case TimeMachineAction.JumpToTime:
                    player.Time = clip.Time;
                    break;
                case TimeMachineAction.JumpToMarker:
                    player.Time = TimeOf(clip.Marker) ?? player.Time;
                    break;
                case TimeMachineAction.Pause when _pauses.Add(clip):
                    player.Speed = 0;
                    break;
            }
        }
    }

    private float? TimeOf(string marker) =>
        clips.FirstOrDefault(clip => clip.Action == TimeMachineAction.Marker && clip.Marker == marker)?.Start;
}
