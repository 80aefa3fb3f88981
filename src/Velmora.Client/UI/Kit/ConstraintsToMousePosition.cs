namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Keeps a part at the pointer, or lets it run after the pointer.</summary>
public sealed class ConstraintsToMousePosition : Component
{
    /// <summary>Which share of the way it runs in a second; null when it is there at once.</summary>
    public float? Speed { get; init; }

    protected override void OnActivated() => Follow(1);

    protected override void OnFrame() => Follow(Speed is { } speed ? Math.Clamp(Clock.Delta * speed, 0, 1) : 1);

    private void Follow(float share)
    {
        if (SceneObject.GetInParents<Canvas>()?.Camera is { } camera)
        {
            var pointer = camera.ScreenToWorld(Input.PointerPosition) with { Z = Transform.Position.Z };
            Transform.Position = Vector3.Lerp(Transform.Position, pointer, share);
        }
    }
}
