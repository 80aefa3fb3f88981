namespace Velmora.Engine;

using System.Collections.Concurrent;
using Velmora.Engine.Synthesis;

/// <summary>Rendered sounds. Effects stay; of the music, which is large, only what was played last.</summary>
internal sealed class SampleStore
{
    private const int PiecesKept = 2;

    private readonly ConcurrentDictionary<string, Lazy<Task<Samples>>> _effects = new();
    private readonly List<(string Name, Task<Samples> Samples)> _music = [];
    private readonly Lock _gate = new();
    private Task _preparing = Task.CompletedTask;
    private Task _composing = Task.CompletedTask;

    /// <summary>
    /// Effects must not come late, so they are made ahead, one after another: a start has other work to do. Music may come late, for it
    /// fades in.
    /// </summary>
    public void Prepare(AudioClip clip)
    {
        if (clip.Group == AudioGroup.Effects)
        {
            lock (_gate)
            {
                _preparing = _preparing.ContinueWith(_ => Get(clip), TaskScheduler.Default).Unwrap();
            }
        }
    }

    public Task<Samples> Get(AudioClip clip)
    {
        if (clip.Group != AudioGroup.Music)
        {
            return _effects.GetOrAdd(clip.Name, name => new(() => Render(name))).Value;
        }

        lock (_music)
        {
            var known = _music.FindIndex(piece => piece.Name == clip.Name);
            var piece = known >= 0 ? _music[known] : (clip.Name, Samples: Compose(clip.Name));
            _music.RemoveAll(other => other.Name == clip.Name);
            _music.Insert(0, piece);
            _music.RemoveRange(Math.Min(PiecesKept, _music.Count), Math.Max(0, _music.Count - PiecesKept));
            return piece.Samples;
        }
    }

    /// <summary>Makes one piece at a time, since each takes much memory, and none that is no longer wanted when its turn comes.</summary>
    private Task<Samples> Compose(string name)
    {
        var samples = _composing.ContinueWith(
            _ => IsWanted(name) ? Render(name) : Task.FromCanceled<Samples>(new(canceled: true)), TaskScheduler.Default)
            .Unwrap();
        _composing = samples;
        return samples;
    }

    private bool IsWanted(string name)
    {
        lock (_music)
        {
            return _music.Exists(piece => piece.Name == name);
        }
    }

    private static Task<Samples> Render(string name)
    {
        var samples = Task.Run(() => (Sounds.Find(name) ?? throw new KeyNotFoundException($"There is no sound {name}.")).Render());
        samples.Forget($"The sound {name}");
        return samples;
    }
}
