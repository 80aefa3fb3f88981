namespace Velmora.Art;

using SkiaSharp;

/// <summary>He has not seen his fire for a hundred years. The imps painted eyes on his blindfold; nobody told him.</summary>
internal static class BlindSmith
{
    private static readonly Tone
        Skin = Tone.Of("c77b57"), FarSkin = Tone.Of("935058"), Cloth = Tone.Of("f2dfb8", .6f), Apron = Tone.Of("4f7f7c"),
        Steel = Tone.Of("8d8fb4", .6f), Brass = Tone.Of("efb64f", .7f);
    private static readonly Tone Beard = new(Hue.Hex("fff0b8"), Hue.Hex("ff9a3c"), Hue.Hex("d8432f"));

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("beard", 180, 2, .32f, .16f)
        .Follows("beard_tip", 180, 2.2f, .28f, .2f)
        .Follows("knot", 80, 2.2f, .16f, .8f)
        .Follows("knot_2", 110, 2, .16f, .8f)
        .Follows("tongs", 180, 1.6f, .12f, .7f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -30, 0);
        f.Point("foot_R", 84, 0);
        f.Hinge("body", 26, -46, () =>
        {
            Leg("R", 84, FarSkin);
            Leg("L", -30, Skin);
            // He leans on his hammer as others do on a stick.
            f.Hinge("arm_L", -40, -204, () =>
            {
                f.Hinge("hammer", -140, -196, () =>
                {
                    f.Limb(
                        "-140,-256,17 -142,-180,16 -147,-90,19", Mining.Board, 4,
                        c => c.Grain(Mining.Board, "-142,-240 -145,-120", "-138,-170 -142,-110"));
                    f.Part("-206,-92! -88,-92! -86,-6! -208,-6!", Steel, 8, c =>
                    {
                        c.Spot("-162,-73! -147,-84! -132,-73! -132,-34! -147,-23! -162,-34!", Hue.Line);
                        c.Spot("-157,-70! -147,-78! -137,-70! -137,-37! -147,-29! -157,-37!", Mining.Ice.Base);
                        c.Spot("-154,-68! -147,-74! -147,-38! -154,-43!", Hue.Cream);
                    });
                    // A face on either side, worn round by all that it met
                    f.Part("-226,-98 -214,-104! -198,-104! -196,4! -214,4! -227,-3 -231,-50", Steel, 6);
                    f.Part("-98,-104! -82,-104! -69,-97 -64,-50 -68,-3 -82,4! -98,4!", Steel, 6);
                    f.Part("-168,-110 -147,-115 -126,-110 -126,-94 -168,-94", Brass, 3);
                    f.Shine(-147, -53, 90, Hue.Sky, .5f);
                });
                f.Limb("-36,-196,70 -96,-192,56 -138,-200,46", FarSkin, 10);
                f.Part("-126,-228 -118,-228 -112,-172 -122,-172", Brass, 4);
                f.Part(
                    "-168,-206 -164,-226 -142,-234 -122,-226 -118,-200 -126,-178 -148,-172 -166,-184", Skin, 8,
                    c => c.Grain(Skin, "-166,-210 -146,-212", "-167,-198 -146,-199", "-164,-187 -146,-187"));
            });
            f.Part("-58,-60 -70,-120 -66,-196 -40,-258 20,-296 90,-288 142,-238 156,-170 148,-100 128,-48 36,-34", Skin, 16, c =>
            {
                c.Stroke("96,-280 118,-240 124,-196", Skin.Shade.Fade(.6f), 4);
                c.Spot("-90,-150! -40,-168 30,-164 96,-176 160,-206! 176,-30! -80,-20!", Apron.Base);
                c.Stroke("-80,-151 -40,-167 30,-163 96,-175 160,-205", Hue.Line, 4);
                c.Stitch("-70,-140 -36,-156 30,-152 98,-164 156,-190", .8f, 3);
                c.Grain(Apron, "-20,-120 -24,-50", "60,-130 62,-40", "110,-130 108,-50");
            });
            f.Hinge("tongs", 112, -128, () =>
            {
                f.Limb("108,-128,7 104,-96,7 112,-62,7 106,-44,4", Steel, 2);
                f.Limb("116,-128,7 122,-96,7 112,-62,7 120,-44,4", Steel, 2);
                f.Part(Shape.Circle(113, -88, 5), Brass, 2);
            });
            f.Hinge("head", -4, -232, () =>
            {
                f.Hinge("knot_2", 66, -262, () => f.Part("58,-268 84,-262 108,-242 118,-216! 104,-222 94,-212! 84,-236 58,-252", Cloth, 4));
                f.Hinge("knot", 66, -264, () => f.Part("58,-272 88,-280 118,-274 138,-258! 122,-254 120,-242! 92,-256 58,-254", Cloth, 4));
                f.Part("-70,-218 -76,-262 -54,-306 -6,-324 42,-308 66,-266 60,-216 0,-190", Skin, 11, c =>
                {
                    c.Stroke("-14,-312 2,-309 18,-312", Skin.Shade.Fade(.6f), 3);
                });
                f.Part(
                    "-79,-240 -79,-274 -40,-286 20,-285 68,-276 70,-246 20,-238 -40,-237", Cloth, 5,
                    c => c.Grain(Cloth, "50,-276 64,-262", "44,-250 64,-258", "-74,-252 -62,-250"));
                f.Either(
                    "eyes", new(-78, -312, 56, -234),
                    (string.Empty, () => f.Mark(c => Painted(c, 0))),
                    ("/blink", () => f.Mark(c => Painted(c, 4))),
                    ("/hurt", () => f.Mark(c => Painted(c, -12))),
                    ("/fierce", () => f.Mark(c => Painted(c, 13))));
                // What he hears with is what is left to him: it grew.
                f.Hinge("ear", 54, -240, () => f.Part("42,-256 62,-284 94,-290 108,-262 94,-230 66,-212 46,-222", Skin, 8, c =>
                {
                    c.Stroke("58,-250 74,-270 92,-268 88,-246 70,-230", Skin.Shade, 4);
                    c.Stroke("62,-238 74,-250", Skin.Shade, 3.4f);
                }));
                f.Hinge("beard", -14, -214, () =>
                {
                    f.Hinge("beard_tip", -22, -150, () => f.Part(
                        "-84,-170 -96,-132 -88,-100! -74,-118 -64,-78! -48,-104 -30,-52! -14,-96 6,-70! 14,-108 34,-92! 34,-136 26,-170",
                        Beard, 9, c => Embers(c)));
                    f.Part(
                        "-74,-226 -92,-196 -96,-160 -84,-134! -70,-150 -52,-122! -38,-146 -18,-116! -4,-146 16,-128! 24,-152 "
                            + "42,-140! 54,-176 52,-222 20,-206 -14,-212 -46,-206",
                        Beard with { Base = Hue.Hex("ffb24a") }, 9, c => Embers(c));
                    f.Shine(-24, -140, 130, Hue.Amber, .5f);
                });
                f.Part(
                    "-46,-222 -40,-244 -20,-248 -2,-240 4,-220 -18,-208 -38,-210", Skin, 7,
                    c => c.Dot(-28, -234, 6, 4, Skin.Light.Fade(.9f), 1));
                f.Hinge("lip", -18, -206, () => f.Part(
                    "-18,-212 -44,-216 -72,-204 -88,-182! -62,-188 -36,-190 -18,-200 2,-190 28,-186 54,-180! 40,-204 12,-216",
                    Beard with { Base = Hue.Hex("ffd07a") }, 5));
            });
            // The near hand rests on the belt.
            f.Hinge("arm_R", 118, -220, () =>
            {
                f.Limb(
                    "108,-216,62 158,-184,52 172,-134,44 146,-104,38 112,-102,32", Skin, 10,
                    c => c.Stroke("150,-150 158,-128 142,-112", Skin.Shade.Fade(.6f), 4));
                f.Part("126,-124 118,-126 112,-80 120,-80", Brass, 4);
                f.Part(
                    "70,-108 82,-124 106,-126 120,-112 118,-88 100,-78 78,-82", Skin, 8,
                    c => c.Grain(Skin, "68,-104 90,-106", "70,-93 91,-94"));
            });
        });
        f.Point("HUD", 0, -350);
        f.Point("HealBorn", 20, -130);
        return f;

