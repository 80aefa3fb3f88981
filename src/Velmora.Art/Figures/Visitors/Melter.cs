/*
 * Builds an animated toad: Draw assembles a Figure from nested hinges, and Create wraps it in a
 * Rig with the motions from Moves. The two halves meet only through strings, so the hinge names,
 * the switches "eyes" and "drop" and their variants must match between drawing and motion. A hinge
 * carries what is declared within it, and parts declared later lie in front.
 */
namespace Velmora.Art;

using SkiaSharp;

/// <summary>An old toad who can see how things want to run together. For that the goggles are needed.</summary>
internal static class Melter
{
    private static readonly Tone
        Skin = Tone.Of("7fb06a", .5f), Belly = Tone.Of("e6e0a0", .4f, .7f), Robe = Tone.Of("7a55b8", .45f), Lining = Tone.Of("e8b860"),
        Glass = Tone.Of("a8f4e4", .7f, .6f), Leather = Tone.Leather;

    /// <summary>
    /// The tassel has no track in the motions written below; its swing comes from Follows, which
    /// finds the hinge by name.
    /// </summary>
    public static Rig Create(string name) => new Rig(Draw(name)).Follows("tassel", 150, 2.6f, .25f, .5f).Does(Moves());

    private static Figure Draw(string name)
    {
        Figure f = new(name);
        // The pivot lies almost on the ground and encloses head and arms, so squashing the body
        // moves them along while the feet stay put.
        f.Hinge("body", 0, -2, () =>
        {
            // Points are written as text, with a comma between x and y. The values here are whole
            // numbers, so the result holds no decimal mark; a fraction would be formatted by the
            // current culture, which may itself use a comma.
            foreach (var x in (float[])[-38, 38])
            {
                f.Part(
                    $"{x - 28},2! {x - 30},-6 {x - 12},-16 {x + 10},-16 {x + 30},-6 {x + 30},2! {x + 14},-2 {x},2! {x - 14},-2", Skin, 4);
            }

            f.Part("-40,-116 -66,-80 -80,-36 -84,-10! -44,-4 0,0 44,-4 84,-10! 80,-36 66,-80 40,-116", Robe, 12, c =>
            {
                c.Spot("-12,-120 12,-120 26,0 -26,0", Belly.Base);
                c.Stroke("-13,-118 -20,-60 -27,0", Lining.Base, 5);
                c.Stroke("13,-118 20,-60 27,0", Lining.Base, 5);
                c.Stroke("-86,-18 -44,-12 44,-12 86,-18", Lining.Base, 4.4f);
                foreach (var (x, y) in ((float, float)[])[(-50, -54), (52, -64), (-58, -26), (56, -30), (-42, -86)])
                {
                    c.Glint(x, y, 5);
                }
            });
            // R and L are the toad's own sides as he faces the viewer, so arm_R has negative x.
            // The pivot sits at the shoulder, near the start of the sleeve.
            f.Hinge("arm_R", -48, -104, () =>
            {
                f.Limb("-44,-102,32 -74,-84,34 -86,-58,40", Robe, 6, c => c.Stroke("-108,-58 -66,-52", Lining.Base, 5));
                f.Part("-98,-52! -104,-36 -94,-42! -88,-30! -80,-42! -70,-34! -72,-52!", Skin, 3);
            });
            f.Hinge("head", 0, -112, () => Head(f));
            // Declared after the head so that the arm and ladle pass in front of the face.
            f.Hinge("arm_L", 50, -88, () =>
            {
                // Nested in the arm, so its angle adds to the arm's. Sleeve and hand come after it
                // and cover the handle.
                f.Hinge("ladle", 88, -70, () =>
                {
                    f.Limb("78,-40,7 92,-88,7 108,-146,7", Tone.Brass, 2);
                    f.Part("84,-150! 132,-146! 128,-120 106,-112 88,-124", Tone.Brass, 5);
                    // The rectangle encloses both variants, which together span x 82 to 134 and y
                    // -206 to -144. Moves switches between them by the name "drop".
                    f.Either(
                        "drop", new(76, -210, 142, -140), (string.Empty, () => Light(f, Tone.Mint, Tone.Violet)),
                        ("/one", () => Light(f, Tone.Sap, Tone.Sap)));
                });
                f.Limb("52,-86,28 74,-78,30 88,-66,34", Robe, 6, c => c.Stroke("68,-58 104,-66", Lining.Base, 5));
                f.Part(Shape.Pebble(92, -68, 14, 13, 6), Skin, 3);
            });
        });
        // Placed outside the body hinge, so squashing the body does not shift it. It lies 4 above
        // the top of the cap's outline.
        f.Point("HUD", 0, -226);
        return f;
    }

