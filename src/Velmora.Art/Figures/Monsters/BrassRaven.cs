namespace Velmora.Art;

/// <summary>The bell of the halls, which one evening flew away.</summary>
internal static class BrassRaven
{
    private static readonly Tone Plume = Tone.Of("5054a0", .5f), Back = Tone.Of("3a3b78", .4f);

    public static Rig Create(string name) => new Rig(Draw(name))
        .Follows("clapper", 180, 1.6f, .08f, 1.1f)
        .Follows("tip_L", 60, 3, .25f, .8f)
        .Follows("tip_R", 30, 3, .25f, .8f)
        .Follows("crest", 60, 4, .2f, .8f)
        .Does(Moves());

    private static Figure Draw(string name)
    {
        var f = new Figure(name);
        f.Hinge("body", 6, -130, () =>
        {
            f.Hinge("wing_R", 0, -146, () =>
            {
                f.Hinge("tip_R", 28, -196, () => f.Part(
                    "16,-198 26,-228 54,-252 92,-262! 82,-246 80,-238! 90,-234 96,-226! 78,-218 70,-212! 74,-204 76,-196! 52,-186 30,-182",
                    Back, 6));
                f.Part("-14,-140 -6,-176 16,-206 40,-214 62,-200! 56,-184 50,-178! 50,-166 44,-158! 30,-146 14,-132", Back, 6);
            });
            f.Hinge("clapper", 6, -84, () =>
            {
                f.Limb("6,-90,8 6,-58,7", Creature.DarkBark, 2);
                f.Part(Shape.Oval(6, -46, 14, 15), Halls.DarkSteel, 5);
            });
            f.Part("-48,-68! -20,-78 30,-78 60,-68! 46,-56 6,-52 -34,-56", Halls.Dark, 4);
            f.Part(
                "-52,-64! -36,-80 -32,-116 -18,-146 6,-154 30,-146 44,-116 48,-80 64,-64! 40,-58 30,-57! 26,-67 18,-56! -20,-57",
                Creature.Brass, 12, c =>
                {
                    c.Stroke("-40,-76 6,-68 54,-76", Creature.Brass.Shade, 3.4f);
                    c.Stroke("-34,-86 6,-79 48,-86", Creature.Brass.Shade, 3.4f);
                    c.Stroke("-25,-130 6,-124 38,-130", Creature.Brass.Shade, 3.4f);
                    c.Stroke("26,-66 30,-76! 24,-82! 29,-92", Hue.Line.Fade(.8f), 2.6f);
                    c.Spot("6,-118! 15,-104 14,-95 6,-89 -2,-95 -3,-104", Halls.Cloth.Base);
                    c.Stroke("-22,-116 -26,-92", Hue.Cream.Fade(.75f), 5);
                });
            f.Hinge("head", -10, -142, () =>
            {
                f.Hinge(
                    "crest", 4, -178, () => f.Part("-14,-186 6,-194 34,-196! 26,-184 22,-180! 30,-174 36,-166! 18,-162 2,-160", Plume, 4));
                f.Hinge("jaw", -38, -160, () => f.Part("-36,-166! -66,-163 -94,-153! -72,-145 -36,-144!", Creature.Brass, 4));
                f.Part(
                    "-40,-190! -70,-192 -104,-174 -116,-146! -98,-156 -70,-160 -38,-160!", Creature.Brass, 7,
                    c => c.Dot(-66, -177, 4.4f, 2.2f, Hue.Line));
                f.Part(
                    "-54,-160 -54,-188 -30,-208 2,-202 18,-178 12,-150! 16,-140 18,-128! 4,-132 0,-124! -8,-132 -14,-122! -22,-134 "
                        + "-32,-126! -36,-142",
                    Plume, 8,
                    c => c.Grain(Plume, "2,-160 4,-144", "-10,-152 -9,-138", "-24,-150 -24,-138"));
                f.Eyes(Plume, Hue.Amber, (-27, -175, 11.5f, 12.5f));
            });
            f.Hinge("wing_L", 22, -138, () =>
            {
                f.Hinge("tip_L", 74, -176, () => f.Part(
                    "56,-176 78,-202 112,-214 154,-208! 140,-198 134,-192! 144,-184 148,-176! 128,-172 118,-168! 124,-158 124,-150! "
                        + "98,-148 72,-154",
                    Plume, 7,
                    c =>
                {
                    foreach (var quill in (Points[])["78,-188 112,-198 144,-206", "78,-177 110,-181 140,-179", "76,-166 100,-162 120,-154"])
                    {
                        c.Stroke(quill, Creature.Brass.Base, 3.2f);
                    }
                }));
                f.Part(
                    "10,-122 12,-148 34,-168 66,-186 92,-184 98,-166! 92,-152 86,-146! 84,-134 76,-126! 62,-126 58,-122! 50,-110 "
                        + "42,-106! 24,-110",
                    Plume, 8,
                    c => c.Grain(Plume, "40,-150 74,-148", "34,-136 64,-132", "30,-124 48,-116"));
                f.Part(Shape.Circle(26, -136, 8), Creature.Brass, 3);
            });
        });
        f.Point("HUD", 0, -280);
        f.Point("HealBorn", 0, -110);
        return f;
    }

