namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>Those who go along with a hero and help at the workbench: a snail with a lantern, a magpie, a mouse and a newt.</summary>
internal static class Companions
{
    private static readonly Tone
        Feather = Tone.Of("4d5a98", .5f), Sand = Tone.Of("e8bd82", .5f), Pink = Tone.Of("f2a3a0", .5f), Skin = Tone.Of("6fc7b4", .6f),
        Beak = Tone.Of("f0a04a");

    /// <summary>What each is drawn by.</summary>
    private static readonly Dictionary<int, Func<int, Rig>> All = new()
    {
        [LanternSnail.FirstId] = LanternSnail.Create, [1002] = id => Rigged(id, Magpie), [1003] = id => Rigged(id, Mouse),
        [1004] = id => Rigged(id, Newt),
    };

    public static IEnumerable<int> Ids => All.Keys;

    public static Rig Create(int id) => All[id](id);

    /// <summary>A basket with a strap. Whoever stands at its root looks out of it.</summary>
    public static Rig Basket(string name)
    {
        Figure f = new(name);
        f.Limb("36,-12,7 64,-36,7 92,-40,6", Tone.Leather, 3);
        f.Part("-50,-14! 50,-14! 42,40 0,46 -42,40", Tone.Earth, 8, c =>
        {
            foreach (var y in (float[])[4, 18, 32])
            {
                c.Stroke($"-50,{y} 0,{y + 5} 50,{y}", Tone.Earth.Shade, 3);
            }
        });
        f.Part(Shape.Board(new(-56, -24, 56, -8), 7), Tone.Earth, 4);
        return new(f);
    }

    private static Rig Rigged(int id, Action<Figure> draw)
    {
        Figure f = new($"{id}");
        f.Hinge("body", 0, -2, () => draw(f));
        f.Point("HUD", 0, -130);
        return new Rig(f).Does(Moves());
    }

    /// <summary>A magpie that has found something that shines.</summary>
    private static void Magpie(Figure f)
    {
        f.Hinge("tail", -22, -36, () => f.Part(
            "-14,-48 -46,-40 -98,-20! -108,-4! -64,-8 -16,-24", Feather.Dim(.12f), 5,
            c => c.Stroke("-20,-36 -60,-24 -102,-10", Tone.Mint.Base.Fade(.8f), 4)));
        f.Limb("-6,-16,6 -7,-3,5 6,-2,4", Beak, 2);
        f.Limb("12,-16,6 11,-3,5 24,-2,4", Beak, 2);
        f.Part(
            "-30,-40 -18,-62 8,-70 32,-56 40,-34 24,-12 -6,-10 -28,-22", Tone.Cloth, 8,
            c => c.Spot("-44,-20 -30,-76 24,-90 36,-58 10,-50 -14,-34 -26,-12", Feather.Base));
        f.Hinge("wing", 0, -50, () => f.Part("8,-58 -18,-56 -50,-34 -70,-14! -34,-14 0,-24 18,-40", Feather, 6, c =>
        {
            c.Spot("2,-54 -20,-52 -34,-40 -10,-38 8,-44", Tone.Cloth.Light);
            c.Stroke("-58,-18 -26,-22 4,-32", Tone.Mint.Base, 4);
        }));
        f.Hinge("head", 20, -60, () =>
        {
            f.Part("44,-86! 76,-74! 46,-68!", Beak, 4);
            f.Part(Shape.Pebble(26, -82, 26, 24, 3, .03f), Feather, 7);
            f.Part(Shape.Ring(76, -62, 13, 13, .56f), Creature.Brass, 3);
            f.Part("70,-78! 76,-86! 82,-78! 76,-71!", Tone.Rose, 2);
            Eyes(f, Feather, (34, -85, 8.6f));
        });
    }

    /// <summary>A mouse that keeps the sand of an hourglass running.</summary>
    private static void Mouse(Figure f)
    {
        f.Hinge("tail", -24, -12, () => f.Limb("-20,-12,8 -56,-5,7 -84,-20,6 -80,-46,5 -64,-52,3", Pink, 3));
        f.Part(
            "-34,-28 -30,-58 -6,-76 20,-68 34,-40 28,-8 4,-1 -24,-4", Sand, 8, c => c.Dot(14, -28, 22, 27, Tone.Cloth.Light.Fade(.85f), 4));
        f.Part(Shape.Oval(-8, -5, 16, 7), Pink, 3);
        f.Part(Shape.Oval(22, -5, 16, 7), Pink, 3);
        f.At(42, -34, 10, () =>
        {
            f.Part("-11,-17! 11,-17! 3,0 11,17! -11,17! -3,0", Tone.Of("c4f1ff", .7f), 4, c =>
            {
                c.Spot("-8,17! 8,17! 5,8 -5,8", Hue.Amber);
                c.Spot("-6,-12! 6,-12! 1,-2 -1,-2", Hue.Amber);
            });
            f.Part(Shape.Board(new(-16, -24, 16, -16), 3), Creature.Brass, 3);
            f.Part(Shape.Board(new(-16, 16, 16, 24), 3), Creature.Brass, 3);
        });
        f.Limb("14,-48,10 30,-42,9 40,-34,7", Sand, 3);
        f.Hinge("head", 6, -64, () =>
        {
            Ear(30, -110, 18);
            f.Part("-20,-80 -12,-104 12,-114 38,-104 58,-82! 42,-66 12,-60 -12,-66", Sand, 7);
            Ear(-10, -110, 22);
            f.Mark(c =>
            {
                c.Dot(57, -83, 5.4f, Hue.Hex("e8707c"));
                c.Stroke("42,-76 60,-72 70,-74", Hue.Line.Fade(.55f), 1.8f);
                c.Stroke("42,-73 58,-66 66,-64", Hue.Line.Fade(.55f), 1.8f);
                c.Dot(16, -74, 5, 3.4f, Hue.Hex("ff6a6a").Fade(.5f), 1);
            });
            Eyes(f, Sand, (27, -90, 8.6f));
        });

        void Ear(float x, float y, float r) => f.Part(Shape.Circle(x, y, r), Sand, 5, c => c.Dot(x + 2, y + 3, r * .6f, Pink.Base, 1));
    }

