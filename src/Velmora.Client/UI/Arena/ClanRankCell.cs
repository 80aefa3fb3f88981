namespace Velmora.UI;

using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>A line of the ranking of clans.</summary>
public sealed class ClanRankCell : Component
{
    private string _shown = string.Empty;

    public required PlaceMark RankImage { get; init; }

    public required Label ClanName { get; init; }

    public required Label ClanScore { get; init; }

    /// <summary>Exactly one is seen: the clan's own picture, or a shield for clans without one.</summary>
    public required Image ClanIcon { get; init; }

    public required Image EmptyClanIcon { get; init; }

    public void Show(ClanResponse clan)
    {
        RankImage.Place = clan.Rank > 0 ? clan.Rank : null;
        ClanName.Text = Markup.Escape(clan.Name);
        ClanScore.Text = clan.Score.Parted();
        ClanIcon.Enabled = false;
        EmptyClanIcon.Enabled = true;
        _shown = clan.ImageURL;
        ShowIconAsync(clan.ImageURL).Forget("The sign of a clan");
    }

    /// <summary>Loads the clan's picture, unless the cell shows another clan by then.</summary>
    private async Task ShowIconAsync(string url)
    {
        if (await EngineHost.Current.Services.Web.LoadPicture(url) is { } picture && _shown == url)
        {
            ClanIcon.Sprite = picture;
            ClanIcon.Enabled = true;
            EmptyClanIcon.Enabled = false;
        }
    }
}

public static class ClanRankCellLayout
{
    /// <summary>The player's own clan stands out on paper.</summary>
    public static ClanRankCell ClanRank(this Box list, At at, bool isMine = false)
    {
        var row = list.Add("ClanRank", at, null, 68);
        row.Surface(At.Fill(), isMine ? "ui/strip/chosen" : "ui/strip");
        var (name, value) = isMine ? (Look.PaperTitle, Look.PaperValue) : (Look.Heading, Look.Value);
        var place = row.PlaceMark(At.Left(10, 50, 50));
        place.Number.Look = value.Letters;
        row.Image(At.Right(116, 34, 34), "icon/cup");
        return row.With(new ClanRankCell
        {
            RankImage = place,
            ClanIcon = row.Image(At.Left(72, 52, 52), null),
            EmptyClanIcon = row.Image(At.Left(72, 52, 52), "contest/clan"),
            ClanName = row.Label(At.Fill(140, 0, 160, 1), name.At(21) with { Cuts = true }),
            ClanScore = row.Label(At.Right(18, 94, 36), value.At(22).To(Align.MiddleRight)),
        });
    }
}
