namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Icons of what the workshop can do, in a box of 100.</summary>
internal static class WorkshopIcons
{
    public static void Add()
    {
        foreach (var (name, draw) in ((string, Action<SKCanvas>)[])
            [
                ("temper", Temper), ("merge", Merge), ("mill", Mill), ("rune", Rune), ("design", Design),
                ("minus", Minus), ("strike/great", Great),
            ])
        {
            Pictures.Add($"icon/{name}", new(100, 100, draw) { Bleed = 24 });
        }
    }

    /// <summary>The hammer in its full glow.</summary>
    private static void Great(SKCanvas c)
    {
        c.Glow(58, 40, 62, Hue.Amber, .9f);
        c.Put(Arms.Hammer, Tone.Sap, 6, 6, 88);
        c.Glint(86, 14, 13);
        c.Glint(24, 30, 8);
    }

    private static void Minus(SKCanvas c) => c.Body(Shape.Cut("17,40! 83,40! 83,60! 17,60!"), Tone.Brass, 6, 4.4f);

    /// <summary>A blade in the fire.</summary>
    private static void Temper(SKCanvas c)
    {
        c.Put(Tokens.Ember, Tone.Ember, 14, 26, 72);
        var b = Bench.Along(c, 180, 50, 38, .98f);
        b.Part(
            "0,-46! 11,-30 10,16! -10,16! -11,-30", Tone.Steel, 5,
            () => b.Spot("-14,-48! 14,-48! 14,-14! -14,-14!", Hue.Amber.Fade(.85f), 6));
        b.Part("-20,14! 20,14! 20,24! -20,24!", Tone.Brass, 4);
        b.Part("-5,24! 5,24! 5,40! -5,40!", Tone.Leather, 3);
    }

    /// <summary>Two become one.</summary>
    private static void Merge(SKCanvas c)
    {
        Bench b = new(c);
        b.Glow(50, 50, 54, Hue.Amber, .6f);
        b.Part("50,6 86,22 94,54 78,82! 74,60 58,50 50,50! 40,36 40,18", Tone.Mint, 8);
        b.Part("50,94 14,78 6,46 22,18! 26,40 42,50 50,50! 60,64 60,82", Tone.Violet, 8);
        b.Part(Shape.Star(50, 50, 23, 10, 4), Tone.Sap, 4);
    }

    /// <summary>What it bites turns to crystal.</summary>
    private static void Mill(SKCanvas c)
    {
        Bench b = new(c, -8);
        b.Part("12,72! 30,60 50,58 72,60 90,74! 84,94 50,98 16,94", Tone.Wood, 7);
        b.Part(Shape.Oval(50, 44, 41, 39), Tone.Of("e4d6e6", "a494b8", "54466f", "ffe7a6"), 9, () =>
        {
            for (var i = 0; i < 8; i++)
            {
                var a = i * MathF.Tau / 8 + .3f;
                b.Mark(
                    $"{50 + 15 * MathF.Cos(a)},{44 + 14 * MathF.Sin(a)} {50 + 36 * MathF.Cos(a + .34f)},{44 + 34 * MathF.Sin(a + .34f)}",
                    Hue.Hex("54466f"), 3);
            }
        });
        b.Part(Shape.Oval(50, 44, 11, 10), Tone.Brass, 4);
        c.Put(Emblems.Crystal, Tone.Mint, 58, 62, 38);
    }

    private static void Rune(SKCanvas c) => Tokens.Runestone(c, Tone.Mint, 10021);

    /// <summary>A sword that exists only on paper yet.</summary>
    private static void Design(SKCanvas c)
    {
        Bench b = new(c, -8);
        b.Part(Shape.Board(new(10, 12, 84, 92), 7, 3), Tone.Of("9cc4f0", "4a78c0", "28387e", "c9f4ff"), 7, () =>
        {
            for (var i = 1; i < 5; i++)
            {
                b.Mark($"8,{12 + i * 16} 86,{12 + i * 16}", SKColors.White.Fade(.22f), 1.4f);
                b.Mark($"{10 + i * 15},8 {10 + i * 15},94", SKColors.White.Fade(.22f), 1.4f);
            }
        });
        var sword = Bench.Along(c, 38, 44, 54, .92f);
        sword.Mark("0,-40! 8,-28 7,14! -7,14! -8,-28 0,-40!", SKColors.White, 3.6f);
        sword.Mark("-16,14! 16,14!", SKColors.White, 4);
        sword.Mark("0,16! 0,32!", SKColors.White, 4);
        var quill = Bench.Along(c, 30, 76, 46, .9f);
        quill.Part(
            "0,44! -4,20 -13,4 -12,-22 4,-48! 13,-20 10,4 4,20", Tone.Cloth, 6, () => quill.Mark("0,40 1,-30", Tone.Cloth.Shade, 2.4f));
    }
}