        void Leg(string side, float x, Tone tone) => f.Hinge("leg_" + side, x, -60, () =>
        {
            f.Part($"{x - 34},-66 {x - 36},-20 {x + 34},-20 {x + 36},-66", tone, 6);
            f.Part(
                $"{x - 50},1! {x - 50},-14 {x - 36},-28 {x + 24},-30 {x + 36},-16 {x + 36},1!", Apron, 6,
                c => c.Stroke($"{x - 52},-8 {x},-8 {x + 40},-8", Apron.Shade, 3));
            f.Point("sole_" + side, x, 0);
        });
    }

    // Blue chalk on linen, by somebody in a hurry. The brows above are his own.
    private static void Painted(SKCanvas c, float frown)
    {
        var chalk = Hue.Hex("3d63b8");
        foreach (var (x, y, r, look) in ((float, float, float, float)[])[(-45, -261, 12, -4), (16, -262, 16, 3)])
        {
            c.Stroke(Shape.Pebble(x, y, r, r * .95f, (int)r, .1f, 7), chalk, 4);
            c.Stroke(Shape.Pebble(x + 1, y - 1, r * .92f, r, (int)r + 5, .12f, 7), chalk.Fade(.5f), 2);
            c.Dot(x + look, y + 2, r * .36f, r * .4f, chalk);
            c.Stroke($"{x + look - 2},{y + 4} {x + look - 1},{y + r + 6}", chalk.Fade(.8f), 2.4f);
        }

        using var left = Shape.Line($"-68,{-292 - frown * .5f} -50,{-299 + frown * .1f} -30,{-297 + frown * .6f}");
        using var right = Shape.Line($"-4,{-298 + frown * .6f} 18,{-301 + frown * .1f} 42,{-293 - frown * .5f}");
        c.Cord(left, Hue.Ember, 6, 11);
        c.Cord(right, Hue.Ember, 6, 11);
    }

    // The lower, the hotter
    private static void Embers(SKCanvas c)
    {
        foreach (var (x, y) in ((float, float)[])
            [(-66, -190), (-40, -180), (-12, -186), (18, -184), (-74, -150), (-50, -138), (-24, -136), (4, -142), (26, -146)])
        {
            c.Stroke($"{x},{y} {x - 3},{y + 18} {x + 2},{y + 34}", Hue.Hex("d8432f").Fade(.55f), 3.4f);
            c.Stroke($"{x + 8},{y + 4} {x + 6},{y + 22}", Hue.Hex("fff3c0").Fade(.7f), 2.6f);
        }
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Taps the ground, and listens what comes back.
        new Motion("Idle", 4, true)
            .Squash("body", "0:1 1:.99 2:1.006 3:.99")
            .Move("hammer", null, "0:0 .5:0 .68:-22 .8:0! .88:-5 .95:0 1.05:0 1.2:-18 1.32:0! 1.4:-4 1.47:0")
            .Turn("arm_L", "0:0 .5:0 .68:4 .8:0! 1.05:0 1.2:3 1.32:0!")
            .Turn("head", "0:0 .8:0 .9:4! 1.3:5 1.7:-11 3:-11 3.6:0")
            .Move("head", null, "0:0 1.7:5 3:5 3.6:0")
            .Grow("ear", "0:1 1.5:1 1.75:1.16 2.9:1.14 3.2:1")
            .Turn("ear", "0:0 1.6:0 1.8:10 2:-4 2.2:8 2.5:0")
            .Turn("arm_R", "0:0 2:-3")
            .Size("beard", null, "0:1 .3:1.05 .6:.98 .9:1.05 1.2:.98 1.5:1.05 1.9:.98 2.2:1.05 2.6:.98 3:1.05 3.4:.98 3.7:1.04")
            .Show("eyes", (0, ""), (1.7f, "blink"), (3.1f, "")),
        new Motion("Run", 1.2f, true)
            .Turn("body", "0:-4 .3:0 .6:4 .9:0")
            .Move("body", null, "0:4 .3:-6 .6:4 .9:-6")
            .Turn("head", "0:3 .6:-3")
            .Turn("arm_L", "0:6 .3:22 .6:2! .9:0")
            .Turn("hammer", "0:-4 .3:-18 .6:0! .9:-2")
            .Turn("arm_R", "0:-8 .6:8")
            .Move("foot_L", "0:-24 .6:24", "0:0 .6:0 .9:-16")
            .Move("foot_R", "0:24 .6:-24", "0:0 .3:-16 .6:0")
            .When(.02f, "Footstep")
            .When(.62f, "Footstep"),
        // Listens once more. Then up with it, and all of his weight after it.
        new Motion("Attack", 1.5f)
            .Turn("head", "0:0 .16:-9 .3:-9 .6:10 .76:-12! 1:-8 1.5:0")
            .Turn("body", "0:0 .3:2 .6:13 .66:13 .76:-10! 1:-8 1.5:0")
            .Move("body", "0:0 .6:20 .76:-42! 1:-37 1.5:0", "0:0 .6:-6 .76:8! 1:5 1.5:0")
            .Squash("body", "0:1 .6:1.05 .77:.92! .9:1.02 1.5:1")
            .Turn("arm_L", "0:0 .3:0 .56:88 .66:92 .76:14! 1:14 1.5:0")
            .Turn("hammer", "0:0 .3:0 .56:10 .66:16 .76:0! 1:-3 1.5:0")
            .Move("hammer", null, "0:0 .6:-20 .76:0!")
            .Turn("arm_R", "0:0 .6:-16 .76:20! 1.5:0")
            .Size("beard", null, "0:1 .6:1.2 .78:1.3! 1.1:1.1 1.5:1")
            .Move("foot_L", "0:0 .58:0 .74:-52 1.1:-52 1.4:0", "0:0 .58:0 .66:-18 .74:0! 1.1:0 1.25:-10 1.4:0")
            .Move("foot_R", "0:0 .64:0 .82:-30 1.14:-30 1.44:0", "0:0 .64:0 .73:-10 .82:0! 1.14:0 1.3:-8 1.44:0")
            .Show("eyes", (0, "blink"), (.32f, "fierce"), (1.2f, ""))
            .When(.56f, "AttackStart")
            .When(.78f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("head", "0:13 .5:16")
            .Turn("arm_R", "0:-40 .5:-46")
            .Size("beard", "0:1.08 .5:1.14", "0:1.24 .12:1.34 .25:1.24 .37:1.36 .5:1.24 .62:1.34 .75:1.24 .87:1.36")
            .Squash("body", "0:1.01 .5:1.025")
            .Show("eyes", (0, "blink")),
        // Three strokes as on an anvil; the third is for the ground.
        new Motion("Skill_01", 2)
            .Turn("arm_L", "0:0 .2:40 .34:4! .52:48 .66:4! .96:104 1.06:108 1.18:16! 1.5:14 2:0")
            .Turn("hammer", "0:0 .2:-30 .34:-4! .52:-34 .66:-4! .96:6 1.06:14 1.18:-2! 2:0")
            .Turn("body", "0:0 .2:4 .34:-4! .52:5 .66:-5! 1:15 1.18:-11! 1.5:-8 2:0")
            .Move("body", "0:0 1:20 1.18:-42! 1.5:-34 2:0", "0:0 .34:4! .5:0 .66:4! 1:-12 1.18:9! 1.5:6 2:0")
            .Turn("head", "0:0 1:12 1.18:-12! 2:0")
            .Turn("arm_R", "0:0 1:-24 1.18:20! 2:0")
            .Size("beard", "0:1 1.2:1.2! 2:1", "0:1 .34:1.16! .5:1.06 .66:1.24! 1:1.2 1.2:1.5! 1.6:1.2 2:1")
            .Move("foot_L", "0:0 1:0 1.16:-52 1.5:-52 1.8:0", "0:0 1:0 1.08:-18 1.16:0! 1.5:0 1.65:-10 1.8:0")
            .Move("foot_R", "0:0 1.06:0 1.24:-30 1.56:-30 1.86:0", "0:0 1.06:0 1.15:-10 1.24:0! 1.56:0 1.7:-8 1.86:0")
            .Show("eyes", (0, "fierce"), (1.6f, ""))
            .When(1, "AttackStart")
            .When(1.18f, "AttackPoint"),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:12! .3:-3 .6:0")
            .Turn("body", "0:0 .06:5! .3:-1.5 .6:0")
            .Turn("head", "0:0 .06:13! .3:-4 .6:0")
            .Turn("ear", "0:0 .08:-24! .3:8 .6:0")
            .Turn("hammer", "0:0 .08:-6! .6:0")
            .Turn("arm_R", "0:0 .1:-20! .6:0")
            .Show("eyes", (0, "hurt"), (.46f, "")),
        // Sits down, holds on to the hammer, and the beard burns low.
        new Motion("Die", 2.4f)
            .Move("body", "0:0 .2:16! .9:20", "0:0 .3:-4 .85:38! .93:33 1.02:38 1.7:40")
            .Turn("body", "0:0 .2:7 .85:4! 1.7:-7")
            .Turn("head", "0:0 .2:12! .8:4 1.2:6 1.8:-22! 1.9:-19 2.02:-22")
            .Turn("arm_L", "0:0 .85:8! 1.7:14")
            .Move("arm_L", null, "0:0 .85:-20!")
            .Turn("hammer", "0:0 .2:-8 .85:-6! 1.7:-4")
            .Turn("arm_R", "0:0 .4:-30 .85:14!")
            .Size("beard", "0:1 1:.96 2:.8", "0:1 .8:.9 1.4:.7 2.1:.42")
            .Turn("ear", "0:0 1.2:0 1.9:24")
            .Show("eyes", (0, "hurt"), (1.5f, "blink")),
        // Beats time, and his ears dance.
        new Motion("Win", 1.8f)
            .Move("hammer", null, "0:0 .16:-34 .3:0! .46:-34 .6:0! .7:-22 .8:0! .9:-22 1:0! 1.2:-44 1.36:0!")
            .Turn("arm_L", "0:0 .16:7 .3:0! .46:7 .6:0! .7:4 .8:0! .9:4 1:0! 1.2:9 1.36:0!")
            .Turn("head", "0:0 .3:8 .6:-8 .8:8 1:-8 1.36:6! 1.8:0")
            .Turn("ear", "0:0 .3:16 .45:-8 .6:16 .8:-8 1:16 1.36:-8 1.8:0")
            .Move("body", null, "0:0 .16:-5 .3:4! .46:-5 .6:4! .8:4 1.2:-8 1.36:5! 1.8:0")
            .Turn("arm_R", "0:0 .3:-20 .6:0 .8:-20 1:0 1.2:-40 1.8:0").Size("beard", null, "0:1 .3:1.2 .6:1.1 1.2:1.25 1.8:1"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
