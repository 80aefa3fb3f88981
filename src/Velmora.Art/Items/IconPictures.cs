namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Icons by name: things in their usual colour, and the signs on round buttons.</summary>
internal static class IconPictures
{
    private const int Elements = 5;

    private static readonly (string Name, Thing Thing, Tone Accent)[] Things =
    [
        ("heart", Emblems.Heart, Tone.Rose), ("strike", Arms.Sword, Tone.Sap), ("guard", Emblems.Shield, Tone.Water),
        ("shelter", Emblems.Shield, Tone.Leaf),
        ("fury", Emblems.Burst, Tone.Ember), ("aim", Emblems.Target, Tone.Rose), ("speed", Matter.Feather, Tone.Mint),
        ("power", Emblems.Burst, Tone.Sap), ("coin", Emblems.Coin, Tone.Sap),
        ("crystal", Emblems.Crystal, Tone.Mint), ("hourglass", Provisions.Hourglass, Tone.Sap), ("chest", Provisions.Chest, Tone.Ember),
        ("weapon", Arms.Sword, Tone.Sap), ("armor", Worn.Mail, Tone.Water), ("belt", Worn.Belt, Tone.Leaf),
        ("necklace", Worn.Amulet, Tone.Sap), ("ring", Worn.Ring, Tone.Rose), ("aura", Worn.Halo, Tone.Sap),
        ("grimoire", Worn.Book, Tone.Violet), ("food", Provisions.Potion, Tone.Sap),
        ("material", Matter.Ore, Tone.Water), ("hammer", Arms.Hammer, Tone.Sap), ("dust", Matter.Dust, Tone.Sap),
        ("amber", Matter.Amber, Tone.Sap), ("log", Matter.Log, Tone.Leaf), ("sabre", Arms.Sabre, Tone.Ember),
        ("loaf", Provisions.Loaf, Tone.Leaf), ("spool", Matter.Spool, Tone.Violet),
        ("scroll", Provisions.Scroll, Tone.Water), ("spark", Matter.SparkStone, Tone.Water),
    ];

    private static readonly (string Name, Action<SKCanvas> Draw)[] Signs =
    [
        ("hero", Icons.Helmet), ("bag", Icons.Bag), ("workshop", Icons.Anvil), ("summon", Icons.Seed),
        ("quests", Icons.Scroll), ("arena", Icons.Crest),
        ("mail", Icons.Letter), ("menu", Icons.Menu), ("back", Icons.Back), ("down", c => c.At(0, 0, 1, () => Icons.Back(c), turn: -90)),
        ("battle", Icons.Swords), ("sap", Icons.Drop),
        ("star", Icons.GoldStar), ("star/skill", Icons.SkillStar), ("star/empty", Icons.EmptyStar),
        ("check", Icons.Check), ("boss", Icons.Boss), ("door", Icons.Door),
        ("clock", MenuIcons.Clock), ("album", MenuIcons.Album), ("paw", MenuIcons.Paw), ("acorn", MenuIcons.Acorn),
        ("pass", MenuIcons.Pass), ("lantern", MenuIcons.Lantern),
        ("gift", MenuIcons.Gift), ("twins", MenuIcons.Twins), ("cup", MenuIcons.Cup), ("talk", MenuIcons.Talk), ("gear", MenuIcons.Gear),
        ("horn", MenuIcons.Horn), ("masks", MenuIcons.Masks), ("tree", MenuIcons.Tree),
        ("code", MenuIcons.Code), ("key", MenuIcons.Key), ("plus", MenuIcons.Plus), ("cross", MenuIcons.Cross),
        ("next", c => c.At(0, 0, 1, () => Icons.Back(c), turn: 180)), ("copy", MenuIcons.Copy), ("minus", MenuIcons.Minus),
        ("help", MenuIcons.Help), ("again", MenuIcons.Again), ("lens", MenuIcons.Lens),
        ("mute", MenuIcons.Mute), ("frame", MenuIcons.Frame),
        ("ear", MenuIcons.Ear), ("tail", MenuIcons.Tail), ("hair", MenuIcons.Hair), ("eye", MenuIcons.Eye),
        .. Enumerable.Range(0, SavingsSigns.Levels + 1).Select(level =>
            ($"savings/{level}", (Action<SKCanvas>)(c => SavingsSigns.Draw(c, level)))),
    ];

