/*
 * Turns a share of time into an eased place. At splits the enum value into a kind and a shape, In
 * holds the formula of each kind, and the Out and InOut shapes are mirrored from it.
 */
namespace Velmora.Engine;

public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    InFlash, OutFlash, InOutFlash,
}

public static class EaseExtensions
{
    /// <summary>The place at a share of the time; both from 0 to 1, though some swing beyond.</summary>
    public static float At(this Ease ease, float t)
    {
        // The formulas do not all meet the ends: InExpo would give 2 to the power of −10 at 0.
        if (ease == Ease.Linear || t is <= 0 or >= 1)
        {
            return Math.Clamp(t, 0, 1);
        }

        // Relies on the order of the enum. InOutCubic is 9, so 8 gives kind 2 and shape 2; at 0.25
        // that is 0.5 cubed and halved, 0.0625.
        var (kind, shape) = Math.DivRem((int)ease - 1, 3);
        return shape switch
        {
            0 => In(kind, t),
            1 => 1 - In(kind, 1 - t),
            _ => t < 0.5f ? In(kind, 2 * t) / 2 : 1 - (In(kind, 2 - (2 * t)) / 2),
        };
    }

    private static float In(int kind, float t) => kind switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(Math.Max(0, 1 - (t * t))),
        7 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / 0.3f),
        8 => t * t * ((2.70158f * t) - 1.70158f),
        9 => 1 - BounceOut(1 - t),
        _ => MathF.Abs(MathF.Sin(t * MathF.PI * 3.5f)) * t,
    };

    private static float BounceOut(float t)
    {
        // n is d squared, so neighbouring arcs meet at exactly 1.
        const float n = 7.5625f, d = 2.75f;
        return t switch
        {
            < 1 / d => n * t * t,
            < 2 / d => (n * (t -= 1.5f / d) * t) + 0.75f,
            < 2.5f / d => (n * (t -= 2.25f / d) * t) + 0.9375f,
            _ => (n * (t -= 2.625f / d) * t) + 0.984375f,
        };
    }
}
