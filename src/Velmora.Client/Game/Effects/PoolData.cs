namespace Velmora.Game.Effects;

using Velmora.Engine;

/// <summary>Something of which a pool keeps copies.</summary>
/// <param name="Name">The name of the copies.</param>
/// <param name="Template">Makes a copy.</param>
/// <param name="InitCount">How many copies are made before the first one is asked for, where somebody prepares them.</param>
/// <param name="AddCount">How many copies are made at once when none is free.</param>
public readonly record struct PoolData(string Name, Func<SceneObject> Template, int InitCount = 1, int AddCount = 1)
{
    public static PoolData Of<T>(Func<T> make)
        where T : Component => new(typeof(T).Name, () => new(typeof(T).Name, make()));
}
