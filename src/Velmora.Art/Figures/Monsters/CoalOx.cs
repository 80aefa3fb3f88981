namespace Velmora.Art;

using SkiaSharp;

/// <summary>A heap of coal that somebody harnessed. What hangs into its eyes has not been cut since it caught fire.</summary>
internal static class CoalOx
{
    private static readonly Tone
        Coal = new(Hue.Hex("9f9fd6"), Hue.Hex("565387"), Hue.Hex("2c2452")),
        Far = new(Hue.Hex("6d699e"), Hue.Hex("403a6a"), Hue.Hex("241c46"));
    private static readonly Tone
        Snout = Tone.Of("f0a999"), Horn = Tone.Of("fbe6c4", .7f), Rug = Tone.Of("d93f6c", .5f), Brass = Creature.Brass;
    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    /// <summary>The locks of its fringe: where each grows from the poll, where it hangs, and its size.</summary>
    private static readonly (float X, float Turn, float Size)[] Locks =
        [(24, 152, .92f), (-34, 206, .9f), (12, 166, 1.05f), (-22, 192, 1.04f), (-5, 179, 1.14f)];

    public static Rig Create(string name)
    {
        var rig = Legs.Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("tail", 160, 2, .16f, .7f)
            .Follows("wick", 160, 2.6f, .2f, .9f)
            .Follows("ring", 180, 3, .14f, .9f)
            .Follows("ear_L", 110, 3, .2f, .7f)
            .Follows("ear_R", 250, 3, .2f, .7f);
        for (var i = 0; i < Locks.Length; i++)
        {
            rig.Follows($"lock_{i}", Locks[i].Turn, 2.1f + (i * .12f), .2f, .8f);
        }

        return rig.Does(Moves().Clearing("steam"));
    }

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -32, 0);
        f.Point("foot_BR", 92, 0);
        f.Point("foot_FL", -62, 0);
        f.Point("foot_BL", 66, 0);
        f.Hinge("body", 16, -70, () =>
        {
            f.Hinge("tail", 104, -112, () =>
            {
                f.Turn("wick", 128, -60, 170, () => f.At(0, 0, 0, () => f.Part(
                    "0,5 -13,-1 -17,-14 -12,-26! -8,-20 -6,-34 2,-50! 6,-36 10,-26 15,-32! 17,-14 12,0", Hearth.Fire, 4,
                    c => c.Spot("0,4 -9,-2 -9,-14 -1,-32! 5,-18 9,-12 8,-1", Hue.Hex("ffd65a"), 1)), .8f, .8f));
                f.Limb("98,-114,11 122,-104,9 130,-80,7 128,-56,7", Coal, 3);
            });
            Leg("FR", -32, -28, Far);
            Leg("BR", 92, 86, Far);
            f.Part(
                "-74,-74! -82,-112 -66,-148! -34,-176 0,-170! 22,-182 48,-158! 80,-152 100,-128! 116,-96 108,-62! 84,-40 40,-44! "
                    + "10,-34 -30,-42! -60,-48",
                Coal, 14, Lumps);
            f.Shine(10, -104, 88, Hue.Ember, .28f);
            // Somebody still cares for it.
            f.Part("18,-184 50,-168 84,-154 94,-118 90,-82! 78,-90 66,-78! 54,-88 42,-76! 30,-86 16,-74! 4,-110 4,-150", Rug, 7, c =>
            {
                c.Stroke("0,-102 40,-104 100,-112", Hue.Hex("ffe3a8"), 7);
                c.Stroke("-4,-126 40,-130 100,-134", Hue.Hex("ffb44a"), 7);
                c.Stroke("0,-150 40,-156 90,-150", Hue.Hex("ffe3a8"), 5);
            });
            Leg("FL", -62, -52, Coal);
            Leg("BL", 66, 66, Coal);
            f.Turn("head", -72, -118, () => Head(f));
        });
        f.Hinge("breath", -130, -70, () => f.Either(
            "steam", new(-290, -150, -90, 10), (string.Empty, () => { }), ("/puff", () => Steam(f, 1)), ("/out", () => Steam(f, 2))));
        f.Point("HUD", 0, -260);
        f.Point("HealBorn", 0, -100);
        return f;

        void Leg(string side, float foot, float hip, Tone tone) => f.Hinge("leg_" + side, hip, -62, () =>
        {
            f.Part(
                $"{hip - 24},-72 {hip - 22},-40! {foot - 19},-16 {foot - 20},1! {foot + 18},1! {foot + 17},-18 {hip + 20},-42! "
                    + $"{hip + 24},-72",
                tone, 6, c =>
                {
                    c.Spot(
                        $"{foot - 40},-16! {foot - 8},-20 {foot + 40},-15! {foot + 40},10! {foot - 40},10!",
                        Horn.Base.Mix(Horn.Shade, .35f));
                    c.Stroke($"{foot - 3},1 {foot - 2},-12", Hue.Line, 3);
                });
            f.Point("sole_" + side, foot, 0);
        });
    }

    /// <summary>Lumps in facets, with the fire between them.</summary>
    private static void Lumps(SKCanvas c)
    {
        foreach (var seam in (Points[])
            [
                "-84,-104! -56,-112! -38,-96! -8,-104!", "-38,-96! -44,-70! -28,-40!", "-56,-112! -50,-142! -34,-178!",
                "-50,-142! -14,-146! 4,-172!", "-14,-146! -8,-104! 20,-86! 14,-40!", "20,-86! 60,-70! 112,-76!", "60,-70! 56,-40!",
            ])
        {
            c.Stroke(seam, Hue.Hex("e8432f"), 11, 3);
            c.Stroke(seam, Hue.Hex("ff8a2b"), 5.4f);
            c.Stroke(seam, Hue.Hex("ffe08a"), 2.2f);
        }

        foreach (var facet in (Points[])
            [
                "-76,-118! -60,-140! -56,-120!", "-36,-160! -8,-166! -18,-152!", "-44,-132! -18,-138! -14,-112! -38,-106!",
                "-34,-90! -12,-96! 8,-84! -22,-66!", "-78,-96! -58,-102! -50,-84! -68,-74!", "24,-74! 50,-66! 46,-52!",
                "70,-64! 100,-68! 84,-50!",
            ])
        {
            c.Spot(facet, Coal.Light.Fade(.4f));
        }
    }

    private static void Head(Figure f)
    {
        Ear("R", 40, -30, 1);
        Horns(f);
        Ear("L", -52, -24, -1);
        f.Part("-50,-12! -52,-42 -26,-62! 14,-62 40,-40! 40,-6 22,24! -2,40 -34,38! -48,18", Coal, 9, c =>
        {
            c.Spot("14,-50! 38,-36! 36,-10! 22,-20!", Coal.Light.Fade(.35f));
            c.Spot("20,0! 34,-2! 20,24!", Coal.Light.Fade(.3f));
        });
        f.Eyes(Coal, Hue.Amber, (-34, -12, 9, 11), (14, -12, 10, 12));
        f.Turn("snout", -14, 24, () =>
        {
            f.Turn("ring", -2, 20, () => f.Part(Shape.Ring(0, 9, 12, 13, .58f), Brass, 2));
            f.Part("-44,4 -36,-16 -6,-22 26,-16 36,4 26,24 -4,31 -34,24", Snout, 7, c =>
            {
                c.Dot(-18, -1, 6, 7.6f, Hue.Hex("7a3550"));
                c.Dot(13, -1, 6, 7.6f, Hue.Hex("7a3550"));
                c.Stroke("-22,17 -4,21 14,17", Hue.Line, 3);
            });
        });
        for (var i = 0; i < Locks.Length; i++)
        {
            var (x, turn, size) = Locks[i];
            f.Turn($"lock_{i}", x, -56, turn, () => f.At(0, 0, 0, () => f.Part(
                "-13,4 -18,-16 -14,-36 -16,-52! -7,-46 0,-66! 6,-48 14,-54! 15,-32 17,-14 12,6 0,10", Hearth.Fire, 5, c =>
                {
                    c.Stroke("-8,0 -9,-22 -13,-44", Hue.Hex("d8342f").Fade(.7f), 3);
                    c.Stroke("9,0 10,-24 12,-44", Hue.Hex("d8342f").Fade(.7f), 3);
                    c.Stroke("0,2 -1,-26 1,-50", Hue.Hex("ffd04a"), 6, 1.2f);
                }), size, size));
        }

        f.Part(
            "-34,-46 -32,-64 -20,-78! -12,-70 2,-90! 8,-72 22,-80! 26,-62 28,-46! 16,-52 10,-40! 0,-50 -10,-38! -20,-50",
            Hearth.Fire, 5, c =>
            {
                c.Stroke("0,-82 -4,-64 -8,-48", Hue.Hex("ffd65a"), 5, 1);
                c.Stroke("14,-74 12,-52", Hue.Hex("ffd65a"), 4, 1);
                c.Stroke("-20,-72 -22,-54", Hue.Hex("ffd65a"), 4, 1);
            });
        f.Shine(-4, -40, 80, Hue.Ember, .22f);

        void Ear(string side, float x, float y, int way) => f.Turn("ear_" + side, x, y, () => f.Part(
            $"{-way * 6},-8 {way * 12},-14 {way * 32},-4 {way * 42},12! {way * 22},14 {-way * 2},8", Coal, 4,
            c => c.Spot($"{way * 6},-4 {way * 20},-4 {way * 34},9 {way * 16},7", Snout.Base)));
    }

    private static void Horns(Figure f) => f.Turn("horns", -4, -48, () =>
    {
        foreach (var way in (float[])[1, -1])
        {
            f.At(0, 0, 0, () => f.Limb("20,0,25 54,-6,22 86,-22,17 98,-52,11 90,-78,3", Horn, 6, c =>
            {
                c.Stroke("38,-20 40,12", Horn.Shade, 3);
                c.Stroke("50,-20 54,10", Horn.Shade, 3);
                c.Spot("80,-50! 110,-50! 110,-90! 76,-90!", Hue.Hex("ff8a4a").Fade(.75f), 5);
            }), way, 1);
        }
    });

    private static void Steam(Figure f, int far) => f.Mark(c =>
    {
        (float X, float Y, float R)[] puffs = far == 1 ? [(-122, -62, 11), (-136, -56, 14), (-152, -50, 11)] :
        [
            (-118, -62, 11), (-138, -58, 17), (-164, -52, 22), (-190, -40, 25), (-216, -44, 20), (-180, -66, 18),
            (-212, -22, 16), (-240, -36, 12),
        ];
        var shape = Hearth.Puffs(puffs);
        c.Body(shape, Hearth.Smoke, 6, 4);
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // Chews. Blows the fringe out of its eyes; it comes back.
        new Motion("Idle", 3.2f, true)
            .Squash("body", "0:1 .8:.985 1.6:1.008 2.4:.985")
            .Turn("head", "0:0 1:3 2:3 2.2:-5 2.5:0")
            .Move(
                "snout", "0:0 .2:3 .4:0 .6:-3 .8:0 1:3 1.2:0 1.4:-3 1.6:0",
                "0:0 .2:3 .4:0 .6:3 .8:0 1:3 1.2:0 1.4:3 1.6:0 2.1:0 2.2:-4 2.4:0")
            .Turn("tail", "0:-8 .8:14 1.6:-10 2.4:12")
            .Turn("lock_4", "0:0 2.1:0 2.24:70 2.5:0")
            .Turn("lock_3", "0:0 2.1:0 2.26:60 2.55:0")
            .Turn("lock_2", "0:0 2.1:0 2.24:-60 2.5:0")
            .Turn("ear_L", "0:0 1.2:0 1.28:24 1.4:0")
            .Show("eyes", (0, ""), (1.4f, "blink"), (1.6f, "")),
        // Heavy in front, and not to be stopped.
        new Motion("Run", .62f, true)
            .Turn("body", "0:-5 .16:3 .31:-4 .47:3")
            .Move("body", null, "0:5 .16:-9 .31:5 .47:-9")
            .Turn("head", "0:8 .31:14")
            .Turn("tail", "0:-30 .31:-50")
            .Move("foot_FL", "0:-30 .31:30", "0:0 .31:0 .46:-24")
            .Move("foot_BR", "0:-28 .31:28", "0:0 .31:0 .46:-20")
            .Move("foot_FR", "0:30 .31:-30", "0:0 .15:-24 .31:0")
            .Move("foot_BL", "0:28 .31:-28", "0:0 .15:-20 .31:0")
            .When(.02f, "Footstep").When(.33f, "Footstep"),
        // Scrapes twice, steams, and then one sees its eyes.
        new Motion("Attack", 1.35f)
            .Move(
                "foot_FL", "0:0 .1:-16 .2:30! .28:-14 .38:30! .56:10 .7:-92 1:-92 1.25:0",
                "0:0 .08:-18 .14:0! .2:0 .26:-18 .32:0! .54:0 .62:-34 .7:0! 1:0 1.12:-16 1.25:0")
            .Move("foot_FR", "0:0 .56:0 .72:-88 1.04:-88 1.3:0", "0:0 .56:0 .64:-28 .72:0! 1.04:0 1.16:-16 1.3:0")
            .Move("foot_BL", "0:0 .5:0 .72:-84 1:-84 1.28:0", "0:0 .5:0 .6:-24 .72:0! 1:0 1.14:-14 1.28:0")
            .Move("foot_BR", "0:0 .54:0 .75:-84 1.04:-84 1.32:0", "0:0 .54:0 .64:-20 .75:0! 1.04:0 1.18:-14 1.32:0")
            .Move("body", "0:0 .2:8 .5:30 .7:-96! 1:-88 1.3:0", "0:0 .5:9 .6:-12 .7:4! 1:0 1.35:0")
            .Turn("body", "0:0 .5:-7 .6:6 .7:-8! .9:-2 1.35:0")
            .Squash("body", "0:1 .5:.93 .62:1.05 .71:.9! .85:1.03 1.35:1")
            .Turn("head", "0:0 .2:-10 .5:-30 .62:-34 .71:26! .9:12 1.35:0")
            .Move("head", null, "0:0 .5:18 .62:16 .72:-14! 1.35:0")
            .Turn("lock_4", "0:0 .6:0 .7:110! 1:90 1.2:0")
            .Turn("lock_3", "0:0 .6:0 .7:100! 1:80 1.2:0")
            .Turn("lock_2", "0:0 .6:0 .7:-100! 1:-80 1.2:0")
            .Turn("lock_1", "0:0 .6:0 .7:70! 1:50 1.2:0")
            .Turn("lock_0", "0:0 .6:0 .7:-80! 1:-60 1.2:0")
            .Grow("breath", "0:.4 .2:.4 .3:1! .38:.4 .44:1.1! .58:1.2")
            .Show("steam", (0, ""), (.2f, "puff"), (.34f, ""), (.4f, "out"), (.6f, ""))
            .Show("eyes", (0, ""), (.38f, "fierce"), (1.1f, ""))
            .When(.54f, "AttackStart")
            .When(.7f, "AttackPoint"),
        new Motion("Casting", .9f, true)
            .Turn("head", "0:20 .45:24")
            .Squash("body", "0:.98 .22:1.015 .45:.98 .67:1.015")
            .Move("foot_FL", null, "0:0 .15:-24 .28:0!")
            .Turn("tail", "0:-40 .45:-20")
            .Grow("breath", "0:.6 .3:1 .45:.6")
            .Show("steam", (0, "puff"), (.4f, ""))
            .Show("eyes", (0, "fierce")),
        new Motion("Hit", .5f)
            .Move("body", "0:0 .06:13! .3:-3 .5:0")
            .Turn("body", "0:0 .06:4! .28:-1 .5:0")
            .Turn("head", "0:0 .06:18! .26:-6 .5:0")
            .Turn("horns", "0:0 .08:6! .5:0")
            .Show("eyes", (0, "hurt"), (.4f, "")),
        // Front knees, hind knees, and a long breath.
        new Motion("Die", 1.9f) { Stands = false }
            .Move("body", "0:0 .1:14! .5:-8 1:0", "0:0 .2:-4 .5:26! .62:22 1:44! 1.08:40 1.18:44")
            .Turn("body", "0:0 .1:4! .5:-11! 1:1")
            .Turn("leg_FL", "0:0 .5:-24")
            .Turn("leg_FR", "0:0 .5:24")
            .Turn("leg_BL", "0:0 .5:8 1:-26")
            .Turn("leg_BR", "0:0 .5:6 1:28")
            .Size("leg_FL", null, "0:1 .2:1 .5:.44")
            .Size("leg_FR", null, "0:1 .2:1 .5:.44")
            .Size("leg_BL", null, "0:1 .6:1 1:.44")
            .Size("leg_BR", null, "0:1 .6:1 1:.44")
            .Turn("head", "0:0 .1:16! .6:-6 1.2:-12")
            .Move("head", null, "0:0 .6:10 1.1:30! 1.2:26 1.3:30")
            .Grow("wick", "0:1 1.6:.3")
            .Move("breath", "0:0 1.2:0 1.7:-20", "0:0 1:40")
            .Grow("breath", "0:.4 1.2:.4 1.5:1.1 1.8:1.3")
            .Show("steam", (0, ""), (1.22f, "out"), (1.7f, "puff"), (1.84f, ""))
            .Show("eyes", (0, "hurt"), (.9f, "blink")),
        // Tosses a head that weighs as much as a cart.
        new Motion("Win", 1.4f)
            .Turn("head", "0:0 .2:-16 .4:28! .6:-14 .8:28! 1:0 1.4:0")
            .Turn("body", "0:0 .2:-3 .4:5 .6:-3 .8:5 1.1:0")
            .Move("foot_FL", null, "0:0 .3:0 .42:-36 .6:0! .7:0 .82:-36 1:0!")
            .Turn("tail", "0:0 .3:-60 .6:10 .9:-60 1.2:0")
            .Grow("breath", "0:.4 .4:.4 .5:1 .62:1.1")
            .Show("steam", (0, ""), (.4f, "puff"), (.56f, ""), (.82f, "puff"), (.98f, ""))
            .Show("eyes", (0, ""), (.9f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
