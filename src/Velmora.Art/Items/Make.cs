namespace Velmora.Art;

/// <summary>What a piece of equipment is made of: the stuff of its grade, and an accent in the colour of its element.</summary>
internal readonly record struct Make(int Grade, Tone Accent)
{
    /// <summary>Ashwood, bronze, silver, runesteel, starmetal, heartwood; index 0 is unused.</summary>
    private static readonly Tone[] Stuffs =
    [
        Tone.Iron, Tone.Of("fbe6bd", "cfa877", "84604e", "ffe9c4"), Tone.Of("ffdca6", "d18a4b", "7c4234", "ffe7a6"), Tone.Steel,
        Tone.Of("cfe4ff", "7391d6", "374283", "9be4ff"), Tone.Of("f8ebff", "ad9dea", "5242a4", "ffd0ff"),
        Tone.Of("ffce8f", "c4683f", "6e2a3a", "ffd98a"),
    ];

    /// <summary>What a piece that a player designs is made of.</summary>
    public static Make Own(int variant) => new(variant is 6 ? 5 : 4, variant is 2 ? Tone.Leaf : variant is 6 ? Tone.Violet : Tone.Sap);

    public Tone Stuff => Stuffs[Math.Clamp(Grade, 1, Stuffs.Length - 1)];

    /// <summary>Fittings: cord and iron first, gold at the end.</summary>
    public Tone Trim => Grade <= 1 ? Tone.Leather : Tone.Brass;

    /// <summary>By which marks one knows the stuff on a broad surface: grain, dents, rings, runes, stars, veins of sap.</summary>
    public void Texture(Bench b)
    {
        var dark = Stuff.Shade.Fade(.6f);
        var glow = Accent.Light;
        switch (Grade)
        {
            case <= 1:
                for (var x = 18; x < 90; x += 11)
                {
                    b.Mark($"{x},4 {x + 3},48 {x - 1},98", dark, 2);
                }

                break;
            case 2:
                for (var i = 0; i < 26; i++)
                {
                    b.Dot(14 + i * 37 % 74, 16 + i * 23 % 70, 3, Stuff.Shade.Fade(.28f));
                }

                break;
            case 3:
                b.Scales(14, 6.4f, 7.2f, 12, Stuff.Shade.Fade(.85f), 1.7f);
                break;
            case 4:
                foreach (var rune in (string[])["50,40 50,66", "50,48 59,41", "50,54 41,47", "30,44 36,38 36,56", "70,44 64,38 64,56"])
                {
                    b.Mark(rune, Accent.Base.Fade(.8f), 6, 2.4f);
                    b.Mark(rune, glow, 2.6f);
                }

                break;
            case 5:
                b.Mark("14,70 50,40 86,72", Stuff.Light.Fade(.7f), 2.4f);
                b.Mark("22,34 50,40 78,32", Stuff.Light.Fade(.5f), 2);
                b.Glint(32, 52, 9);
                b.Glint(64, 62, 7);
                b.Glint(58, 30, 6);
                break;
            default:
                foreach (var vein in (string[])["50,30 46,48 54,66 48,92", "46,48 32,56 26,72", "54,60 68,54 76,38"])
                {
                    b.Mark(vein, Stuff.Shade, 6);
                    b.Mark(vein, Accent.Base.Fade(.9f), 5, 2);
                    b.Mark(vein, glow, 2.2f);
                }

                break;
        }
    }
}
