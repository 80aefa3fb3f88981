/*
 * Keeps the times, queues and fades of a puppet's clips. PuppetTracks holds at most one Track per
 * index, in ascending order; the first entry of its Queue plays, and Fading is the clip that it
 * blends from. Set replaces a track, Queue adds to it, and Advance moves times and weights on,
 * which Puppet.Pose then reads. Listeners are called in the middle of Advance and may change the
 * tracks, so it checks afterwards that its own track is still there.
 */
namespace Velmora.Engine;

/// <summary>A clip that plays or waits for its turn.</summary>
public sealed class PuppetEntry(PuppetClip clip, bool loop)
{
    /// <summary>
    /// Sorted because TakeEvent looks at the next event alone and would be held up by a later one
    /// in front.
    /// </summary>
    private readonly (float Time, string Name)[] _events = [.. clip.Events.OrderBy(e => e.Time)];
    private int _nextEvent;

    public PuppetClip Clip => clip;

    public string Name => clip.Name;

    public bool Loop => loop;

    public float TimeScale { get; set; } = 1;

    public float Time { get; internal set; }

    /// <summary>
    /// Stays true for a loop after its first round, as Restart does not reset it.
    /// </summary>
    public bool IsComplete { get; private set; }

    public event Action<PuppetEntry>? Completed;

    /// <summary>Fades in over the clip before it.</summary>
    internal float Weight { get; set; } = 1;

    /// <summary>
    /// Hands out one due event per call and null when none is left, so the caller loops. An event
    /// at 0 comes with the first step; one after the clip's Length is not reached, as Advance caps
    /// Time there.
    /// </summary>
    internal string? TakeEvent() => _nextEvent < _events.Length && _events[_nextEvent].Time <= Time ? _events[_nextEvent++].Name : null;

    internal void Complete()
    {
        IsComplete = true;
        Completed?.Invoke(this);
    }

    internal void Restart()
    {
        Time = 0;
        _nextEvent = 0;
    }
}

/// <summary>What a puppet plays: higher tracks lie over lower ones, and each goes through its queue.</summary>
public sealed class PuppetTracks(Puppet puppet)
{
    /// <summary>
    /// How long Weight takes from 0 to 1: a step of 0.03 adds 0.25. The entry's own TimeScale does
    /// not change it.
    /// </summary>
    private const float MixSeconds = 0.12f;

    private readonly List<Track> _tracks = [];

    /// <summary>Every track's clip, after the one that it fades from.</summary>
    internal IReadOnlyList<Track> Playing => _tracks;

    public PuppetEntry? Current(int track) => Find(track)?.Queue[0];

    /// <summary>Null for an unknown clip, so that the caller can choose another one.</summary>
    public PuppetEntry? Set(int track, string clip, bool loop)
    {
        if (Make(clip, loop) is not { } entry)
        {
            return null;
        }

        // Read before Clear, which drops the track with its queue and any older fade.
        var before = Current(track);
        Clear(track);
        var place = _tracks.FindIndex(other => other.Index > track);
        // A new Track even for the same index: by this Advance notices that a listener has called
        // Set.
        _tracks.Insert(place < 0 ? _tracks.Count : place, new(track, entry) { Fading = before });
        entry.Weight = before is null ? 1 : 0;
        return entry;
    }

    public PuppetEntry? Queue(int track, string clip, bool loop)
    {
        if (Find(track) is not { } found)
        {
            return Set(track, clip, loop);
        }

        if (Make(clip, loop) is { } entry)
        {
            found.Queue.Add(entry);
            return entry;
        }

        return null;
    }

    public void Clear(int track) => _tracks.RemoveAll(known => known.Index == track);

    internal void Advance(float seconds)
    {
        for (var i = 0; i < _tracks.Count; i++)
        {
            var track = _tracks[i];
            var rest = seconds;
            while (Advance(track, track.Queue[0], ref rest))
            {
                // The finished clip is no longer advanced, so it holds its last pose while the
                // next one fades in over it.
                track.Fading = track.Queue[0];
                track.Queue.RemoveAt(0);
                track.Queue[0].Weight = 0;
            }

            track.Fading = track.Queue[0].Weight < 1 ? track.Fading : null;
        }
    }

    /// <summary>Says whether the next one in the queue takes over, with the rest of the time.</summary>
    private bool Advance(Track track, PuppetEntry entry, ref float seconds)
    {
        entry.Weight = Math.Min(1, entry.Weight + (seconds / MixSeconds));
        // A finished clip that does not loop skips this and holds its end, until a queued one
        // takes over with the whole step.
        while (!entry.IsComplete || entry.Loop)
        {
            var to = entry.Time + (seconds * entry.TimeScale);
            entry.Time = Math.Min(to, entry.Clip.Length);
            while (entry.TakeEvent() is { } name)
            {
                puppet.Raise(entry, name);
                if (!_tracks.Contains(track))
                {
                    return false; // the listener has set another clip
                }
            }

            if (to < entry.Clip.Length)
            {
                return false;
            }

            // Turns the overshoot from clip time back into seconds: at TimeScale 2 and Length 1, a
            // to of 1.1 leaves 0.05. The test avoids a division by 0.
            seconds = entry.TimeScale > 0 ? (to - entry.Clip.Length) / entry.TimeScale : 0;
            entry.Complete();
            puppet.Complete(entry);
            if (!_tracks.Contains(track))
            {
                return false;
            }

            // A loop gives way at the end of a round once another clip waits behind it.
            if (!entry.Loop || track.Queue.Count > 1)
            {
                break;
            }

            entry.Restart();
            // A loop without length uses up no time and would go round forever here, so it gets
            // one round per step.
            if (entry.Clip.Length <= 0)
            {
                return false;
            }
        }

        return track.Queue.Count > 1;
    }

    private Track? Find(int index)
    {
        foreach (var track in _tracks)
        {
            if (track.Index == index)
            {
                return track;
            }
        }

        return null;
    }

    private PuppetEntry? Make(string clip, bool loop) =>
        puppet.Data.Clips.FirstOrDefault(known => known.Name == clip) is { } found ? new(found, loop) : null;

    internal sealed class Track(int index, PuppetEntry first)
    {
        public int Index => index;

        /// <summary>The clip that plays and those after it; never empty.</summary>
        public List<PuppetEntry> Queue { get; } = [first];

        public PuppetEntry? Fading { get; set; }
    }
}
