namespace Velmora.Art;

using SkiaSharp;

/// <summary>What the creatures are made of.</summary>
internal static class Creature
{
    public static readonly Tone
        Moss = Tone.Of("7fb567"), DarkMoss = Tone.Of("4c8060"), Bark = Tone.Of("8f6750"), DarkBark = Tone.Of("64475a");
    public static readonly Tone Pale = Tone.Of("e2c99e"), Brass = Tone.Of("e0a248", .65f), Autumn = Tone.Of("ef7f45");

    public static void Grain(this SKCanvas c, Tone wood, params Points[] lines)
    {
        foreach (var line in lines)
        {
            c.Stroke(line, wood.Shade.Fade(.75f), 2.2f);
        }
    }

    /// <summary>An eye that shines in the dark: the pupil is dark, the ring around it is the light.</summary>
    public static void LitEye(this SKCanvas c, float x, float y, float rx, float ry, SKColor colour, float look = -.25f)
    {
        c.Dot(x, y, rx + 2.4f, ry + 2.4f, Hue.Line);
        c.Dot(x, y, rx, ry, colour);
        c.Dot(x, y + ry * .35f, rx * .7f, ry * .5f, colour.Mix(SKColors.White, .5f), 1);
        c.Dot(x + rx * look, y, rx * .5f, ry * .62f, Hue.Hex("1a1030"));
        c.Dot(x + rx * (look - .2f), y - ry * .4f, rx * .27f, ry * .22f, SKColors.White);
        c.Glow(x, y, rx * 2.6f, colour, .3f);
    }

    /// <summary>Eyes that can blink, be pressed shut in pain, and narrow before a bite. The last one is the near one.</summary>
    public static void Eyes(this Figure f, Tone lid, SKColor colour, params (float X, float Y, float Rx, float Ry)[] eyes)
    {
        var reach = eyes.Select(eye => new SKRect(eye.X - 26, eye.Y - 26, eye.X + 26, eye.Y + 26)).Aggregate(SKRect.Union);
        f.Either(
            "eyes", reach,
            (string.Empty, () => f.Mark(c =>
            {
                foreach (var (x, y, rx, ry) in eyes)
                {
                    c.LitEye(x, y, rx, ry, colour);
                }
            })),
            ("/blink", () => f.Mark(c =>
            {
                foreach (var (x, y, rx, _) in eyes)
                {
                    c.Dot(x, y, rx + 2, rx + 2, lid.Base.Mix(lid.Shade, .4f));
                    c.Stroke($"{x - rx},{y} {x},{y + rx * .5f} {x + rx},{y}", Hue.Line, 3.4f);
                }
            })),
            ("/hurt", () => f.Mark(c =>
            {
                for (var i = 0; i < eyes.Length; i++)
                {
                    var (x, y, r, _) = eyes[i];
                    var way = i > 0 ? -1 : 1;
                    using var line = Shape.Line($"{x - way * r},{y - r * .8f} {x + way * r * .7f},{y}! {x - way * r},{y + r * .8f}");
                    c.Cord(line, Hue.Sap, 5, 10);
                }
            })),
            ("/fierce", () => f.Mark(c =>
            {
                for (var i = 0; i < eyes.Length; i++)
                {
                    var (x, y, rx, ry) = eyes[i];
                    var way = i > 0 ? -1 : 1;
                    c.LitEye(x, y, rx, ry, colour.Mix(Hue.Ember, .7f));
                    c.Spot(
                        $"{x - way * (rx + 5)},{y - ry - 8}! {x + way * (rx + 3)},{y - ry - 4}! "
                            + $"{x + way * (rx + 3)},{y - ry * .05f}! {x - way * (rx + 5)},{y - ry * .75f}!",
                        lid.Base.Mix(lid.Shade, .3f));
                    c.Stroke($"{x - way * (rx + 4)},{y - ry * .8f} {x + way * (rx + 2)},{y - ry * .1f}", Hue.Line, 5);
                }
            })));
    }
}

/// <summary>What all creatures do alike. Each adds to it what only it can do.</summary>
internal static class Habits
{
    /// <summary>The figure grows out of the ground, a little too far at first.</summary>
    public static Motion Appear(string eyes = "eyes") =>
        new Motion("Appear", .7f).Squash("root", "0:.05 .2:1.28 .34:.86 .48:1.06 .7:1").Show(eyes, (0, "blink"), (.3f, ""));

    public static Motion Disappear(string eyes = "eyes") =>
        new Motion("Disappear", .5f).Squash("root", "0:1 .14:1.2 .4:.05").Show(eyes, (0, "blink"));

    /// <summary>The figure is thrown into the air and lands on its back.</summary>
    public static Motion Die(float height, string eyes = "eyes") => new Motion("Die", 1.05f) { Stands = false }
        .Move("root", "0:0 .08:12! .44:40 1.05:44", $"0:0 .22:{-height * 1.3f} .44:{-height}! .55:{-height * 1.08f} .66:{-height}!")
        .Turn("root", "0:0 .1:14 .44:176! .55:190 .66:180")
        .Squash("body", "0:1 .06:.84! .22:1.1 .45:.8! .57:1.04 .67:.9! .8:.97").Show(eyes, (0, "hurt"));

    public static Motion Hit(string eyes = "eyes") => new Motion("Hit", .5f)
        .Squash("body", "0:1 .05:.86! .18:1.08 .32:.97 .5:1")
        .Move("body", "0:0 .06:20! .3:7 .5:0")
        .Turn("body", "0:0 .06:12! .28:-4 .5:0")
        .Show(eyes, (0, "hurt"), (.4f, ""));

    /// <summary>The figure hops twice.</summary>
    public static Motion Win(float height, string eyes = "eyes") => new Motion("Win", 1.1f) { Stands = false }
        .Move("root", null, $"0:0 .12:0 .28:{-height * .3f} .44:0! .56:0 .72:{-height * .4f} .9:0!")
        .Squash("body", "0:1 .11:.8 .24:1.14 .46:.78! .55:.84 .7:1.16 .92:.8! 1.02:1.05 1.1:1")
        .Turn("root", "0:0 .28:-6 .44:0 .72:7 .9:0").Show(eyes, (0, ""), (.9f, "blink"), (1.02f, ""));
}
