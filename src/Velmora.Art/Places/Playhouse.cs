namespace Velmora.Art;

using System;
using SkiaSharp;
using static Workrooms;

/// <summary>Where new things are shown for the first time.</summary>
internal static class Playhouse
{
    /// <summary>A small theatre: whatever was made is shown here for the first time.</summary>
    public static void Draw(SKCanvas c, bool hasLands)
    {
        const float x = 640;
        using (var dusk = Ink.Down(All, Hue.Hex("2a1d5a"), Hue.Hex("4c3688"), Hue.Hex("8a5a9e"), Hue.Hex("d98a7a")))
        {
            c.DrawRect(All, dusk);
        }

        c.Glow(x, 300, 520, Hue.Amber, .55f);
        foreach (var (land, px, py, wide) in hasLands
            ? ((int, float, float, float)[])[(0, 410, 250, 150), (3, 886, 244, 130), (6, 286, 410, 84), (5, 1000, 416, 92)]
            : [])
        {
            c.At(px, py, 1, () => HangingLand.Draw(c, land, 0, 0, wide, Light, 0, true), tint: Hue.Hex("8f7ac0"));
        }

        Hollows.Shaft(c, new(x - 150, -60), new(x - 10, 600), 330, .3f);
        Hollows.Shaft(c, new(x + 190, -60), new(x + 30, 600), 300, .24f);
        Floor(c, 520, x);
        c.Glow(x, 560, 320, Hue.Sap, .6f, .3f);
        foreach (var side in (int[])[-1, 1])
        {
            var keep = c.Save();
            c.Translate(x, 0);
            c.Scale(side, 1);
            Curtain(c);
            c.RestoreToCount(keep);
        }

        Valance(c);
        Hollows.Motes(c, new(x - 220, 90, x + 220, 480), 50, 11);
        Picture.Vignette(c, x, 330, 900, .7f);
    }

    /// <summary>Drawn aside and tied; x counts outward from the middle of the stage.</summary>
    private static void Curtain(SKCanvas c)
    {
        const int folds = 8;
        var cloth = Tone.Of("e8746a", "a8344c", "551a44", "ffb28a");
        using var shape = Shape.Cut("356,-20! 366,130 408,300 470,404 428,500 398,620 404,760! 700,760! 700,-20!");
        c.Drop(shape, -10, 10, 18, .7f);
        c.Body(shape, cloth, 12, 4, () =>
        {
            for (var i = 0; i <= folds; i++)
            {
                float t = i / (float)folds, top = 366 + 320 * t, tie = 484 + 150 * t, foot = 414 + 270 * t;
                Points fold =
                    $"{top},-20 {top + 8},130 {Noise.Lerp(top, tie, .7f)},300 {tie},410 {Noise.Lerp(tie, foot, .45f)},510 "
                        + $"{foot},640 {foot},760";
                c.Stroke(fold, cloth.Shade.Fade(.75f), 17, 5);
                c.At(-13, 0, 1, () => c.Stroke(fold, cloth.Light.Fade(.34f), 9, 4));
            }
        });
        c.Cord(Shape.Line("462,404 520,424 600,414 700,386"), Hue.Amber, 9, 17);
        c.Body(Shape.Cut("466,398 480,410 476,440 490,486! 462,492! 440,486! 454,440 450,410"), Tone.Brass, 5, 3.4f);
    }

    /// <summary>Scallops with a golden hem along the upper edge.</summary>
    private static void Valance(SKCanvas c)
    {
        const float wide = 128;
        for (var i = 0; i < 10; i++)
        {
            float x = i * wide + wide / 2, h = 46 + 16 * MathF.Abs(x - 640) / 640;
            using var scallop = Shape.Cut(
                $"{x - wide / 2 - 3},-30! {x + wide / 2 + 3},-30! {x + wide / 2 + 3},{h * .4f}! {x + wide * .3f},{h * .88f} {x},{h} "
                    + $"{x - wide * .3f},{h * .88f} {x - wide / 2 - 3},{h * .4f}!");
            c.Drop(scallop, 0, 8, 9);
            c.Body(scallop, Tone.Wine.Dim(.12f), 7, 3.6f, () =>
            {
                c.Stroke($"{x - 26},-20 {x - 20},{h}", Tone.Wine.Shade.Fade(.6f), 12, 5);
                c.Stroke($"{x + 26},-20 {x + 20},{h}", Tone.Wine.Shade.Fade(.6f), 12, 5);
                c.Stroke(
                    $"{x - wide / 2},{h * .28f} {x - wide * .3f},{h * .74f} {x},{h * .86f} {x + wide * .3f},{h * .74f} "
                        + $"{x + wide / 2},{h * .28f}",
                    Hue.Amber, 3.6f);
            });
        }
    }
}
