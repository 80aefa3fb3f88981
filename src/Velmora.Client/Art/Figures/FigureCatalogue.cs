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

    private static readonly Dictionary<string, Func<Rig>> Creatures = new()
    {
        ["201000"] = Mossling.Create, ["201001"] = TwigRunner.Create, ["201002"] = BarkBoar.Create, ["201003"] = SporeWisp.Create,
        ["201004"] = HollowFox.Create, ["201005"] = Thornback.Create, ["201006"] = RootMaw.Create, ["201007"] = OldHeartwood.Create,
    };

    private static readonly Dictionary<string, int> Pets = LanternSnail.Ids.ToDictionary(FigureNames.Pet);

    public static void Add()
    {
        Assets.AddSource(Find);
        Assets.AddLabel("Character", () => Creatures.Keys);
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
            return creature().ToPuppet();
        }

        if (Pets.TryGetValue(name, out var pet))
        {
            return LanternSnail.Create(pet).ToPuppet();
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

        return stem.StartsWith(BodyPrefix, StringComparison.Ordinal) && int.TryParse(stem[BodyPrefix.Length..], out var body) ? Body(stem, body) : null;
    }

    /// <summary>Armours are told by their digits: the fourth is the grade, the fifth the element. The seventh grade are pieces made to order.</summary>
    private static PuppetData Body(string name, int key)
    {
        var grade = key / 10000 % 10;
        return HeroParts.Body(name, Enumerable.Range(0, 10).SelectMany(make => Tones.Select(tone =>
            ($"{key + (make * 1000)}-{tone}", new HeroWear(grade < 7 ? grade : 2 + (make % 5), make % 5, tone)))));
    }
}
