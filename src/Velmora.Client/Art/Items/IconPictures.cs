namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Icons by name: things in their usual colour, and the signs on round buttons.</summary>
internal static class IconPictures
{
    private static readonly (string Name, Thing Thing, Tone Accent)[] Things =
    [
        ("heart", Emblems.Heart, Tone.Rose), ("strike", Arms.Sword, Tone.Sap), ("guard", Emblems.Shield, Tone.Water), ("fury", Emblems.Burst, Tone.Ember),
        ("aim", Emblems.Target, Tone.Rose), ("speed", Matter.Feather, Tone.Mint), ("power", Emblems.Burst, Tone.Sap), ("coin", Emblems.Coin, Tone.Sap),
        ("crystal", Emblems.Crystal, Tone.Mint), ("hourglass", Provisions.Hourglass, Tone.Sap), ("chest", Provisions.Chest, Tone.Ember),
        ("weapon", Arms.Sword, Tone.Sap), ("armor", Worn.Mail, Tone.Water), ("belt", Worn.Belt, Tone.Leaf), ("necklace", Worn.Amulet, Tone.Sap),
        ("ring", Worn.Ring, Tone.Rose), ("aura", Worn.Halo, Tone.Sap), ("grimoire", Worn.Book, Tone.Violet), ("food", Provisions.Potion, Tone.Rose),
        ("material", Matter.Ore, Tone.Water), ("hammer", Arms.Hammer, Tone.Sap), ("dust", Matter.Dust, Tone.Sap), ("amber", Matter.Amber, Tone.Sap),
        ("log", Matter.Log, Tone.Leaf), ("sabre", Arms.Sabre, Tone.Ember), ("loaf", Provisions.Loaf, Tone.Leaf), ("spool", Matter.Spool, Tone.Violet),
        ("scroll", Provisions.Scroll, Tone.Water), ("spark", Matter.SparkStone, Tone.Water),
    ];

    private static readonly (string Name, Action<SKCanvas> Draw)[] Signs =
    [
        ("hero", Icons.Helmet), ("bag", Icons.Bag), ("workshop", Icons.Anvil), ("summon", Icons.Seed), ("quests", Icons.Scroll), ("arena", Icons.Crest),
        ("mail", Icons.Letter), ("menu", Icons.Menu), ("back", Icons.Back), ("battle", Icons.Swords), ("sap", Icons.Drop), ("lock", Icons.Lock),
        ("star", Icons.GoldStar), ("star/empty", Icons.EmptyStar),
    ];

    public static void Add()
    {
        foreach (var (name, thing, accent) in Things)
        {
            Pictures.Add($"icon/{name}", new(100, 100, c => thing(c, accent)) { Bleed = 4 });
        }

        foreach (var (name, draw) in Signs)
        {
            Pictures.Add($"icon/{name}", new(100, 100, c => c.At(50, 50, 0.86f, () => draw(c))) { Bleed = 8 });
        }
    }
}
