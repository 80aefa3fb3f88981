namespace Velmora.Art;

using System;
using System.Globalization;
using System.Text;
using SkiaSharp;

/// <summary>What the sea of mist gives back, and how its people look at one.</summary>
internal static class Harbour
{
    public static readonly Tone
        Fog = new(SKColors.White, Hue.Hex("e3eef0"), Hue.Hex("8f9cc4")), Canvas = Tone.Of("f3e2c2", .6f), Buoy = Tone.Of("e0533f", .5f),
        Kelp = Tone.Of("3f8f78", .5f);
    public static readonly Tone Hull = Tone.Of("a8604a", .45f), Iron = Tone.Of("6d7196", .5f);

    /// <summary>A wet eye under a lid that may hang, frown or plead.</summary>
    /// <param name="c">Where to paint.</param>
    /// <param name="eye">Its middle and its half sizes.</param>
    /// <param name="iris">Its colour.</param>
    /// <param name="lid">The colour of the lid.</param>
    /// <param name="shut">How much of the eye the lid covers.</param>
    /// <param name="tilt">How much lower its right end is than its left one.</param>
    /// <param name="look">Where it looks, from -1 to 1.</param>
    public static void Eye(
        this SKCanvas c, (float X, float Y, float Rx, float Ry) eye, SKColor iris, SKColor lid, float shut = 0,
        float tilt = 0, float look = -.28f)
    {
        var (x, y, rx, ry) = eye;
        using var ball = Shape.Oval(x, y, rx, ry);
        c.Inside(ball, () =>
        {
            c.Fill(ball, Hue.Hex("fff8e4"), Hue.Hex("dfe6ee"));
            c.Dot(x + (rx * look), y + (ry * .08f), rx * .68f, ry * .74f, iris);
            c.Dot(x + (rx * look), y + (ry * .04f), rx * .46f, ry * .54f, Hue.Hex("1a1030"));
            c.Dot(x + (rx * (look - .24f)), y - (ry * .3f), rx * .26f, ry * .25f, SKColors.White);
            c.Dot(x + (rx * (look + .3f)), y + (ry * .42f), rx * .13f, ry * .12f, SKColors.White.Fade(.8f));
            if (shut > 0)
            {
                var edge = y - ry + (2 * ry * shut);
                c.Spot(
                    $"{x - rx - 3},{y - ry - 6}! {x + rx + 3},{y - ry - 6}! {x + rx + 3},{edge + tilt}! {x - rx - 3},{edge - tilt}!", lid);
                c.Stroke($"{x - rx - 3},{edge - tilt} {x + rx + 3},{edge + tilt}", Hue.Line, 3.4f);
            }
        });
        c.Stroke(ball, Hue.Line, 2.8f);
    }

    /// <summary>Pressed shut: two eyes that point at each other.</summary>
    public static void Ouch(this SKCanvas c, params ReadOnlySpan<(float X, float Y, float R)> eyes)
    {
        for (var i = 0; i < eyes.Length; i++)
        {
            var (x, y, r) = eyes[i];
            var way = i > 0 ? -1 : 1;
            c.Stroke($"{x - (way * r)},{y - (r * .8f)} {x + (way * r * .8f)},{y}! {x - (way * r)},{y + (r * .8f)}", Hue.Line, 4);
        }
    }

    /// <summary>A lid that has come down, with the eye asleep below it.</summary>
    public static void Closed(this SKCanvas c, float x, float y, float r, SKColor lid)
    {
        c.Dot(x, y, r + 1.4f, r + 1.4f, Hue.Line);
        c.Dot(x, y - .6f, r, r, lid);
        c.Stroke($"{x - r},{y + 1} {x},{y + (r * .5f)} {x + r},{y + 1}", Hue.Line, 3.4f);
    }

    /// <summary>Water that something has fallen into: a crown of round fingers, and later only what has flown off.</summary>
    public static void Splash(this SKCanvas c, float x, float half, float high, int seed, bool isOver)
    {
        const int fingers = 7;
        if (isOver)
        {
            half *= 1.2f;
            high *= .5f;
        }

        var line = new StringBuilder();
        for (var i = 0; i < fingers; i++)
        {
            float
                t = ((i + .5f) / fingers * 2) - 1, wide = half / fingers, tip = x + (half * t * 1.3f),
                top = -high * (1 - (.5f * t * t)) * (.66f + (.5f * Noise.Hash(i, 1, seed)));
            line.Append(
                CultureInfo.InvariantCulture,
                $"{x + (half * ((i * 2f / fingers) - 1))},{-high * .2f}! {tip - (wide * .55f)},{top + (wide * .8f)} {tip},{top} "
                    + $"{tip + (wide * .55f)},{top + (wide * .8f)} ");
        }

        using var crown = Shape.Cut(line
            + string.Create(CultureInfo.InvariantCulture, $"{x + half},{-high * .12f}! {x + (half * .8f)},5 {x},9 {x - (half * .8f)},5"));
        c.Stroke(crown, Hue.Line, 7);
        c.Fill(crown, SKColors.White, Hue.Hex("5f9fe4"));
        c.Inside(crown, () => c.Stroke(crown, SKColors.White, 7));
        for (var i = 0; i < 8; i++)
        {
            float
                a = MathF.PI * (i + .5f) / 8, reach = (isOver ? 2.5f : 1.16f) * high * (.9f + (.3f * Noise.Hash(i, 2, seed))),
                r = 4 + (Noise.Hash(i, 3, seed) * 5), dx = x - (MathF.Cos(a) * (half + (reach * .35f))), dy = -MathF.Sin(a) * reach;
            c.Dot(dx, dy, r + 3, Hue.Line);
            c.Dot(dx, dy, r, Hue.Hex("a9dcf8"));
            c.Dot(dx - (r * .3f), dy - (r * .3f), r * .4f, SKColors.White);
        }
    }

    /// <summary>A small cloud around a point.</summary>
    public static SKPath Puff(float x, float y, float size) => Shape.Cut(
        $"{x - (size * 1.1f)},{y + (size * .5f)} {x - (size * 1.2f)},{y - (size * .1f)} {x - (size * .62f)},{y - (size * .42f)}! "
            + $"{x - (size * .4f)},{y - (size * .95f)} {x + (size * .3f)},{y - (size * .95f)} {x + (size * .52f)},{y - (size * .4f)}! "
            + $"{x + (size * 1.1f)},{y - (size * .3f)} {x + (size * 1.2f)},{y + (size * .3f)} {x + (size * .9f)},{y + (size * .6f)} "
            + $"{x},{y + (size * .7f)}");
}
