namespace Velmora.UI;

using R3;
using Velmora.ApiClient.Arena;
using Velmora.Engine;

/// <summary>The seasons as standards in a row; a press or a pull brings one into the middle.</summary>
public sealed class ArenaJoinSeasonScroll : Component, IPointerDrag
{
    /// <summary>From one standard to the next: as a share of the whole way, and in canvas units.</summary>
    private const float Interval = 0.25f, Width = 218;

    private readonly List<ArenaJoinSeasonCell> _cells = [];
    private readonly Subject<SeasonResponse> _changed = new();
    private IReadOnlyList<SeasonResponse> _seasons = [];
    private Tween? _glide;
    private float _place;
    private int _selected;

    public required Func<ArenaJoinSeasonCell> Cell { get; init; }

    public int Count => _seasons.Count;

    public SeasonResponse SelectedItemData => _seasons[_selected];

    public int SelectedIndex => _selected;

    public Observable<SeasonResponse> OnSelectionChanged => _changed;

    public void SetData(IReadOnlyList<SeasonResponse> seasons, int index)
    {
        _seasons = seasons;
        _selected = index;
        _glide?.Kill();
        _cells.Fill(Cell, seasons, (standard, season) => standard.Show(season, seasons));
        for (var i = 0; i < seasons.Count; i++)
        {
            var place = i;
            _cells[i].SetAction(() => SelectCell(place));
        }

        Place(index);
    }

    public void SelectCell(int index)
    {
        _glide?.Kill();
        _glide = Tween.To(() => _place, Place, index, 0.35f).Ease(Ease.OutCubic).On(this);
        if (index != _selected)
        {
            _selected = index;
            _changed.OnNext(SelectedItemData);
        }
    }

    void IPointerDrag.OnDragBegin(PointerEvent e) => _glide?.Kill();

    void IPointerDrag.OnDrag(PointerEvent e) => Place(Math.Clamp(_place - (e.CanvasDelta.X / Width), -0.4f, _seasons.Count - 0.6f));

    void IPointerDrag.OnDragEnd(PointerEvent e) => SelectCell(Math.Clamp((int)MathF.Round(_place), 0, _seasons.Count - 1));

    private void Place(float place)
    {
        _place = place;
        for (var i = 0; i < _seasons.Count; i++)
        {
            _cells[i].UpdatePosition(0.5f + ((i - place) * Interval));
        }
    }
}
