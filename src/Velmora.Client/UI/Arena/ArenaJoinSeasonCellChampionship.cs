namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

public sealed class ArenaJoinSeasonCellChampionship : ArenaJoinSeasonCellOffseason
{
    public required Label ChampionshipId { get; init; }

    /// <summary>The seasons whose medals count.</summary>
    public required IReadOnlyList<SeasonArenaEmblem> SeasonEmblems { get; init; }

    public void Show(int championship, IReadOnlyList<int> seasons)
    {
        ChampionshipId.Text = championship.ToString(CultureInfo.InvariantCulture);
        SeasonEmblems.Show(seasons, (emblem, season) => emblem.Show(season, isNormal: true));
    }
}
