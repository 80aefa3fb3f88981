namespace Velmora.Art;

using System;
using System.Globalization;
using Velmora.Engine;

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

    public static void Add()
    {
        Assets.AddSource(Find);
        Assets.AddLabel("Character", () => Creatures.Keys);
        Pictures.AddFamily("Character/PlayerSkeletonTexture/Weapon/", id => HeroArms.Picture(int.Parse(id, CultureInfo.InvariantCulture)));
    }

    private static PuppetData? Find(string name)
    {
        if (Creatures.TryGetValue(name, out var creature))
        {
            return creature().ToPuppet();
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

    /// <summary>Armours are told by their digits: 10 2, the grade, the element, and three more for special makes.</summary>
    private static PuppetData Body(string name, int key)
    {
        var cut = key / 10000 % 10;
        return HeroParts.Body(name, Enumerable.Range(0, 10).SelectMany(element => Tones.Select(tone =>
            ($"{key + (element * 1000)}-{tone}", new HeroWear(cut, element % 5, tone)))));
    }
}
