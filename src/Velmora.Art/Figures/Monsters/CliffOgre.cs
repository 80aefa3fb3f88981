namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Somebody built a house on him while he slept. He does everything with one hand now, and on tiptoe.</summary>
internal static class CliffOgre
{
    private static readonly Tone
        Stone = Tone.Of("79a878", .45f), Far = Tone.Of("4c7468"), Pale = Tone.Of("b4c890", .45f), Cloth = Tone.Of("8a5488"),
        Wall = Tone.Of("ffe9c4", .6f), Roof = Tone.Of("d9503f"), Fir = Tone.Of("2f7468");
    private static readonly SKColor Smoke = Hue.Hex("cfcbf0");

    /// <summary>Each cloud from the chimney becomes the next one.</summary>
    private static readonly (float X, float Y, float R)[] Puffs = [(26, -86, 8), (32, -102, 12), (27, -124, 16)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R").Stands("arm_R", "wall", "hand_R")
        .Follows("fir", 0, 3, .2f, .3f).Follows("lamp", 180, 1.5f, .14f, .8f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -38, 0);
        f.Point("foot_R", 44, 0);
        f.Hinge("body", 4, -44, () =>
        {
            Leg("R", 44, Far);
            Leg("L", -38, Stone);
            f.Part("-70,-92 -74,-52 -50,-30 4,-26 58,-30 80,-54 78,-94", Cloth, 8, c =>
            {
                c.Spot("24,-74! 52,-78! 54,-50! 28,-48!", Winter.Gold.Base.Fade(.9f));
                c.Stitch("22,-76! 54,-80! 56,-48! 26,-46! 22,-76!", .9f, 2);
            });
            // A cliff: straight down at the front, with a ledge for the weather
            f.Part(
                "-78,-72 -94,-112! -86,-152! -68,-182! -34,-196! 34,-198! 70,-182! 92,-150! 96,-104! 78,-68 30,-58 -30,-58", Stone, 13, c =>
                {
                    c.Spot("-70,-60! -52,-96 -10,-106 34,-100 58,-80! 50,-40! -60,-40!", Pale.Base.Fade(.75f), 2);
                    c.Spot("30,-200! 44,-160! 70,-132! 62,-90! 120,-60! 120,-200!", Far.Base.Fade(.34f));
                    c.Spot("60,-196! 66,-150! 110,-120! 120,-200!", Far.Base.Fade(.3f));
                    c.Spot("-100,-150! -72,-138! -62,-100! -84,-66! -110,-70!", Stone.Light.Fade(.4f));
                    c.Stroke("-100,-118 -70,-112 -56,-116!", Far.Base.Fade(.8f), 3);
                    c.Stroke("100,-134 66,-128 50,-134! 36,-130", Far.Base.Fade(.8f), 3);
                    c.Stroke("100,-98 76,-94 62,-100!", Far.Base.Fade(.8f), 3);
                    c.Stroke("-14,-78 0,-74! 14,-79", Far.Base.Fade(.7f), 3);
                });
            f.Hinge("house", 8, -194, () => f.At(8, -194, 0, () => House(f)));
            f.Turn("head", -8, -132, () => f.At(0, 0, 0, () => Head(f), 1.06f, 1.06f));
            f.Hinge("arm_R", 80, -146, () =>
            {
                f.Limb("76,-146,42 116,-158,35 122,-204,29 90,-232,25", Stone, 8, c => c.Stroke("128,-176 112,-172", Far.Base, 3));
                f.Part(
                    "98,-246 82,-250 66,-242! 52,-240 54,-230! 50,-224 56,-216! 68,-214 84,-212 100,-220 104,-234", Stone, 5,
                    c => c.Grain(Stone, "54,-230 72,-230", "56,-221 72,-222"));
                f.Point("hand_R", 54, -230);
                f.Turn("lamp", 118, -140, () => OldHeartwood.Lantern(f, .95f));
            });
            f.Hinge("arm_L", -88, -140, () =>
            {
                f.Limb("-88,-140,44 -120,-110,36 -124,-72,38", Stone, 8, c => c.Stroke("-140,-102 -122,-98", Far.Base, 3));
                f.Hinge("fist_L", -124, -70, () => f.Part(
                    "-150,-68 -152,-38 -140,-20! -110,-18! -98,-36 -98,-66 -122,-80", Stone, 8,
                    c => c.Grain(Stone, "-140,-40 -140,-24", "-126,-42 -126,-23", "-112,-40 -113,-24")));
            });
            f.Part("-112,-138! -108,-158 -94,-170 -74,-172 -62,-162! -70,-162 -74,-150! -84,-158 -90,-142! -100,-152", Winter.Snow, 4);
        });
        f.Point("HUD", 0, -340);
        f.Point("HealBorn", 0, -110);
        return f;

        void Leg(string side, float x, Tone tone) => f.Hinge("leg_" + side, x, -52, () =>
        {
            f.Part($"{x - 28},-56 {x - 27},-26 {x + 27},-26 {x + 28},-56", Cloth, 5);
            f.Part(
                $"{x - 42},1! {x - 40},-14 {x - 24},-28 {x + 16},-30 {x + 30},-18 {x + 30},1!", tone, 6,
                c => c.Grain(tone, $"{x - 30},-8 {x - 30},0", $"{x - 18},-9 {x - 18},0"));
            f.Point("sole_" + side, x, 0);
        });
    }

