namespace Velmora.Tools.Gallery;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;

/// <summary>Parts in states that are rarely seen together, and some that no window has.</summary>
internal static class PartPages
{
    private static readonly string[] Best = ["Hazel", "Wren", "Bramble", "Oakley", "Sorrel", "Linnet"];

    public static IEnumerable<Page> All =>
    [
        new("arena-parts", () => Stage.Draw(Arena, ground: "place/arena")),
        new("arena-clans", () => Stage.Draw(Clans, ground: "place/arena")),
        new("magic-companions", () => Theatre.Draw(Companions)),
        new("rank-experience", () => Stage.Draw(Experience, hero: Hero.Played)),
        new("town-skills", () => Stage.Draw(_ => { }, Skills)),
        .. ShippedTables.All.WorldSheet.Values.Take(9).Select((land, i) => Page.Of(new(
            $"place-map-{i + 1}", Hero.Played, _ => Widget.Find<WorldMap>().Show(land.Id, land.StageBegin)))),
        new("workshop-recipes", () => Stage.Draw(Recipes, hero: Hero.Played)),
    ];

    /// <summary>How a hero stands, his tickets, and the seals of the calendar.</summary>
    private static void Arena(Box page)
    {
        ArenaBoardSO sample = new();
        page.ArenaBillboard(At.Center(330, 210, 0, 70))
            .SetData(sample.SeasonText, sample.Rank, sample.WinCount, sample.LoseCount, sample.CP, sample.Rating);
        page.ArenaTickets(At.Center(300, 44, 0, -70)).UpdateSliderAndText(new(3, 5, 460, 1200));
        var seals = page.Row(At.Center(500, 80, 0, -150), 22);
        seals.SeasonEmblem(At.Size(48, 48)).SetData(12, isNormal: true);
        seals.SeasonEmblem(At.Size(48, 48)).SetData(13, isNormal: false);
        seals.ChampionshipEmblem(At.Size(64, 64)).SetData(3, isNormal: true);
        seals.ChampionshipEmblem(At.Size(64, 64)).SetData(4, isNormal: false);
        seals.OffseasonEmblem(At.Size(48, 48));
    }

    private static void Clans(Box page)
    {
        var board = page.Panel(At.Center(600, 520, 0, -16));
        foreach (var (i, clan) in ((string[])["Night Foxes", "Root Wardens", "Lantern Guild", "The Old Oars", "Mist Walkers"]).Index())
        {
            var line = board.ClanRank(At.Across(36 + (i * 75), 69, 24, 24), isMine: i == 4);
            line.ClanName.Text = clan;
            line.ClanScore.Text = $"{48 - i},210";
            line.ClanIcon.Enabled = false;
            line.RankImage.Place = i + 1;
        }
    }

    private static void Companions()
    {
        var pets = ShippedTables.All.PetSheet;
        var distance = 9f / (pets.Count - 1);
        foreach (var (i, id) in pets.Keys.Index())
        {
            var figure = Assets.Load<PuppetData>(FigureNames.Pet(id))
                ?? throw new InvalidOperationException($"There is no figure \"{FigureNames.Pet(id)}\".");
            Puppet pet = new() { Data = figure };
            pet.Tracks.Set(0, "Idle", true);
            Theatre.Put(new("Pet", pet), -4.7f + (i * distance), -1.2f, 0.48f * distance);
        }
    }

    private static void Experience(Box page)
    {
        var record = (Dictionary)new RankingInfo(States.Instance.CurrentAvatarState!).Serialize();
        page.RankingRewards(Px.At(820, 60, 400, 150));
        page.Panel(Px.At(60, 60, 700, 460)).ExpRanks(At.Fill(22)).UpdateData(Best.Select((hero, i) => new ExpRankCell.ViewModel(
            i + 1, new(record
                .SetItem("avatarAddress", new Address(new byte[20]).Serialize())
                .SetItem("avatarName", hero)
                .SetItem("armorId", (10200000 + (i * 10000)).Serialize())
                .SetItem("level", (212 - i).Serialize())
                .SetItem("exp", (4_812_000L - (i * 71_300)).Serialize())))));
    }

    /// <summary>Skills that raise, lower and both, and one that puts the hero into another state.</summary>
    private static void Skills(TestHost host)
    {
        Box page = new(host.Find("Page/Frame"));
        foreach (var (i, (skill, power)) in (((int, long)[])[(210002, 12), (220002, 0), (230003, 0), (100001, 2460)]).Index())
        {
            var sign = page.Image(Px.At(180 + (i % 2 * 560), 260 + (i / 2 * 260), 52, 52), "icon/spark");
            page.Tooltip().PointAt(sign.Rect, TableSheets.Instance.SkillSheet[skill], (20, 25), (power, power), (0, 0), StatType.ATK);
        }
    }

    /// <summary>Recipes that the hero has reached, the next ones, and a meal.</summary>
    private static void Recipes(Box page)
    {
        var tables = TableSheets.Instance;
        var near = tables.EquipmentItemRecipeSheet.Values.OrderBy(recipe => recipe.UnlockStage)
            .Where(recipe => recipe.UnlockStage > States.Instance.LastClearedStage - 10).Take(5).ToArray();
        foreach (var (i, recipe) in near.Index())
        {
            page.RecipeCard(At.TopLeft(40 + (i % 3 * 290), 50 + (i / 3 * 130))).Set(recipe, hasNotification: i == 0, isFirstOpen: i == 1);
        }

        page.RecipeCard(At.TopLeft(620, 180)).Set(tables.ConsumableItemRecipeSheet.First!);
        page.RecipeRow(At.TopLeft(40, 340), 5).Show(1, near);
    }
}
