namespace Velmora.Tools.Gallery;

using Velmora.UI;

/// <summary>The painted things of the contests, as they were drawn.</summary>
internal static class ContestArtPage
{
    public static IEnumerable<Page> All =>
    [
        .. new[] { "arena", "arena/duel", "boss/210001", "tower" }.Select(place => new Page(
            "contest-" + place.Replace('/', '-'), () => Stage.Draw(page => Stand(page, place), ground: "place/" + place))),
        new("contest-signs", () => Stage.Draw(Signs)),
    ];

    private static void Stand(Box page, string place)
    {
        if (place.StartsWith("boss/", StringComparison.Ordinal))
        {
            page.Image(At.Center(764, 658, 0, 20), place);
        }

        for (var i = 0; i < 4 && place == "tower"; i++)
        {
            page.Image(At.Bottom((i * 170) - 40, 425, 170), i < 2 ? "tower/awake" : "tower/asleep");
        }
    }

    private static void Signs(Box page)
    {
        string[] standards = ["standard/rest", "standard/season", "standard/final"];
        for (var i = 0; i < standards.Length; i++)
        {
            page.Image(At.TopLeft(40 + (i * 220), 30, 200, 280), standards[i]);
        }

        for (var i = 0; i < 5; i++)
        {
            page.Image(At.TopLeft(40 + (i * 180), 340, 170, 170), $"grade/{"SABCD"[i]}");
        }

        string[] small =
        [
            "place/medal/1", "place/medal/2", "place/medal/3", "contest/medal", "contest/courage", "contest/clan",
            "contest/again", "contest/wanted",
        ];
        for (var i = 0; i < small.Length; i++)
        {
            page.Image(At.TopLeft(40 + (i * 100), 530, 84, 84), small[i]);
        }
    }
}
