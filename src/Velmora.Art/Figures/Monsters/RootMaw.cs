namespace Velmora.Art;

/// <summary>A fallen root that split open and found it liked the taste.</summary>
internal static class RootMaw
{
    private static readonly Tone Root = Tone.Of("a5655c"), Sap = Tone.Of(Hue.Amber, .8f, .35f);
    private static readonly Tone Back = new(Root.Base, Root.Base.Mix(Root.Shade, .55f), Root.Shade);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("root_1", 80, 1.2f, .25f, .3f).Follows("root_2", 95, 1.4f, .25f, .3f).Follows("moss", 0, 4, .3f, .15f)
        .Follows("thread_1", 180, 3, .15f, .3f).Follows("thread_2", 180, 3, .15f, .3f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 50, -6, () =>
        {
            f.Hinge("root_1", 50, -38, () => f.Limb("30,-40,30 84,-34,24 124,-60,14 136,-94,8 124,-112,2", Back, 6));
            f.Hinge("root_2", 50, -20, () => f.Limb("20,-30,30 74,-12,20 116,-6,12 142,-2,3", Back, 6));
            f.Part("-40,-4 -10,-26 2,-60 10,-100 84,-100 92,-50 104,-16 116,0! -30,2!", Root, 12,
                c => c.Grain(Root, "20,-90 14,-50 -4,-16", "40,-90 38,-46 30,-8", "62,-90 64,-46 66,-8", "80,-90 82,-44 94,-14"));
            f.Hinge("neck", 50, -90, () =>
            {
                // Half of the throat hangs on each jaw, so that it is still there when they open.
                f.Hinge("head", 82, -128, Throat);
                f.Hinge("jaw", 82, -128, Throat);
                f.Hinge("throat", 82, -128, () =>
                {
                    f.Hinge("thread_1", -12, -164, () => f.Limb("-14,-164,12 -12,-128,4 -10,-84,12", Sap, 2.4f));
                    f.Hinge("thread_2", 24, -160, () => f.Limb("-52,-160,13 -50,-128,4 -54,-90,11", Sap, 2.4f));
                    f.Limb("24,-160,10 24,-124,3 26,-84,11", Sap, 2.4f);
                });
                f.Hinge("jaw", 82, -128, () =>
                {
                    Splinters(
                        f, (-88, -92, 168, .9f), (-66, -86, 186, 1.1f), (-34, -80, 174, .8f), (4, -80, 184, 1.05f), (38, -88, 190, .8f));
                    f.Part(
                        "-116,-112! -102,-80 -64,-54 -14,-42 40,-44 82,-66 100,-104 92,-142! 66,-108 34,-92 0,-86 -30,-90! -50,-84 "
                            + "-76,-96! -92,-94",
                        Root, 10,
                        c => c.Grain(Root, "-92,-84 -60,-68 -10,-60 40,-64 74,-86", "-50,-62 -10,-52 34,-54", "60,-96 78,-108 84,-124"));
                });
                f.Hinge("head", 82, -128, () =>
                {
                    Splinters(
                        f, (-104, -160, 10, .95f), (-76, -164, -6, 1.2f), (-40, -166, 6, .9f), (-4, -162, -8, 1.3f), (34, -148, -14, .85f));
                    f.Part(
                        "-130,-150! -126,-184 -98,-212 -52,-228 4,-228 56,-208 92,-170 98,-128! 74,-142 40,-160 8,-166! -12,-172 "
                            + "-44,-164! -70,-172 -96,-160!",
                        Root, 12,
                        c => c.Grain(
                            Root, "-112,-174 -84,-190 -30,-192 30,-186 76,-156", "-96,-200 -50,-214 0,-214", "20,-214 58,-194 80,-168",
                            "-40,-180 10,-180 44,-172"));
                    f.Either(
                        "eyes", new(-98, -212, -16, -182),
                        (string.Empty, () => Eyes(f, false)),
                        ("/blink", () => f.Mark(c =>
                        {
                            c.Stroke("-92,-194 -78,-190 -64,-196", Hue.Line, 4.6f);
                            c.Stroke("-54,-194 -40,-190 -26,-196", Hue.Line, 4.6f);
                        })),
                        ("/hurt", () => f.Mark(c =>
                        {
                            c.Stroke("-92,-204 -70,-196! -92,-188", Hue.Line, 5);
                            c.Stroke("-26,-204 -48,-196! -26,-188", Hue.Line, 5);
                        })),
                        ("/fierce", () => Eyes(f, true)));
                    f.Shine(-78, -196, 26, Hue.Amber, .5f);
                    f.Shine(-38, -196, 26, Hue.Amber, .5f);
                    f.Hinge("moss", 20, -190, () => f.Part(
                        "-66,-222! -50,-244 -16,-250 30,-240 70,-208 96,-166! 86,-170 84,-152! 72,-176 62,-166! 54,-194 40,-186! "
                            + "30,-210 12,-196! 2,-216 -16,-206! -26,-222 -44,-212!",
                        Creature.DarkMoss, 8,
                        c => c.Grain(Creature.DarkMoss, "-30,-236 -28,-222", "0,-238 2,-220", "32,-226 34,-206", "58,-204 62,-186")));
                });
                // The hinge of the jaws: a knot in the wood
                f.Hinge("knot", 84, -130, () => f.Part("60,-138 72,-156 94,-152 104,-132 96,-110 76,-104 62,-116", Root, 6, c =>
                {
                    c.Grain(Root, "72,-130 80,-142 92,-136 92,-122 80,-116 74,-124");
                    c.Dot(83, -129, 4, 4.6f, Root.Shade);
                }));
            });
            // One root reaches forward
            f.Hinge("reach", 26, -22, () => f.Limb(
                "26,-18,38 -18,-30,30 -58,-16,22 -92,-22,15 -106,-50,9 -92,-66,2", Root, 7,
                c => c.Grain(Root, "10,-24 -22,-34 -60,-20 -90,-26", "0,-14 -24,-22 -60,-10")));
        });
        f.Point("HUD", -10, -280);
        f.Point("HealBorn", 0, -110);
        return f;

