namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Small painted things for buttons and counters. Each is drawn about 0, 0 in a box of 100.</summary>
internal static class Icons
{
    private static readonly Tone Steel = new(new(0xffeef4ff), new(0xffa3b0d4), new(0xff575a8a));
    private static readonly Tone Gold = new(new(0xfffff0b0), new(0xfff2b04a), new(0xff9f5a35));
    private static readonly Tone Red = Tone.Scarf;

    public static void Draw(SKCanvas c, Action<SKCanvas> icon, float x, float y, float size, float turn = 0) =>
        c.At(x, y, size / 100, () => icon(c), turn);

    /// <summary>The middle of the blade is at 0, 0, so that two of them cross well.</summary>
    public static void Sword(SKCanvas c)
    {
        var blade = Shape.Round(-9, 24, -9, 24, -10, -34, -10, -34, -6, -50, 0, -60, 0, -60, 6, -50, 10, -34, 10, -34, 9, 24, 9, 24);
        c.Body(blade, Steel, 4, 5);
        c.Fill(Shape.Poly(0, 24, 0, -58, 9, -34, 8, 24), Steel.Shade.Fade(.5f));
        c.Body(Shape.Board(new(-6, 28, 6, 47), 4), Tone.Hide, 3, 5);
        c.Body(Shape.Round(-21, 17, -21, 17, 0, 23, 21, 17, 21, 17, 20, 28, 0, 33, -20, 28), Gold, 4, 5);
        c.Body(Shape.Circle(0, 51, 7), Gold, 3, 5);
    }

    public static void Swords(SKCanvas c)
    {
        Draw(c, Sword, -4, 0, 100, 40);
        Draw(c, Sword, 4, 0, 100, -40);
    }

    public static void Bag(SKCanvas c)
    {
        c.Cord(Shape.Open(-16, -30, -14, -46, 14, -46, 16, -30), Tone.Hide.Base, 6, 15);
        c.Body(Shape.Round(-30, -32, -40, 6, -36, 38, 0, 44, 36, 38, 40, 6, 30, -32, 0, -38), Tone.Hide, 9, 5);
        c.Body(
            Shape.Board(new(-24, 8, 24, 36), 8),
            new(Tone.Hide.Light, Tone.Hide.Light.Mix(Tone.Hide.Base, .5f), Tone.Hide.Shade), 5,
            4);
        c.Body(Shape.Round(-34, -30, -38, -4, 0, 6, 38, -4, 34, -30, 0, -38), Red, 7, 5);
        c.Body(Shape.Board(new(-7, -8, 7, 14), 4), Gold, 4, 4);
    }

    public static void Anvil(SKCanvas c)
    {
        c.Body(Shape.Round(-20, 12, 20, 12, 30, 40, 30, 40, -30, 40, -30, 40), Steel, 6, 5);
        c.Body(
            Shape.Round(-26, -14, -26, -14, 40, -14, 40, -14, 40, 2, 40, 2, 14, 16, -14, 16, -26, 4, -50, -6, -50, -6, -44, -12),
            Steel, 7, 5);
        Draw(c, Hammer, 6, -28, 62, 62);
    }

    public static void Hammer(SKCanvas c)
    {
        c.Body(Shape.Board(new(-5, -10, 7, 48), 4), Tone.Hide, 3, 6);
        c.Body(Shape.Board(new(-27, -42, 29, -8), 7), Steel, 7, 6);
        c.Body(Shape.Board(new(-6, -44, 8, -6), 3), Gold, 3, 4);
    }

    public static void Scroll(SKCanvas c)
    {
        c.Body(Shape.Board(new(-28, -34, 28, 34), 4, 3, 2), new(new(0xfffff6dc), new(0xfff0d6a4), new(0xffb58a72)), 8, 5);
        for (var i = 0; i < 3; i++)
        {
            c.Stroke(Shape.Open(-15, -14 + i * 13, 0, -16 + i * 13, i == 2 ? 2 : 16, -14 + i * 13), Tone.Hide.Base, 5);
        }

        c.Body(Shape.Board(new(-38, -44, 38, -28), 8), Red, 5, 5);
        c.Body(Shape.Board(new(-38, 28, 38, 44), 8), Red, 5, 5);
    }

    /// <summary>A seed with something shining in it: what one calls new companions from.</summary>
    public static void Seed(SKCanvas c)
    {
        c.Body(
            Shape.Round(0, -46, 0, -46, -30, -16, -34, 18, 0, 44, 34, 18, 30, -16),
            new(new(0xffe9c2ff), new(0xffa468e0), new(0xff4f2f8a)), 10, 5, Hue.Sky);
        c.Soft(Shape.Pebble(0, 10, 17, 20, 3), new SKColor(0xfffff2c0), 6);
        var star = Shape.Star(0, 10, 19, 8, 4);
        c.Fill(star, SKColors.White);
        c.Body(Shape.Round(0, -44, 0, -44, 4, -62, 28, -60, 28, -60, 20, -44), Villagers.Sprout, 3, 4);
    }

