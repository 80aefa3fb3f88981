namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Where wonders happen, and the light around them.</summary>
internal static class MagicPictures
{
    public static void Add()
    {
        Pictures.Add("place/stones", Picture.Recipe(StoneRing.Draw));
        Pictures.Add("place/den", Picture.Recipe(Den.Draw));
        Pictures.Add("place/dressing", Picture.Recipe(c => Dressing(c, 690)));
        Pictures.Add("place/mirror", Picture.Recipe(c => Dressing(c, 640)));
        Pictures.Add("place/nook", Picture.Recipe(Nook.Draw));
        foreach (var (name, sky) in Ascent.Skies)
        {
            Pictures.Add($"place/ascent/{name}", Picture.Recipe(c => Ascent.Draw(c, sky)));
        }

        Pictures.Add("place/summon/burst", Picture.Recipe(Heartwell.Burst));
        Chamber("grimoire", Tone.Violet, c => Worn.Book(c, Tone.Violet));
        Chamber("aura", Tone.Of("fff0b8", "ffa63a", "a8421f", "fff3c4"), c => Worn.Halo(c, Tone.Sap));
        Chamber("rune", Tone.Mint, c => Tokens.Runestone(c, Tone.Mint, 40006));
        Chamber("fullcostume", Tone.Rose, c => Wardrobe.Costume(c, Tone.Rose, 2));
        Chamber("title", Tone.Water, c => Wardrobe.Title(c, Tone.Water));
        for (var grade = 4; grade <= 8; grade++)
        {
            var own = grade;
            Pictures.Add($"shine/{own}", 240, 240, c => Shine(c, own));
        }

        foreach (var (name, draw) in ((string, Action<SKCanvas>)[])[("chances", Die), ("sieve", Sieve)])
        {
            Pictures.Add($"icon/{name}", new(100, 100, c => c.At(50, 50, .86f, () => draw(c))) { Bleed = 8 });
        }

        Pictures.Add("ui/pane", new(0, (c, r) => c.Fill(Shape.Board(r, 16, 2, .6f), SKColors.White)));
        Pictures.Add("ui/footlight", new(0, (c, r) =>
        {
            using var light = Ink.Down(r, SKColors.White.Fade(0), SKColors.White.Fade(.45f), SKColors.White.Fade(.9f));
            c.DrawRect(r, light);
        }));
    }

    private static void Chamber(string kind, Tone glow, Action<SKCanvas> thing) =>
        Pictures.Add($"place/summon/{kind}", Picture.Recipe(c => Heartwell.Chamber(c, glow, thing), -Heartwell.Above));

    /// <summary>The rarer a thing, the more rays stand around it.</summary>
    private static void Shine(SKCanvas c, int grade)
    {
        var tone = Tone.Grade[grade];
        c.Glow(120, 120, 118, tone.Base, .95f);
        c.Rays(120, 120, 118, grade * 2, tone.Light, .4f + (grade * .05f), .9f / grade);
        c.Glow(120, 120, 76, Hue.Cream, .5f);
    }

    /// <summary>Where a hero looks at himself: a stump before an opening in the tree.</summary>
    private static void Dressing(SKCanvas c, float middle)
    {
        Hollows.Hollow(c, middle, 296, 262, 276, 9);
        Hollows.Shaft(c, new(middle - 170, 0), new(middle + 90, 640), 330, .26f);
        Hollows.Stump(c, middle, 592, 1.01f);
        Hollows.Mushrooms(c, middle - 214, 694, .82f);
        Hollows.Mushrooms(c, middle + 214, 690, .72f);
        Hollows.Motes(c, new(middle - 170, 110, middle + 170, 560), 22, 4);
    }

    /// <summary>A funnel, the sign of a filter.</summary>
    private static void Sieve(SKCanvas c)
    {
        c.Body(Shape.Cut("-42,-36! 42,-36! 12,6! 12,40! -12,30! -12,6!"), Tone.Brass, 7, 5);
        c.Body(Shape.Oval(0, -36, 42, 9), Tone.Sap, 3, 4);
    }

    /// <summary>A die, the sign of chances.</summary>
    private static void Die(SKCanvas c)
    {
        c.Body(Shape.Cut("0,-46! 42,-24! 0,0! -42,-24!"), Tone.Cloth with { Base = Tone.Cloth.Light }, 5, 5);
        c.Body(Shape.Cut("-42,-24! 0,0! 0,48! -40,24!"), Tone.Cloth, 6, 5);
        c.Body(Shape.Cut("42,-24! 0,0! 0,48! 40,24!"), Tone.Cloth.Dim(.2f), 6, 5);
        foreach (var (x, y, high) in ((float, float, float)[])
            [(0, -23, .55f), (-30, -4, 1.2f), (-12, 30, 1.2f), (13, 12, 1.2f), (21, 12, 1.2f), (30, 12, 1.2f)])
        {
            c.Dot(x, y, 5.5f, 5.5f * high, Hue.Hex("a83a44"));
        }
    }
}
