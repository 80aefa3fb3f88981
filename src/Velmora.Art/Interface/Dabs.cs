namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Dabs of dye to choose from, in a box of 72. They are white: the colour is laid over them.</summary>
internal static class Dabs
{
    private static readonly SKPath Dab = Shape.Pebble(36, 36, 32, 32, 4, .035f, 11);

    private static readonly SKColor[][] Furs =
    [
        [Hue.Hex("e8b878"), Hue.Hex("6b3f2c")], [Hue.Hex("f3ead8"), Hue.Hex("4a3f52")], [Hue.Hex("8f7ac0"), Hue.Hex("35255c")],
        [Hue.Hex("7fbf6a"), Hue.Hex("2c5a4a")],
        [Hue.Hex("ff9a6a"), Hue.Hex("8a2a3a")],
    ];

    public static void Plain(SKCanvas c) => Draw(c, SKColors.White, SKColors.White.Mix(Hue.Heather, .25f));

    public static void Gradation(SKCanvas c) => Draw(c, SKColors.White, Hue.Hex("6f5a80"));

    public static void Light(SKCanvas c) =>
        Draw(c, SKColors.White, Hue.Hex("cfc4dc"), () => c.Spot("8,30! 30,4! 44,4! 8,46!", SKColors.White.Fade(.7f)));

    public static void Shine(SKCanvas c) => Draw(c, SKColors.White, Hue.Hex("cfc4dc"), () =>
    {
        c.Glow(36, 40, 30, SKColors.White, .8f);
        c.Glint(46, 26, 12);
    });

    public static void Print(SKCanvas c, int kind) => Draw(c, Furs[kind - 1][0], Furs[kind - 1][0].Mix(Hue.Plum, .25f), () =>
    {
        for (var i = 0; i < 9; i++)
        {
            c.Fill(Shape.Pebble(10 + i % 3 * 24 + i / 3 % 2 * 9, 13 + i / 3 * 22, 6.5f, 5, i + kind, .25f, 7), Furs[kind - 1][1]);
        }
    });

    private static void Draw(SKCanvas c, SKColor top, SKColor foot, Action? marks = null)
    {
        c.Drop(Dab, 1, 4, 3);
        c.Outline(Dab, 6);
        c.Fill(Dab, top, foot);
        c.Inside(Dab, () =>
        {
            marks?.Invoke();
            c.Crescent(Dab, -3, -5, Hue.Night.Fade(.3f), 4);
            c.Crescent(Dab, 2, 3, SKColors.White.Fade(.8f), 1);
        });
    }
}