    public static void Crest(SKCanvas c)
    {
        c.Body(
            Shape.Round(-36, -36, -36, -36, 0, -44, 36, -36, 36, -36, 34, 8, 0, 46, 0, 46, -34, 8),
            new(new(0xff8fb8f5), new(0xff4470c0), new(0xff263a80)),
            9, 5);
        c.Stroke(Shape.Round(-26, -28, -26, -28, 0, -34, 26, -28, 26, -28, 25, 4, 0, 33, 0, 33, -25, 4), Gold.Base, 4);
        c.Body(Shape.Star(0, -3, 20, 9, 5), Gold, 4, 3);
    }

    public static void Helmet(SKCanvas c)
    {
        c.Body(Shape.Round(0, -36, 0, -36, 10, -58, 36, -54, 36, -54, 34, -34), Gold, 5, 5); // red dots at this corner call the player
        c.Body(Shape.Round(
            -36, 34, -36, 34, -40, -10, -20, -38, 0, -42, 22, -38, 40, -10, 36, 34, 36, 34, 18, 40, 18, 40, 16, 10,
            16, 10, -16, 10, -16, 10,
            -18, 40, -18, 40), Steel, 9, 5);
        c.Body(Shape.Board(new(-38, -8, 38, 8), 5), Gold, 4, 4);
        c.Body(Shape.Board(new(-6, -40, 6, 26), 5), Gold, 4, 4);
    }

    public static void Coin(SKCanvas c)
    {
        c.Body(Shape.Pebble(0, 0, 42, 42, 2, .03f), Gold, 8, 5);
        c.Stroke(Shape.Circle(0, 0, 29), Gold.Shade.Fade(.8f), 4);
        c.Fill(Foliage.LeafPath(-18, 12, 42, -40), Gold.Shade);
        c.Fill(Foliage.LeafPath(-19, 10, 42, -40), Gold.Light);
    }

    /// <summary>Action points are drops of sap.</summary>
    public static void Drop(SKCanvas c)
    {
        c.Body(
            Shape.Round(0, -46, 0, -46, 18, -14, 32, 12, 20, 38, 0, 44, -20, 38, -32, 12, -18, -14),
            new(new(0xfffff3b8), new(0xffffab38), new(0xffc25430)),
            10, 5);
        c.Fill(Shape.Oval(-11, 12, 6, 11), SKColors.White.Fade(.85f));
    }

    public static void Letter(SKCanvas c)
    {
        c.Body(Shape.Board(new(-38, -26, 38, 28), 6, 2, 2), new(new(0xfffff6dc), new(0xfff0d6a4), new(0xffb58a72)), 7, 5);
        c.Stroke(Shape.Poly(-34, -22, 0, 8, 34, -22), Tone.Hide.Base, 5);
        c.Body(Shape.Circle(0, 6, 10), Red, 4, 4);
    }

    public static void Menu(SKCanvas c)
    {
        for (var i = -1; i <= 1; i++)
        {
            c.Body(Shape.Board(new(-32, i * 23 - 8, 32, i * 23 + 8), 7, i + 3, 2), Gold, 4, 4);
        }
    }

    public static void Back(SKCanvas c) =>
        c.Body(
            Shape.Round(
                -38, 0, -38, 0, -2, -36, -2, -36, -2, -15, -2, -15, 34, -14, 34, -14, 34, 14, 34, 14, -2, 15, -2, 15, -2, 36, -2, 36),
            Gold, 7, 5);

    public static void GoldStar(SKCanvas c) => Star(c, Gold);

    /// <summary>Stands for a skill, beside golden ones for stats.</summary>
    public static void SkillStar(SKCanvas c) => Star(c, Tone.Violet);

    public static void EmptyStar(SKCanvas c)
    {
        var star = Shape.Star(0, 2, 46, 23, 5);
        c.Cord(star, new SKColor(0xff7f6ea6), 6, 14);
        c.Fill(star, new SKColor(0xff54467a));
    }

    public static void Check(SKCanvas c)
    {
        c.Stroke("-30,2 -8,26! 34,-24", Hue.Line, 30);
        c.Stroke("-30,2 -8,26! 34,-24", Hue.Cream, 15);
    }

    /// <summary>Something with horns waits at the end.</summary>
    public static void Boss(SKCanvas c)
    {
        c.Body(
            Shape.Cut("-46,-42! -38,-10 -24,-22 0,-28 24,-22 38,-10 46,-42! 52,-6 34,14 22,42! 9,29! 0,44! -9,29! -22,42! -34,14 -52,-6"),
            Tone.Cloth, 6, 5);
        c.Spot("-26,-2! -6,8! -15,16", Hue.Hex("5a1f35"));
        c.Spot("26,-2! 6,8! 15,16", Hue.Hex("5a1f35"));
    }

    /// <summary>A door ajar says "leave" in every language.</summary>
    public static void Door(SKCanvas c)
    {
        c.Body(Shape.Cut("-34,44! -34,-28 -18,-48 14,-50 34,-30 34,44!"), Tone.Wood, 5, 5);
        c.Spot("-24,44! -24,-24 -12,-38 10,-40 24,-24 24,44!", Hue.Line);
        c.Body(Shape.Cut("-26,44! -26,-26 -14,-40 2,-42! 10,-28! 10,56!"), Tone.Cloth, 6, 4);
        c.Dot(0, 8, 5, Hue.Ember);
    }

    private static void Star(SKCanvas c, Tone tone)
    {
        var star = Shape.Star(0, 2, 46, 23, 5);
        c.Cord(star, tone.Base, 6, 14);
        c.Body(star, tone, 7, 0);
    }
}
