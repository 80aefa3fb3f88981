namespace Velmora.Game.Scenery;

using System.Numerics;
using Velmora.Engine;

/// <summary>Carries something of the world along with the camera, as far from it as it was in the beginning.</summary>
public sealed class AttachToCamera : Component
{
    private Vector3 _offset;

    protected override void OnCreated() => _offset = Transform.Position;

    protected override void OnLateFrame()
    {
        if (Camera2D.Main is { } camera)
        {
            Transform.Position = _offset + (camera.Transform.Position with { Z = 0 });
        }
    }
}