        void Throat() => f.Part(
            "90,-130 62,-168 20,-182 -40,-186 -84,-160 -60,-126 -76,-92 -30,-70 40,-72 80,-92",
            new(Hue.Hex("8a2f3c"), Hue.Hex("561a3a"), Hue.Hex("240d2c")), 10,
            c => c.Glow(10, -124, 78, Hue.Ember, .9f));
    }

    private static void Splinters(Figure f, params (float X, float Y, float Turn, float Size)[] row)
    {
        foreach (var (x, y, turn, size) in row)
        {
            f.At(x, y, turn, () => f.Part("-11,-8! -8,12! 2,34! 6,14! 12,-8!", Creature.Pale, 4), size, size);
        }
    }

    private static void Eyes(Figure f, bool fierce) => f.Mark(c =>
    {
        foreach (var x in (float[])[-78, -40])
        {
            c.Spot($"{x - 14},-196! {x},-206 {x + 16},-202! {x + 8},-190 {x - 6},-188", Hue.Line);
            c.Spot($"{x - 9},-195! {x},-202 {x + 11},-200! {x + 6},-193 {x - 4},-191", fierce ? Hue.Ember : Hue.Sap);
        }
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Breathes through its teeth.
        new Motion("Idle", 3.2f, true)
            .Turn("head", "0:0 .9:5 1.7:-1 2.5:3")
            .Turn("jaw", "0:0 .9:-4 1.7:1 2.5:-3")
            .Turn("neck", "0:0 .8:-2 1.6:0 2.4:2")
            .Squash("body", "0:1 .8:.985 1.6:1.01 2.4:.985")
            .Turn("reach", "0:0 .6:4 1.4:-3 2.2:5")
            .Show("eyes", (0, ""), (2, "blink"), (2.14f, "")),
        new Motion("Run", 1, true)
            .Move("body", "0:0 .3:10 .6:-6", "0:0 .5:-6")
            .Squash("body", "0:.95 .5:1.05")
            .Turn("neck", "0:-6 .5:4")
            .Turn("reach", "0:-14 .5:12")
            .Turn("head", "0:0 .5:8")
            .When(.6f, "Footstep"),
        new Motion("Attack", 1.1f)
            .Turn("neck", "0:0 .36:14 .54:-20! .66:-15 1.1:0")
            .Move("neck", "0:0 .36:26 .54:-46! .68:-38 1.1:0", "0:0 .36:-10 .54:16! .7:10 1.1:0")
            .Turn("head", "0:0 .36:26 .5:22 .56:-7! .68:-2 1.1:0")
            .Turn("jaw", "0:0 .36:-22 .5:-24 .56:9! .68:4 1.1:0")
            .Size("throat", null, "0:1 .36:2 .5:2 .56:.8! .7:.9 1.1:1")
            .Squash("body", "0:1 .36:1.05 .56:.92! .72:1.02 1.1:1")
            .Show("eyes", (0, "fierce"), (.9f, ""))
            .When(.38f, "AttackStart")
            .When(.56f, "AttackPoint"),
        // Roars, and the ground answers.
        new Motion("Casting", .4f, true)
            .Turn("neck", "0:16 .2:18")
            .Turn("head", "0:20 .1:24 .2:20 .3:24")
            .Turn("jaw", "0:-20 .1:-24 .2:-20 .3:-24")
            .Size("throat", null, "0:1.9 .1:2 .2:1.9 .3:2")
            .Turn("reach", "0:10 .1:16 .2:10 .3:16")
            .Show("eyes", (0, "fierce")),
        new Motion("Skill_01", 1.3f)
            .Turn("neck", "0:0 .4:20 .62:-8! .9:-5 1.3:0")
            .Turn("head", "0:0 .4:8 .62:32! .95:28 1.3:0")
            .Turn("jaw", "0:0 .4:0 .62:-28! .95:-25 1.3:0")
            .Size("throat", null, "0:1 .4:1 .62:2.3! .95:2.1 1.3:1")
            .Turn("reach", "0:0 .4:44 .6:-8! .8:0 1.3:0")
            .Squash("body", "0:1 .4:1.07 .62:.9! .8:1.02 1.3:1")
            .Show("eyes", (0, "fierce"), (1.1f, ""))
            .When(.45f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Hit", .5f)
            .Turn("neck", "0:0 .06:10! .28:-3 .5:0")
            .Turn("head", "0:0 .06:12! .3:-3 .5:0")
            .Turn("jaw", "0:0 .06:-10! .3:2 .5:0")
            .Squash("body", "0:1 .06:.95! .2:1.02 .5:1")
            .Show("eyes", (0, "hurt"), (.4f, "")),
        new Motion("Die", 1.6f)
            .Turn("neck", "0:0 .14:18! .7:-26 .92:-46! 1.02:-40 1.14:-44")
            .Move("neck", "0:0 .9:-30", "0:0 .5:0 .92:13! 1.02:8 1.14:12")
            .Turn("head", "0:0 .14:24 .7:14 .92:-4! 1.04:5 1.16:0")
            .Turn("jaw", "0:0 .14:-20 .7:-14 .92:2! 1.04:-3 1.16:0")
            .Size("throat", null, "0:1 .14:1.9 .7:1.5 .92:1")
            .Squash("body", "0:1 .14:1.06 .92:.8! 1.1:.86")
            .Turn("reach", "0:0 .3:30 .9:-6")
            .Show("eyes", (0, "hurt"), (1, "blink")),
        new Motion("Win", 1.3f)
            .Turn("neck", "0:0 .2:14 1:12 1.3:0")
            .Turn("head", "0:0 .2:20 .35:8 .5:22 .65:8 .8:22 .95:10 1.3:0")
            .Turn("jaw", "0:0 .2:-14 .35:-2 .5:-16 .65:-2 .8:-16 .95:-4 1.3:0")
            .Size("throat", null, "0:1 .2:1.7 .35:1.2 .5:1.8 .65:1.2 .8:1.8 1.3:1")
            .Squash("body", "0:1 .2:1.05 .35:.97 .5:1.05 .65:.97 .8:1.05 1.3:1"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
