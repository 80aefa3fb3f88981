namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

public sealed class ArenaJoinSeasonCellChampionship : ArenaJoinSeasonCellOffseason
{
    public required Label _championshipId { get; init; }

    /// <summary>The seasons whose medals count.</summary>
    public required IReadOnlyList<SeasonArenaEmblem> _seasonEmblems { get; init; }

    public void Show(int championship, IReadOnlyList<int> seasons)
    {
        _championshipId.Text = championship.ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < _seasonEmblems.Count; i++)
        {
            _seasonEmblems[i].SceneObject.SetActive(i < seasons.Count);
            _seasonEmblems[i]._seasonNumber.Text = i < seasons.Count ? seasons[i].ToString(CultureInfo.InvariantCulture) : string.Empty;
        }
    }
}
