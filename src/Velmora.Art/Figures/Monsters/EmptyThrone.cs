namespace Velmora.Art;

using SkiaSharp;

/// <summary>Nobody sits on it, and nobody is very strong.</summary>
internal static class EmptyThrone
{
    private static readonly Tone
        Frame = Tone.Of("4560a8"), Far = Tone.Of("33457f"), Glove = Tone.Of("e6ecff", .7f, .7f),
        Night = new(Hue.Hex("33245c"), Hue.Hex("1f143f"), Hue.Hex("120a28"));

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("drape", 180, 1.3f, .18f, .4f)
        .Follows("drape_end", 180, 1.5f, .16f, .5f)
        .Follows("tassel_L", 180, 1.6f, .12f, .8f)
        .Follows("tassel_R", 180, 1.8f, .12f, .8f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -68, 0);
        f.Point("foot_R", 74, 0);
        f.Hinge("body", 4, -40, () =>
        {
            f.Hinge("flame", -86, -306, () =>
            {
                f.Part(
                    "-86,-300 -98,-312 -95,-328 -84,-352! -75,-330 -72,-312", new(Hue.Sap, Hue.Amber, Hue.Ember), 4,
                    c => c.Spot("-86,-302 -91,-314 -84,-332! -79,-314", Hue.Cream, 1.5f));
                f.Shine(-85, -318, 84, Hue.Amber, .6f);
            });
            f.Part("-95,-300! -77,-300! -76,-270! -96,-270!", Tone.Of("f2e3c6"), 3, c => c.Stroke("-92,-298 -91,-284", Hue.Cream, 4));
            f.Part("-112,-60! -108,-268! -64,-268! -66,-60!", Far, 7);
            f.Part("-114,-276! -86,-284 -58,-276! -62,-262! -110,-262!", Creature.Brass, 4);
            f.Part(
                "70,-60! 68,-236! 80,-228! 88,-250! 102,-238! 114,-246! 116,-60!", Far, 7, c => c.Grain(Far, "90,-230 94,-200! 86,-186"));
            // The back, and the dark in which nobody sits
            f.Part("-82,-70 -88,-200 -78,-252! -56,-252 -36,-284 4,-322! 44,-284 64,-252 86,-252! 96,-200 90,-70", Frame, 12, c =>
            {
                c.Stroke(
                    "-74,-80 -79,-200 -68,-240 -48,-246 -28,-276 4,-308! 36,-276 56,-246 76,-240 87,-200 82,-80", Creature.Brass.Base, 4);
                c.Stroke("66,-228 74,-214! 66,-206! 76,-190", Hue.Line.Fade(.8f), 3);
            });
            f.Part("-58,-84 -62,-190 -48,-232 -24,-260 4,-284! 32,-260 56,-232 70,-190 66,-84", Night, 9, c =>
            {
                c.Glow(4, -190, 110, Hue.Heather, .55f);
                foreach (var (x, y, r) in ((float, float, float)[])
                    [
                        (-40, -150, 1.8f), (44, -140, 2.2f), (-26, -120, 1.5f), (30, -112, 1.6f), (50, -180, 1.5f),
                        (4, -136, 1.7f), (-46, -186, 1.5f),
                    ])
                {
                    c.Dot(x, y, r, Hue.Hex("d9ccff").Fade(.85f));
                }
            });
            f.Hinge("nobody", 2, -180, () =>
            {
                f.Either(
                    "eyes", new(-52, -216, 56, -150),
                    (string.Empty, () => Gaze(
                        "-30,-200 -16,-200 -8,-186 -18,-170 -32,-172 -38,-186", "14,-186 22,-200 36,-200 44,-186 38,-172 24,-170",
                        "-44,-204 -32,-213 -18,-213", "22,-213 36,-213 50,-204")),
                    ("/blink", () => f.Mark(c =>
                    {
                        c.Stroke("-36,-184 -22,-179 -9,-184", Hue.Sap.Fade(.55f), 3.4f);
                        c.Stroke("15,-184 29,-179 43,-184", Hue.Sap.Fade(.55f), 3.4f);
                    })),
                    ("/gone", () => { }),
                    ("/hurt", () => f.Mark(c =>
                    {
                        c.Stroke("-36,-196 -12,-184! -36,-172", Hue.Sap, 5.4f);
                        c.Stroke("44,-196 20,-184! 44,-172", Hue.Sap, 5.4f);
                    })),
                    ("/fierce", () => Gaze(
                        "-40,-196! -10,-184! -12,-174 -24,-169 -36,-176", "18,-184! 48,-196! 44,-176 32,-169 20,-174",
                        "-46,-208 -30,-202 -10,-192", "18,-192 38,-202 54,-208")));
            });
            f.Hinge("drape", 92, -238, () =>
            {
                f.Hinge("drape_end", 108, -160, () => f.Part(
                    "82,-166 104,-162 128,-168 138,-120 132,-76! 120,-94 110,-70! 100,-92 86,-78! 84,-120", Halls.Cloth, 8,
                    c => c.Grain(Halls.Cloth, "100,-156 100,-104", "118,-156 122,-104")));
                f.Part("56,-250 84,-262 116,-250 130,-206 132,-158! 108,-152 82,-158! 80,-206", Halls.Cloth, 8, c =>
                {
                    c.Grain(Halls.Cloth, "92,-252 98,-200 98,-162", "108,-244 116,-200 118,-164");
                    c.Stroke("60,-248 84,-254 112,-246", Creature.Brass.Base, 4);
                });
            });
            Leg("R", 74);
            Leg("L", -68);
            Rest("L", -1);
            Rest("R", 1);
            f.Hinge("seat", 4, -76, () =>
            {
                f.Part("-98,-82! 4,-76 106,-82! 104,-44! 70,-36 40,-46! 4,-30 -32,-46! -62,-36 -96,-44!", Frame, 10, c =>
                {
                    c.Stroke("-94,-54 -62,-46 -32,-55! 4,-40 40,-55! 70,-46 102,-54", Creature.Brass.Base, 4);
                    c.Drop(4, -60, 1);
                });
                f.Part("-92,-100 -78,-130 -40,-138 4,-139 48,-138 86,-130 100,-100! 4,-90", Halls.Cloth, 8, c =>
                {
                    c.Grain(Halls.Cloth, "-44,-122 4,-116 52,-122", "-60,-104 4,-116 68,-104");
                    c.Dot(4, -116, 6, 4, Creature.Brass.Base);
                });
                f.Part(
                    "-96,-104 -60,-98 4,-95 68,-98 104,-104 110,-90 100,-76 4,-68 -92,-76 -102,-90", Halls.Cloth, 9,
                    c => c.Stroke("-98,-84 4,-76 106,-84", Creature.Brass.Base, 4));
                f.Hinge("tassel_L", -92, -88, () => Tassel(-92));
                f.Hinge("tassel_R", 100, -88, () => Tassel(100));
            });
            f.Hinge("crown", 4, -226, () =>
            {
                f.Part("-38,-214! -46,-252! -26,-238! -16,-264! 4,-242! 24,-264! 34,-238! 54,-252! 46,-214! 4,-206", Creature.Brass, 7, c =>
                {
                    c.Stroke("-38,-222 4,-214 46,-222", Creature.Brass.Shade, 3);
                    c.Drop(4, -228, .9f);
                    c.Dot(-22, -229, 4.4f, Halls.Cloth.Base);
                    c.Dot(30, -229, 4.4f, Halls.Cloth.Base);
                });
                foreach (var (x, y) in ((float, float)[])[(-46, -254), (-16, -266), (24, -266), (54, -254)])
                {
                    f.Part(Shape.Circle(x, y, 5.4f), Creature.Brass, 2);
                }

                f.Shine(4, -232, 74, Hue.Amber, .35f);
            });
            Hand("R", 136, 1);
            Hand("L", -130, -1);
        });
        f.Point("HUD", 0, -375);
        f.Point("HealBorn", 0, -130);
        return f;

