namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>How a colour lies on hair and fur. In the order in which the window for new heroes counts its dabs.</summary>
internal enum Finish
{
    Plain, Gradation, Light, LeopardPrint1, LeopardPrint2, LeopardPrint3, LeopardPrint4, LeopardPrint5, Light2,
}

/// <summary>One dab of the palette. The second colour is that of tips or spots.</summary>
internal sealed record FurDye(Finish Finish, SKColor Colour, SKColor Second = default);

/// <summary>
/// Everything that can be chosen for a new hero. There are six kinds of hair, ears and tails, and each comes three times: in its own
/// colour, in one that plays with the light, and as the fur of a wild animal. Eyes are three kinds in six colours.
/// </summary>
internal static class HeroDyes
{
    public const int Kinds = 6, Choices = 18;

    public static readonly FurDye[] Furs =
    [
        .. Row(Finish.Plain, "e9783c", "5b9c84", "d9c9ea", "7d4b3a", "e8b368", "4c5a92"),
        new(Finish.Gradation, Hue.Hex("5f78dc"), Hue.Hex("7fe6dc")), new(Finish.Gradation, Hue.Hex("d84a6c"), Hue.Hex("ffc46a")),
        new(Finish.Light, Hue.Hex("f0bf3c")), new(Finish.Light, Hue.Hex("58b4dc")), new(Finish.Light2, Hue.Hex("a95cd0")),
        new(Finish.Gradation, Hue.Hex("3c3458"), Hue.Hex("d868c8")),
        new(Finish.LeopardPrint1, Hue.Hex("e8b878"), Hue.Hex("6b3f2c")), new(Finish.LeopardPrint2, Hue.Hex("f3ead8"), Hue.Hex("4a3f52")),
        new(Finish.LeopardPrint3, Hue.Hex("8f7ac0"), Hue.Hex("35255c")),
        new(Finish.LeopardPrint4, Hue.Hex("7fbf6a"), Hue.Hex("2c5a4a")), new(Finish.LeopardPrint5, Hue.Hex("ff9a6a"), Hue.Hex("8a2a3a")),
        new(Finish.Light2, Hue.Hex("c6cdf0")),
    ];

    public static readonly FurDye[] Eyes =
    [
        .. Row(Finish.Plain, "3fa58f", "f0a83a", "8b62d0", "4fb4e0", "8a5a3c", "e0566a"),
        .. Row(Finish.Gradation, "2f7fd8", "d8483c", "6a48c8", "1f9a80", "c8742c", "c83c8c"),
        .. Row(Finish.Light2, "58c8f0", "ffb83a", "b880f4", "6ad890", "f08858", "f478a8"),
    ];

    /// <summary>What lies on a part under its locks and its light.</summary>
    public static void Lay(this FurDye dye, SKCanvas c, SKPath part)
    {
        var r = part.Bounds;
        switch (dye.Finish)
        {
            case Finish.Plain:
                break;
            case Finish.Gradation:
                using (var slope = Ink.Slope(
                    new(r.MidX, r.Top + (r.Height * .3f)), new(r.MidX, r.Bottom), dye.Second.Fade(0), dye.Second.Fade(.9f)))
                {
                    c.DrawRect(r.Inset(-2), slope);
                }

                break;
            case Finish.Light:
                foreach (var (at, wide) in ((float, float)[])[(.22f, .12f), (.42f, .05f), (.76f, .09f)])
                {
                    float x = r.Left + (r.Width * at), half = r.Width * wide;
                    c.Spot(
                        $"{x - half + 12},{r.Top - 4}! {x + half + 12},{r.Top - 4}! {x + half - 8},{r.Bottom + 4}! "
                            + $"{x - half - 8},{r.Bottom + 4}!",
                        SKColors.White.Fade(.32f), 1.6f);
                }

                break;
            case Finish.Light2:
                c.Glow(r.MidX - (r.Width * .1f), r.Top + (r.Height * .4f), MathF.Max(r.Width, r.Height) * .6f, Hue.Hex("fff0ff"), .7f);
                for (var i = 0; i < 2 + (int)(r.Width * r.Height / 1100); i++)
                {
                    c.Glint(
                        r.Left + (r.Width * (.12f + (.76f * Noise.Hash(i, 1, 6)))),
                        r.Top + (r.Height * (.14f + (.7f * Noise.Hash(i, 2, 6)))), 4.4f + (3 * Noise.Hash(i, 3, 6)));
                }

                break;
            default:
                // Rows that run aside, as on the dab.
                for (var row = 0; row * 12 < r.Height + 12; row++)
                {
                    for (var i = 0; i * 15 < r.Width + 15; i++)
                    {
                        var seed = (row * 17) + i;
                        c.Fill(
                            Shape.Pebble(
                                r.Left + (i * 15) + (row % 2 * 7.5f) + (3 * Noise.Hash(seed, 1, 2)),
                                r.Top + 5 + (row * 12) + (3 * Noise.Hash(seed, 2, 2)), 4.4f, 3.4f, seed, .25f, 7),
                            dye.Second);
                    }
                }

                break;
        }
    }

    private static IEnumerable<FurDye> Row(Finish finish, params string[] colours) =>
        colours.Select(colour => new FurDye(finish, Hue.Hex(colour), Hue.Hex("ffe07a")));
}
