namespace Velmora.Art;

using SkiaSharp;

/// <summary>It slept so long that a tree grew on it. The best apple hangs right before its nose, and always will.</summary>
internal static class OrchardBear
{
    private static readonly Tone
        Fur = Tone.Of("96573f"), Far = Tone.Of("6f3f42"), Belly = Tone.Of("e9b26e"), Claw = Tone.Of("fff0d2", .6f),
        Crown = Tone.Of("52ad4e");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("grove", 20, 3, .22f, .16f)
        .Follows("branch", -50, 2.6f, .18f, .2f)
        .Follows("apple", 180, 1.2f, .07f, 1)
        .Follows("fruit_0", 180, 2, .12f, 1)
        .Follows("fruit_1", 180, 1.8f, .12f, 1)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_L", -26, 0);
        f.Point("foot_R", 34, 0);
        f.Hinge("hop", 0, 0, () => f.Hinge("body", 4, -44, () =>
        {
            f.Hinge("grove", 34, -116, () =>
            {
                f.Limb("36,-90,24 40,-130,20", Creature.DarkBark, 4);
                Orchard.Crown(f, 44, -152, 46, 42, 4, Crown);
            });
            Leg("R", 32, 34, Far);
            f.Hinge("arm_R", 50, -92, () =>
            {
                f.Limb("42,-94,34 64,-72,29 66,-46,28", Far, 5);
                Claws(66, -34);
            });
            f.Part("-40,-112 -54,-76 -56,-40 -36,-16 8,-10 50,-18 66,-44 62,-80 46,-112 4,-122", Fur, 12, c =>
            {
                c.Dot(-6, -48, 36, 34, Belly.Base, 1);
                c.Stroke("-10,-50 -4,-46 2,-50", Belly.Shade, 3);
                c.Grain(Fur, "50,-90 54,-76", "40,-30 50,-36", "54,-58 58,-50");
            });
            Leg("L", -26, -26, Fur);
            f.Turn("head", -8, -112, () => Head(f));
            f.Hinge("arm_L", -34, -82, () =>
            {
                f.Limb("-26,-80,33 -50,-62,29 -60,-38,28", Fur, 6, c => c.Grain(Fur, "-36,-76 -46,-68", "-46,-54 -56,-48"));
                Claws(-63, -26);
            });
            f.Hinge("branch", 40, -164, () =>
            {
                f.Limb(
                    "52,-146,16 26,-194,12 -16,-218,10 -58,-214,8 -88,-194,5", Creature.DarkBark, 4,
                    c => c.Grain(Creature.DarkBark, "34,-182 8,-208", "-20,-221 -50,-217"));
                Orchard.Grow(f, -30, -220, -10, .7f, Crown);
                Orchard.Grow(f, -62, -212, -50, .7f, Crown);
                Orchard.Grow(f, 6, -208, 20, .6f, Crown);
                f.Turn("apple", -88, -195, () =>
                {
                    f.Limb("0,-2,4 1,16,3 0,34,4", Creature.DarkBark, 1);
                    Orchard.Fruit(f, 0, 26, 21);
                });
            });

            // The branch comes from somewhere in there.
            f.Hinge("grove", 34, -116, () =>
            {
                Orchard.Crown(f, 64, -140, 30, 26, 9, Crown);
                f.Turn("fruit_0", 72, -156, () => Orchard.Fruit(f, 0, 0, 12));
                f.Turn("fruit_1", 52, -134, () => Orchard.Fruit(f, 0, 0, 9));
            });
        }));
        f.Point("HUD", 0, -260);
        f.Point("HealBorn", 0, -80);
        return f;

        void Leg(string side, float x, float sole, Tone tone) => f.Hinge("leg_" + side, x, -36, () =>
        {
            f.Part($"{x - 20},-40 {x - 22},-12 {x - 28},1! {x + 20},1! {x + 22},-14 {x + 20},-40", tone, 6);
            f.Mark(c =>
            {
                foreach (var toe in (float[])[-21, -11, -1])
                {
                    c.Dot(x + toe, -4, 4.4f, 4, Claw.Base);
                }
            });
            f.Point("sole_" + side, sole, 0);
        });

