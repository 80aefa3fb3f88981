namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

internal static class ArenaSamples
{
    public static IEnumerable<Page> All =>
    [
        new("arena-parts", () => Stage.Draw(Parts, ground: "place/arena")),
        new("arena-clans", () => Stage.Draw(Clans, ground: "place/arena")),
    ];

    /// <summary>Signs that no window has: how a hero stands, his tickets, and the seals of the calendar.</summary>
    private static void Parts(Box page)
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
        board.Banner(width: 210).Label.Text = "Clans";
        (string Name, string Score)[] clans =
        [
            ("Night Foxes", "48,210"), ("Root Wardens", "46,900"), ("Lantern Guild", "44,020"), ("The Old Oars", "41,200"),
            ("Ember Choir", "39,870"),
        ];
        for (var i = 0; i < clans.Length; i++)
        {
            Show(board.ClanRank(At.Across(36 + (i * 75), 69, 24, 24)), i + 1, clans[i]);
        }

        Show(board.ClanRank(At.Along(22, 70, 24, 24), isMine: true), 17, ("Mist Walkers", "12,480"));
    }

    private static void Show(ClanRankCell cell, int place, (string Name, string Score) clan)
    {
        cell.ClanName.Text = clan.Name;
        cell.ClanScore.Text = clan.Score;
        cell.ClanIcon.Enabled = false;
        cell.RankImage.Place = place;
    }
}
