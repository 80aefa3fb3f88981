namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>A small hare under far too much crown. A bird has moved in.</summary>
internal static class HornedHare
{
    private static readonly Tone
        Fur = Tone.Of("c8744e"), Far = Tone.Of("96504c"), Cream = Tone.Of("f8e6c8", .6f), Horn = Tone.Of("7d5878"),
        Petal = Tone.Of("fff2f4", .7f, .5f), Bird = Tone.Of("3f9fe6"), Straw = Tone.Of("e0ad5a");

    public static Rig Create(string name) => new Rig(Draw(name))
        .Stands("leg_FR", "foot_FR", "sole_FR").Stands("leg_FL", "foot_FL", "sole_FL")
        .Follows("ear_L", 140, 2.2f, .2f, 1)
        .Follows("ear_R", 130, 2, .2f, 1)
        .Follows("tail", 70, 3.4f, .2f, .8f)
        .Follows("bird", 0, 2.8f, .16f, 1.2f)
        .Follows("horn_L", -20, 4.6f, .26f, .14f)
        .Follows("horn_R", 20, 4.6f, .26f, .14f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Point("foot_FR", -20, 0);
        f.Point("foot_FL", -40, 0);
        f.Hinge("hop", 44, 0, () =>
        {
            f.Hinge("paw_R", 64, -8, () => f.Part("8,-8 4,1! 66,1! 74,-8 60,-18 34,-20", Far, 4));
            f.Hinge("body", 40, -24, () =>
            {
                f.Hinge(
                    "tail", 82, -44,
                    () => f.Part("74,-56 80,-70! 87,-64 100,-68! 99,-57 109,-49! 101,-43 102,-31! 91,-33 80,-28 72,-40", Cream, 5));
                f.Hinge("leg_FR", -18, -48, () =>
                {
                    f.Part("-30,-54 -28,-22 -36,-3 -32,1! -8,1! -6,-20 -2,-50", Far, 4);
                    f.Point("sole_FR", -20, 0);
                });
                f.Part(
                    "-42,-62 -36,-88 -10,-94 28,-86 64,-78 90,-50 88,-20 60,-6 18,-8 -16,-18 -36,-38", Fur, 11,
                    c => c.Grain(Fur, "20,-78 34,-74", "44,-72 58,-64", "70,-58 78,-46"));
                f.Hinge("leg_FL", -32, -50, () =>
                {
                    f.Part(
                        "-46,-50 -44,-22 -54,-4 -52,1! -26,1! -26,-22 -18,-48", Fur, 5,
                        c => c.Spot("-70,-16! -48,-20 -10,-15! -10,10! -70,10!", Cream.Base));
                    f.Point("sole_FL", -40, 0);
                });
                f.Part(
                    "-46,-58 -58,-70! -54,-88 -30,-98 -6,-90 2,-70! -6,-60 -2,-44! -14,-46 -18,-30! -28,-42 -38,-32! -38,-48 -52,-48!",
                    Cream, 7);
                f.Part("20,-14 18,-44 40,-64 68,-60 84,-38 76,-10 46,-4", Fur, 8);
                Head(f);
            });
            f.Hinge("paw_L", 72, -8, () => f.Part("12,-2 10,-14 30,-21 68,-19 80,-8 76,1! 16,1!", Fur, 4, c =>
            {
                c.Spot("0,-6! 40,-9 90,-5! 90,10! 0,10!", Cream.Base);
                c.Stroke("22,-8 22,-2", Far.Shade, 2.4f);
                c.Stroke("31,-9 31,-2", Far.Shade, 2.4f);
            }));
        });
        f.Point("HUD", 0, -290);
        f.Point("HealBorn", 10, -70);
        return f;
    }

