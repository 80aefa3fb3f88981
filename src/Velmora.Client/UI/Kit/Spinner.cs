namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>Turns a picture, or lets it shimmer, as long as it is seen.</summary>
public sealed class Spinner : Component
{
    public float SecondsPerTurn { get; init; } = 1.4f;

    /// <summary>The place in which it turns, if it has one: what is hidden when nothing is on its way.</summary>
    public SceneObject Whole => Place ?? SceneObject;

    internal SceneObject? Place { get; init; }

    /// <summary>Turns around the middle, from whichever edge the part was placed.</summary>
    protected override void OnCreated()
    {
        Vector2 middle = new(0.5f, 0.5f);
        Rect.AnchoredPosition += (middle - Rect.Pivot) * Rect.SizeDelta;
        Rect.Pivot = middle;
    }

    protected override void OnFrame() =>
        Rect.LocalEulerAngles = new(0, 0, Rect.LocalEulerAngles.Z - (Clock.RealDelta * 360 / SecondsPerTurn));
}
