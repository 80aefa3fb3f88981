namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>Effects that have been made and wait, hidden, to be shown again.</summary>
public sealed class ObjectPool : ComponentSingleton<ObjectPool>
{
    private readonly Dictionary<string, List<VFX>> _effects = [];

    /// <summary>A free effect, not yet playing; null when there is none of this name.</summary>
    public VFX? Get(string name, Vector3 position)
    {
        if (!_effects.TryGetValue(name, out var known))
        {
            _effects[name] = known = [];
        }

        if ((known.Find(effect => !effect.IsPlaying) ?? Make(name, known)) is not { } free)
        {
            return null;
        }

        free.Transform.Position = position;
        return free;
    }

    /// <summary>Makes one of each, so that the first blow does not wait for it.</summary>
    public async Task PrepareAsync(IEnumerable<string> names)
    {
        string[] missing = [.. names.Where(name => !_effects.ContainsKey(name))];
        await Task.WhenAll(missing.Select(Assets.LoadAsync<Effect>));
        foreach (var name in missing)
        {
            Get(name, default);
        }
    }

    public void ReleaseAll() => ReleaseExcept([]);

    public void ReleaseExcept(IReadOnlyCollection<VFX> keep)
    {
        foreach (var effect in _effects.Values.SelectMany(known => known).Except(keep))
        {
            effect.Stop();
        }
    }

    /// <summary>Keeps one of each kind.</summary>
    public void RemoveAllExceptFirst()
    {
        foreach (var known in _effects.Values.Where(known => known.Count > 1))
        {
            known.Skip(1).ToList().ForEach(effect => effect.SceneObject.Destroy());
            known.RemoveRange(1, known.Count - 1);
        }
    }

    private VFX? Make(string name, List<VFX> known)
    {
        if (Assets.Load<Effect>(name) is not { } data)
        {
            return null;
        }

        VFX effect = new() { EmitDuration = data.Loops || data.Parts.Any(part => part.Name == "finisher") ? 0 : 1 };
        var made = data.Create(effect);
        made.SetActive(false);
        Scene.Place(made, Transform);
        known.Add(effect);
        return effect;
    }
}
