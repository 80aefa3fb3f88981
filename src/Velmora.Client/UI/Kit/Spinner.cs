namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Turns, or shimmers, as long as it is seen.</summary>
public sealed class Spinner : Component
{
    public float SecondsPerTurn { get; init; } = 1.4f;

    protected override void OnFrame() =>
        Rect.LocalEulerAngles = new(0, 0, Rect.LocalEulerAngles.Z - (Clock.Delta * 360 / SecondsPerTurn));
}