    private static void House(Figure f)
    {
        f.Point("wall", 46, -36);
        f.Turn("fir", -46, -2, () => f.Part(
            "-4,4! -4,-8! -20,-8! -8,-24! -15,-24! 0,-48! 15,-24! 8,-24! 20,-8! 4,-8! 4,4!", Fir, 4,
            c => c.Spot("-8,-30! 0,-50! 8,-30! 0,-36", SKColors.White)));
        foreach (var (i, (x, y, r)) in Puffs.Index())
        {
            f.Turn($"puff_{i}", x, y, () => f.Mark(c =>
            {
                c.Dot(0, 0, r, r * .9f, Smoke.Fade(.75f), 1);
                c.Dot(-r * .25f, -r * .3f, r * .55f, r * .45f, SKColors.White.Fade(.9f), 1);
            }, new(-r - 3, -r - 3, r + 3, r + 3)));
        }

        f.Part("17,-44! 17,-76! 33,-76! 33,-44!", Tone.Of("a0677a"), 3, c => c.Spot("10,-80! 40,-80! 40,-72! 10,-72!", SKColors.White));
        f.Part("-26,4! -28,-38! 0,-64! 32,-38! 30,4!", Wall, 5, c =>
        {
            c.Stroke("-28,-20 32,-20", Tone.Of("b57747").Base.Fade(.6f), 3);
            c.Stroke("-25,4 -26,-40", Tone.Of("b57747").Base, 4);
            c.Stroke("28,4 29,-40", Tone.Of("b57747").Base, 4);
        });
        f.Part("-44,-30! -40,-40! 2,-74! 46,-40! 50,-30! 42,-27! 2,-58! -36,-27!", Roof, 4);
        f.Part(
            "-42,-38! -6,-68 2,-79 10,-70 46,-38! 36,-38 32,-46! 22,-46 16,-58! 2,-64 -10,-54! -20,-52 -26,-42! -34,-42", Winter.Snow, 3);
        f.Either(
            "window", new(-20, -44, 30, 6),
            (string.Empty, () => Lights(f, true)),
            ("/dark", () => Lights(f, false)));
        f.Shine(-8, -24, 56, Hue.Amber, .55f);
        f.Part("-66,6! -60,-6 -34,-4 -10,1 20,-2 44,-6 54,6! 34,12 20,8! 0,14 -20,8! -40,14", Winter.Snow, 4);
    }

    private static void Lights(Figure f, bool lit) => f.Mark(c =>
    {
        var glass = lit ? Hue.Hex("ffc64a") : Hue.Hex("4a3f78");
        c.Spot("-18,-34! 0,-34! 0,-12! -18,-12!", Hue.Line);
        c.Spot("-15.5,-31.5! -2.5,-31.5! -2.5,-14.5! -15.5,-14.5!", glass);
        if (lit)
        {
            // Someone is reading.
            c.Dot(-8, -20, 3.6f, Hue.Hex("8a3f3a"));
            c.Spot("-13,-14! -8,-18 -3,-14!", Hue.Hex("8a3f3a"));
        }

        c.Stroke("-9,-32 -9,-14", Hue.Line, 1.8f);
        c.Spot("8,4! 8,-22 15,-27 22,-22 22,4!", Hue.Line);
        c.Spot("10.4,4! 10.4,-20 15,-24 19.6,-20 19.6,4!", Roof.Base);
        c.Dot(17.4f, -8, 1.5f, Hue.Sap);
    });

