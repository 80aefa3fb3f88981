/*
 * Draws the hamster out of parts on nested hinges and gives it its motions. Create runs the chain:
 * Draw paints the body and calls Head and Scoop from inside their hinges, Follows takes charge of
 * the tuft, and Moves supplies the tracks. Parts cover those painted before them, so the order of
 * the calls decides what lies in front. Moves reaches hinges and variants by their names alone, so
 * the strings here have to agree.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>A hamster who keeps the stone turning. What falls off it goes into the scoop, and sometimes into a cheek.</summary>
internal static class Miller
{
    private static readonly Tone
        Fur = Tone.Of("e9a35c", .5f), White = Tone.Of("fff0dc", .4f, .6f), Pink = Tone.Of("f49a94", .5f),
        Apron = Tone.Of("d8c7ea", .5f, .7f), Cap = Tone.Of("5f8fc8", .5f), Wood = Tone.Of("b98452");

    /// <summary>
    /// The tuft has no track in Moves; its swing comes from Follows, which finds the hinge by the
    /// name that Head gives it.
    /// </summary>
    public static Rig Create(string name) => new Rig(Draw(name)).Follows("tuft", -60, 3, .3f, .3f).Does(Moves());

    private static Figure Draw(string name)
    {
        Figure f = new(name);
        f.Hinge("body", 0, -2, () =>
        {
            foreach (var x in (float[])[-30, 30])
            {
                // The same foot is shifted, not mirrored, so both point the same way. With x at
                // -30 it spans -54 to -6, with x at 30 it spans 6 to 54, which leaves a gap of 12.
                f.Part($"{x - 20},2! {x - 24},-8 {x - 8},-16 {x + 14},-14 {x + 24},-6 {x + 24},2!", Pink, 4);
            }

            // This arm is painted before the trunk, which hides its shoulder; arm_L comes after
            // trunk and head and so passes in front of them.
            f.Hinge("arm_R", -44, -74, () =>
            {
                f.Limb("-40,-72,26 -62,-56,22 -66,-42,18", Fur.Dim(.08f), 5);
                f.Part(Shape.Pebble(-67, -36, 11, 10, 3), Pink, 3);
            });
            f.Part("-50,-92 -66,-58 -64,-24 -42,-6 0,-2 42,-6 64,-24 66,-58 50,-92 0,-104", Fur, 11);
            f.Part("-36,-92! 36,-92! 42,-64 52,-30 46,-8! 0,0 -46,-8! -52,-30 -42,-64", Apron, 7, c =>
            {
                c.Stroke("-52,-20 0,-10 52,-20", Hue.Sap.Fade(.9f), 3);
                c.Stroke("-20,-80 -24,-30", Apron.Shade.Fade(.6f), 2.4f);
                foreach (var (x, y, r) in ((float, float, float)[])[(-22, -44, 7), (18, -58, 5), (26, -30, 8), (-4, -26, 5)])
                {
                    c.Dot(x, y, r, SKColors.White.Fade(.55f), 2); // flour of crystal
                }
            });
            f.Part("-17,-56! 17,-56! 15,-34 0,-28 -15,-34", Apron.Dim(.12f), 3, c => c.Stitch("-13,-52 13,-52"));
            f.Hinge("head", 0, -92, () => Head(f));
            f.Hinge("arm_L", 44, -76, () =>
            {
                // The scoop hangs inside the arm, so their turns add up. In Loop the arm is at -34
                // at .42 and the scoop at 34 at .44, which keeps the scoop nearly level while the
                // arm is thrown up.
                f.Hinge("scoop", 78, -58, () =>
                {
                    f.Limb("70,-62,9 88,-66,9 104,-72,9", Wood, 3);
                    // Loop shows the full scoop from 0, the empty one from .42 and the full one
                    // again from 1.15.
                    f.Either(
                        "load", new(88, -140, 176, -40), (string.Empty, () => Scoop(f, isFull: true)),
                        ("/empty", () => Scoop(f, isFull: false)));
                });
                // Arm and paw come after the scoop, so the paw at 80,-61 closes over the handle
                // right by the scoop's pivot at 78,-58.
                f.Limb("40,-74,28 62,-58,24 78,-60,20", Fur, 5);
                f.Part(Shape.Pebble(80, -61, 12, 11, 5), Pink, 3);
            });
        });
        // Four above the top of the cap at -214, and outside the body hinge, so that squashing the
        // body does not shift it.
        f.Point("HUD", 0, -218);
        return f;
    }

    private static void Head(Figure f)
    {
        // The ears go first and the head covers their lower inner edge. The pink scales with the
        // ear: a radius of 19 gives 10.45, 17 gives 9.35.
        foreach (var (x, r) in ((float, float)[])[(-46, 19), (46, 17)])
        {
            f.Part(Shape.Circle(x, -172, r), Fur, 5, c => c.Dot(x + 1, -169, r * .55f, Pink.Base, 1));
        }

        // Both cheeks are full.
        f.Part("-40,-172 -68,-146 -80,-116 -62,-90 -28,-84 0,-88 28,-84 62,-90 80,-116 68,-146 40,-172 0,-182", Fur, 10, c =>
        {
            // The white reaches x 86 where the cheeks end at 80, so its own side edge does not
            // show on the fur.
            c.Spot("-86,-122 -58,-128 -30,-122 -14,-134 0,-160 14,-134 30,-122 58,-128 86,-122 70,-70 -70,-70", White.Base, 1.5f);
            c.Dot(-54, -106, 11, 7, Hue.Hex("ff7a6a").Fade(.5f), 2);
            c.Dot(54, -106, 11, 7, Hue.Hex("ff7a6a").Fade(.5f), 2);
        });
        // Both variants stay inside this one box; a wider look needs a wider box.
        f.Either(
            "eyes", new(-46, -150, 46, -108),
            (string.Empty, () => f.Mark(c =>
            {
                foreach (var x in (float[])[-27, 27])
                {
                    c.Dot(x, -128, 8.5f, 11, Hue.Hex("1d1230"));
                    // The offset has the same sign for both eyes, so the light falls from one
                    // side: the glints sit at -30 and 24.
                    c.Dot(x - 3, -133, 3.6f, 4, SKColors.White);
                    c.Dot(x + 2, -122, 3, 2, Hue.Hex("9a6a4a"));
                }
            })),
            ("/glad", () => f.Mark(c =>
            {
                c.Stroke("-36,-126 -27,-135 -18,-126", Hue.Line, 4.4f);
                c.Stroke("18,-126 27,-135 36,-126", Hue.Line, 4.4f);
            })));
        f.Mark(c =>
        {
            c.Spot("-7,-117 0,-120 7,-117 0,-110", Hue.Hex("e0606a"));
            c.Stroke("-12,-106 -5,-102 0,-107 5,-102 12,-106", Hue.Line, 3);
            c.Fill(Shape.Cut("-6,-101! 6,-101! 5,-91! -5,-91!"), SKColors.White);
            // The first corner is given again at the end to close the line around the teeth.
            c.Stroke("-6,-101! 6,-101! 5,-91! -5,-91! -6,-101!", Hue.Line, 2);
            c.Stroke("0,-100 0,-92", Hue.Line.Fade(.6f), 1.4f);
        }, new(-16, -122, 16, -88));
        f.Part(
            "-46,-164! -44,-196 -16,-214 22,-212 46,-192 46,-164! 0,-176", Cap, 8,
            c => c.Stroke("-10,-212 -16,-176", Cap.Shade.Fade(.7f), 3));
        f.Hinge("tuft", -28, -206, () => f.Part("-16,-212 -44,-220 -68,-206 -70,-184! -52,-190 -34,-196", Cap, 6));
        // The band comes last because it covers the lower edge of the cap, which runs between -164
        // and -176.
        f.Part("-52,-172! 0,-184 52,-172! 52,-158! 0,-169 -52,-158!", White, 4);
    }

    private static void Scoop(Figure f, bool isFull)
    {
        // The crystals are painted before the bowl, whose front hides their feet: they stand at
        // about -78, the rim lies near -90, and only the tips look out.
        if (isFull)
        {
            foreach (var (cut, tone) in ((string, Tone)[])
                [
                    ("108,-80! 110,-108! 120,-118! 128,-106! 128,-78!", Tone.Mint),
                    ("126,-78! 130,-118! 142,-130! 151,-112! 148,-78!", Tone.Violet),
                    ("144,-78! 150,-102! 160,-108! 166,-96! 162,-76!", Tone.Mint),
                ])
            {
                f.Part(cut, tone, 5);
            }
        }

        f.Part("100,-88! 170,-92! 166,-66 144,-50 116,-54 102,-68", Wood, 6, c => c.Stroke("104,-82 168,-86", Wood.Light.Fade(.9f), 3));
    }

    /// <summary>
    /// In Loop everything meets at .42: the body springs up to 1.08, the arm is flung to -34, the
    /// load vanishes, the eyes turn glad and Smash is raised. Shift one of these times and the
    /// others have to follow.
    /// </summary>
    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2, true)
            .Squash("body", "0:1 .5:.98 1:1.02 1.5:.99")
            .Turn("head", "0:0 .7:4 1.4:-4")
            .Turn("arm_L", "0:0 1:-5")
            .Turn("arm_R", "0:0 1:6"),
        // Into the stone with it, and on
        new Motion("Loop", 1.6f, true)
            .Squash("body", "0:1 .2:.92 .4:1.08! .6:1 1.1:.97")
            .Turn("body", "0:0 .2:4 .42:-6! .7:-2 1.6:0")
            .Turn("arm_L", "0:0 .22:26 .42:-34! .6:-28 1:10 1.6:0")
            .Turn("scoop", "0:0 .22:-14 .44:34! .7:30 1.1:12 1.6:0")
            .Turn("arm_R", "0:0 .22:-16 .44:40! 1:0")
            .Turn("head", "0:0 .22:7 .44:-8! .8:3 1.6:0")
            .Show("load", (0, ""), (.42f, "empty"), (1.15f, ""))
            .Show("eyes", (0, ""), (.42f, "glad"), (1, ""))
            .When(.42f, "Smash"),
        new Motion("Greeting", 1.2f)
            .Squash("body", "0:1 .15:.9 .35:1.08 .55:.94 .75:1.06 1.2:1")
            .Turn("arm_R", "0:0 .3:100 .5:70 .7:100 .9:70 1.2:0")
            .Show("eyes", (0, "glad"), (1, "")),
        Visiting.Appear(),
        Visiting.Disappear(),
    ];
}
