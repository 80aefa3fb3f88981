namespace Velmora.Art;

using System;
using System.Globalization;
using SkiaSharp;
using Velmora.Engine;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>The pictures of all items, currencies and runes that the tables hold.</summary>
internal static class ItemPictures
{
    private const string Items = "UI/Icons/Item/", Currencies = "UI/Icons/FungibleAssetValue/";

    private static readonly Tone
        Normal = Tone.Of("d9cbb2"), Bone = Tone.Of("efe3cf"), Ash = Tone.Of("8d8297"), Honey = Tone.Sap, Broth = Tone.Of("c98a4f"),
        Mist = Tone.Of("a9c4dd"), Bark = Tone.Of("8f6750"), Glass = Tone.Of("c4f1ff", .7f), Gold = Tone.Of("ffc94d", .6f),
        Silver = Tone.Steel;

    /// <summary>Things that are not made by a rule.</summary>
    private static readonly Dictionary<int, (Thing Thing, Tone Accent)> Single = new()
    {
        [FigureNames.WalkingStick] = (Smithy.Stick, Tone.Leaf),
        [250101] = (Kitchen.Bowl, Broth), [250102] = (Provisions.Loaf, Honey), [250103] = (Kitchen.Pot, Tone.Earth),
        [250104] = (Kitchen.Pie, Tone.Water), [250105] = (Kitchen.Joint, Tone.Leaf), [250901] = (Kitchen.Cake, Tone.Sap),
        [250902] = (Kitchen.Dumpling, Tone.Rose), [250903] = (Kitchen.Bowl, Mist),
        [250904] = (Kitchen.Pie, Tone.Earth),
        [302001] = (Finds.Jar, Bone), [302002] = (Finds.Jar, Honey), [302003] = (Finds.Mushroom, Tone.Violet),
        [302004] = (Finds.Grain, Gold), [302005] = (Finds.Pepper, Tone.Ember), [302006] = (Finds.Berries, Tone.Water),
        [302007] = (Finds.Clam, Mist), [302008] = (Finds.Herb, Tone.Leaf),
        [305001] = (Tokens.Ember, Tone.Ember), [305002] = (Emblems.Coin, Tone.Violet), [305101] = (Tokens.Ribbon, Tone.Ember),
        [305102] = (Tokens.Bell, Tone.Steel),
        [305103] = (Finds.Clam, Tone.Mint), [305104] = (Finds.Knot, Tone.Sap),
        [306011] = (Finds.Tuft, Tone.Leaf), [306012] = (Finds.Plate, Bark), [306013] = (Finds.Amber, Tone.Sap),
        [306021] = (Matter.Dust, Tone.Violet), [306022] = (Finds.Coil, Tone.Leaf), [306023] = (Finds.Antler, Glass),
        [306031] = (Finds.Plate, Tone.Of("3a3448")), [306032] = (Finds.Chain, Tone.Iron), [306033] = (Matter.Ore, Tone.Violet),
        [306041] = (Matter.Feather, Tone.Of("5a5478")), [306042] = (Finds.Rivet, Tone.Brass), [306043] = (Finds.Seal, Tone.Sap),
        [306051] = (Finds.Splinters, Ash), [306052] = (Matter.Ore, Tone.Ember), [306053] = (Finds.Core, Tone.Ember),
        [306061] = (Finds.Horn, Bone), [306062] = (Finds.Splinters, Tone.Water), [306063] = (Finds.Bead, Glass),
        [306071] = (Finds.Skin, Tone.Of("4f7f9a")), [306072] = (Finds.Coil, Tone.Earth), [306073] = (Finds.Fog, Mist),
        [306081] = (Finds.Splinters, Bone), [306082] = (Finds.Candle, Tone.Cloth), [306083] = (Emblems.Coin, Silver),
        [306091] = (Finds.Coil, Tone.Moss), [306092] = (Finds.Seed, Tone.Earth), [306093] = (Finds.Drop, Tone.Water),
        [400000] = (Provisions.Hourglass, Tone.Sap), [500000] = (Provisions.Potion, Tone.Sap), [500001] = (Provisions.Potion, Tone.Violet),
        [600201] = (Matter.Dust, Tone.Sap), [600202] = (Matter.Dust, Tone.Rose), [600203] = (Matter.Dust, Tone.Leaf),
        [600206] = (Matter.Dust, Tone.Water), [800201] = (Matter.Dust, Silver), [600401] = (Provisions.Scroll, Tone.Violet),
        [600402] = (Tokens.Circle, Tone.Mint), [9999996] = (Finds.Drop, Tone.Sap), [9999997] = (Provisions.Hourglass, Tone.Sap),
        [9999998] = (Emblems.Crystal, Tone.Mint), [9999999] = (Emblems.Coin, Tone.Sap),
        [0] = (Provisions.Chest, Tone.Wine), [100000] = (Provisions.Chest, Tone.Wine),
    };

