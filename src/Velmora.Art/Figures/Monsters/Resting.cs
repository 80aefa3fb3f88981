namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What the quiet fields are made of: old bone, deep shadow, and lights that somebody left burning.</summary>
internal static class Resting
{
    public static readonly Tone
        Bone = Tone.Of("f4e3c4", .6f, .9f), Hollow = new(Hue.Hex("6a3a74"), Hue.Hex("351a4c"), Hue.Hex("1a0c2c")),
        Fire = Tone.Of("ffb236", .9f, .5f), Wax = Tone.Of("fff0cf", .6f, .75f);

    /// <summary>A small flame on its own joint; it stands on the given place.</summary>
    public static void Candlelight(this Figure f, string joint, float x, float y, float size = 1, float air = 52) =>
        f.Turn(joint, x, y, () => f.At(0, 0, 0, () =>
        {
            f.Part("0,3 -9,-3 -10,-14 -3,-24 1,-38! 7,-24 11,-13 8,-2", Fire, 4, c =>
            {
                c.Dot(0, -8, 5.4f, 8, Hue.Cream, 1.8f);
                c.Dot(0, 2, 6, 3, Hue.Ember.Fade(.8f), 2);
            });
            f.Shine(0, -14, air, Hue.Amber, .55f);
        }, size, size));

    /// <summary>Flames are never still, whatever else happens.</summary>
    public static Motion Burns(this Motion motion, float size, params string[] flames)
    {
        for (var i = 0; i < flames.Length; i++)
        {
            var low = size * (.88f + (i % 3 * .03f));
            var high = size * (1.14f - (i % 2 * .05f));
            var t = motion.Length;
            FormattableString keys = $"0:{low} {t * .17f}:{high} {t * .34f}:{size} {t * .55f}:{high} {t * .78f}:{low * .97f} {t}:{low}";
            motion.Grow(flames[i], FormattableString.Invariant(keys));
        }

        return motion;
    }

    /// <summary>A light that looks out of the dark. It may close, be pressed shut, and burn.</summary>
    public static void Lamps(this Figure f, SKColor colour, params (float X, float Y, float Rx, float Ry)[] eyes)
    {
        var reach = eyes.Select(eye => new SKRect(eye.X - 22, eye.Y - 22, eye.X + 22, eye.Y + 22)).Aggregate(SKRect.Union);
        f.Either(
            "eyes", reach,
            (string.Empty, () => f.Mark(c => Each(c, (x, y, rx, ry, _) => Lamp(c, x, y, rx, ry, colour)))),
            ("/blink", () => f.Mark(
                c => Each(c, (x, y, rx, _, _) => c.Stroke($"{x - rx},{y} {x},{y + (rx * .5f)} {x + rx},{y}", colour, 3.4f)))),
            ("/hurt", () => f.Mark(c => Each(c, (x, y, rx, ry, way) => c.Stroke(
                $"{x + (way * rx)},{y - (ry * .7f)} {x - (way * rx * .7f)},{y}! {x + (way * rx)},{y + (ry * .7f)}", colour, 4)))),
            ("/fierce", () => f.Mark(c => Each(c, (x, y, rx, ry, way) =>
            {
                var eye = Shape.Oval(x, y, rx * 1.1f, ry * 1.1f).Without(Shape.Cut(
                    $"{x + (way * rx * 1.6f)},{y - (ry * 1.4f)}! {x - (way * rx * 1.6f)},{y - (ry * 1.4f)}! "
                        + $"{x - (way * rx * 1.6f)},{y + (ry * .1f)}! {x + (way * rx * 1.6f)},{y - (ry * .8f)}!"));
                c.Fill(eye, Hue.Ember);
                c.Dot(x, y + (ry * .3f), rx * .5f, ry * .35f, Hue.Sap, 1);
                c.Glow(x, y, rx * 2.8f, Hue.Ember, .5f);
            }))));

        void Each(SKCanvas c, Action<float, float, float, float, int> paint)
        {
            for (var i = 0; i < eyes.Length; i++)
            {
                paint(eyes[i].X, eyes[i].Y, eyes[i].Rx, eyes[i].Ry, i == 0 ? -1 : 1);
            }
        }
    }

    private static void Lamp(SKCanvas c, float x, float y, float rx, float ry, SKColor colour)
    {
        c.Dot(x, y, rx, ry, colour);
        c.Dot(x, y + (ry * .3f), rx * .6f, ry * .45f, colour.Mix(SKColors.White, .6f), 1);
        c.Dot(x - (rx * .3f), y - (ry * .4f), rx * .3f, ry * .26f, SKColors.White);
        c.Glow(x, y, rx * 2.8f, colour, .45f);
    }
}
