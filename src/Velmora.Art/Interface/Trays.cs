namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// Trays for one thing each, in a box of 96. The grade is told three times: by the rim, by the velvet, and by studs on the
/// lower rim (one to three rounds, then diamonds, then stars), so that no one has to tell nine colours apart.
/// </summary>
internal static class Trays
{
    public const float Size = 96;

    private static SKPath Frame(int seed) => Shape.Board(new(0, 0, Size, Size), 20, seed * 7 + 1, 1.2f);

    public static void Full(SKCanvas c, int grade)
    {
        using var frame = Frame(grade);
        var metal = Tone.Grade[grade];
        c.Drop(frame, 1, 5, 4);
        if (grade == 9)
        {
            Prism(c, frame);
        }
        else
        {
            c.Body(frame, metal, 5, 3.4f);
        }

        Velvet(c, grade, metal);
        Studs(c, grade, metal);
    }

    public static void Empty(SKCanvas c)
    {
        using var frame = Frame(1);
        using (var wood = Surface.Wood(Hue.Hex("3a2858"), Hue.Hex("21153a"), 2, 1))
        {
            c.DrawPath(frame, wood);
        }

        c.Inside(frame, () =>
        {
            c.Crescent(frame, 3, 6, Hue.Shadow.Fade(.75f), 5);
            c.Crescent(frame, -1.5f, -2, Hue.Hex("a884d0").Fade(.35f), .8f);
        });
        c.Outline(frame, 3);
    }

    /// <summary>Light around the chosen one.</summary>
    public static void Halo(SKCanvas c)
    {
        using var frame = Frame(2);
        c.Stroke(frame, Hue.Amber, 12, 7);
        c.Stroke(frame, Hue.Hex("fff0b8"), 11);
    }

    /// <summary>Worn by the hero: a green clasp bites over the corner of the tray.</summary>
    public static void Clasp(SKCanvas c)
    {
        c.Body(Shape.Cut("-6,-6! 14,-7 27,-5! 28,8 20,21 8,28 -5,27! -7,14"), Tone.Leaf, 5, 3.2f);
        c.Stroke("2,9! 8,15! 18,3!", Hue.Hex("20403a"), 7);
        c.Stroke("2,9! 8,15! 18,3!", SKColors.White, 3.8f);
    }

    /// <summary>Something new.</summary>
    public static void Dot(SKCanvas c) => c.Body(Shape.Circle(9, 9, 9), Tone.Ember, 4);

    public static void Lock(SKCanvas c)
    {
        c.Body(Shape.Line("36,48 36,34 48,25 60,34 60,48").Thick(7), Tone.Steel, 3);
        c.Body(Shape.Board(new(28, 44, 68, 76), 9, 2, 1), Tone.Brass, 6, 3.4f);
        c.Dot(48, 57, 4.4f, Hue.Line);
        c.Stroke("48,58 48,66", Hue.Line, 4);
    }

    private static void Velvet(SKCanvas c, int grade, Tone metal)
    {
        var bed = new SKRect(7, 7, 89, 89);
        var deep = grade == 9 ? Hue.Hex("8f86d8") : metal.Base;
        using var velvet = Shape.Board(bed, 14, grade, 1);
        c.Inside(velvet, () =>
        {
            using (var cloth = Ink.Pool(44, 40, 66, deep.Mix(Hue.Dusk, .28f), deep.Mix(Hue.Plum, .62f), deep.Mix(Hue.Night, .84f)))
            {
                c.DrawRect(bed, cloth);
            }

            if (grade >= 5)
            {
                c.Rays(48, 48, 66, grade * 2, metal.Light, .36f, .75f / grade);
            }

            c.Crescent(velvet, 3, 5, Hue.Shadow.Fade(.6f), 4);
            c.Crescent(velvet, -1.5f, -1.5f, metal.Light.Fade(.45f), 1);
        });
        c.Outline(velvet, 2.4f);
    }

    private static void Prism(SKCanvas c, SKPath frame)
    {
        string[] colours = ["ffd0f0", "ffffff", "ffe9a8", "a8ffd9", "ffffff", "9fd8ff", "cbb0ff", "ffffff", "ffd0f0"];
        c.Stroke(frame, SKColors.White.Fade(.55f), 8, 5);
        c.Outline(frame, 3.4f);
        c.Fill(frame, SKShader.CreateSweepGradient(new(48, 48), Array.ConvertAll(colours, Hue.Hex)));
    }

    private static void Studs(SKCanvas c, int grade, Tone metal)
    {
        int count = (grade - 1) % 3 + 1, kind = (grade - 1) / 3;
        for (var i = 0; i < count; i++)
        {
            float x = 48 + (i - (count - 1) / 2f) * 13, y = 93;
            using var stud =
                kind switch { 0 => Shape.Circle(x, y, 5), 1 => Shape.Star(x, y, 6, 4.2f, 4), _ => Shape.Star(x, y, 8, 3.7f, 4) };
            c.Body(stud, metal with { Base = metal.Base.Mix(metal.Light, .4f) }, 2, 2.6f);
        }
    }
}
