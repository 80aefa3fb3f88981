namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What grows on those who live in the old gardens.</summary>
internal static class Orchard
{
    public static readonly Tone
        Leaf = Tone.Of("3aa078"), Apple = Tone.Of("e5412f", .6f), Straw = Tone.Of("eebb52", .6f);

    /// <summary>A leaf on its stalk, which points up when it is not turned.</summary>
    public static void Grow(Figure f, float x, float y, float turn, float size = 1, Tone? tone = null) => f.At(x, y, turn, () => f.Part(
        "0,4 -9,-8 -10,-20 0,-38! 10,-20 9,-8", tone ?? Leaf, 4, c => c.Stroke("0,2 0,-26", (tone ?? Leaf).Shade.Fade(.7f), 2)),
        size, size);

    public static void Flower(Figure f, float x, float y, float r, Tone petal, int petals = 5) => f.Part(
        Shape.Join([.. Enumerable.Range(0, petals).Select(i => Shape.Circle(
            x + (r * .62f * MathF.Sin(i * MathF.Tau / petals)), y - (r * .62f * MathF.Cos(i * MathF.Tau / petals)), r * 2.9f / petals))]),
            petal, 3, c =>
        {
            c.Dot(x, y, r * .55f, petal.Shade.Fade(.6f), r * .2f);
            c.Dot(x, y, r * .3f, Hue.Sap);
        });

    /// <summary>So many leaves that nobody has ever seen what is behind them.</summary>
    public static void Crown(Figure f, float x, float y, float rx, float ry, int seed, Tone tone)
    {
        var leaf = Shape.Cut("0,7 -7,-3 0,-15! 7,-3");
        var count = (int)((rx + ry) / 4);
        f.Part(
            Shape.Join([Shape.Oval(x, y, rx, ry), .. Enumerable.Range(0, count).Select(i => Turned(i * 360f / count, 1))]), tone, 12, c =>
            {
                for (var i = 0; i < count * 3; i++)
                {
                    var around = Noise.Hash(i, 1, seed) * 360;
                    var far = MathF.Sqrt(Noise.Hash(i, 2, seed)) * .92f;
                    var lit = (MathF.Sin((around - 40) * MathF.PI / 180) * -.5f * far) + .5f;
                    c.Fill(Turned(around, far), (Noise.Hash(i, 3, seed) < lit ? tone.Light : tone.Shade).Fade(.34f));
                }
            });

        SKPath Turned(float around, float distance)
        {
            var (sin, cos) = MathF.SinCos(around * MathF.PI / 180);
            return leaf.With(SKMatrix.CreateTranslation(x + (sin * rx * distance), y - (cos * ry * distance))
                .PreConcat(SKMatrix.CreateRotationDegrees(around + (Noise.Hash((int)around, 5, seed) * 50) - 25)));
        }
    }

    /// <summary>An ear of wheat at the end of its stalk.</summary>
    public static void Ear(Figure f, float x, float y, float turn, float length, float size = 1)
    {
        var grain = Shape.Cut("0,4 -6,-4 0,-17! 6,-4");
        f.At(x, y, turn, () =>
        {
            f.Limb($"0,0,5 2,{-length * .5f},5 0,{-length},4", Straw, 2);
            f.At(0, -length, 0, () => f.Part(Shape.Join(
                [.. Enumerable.Range(0, 4).SelectMany(i => (SKPath[])[Grain(-6, i * -11, -24), Grain(6, i * -11, 24)]), Grain(0, -42, 0)]),
                Straw, 4, c =>
                {
                    for (var i = 0; i < 4; i++)
                    {
                        c.Stroke($"-11,{(i * -11) - 12} 0,{i * -11} 11,{(i * -11) - 12}", Straw.Shade.Fade(.75f), 2);
                    }
                }), size, size);
        });

        SKPath Grain(float dx, float dy, float way) =>
            grain.With(SKMatrix.CreateTranslation(dx, dy).PreConcat(SKMatrix.CreateRotationDegrees(way)));
    }

    /// <summary>An apple that hangs from a point.</summary>
    public static void Fruit(Figure f, float x, float y, float r)
    {
        f.At(x, y, 0, () =>
        {
            f.Limb("0,0,4 2,9,3 0,18,4", Creature.DarkBark, 1);
            Grow(f, 2, 8, 66, .5f);
            f.Part(
                "0,17 10,12 20,17 23,30 16,44 6,49 0,46 -6,49 -16,44 -23,30 -20,17 -10,12", Apple, 6,
                c => c.Dot(-10, 23, 4.4f, 6, SKColors.White.Fade(.8f), 1));
        }, r / 23, r / 23);
    }
}
