namespace Velmora.Art;

using System;
using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>All figures of the game by name. Each is worked out when it is first asked for.</summary>
internal static class FigureCatalogue
{
    private const string Suffix = "_SkeletonData", BodyPrefix = "body_skin_";

    private static readonly int[] Tones = [0, 1, 2, 3];

    /// <summary>In the order in which each land counts its own: five that come in numbers, a strong one, and two bosses.</summary>
    private static readonly Func<string, Climate?, Rig>[] Kinds =
        [Mossling.Create, TwigRunner.Create, BarkBoar.Create, SporeWisp.Create, HollowFox.Create, Thornback.Create, RootMaw.Create, OldHeartwood.Create];

    /// <summary>All of a kind move alike, whatever their colours.</summary>
    private static readonly Lazy<Rig>[] Moving = Array.ConvertAll(Kinds, create => new Lazy<Rig>(() => create("moving", null)));

    private static readonly Dictionary<string, (int Kind, Func<Figure> Draw)> Creatures = Enumerable.Range(1, Grounds.Count)
        .SelectMany(world => Kinds.Select((create, i) => (Name: $"{200000 + (world * 1000) + i}", World: world, Kind: i, Create: create)))
        .ToDictionary(one => one.Name, one => (one.Kind, (Func<Figure>)(() => one.Create(one.Name, Climate.Of(one.World)).Figure)));

    private static readonly Dictionary<string, int> Pets = Companions.Ids.ToDictionary(FigureNames.Pet);

    public static void Add()
    {
        Assets.AddSource(Find);
        Assets.AddLabel("Character", () => Creatures.Keys);
        foreach (var (name, (_, draw)) in Creatures)
        {
            Portraits.Add(name, draw);
        }
    }

    /// <summary>Every weapon of the tables as it lies in the hand.</summary>
    public static void AddWeapons(IEnumerable<ItemSheet.Row> items)
    {
        foreach (var row in items.Where(row => row.ItemSubType == ItemSubType.Weapon))
        {
            Pictures.Add(FigureNames.WeaponInHand(row.Id), HeroArms.Picture(new(row.Grade, ItemPictures.AccentOf(row.ElementalType))));
        }
    }

    private static PuppetData? Find(string name)
    {
        if (Creatures.TryGetValue(name, out var creature))
        {
            return Moving[creature.Kind].Value.ToPuppet(creature.Draw());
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
            return HeroParts.Choose(part, choice => FigureNames.Costume(part, choice));
        }

        if (stem.StartsWith(BodyPrefix, StringComparison.Ordinal))
        {
            return int.TryParse(stem[BodyPrefix.Length..], out var body) ? Body(stem, body) : null;
        }

        return int.TryParse(stem, out var costume) && costume / 100000 == 401 ? HeroParts.Whole(Hero(costume)) : null;
    }

    /// <summary>The hero in an armour or a full costume, standing.</summary>
    public static Figure Hero(int id) => id / 100000 == 401 ? HeroParts.Dressed($"costume/{id}", Costume(id), id % HeroParts.Choices) : HeroParts.Dressed($"hero/{id}", Wear(id / 10000 % 10, id / 1000 % 10, 0), 0);

    private static HeroWear Wear(int grade, int make, int tone) => new(grade < 7 ? grade : 2 + (make % 5), make % 5, tone);

    /// <summary>A full costume is a whole other person: each has hair, ears and clothes that belong together.</summary>
    private static HeroWear Costume(int id) => new(1 + (id % 6), id / 2 % 5, id % Tones.Length);

    /// <summary>Armours are told by their digits: the fourth is the grade, the fifth the element. The seventh grade are pieces made to order.</summary>
    private static PuppetData Body(string name, int key)
    {
        var grade = key / 10000 % 10;
        return HeroParts.Body(name, Enumerable.Range(0, 10).SelectMany(make => Tones.Select(tone =>
            ($"{key + (make * 1000)}-{tone}", Wear(grade, make, tone)))));
    }
}
