namespace Velmora.Art;

using System;
using Velmora.Engine;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>All figures of the game by name. Each is worked out when it is first asked for.</summary>
internal static class FigureCatalogue
{
    private const string Suffix = "_SkeletonData", BodyPrefix = "body_skin_";

    private static readonly int[] Tones = [0, 1, 2, 3];

    /// <summary>
    /// Who lives in each land, in the order in which it counts its own: five that come in numbers, a strong one, and two bosses.
    /// </summary>
    private static readonly Func<string, Rig>[][] Natives =
    [
        [
            Mossling.Create, TwigRunner.Create, BarkBoar.Create, SporeWisp.Create, HollowFox.Create, Thornback.Create,
            RootMaw.Create, OldHeartwood.Create,
        ],
        [
            GleamMoth.Create, ReedDancer.Create, HornedHare.Create, BellSprite.Create, DewArcher.Create, GlassStag.Create,
            NoonPiper.Create, QueenOfPollen.Create,
        ],
        [
            LampMole.Create, PickImp.Create, OreBeetle.Create, SootBat.Create, ChainGhost.Create, GravelTroll.Create,
            BellowsKeeper.Create, BlindSmith.Create,
        ],
        [
            HallGuard.Create, BrassRaven.Create, ShieldRam.Create, TorchSquire.Create, GateHound.Create, OathKnight.Create,
            BrokenHerald.Create, EmptyThrone.Create,
        ],
        [
            CinderPup.Create, AshCrab.Create, FlareNewt.Create, CoalOx.Create, SmokeDjinn.Create, SlagGiant.Create,
            KilnMother.Create, BurningSleeper.Create,
        ],
        [
            FrostGoat.Create, SnowLynx.Create, IceCarver.Create, SleetOwl.Create, CliffOgre.Create, HailBrute.Create,
            AvalancheTwin.Create, IceFather.Create,
        ],
        [
            FogEel.Create, MistCrane.Create, DrownedOar.Create, SaltWitch.Create, PaleSeal.Create, WreckGolem.Create,
            TideWarden.Create, MotherOfMist.Create,
        ],
        [
            BoneWren.Create, GraveHare.Create, CandleMonk.Create, SilentBride.Create, LostSoldier.Create, BoneCart.Create,
            TollKeeper.Create, LastGardener.Create,
        ],
        [
            VineCat.Create, SeedKnight.Create, FruitBat.Create, OrchardBear.Create, RainSinger.Create, StoneBull.Create,
            HarvestMask.Create, FirstSeed.Create,
        ],
    ];

    private static readonly Dictionary<string, Func<Rig>> Creatures = Natives
        .SelectMany((land, i) => land.Select((create, kind) => (Name: $"{201000 + (i * 1000) + kind}", Create: create)))
        .ToDictionary(one => one.Name, one => (Func<Rig>)(() => one.Create(one.Name)));

    /// <summary>World bosses, who come back five times and show it.</summary>
    private static readonly Dictionary<string, (Func<string, Rig> Create, Func<string, int, Figure> Draw, string[] Scarred)> Bosses = new()
    {
        ["210001"] = (WolfOfFire.Create, WolfOfFire.Draw, WolfOfFire.Scarred),
        ["210002"] = (HeronOfStorms.Create, HeronOfStorms.Draw, HeronOfStorms.Scarred),
    };

    /// <summary>The first digits of coats made to one's own drawing.</summary>
    private const int OwnCoats = 13201;

    private static readonly Dictionary<string, Func<string, Rig>> Visitors = new()
    {
        [FigureNames.Visitor("smith")] = SmithAtWork.Create, [FigureNames.Visitor("merchant")] = MerchantAtWork.Create,
        [FigureNames.Visitor("miller")] = Miller.Create, [FigureNames.Visitor("melter")] = Melter.Create,
        [FigureNames.Visitor("narwhal")] = Narwhal.Create, [FigureNames.Basket] = Companions.Basket,
    };

    private static readonly Dictionary<string, int> Pets = Companions.Ids.ToDictionary(FigureNames.Pet);

    public static void Add()
    {
        Assets.AddSource(Find);
        Assets.AddLabel("Character", () => Creatures.Keys);
        PortraitPictures.AddFolk();
        HeroAura.AddGlories();
        AddChoices();
        foreach (var (name, (_, draw, _)) in Bosses)
        {
            PortraitPictures.Add(name, () => draw(name, 0));
        }

        foreach (var (name, create) in Creatures)
        {
            PortraitPictures.Add(name, () => create().Figure);
        }
    }

