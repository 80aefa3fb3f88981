namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>Plays effects by their names, where something happens or along with whoever it happens to.</summary>
public static class VFXController
{
    /// <summary>An effect that waits at its place to be played; null when there is none of this name.</summary>
    public static VFX? Get(string name, Vector3 position)
    {
        var effect = ObjectPool.Instance.Get(name, create: Assets.Load<Effect>(name) is not null, position)?.Get<VFX>();
        effect?.Stop();
        return effect;
    }

    public static VFX? Create(string name, Vector3 position) => Play(name, position);

    public static VFX? CreateAndChase(string name, Transform target, Vector3 offset = default) =>
        Follow(Play(name, target.Position + offset), target, offset);

    /// <summary>Keeps its place on the screen while the camera moves.</summary>
    public static VFX? CreateAndChaseCam(string name, Vector3 position, Vector3 offset = default) =>
        Camera2D.Main is { } camera
            ? Follow(Play(name, position + offset), camera.Transform, position + offset - camera.Transform.Position)
            : null;

    private static VFX? Follow(VFX? effect, Transform target, Vector3 offset)
    {
        effect?.Chase(() => target.SceneObject.Exists ? target.Position + offset : null);
        return effect;
    }

    private static VFX? Play(string name, Vector3 position)
    {
        var effect = Get(name, position);
        effect?.Play();
        return effect;
    }
}
