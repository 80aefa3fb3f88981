namespace Velmora.Game;

using Velmora.Engine;

/// <summary>Slows the whole game down, or speeds it up; the data of each clip is the factor.</summary>
public sealed class TimeScaleTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    private float _before;

    /// <summary>Without a change of speed, hard blows may hold the clock.</summary>
    private bool HasChange => Clips.Any(clip => (float)clip.Data! != 1);

    public override void Begin(TimelinePlayer player) => _before = Clock.Scale;

    public override void Mix(TimelinePlayer player, float from, float to)
    {
        if (HasChange)
        {
            Clock.Scale = _before * (Clips.FirstOrDefault(clip => clip.WeightAt(to) > 0)?.Data as float? ?? 1);
        }
    }

    public override void Stopped(TimelinePlayer player)
    {
        if (HasChange)
        {
            Clock.Scale = _before;
        }
    }
}
