/*
 * Reads a value off a line through timed points, by blending the two ends of the first stretch
 * that ends at or after the time.
 */
namespace Velmora.Engine;

/// <summary>A line through points, smooth between them.</summary>
public sealed record Curve(params (float Time, float Value)[] Points)
{
    public float At(float time)
    {
        if (Points.Length == 0)
        {
            return time;
        }

        for (var i = 1; i < Points.Length; i++)
        {
            // Points must ascend in time. A time before the first point is clamped to its value.
            if (time <= Points[i].Time)
            {
                var from = Points[i - 1];
                var to = Points[i];
                var share = to.Time > from.Time ? Math.Clamp((time - from.Time) / (to.Time - from.Time), 0, 1) : 1;
                share = share * share * (3 - (2 * share));
                return from.Value + ((to.Value - from.Value) * share);
            }
        }

        return Points[^1].Value;
    }
}
