namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>What the people of the high ice are made of, and how they look at you.</summary>
internal static class Winter
{
    public static readonly Tone
        Ice = new(SKColors.White, Hue.Hex("8fe0f6"), Hue.Hex("3a6cd0")), Snow = new(SKColors.White, Hue.Hex("eef4ff"), Hue.Hex("8c98e4"));
    public static readonly Tone Wool = Tone.Of("e04a44", .5f), Cream = Tone.Of("fbeacb", .6f), Gold = Tone.Of("eeb04a", .7f);

    /// <summary>An icicle hangs from its place.</summary>
    public static void Icicle(this Figure f, float x, float y, float wide, float high, float turn = 0) => f.At(x, y, turn, () => f.Part(
        $"{-wide},-3! {-wide * .8f},{high * .3f} {-wide * .3f},{high * .7f} 0,{high}! {wide * .4f},{high * .65f} "
            + $"{wide * .8f},{high * .25f} {wide},-3!",
        Ice, 3, c => c.Stroke($"{-wide * .4f},2 {-wide * .2f},{high * .6f}", SKColors.White.Fade(.85f), MathF.Max(1.6f, wide * .3f))));

    /// <summary>A piece of ice in the air, on its way to the left.</summary>
    public static void Shard(this SKCanvas c, float x, float y, float size, float slim, float turn) => c.At(x, y, 1, () =>
    {
        var r = size * slim;
        using var shard = Shape.Poly(-size * 1.7f, r * .1f, -size * .1f, -r, size, -r * .2f, size * .5f, r * .7f, -size * .3f, r);
        c.Stroke(shard, Hue.Line, 5.4f);
        c.Fill(shard, Ice.Base);
        c.Fill(Shape.Poly(-size * 1.7f, r * .1f, -size * .1f, -r, size, -r * .2f), SKColors.White);
    }, turn);

    /// <summary>Snow or ice that belongs to nobody: one line runs around all of it.</summary>
    public static void Heap(this SKCanvas c, Tone tone, float depth, params SKPath[] shapes)
    {
        foreach (var shape in shapes)
        {
            c.Stroke(shape, Hue.Line, 11);
        }

        foreach (var shape in shapes)
        {
            c.Stroke(shape, Hue.Line.Fade(.8f), 3.4f);
            c.Body(shape, tone with { Rim = default }, depth, 0);
        }
    }

    /// <summary>
    /// Eyes with lids, for those who have seen many winters. Tired lids hang low, sad ones fall outwards, proud ones inwards.
    /// The last eye is the near one.
    /// </summary>
    public static void Gaze(
        this Figure f, Tone lid, SKColor iris, float tired, float sad, params (float X, float Y, float Rx, float Ry)[] eyes) =>
        f.Gaze("eyes", lid, iris, tired, sad, (-.22f, .12f), eyes);

    public static void Gaze(
        this Figure f, string slot, Tone lid, SKColor iris, float tired, float sad, (float X, float Y) look,
        params (float X, float Y, float Rx, float Ry)[] eyes)
    {
        var reach = eyes.Select(eye => new SKRect(eye.X - 30, eye.Y - 34, eye.X + 30, eye.Y + 30)).Aggregate(SKRect.Union);
        var skin = lid.Base.Mix(lid.Shade, .22f);
        f.Either(
            slot, reach,
            (string.Empty, () => f.Mark(c => Open(c, iris, tired, sad, look))),
            ("/blink", () => f.Mark(c =>
            {
                foreach (var (x, y, rx, ry) in eyes)
                {
                    c.Dot(x, y, rx + 1, ry * .8f, skin);
                    c.Stroke($"{x - rx},{y + 1} {x},{y + (rx * .5f)} {x + rx},{y + 1}", Hue.Line, 3.6f);
                }
            })),
            ("/hurt", () => f.Mark(c =>
            {
                for (var i = 0; i < eyes.Length; i++)
                {
                    var (x, y, r, _) = eyes[i];
                    var way = i > 0 ? -1 : 1;
                    c.Stroke($"{x - (way * r)},{y - (r * .8f)} {x + (way * r * .7f)},{y}! {x - (way * r)},{y + (r * .8f)}", Hue.Line, 4.4f);
                }
            })),
            ("/fierce", () => f.Mark(c => Open(c, Hue.Ember, .3f, -.5f, (-.34f, .12f)))));

        void Open(SKCanvas c, SKColor colour, float low, float fall, (float X, float Y) look)
        {
            for (var i = 0; i < eyes.Length; i++)
            {
                var (x, y, rx, ry) = eyes[i];
                var way = i > 0 ? 1 : -1;
                using var eye = Shape.Oval(x, y, rx, ry);
                c.Inside(eye, () =>
                {
                    c.Fill(eye, Hue.Cream);
                    c.Dot(x + (rx * look.X), y + (ry * look.Y), rx * .7f, ry * .74f, colour);
                    c.Dot(x + (rx * look.X), y + (ry * (look.Y + .3f)), rx * .5f, ry * .36f, colour.Mix(SKColors.White, .45f), 1);
                    c.Dot(x + (rx * look.X), y + (ry * (look.Y - .02f)), rx * .38f, ry * .48f, Hue.Line);
                    c.Dot(x + (rx * (look.X - .2f)), y + (ry * (look.Y - .34f)), rx * .22f, ry * .22f, SKColors.White);
                    var outer = y - ry + (ry * 2 * (low + (fall * .4f)));
                    var inner = y - ry + (ry * 2 * (low - (fall * .4f)));
                    c.Spot(
                        $"{x + (way * rx * 1.5f)},{y - (ry * 2)}! {x - (way * rx * 1.5f)},{y - (ry * 2)}! "
                            + $"{x - (way * rx * 1.2f)},{inner}! {x + (way * rx * 1.2f)},{outer}!",
                        skin);
                    c.Stroke($"{x - (way * rx * 1.2f)},{inner} {x + (way * rx * 1.2f)},{outer}", Hue.Line, 3.2f);
                });
                c.Stroke(eye, Hue.Line, 3.2f);
            }
        }
    }
}