    /// <summary>What a new hero can have on his head and behind him, each by itself.</summary>
    private static void AddChoices()
    {
        foreach (var (name, pieces) in ((string, (string, string)[])[])
        [
            ("ear", [("ear", "ear_L")]), ("tail", [("tail", "tail")]), ("hair", [("hair_back", "hair_back"), ("hair_front", "fringe")]),
        ])
        {
            for (var i = 0; i < HeroDyes.Choices; i++)
            {
                var choice = i;
                Pictures.Add(FigureNames.Choice(name, i), 100, 100, c => PortraitPictures.Doll(c, HeroParts.Alone(choice, pieces)));
            }
        }
    }

    /// <summary>Every weapon of the tables as it lies in the hand, and every aura, in all their lights.</summary>
    public static void AddGear(IEnumerable<ItemSheet.Row> items)
    {
        foreach (var row in items.Where(row => row.ItemSubType == ItemSubType.Weapon))
        {
            var accent = ItemPictures.AccentOf(row.ElementalType);
            var shine = row.ElementalType == ElementalType.Normal ? Tone.Sap : accent;
            for (var light = 0; light <= 3; light++)
            {
                Pictures.Add(FigureNames.WeaponInHand(row.Id, light), HeroArms.Picture(
                    new(row.Id == FigureNames.WalkingStick ? 0 : row.Grade, accent), shine, light));
            }
        }

        foreach (var row in items.Where(row => row.ItemSubType == ItemSubType.Aura))
        {
            for (var power = 0; power <= 2; power++)
            {
                Pictures.Add(FigureNames.Aura(row.Id, power), HeroAura.Picture(row.ElementalType, row.Grade, power));
            }
        }
    }

    /// <summary>Adds the blades that players design, in all their lights.</summary>
    public static void AddOwnBlades(IEnumerable<int> icons)
    {
        foreach (var icon in icons.Where(icon => icon / 100000 == 131))
        {
            for (var light = 0; light <= 3; light++)
            {
                Pictures.Add(FigureNames.WeaponInHand(icon, light), HeroArms.Picture(Make.Own(icon % 10), Tone.Sap, light, icon % 10));
            }
        }
    }

    private static PuppetData? Find(string name)
    {
        if (Creatures.TryGetValue(name, out var create))
        {
            return create().ToPuppet();
        }

        if (Bosses.TryGetValue(name, out var boss))
        {
            return boss.Create(name).ToPuppet(lost => boss.Draw(name, lost), boss.Scarred);
        }

        if (Visitors.TryGetValue(name, out var visitor))
        {
            return visitor(name).ToPuppet();
        }

        if (Pets.TryGetValue(name, out var pet))
        {
            return Companions.Create(pet).ToPuppet();
        }

        if (!name.EndsWith(Suffix, StringComparison.Ordinal))
        {
            return null;
        }

        var stem = name[..^Suffix.Length];
        if (stem.StartsWith("avatar_", StringComparison.Ordinal))
        {
            var part = stem["avatar_".Length..];
            return HeroOrnaments.Parts.Contains(part)
                ? HeroParts.Ornament(part)
                : HeroParts.Choose(part, choice => FigureNames.Costume(part, choice));
        }

        if (stem.StartsWith(BodyPrefix, StringComparison.Ordinal))
        {
            return int.TryParse(stem[BodyPrefix.Length..], out var body) ? Body(stem, body) : null;
        }

        return int.TryParse(stem, out var costume) && costume / 100000 == 401 ? HeroParts.Whole(Hero(costume)) : null;
    }

    /// <summary>The hero in an armour or a full costume, standing.</summary>
    public static Figure Hero(int id) => Hero(new HeroLook(id));

    /// <summary>The hero with the hair, ears, eyes and tail that were chosen. A full costume has its own.</summary>
    public static Figure Hero(HeroLook look)
    {
        var id = look.Armour;
        return id / 100000 == 401 ? Costumes.Draw(id) : HeroParts.Dressed($"hero/{id}/{look.Face}", Wear(id, look.Skin), look);
    }

    /// <summary>
    /// Armours are told by their digits: the fourth is the grade, the fifth the element. The seventh grade are pieces made to order.
    /// </summary>
    private static Action<Figure, string> Wear(int id, int tone)
    {
        var grade = id / 10000 % 10;
        var make = id / 1000 % 10;
        return id / 1000 == OwnCoats
            ? new OwnWear(id % 10, tone).Put
            : new HeroWear(grade < 7 ? grade : 2 + (make % 5), make % 5, tone).Put;
    }

    private static PuppetData Body(string name, int key) => HeroParts.Body(
        name, Enumerable.Range(0, 10)
            .Select(make => key + (make * 1000))
            .SelectMany(armour => Tones.Select(tone => ($"{armour}-{tone}", Wear(armour, tone)))));
}
