namespace Velmora.Art;

/// <summary>A statue that announced somebody so loudly that it went to pieces. They have not come yet.</summary>
internal static class BrokenHerald
{
    private static readonly Tone Stone = Tone.Of("8ea3d6", .55f);

    private static readonly (float X, float Y, float Turn, float Size)[] Shards =
        [(120, -200, 20, 1.1f), (138, -128, -30, .85f), (96, -262, 70, .8f), (-92, -62, 10, .75f)];

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("banner", 180, 1.5f, .14f, .6f).Follows("banner_end", 180, 1.7f, .14f, .6f).Follows("sash", 170, 1.6f, .2f, .5f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 8, -6, () =>
        {
            for (var i = 0; i < Shards.Length; i++)
            {
                var (x, y, turn, size) = Shards[i];
                f.Turn(
                    $"shard_{i}", x, y, turn,
                    () => f.At(0, 0, 0, () => f.Part("-18,-4! -8,-18! 6,-12! 15,-15! 18,6! 4,17! -13,10!", Stone, 5), size, size));
            }

            f.Hinge("base", 10, -4, () =>
            {
                f.Part("-63,-62! -43,-72! -19,-64! 8,-76! 28,-66! 52,-74! 81,-60! 76,-16! 10,-10 -58,-16!", Stone, 10, c =>
                {
                    foreach (var x in (float[])[-46, -26, -4, 20, 44, 64])
                    {
                        c.Stroke($"{x},-78 {x},-12", Stone.Shade.Fade(.5f), 5);
                    }

                    c.Stroke("47,-74 40,-56! 52,-48! 45,-30", Hue.Line.Fade(.8f), 3);
                });
                f.Part("-80,-22! 10,-16 98,-22! 103,1! -85,1!", Stone, 6, c => c.Stroke("-82,-10 10,-5 101,-10", Stone.Shade.Fade(.6f), 3));
                f.At(-66, -20, -30, () => f.Part("0,4 -9,-6 0,-20! 9,-6", Halls.Ivy, 3));
                f.At(-76, -14, -80, () => f.Part("0,4 -9,-6 0,-20! 9,-6", Halls.Ivy, 3));
            });
            // What holds it together
            Light("waist", 8, -84, 46);
            f.Hinge("torso", 8, -130, () =>
            {
                Light("neck", 2, -192, 32);
                f.Hinge("sash", 62, -158, () => f.Part(
                    "37,-168 78,-166 104,-128 117,-74 128,-45! 107,-54 96,-36! 78,-56 63,-47! 50,-101", Halls.Cloth, 7,
                    c => c.Grain(Halls.Cloth, "70,-153 91,-106 99,-61")));
                f.Part(
                    "-60,-155 -41,-182 -18,-175! 0,-186! 21,-177! 50,-184 83,-157 86,-124 68,-92! 47,-101! 24,-88! 0,-99! -23,-90! "
                        + "-49,-99!",
                    Stone, 12, c =>
                    {
                        c.Grain(Stone, "-41,-168 -13,-135 37,-112 78,-121", "-49,-150 -15,-117 29,-99", "-21,-173 16,-144 78,-139");
                        c.Stroke("-47,-124 -31,-133! -36,-144! -18,-155", Hue.Line.Fade(.8f), 3);
                    });
                f.Part(Shape.Circle(58, -158, 15), Creature.Brass, 4, c => c.Drop(58, -158, .85f));
            });
            f.Hinge("head", 2, -190, () =>
            {
                f.Part(
                    "-42,-206 -50,-226 -46,-246 -48,-270 -25,-297 10,-302 46,-287 59,-253 51,-220 31,-200! 13,-208! -5,-196! -23,-203!",
                    Stone, 10, c =>
                    {
                        c.Stroke("36,-292 26,-272! 36,-260! 26,-243", Hue.Line.Fade(.85f), 3);
                        c.Dot(30, -226, 10, 6, Hue.Ember.Fade(.35f), 2);
                    });
                f.Mark(c =>
                {
                    c.Stroke("-12,-246 -20,-231! -12,-228", Stone.Shade, 3.4f);
                    c.Dot(-29, -212, 4.6f, 4, Hue.Line);
                }, new(-40, -252, 0, -204));
                f.Eyes(Stone, Hue.Amber, (-30, -250, 8.6f, 11), (8, -250, 10, 12));
                f.Mark(c =>
                {
                    c.Stroke("-46,-262 -35,-270 -23,-270", Hue.Line, 6);
                    c.Stroke("-3,-272 10,-272 24,-263", Hue.Line, 6);
                }, new(-52, -280, 30, -256));
                foreach (var (x, y, turn) in ((float, float, float)[])
                    [(61, -264, 150), (56, -284, 120), (42, -299, 100), (21, -307, 80), (-2, -308, 62), (-23, -302, 40), (-41, -287, 16)])
                {
                    f.At(
                        x, y, turn - 118,
                        () => f.Part("-4,12 -12,-6 0,-30! 11,-6 5,12", Creature.Brass, 4, c => c.Grain(Creature.Brass, "0,6 0,-16")));
                }
            });
            f.Hinge("horn", -44, -204, () =>
            {
                f.Hinge("banner", -112, -206, () =>
                {
                    f.Hinge("banner_end", -112, -150, () => f.Part(
                        "-144,-152! -112,-148 -82,-152! -80,-110 -84,-78! -98,-96! -110,-70! -122,-98! -142,-84! -146,-120", Halls.Cloth, 6,
                        c => c.Grain(Halls.Cloth, "-128,-140 -130,-106", "-96,-142 -96,-104")));
                    f.Part(
                        "-142,-212! -112,-208 -84,-212! -82,-180 -80,-146! -112,-141 -146,-146! -144,-180", Halls.Cloth, 7,
                        c => c.Drop(-113, -174, 1.8f));
                });
                f.Limb("-40,-204,9 -90,-211,10 -150,-219,14 -178,-224,24 -200,-229,52", Creature.Brass, 6, c =>
                {
                    c.Stroke("-50,-208 -100,-216 -150,-224", Hue.Cream.Fade(.7f), 2.4f);
                    c.Stroke("-178,-250 -174,-200", Creature.Brass.Shade, 3);
                });
                f.Part(Shape.Oval(-204, -229, 11, 30), Halls.Dark, 3, c => c.Dot(-201, -229, 6, 17, Hue.Ember.Fade(.8f), 4));
                f.Hinge("blast", -206, -229, () => f.Shine(-206, -229, 60, Hue.Amber, .5f));
                f.Part(Shape.Circle(-42, -204, 7), Creature.Brass, 3);
                f.Part(
                    "-84,-224 -68,-230 -56,-222 -52,-206! -58,-194 -78,-194 -88,-208", Stone, 5,
                    c => c.Grain(Stone, "-82,-216 -68,-218", "-84,-207 -69,-208"));
                f.Part("-80,-190! -58,-188! -44,-166! -52,-152! -62,-158! -70,-148!", Stone, 6);
            });
        });
        f.Point("HUD", 0, -350);
        f.Point("HealBorn", 0, -120);
        return f;