    private static IEnumerable<Motion> Moves() =>
    [
        // A bell is heavy: each beat of the wings only just lifts it.
        new Motion("Idle", .95f, true)
            .Move("body", null, "0:6 .3:-9 .7:4")
            .Turn("body", "0:-2 .4:3")
            .Turn("wing_L", "0:-38 .26:50 .5:20")
            .Turn("wing_R", "0:-26 .26:62 .5:26")
            .Turn("head", "0:3 .3:-4 .7:3")
            .Show("eyes", (0, ""), (.7f, "blink"), (.8f, "")),
        new Motion("Run", .5f, true)
            .Move("body", null, "0:5 .17:-8 .36:3")
            .Turn("body", "0:-20 .2:-14")
            .Turn("head", "0:14 .2:10")
            .Turn("wing_L", "0:-34 .15:56 .3:20")
            .Turn("wing_R", "0:-24 .15:66 .3:26"),
        // Climbs, folds its wings and lets the bell do the rest: it goes on ringing for a while.
        new Motion("Attack", 1.1f)
            .Move("body", "0:0 .34:44 .5:-84! .6:-60 .8:-40 1.1:0", "0:0 .34:-46 .5:26! .66:4 1.1:0")
            .Turn("body", "0:0 .34:30 .5:-44! .57:8 .63:-14 .69:8 .75:-7 .81:5 .87:-3 1.1:0")
            .Turn("head", "0:0 .34:-22 .5:18! .7:4 1.1:0")
            .Turn("wing_L", "0:-30 .12:50 .24:-44 .36:-40 .46:70 .54:60 .68:-40 .84:46 1.1:-30")
            .Turn("wing_R", "0:-20 .12:60 .24:-34 .36:-30 .46:90 .54:80 .68:-30 .84:56 1.1:-20")
            .Squash("body", "0:1 .34:1.04 .46:1.1 .51:.86! .62:1.04 .8:1")
            .Turn("jaw", "0:0 .34:-4 .46:-30 .52:-34! .8:0")
            .Show("eyes", (0, "fierce"), (.8f, ""))
            .When(.34f, "AttackStart")
            .When(.5f, "AttackPoint"),
        new Motion("Casting", .7f, true)
            .Move("body", null, "0:-14 .35:-18")
            .Turn("body", "0:-16 .35:16")
            .Turn("head", "0:12 .35:-12")
            .Turn("wing_L", "0:-30 .18:30 .35:-30 .53:30")
            .Turn("wing_R", "0:-20 .18:40 .35:-20 .53:40")
            .Show("eyes", (0, "blink")),
        Habits.Hit()
            .Turn("jaw", "0:0 .06:-30! .4:0")
            .Turn("head", "0:0 .06:24! .24:-8 .5:0")
            .Turn("wing_L", "0:-38 .1:50 .3:-10 .5:-38")
            .Turn("wing_R", "0:-26 .1:60 .3:0 .5:-26"),
        // Comes down as bells do, and the raven hides in it.
        new Motion("Die", 1.5f)
            .Move("body", "0:0 .1:14! .5:22", "0:0 .16:-26 .48:55! .58:40 .68:55! 1.5:55")
            .Turn("body", "0:0 .1:14! .46:-6 .54:10 .7:-8 .84:6 .98:-4 1.1:2 1.2:0")
            .Squash("body", "0:1 .48:1.06 .52:.84! .62:1.03 .75:1")
            .Size("clapper", null, "0:1 .4:1 .48:.2")
            .Move("head", "0:0 .9:0 1.2:14", "0:0 .5:10! .9:6 1.2:36")
            .Turn("wing_L", "0:-30 .14:50 .3:-60 .5:50! .7:60")
            .Turn("wing_R", "0:-20 .14:60 .3:-50 .5:70! .7:80")
            .Show("eyes", (0, "hurt"), (.8f, "blink")),
        new Motion("Win", 1.2f)
            .Move("body", null, "0:0 .3:-34 .6:-20 .9:-34 1.2:0")
            .Turn("body", "0:0 .15:22 .3:-22 .45:22 .6:-22 .75:20 .9:-16 1.2:0")
            .Turn("jaw", "0:0 .15:-26 .3:0 .45:-26 .6:0 .75:-26 .9:0")
            .Turn("head", "0:0 .15:-16 .3:16 .45:-16 .6:16 .75:-16 .9:10 1.2:0")
            .Turn("wing_L", "0:-38 .15:50 .3:-30 .45:50 .6:-30 .75:50 .9:-30 1.05:40 1.2:-38")
            .Turn("wing_R", "0:-26 .15:60 .3:-20 .45:60 .6:-20 .75:60 .9:-20 1.05:50 1.2:-26"),
        Habits.Appear(),
        Habits.Disappear(),
    ];
}
