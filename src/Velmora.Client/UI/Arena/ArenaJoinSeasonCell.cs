namespace Velmora.UI;

using System.Globalization;
using GeneratedApiNamespace.ArenaServiceClient;
using Velmora.Engine;

/// <summary>
/// A season as a standard with one of three cloths. Its way from left to right is the animator's state "Scroll", held at a time.
/// </summary>
public sealed class ArenaJoinSeasonCell : Component
{
    private float _position;

    public required Animator _animator { get; init; }

    public required ArenaJoinSeasonCellOffseason _offseason { get; init; }

    public required ArenaJoinSeasonCellSeason _season { get; init; }

    public required ArenaJoinSeasonCellChampionship _championship { get; init; }

    public void Show(SeasonResponse season, IReadOnlyList<SeasonResponse> all)
    {
        _offseason.SceneObject.SetActive(season.ArenaType == ArenaType.OFF_SEASON);
        _season.SceneObject.SetActive(season.ArenaType == ArenaType.SEASON);
        _championship.SceneObject.SetActive(season.ArenaType == ArenaType.CHAMPIONSHIP);
        _season._seasonNumber.Text = season.SeasonGroupId.ToString(CultureInfo.InvariantCulture);
        _championship.Show(
            season.SeasonGroupId, [.. all.Where(other => other.ArenaType == ArenaType.SEASON).Select(other => other.SeasonGroupId)]);
    }

    public void SetAction(System.Action action)
    {
        foreach (var cloth in (ArenaJoinSeasonCellOffseason[])[_offseason, _season, _championship])
        {
            cloth._button.SetAction(action);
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
        _animator.Play("Scroll", at: _position);
        _animator.Speed = 0;
    }
}
