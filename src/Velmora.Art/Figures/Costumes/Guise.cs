namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Another person: a head, clothes, and what makes him known from afar. A back or a hand holds nothing else beside it.</summary>
internal sealed class Guise(HeroLook look, HeroWear wear, params (string Joint, Action<Figure> Parts)[] parts)
{
    /// <summary>The choice of hair, ears or tail that shows none.</summary>
    public const int Hidden = -1;

    /// <summary>The joint of what hangs from a thing in the hand. Whoever has it holds that thing level when he runs.</summary>
    public const string Hanging = "hanging";

    private static readonly string[] Held = ["cape", "weapon"];

    public Figure Draw(string name) => HeroParts.Dressed(name, Put, look);

    private void Put(Figure f, string joint)
    {
        var own = parts.Where(part => part.Joint == joint).ToArray();
        if (own.Length == 0 || !Held.Contains(joint))
        {
            wear.Put(f, joint);
        }

        Array.ForEach(own, part => part.Parts(f));
    }
}

/// <summary>Parts that several costumes have.</summary>
internal static class GuiseExtensions
{
    /// <summary>How the hand holds things at rest, clockwise from up.</summary>
    private const float Held = 66;

    /// <summary>Something in the hand that stands or hangs as it would by itself.</summary>
    public static void Upright(this Figure f, float x, float y, Action parts, float size = 1)
    {
        f.Point(Guise.Hanging, x, y);
        f.At(x, y, -Held, parts, size, size);
    }

    public static void Pole(this Figure f, Tone tone, float up, float down, float width = 8) =>
        f.Limb($"0,{down},{width} 1,{(down - up) / 2},{width} 0,{-up},{width * .9f}", tone, 3);

    /// <summary>The cloth around a face.</summary>
    public static void Hood(this Figure f, Tone cloth, Action<SKCanvas>? marks = null) => f.Part(
        "-26,96! -54,74 -62,30 -52,-10 -26,-40 6,-46 36,-34 54,-6 58,26! 44,20 24,15 2,17 -18,27 -31,46 -28,68 -12,90!", cloth, 8, marks);

    /// <summary>The part of a hood that hangs behind the head.</summary>
    public static void HoodBack(this Figure f, Tone cloth) =>
        f.Part("-30,-44 -54,-22 -58,14 -40,42 0,50 34,38 40,0 26,-42", cloth.Dim(.14f), 7);

    public static void Rose(this Figure f, float x, float y, float r, Tone tone) =>
        f.Part(Shape.Pebble(x, y, r, r, 7, .1f), tone, r * .4f, c =>
        {
            c.Stroke(Shape.Circle(x, y, r * .3f), tone.Shade, 1.8f);
            c.Stroke(
                $"{x - (r * .6f)},{y - (r * .2f)} {x - (r * .1f)},{y - (r * .66f)} {x + (r * .56f)},{y - (r * .36f)}", tone.Shade, 1.8f);
            c.Stroke(
                $"{x + (r * .66f)},{y + (r * .1f)} {x + (r * .1f)},{y + (r * .66f)} {x - (r * .5f)},{y + (r * .4f)}", tone.Shade, 1.8f);
        });

    public static void Leaf(this Figure f, float x, float y, float turn, float size, Tone? tone = null) => f.At(x, y, turn, () => f.Part(
        "0,2 -10,-10 0,-30! 10,-10", tone ?? Tone.Leaf, 3, c => c.Stroke("0,0 0,-22", Hue.Moss, 1.8f)), size, size);
}
