namespace Velmora.Art;

using System;
using System.Numerics;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Weapons in the hand. They are the same pieces that lie in the bag.</summary>
internal static class HeroArms
{
    private const float Size = 1.12f;

    /// <summary>How the hero holds the blade at rest, clockwise from up.</summary>
    private const float Held = 66;

    /// <summary>How soft the rim is, which is laid twice, and each ring around it.</summary>
    private static readonly float[] Rings = [2, 2, 4, 6, 8];

    private static readonly SKRect Reach = new(-40, -108, 40, 32), WideReach = new(-70, -112, 70, 36);

    /// <summary>The weapon of heroes who have no other.</summary>
    public static void Stick(Figure f) => f.Mark(c => Draw(c, new(1, Tone.Cloth)), Reach);

    /// <summary>A weapon that can take the place of any other.</summary>
    /// <param name="make">What it is made of.</param>
    /// <param name="shine">The colour of its light.</param>
    /// <param name="light">How many rings of light cling to it.</param>
    /// <param name="adornment">Of one's own drawing; 0 for others.</param>
    public static PictureRecipe Picture(Make make, Tone shine, int light, int adornment = 0)
    {
        var area = SKMatrix.CreateRotationDegrees(Held).MapRect(SKRect.Inflate(adornment > 1 ? WideReach : Reach, light * 14, light * 14));
        return new(area.Width, area.Height, c =>
        {
            c.Translate(-area.Left, -area.Top);
            c.RotateDegrees(Held);
            using var shining = new SKPaint { ImageFilter = Shine(shine, light) };
            var keep = c.SaveLayer(shining);
            Draw(c, make, adornment);
            c.RestoreToCount(keep);
        })
        {
            Pivot = new Vector2(-area.Left / area.Width, area.Bottom / area.Height),
        };
    }

    /// <summary>The way of the blade in a few moments: widest where it was fastest, open at the start. At rest nothing is seen.</summary>
    public static void Swing(Figure f)
    {
        f.Either(
            "swing", new(-90, -290, 210, 0), (string.Empty, () => { }), Moment("/1", 0, .5f), Moment("/2", .06f, 1),
            Moment("/3", .4f, 1), Moment("/4", .74f, 1));

        (string, Action) Moment(string name, float from, float to) => (name, () => f.Mark(c => Trail(c, from, to)));
    }

    /// <summary>A bright rim, and colour that reaches further out with each ring.</summary>
    private static SKImageFilter? Shine(Tone tone, int light)
    {
        SKImageFilter? shine = null;
        foreach (var size in Rings.Take(light > 0 ? light + 2 : 0))
        {
            shine = SKImageFilter.CreateDropShadow(0, 0, size, size, size > 2 ? tone.Base.Fade(.7f) : tone.Light, shine);
        }

        return shine;
    }

    private static void Trail(SKCanvas c, float from, float to)
    {
        const int steps = 8;
        Limb way = new("-70,-226,1 18,-262,1 108,-240,1 162,-170,1 174,-96,1 152,-36,1");
        foreach (var (width, colour, aside) in ((float, SKColor, float)[])[(40, Hue.Amber.Fade(.8f), 0), (21, Hue.Hex("fff3cf"), 5)])
        {
            var points = new float[(steps + 1) * 3];
            for (var i = 0; i <= steps; i++)
            {
                var at = way.At(from + ((to - from) * i / steps), aside);
                points[i * 3] = at.X;
                points[(i * 3) + 1] = at.Y;
                points[(i * 3) + 2] = .4f + (width * (to - from) * MathF.Sin(MathF.PI * MathF.Pow(i / (float)steps, 1.6f)));
            }

            using var trail = new Limb(points).Outline();
            c.Soft(trail, colour.Fade(.5f), 8, SKBlendMode.Screen);
            c.Fill(trail, colour);
        }
    }

    /// <summary>The middle of the grip is at 0, 0 and the point is up; in the bag a sword lies aslant in a box of 100.</summary>
    private static void Draw(SKCanvas c, Make make, int adornment = 0)
    {
        c.Save();
        c.Scale(Size);
        c.Translate(0, -27);

        // What stands at the hilt in the bag stands there upright here; what twines around the blade lies as it does.
        if (adornment != 6)
        {
            c.At(-41, -40, .82f, () => Adornments.Behind(c, adornment));
        }

        c.Save();
        c.RotateDegrees(-45);
        c.Translate(-48, -52);
        if (make.Grade == 0)
        {
            Smithy.Stick(c, Tone.Leaf);
        }
        else
        {
            Smithy.Sword(c, make);
        }

        if (adornment != 5)
        {
            Adornments.Before(c, adornment);
        }

        c.Restore();
        if (adornment == 5)
        {
            c.At(-35, -12, .7f, () => Adornments.Before(c, adornment));
        }

        c.Restore();
    }
}
