namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Where companions sleep: a nest of twigs and moss before a hole in the tree.</summary>
internal static class Den
{
    private const float X = 640, Top = 470;

    private static readonly Tone
        Twigs = Tone.Of("f0c48a", "a8704e", "54304a", "ffd98a"), Moss = new(new(0xffd4dc8a), new(0xff7aa860), new(0xff37605c));

    public static void Draw(SKCanvas c)
    {
        Hollows.Hollow(c, X, 282, 420, 274, 7);
        Hollows.Shaft(c, new(400, -40), new(650, 640), 420, .3f);
        Lighting light = new() { Air = Hue.Dusk };
        light.Lamps.Add(new(X, 420, 420, Hue.Amber, .8f));
        Hollows.Stump(c, X, Top + 84, 1.16f);
        c.Shadow(X, Top + 78, 300, 30, .6f);
        Ring(c, back: true);
        for (var i = 0; i < 9; i++)
        {
            Foliage.Clump(c, X - 192 + (i * 48), Top + 4 + (10 * MathF.Sin(i * 2.1f)), 58, 24, 13, Moss, light, i + 3, .06f, 1.5f, 1.6f);
        }

        Ring(c, back: false);
        foreach (var (x, turn, size) in ((float, float, float)[])[(404, 200, 62), (428, 240, 50), (872, -20, 64), (850, -62, 48)])
        {
            c.Body(Foliage.LeafPath(x, Top + 30, size, turn), Tone.Leaf.Dim(.1f), 6, 3.4f);
        }

        Hollows.Lantern(c, 268, 120, .8f);
        Hollows.Lantern(c, 1012, 150, .8f);
        Hollows.Mushrooms(c, 206, 690, 1);
        Hollows.Mushrooms(c, 1084, 688, .9f);
        Hollows.Motes(c, new(260, 90, 1020, 560), 40, 21);
    }

    /// <summary>Twigs are laid over one another along half of the rim.</summary>
    private static void Ring(SKCanvas c, bool back)
    {
        if (!back)
        {
            c.Body(
                Shape.Cut(
                    $"{X - 276},{Top} {X - 140},{Top + 34} {X},{Top + 42} {X + 140},{Top + 34} {X + 276},{Top} {X + 232},{Top + 66} "
                        + $"{X + 110},{Top + 98} {X},{Top + 102} {X - 110},{Top + 98} {X - 232},{Top + 66}"),
                Twigs.Dim(.34f), 16, 4);
        }

        var count = back ? 22 : 54;
        for (var i = 0; i < count; i++)
        {
            float place = (i + Noise.Hash(i, 1, 6)) / count, way = (back ? MathF.PI : 0) + (place * MathF.PI);
            float deep = back ? 0 : 74 * Noise.Hash(i, 2, 6), span = .2f + (.22f * Noise.Hash(i, 3, 6));
            SKPoint At(float turn, float off) =>
                new(X + ((274 - (deep * .55f)) * MathF.Cos(way + turn)), Top + deep + off + (40 * MathF.Sin(way + turn)));
            using var twig = Shape.Through(
                false, At(-span, -9 + (12 * Noise.Hash(i, 4, 6))), At(0, 0), At(span, -9 + (12 * Noise.Hash(i, 5, 6))));
            c.Cord(
                twig,
                (i % 3 == 0 ? Twigs.Light : i % 3 == 1 ? Twigs.Base : Twigs.Shade.Mix(Twigs.Base, .5f)).Mix(Hue.Plum, back ? .4f : .05f),
                6, 12);
        }
    }
}