    /// <summary>Elements, effects on fighters, kinds of mail and of reminders: a sign in a round.</summary>
    private static readonly (string Name, Thing Thing, Tone Accent, Tone Ground)[] Rounds =
    [
        ("ElementalType/icon_element_normal", (c, tone) => new Bench(c).Part(Shape.Star(50, 50, 46, 20, 4), tone), Tone.Cloth, Tone.Iron),
        ("ElementalType/icon_elemental_fire", Tokens.Ember, Tone.Ember, Tone.Wine),
        ("ElementalType/icon_elemental_water", Finds.Drop, Tone.Water, Tone.Water),
        ("ElementalType/icon_elemental_land", Matter.Ore, Tone.Earth, Tone.Earth),
        ("ElementalType/icon_elemental_wind", Matter.Feather, Tone.Mint, Tone.Moss),
        ("Buff/icon_buff_HP", Emblems.Heart, Tone.Rose, Tone.Plum), ("Buff/icon_buff_ATK", Arms.Sword, Tone.Sap, Tone.Plum),
        ("Buff/icon_buff_DEF", Emblems.Shield, Tone.Water, Tone.Plum),
        ("Buff/icon_buff_CRI", Emblems.Burst, Tone.Ember, Tone.Plum), ("Buff/icon_buff_HIT", Emblems.Target, Tone.Rose, Tone.Plum),
        ("Buff/icon_buff_SPD", Matter.Feather, Tone.Mint, Tone.Plum),
        ("Buff/icon_buff_DRV", Emblems.Shield, Tone.Earth, Tone.Plum), ("Buff/icon_buff_DRR", Emblems.Shield, Tone.Leaf, Tone.Plum),
        ("Buff/icon_buff_CDMG", Emblems.Burst, Tone.Rose, Tone.Plum),
        ("Buff/icon_buff_ArmorPenetration", Arms.Sabre, Tone.Ember, Tone.Plum),
        ("Buff/icon_buff_Thorn", Finds.Splinters, Tone.Leaf, Tone.Plum),
        ("Buff/icon_buff_resurrection", Emblems.Heart, Tone.Sap, Tone.Plum),
        ("Buff/icon_buff_Bleed", Finds.Drop, Tone.Rose, Tone.Wine),
        ("Buff/icon_buff_Stun", (c, tone) => new Bench(c).Part(Shape.Star(50, 50, 48, 22, 5), tone), Tone.Sap, Tone.Wine),
        ("Buff/icon_buff_Vampiric", Emblems.Heart, Tone.Wine, Tone.Plum), ("Buff/icon_buff_Focus", Emblems.Target, Tone.Mint, Tone.Plum),
        ("Buff/icon_buff_Dispel", Tokens.Circle, Tone.Mint, Tone.Plum),
        ("Buff/icon_buff_IceShield", Emblems.Crystal, Tone.Water, Tone.Plum),
        ("Buff/icon_buff_FrostBite", Finds.Splinters, Tone.Water, Tone.Wine),
        ("Mail/icon_mail_workshop", Arms.Hammer, Tone.Sap, Tone.Plum), ("Mail/icon_mail_auction", Emblems.Coin, Tone.Sap, Tone.Plum),
        ("Mail/icon_mail_system", Provisions.Scroll, Tone.Wine, Tone.Plum),
        ("Mail/icon_mail_grind", Matter.Dust, Tone.Steel, Tone.Plum), ("Mail/icon_mail_custom_craft", Worn.Book, Tone.Violet, Tone.Plum),
        ("Mail/icon_mail_worldBoss", Emblems.Burst, Tone.Ember, Tone.Plum),
        ("Mail/icon_mail_unlockCondition", Provisions.Chest, Tone.Sap, Tone.Plum),
        ("Push/Reward", Sign(MenuIcons.Gift), Tone.Sap, Tone.Plum), ("Push/Arena", Sign(Icons.Crest), Tone.Sap, Tone.Plum),
        ("Push/Worldboss", Sign(Icons.Boss), Tone.Sap, Tone.Plum), ("Push/PatrolReward", Sign(MenuIcons.Paw), Tone.Sap, Tone.Plum),
        ("Push/AdventureBoss", Emblems.Target, Tone.Rose, Tone.Plum),
    ];

    public static IEnumerable<string> RoundNames => Rounds.Select(round => "UI/Icons/" + round.Name);

    private static Thing Sign(Action<SKCanvas> draw) => (c, _) => c.At(50, 50, 1, () => draw(c));

    public static void Add()
    {
        foreach (var (i, (name, thing, accent, ground)) in Rounds.Index())
        {
            PictureRecipe recipe = new(100, 100, c =>
            {
                Knobs.Medallion(c, new(4, 4, 96, 96), ground);
                c.Put(thing, accent, 22, 22, 56);
            }) { Bleed = new(4, 4, 4, 16) };
            Pictures.Add("UI/Icons/" + name, recipe);
            if (name.StartsWith("Buff/", StringComparison.Ordinal))
            {
                Pictures.Add($"UI/Icons/{name}_minus", new(100, 100, c =>
                {
                    Knobs.Medallion(c, new(4, 4, 96, 96), Tone.Wine);
                    c.Put(thing, accent.Dim(.3f), 22, 22, 56);
                    new Bench(c).Part("6,4! 30,4! 30,24! 42,24! 18,50! -6,24! 6,24!", Tone.Ember, 4);
                }) { Bleed = new(14, 6, 4, 16) });
                Pictures.Add($"UI/Icons/{name}_plus", new(100, 100, c =>
                {
                    Knobs.Medallion(c, new(4, 4, 96, 96), ground);
                    c.Put(thing, accent, 22, 22, 56);
                    new Bench(c).Part("6,50! 30,50! 30,30! 42,30! 18,4! -6,30! 6,30!", Tone.Leaf, 4);
                }) { Bleed = new(14, 6, 4, 16) });
            }

            if (i < Elements)
            {
                Pictures.Add($"icon_Element_{i}", recipe); // as texts call it
            }
        }

        // What a single piece has besides its main value: a star for stats, a bolt for a skill. Cream is read on every grade.
        var cream = Tone.Of("fff6df", "fff1cf", "e2c48e", "ffffff");
        Pictures.Add("mark", new(50, 50, c => c.Body(Shape.Star(25, 26, 24, 11.5f, 5), cream, 4, 5)) { Bleed = 4 });
        Pictures.Add(
            "mark/skill", new(50, 50, c => c.Body(Shape.Cut("29,0! 6,28! 21,28! 16,50! 44,19! 28,19!"), cream, 4, 5)) { Bleed = 4 });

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