    /// <summary>Stands for items that nobody has drawn: the tables of a running network may know more than this program.</summary>
    private static readonly Action<SKCanvas> Undrawn = c => Provisions.Chest(c, Tone.Wine);

    /// <summary>What is cooked by kind, and what the five dishes of a kind taste of.</summary>
    private static readonly (Thing Dish, Tone[] Tastes)[] Dishes =
    [
        (Kitchen.Bowl, [Broth, Honey, Tone.Earth, Tone.Water, Tone.Leaf]),
        (Kitchen.Skewer, [Bone, Honey, Tone.Violet, Tone.Ember, Tone.Leaf]),
        (Kitchen.Biscuit, [Broth, Tone.Violet, Honey, Tone.Water, Ash]),
        (Kitchen.Bowl, [Honey, Tone.Leaf, Tone.Violet, Tone.Ember, Glass]),
        (Kitchen.Cup, [Broth, Honey, Tone.Violet, Tone.Water, Tone.Leaf]),
        (Kitchen.Bar, [Broth, Honey, Tone.Earth, Tone.Ember, Mist]),
    ];

    private static readonly Tone[] Furs =
        [Tone.Of("8a5a3c"), Tone.Of("e9783c"), Tone.Of("5a5470"), Tone.Of("e3c27a"), Tone.Of("b04a3c"), Tone.Of("d9c9ea")];

    private static readonly Tone[] Irises = [Tone.Of("8a5a3c"), Tone.Water, Tone.Leaf, Tone.Steel, Tone.Sap, Tone.Violet];

    /// <summary>What the hammers are made of, from the pebble to the heartwood.</summary>
    private static readonly Tone[] Heads =
    [
        Tone.Of("a39c92"), new Make(2, Normal).Stuff, Tone.Iron, Tone.Steel, new Make(4, Normal).Stuff, new Make(5, Normal).Stuff, Tone.Sap,
        new Make(6, Normal).Stuff,
    ];

    public static void Add(IEnumerable<ItemSheet.Row> items)
    {
        foreach (var row in items)
        {
            Add(Items + row.Id.ToString(CultureInfo.InvariantCulture), RecipeOf(row));
        }

        foreach (var id in (int[])[0, 100000, 9999996, 9999997, 9999998, 9999999])
        {
            Add(Items + id.ToString(CultureInfo.InvariantCulture), RecipeOf(id, ItemSubType.NormalMaterial, 1, Normal));
        }
    }

    /// <summary>The looks that a piece of one's own may take: five kinds of piece, each plain or with one of five adornments.</summary>
    public static void AddOwnPieces(IEnumerable<int> icons)
    {
        foreach (var icon in icons)
        {
            var kind = icon / 100000 % 10;
            var variant = icon % 10;
            Add(Items + icon.ToString(CultureInfo.InvariantCulture), c =>
            {
                Adornments.Behind(c, variant);

                // A coat would hide what is behind it.
                var size = kind == 2 && variant is 3 or 4 ? .8f : 1;
                c.At(50 * (1 - size), 62 * (1 - size), size, () => Equipment(kind, Make.Own(variant))(c));
                Adornments.Before(c, variant);
            });
        }
    }

    public static void AddRunes(IEnumerable<RuneSheet.Row> runes)
    {
        foreach (var rune in runes)
        {
            var accent = rune.Id switch
            {
                < 10010 => Tone.Ember,
                < 20000 => Tone.Water,
                < 30000 => Tone.Sap,
                < 40000 => Tone.Mint,
                _ => Tone.Grade[2 + rune.Id % 7],
            };
            Add(Currencies + rune.Ticker, c => Tokens.Runestone(c, accent, rune.Id));
        }

        Add(Currencies + "CRYSTAL", c => Emblems.Crystal(c, Tone.Mint));
        Add(Currencies + "QMZ", c => Emblems.Coin(c, Tone.Sap));
        Add(Currencies + "GARAGE", c => Provisions.Chest(c, Tone.Water));
    }