    /// <summary>Two lights that become one.</summary>
    private static void Light(Figure f, Tone left, Tone right)
    {
        // Equal tones stand for a finished merge and give one large drop, and the return keeps the
        // pair from being drawn as well. The drop is centred on 108, midway between the tips of
        // the pair at 94 and 122, so the swap happens on the spot.
        if (left == right)
        {
            f.Part(
                "108,-206! 128,-172 124,-150 108,-144 92,-150 88,-172", left, 7, c => c.Dot(101, -168, 5, 8, SKColors.White.Fade(.9f), 1));
            return;
        }

        f.Part("94,-182! 106,-162 100,-146 92,-144 82,-150 82,-164", left, 5, c => c.Dot(90, -160, 3, 5, SKColors.White.Fade(.9f), 1));
        f.Part(
            "122,-186! 134,-164 130,-148 120,-144 110,-150 110,-166", right, 5, c => c.Dot(117, -162, 3, 5, SKColors.White.Fade(.9f), 1));
    }

    private static void Head(Figure f)
    {
        f.Part("-58,-140 -86,-134 -98,-114 -76,-96 -30,-88 30,-88 76,-96 98,-114 86,-134 58,-140 40,-160 -40,-160", Skin, 10, c =>
        {
            c.Spot("-100,-112 -50,-104 0,-100 50,-104 100,-112 80,-80 -80,-80", Belly.Base, 1.5f);
            foreach (var (x, y, r) in ((float, float, float)[])
                [(-72, -124, 5), (-62, -132, 3.4f), (74, -122, 5), (64, -131, 3.4f), (-8, -146, 4), (8, -150, 3)])
            {
                c.Dot(x, y, r, Skin.Shade.Fade(.45f));
            }
        });
        f.Mark(c =>
        {
            c.Stroke("-78,-114 -40,-102 0,-98 40,-102 78,-114", Hue.Line, 4);
            c.Dot(-8, -116, 2.2f, Hue.Line);
            c.Dot(8, -116, 2.2f, Hue.Line);
            c.Dot(-60, -104, 10, 6, Hue.Hex("ff7a6a").Fade(.45f), 2);
            c.Dot(60, -104, 10, 6, Hue.Hex("ff7a6a").Fade(.45f), 2);
        }, new(-84, -120, 84, -94));
        // The strap goes under the brass rims. These have radius 31 and the lenses 22, which
        // leaves 9 of brass showing.
        f.Part("-78,-152! 0,-146 78,-152! 78,-140! 0,-133 -78,-140!", Leather, 3);
        foreach (var x in (float[])[-35, 35])
        {
            f.Part(Shape.Circle(x, -156, 31), Tone.Brass, 7);
        }

        // Only the lenses are switched; the rims, drawn just before, stay the same through a
        // blink.
        f.Either(
            "eyes", new(-62, -186, 62, -126), (string.Empty, () => Lenses(f, isOpen: true)), ("/blink", () => Lenses(f, isOpen: false)));
        // A nightcap: the best lights run at night.
        f.Part("-40,-178! -34,-206 -6,-222 34,-214 44,-180! 0,-186", Robe, 7, c => c.Stroke("-44,-186 0,-194 48,-188", Lining.Base, 5));
        // Lies inside the head hinge, so it moves with the head before its own swing is added.
        f.Hinge("tassel", -20, -212, () =>
        {
            f.Part("0,-220 -34,-232 -70,-212 -84,-178! -64,-184 -40,-196 -14,-200", Robe, 6);
            f.Part(Shape.Star(-84, -174, 14, 6.5f, 5), Lining, 3);
        });
    }

