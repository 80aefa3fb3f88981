namespace Velmora.Art;

/// <summary>A toadstool that forgot to stand on the ground.</summary>
internal static class SporeWisp
{
    private static readonly Tone Cap = Tone.Of("a9558f"), Soft = Tone.Of("bfe6e2", .6f);

    private static readonly (float X, string Upper, string Lower)[] Arms =
    [
        (-18, "-18,-70,9 -30,-46,7 -24,-34,6", "-25,-36,6 -20,-26,5 -30,-8,2"),
        (16, "16,-70,9 30,-48,7 25,-34,6", "26,-36,6 22,-26,5 34,-10,2"),
        (-6, "-6,-66,10 -12,-40,8 -8,-28,6", "-9,-30,6 -2,-18,5 -8,2,2"), (8, "8,-66,9 12,-40,6 9,-30,5", "10,-32,5 6,-24,4 12,-10,2"),
    ];

    public static Rig Create(string name)
    {
        var rig = new Rig(Draw(name)).Follows("tip", 50, 2.2f, .16f, 1.4f).Follows("cap", 0, 3, .22f, .4f);
        for (var i = 0; i < Arms.Length; i++)
        {
            rig.Follows($"arm_{i}", 180, 1.3f + i * .15f, .2f, .9f).Follows($"end_{i}", 180, 1.5f + i * .2f, .18f, 1.1f);
        }

        return rig.Does(Moves());
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 0, -70, () =>
        {
            for (var i = 0; i < Arms.Length; i++)
            {
                var (x, upper, lower) = Arms[i];
                f.Hinge($"arm_{i}", x, -68, () =>
                {
                    f.Hinge($"end_{i}", x * 1.4f, -35, () => f.Limb(lower, Soft, 2.6f));
                    f.Limb(upper, Soft, 2.6f);
                });
            }

            f.Part("-30,-92 -30,-68 -14,-54 8,-54 28,-68 30,-92", Soft, 7);
            f.Either(
                "eyes", new(-30, -86, 30, -56),
                (string.Empty, () => Face("-21,-76 -14,-71 -7,-76", "5,-76 12,-71 19,-76")),
                ("/blink", () => Face("-21,-73 -14,-73 -7,-73", "5,-73 12,-73 19,-73")),
                ("/hurt", () => Face("-21,-80 -10,-74! -21,-69", "19,-80 8,-74! 19,-69")),
                ("/fierce", () => f.Mark(c =>
                {
                    foreach (var x in (float[])[-14, 12])
                    {
                        c.Dot(x, -74, 6, 7, Hue.Line);
                        c.Dot(x, -73, 3.6f, 4.4f, Hue.Hex("aef4ff"));
                        c.Glow(x, -73, 14, Hue.Sky, .6f);
                    }

                    c.Stroke("-24,-85 -6,-78", Hue.Line, 4);
                    c.Stroke("22,-85 4,-78", Hue.Line, 4);
                    c.Dot(-2, -62, 5, 4, Hue.Hex("5a2f52"));
                })));
            f.Hinge("cap", 0, -84, () =>
            {
                f.Hinge(
                    "tip", 16, -146, () => f.Part("-20,-136 -10,-164 20,-186 52,-180 66,-158! 50,-164 38,-156 38,-136 10,-126", Cap, 7, c =>
                    {
                        c.Stroke("-8,-160 10,-156 32,-158", Cap.Shade.Fade(.5f), 3);
                        c.Dot(14, -168, 6, 5, Hue.Hex("d8fbff"));
                    }));
                f.Part(
                    "-62,-82! -60,-106 -44,-128 -22,-142 8,-148 38,-142 50,-126 60,-104 62,-80! 46,-76 32,-85 16,-77 0,-86 -16,-77 "
                        + "-32,-86 -46,-77",
                    Cap, 10, c =>
                    {
                        c.Stroke("-34,-130 0,-136 36,-134", Cap.Shade.Fade(.5f), 3);
                        foreach (var (x, y, rx, ry) in ((float, float, float, float)[])
                            [
                                (-34, -106, 9, 10), (2, -116, 11, 10), (36, -104, 9, 11), (-16, -92, 5, 5),
                                (18, -93, 4.6f, 4.6f), (-54, -92, 4, 5),
                            ])
                        {
                            c.Dot(x, y, rx, ry, Hue.Hex("d8fbff"));
                        }
                    });
                foreach (var (x, y) in ((float, float)[])[(-34, -106), (2, -116), (36, -104)])
                {
                    f.Shine(x, y, 22, Hue.Sky, .45f);
                }
            });
            f.Shine(0, -70, 74, Hue.Sky, .22f);
        });
        f.Point("HUD", 0, -210);
        f.Point("HealBorn", 0, -80);
        return f;

        void Face(Points left, Points right) => f.Mark(c =>
        {
            c.Stroke(left, Hue.Line, 3.6f);
            c.Stroke(right, Hue.Line, 3.6f);
            c.Dot(-2, -65, 3, 2.4f, Hue.Hex("5a2f52"));
            c.Dot(-21, -67, 4.6f, 2.8f, Hue.Hex("ff7fa0").Fade(.5f), 1);
            c.Dot(19, -67, 4.6f, 2.8f, Hue.Hex("ff7fa0").Fade(.5f), 1);
        });
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // It swims through the air: a push with the cap, a long glide.
        new Motion("Idle", 2, true)
            .Move("body", "0:0 1:2", "0:0 .4:-13 1.5:1")
            .Squash("cap", "0:.93 .3:1.08 1.2:1 1.7:.97")
            .Turn("body", "0:-2 1:3")
            .Show("eyes", (0, "")),
        new Motion("Run", .9f, true)
            .Move("body", null, "0:0 .24:-16 .7:2")
            .Squash("cap", "0:.88 .2:1.12 .6:1")
            .Turn("body", "0:-16 .3:-22 .7:-14"),
        new Motion("Attack", .9f)
            .Move("body", "0:0 .26:22 .44:-64! .56:-58 .9:0", "0:0 .26:-26 .44:6! .6:0 .9:0")
            .Turn("body", "0:0 .26:20 .44:-34! .6:-24 .9:0")
            .Squash("cap", "0:1 .26:1.2 .44:.78! .58:1.08 .9:1")
            .Show("eyes", (0, "fierce"), (.7f, ""))
            .When(.28f, "AttackStart")
            .When(.45f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Move("body", null, "0:-14 .4:-20")
            .Squash("cap", "0:1.06 .2:.96 .4:1.06 .6:.96")
            .Turn("body", "0:-3 .4:3")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Squash("cap", "0:1 .06:.8! .2:1.1 .5:1"),
        new Motion("Die", 1)
            .Move("body", "0:0 .1:18! .5:26", "0:0 .16:-20 .56:52! .66:46 .76:52")
            .Turn("body", "0:0 .1:18! .5:40 .6:34")
            .Squash("cap", "0:1 .1:1.12 .57:.66! .7:.78 .84:.72")
            .Show("eyes", (0, "hurt")),
        new Motion("Win", 1.1f)
            .Move("body", null, "0:0 .3:-34 .6:-8 .85:-30 1.1:0")
            .Turn("body", "0:0 .2:-14 .45:12 .7:-12 .95:8 1.1:0")
            .Squash("cap", "0:.9 .2:1.12 .5:.92 .75:1.1 1.1:1")
            .Show("eyes", (0, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