        void Gaze(Points left, Points right, Points leftBrow, Points rightBrow) => f.Mark(c =>
        {
            foreach (var (eye, x) in ((Points, float)[])[(left, -25), (right, 28)])
            {
                using var shape = Shape.Cut(eye);
                c.Soft(shape, Hue.Amber.Fade(.6f), 7);
                c.Fill(shape, Hue.Sap, Hue.Amber);
                c.Dot(x - 3, -182, 5.4f, 7.4f, Night.Shade);
                c.Dot(x - 5, -186, 2.2f, 2.6f, SKColors.White);
            }

            c.Stroke(leftBrow, Hue.Sap.Fade(.8f), 4);
            c.Stroke(rightBrow, Hue.Sap.Fade(.8f), 4);
        });

        void Tassel(float x)
        {
            f.Limb($"{x},-92,4 {x},-70,4", Creature.Brass, 1);
            f.Part(
                $"{x - 6},-72! {x + 6},-72! {x + 9},-48! {x},-44 {x - 9},-48!", Creature.Brass, 3,
                c => c.Grain(Creature.Brass, $"{x - 2},-66 {x - 3},-46", $"{x + 3},-66 {x + 4},-46"));
        }

        void Leg(string side, float x) => f.Hinge("leg_" + side, x, -50, () =>
        {
            f.Part(
                $"{x - 22},-58 {x - 17},-30 {x - 34},-18 {x - 35},1! {x + 32},1! {x + 33},-16 {x + 18},-30 {x + 24},-58", Creature.Brass, 7,
                c => c.Grain(Creature.Brass, $"{x - 16},-14 {x - 16},0", $"{x},-16 {x},0", $"{x + 16},-14 {x + 16},0"));
            f.Point("sole_" + side, x, 0);
        });

