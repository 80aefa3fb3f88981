namespace Velmora.Art;

using SkiaSharp;

/// <summary>What a hero fights and works with.</summary>
internal static class Arms
{
    /// <summary>A leaf of steel; its veins carry the sap of the land it was forged in.</summary>
    public static void Sword(SKCanvas c, Tone accent) => Sword(Bench.Along(c, 45, 48, 52), accent);

    public static void Sword(Bench b, Tone accent)
    {
        b.Part("-5,16! 5,16! 5,38 -5,38", Tone.Leather, 4, () =>
        {
            for (float y = 18; y < 40; y += 5)
            {
                b.Mark($"-6,{y + 3} 6,{y}", Tone.Leather.Shade, 1.6f);
            }
        });
        b.Part("0,-62! 10,-47 13,-26 9,-6 10,13! -10,13! -9,-6 -13,-26 -10,-47", Tone.Steel, 4, () =>
        {
            b.Spot("0,-64! 20,-64! 20,16! 0,16!", Tone.Steel.Shade.Fade(.55f));
            // The ground edge: a lighter strip on the lit side, a darker one on the other.
            b.Spot("0,-62! -14,-47! -14,13! -7,13! -6,-6 -9.5,-26 -6.5,-44", SKColors.White.Fade(.5f));
            b.Spot("0,-62! 14,-47! 14,13! 7,13! 6,-6 9.5,-26 6.5,-44", Tone.Steel.Shade.Fade(.5f));
            b.Mark("0,-42 0,14", accent.Base.Fade(.9f), 7, 3);
            foreach (var y in (int[])[-32, -21, -10])
            {
                b.Mark($"0,{y + 6} 4,{y + 1} 7,{y - 3}", accent.Light, 1.7f);
                b.Mark($"0,{y + 6} -4,{y + 1} -7,{y - 3}", accent.Light, 1.7f);
            }
            b.Mark("0,-44 0,14", accent.Light, 2.5f);
        });
        b.Part("-25,6 -13,13 0,11 13,13 25,6 29,13 17,22 0,21 -17,22 -29,13", Tone.Brass, 5, () =>
        {
            b.Mark("9,17 18,17 25,12", Tone.Brass.Shade.Fade(.75f), 1.5f);
            b.Mark("-9,17 -18,17 -25,12", Tone.Brass.Shade.Fade(.75f), 1.5f);
        });
        b.Gem(0, 16, 6, 6, accent, 2.4f);
        b.Part("0,35 8,42 0,50 -8,42", Tone.Brass, 4);
    }

    /// <summary>A short curved blade for quick hands.</summary>
    public static void Sabre(SKCanvas c, Tone accent)
    {
        var b = Bench.Along(c, 45, 47, 53);
        b.Part("-5,16! 5,16! 7,40 -2,42", accent.Dim(.35f), 4, () =>
        {
            for (float y = 18; y < 42; y += 5)
            {
                b.Mark($"-6,{y} 8,{y + 3}", Hue.Line.Fade(.6f), 1.6f);
            }
        });
        b.Part("14,-60! 17,-36 14,-10 9,14! -9,14! -11,-10 -6,-34 4,-50", Tone.Steel, 4, () =>
        {
            b.Spot("16,-66! 24,-30 16,18! 3,18! 6,-10 7,-34", Tone.Steel.Shade.Fade(.45f));
            b.Mark("9,-46 3,-26 1,10", accent.Base, 3);
            b.Mark("0,-44 -8,-26 -9,4", SKColors.White.Fade(.9f), 1.8f);
        });
        b.Part("-20,8 -8,12 14,10 26,16 30,30 24,36 22,24 10,21 -14,21 -24,16", Tone.Brass, 5);
        b.Ball(2, 45, 7, Tone.Brass);
    }

    public static void Hammer(SKCanvas c, Tone accent) => Hammer(c, accent, Tone.Iron);

    public static void Hammer(SKCanvas c, Tone accent, Tone head)
    {
        var b = Bench.Along(c, 40, 44, 57, .97f);
        b.Part("-6,-22! 6,-22! 6,30 7,52 0,57 -7,52 -6,30", Tone.Wood, 4, () => b.Mark("-1,-10 0,26", Tone.Wood.Shade.Fade(.7f), 1.6f));
        b.Part("-7,28! 7,28! 7,48 -7,48", Tone.Leather, 4, () =>
        {
            for (float y = 30; y < 50; y += 5)
            {
                b.Mark($"-8,{y + 3} 8,{y}", Tone.Leather.Shade, 1.6f);
            }
        }, 2.8f);
        b.Part(
            "-36,-48 -30,-53 -16,-49 16,-49 30,-53 36,-48 38,-34 36,-20 30,-15 16,-19 -16,-19 -30,-15 -36,-20 -38,-34", head, 8, () =>
            {
                b.Spot("-40,-60! -29,-60! -29,-8! -40,-8!", head.Light.Fade(.5f));
                b.Mark("-30,-46 28,-46", SKColors.White.Fade(.35f), 2);
            });
        b.Part("-24,-53! -15,-53! -15,-15! -24,-15!", Tone.Brass, 4, null, 2.8f);
        b.Part("15,-53! 24,-53! 24,-15! 15,-15!", Tone.Brass, 4, null, 2.8f);
        b.Gem(0, -34, 8, 9, accent, 2.8f);
    }
}
