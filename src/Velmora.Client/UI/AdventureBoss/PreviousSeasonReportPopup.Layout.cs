namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PreviousSeasonReportPopup
{
    private const float Width = 860, Side = 396;

    [Template("UI/Prefabs/UI_PreviousSeasonReportPopup")]
    private static SceneObject Create() => Kit.Popup("UI_PreviousSeasonReportPopup", Width, 540, box =>
    {
        box.Banner("UI_ADVENTURE_BOSS_REPORT", width: 250);
        var paid = box.Surface(At.Fill(26, 42, Width - 26 - Side, 26), "ui/strip");
        var climbed = box.Surface(At.Fill(Width - 26 - Side, 42, 26, 26), "ui/strip");
        var bounty = Total(paid, "contest/wanted", "UI_ADVENTURE_BOSS_BOUNTY");
        var score = Total(climbed, "icon/battle", "UI_ADVENTURE_BOSS_SCORE");
        var payments = paid.Stack(At.Across(104, 10, 18, 18), spacing: 16);
        (Label Name, Label Price)[] payers = [.. Enumerable.Range(1, 3).Select(place => Payer(payments, place))];
        var winner = payments.Parchment(At.Size(null, 56));
        winner.Image(At.Left(10, 42, 42), "icon/gift");
        winner.Text(At.Fill(62, 7, 130, 30), Look.PaperQuiet, "UI_ADVENTURE_BOSS_WINNER");
        climbed.Heading(At.Across(218, 26, 20, 20), "UI_ADVENTURE_BOSS_REWARD_CLIMB");
        return new PreviousSeasonReportPopup
        {
            TotalBounty = bounty,
            OperationalRankUserNames = [.. payers.Select(payer => payer.Name)],
            OperationalRankBounties = [.. payers.Select(payer => payer.Price)],
            RandomWinner = winner.Label(At.Fill(62, 24, 130, 5), Look.PaperTitle with { Cuts = true }),
            RandomWinnerBounty = winner.Label(At.Fill(240, 0, 16, 0), Look.PaperValue.At(22).To(Align.MiddleRight)),
            MyBounty = Line(payments, At.Size(null, 38), "icon/coin", "UI_ADVENTURE_BOSS_YOUR_OFFER"),
            MyBountyRewards = payments.Rewards(At.Size(null, 80), 76, 12),
            TotalScore = score,
            TotalExplorer = Line(climbed, At.Across(108, 38, 20, 24), "icon/hero", "UI_ADVENTURE_BOSS_CLIMBERS"),
            TotalExplorerApUsage = Line(climbed, At.Across(152, 38, 20, 24), "icon/food", "UI_AP_POTION"),
            MyScore = Line(climbed, At.Across(262, 38, 20, 24), "icon/star", "UI_ADVENTURE_BOSS_SCORE"),
            MyApUsage = Line(climbed, At.Across(306, 38, 20, 24), "icon/food", "UI_AP_POTION"),
            MyExploreRewards = climbed.Rewards(At.Along(18, 80, 16, 16), 76, 12),
        };
    });

    private static Label Total(Box side, string icon, string key)
    {
        side.Image(At.TopLeft(18, 14, 72, 72), icon);
        side.Text(At.TopLeft(106, 14, 260, 22), Look.Quiet.At(16), key);
        return side.Label(At.TopLeft(104, 36, 270, 48), Look.Title.At(36).To(Align.MiddleLeft));
    }

    private static (Label Name, Label Price) Payer(Box side, int place)
    {
        var line = side.Add("Payer", At.Size(null, 32));
        line.PlaceMark(At.Left(0, 32, 32)).Place = place;
        return (
            line.Label(At.Fill(44, 0, 130, 0), Look.Heading),
            line.Label(At.Fill(200, 0, 0, 0), Look.Value.At(19).To(Align.MiddleRight)));
    }

    private static Label Line(Box side, At at, string icon, string key)
    {
        var line = side.Add("Line", at);
        line.Image(At.Left(0, 34, 34), icon);
        line.Text(At.Fill(46, 0, 160, 0), Look.Quiet.At(16), key);
        return line.Label(At.Fill(170, 0, 0, 0), Look.Value.At(20).To(Align.MiddleRight));
    }
}