    public static void AddPets(IEnumerable<PetSheet.Row> pets)
    {
        foreach (var pet in pets)
        {
            Add(Currencies + pet.SoulStoneTicker, c => Tokens.Soulstone(c, Tone.Grade[Math.Clamp(pet.Grade + 1, 2, 9)]));
        }
    }

    public static Tone AccentOf(ElementalType element) => element switch
    {
        ElementalType.Fire => Tone.Ember,
        ElementalType.Water => Tone.Water,
        ElementalType.Land => Tone.Earth,
        ElementalType.Wind => Tone.Mint,
        _ => Normal,
    };

    public static bool IsDrawn(ItemSheet.Row row) => RecipeOf(row) != Undrawn;

    private static Action<SKCanvas> RecipeOf(ItemSheet.Row row) => row.ItemSubType == ItemSubType.Aura
        ? c => HeroAura.Icon(c, row.ElementalType, row.Grade)
        : RecipeOf(row.Id, row.ItemSubType, row.Grade, AccentOf(row.ElementalType));

    private static Action<SKCanvas> RecipeOf(int id, ItemSubType kind, int grade, Tone accent)
    {
        if (Single.TryGetValue(id, out var single))
        {
            return c => single.Thing(c, single.Accent);
        }

        var number = id % 100;
        return kind switch
        {
            ItemSubType.Weapon => Equipment(1, new(grade, accent)),
            ItemSubType.Armor => Equipment(2, new(grade, accent)),
            ItemSubType.Belt => Equipment(3, new(grade, accent)),
            ItemSubType.Necklace => Equipment(4, new(grade, accent)),
            ItemSubType.Ring => Equipment(5, new(grade, accent)),
            ItemSubType.Grimoire => c => Worn.Book(c, accent),
            ItemSubType.Food => Meal(Dishes[Math.Clamp(id / 100 % 10, 1, 6) - 1], Math.Clamp(id % 10, 1, 5) - 1),
            ItemSubType.EquipmentMaterial => Blank(id / 100 % 10, new(id % 10, accent)),
            ItemSubType.FullCostume => c => PortraitPictures.Doll(c, Costumes.Draw(id)),
            ItemSubType.HairCostume => c => Wardrobe.Hair(c, Furs[(number + 5) % 6], (number + 5) % 6),
            ItemSubType.EarCostume => c => Wardrobe.Ears(c, Furs[(number + 5) % 6], (number + 5) % 6),
            ItemSubType.EyeCostume => c => Wardrobe.Eye(c, Irises[(number + 5) % 6]),
            ItemSubType.TailCostume => c => Wardrobe.Tail(c, Furs[(number + 5) % 6], (number + 5) % 6),
            ItemSubType.Title => c => Wardrobe.Title(c, Tone.Grade[Math.Clamp(grade, 1, 9)]),
            _ when id / 100 == 6003 => c => Arms.Hammer(
                c, Tone.Grade[Math.Clamp(number, 1, 9)], Heads[Math.Clamp(number, 1, Heads.Length) - 1]),
            _ when id / 100 == 7000 => c => Tokens.Medal(c, Tone.Grade[Math.Clamp(number + 1, 1, 9)]),
            _ => Undrawn,
        };
    }

    private static Action<SKCanvas> Meal((Thing Dish, Tone[] Tastes) kind, int taste) => c => kind.Dish(c, kind.Tastes[taste]);

    private static Action<SKCanvas> Equipment(int kind, Make make) => kind switch
    {
        1 => c => Smithy.Sword(c, make),
        2 => c => Smithy.Mail(c, make),
        3 => c => Smithy.Belt(c, make),
        4 => c => Smithy.Amulet(c, make),
        _ => c => Smithy.Ring(c, make),
    };

    private static Action<SKCanvas> Blank(int kind, Make make) => kind switch
    {
        1 => c => Blanks.Blade(c, make),
        2 => c => Blanks.Plate(c, make),
        3 => c => Blanks.Strap(c, make),
        4 => c => Blanks.Links(c, make),
        _ => c => Blanks.Band(c, make),
    };

    private static void Add(string name, Action<SKCanvas> draw) => Pictures.Add(name, new(100, 100, draw) { Bleed = 6 });
}
