namespace Velmora.Engine;

using System.Collections.Concurrent;
using Velmora.Engine.Synthesis;

/// <summary>Rendered sounds. Effects stay; of the music, which is large, only what was played last.</summary>
internal sealed class SampleStore(MusicStore? store)
{
    private readonly ConcurrentDictionary<string, Lazy<Task<Samples>>> _effects = new();
    private readonly Lock _gate = new();
    private (string Name, Task<Samples> Samples)? _music;
    private Task _preparing = Task.CompletedTask;
    private Task _composing = Task.CompletedTask;

    /// <summary>
    /// Effects that must not come late are made ahead, one after another: a start has other work to do. Music may come late, for it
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

        lock (_gate)
        {
            if (_music?.Name != clip.Name)
            {
                _music = (clip.Name, Compose(clip.Name));
            }

            return _music.Value.Samples;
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
        lock (_gate)
        {
            return _music?.Name == name;
        }
    }

    private Task<Samples> Render(string name)
    {
        var samples = Task.Run(() =>
        {
            var sound = Sounds.Find(name) ?? throw new KeyNotFoundException($"There is no sound {name}.");
            if (!sound.Loops || store is null)
            {
                return sound.Render();
            }

            if (store.Find(name) is { } kept)
            {
                return kept;
            }

            var music = sound.Render();
            store.Keep(name, music);
            return store.Find(name) ?? music; // the one on disk takes no memory
        });
        samples.Forget($"The sound {name}");
        return samples;
    }
}