        void Light(string joint, float x, float y, float wide) => f.Hinge(joint, x, y, () =>
        {
            f.Mark(c =>
            {
                c.Dot(x, y, wide * .86f, 9, Hue.Amber.Fade(.8f), 5);
                c.Dot(x, y, wide * .6f, 4, Hue.Cream, 3);
            }, new(x - wide - 10, y - 20, x + wide + 10, y + 20));
            f.Shine(x, y, wide * 1.9f, Hue.Amber, .55f);
        });
    }

    private static Motion Drift(this Motion motion, string x, string y)
    {
        for (var i = 0; i < Shards.Length; i++)
        {
            motion.Move($"shard_{i}", x, y);
        }

        return motion;
    }

    private static Motion Burn(this Motion motion, string sizes) => motion.Grow("waist", sizes).Grow("neck", sizes);

    private static IEnumerable<Motion> Moves() =>
    [
        // Each piece breathes for itself.
        new Motion("Idle", 3.2f, true)
            .Move("torso", "0:0 1.6:2", "0:0 .8:-6 1.6:0 2.4:-4")
            .Turn("torso", "0:-1 1.6:2")
            .Move("head", "0:0 1.2:-3 2.4:2", "0:-2 .9:-10 1.8:0 2.6:-8")
            .Turn("head", "0:0 1.1:-5 2.2:4")
            .Move("horn", "0:0 1.2:-4 2.4:2", "0:0 1:-9 1.9:2 2.7:-6")
            .Turn("horn", "0:0 1.2:3 2.3:-3")
            .Move("shard_0", "0:0 1.6:5", "0:0 .8:-9 2.2:7")
            .Turn("shard_0", "0:0 1.6:16")
            .Move("shard_1", null, "0:4 1.4:-9")
            .Turn("shard_1", "0:0 1.6:-18")
            .Move("shard_2", null, "0:-4 1.1:7 2.4:-8")
            .Turn("shard_2", "0:0 1.6:20")
            .Move("shard_3", null, "0:3 1.8:-8")
            .Turn("shard_3", "0:0 1.6:-14")
            .Burn("0:1 .8:1.06 1.6:.97 2.4:1.05").Show("eyes", (0, ""), (2, "blink"), (2.16f, "")),
        // The foot hops; everybody above hurries after it.
        new Motion("Run", .7f, true)
            .Move("base", null, "0:0 .08:0 .3:-26 .52:0!")
            .Turn("base", "0:0 .25:-7 .45:4")
            .Move("torso", null, "0:4 .14:6 .38:-24 .6:8")
            .Move("head", null, "0:0 .2:8 .46:-26 .66:4")
            .Turn("head", "0:6 .35:-3")
            .Move("horn", null, "0:-4 .24:8 .5:-22")
            .Turn("horn", "0:4 .35:-4")
            .Drift("0:8 .35:14", "0:-8 .25:8 .55:-16").When(.52f, "Footstep"),
        // Draws all its pieces together for one breath. The note blows them apart again.
        new Motion("Attack", 1.4f)
            .Move("body", "0:0 .45:24 .62:-34! .8:-20 1.4:0")
            .Turn("body", "0:0 .45:7 .62:-6! .8:0 1.4:0")
            .Move("torso", "0:0 .45:4 .62:6! .76:30 1.2:0", "0:0 .45:12 .62:4! .76:-14 1.2:0")
            .Turn("torso", "0:0 .45:5 .62:-4! .78:14 1.2:0")
            .Move("head", "0:0 .45:6 .62:0! .78:54 1.24:0", "0:0 .45:22 .62:10! .78:-34 1.24:0")
            .Turn("head", "0:0 .45:12 .62:-6! .78:32 1.24:0")
            .Move("horn", "0:0 .45:14 .62:-30! .7:-34 1.26:0", "0:0 .45:14 .62:10! .78:-6 1.26:0")
            .Turn("horn", "0:0 .45:26 .62:-12! .68:-6 .74:-13 .8:-8 1.2:0")
            .Size("horn", "0:1 .45:.86 .62:1.16! .76:1 1.2:1")
            .Drift("0:0 .45:-24 .62:0! .78:46 1.3:0", "0:0 .45:0 .62:0! .78:-26 1.3:0")
            .Burn("0:1 .45:.5 .62:1.7! .8:1.5 1.2:1")
            .Grow("blast", "0:1 .45:.4 .62:3! .8:2.2 1.1:1")
            .Show("eyes", (0, "fierce"), (.74f, "hurt"), (1.1f, ""))
            .When(.46f, "AttackStart")
            .When(.62f, "AttackPoint"),
        new Motion("Casting", .8f, true)
            .Turn("horn", "0:22 .2:26 .4:22 .6:26")
            .Move("horn", "0:6", "0:-4 .4:-8")
            .Turn("head", "0:14 .4:16")
            .Move("torso", null, "0:-6 .4:-12")
            .Move("head", null, "0:-12 .4:-20")
            .Drift("0:0 .4:8", "0:-20 .4:-34")
            .Burn("0:1.3 .2:1.5 .4:1.3 .6:1.5")
            .Grow("blast", "0:1.4 .2:1.9 .4:1.4 .6:1.9")
            .Show("eyes", (0, "blink")),
        // The last call: straight up, and it comes down as stones.
        new Motion("Skill_01", 1.6f)
            .Turn("horn", "0:0 .5:56 .7:62! 1:58 1.6:0")
            .Move("horn", "0:0 .5:10 1:10 1.6:0", "0:0 .5:-4 .7:-16! 1:-10 1.6:0")
            .Turn("head", "0:0 .5:26 1:26 1.6:0")
            .Move("torso", null, "0:0 .5:10 .7:-10! 1:0 1.6:0")
            .Drift("0:0 .5:-10 .8:0 1.6:0", "0:0 .5:10 .7:-130! .86:-150 1.1:6! 1.2:-8 1.6:0")
            .Grow("blast", "0:1 .5:.5 .7:3! 1:2.4 1.4:1")
            .Burn("0:1 .5:.6 .7:1.6! 1.2:1.2 1.6:1")
            .Show("eyes", (0, "fierce"), (1.2f, ""))
            .When(.54f, "AttackStart")
            .When(.7f, "AttackPoint"),
        new Motion("Hit", .55f)
            .Move("torso", "0:0 .06:18! .3:-4 .55:0")
            .Turn("torso", "0:0 .06:9! .3:-2 .55:0")
            .Move("head", "0:0 .1:34! .34:-6 .55:0", "0:0 .12:-10 .4:0")
            .Turn("head", "0:0 .1:20! .34:-4 .55:0")
            .Move("horn", "0:0 .08:22! .34:-4 .55:0")
            .Turn("horn", "0:0 .08:12! .3:-3 .55:0")
            .Drift("0:0 .1:26! .4:-4 .55:0", "0:0")
            .Show("eyes", (0, "hurt"), (.42f, "")),
        // The light goes out, and one piece after the other remembers that it is stone.
        new Motion("Die", 2.2f)
            .Burn("0:1 .1:1.4! .5:1 .9:.2 1.1:.02")
            .Grow("blast", "0:1 .6:.4 .9:.02")
            .Move("torso", "0:0 .1:14! .5:0 .9:4", "0:0 .5:-8 .86:17! .93:11 1:17!")
            .Turn("torso", "0:0 .1:8! .5:0 .86:4! 1:3")
            .Move("head", "0:0 .1:26! .5:0 .96:24 1.34:130 1.6:138", "0:0 .5:-14 .9:18 .96:22! 1.08:2 1.34:186! 1.44:170 1.54:186!")
            .Turn("head", "0:0 .1:16! .5:0 .96:10! 1.34:38! 1.54:2 1.75:12")
            .Move("horn", "0:0 .5:0 .9:-14", "0:0 .5:-8 .78:150! .86:138 .94:150!")
            .Turn("horn", "0:0 .5:4 .78:-10! .86:-4 .94:-10!")
            .Size("banner", null, "0:1 .6:1 .78:.16!")
            .Move("shard_0", null, "0:0 .5:-6 .84:184! .92:172 1:184!")
            .Move("shard_1", null, "0:0 .5:-6 .74:116! .82:108 .9:116!")
            .Move("shard_2", "0:0 .5:0 .94:66", "0:0 .5:-6 .94:250! 1.02:236 1.1:250!")
            .Move("shard_3", null, "0:0 .5:-4 .66:52! .72:48 .78:52!")
            .Show("eyes", (0, "hurt"), (.5f, ""), (1.5f, "blink")),
        new Motion("Win", 1.6f)
            .Turn("horn", "0:0 .3:30 .5:24 .7:32 .9:24 1.1:30 1.6:0")
            .Turn("head", "0:0 .3:14 1.1:14 1.6:0")
            .Move("torso", null, "0:0 .3:-10 .5:0 .7:-10 .9:0 1.1:-8 1.6:0")
            .Move("head", null, "0:0 .35:-16 .55:-2 .75:-16 .95:-2 1.15:-12 1.6:0")
            .Drift("0:0", "0:0 .3:-30 .5:-6 .7:-30 .9:-6 1.1:-24 1.6:0")
            .Grow("blast", "0:1 .3:2.2 .5:1.2 .7:2.2 .9:1.2 1.1:2 1.6:1"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
