namespace Velmora.UI;

using System.Globalization;
using Velmora.ApiClient.Arena;
using Velmora.Engine;

/// <summary>
/// A season as a standard with one of three cloths. Its way from left to right is the animator's state "Scroll", held at a time.
/// </summary>
public sealed class ArenaJoinSeasonCell : Component
{
    private float _position;

    public required Animator Animator { get; init; }

    public required ArenaJoinSeasonCellOffseason Offseason { get; init; }

    public required ArenaJoinSeasonCellSeason Season { get; init; }

    public required ArenaJoinSeasonCellChampionship Championship { get; init; }

    public void Show(SeasonResponse season, IReadOnlyList<SeasonResponse> all)
    {
        Offseason.SceneObject.SetActive(season.ArenaType == ArenaType.OFF_SEASON);
        Season.SceneObject.SetActive(season.ArenaType == ArenaType.SEASON);
        Championship.SceneObject.SetActive(season.ArenaType == ArenaType.CHAMPIONSHIP);
        Season.SeasonNumber.Text = season.SeasonGroupId.ToString(CultureInfo.InvariantCulture);
        Championship.Show(
            season.SeasonGroupId, [.. all.Where(other => other.ArenaType == ArenaType.SEASON).Select(other => other.SeasonGroupId)]);
    }

    public void SetAction(System.Action action)
    {
        foreach (var cloth in (ArenaJoinSeasonCellOffseason[])[Offseason, Season, Championship])
        {
            cloth.Button.SetAction(action);
        }
    }

    /// <summary>The place on the way past the middle: 0 comes into sight at the left, 1 is gone at the right.</summary>
    public void UpdatePosition(float position)
    {
        _position = position;
        SceneObject.SetActive(position is > 0 and < 1);
        Hold();
    }

    /// <summary>Restores the place, since an animator begins anew when it is activated.</summary>
    protected override void OnActivated() => Hold();

    private void Hold()
    {
        Animator.Play("Scroll", at: _position);
        Animator.Speed = 0;
    }
}
