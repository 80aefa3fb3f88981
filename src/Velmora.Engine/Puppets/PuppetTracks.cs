namespace Velmora.Engine;

/// <summary>One clip on its way.</summary>
public sealed class PuppetEntry(PuppetClip clip, bool loop)
{
    private readonly (float Time, string Name)[] _events = [.. clip.Events.OrderBy(e => e.Time)];
    private int _nextEvent;

    public PuppetClip Clip => clip;

    public string Name => clip.Name;

    public bool Loop => loop;

    public float TimeScale { get; set; } = 1;

    public float Time { get; internal set; }

    public bool IsComplete { get; private set; }

    public event Action<PuppetEntry>? Completed;

    /// <summary>Fades in over the clip before it.</summary>
    internal float Weight { get; set; } = 1;

    internal string? TakeEvent() => _nextEvent < _events.Length && _events[_nextEvent].Time <= Time ? _events[_nextEvent++].Name : null;

    internal void Complete()
    {
        IsComplete = true;
        Completed?.Invoke(this);
    }

    internal void Restart() => (Time, _nextEvent) = (0, 0);
}

/// <summary>What a puppet plays: higher tracks lie over lower ones, and each goes through its queue.</summary>
public sealed class PuppetTracks(Puppet puppet)
{
    private const float MixSeconds = 0.12f;

    private readonly SortedDictionary<int, List<PuppetEntry>> _tracks = [];
    private readonly Dictionary<int, PuppetEntry> _fading = [];

    internal IEnumerable<PuppetEntry> Playing => _tracks.SelectMany(track => _fading.TryGetValue(track.Key, out var fading)
        ? [fading, .. track.Value.Take(1)]
        : track.Value.Take(1));

    public PuppetEntry? Current(int track) => _tracks.GetValueOrDefault(track)?.FirstOrDefault();

    /// <summary>Nothing for an unknown clip: what to show instead is the caller's choice.</summary>
    public PuppetEntry? Set(int track, string clip, bool loop)
    {
        if (Make(clip, loop) is not { } entry)
        {
            return null;
        }

        if (Current(track) is { } before)
        {
            _fading[track] = before;
            entry.Weight = 0;
        }

        _tracks[track] = [entry];
        return entry;
    }

    public PuppetEntry? Queue(int track, string clip, bool loop)
    {
        if (!_tracks.TryGetValue(track, out var queue) || queue.Count == 0)
        {
            return Set(track, clip, loop);
        }

        if (Make(clip, loop) is { } entry)
        {
            queue.Add(entry);
            return entry;
        }

        return null;
    }

    public void Clear(int track)
    {
        _tracks.Remove(track);
        _fading.Remove(track);
    }

    internal void Advance(float seconds)
    {
        foreach (var (track, queue) in _tracks.ToArray())
        {
            var rest = seconds;
            while (queue is [var entry, ..] && _tracks.GetValueOrDefault(track) == queue && Advance(entry, queue, ref rest))
            {
                queue.RemoveAt(0);
                queue[0].Weight = 0;
                _fading[track] = entry;
            }

            if (queue is [{ Weight: >= 1 }, ..])
            {
                _fading.Remove(track);
            }
        }
    }

    /// <summary>Says whether the next one in the queue takes over, with the rest of the time.</summary>
    private bool Advance(PuppetEntry entry, List<PuppetEntry> queue, ref float seconds)
    {
        bool IsReplaced() => !_tracks.ContainsValue(queue);

        entry.Weight = Math.Min(1, entry.Weight + (seconds / MixSeconds));
        while (!entry.IsComplete || entry.Loop)
        {
            var to = entry.Time + (seconds * entry.TimeScale);
            entry.Time = Math.Min(to, entry.Clip.Length);
            while (entry.TakeEvent() is { } name)
            {
                puppet.Raise(entry, name);
                if (IsReplaced())
                {
                    return false; // the listener has set another clip
                }
            }

            if (to < entry.Clip.Length)
            {
                return false;
            }

            seconds = entry.TimeScale > 0 ? (to - entry.Clip.Length) / entry.TimeScale : 0;
            entry.Complete();
            puppet.Complete(entry);
            if (IsReplaced())
            {
                return false;
            }

            if (!entry.Loop || queue.Count > 1)
            {
                break;
            }

            entry.Restart();
            if (entry.Clip.Length <= 0)
            {
                return false;
            }
        }

        return queue.Count > 1;
    }

    private PuppetEntry? Make(string clip, bool loop) =>
        puppet.Data.Clips.FirstOrDefault(known => known.Name == clip) is { } found ? new(found, loop) : null;
}