    private static void Head(Figure f) => f.Turn("head", -32, -92, () =>
    {
        f.Turn("ear_R", 24, -24, () => f.Part("-6,-8 14,-22 40,-14 58,10 62,40! 44,34 26,16 4,8", Far, 5));
        f.Turn("horn_R", 10, -36, () => f.At(0, 0, 4, () =>
        {
            f.Limb("26,-56,10 54,-66,8 70,-92,3", Horn, 3);
            f.Limb("32,-86,9 56,-104,7 60,-128,2", Horn, 3);
            f.Limb("0,4,17 26,-34,15 36,-76,12 18,-118,3", Horn, 5, c => c.Grain(Horn, "8,-6 24,-34 32,-70", "16,-14 30,-44"));
            Flower(68, -92, 13);
            Flower(58, -128, 10);
            Flower(20, -118, 12);
        }, 1.14f, 1.1f));
        f.Turn("horn_L", -14, -36, () => f.At(0, 0, -4, () =>
        {
            f.Limb("-20,-34,10 -44,-32,8 -62,-46,3", Horn, 3);
            f.Limb("-30,-62,10 -58,-76,8 -70,-102,3", Horn, 3);
            f.Limb("0,4,17 -26,-34,15 -36,-78,12 -22,-122,3", Horn, 5, c => c.Grain(Horn, "-8,-4 -24,-34 -32,-70", "-2,-14 -18,-40"));
            Flower(-62, -46, 11);
            Flower(-70, -102, 14);
            Flower(-22, -122, 12);
        }, 1.14f, 1.1f));
        f.Turn("bird", -2, -44, () =>
        {
            f.Turn("wings", 0, -16, () => f.Part("8,-6 24,-16 38,-16! 30,-2 12,4", Tone.Of("2c6fc0"), 3));
            f.Part("-18,-6 -19,-22 -6,-34 10,-30 19,-16 16,-2 0,2", Bird, 5, c => c.Spot("-22,-14! -8,-14 4,-4 4,6! -22,6!", Cream.Base));
            f.Part("-17,-22 -29,-17! -17,-13", Tone.Of(Hue.Amber), 2);
            f.Mark(c =>
            {
                c.Dot(-8, -21, 3, 3.8f, Hue.Line);
                c.Dot(-9, -22.4f, 1.1f, 1.3f, SKColors.White);
            });
        });
        f.Part(
            "-36,-44! -26,-50 -2,-46 20,-50 32,-44! 24,-32 -2,-26 -26,-32", Straw, 4,
            c => c.Grain(Straw, "-24,-42 0,-38 22,-42", "-20,-36 -8,-46", "2,-36 14,-46"));
        f.Part("-40,2 -42,-14 -28,-34 -4,-40 20,-34 34,-14 34,2 46,10! 34,13 40,24! 24,21 -6,26 -30,20", Fur, 8);
        f.Part("-48,6 -40,-6 -22,-8 -8,0 -6,14 -18,25 -38,23", Cream, 4);
        f.Part("-46,-3 -38,-7 -32,-2 -38,4", Tone.Of("f47f8c"), 2);
        f.Eyes(Fur, Hue.Amber, (-32, -15, 8, 10), (4, -14, 10, 12));
        f.Mark(c =>
        {
            // It carries its crown with its brows.
            c.Stroke("-42,-27 -34,-33 -26,-34", Hue.Line, 4);
            c.Stroke("0,-33 10,-32 18,-25", Hue.Line, 4);
            c.Stroke("-38,4 -36,10 -28,12 -20,9", Hue.Line, 2.6f);
            c.Spot("-37,11! -28,12! -29,20! -36,19!", SKColors.White);
            c.Stroke("-32.5,12 -32.5,18", Hue.Line, 1.6f);
            c.Dot(14, 5, 6, 4, Hue.Hex("ff8a7a").Fade(.6f), 1.4f);
        }, new(-48, -38, 24, 24));
        f.Turn("ear_L", 16, -30, () => f.Part(
            "-6,-2 6,-14 34,-10 54,14 62,50! 42,44 22,20 2,10", Fur, 6,
            c => c.Spot("10,-2! 32,2 46,20 56,46! 38,34 22,12", Tone.Of("f0a08c").Base)));

        void Flower(float x, float y, float r) => f.Part(
            Shape.Join([.. Enumerable.Range(0, 5)
                .Select(i => Shape.Circle(x + (r * .62f * MathF.Sin(i * 1.2566f)), y - (r * .62f * MathF.Cos(i * 1.2566f)), r * .56f))]),
            Petal, 3, c =>
            {
                c.Dot(x, y, r * .6f, Hue.Hex("ff9fb4").Fade(.7f), r * .2f);
                c.Dot(x, y, r * .26f, Hue.Amber);
            });
    });