    /// <summary>
    /// Draws both lenses for either state. Outline, disc and reflection are shared; only the colour
    /// of the disc and what lies on it differ, so a blink cannot shift the goggles.
    /// </summary>
    private static void Lenses(Figure f, bool isOpen) => f.Mark(c =>
    {
        foreach (var x in (float[])[-35, 35])
        {
            c.Dot(x, -156, 22, Hue.Line);
            c.Dot(x, -156, 20, isOpen ? Hue.Hex("f8e27a") : Skin.Base);
            if (isOpen)
            {
                c.Dot(x + 3, -154, 12, 8.5f, Hue.Hex("1a1030"));
                c.Dot(x, -157, 3.6f, 2.8f, SKColors.White);
            }
            else
            {
                c.Stroke($"{x - 16},-154 {x},-148 {x + 16},-154", Hue.Line, 4);
            }

            // The reflection comes last, over pupil or lid, because it lies on the glass. It
            // reaches 26 left of the centre and is cut at the lens radius of 20.
            c.Inside(
                Shape.Circle(x, -156, 20),
                () => c.Spot($"{x - 18},-176! {x - 2},-180! {x - 14},-140! {x - 26},-142!", Glass.Light.Fade(.5f), 1));
        }
    });

    /// <summary>
    /// Tracks pair a time with a value. In "Loop" the turns begin and end at 0, so the repeat has
    /// no jump, and the ladle counters the arm to stay nearly upright: at .25 the arm is at 12 and
    /// the ladle at -16, -4 together. The eyes reopen at 1.46, the lights become one and "Smash"
    /// falls at 1.48, and the lift peaks at 1.5. Keep these close together when retiming. The pair
    /// returns at 2.5, before the loop ends at 2.6.
    /// </summary>
    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.8f, true)
            .Squash("body", "0:1 .8:.98 1.5:1.02 2.2:.99")
            .Turn("head", "0:0 1:3 2:-3")
            .Turn("arm_L", "0:0 1.4:-5")
            .Turn("arm_R", "0:0 1.4:5")
            .Show("eyes", (0, ""), (2, "blink"), (2.15f, "")),
        // Stirs the air until two lights are one, and lifts it up to look at it.
        new Motion("Loop", 2.6f, true)
            .Squash("body", "0:1 .5:.97 1:1.03 1.3:.94 1.5:1.05! 2:1")
            .Turn("arm_L", "0:0 .25:12 .5:-10 .75:14 1:-8 1.3:18 1.5:-34! 2:-28 2.6:0")
            .Turn("ladle", "0:0 .25:-16 .5:14 .75:-18 1:14 1.3:-16 1.5:24! 2:18 2.6:0")
            .Turn("arm_R", "0:0 .5:-14 1:10 1.3:-10 1.5:56! 2:48 2.6:0")
            .Turn("head", "0:0 .5:5 1:-5 1.3:6 1.5:-9! 2:-7 2.6:0")
            .Show("drop", (0, ""), (1.48f, "one"), (2.5f, ""))
            .Show("eyes", (0, ""), (1.2f, "blink"), (1.46f, ""))
            .When(1.48f, "Smash"),
        new Motion("Greeting", 1.2f)
            .Turn("arm_R", "0:0 .3:70 .5:50 .7:70 .9:50 1.2:0")
            .Turn("head", "0:0 .3:7 .8:-3 1.2:0")
            .Show("eyes", (0, ""), (.3f, "blink"), (.5f, "")),
        Visiting.Appear(),
        Visiting.Disappear(),
    ];
}
