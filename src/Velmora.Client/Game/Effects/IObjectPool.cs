namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Engine;

/// <summary>
/// Keeps what comes and goes in fights. Whoever has done with a copy hides it; then it is free for the next one. Copies that are asked for
/// by their type have its name.
/// </summary>
public interface IObjectPool
{
    /// <summary>Makes copies that wait, hidden, and returns the first one.</summary>
    SceneObject? Add(PoolData template, int count);

    /// <summary>A free copy at its new place; null when the pool has no template for this type.</summary>
    T? Get<T>(Vector3 position)
        where T : Component;

    /// <summary>Destroys a copy; false when it is none.</summary>
    bool Remove<T>(SceneObject copy)
        where T : Component;

    /// <summary>Hides all copies.</summary>
    void ReleaseAll();

    /// <summary>A free copy at its new place. When there is none, one is made if that is wanted.</summary>
    SceneObject? Get(string name, bool create, Vector3 position);
}