    private static void Head(Figure f)
    {
        f.Part("-48,31! -53,44 -36,55 4,58 42,53 54,41 49,27! 24,22 2,23 -24,25", Pale, 7);
        f.Mark(c => c.Stroke("-47,32 -24,26 2,24 24,23 48,28", Hue.Line, 4), new(-52, 18, 54, 38));
        f.Part("-36,30! -32,9! -22,27!", Winter.Cream, 2);
        f.Part("25,26! 33,5! 39,27!", Winter.Cream, 2);
        f.Gaze("eyes", Stone, Hue.Hex("e08a2c"), .1f, .42f, (.08f, -.2f), (-28, -10, 12.5f, 14), (21, -11, 14, 15.5f));
        // The ledge above his eyes
        f.Part(
            "-56,-22! -54,-34! -26,-42! -4,-34! 38,-45! 52,-26! 28,-29 0,-23! -28,-27", Stone, 5,
            c => c.Stroke("-44,-31 -24,-35", Far.Base.Fade(.6f), 2.4f));
        f.Part(
            "-12,-18! -28,4! -24,20 -6,25 12,19 14,4! 4,-18!", Pale, 7, c => c.Spot("-22,6! -14,-8! -8,4! -14,16", Pale.Light.Fade(.8f)));
    }

