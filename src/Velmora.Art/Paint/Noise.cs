namespace Velmora.Art;

using System;

/// <summary>Repeatable noise, so that a picture is the same on every run.</summary>
internal static class Noise
{
    public static float Hash(int x, int y, int seed)
    {
        var h = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        h = (h ^ (h >> 13)) * 1274126177;
        h ^= h >> 16;
        return (h & 0xffffff) / (float)0xffffff;
    }

    /// <summary>Smooth noise from 0 to 1; repeats every <paramref name="period"/> steps in x when that is given.</summary>
    public static float At(float x, float y, int seed, int period = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);
        int x0 = Wrap(ix, period), x1 = Wrap(ix + 1, period);
        var top = Lerp(Hash(x0, iy, seed), Hash(x1, iy, seed), fx);
        var low = Lerp(Hash(x0, iy + 1, seed), Hash(x1, iy + 1, seed), fx);
        return Lerp(top, low, fy);
    }

    private static int Wrap(int i, int period) => period == 0 ? i : ((i % period) + period) % period;
    public static float Lerp(float a, float b, float t) => a + (b - a) * t;
    public static float Step(float from, float to, float v)
    {
        var t = Math.Clamp((v - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
