namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>How a hero stands in a season of the arena.</summary>
public sealed class ArenaBoardBillboard : Component
{
    public required Label SeasonText { get; init; }

    public required Label RankValueText { get; init; }

    public required Label WinLoseValueText { get; init; }

    public required Label CpValueText { get; init; }

    public required Label RatingValueText { get; init; }

    public void SetData(string season, int rank, int winCount, int loseCount, long cp, int score)
    {
        SeasonText.Text = season;
        RankValueText.Text = rank == 0 ? "-" : rank.Parted();
        WinLoseValueText.Text = Numbers.Of(winCount, loseCount);
        CpValueText.Text = cp.Parted();
        RatingValueText.Text = score.Parted();
    }
}

public static class ArenaBoardBillboards
{
    public static ArenaBoardBillboard ArenaBillboard(this Box page, At at)
    {
        var board = page.Panel(at);
        return board.With(new ArenaBoardBillboard
        {
            SeasonText = board.Banner(width: 200),
            RankValueText = Line(0, "UI_RANK"),
            WinLoseValueText = Line(1, "UI_ARENA_WON_LOST"),
            CpValueText = Line(2, "UI_CP"),
            RatingValueText = Line(3, "UI_CONTEST_SCORE"),
        });

        Label Line(int i, string key)
        {
            var line = board.Add("Line", At.Across(44 + (i * 34), 30, 28, 28));
            line.Text(At.Fill(0, 0, 120, 0), Look.Quiet.At(16), key);
            return line.Label(At.Right(0, 120, 30), Look.Value.At(19).To(Align.MiddleRight));
        }
    }
}