    private static Motion Smokes(this Motion motion, float length, float each)
    {
        var rounds = Math.Max(1, (int)MathF.Round(length / each));
        for (var i = 0; i < Puffs.Length; i++)
        {
            var next = i + 1 < Puffs.Length ? Puffs[i + 1] : (X: Puffs[i].X + 10, Y: Puffs[i].Y - 20, R: .8f);
            string x = string.Empty, y = string.Empty, size = string.Empty;
            for (var round = 0; round < rounds; round++)
            {
                float from = length * round / rounds, to = length * (round + 1) / rounds;
                x += FormattableString.Invariant($"{from}:0 {to - .01f}:{next.X - Puffs[i].X} ");
                y += FormattableString.Invariant($"{from}:0 {to - .01f}:{next.Y - Puffs[i].Y} ");
                size += FormattableString.Invariant($"{from}:{(i == 0 ? .1f : 1)} {to - .01f}:{next.R / Puffs[i].R} ");
            }

            motion.Move($"puff_{i}", x, y).Grow($"puff_{i}", size);
        }

        return motion;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Breathes in. The house leans. Stops breathing.
        new Motion("Idle", 3.6f, true)
            .Squash("body", "0:1 1:1.025 1.5:1.025 2.6:.985")
            .Turn("house", "0:0 1:-5 1.2:-6 1.5:2 1.7:0 2.6:3 3.2:0")
            .Turn("head", "0:0 1:3 1.2:9 1.8:6 2.6:-3")
            .Move("head", null, "0:0 1.1:-4 2.6:3")
            .Turn("arm_L", "0:0 1:5 1.2:12 1.6:10 2.6:-2")
            .Turn("fist_L", "0:0 1.2:14 1.8:8 2.6:0")
            .Smokes(3.6f, 1.2f).Show("eyes", (0, ""), (2.3f, "blink"), (2.5f, "")),
        // On tiptoe. They are asleep up there.
        new Motion("Run", 1.2f, true)
            .Turn("body", "0:-4 .6:4")
            .Move("body", null, "0:-2 .3:-12 .6:-2 .9:-12")
            .Turn("house", "0:4 .6:-4")
            .Turn("head", "0:2 .6:-2")
            .Turn("arm_L", "0:24 .3:34 .6:-6 .9:8")
            .Turn("fist_L", "0:20 .6:-20")
            .Move("foot_L", "0:-26 .6:24", "0:0 .6:0 .8:-34 .95:-30 1.2:0")
            .Move("foot_R", "0:24 .6:-26", "0:0 .2:-34 .35:-30 .6:0")
            .Smokes(1.2f, 1.2f)
            .When(.04f, "Footstep")
            .When(.64f, "Footstep"),
        // Looks up: may I? Then with all of one arm.
        new Motion("Attack", 1.4f)
            .Turn("head", "0:0 .16:14 .32:14 .5:6 .66:-9! .9:-4 1.05:14 1.4:0")
            .Turn("arm_L", "0:0 .2:10 .5:134 .58:140 .67:26! .76:34 .95:26 1.4:0")
            .Turn("fist_L", "0:0 .5:24 .67:-14! 1.4:0")
            .Turn("body", "0:0 .5:9 .58:9 .67:-11! .9:-8 1.4:0")
            .Move("body", "0:0 .5:14 .67:-36! .95:-32 1.4:0", "0:0 .5:-6 .67:12! .9:7 1.4:0")
            .Squash("body", "0:1 .5:1.04 .68:.92! .84:1.02 1.4:1")
            .Turn("house", "0:0 .5:-9 .67:5 .78:13! .95:4 1.1:-5 1.25:2 1.4:0")
            .Move("house", null, "0:0 .66:0 .76:-22 .88:0! .94:-5 1:0!")
            .Move("foot_L", "0:0 .54:0 .66:-44 1:-44 1.24:0", "0:0 .54:0 .6:-20 .66:0! 1:0 1.12:-14 1.24:0")
            .Smokes(1.4f, .7f)
            .Show("eyes", (0, ""), (.36f, "fierce"), (.8f, "hurt"), (.96f, ""))
            .When(.5f, "AttackStart")
            .When(.67f, "AttackPoint"),
        // A lullaby, very low
        new Motion("Casting", 1.2f, true)
            .Turn("body", "0:-3 .6:3")
            .Turn("house", "0:5 .6:-5")
            .Turn("head", "0:6 .6:2")
            .Turn("arm_L", "0:30 .6:44")
            .Smokes(1.2f, .4f)
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .6f)
            .Move("body", "0:0 .06:14! .3:-3 .6:0")
            .Turn("body", "0:0 .06:6! .3:-2 .6:0")
            .Turn("house", "0:0 .08:-16! .28:10 .44:-4 .6:0")
            .Turn("head", "0:0 .07:12! .28:-5 .6:0")
            .Turn("arm_L", "0:0 .1:30 .6:0")
            .Smokes(.6f, .6f)
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Lies down so carefully that nobody wakes. Then the light goes out.
        new Motion("Die", 2.2f) { Stands = false }
            .Move("body", "0:0 .1:12! .5:4 1.3:0", "0:0 .1:0 .5:-4 1.3:28 1.36:25 1.44:28 2.2:28")
            .Turn("body", "0:0 .1:6! .4:-4 .7:2 1.3:0")
            .Size("leg_L", null, "0:1 .5:1 1.3:.5")
            .Size("leg_R", null, "0:1 .5:1 1.3:.5")
            .Turn("leg_L", "0:0 1.3:34")
            .Turn("leg_R", "0:0 1.3:-34")
            .Turn("house", "0:0 .1:-14! .36:9 .6:-5 .8:2 1:0")
            .Turn("head", "0:0 .1:12! .5:10 1.3:-4")
            .Move("head", null, "0:0 1.3:10")
            .Turn("arm_L", "0:0 .4:40 1.3:-14")
            .Turn("fist_L", "0:0 1.3:60")
            .Smokes(2.2f, .73f)
            .Show("eyes", (0, "hurt"), (.4f, ""), (1.5f, "blink"))
            .Show("window", (0, ""), (1.8f, "dark")),
        new Motion("Win", 1.6f)
            .Turn("arm_L", "0:0 .3:110 .5:96 .7:114 .9:96 1.1:112 1.6:0")
            .Turn("fist_L", "0:0 .3:30 .5:-10 .7:30 .9:-10 1.6:0")
            .Turn("body", "0:0 .3:-5 .7:5 1.1:-5 1.6:0")
            .Move("body", null, "0:0 .3:-6 .5:2 .7:-6 .9:2 1.1:-6 1.6:0")
            .Turn("house", "0:0 .3:7 .7:-7 1.1:7 1.6:0")
            .Turn("head", "0:0 .3:8 .7:4 1.1:8 1.6:0")
            .Smokes(1.6f, .4f).Show("eyes", (0, ""), (.3f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
