namespace Velmora.Art;

using SkiaSharp;

/// <summary>He stood on a pedestal for a thousand years. When he left, it came along. What broke on the way is mended with gold.</summary>
internal static class StoneBull
{
    private static readonly Tone
        Stone = new(Hue.Hex("f4f4ee"), Hue.Hex("b3bdbd"), Hue.Hex("57608a")),
        Far = new(Hue.Hex("b9c0c2"), Hue.Hex("828c98"), Hue.Hex("434a74")),
        Plinth = new(Hue.Hex("fff3dc"), Hue.Hex("d9c6ae"), Hue.Hex("8a6f7c")),
        Back = new(Hue.Hex("cdbdb4"), Hue.Hex("a08c90"), Hue.Hex("5e4a66"));
    private static readonly Tone Daisy = new(Hue.Hex("ffb9c8"), Hue.Hex("f2607f"), Hue.Hex("8f2c62")), Moss = Tone.Of("3f9a6c");

    private static readonly string[] Legs = ["FR", "BR", "FL", "BL"];

    public static Rig Create(string name) =>
        Legs.Aggregate(new Rig(Draw(name)), (all, leg) => all.Stands("leg_" + leg, "foot_" + leg, "sole_" + leg))
            .Follows("ring", 180, 1.6f, .07f, 1.2f).Follows("tail", 160, 1.8f, .14f, 1).Follows("garland", 180, 2.2f, .2f, .16f)
            .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -24, 0);
        f.Point("foot_BR", 96, 0);
        f.Point("foot_FL", -66, 0);
        f.Point("foot_BL", 58, 0);
        f.Hinge("body", 10, -84, () =>
        {
            f.Hinge("tail", 102, -126, () =>
            {
                f.Limb("98,-128,10 116,-116,8 122,-88,7 116,-64,6", Orchard.Leaf, 3);
                Orchard.Grow(f, 119, -84, 96, .7f);
                Orchard.Grow(f, 116, -66, 150, 1);
                Orchard.Grow(f, 114, -68, 200, .9f);
            });
            Leg("FR", -26, -24, Far, Back);
            Leg("BR", 90, 96, Far, Back);

            // Nine tenths of him are shoulders.
            f.Part(
                "-76,-92 -98,-130! -84,-180 -52,-208! -8,-212 34,-196! 62,-162 98,-140! 112,-108 104,-74! 72,-62 26,-66 -30,-56 -66,-68",
                Stone, 15, c =>
                {
                    Chisel(c, -90, -200, 110, -60, 34);
                    Gold(c, "-4,-64 6,-82 -4,-94 8,-112");
                });

            // The rain has given him a blanket.
            f.Part(
                "-44,-208 -8,-216 36,-200 64,-164 100,-142 108,-122! 94,-114 88,-98! 74,-112 58,-100! 46,-118 28,-104! 14,-126 "
                    + "-8,-112! -18,-134 -34,-124!",
                Moss, 8, c =>
                {
                    for (var i = 0; i < 26; i++)
                    {
                        var x = -40 + (150 * Noise.Hash(i, 1, 3));
                        var y = -206 + (100 * Noise.Hash(i, 2, 3));
                        c.Stroke($"{x},{y} {x + 4},{y + 7}", (i % 2 == 0 ? Moss.Light : Moss.Shade).Fade(.5f), 3);
                    }
                });
            f.Shine(-34, -96, 40, Hue.Amber, .4f);
            Leg("BL", 64, 58, Stone, Plinth);
            Leg("FL", -58, -66, Stone, Plinth);
            f.Hinge("garland", -40, -188, () =>
            {
                f.Limb("-34,-194,9 -18,-156,9 -20,-116,9 -42,-80,9", Orchard.Leaf, 3);
                foreach (var (x, y, r) in ((float, float, float)[])
                    [(-32, -190, 14), (-18, -168, 13), (-13, -144, 14), (-17, -118, 13), (-30, -95, 14)])
                {
                    Orchard.Flower(f, x, y, r, Daisy, 7);
                }
            });
            f.Turn("head", -74, -136, () => Head(f));
        });
        f.Point("HUD", 0, -270);
        f.Point("HealBorn", 0, -110);
        return f;

        void Leg(string side, float x, float sole, Tone tone, Tone block) => f.Hinge("leg_" + side, x, -84, () =>
        {
            var front = side[0] == 'F' ? 4 : 0;
            f.Part(
                $"{x - 24 - front},-96 {x - 20 - front},-56 {sole - 17 - front},-32! {sole + 17 + front},-32! {x + 20 + front},-56 "
                    + $"{x + 24 + front},-96",
                tone, 7, c =>
                {
                    c.Stroke($"{sole},-48 {sole},-34", tone.Shade, 3);
                    if (side == "BL")
                    {
                        Gold(c, "34,-92 48,-80 58,-86 68,-70 94,-74", "68,-70 62,-56 68,-46");
                    }
                    else if (side == "FL")
                    {
                        Gold(c, "-90,-62 -72,-54 -62,-62 -46,-52 -30,-56");
                    }
                });
            f.Part(Shape.Board(new(sole - 23, -29, sole + 23, -12), 4, (int)x & 3), block, 5);
            f.Part(Shape.Board(new(sole - 30, -14, sole + 30, 1), 3, (int)x & 7), block, 4);
            f.Part(Shape.Board(new(sole - 28, -37, sole + 28, -25), 4, (int)x & 5), block, 3);
            f.Point("sole_" + side, sole, 0);
        });
    }

    private static void Head(Figure f)
    {
        f.Limb("16,-34,26 44,-44,23 62,-72,17 50,-108,3", Plinth, 6, c => c.Grain(Plinth, "34,-52 46,-32", "48,-66 66,-56"));
        f.Part("12,-22 34,-28 54,-18! 40,-4 16,-6", Far, 4);
        f.Part("-54,-12 -46,-40 -16,-50 18,-42 30,-12 20,18 4,44 -20,56 -46,46 -56,18", Stone, 10, c =>
        {
            Chisel(c, -50, -44, 28, 50, 9);
            Gold(c, "26,-30 14,-16 24,-2 12,14");
        });
        f.Part("-70,34 -62,18 -38,12 -12,18 0,34 -6,54 -32,64 -60,56", Plinth, 6, c =>
        {
            c.Dot(-54, 32, 5, 6, Hue.Line);
            c.Dot(-20, 33, 5.6f, 6.4f, Hue.Line);
            c.Stroke("-50,54 -34,50 -16,53", Hue.Line, 3);
        });

        // Carved curls, every one of them
        f.Part(
            "-58,-30 -50,-50 -34,-56 -22,-60 -6,-58 8,-58 24,-46 26,-30 16,-24 6,-32 -4,-22 -16,-30 -28,-20 -38,-28 -50,-22",
            Plinth, 5, c =>
            {
                foreach (var x in (float[])[-42, -18, 8])
                {
                    c.Stroke($"{x - 9},-34 {x - 7},-48 {x + 6},-50 {x + 8},-40 {x},-36 {x - 1},-42", Plinth.Shade, 2.8f);
                }
            });
        f.Limb("-46,-34,26 -76,-42,23 -94,-70,17 -84,-106,3", Plinth, 6, c =>
        {
            c.Grain(Plinth, "-68,-52 -64,-28");
            Gold(c, "-96,-58 -84,-62 -84,-72 -72,-76");
        });
        f.Eyes(Far, Hue.Amber, (-41, -8, 8, 9), (-2, -8, 9, 10));
        f.Turn("ring", -37, 46, () =>
        {
            f.Part(Shape.Ring(0, 16, 17, 18, .62f), Creature.Brass, 4);
            f.Part(Shape.Oval(0, 0, 6, 5), Creature.Brass, 2);
        });
    }

    /// <summary>Whoever made him was in a hurry in some places.</summary>
    private static void Chisel(SKCanvas c, float left, float top, float right, float foot, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var x = left + ((right - left) * Noise.Hash(i, 4, 2));
            var y = top + ((foot - top) * Noise.Hash(i, 5, 2));
            c.Stroke($"{x},{y} {x + 8},{y - 4}", Stone.Shade.Fade(.45f), 2.6f);
            c.Stroke($"{x + 1},{y + 2.4f} {x + 9},{y - 1.6f}", Stone.Light.Fade(.6f), 1.8f);
        }
    }

    /// <summary>A seam of gold that is still warm.</summary>
    private static void Gold(SKCanvas c, params Points[] seams)
    {
        foreach (var (colour, width) in ((SKColor, float)[])[(Hue.Hex("8a4a3a"), 8), (Hue.Hex("ffb83a"), 5), (Hue.Hex("fff2b0"), 2)])
        {
            foreach (var seam in seams)
            {
                c.Stroke(seam, colour, width);
            }
        }
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Stone does not fidget. Only the ring swings, and the eyes wander.
        new Motion("Idle", 4, true)
            .Turn("head", "0:0 1.2:0 1.34:-6! 2.6:-6 2.78:5! 3.6:5 3.74:0!")
            .Move("body", null, "0:0 1:2 2:0 3:2")
            .Turn("tail", "0:0 2:-20 2.3:16 2.7:0")
            .Show("eyes", (0, ""), (2.2f, "blink"), (2.5f, "")),
        // Each step is set down like a wardrobe.
        new Motion("Run", .9f, true) { Stands = false }
            .Move("body", null, "0:2 .12:-6 .225:3! .34:-6 .45:2! .57:-6 .675:3! .8:-6")
            .Turn("body", "0:-3 .225:1! .45:-3! .675:1!")
            .Turn("leg_FL", "0:-20 .225:-20 .45:24 .7:10")
            .Turn("leg_BR", "0:-20 .225:-20 .45:24 .7:10")
            .Turn("leg_FR", "0:24 .225:10 .45:-20 .675:-20")
            .Turn("leg_BL", "0:24 .225:10 .45:-20 .675:-20")
            .Turn("head", "0:6 .225:-2! .45:6 .675:-2!")
            .When(.22f, "Footstep")
            .When(.67f, "Footstep"),
        // Scrapes twice, which leaves a groove, and comes with the pedestal and all.
        new Motion("Attack", 1.3f)
            .Move(
                "foot_FL", "0:0 .08:-26 .2:22! .26:-26 .38:22! .46:0 .5:0 .64:-118! .9:-118 1.1:-40 1.3:0",
                "0:0 .05:-14 .09:0 .2:0 .23:-14 .27:0 .46:0 .56:-26 .64:0! .9:0 1.02:-16 1.3:0")
            .Move("foot_FR", "0:0 .5:0 .66:-118! .9:-118 1.3:0", "0:0 .5:0 .57:-34 .66:0! .96:0 1.1:-16 1.3:0")
            .Move("foot_BL", "0:0 .52:0 .68:-100! .9:-100 1.3:0", "0:0 .52:0 .6:-16 .68:0! .9:0 1.06:-14 1.3:0")
            .Move("foot_BR", "0:0 .54:0 .7:-100! .92:-100 1.3:0", "0:0 .54:0 .62:-20 .7:0! .98:0 1.14:-14 1.3:0")
            .Move("body", "0:0 .2:10 .38:20 .5:26 .64:-126! .76:-112 .9:-112 1.3:0", "0:0 .38:6 .5:10 .58:-10 .64:2! .9:0 1.3:0")
            .Turn("body", "0:0 .38:3 .5:5 .64:-8! .76:1 .9:0")
            .Turn("head", "0:0 .2:-14 .38:-24 .5:-30 .62:-34 .7:32! .86:22 1.3:0")
            .Show("eyes", (0, "fierce"), (1, ""))
            .When(.46f, "AttackStart")
            .When(.64f, "AttackPoint"),
        new Motion("Casting", 1, true)
            .Turn("head", "0:18 .25:20 .5:18 .75:20")
            .Move("body", "0:-1 .1:1 .2:-1 .3:1 .4:-1 .5:1 .6:-1 .7:1 .8:-1 .9:1")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .5f)
            .Move("body", "0:0 .05:9! .2:-1 .5:0")
            .Turn("body", "0:0 .05:2! .24:0")
            .Turn("head", "0:0 .05:10! .14:-4 .22:3 .3:0")
            .Show("eyes", (0, "hurt"), (.36f, "")),
        // Takes up his old pose, the proud one, and is a statue again.
        new Motion("Die", 1.9f)
            .Move("body", "0:0 .08:12! .5:6 .9:0!", "0:0 .5:8 .9:-6! 1:-4")
            .Turn("body", "0:0 .08:3! .5:-4 .9:5! 1:4")
            .Turn("head", "0:0 .08:14! .5:-26 .9:26! 1:22")
            .Move("foot_FL", "0:0 .5:0 .9:-34!", "0:0 .5:0 .7:-50 .9:-34! 1:-32")
            .Turn("tail", "0:0 .5:0 .9:-30!")
            .Show("eyes", (0, "hurt"), (.5f, ""), (1.3f, "blink")),
        new Motion("Win", 1.5f)
            .Turn("head", "0:0 .25:28 .5:-8! .75:28 1:-8! 1.25:14 1.5:0")
            .Turn("body", "0:0 .25:5 .5:0! .75:5 1:0! 1.5:0")
            .Move("foot_FL", null, "0:0 .1:0 .3:-40 .5:0! .6:0 .8:-40 1:0! 1.5:0")
            .Move("foot_FR", null, "0:0 .5:0 .62:-10 .74:0! 1.5:0")
            .Show("eyes", (0, ""), (.3f, "blink"), (1.2f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