        // An arm of the throne, with the head of its post
        void Rest(string side, int way) => f.Hinge("rest_" + side, 4 + (way * 100), -90, () =>
        {
            f.At(4, 0, 0, () =>
            {
                f.Part("84,-140! 116,-140! 108,-100 112,-56! 84,-56!", Far, 6);
                f.Part("70,-156 104,-162 138,-158 156,-142 148,-124 128,-118 112,-126 74,-130", Frame, 7, c =>
                {
                    c.Stroke("74,-138 108,-133 126,-126", Creature.Brass.Base, 4);
                    c.Stroke("138,-148 146,-140 138,-131 130,-137", Creature.Brass.Base, 3.4f);
                });
            }, way);
        });

        void Hand(string side, float x, int way) => f.Hinge("hand_" + side, x, -166, () => f.At(x, -166, 0, () =>
        {
            f.Part("20,-22! 44,-20! 46,8! 22,12!", Creature.Brass, 4);
            f.Limb("2,0,18 -12,16,17 -12,32,13", Glove, 4);
            f.Limb("-8,-8,19 -28,6,18 -31,24,14", Glove, 4);
            f.Limb("-8,-18,19 -36,-8,18 -44,10,14", Glove, 4);
            f.Part(
                "-26,-18 -12,-34 14,-35 32,-22 34,2 18,14 -4,10 -20,-2", Glove, 8,
                c => c.Grain(Glove, "-12,-24 2,-20", "-10,-14 4,-11", "-2,-4 8,-2"));
            f.Limb("22,2,17 20,20,16 10,30,12", Glove, 4);
        }, -way));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Nobody drums on the arm of the chair with his fingers.
        new Motion("Idle", 3.6f, true)
            .Squash("body", "0:1 .9:.99 1.8:1.006 2.7:.99")
            .Move("crown", null, "0:0 .9:-7 1.8:0 2.7:-7")
            .Turn("crown", "0:-5 1.8:4")
            .Move("nobody", "0:0 .7:-8 1.3:-8 1.7:7 2.4:7 2.8:0", "0:0 .9:-4 1.8:0 2.7:-4")
            .Move("hand_L", "0:0 1.8:-3", "0:0 .9:-7 1.6:0 1.7:-9 1.78:0 1.88:-9 1.96:0 2.06:-9 2.14:0 2.9:-6")
            .Turn("hand_L", "0:0 1.6:0 1.7:9 1.78:0 1.88:9 1.96:0 2.06:9 2.14:0")
            .Move("hand_R", "0:0 1.8:4", "0:-4 .9:2 1.8:-7 2.7:2")
            .Size(
                "flame", "0:1 .4:.94 .8:1.05 1.2:.95 1.7:1.04 2.2:.95 2.8:1.05",
                "0:1 .3:1.14 .6:.94 .9:1.12 1.3:.95 1.7:1.15 2.1:.95 2.5:1.12 3:.96 3.3:1.1")
            .Show("eyes", (0, ""), (2.7f, "blink"), (2.86f, "")),
        // Chairs walk from leg to leg.
        new Motion("Run", 1, true) { Stands = false }
            .Turn("body", "0:-7 .5:7")
            .Move("body", "0:-6 .5:6", "0:3 .25:-7 .5:3 .75:-7")
            .Move("leg_L", null, "0:0 .5:0 .75:-16")
            .Move("leg_R", null, "0:0 .25:-16 .5:0")
            .Turn("crown", "0:9 .5:-9")
            .Move("hand_L", null, "0:-14 .5:6")
            .Move("hand_R", null, "0:6 .5:-14")
            .When(.02f, "Footstep")
            .When(.52f, "Footstep"),
        // The throne tips back, the glove goes up, and both come down.
        new Motion("Attack", 1.35f)
            .Turn("body", "0:0 .46:10 .64:-13! .74:-9 .84:-11 1.35:0")
            .Move("body", "0:0 .46:14 .64:-26! .84:-20 1.35:0", "0:0 .46:-4 .64:10! .84:6 1.35:0")
            .Move(
                "hand_L", "0:0 .3:-4 .48:36 .56:20 .66:-72! .9:-64 1.35:0",
                "0:0 .3:-60 .48:-154 .56:-150 .66:104! .72:90 .78:102 .95:90 1.35:0")
            .Turn("hand_L", "0:0 .48:46 .66:-22! .9:-14 1.35:0")
            .Grow("hand_L", "0:1 .48:1.4 .66:1.6! .9:1.45 1.35:1")
            .Move("crown", "0:0 .64:-8! .8:0", "0:0 .46:6 .62:4! .8:-40 1:3! 1.08:-6 1.2:0")
            .Turn("crown", "0:0 .46:-8 .64:4! .8:22 1:-5 1.2:0")
            .Move("hand_R", "0:0 .46:8 1.35:0", "0:0 .46:12 .64:-16! 1.35:0")
            .Move("foot_L", "0:0 .3:0 .46:6 .6:-14 1.1:-14 1.3:0", "0:0 .25:0 .46:-24 .62:0! 1.35:0")
            .Show("eyes", (0, "fierce"), (1.05f, ""))
            .When(.48f, "AttackStart")
            .When(.66f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Move("hand_L", "0:-6 .5:-14", "0:-90 .25:-104 .5:-90 .75:-76")
            .Turn("hand_L", "0:30 .5:50")
            .Move("hand_R", "0:6 .5:14", "0:-90 .25:-76 .5:-90 .75:-104")
            .Turn("hand_R", "0:-30 .5:-50")
            .Size("crown", "0:1 .25:.12 .5:1 .75:.12")
            .Move("crown", null, "0:-26 .5:-34")
            .Grow("flame", "0:1.3 .12:1.6 .25:1.3 .37:1.6 .5:1.3 .62:1.6 .75:1.3 .87:1.6").Show("eyes", (0, "fierce")),
        // Claps. Once.
        new Motion("Skill_01", 1.6f)
            .Move("hand_L", "0:0 .5:-60 .72:86! .8:70 .95:76 1.6:0", "0:0 .5:-40 .72:20! .95:20 1.6:0")
            .Move("hand_R", "0:0 .5:60 .72:-86! .8:-70 .95:-76 1.6:0", "0:0 .5:-40 .72:20! .95:20 1.6:0")
            .Turn("hand_L", "0:0 .5:-20 .72:40! .95:36 1.6:0")
            .Turn("hand_R", "0:0 .5:20 .72:-40! .95:-36 1.6:0")
            .Grow("hand_L", "0:1 .5:1.5 .72:1.7! .95:1.6 1.6:1")
            .Grow("hand_R", "0:1 .5:1.5 .72:1.7! .95:1.6 1.6:1")
            .Squash("body", "0:1 .5:1.03 .72:.93! .86:1.03 1.1:1")
            .Move("crown", null, "0:0 .5:0 .72:0! .9:-46 1.14:3! 1.24:0")
            .Grow("flame", "0:1 .5:1.2 .72:.3! 1.1:1.5 1.6:1")
            .Show("eyes", (0, "fierce"), (1.2f, ""))
            .When(.54f, "AttackStart")
            .When(.72f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Turn("body", "0:0 .06:6! .3:-2 .6:0")
            .Move("body", "0:0 .06:12! .3:-3 .6:0")
            .Move("crown", "0:0 .16:20 .4:0", "0:0 .05:0 .2:-32 .42:3! .5:0")
            .Turn("crown", "0:0 .2:26 .42:0")
            .Move("hand_L", "0:0 .1:18! .6:0", "0:0 .12:-24 .6:0")
            .Move("hand_R", "0:0 .1:12! .6:0", "0:0 .12:-20 .6:0")
            .Show("eyes", (0, "hurt"), (.46f, "")),
        // Nobody gets up and leaves. The crown stays on the cushion.
        new Motion("Die", 2.6f)
            .Turn("body", "0:0 .08:7! .4:-2 .7:1 .9:0")
            .Squash("body", "0:1 .08:.96! .3:1.01 1.5:1 1.56:.97! 1.7:1")
            .Move("crown", "0:0 .1:10! .5:0 1.2:0 1.56:-6 1.9:8", "0:0 .3:-14 1.1:-22 1.54:92! 1.66:68 1.78:92! 1.85:85 1.92:92!")
            .Turn("crown", "0:0 .1:14! .5:0 1.2:-4 1.54:-10! 1.68:8 1.8:-6 1.95:3")
            .Move("hand_L", "0:0 .1:12! .5:0 1.2:-6", "0:0 .3:-22 .9:-30 1.3:-10")
            .Grow("hand_L", "0:1 .9:1 1.3:.01")
            .Move("hand_R", "0:0 .1:12! .5:0 1.2:6", "0:0 .3:-22 1:-30 1.4:-10")
            .Grow("hand_R", "0:1 1:1 1.4:.01")
            .Grow("flame", "0:1 .1:.6! .4:1.1 1.6:.8 2.1:.02")
            .Show("eyes", (0, "hurt"), (.5f, ""), (.95f, "blink"), (1.2f, "gone")),
        // Applauds himself.
        new Motion("Win", 1.6f)
            .Move("hand_L", "0:0 .25:30 .35:92! .45:50 .55:92! .65:50 .75:92! .85:50 .95:92! 1.1:60 1.6:0", "0:0 .25:36 1.1:36 1.6:0")
            .Move(
            "hand_R", "0:0 .25:-30 .35:-92! .45:-50 .55:-92! .65:-50 .75:-92! .85:-50 .95:-92! 1.1:-60 1.6:0", "0:0 .25:36 1.1:36 1.6:0")
            .Turn("hand_L", "0:0 .3:40 1:40 1.6:0")
            .Turn("hand_R", "0:0 .3:-40 1:-40 1.6:0")
            .Move("crown", null, "0:0 .35:-12 .45:-4 .55:-12 .65:-4 .75:-12 .85:-4 .95:-12 1.6:0")
            .Show("eyes", (0, ""), (.3f, "blink"), (1.1f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
