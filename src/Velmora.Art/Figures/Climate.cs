namespace Velmora.Art;

using SkiaSharp;

/// <summary>What a land does to the colours of those who live there: a turn of all hues, and how strong and light they are.</summary>
internal sealed record Climate(float Turn, float Strength, float Light)
{
    /// <summary>For the lands after the first, where everything has the colours it was painted in.</summary>
    private static readonly Climate[] Lands =
    [
        new(42, 1.1f, 1.12f), new(196, .62f, .86f), new(-18, 1.15f, 1.14f), new(-64, 1.35f, .92f), new(158, .6f, 1.26f), new(112, .5f, .98f), new(238, .36f, 1.08f), new(24, 1.3f, 1.04f),
    ];

    /// <summary>Worlds count from 1.</summary>
    public static Climate? Of(int world) => world < 2 ? null : Lands[Math.Min(world - 2, Lands.Length - 1)];

    public SKColorFilter Filter()
    {
        var (sin, cos) = MathF.SinCos(Turn * MathF.PI / 180);

        // Turned around grey, so that light stays light; then towards or away from that grey.
        const float r = .213f, g = .715f, b = .072f;
        float[] hue =
        [
            r + (cos * (1 - r)) - (sin * r), g - (cos * g) - (sin * g), b - (cos * b) + (sin * (1 - b)),
            r - (cos * r) + (sin * .143f), g + (cos * (1 - g)) + (sin * .14f), b - (cos * b) - (sin * .283f),
            r - (cos * r) - (sin * (1 - r)), g - (cos * g) + (sin * g), b + (cos * (1 - b)) + (sin * b),
        ];
        float[] grey = [r, g, b];
        var all = new float[20];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                all[(row * 5) + column] = ((hue[(row * 3) + column] * Strength) + (grey[column] * (1 - Strength))) * Light;
            }
        }

        all[18] = 1;
        return SKColorFilter.CreateColorMatrix(all);
    }
}
