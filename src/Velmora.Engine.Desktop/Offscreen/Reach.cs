namespace Velmora.Engine;

using System.Numerics;

/// <summary>Whether a player could press a part in its middle, and why not.</summary>
internal static class Reach
{
    /// <param name="part">What a player would aim at.</param>
    /// <param name="mayHoldMuted">A list can be dragged by a part that does not answer, but such a part cannot be pressed.</param>
    public static (Vector2 Point, string? Obstacle) Of(SceneObject part, bool mayHoldMuted = false)
    {
        if (!part.ActiveInTree)
        {
            return (default, "is hidden");
        }

        var camera = part.GetInParents<Canvas>()?.Camera ?? Camera2D.Main ?? throw new InvalidOperationException("There is no camera.");
        var center = part.Transform is RectTransform rect ? (rect.Corners[0] + rect.Corners[2]) / 2 : part.Transform.Position;
        var point = camera.WorldToScreen(center);
        return (point, HitTest.At(point) switch
        {
            null => "cannot be hit: it lies outside of its clip or takes no hits",
            { } hit when !hit.Object.IsBelow(part) => $"is covered by {hit.Object.Path}",
            { Mute: { } mute } when !mayHoldMuted || part.IsBelow(mute.SceneObject) => "lies in a group that does not answer",
            _ => null,
        });
    }
}
