namespace Velmora.Engine;

using System.Collections.Concurrent;
using Velmora.Engine.Synthesis;

/// <summary>Rendered sounds. Effects stay; of the music, which is large, only what was played last.</summary>
internal sealed class SampleStore
{
    private const int PiecesKept = 4;

    private readonly ConcurrentDictionary<string, Lazy<Task<Samples>>> _effects = new();
    private readonly List<(string Name, Task<Samples> Samples)> _music = [];

    public Task<Samples> Get(AudioClip clip)
    {
        if (clip.Group != AudioGroup.Music)
        {
            return _effects.GetOrAdd(clip.Name, name => new(() => Render(name))).Value;
        }

        lock (_music)
        {
            var known = _music.FindIndex(piece => piece.Name == clip.Name);
            var piece = known >= 0 ? _music[known] : (clip.Name, Samples: Render(clip.Name));
            _music.RemoveAll(other => other.Name == clip.Name);
            _music.Insert(0, piece);
            _music.RemoveRange(Math.Min(PiecesKept, _music.Count), Math.Max(0, _music.Count - PiecesKept));
            return piece.Samples;
        }
    }

    private static Task<Samples> Render(string name)
    {
        var samples = Task.Run(() => (Sounds.Find(name) ?? throw new KeyNotFoundException($"There is no sound {name}.")).Render());
        samples.Forget($"The sound {name}");
        return samples;
    }
}