        void Claws(float x, float y)
        {
            for (var i = -1; i < 2; i++)
            {
                f.Part($"{x + (i * 8) - 4},{y - 3} {x + (i * 8) - 2},{y + 10}! {x + (i * 8) + 4},{y - 3}", Claw, 1);
            }
        }
    }

    private static void Head(Figure f)
    {
        f.Part(Shape.Oval(34, -42, 15, 15), Far, 4);
        f.Part("-48,-4 -48,-28 -30,-48 0,-54 30,-46 46,-22 44,2 24,18 -6,22 -34,14", Fur, 10, c =>
        {
            c.Stroke("-45,-31 -36,-37 -27,-36", Hue.Line, 4);
            c.Stroke("-4,-38 6,-38 16,-31", Hue.Line, 4);
        });
        f.Part(Shape.Oval(-30, -45, 16, 15), Fur, 5, c => c.Dot(-29, -43, 8, 8, Belly.Base, 1));
        f.Part("-62,0 -56,-13 -38,-16 -20,-11 -14,3 -24,16 -44,18 -58,12", Belly, 5);
        f.Eyes(Fur, Hue.Amber, (-38, -22, 7, 9), (2, -21, 9, 11));
        f.Mark(c =>
        {
            c.Spot("-62,-8 -54,-15 -42,-13 -44,-4 -54,-1", Hue.Line);
            c.Dot(-54, -10.5f, 3.4f, 1.8f, SKColors.White.Fade(.8f));
            c.Stroke("-52,-2 -50,5 -42,9 -32,5", Hue.Line, 3);

            // It has been dreaming of that apple.
            c.Spot("-46,7! -38,8! -40,16 -44,17", Hue.Hex("ff8f8f"));
            c.Dot(16, -6, 7, 4.6f, Hue.Hex("ff7a5f").Fade(.55f), 1.6f);
        }, new(-66, -18, 28, 22));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // Reaches. The tree leans back. Sighs.
        new Motion("Idle", 3.4f, true)
            .Squash("body", "0:1 .7:.98 1.5:1.035 1.7:1.03 2.1:.96 2.7:1")
            .Turn("arm_L", "0:0 .7:0 1.5:62 1.64:70! 1.8:60 2.2:-6 2.7:0")
            .Turn("branch", "0:0 1.2:0 1.62:13 1.9:15 2.5:-2 2.9:0")
            .Turn("head", "0:0 .7:0 1.5:-9 1.8:-8 2.2:9 2.9:0")
            .Show("eyes", (0, ""), (2.1f, "blink"), (2.7f, "")),
        // After it!
        new Motion("Run", .7f, true) { Stands = false }
            .Turn("body", "0:-12 .35:-5")
            .Move("body", null, "0:2 .17:-10 .35:2! .52:-10")
            .Turn("leg_L", "0:-34 .35:34")
            .Turn("leg_R", "0:34 .35:-34")
            .Turn("arm_L", "0:74 .17:62 .35:76 .52:62")
            .Turn("arm_R", "0:-30 .35:24")
            .Turn("head", "0:4 .35:-4")
            .When(.02f, "Footstep")
            .When(.36f, "Footstep"),
        // This time it will jump.
        new Motion("Attack", 1.4f) { Stands = false }
            .Squash("body", "0:1 .3:.8 .36:.8 .46:1.14 .64:.8! .78:1.05 .9:1 1.4:1")
            .Move("hop", "0:0 .36:14 .64:-72! .9:-70 1.15:-30 1.4:0", "0:0 .36:0 .5:-72 .64:-12! .74:-22 .84:-12! 1.1:-18 1.4:0")
            .Turn("body", "0:0 .36:9 .5:-20 .64:-76! .74:-70 .84:-76! 1.16:-16 1.4:0")
            .Turn("arm_L", "0:0 .36:-20 .5:120 .64:116! .9:108 1.4:0")
            .Turn("arm_R", "0:0 .36:24 .5:-110 .64:-150! .9:-130 1.4:0")
            .Turn("leg_L", "0:0 .5:-24 .64:-20! .9:-10 1.2:0")
            .Turn("leg_R", "0:0 .5:-40 .64:-34! .9:-16 1.2:0")
            .Turn("head", "0:0 .36:6 .5:-6 .64:58! .74:46 1.1:20 1.4:0")
            .Turn("branch", "0:0 .5:14 .64:50! .9:40 1.4:0")
            .Show("eyes", (0, "fierce"), (.64f, "hurt"), (.9f, "blink"), (1.2f, ""))
            .When(.42f, "AttackStart")
            .When(.64f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Squash("body", "0:1.03 .6:.96")
            .Turn("head", "0:14 .6:18")
            .Turn("arm_L", "0:-16 .6:-20")
            .Turn("arm_R", "0:16 .6:20")
            .Turn("grove", "0:-3 .3:3 .6:-3 .9:3")
            .Show("eyes", (0, "blink")),
        new Motion("Hit", .55f)
            .Move("body", "0:0 .06:16! .3:-4 .55:0")
            .Turn("body", "0:0 .06:9! .3:-3 .55:0")
            .Squash("body", "0:1 .06:.92! .22:1.04 .55:1")
            .Turn("head", "0:0 .06:14! .26:-8 .55:0")
            .Turn("arm_L", "0:0 .1:34! .55:0")
            .Turn("arm_R", "0:0 .1:-26! .55:0")
            .Show("eyes", (0, "hurt"), (.44f, "")),
        // Sits down, nods off; and the apple comes down on its own.
        new Motion("Die", 2.1f) { Stands = false }
            .Move("body", "0:0 .1:14! .7:8", "0:0 .3:-6 .6:8! .7:3 .8:8")
            .Turn("body", "0:0 .1:8! .35:-3 .62:7! .8:4 1.2:-4")
            .Squash("body", "0:1 .6:.88! .72:1.03 .84:1 1.3:.97 1.7:1 2.1:.97")
            .Turn("leg_L", "0:0 .3:0 .6:58! .8:52")
            .Turn("leg_R", "0:0 .3:0 .6:-40! .8:-34")
            .Turn("arm_L", "0:0 .1:40 .6:-16! .8:-8")
            .Turn("arm_R", "0:0 .1:-30 .6:16! .8:8")
            .Turn("head", "0:0 .1:14! .6:10 1.1:-20 1.3:-17")
            .Turn("branch", "0:0 .9:0 1.5:-20! 1.64:-16 1.8:-19")
            .Show("eyes", (0, "hurt"), (.7f, ""), (1, "blink")),
        // Dances from one foot to the other, which is how apples are shaken.
        new Motion("Win", 1.6f) { Stands = false }
            .Turn("body", "0:0 .2:-10 .6:10 1:-10 1.35:6 1.6:0")
            .Move("body", "0:0 .2:-8 .6:8 1:-8 1.6:0", "0:0 .2:-8 .4:0! .6:-8 .8:0! 1:-8 1.2:0!")
            .Turn("leg_R", "0:0 .2:-30 .4:0! .6:0 .8:0 1:-30 1.2:0")
            .Turn("leg_L", "0:0 .4:0 .6:34 .8:0! 1.6:0")
            .Turn("arm_L", "0:0 .2:90 .6:60 1:90 1.3:50 1.6:0")
            .Turn("arm_R", "0:0 .2:-60 .6:-90 1:-60 1.3:-80 1.6:0")
            .Turn("head", "0:0 .2:8 .6:-8 1:8 1.6:0").Show("eyes", (0, "blink"), (1.3f, "")),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
