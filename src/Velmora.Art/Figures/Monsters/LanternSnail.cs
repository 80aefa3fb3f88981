namespace Velmora.Art;

using SkiaSharp;

/// <summary>A snail that carries its own evening.</summary>
internal sealed class LanternSnail
{
    public const int FirstId = 1001;

    private readonly int _id;
    private readonly Tone _skin = Tone.Of("d9a7b8", .55f);
    private readonly SKColor _light = Hue.Amber;

    private LanternSnail(int id) => _id = id;

    public static Rig Create(int id) => new Rig(new LanternSnail(id).Draw())
        .Follows("horn_L", 20, 3.2f, .16f, 1.6f).Follows("horn_R", 5, 3.2f, .16f, 1.6f).Follows("shell", 0, 3, .2f, .3f)
        .Does(Moves());

    private Figure Draw()
    {
        var f = new Figure($"{_id}");
        f.Hinge("body", 0, -2, () =>
        {
            f.Hinge("horn_R", 36, -44, () =>
            {
                f.Limb("36,-44,5 46,-58,4 44,-74,4", _skin, 2);
                Eye("eye_R", 44, -76);
            });
            f.Hinge("head", 24, -12, () =>
            {
                f.Part(
                    "-52,1! -40,-14 -10,-20 14,-24 20,-48 36,-56 54,-46 56,-26 44,-6 24,1!", _skin, 6,
                    c => c.Stroke("-50,-1 0,-4 30,-2", _skin.Shade.Fade(.7f), 3));
                f.Either(
                    "mouth", new(32, -36, 56, -18),
                    (string.Empty, () => Mouth("40,-28 46,-24 52,-29")),
                    ("/open", () => f.Mark(c =>
                    {
                        c.Spot("39,-30! 46,-28 54,-31! 50,-21 43,-21", Hue.Hex("6a2a3c"));
                        c.Dot(36, -30, 4, 2.6f, Hue.Hex("ff6a6a").Fade(.5f), 1);
                    })));
            });
            f.Hinge("horn_L", 46, -46, () =>
            {
                f.Limb("46,-46,5 60,-58,4 64,-72,4", _skin, 2);
                Eye("eye_L", 65, -74);
            });
            f.Hinge("shell", -12, -12, () => f.At(-12, -44, -8, () =>
            {
                f.Part("-6,-34 -8,-46 0,-52 8,-46 6,-34 4,-44 0,-46 -4,-44", Creature.Brass, 2);
                f.Part(Shape.Oval(0, 0, 34, 33), Creature.Brass, 7);
                f.Part(Shape.Oval(0, 1, 24, 23), Tone.Of(_light.Mix(Hue.Sap, .15f), .9f, .5f), 5, c =>
                {
                    c.Stroke("22,8 12,20 -8,18 -16,2 -8,-12 8,-12 13,0 5,8 -3,4", Creature.Brass.Shade, 3.4f);
                    c.Dot(-1, 2, 5, 6, Hue.Hex("fffbe6"), 2);
                });
                f.Part("-18,-26! -12,-36 12,-36 18,-26! 0,-31", Creature.Brass, 3);
                f.Shine(0, 2, 88, _light, .5f);
            }));
        });
        f.Point("HUD", 0, -110);
        return f;

        void Mouth(Points line) => f.Mark(c =>
        {
            c.Stroke(line, Hue.Hex("6a2a3c"), 2.6f);
            c.Dot(36, -30, 4, 2.6f, Hue.Hex("ff6a6a").Fade(.5f), 1);
        });

        void Eye(string slot, float x, float y) => f.Either(
            slot, new(x - 11, y - 11, x + 11, y + 11),
            (string.Empty, () => f.Mark(c =>
            {
                c.Dot(x, y, 8.4f, 9, Hue.Line);
                c.Dot(x, y, 6.2f, 6.8f, Hue.Hex("fff6ea"));
                c.Dot(x + 2, y, 3.8f, 4.8f, Hue.Hex("1a1030"));
                c.Dot(x + .8f, y - 2, 1.4f, 1.5f, SKColors.White);
            })),
            ("/shut", () => f.Mark(c =>
            {
                c.Dot(x, y, 8.4f, 9, Hue.Line);
                c.Dot(x, y, 6.2f, 6.8f, _skin.Base);
                c.Stroke($"{x - 5},{y + 1} {x},{y + 3.4f} {x + 5},{y + 1}", Hue.Line, 2.4f);
            })));
    }

    private static IEnumerable<Motion> Moves() =>
    [
        new Motion("Idle", 2.4f, true)
            .Squash("head", "0:1 .6:.97 1.2:1.02 1.8:.97")
            .Turn("horn_L", "0:0 .7:7 1.5:-6")
            .Turn("horn_R", "0:0 .9:-6 1.7:6")
            .Show("eye_L", (0, ""), (1.5f, "shut"), (1.62f, ""))
            .Show("eye_R", (0, ""), (1.53f, "shut"), (1.65f, "")),
        // Hides in its house, then peeps out, one eye first.
        new Motion("Special", 2.2f)
            .Move("head", "0:0 .2:-30 1.2:-30 1.7:0")
            .Size("head", "0:1 .2:.5 1.2:.5 1.7:1", "0:1 .2:.5 1.2:.5 1.7:1")
            .Size("horn_L", "0:1 .16:.1 .8:.1 .95:1", "0:1 .16:.1 .8:.1 .95:1")
            .Size("horn_R", "0:1 .16:.1 1.1:.1 1.25:1", "0:1 .16:.1 1.1:.1 1.25:1")
            .Move("horn_L", "0:0 .2:-34 .8:-34 1.2:-26 1.7:0", "0:0 .2:22 .8:22 1.2:20 1.7:0")
            .Move("horn_R", "0:0 .2:-30 1.2:-26 1.7:0", "0:0 .2:20 1.2:18 1.7:0")
            .Turn("shell", "0:0 .2:6 .3:-4 .42:0 1.2:0 1.3:3 1.45:0"),
        new Motion("Interaction", 1)
            .Move("body", null, "0:0 .1:0 .26:-26 .4:0! .5:0 .64:-15 .76:0!")
            .Squash("body", "0:1 .1:.8 .26:1.1 .41:.8! .52:.9 .64:1.06 .78:.88! 1:1")
            .Show("mouth", (0, "open"))
            .Show("eye_L", (.1f, "shut"), (.8f, ""))
            .Show("eye_R", (.1f, "shut"), (.8f, "")),
        new Motion("BattleStart", 1.1f)
            .Squash("body", "0:1 .25:.8 .45:1.18! .7:1.12 1.1:1")
            .Turn("shell", "0:0 .25:10 .45:-14! .7:-8 1.1:0")
            .Turn("horn_L", "0:0 .25:-16 .45:20 1.1:0")
            .Show("mouth", (.3f, "open"), (.9f, "")),
        new Motion("BattleEnd", 1.2f)
            .Turn("body", "0:0 .2:-7 .45:7 .7:-7 .95:5 1.2:0")
            .Move("body", null, "0:0 .2:-7 .32:0 .45:-7 .57:0 .7:-7 .82:0")
            .Show("mouth", (0, "open"), (1, ""))
            .Show("eye_L", (.1f, "shut"), (.9f, ""))
            .Show("eye_R", (.1f, "shut"), (.9f, "")),
    ];
}