    private static IEnumerable<Motion> Moves() =>
    [
        // The crown sinks, and sinks, and is caught.
        new Motion("Idle", 2.8f, true)
            .Squash("body", "0:1 1.6:.96 1.84:1.03 2.2:.99")
            .Turn("head", "0:2 .5:0 1.6:-15 1.82:7 2.1:0 2.4:3")
            .Move("head", null, "0:0 1.6:5 1.84:-4 2.2:0")
            .Move("bird", null, "0:0 1.66:0 1.82:-16 2:0! 2.2:0")
            .Show("eyes", (0, ""), (1.1f, "blink"), (1.68f, "")),
        new Motion("Run", .56f, true) { Stands = false }
            .Move("hop", null, "0:0 .08:0 .28:-44 .46:0!")
            .Turn("hop", "0:3 .14:14 .4:-12 .5:-2")
            .Squash("body", "0:.86 .18:1.06 .34:1.04 .5:.84")
            .Turn("head", "0:-6 .14:-12 .4:12")
            .Turn("leg_FL", "0:0 .16:46 .38:34 .48:0")
            .Turn("leg_FR", "0:0 .16:34 .38:44 .48:0")
            .Turn("paw_L", "0:0 .14:-34 .28:-40 .44:10 .5:0")
            .Turn("paw_R", "0:0 .14:-34 .28:-30 .44:10 .5:0")
            .When(.46f, "Footstep"),
        // Drums, rears up, and lets the crown do the rest.
        new Motion("Attack", 1.15f) { Stands = false }
            .Turn("paw_L", "0:0 .06:24 .11:0! .17:24 .22:0! .28:24 .33:0! .5:0")
            .Turn("hop", "0:0 .3:0 .46:26 .6:-12! .74:-8 1.15:0")
            .Move("hop", "0:0 .3:10 .46:16 .6:-84! .74:-78 1.15:0", "0:0 .46:0 .53:-26 .6:0! .78:0 .95:-14 1.15:0")
            .Turn("head", "0:0 .3:6 .48:30 .6:-58! .74:-48 .9:6 1.15:0")
            .Squash("body", "0:1 .3:.9 .46:1.08 .6:.9! .74:1.02 1.15:1")
            .Turn("leg_FL", "0:0 .3:0 .46:50 .6:10! 1.15:0")
            .Turn("leg_FR", "0:0 .3:0 .46:66 .6:16! 1.15:0")
            .Move("bird", "0:0 .46:0 .6:14 .9:0", "0:0 .5:0 .64:-34 .86:0!")
            .Show("eyes", (0, "fierce"), (.95f, ""))
            .When(.44f, "AttackStart")
            .When(.6f, "AttackPoint"),
        new Motion("Casting", .6f, true)
            .Turn("paw_L", "0:0 .09:26 .15:0! .3:0 .39:26 .45:0!")
            .Turn("head", "0:8 .3:4")
            .Squash("body", "0:.96 .15:1.02 .3:.96 .45:1.02")
            .Show("eyes", (0, "blink")),
        Habits.Hit().Turn("head", "0:0 .06:18! .26:-12 .5:0").Move("bird", null, "0:0 .06:-24! .3:0!"),
        // In the end the crown wins. The bird stays for a while.
        new Motion("Die", 1.5f) { Stands = false }
            .Turn("hop", "0:0 .12:14! .4:6 .72:-62! .84:-54 .96:-60")
            .Move("hop", "0:0 .12:20! .72:-8", "0:0 .5:0 .72:-66! .84:-72 .96:-68")
            .Turn("head", "0:0 .12:18! .4:-10 .72:-34! .86:-28 1:-32")
            .Turn("leg_FL", "0:0 .5:20 .74:50 1:40")
            .Turn("leg_FR", "0:0 .5:20 .74:64 1:52")
            .Turn("paw_L", "0:0 .72:-30! .9:34 1.05:10 1.2:24")
            .Turn("paw_R", "0:0 .72:-20! .96:40 1.1:16 1.3:30")
            .Move("bird", "0:0 .5:0 .72:10 1:0", "0:0 .6:0 .76:-40 1:-4!")
            .Show("eyes", (0, "hurt"), (1.2f, "blink")),
        Habits.Win(90)
            .Turn("head", "0:0 .28:14 .44:-8 .72:16 .9:-6 1.1:0")
            .Turn("paw_L", "0:0 .28:-30 .44:0 .72:-34 .9:0")
            .Turn("paw_R", "0:0 .28:-30 .44:0 .72:-34 .9:0")
            .Move("bird", null, "0:0 .2:0 .38:-40 .52:0! .64:0 .82:-50 1:0!"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