    /// <summary>A newt with crystals on its back.</summary>
    private static void Newt(Figure f)
    {
        f.Hinge("tail", -30, -18, () => f.Limb("-22,-22,28 -60,-13,19 -90,-20,12 -100,-42,8 -86,-56,4", Skin, 5));
        f.Limb("-20,-20,14 -30,-6,10 -18,-3,8", Skin.Dim(.15f), 4);
        foreach (var (cut, tone) in ((string, Tone)[])
            [
                ("-32,-34! -42,-60! -32,-74! -18,-62! -14,-34!", Tone.Violet), ("-8,-38! -14,-76! 0,-94! 14,-74! 12,-38!", Tone.Rose),
                ("14,-38! 18,-60! 28,-70! 38,-58! 36,-36!", Tone.Violet),
            ])
        {
            f.Part(cut, tone, 6, c => c.Glow(0, -70, 40, SKColors.White, .5f));
        }

        f.Part("-42,-22 -32,-42 0,-48 34,-44 48,-28 34,-8 0,-4 -32,-8", Skin, 8, c => c.Dot(6, -6, 44, 13, Tone.Cloth.Light.Fade(.75f), 3));
        f.Limb("22,-20,14 26,-6,10 40,-3,8", Skin, 4);
        f.Hinge("head", 38, -36, () =>
        {
            foreach (var gill in (string[])["40,-62,9 26,-80,5 20,-90,4", "36,-54,9 16,-66,5 8,-72,4", "36,-46,8 18,-50,5 10,-50,4"])
            {
                f.Limb(gill, Pink, 3);
            }

            f.Part("28,-42 34,-66 58,-78 86,-66 92,-46 72,-30 44,-28", Skin, 7);
            f.Mark(c =>
            {
                c.Stroke("70,-42 80,-39 88,-46", Hue.Hex("2a5a5c"), 2.8f);
                c.Dot(60, -42, 6, 4, Hue.Hex("ff6a8a").Fade(.5f), 1);
            });
            Eyes(f, Skin, (66, -58, 9.4f));
        });
        f.Shine(0, -66, 80, Tone.Rose.Base, .4f);
    }

    private static void Eyes(Figure f, Tone lid, (float X, float Y, float R) eye)
    {
        var (x, y, r) = eye;
        f.Either(
            "eyes", new(x - r - 3, y - r - 3, x + r + 3, y + r + 3),
            (string.Empty, () => f.Mark(c =>
            {
                c.Dot(x, y, r + 2, Hue.Line);
                c.Dot(x, y, r, Hue.Hex("fff6ea"));
                c.Dot(x + 2, y, r * .64f, r * .76f, Hue.Hex("1a1030"));
                c.Dot(x, y - (r * .35f), r * .26f, SKColors.White);
            })),
            ("/shut", () => f.Mark(c =>
            {
                c.Dot(x, y, r + 1, lid.Base);
                c.Stroke($"{x - r},{y + 1} {x},{y + (r * .5f)} {x + r},{y + 1}", Hue.Line, 3);
            })));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.4f, true)
            .Squash("body", "0:1 .6:.98 1.2:1.02 1.8:.98")
            .Turn("head", "0:0 .8:5 1.7:-4")
            .Turn("tail", "0:0 .6:7 1.2:0 1.8:-6")
            .Show("eyes", (0, ""), (1.5f, "shut"), (1.62f, "")),
        new Motion("Special", 2.2f)
            .Turn("head", "0:0 .3:24 .9:24 1.2:-16 1.7:-16 2.2:0")
            .Turn("tail", "0:0 .4:-14 .8:10 1.2:-14 1.6:10 2.2:0")
            .Show("eyes", (0, ""), (.4f, "shut"), (.9f, "")),
        new Motion("Interaction", 1)
            .Move("body", null, "0:0 .1:0 .26:-26 .4:0! .5:0 .64:-15 .76:0!")
            .Squash("body", "0:1 .1:.8 .26:1.1 .41:.8! .52:.9 .64:1.06 .78:.88! 1:1")
            .Turn("tail", "0:0 .26:20 .5:-8 .76:14 1:0")
            .Show("eyes", (.1f, "shut"), (.8f, "")),
        new Motion("BattleStart", 1.1f)
            .Squash("body", "0:1 .25:.8 .45:1.18! .7:1.12 1.1:1")
            .Turn("head", "0:0 .25:10 .45:-16! .7:-10 1.1:0")
            .Turn("tail", "0:0 .45:24 1.1:0"),
        new Motion("BattleEnd", 1.2f)
            .Turn("body", "0:0 .2:-7 .45:7 .7:-7 .95:5 1.2:0")
            .Move("body", null, "0:0 .2:-7 .32:0 .45:-7 .57:0 .7:-7 .82:0")
            .Show("eyes", (.1f, "shut"), (.9f, "")),
    ];
}
