namespace Velmora.Game;

using Velmora.Engine;

/// <summary>Slows the whole game down; the clip's data says to which share of its speed.</summary>
public sealed class TimeScaleTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
{
    private float _before;

    public override void Begin(TimelinePlayer player) => _before = Clock.Scale;

    public override void Mix(TimelinePlayer player, float from, float to)
    {
        if (Clips.All(clip => (float)clip.Data! < 1)) // without a change of speed, hard blows may hold the clock
        {
            Clock.Scale = _before * (Clips.FirstOrDefault(clip => clip.WeightAt(to) > 0)?.Data as float? ?? 1);
        }
    }

    public override void Stopped(TimelinePlayer player)
    {
        if (Clips.All(clip => (float)clip.Data! < 1))
        {
            Clock.Scale = _before;
        }
    }
}
