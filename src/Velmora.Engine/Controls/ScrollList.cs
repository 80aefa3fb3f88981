/*
 * Shows a long list through a small pool of cells that are bound to other items as the position
 * moves. Setting Position, giving new items and activation all end in Refresh, which grows the
 * pool, works out the item each cell stands for, binds it where needed and places it. Drags and
 * the wheel change the position at once, while OnFrame does what takes time: a timed move comes
 * first, and without one or a drag the list coasts, springs back or snaps.
 */
namespace Velmora.Engine;

using System.Numerics;
using R3;

/// <summary>One place of a list; it shows another item whenever the list moves.</summary>
public abstract class ListCell<TItem, TContext> : Component
    where TContext : class, new()
{
    /// <summary>
    /// The item's index after wrapping; -1 means unbound and makes Refresh bind the cell.
    /// </summary>
    public int Index { get; internal set; } = -1;

    public TContext Context { get; internal set; } = null!;

    /// <summary>
    /// Runs once per cell, after Context is set and the cell is placed under the list, but before
    /// it gets an item.
    /// </summary>
    public virtual void Initialize()
    {
    }

    public abstract void UpdateContent(TItem item);

    /// <summary>0 at the head of the view, 1 at its tail.</summary>
    public virtual void UpdatePosition(float position)
    {
    }
}

/// <summary>
/// A list with only as many cells as are seen. Positions count in cells and may be fractions; cells are bound anew, never made anew.
/// </summary>
public abstract class ScrollList<TItem, TContext> : Component, IPointerDrag, IPointerWheel
    where TContext : class, new()
{
    private readonly List<ListCell<TItem, TContext>> _pool = [];
    private readonly Subject<int> _snapped = new();
    private IReadOnlyList<TItem> _items = [];
    private float _position;
    private float _velocity;
    private bool _dragging;
    private (float From, float To, float Seconds, float Passed, Ease Ease, System.Action? Done)? _move;

    /// <summary>Makes one more cell.</summary>
    public required Func<ListCell<TItem, TContext>> Cell { get; set; }

    public Axis Direction { get; set; } = Axis.Vertical;

    public float CellSize { get; set; } = 100;

    public float Spacing { get; set; }

    /// <summary>Cells kept ready beyond each end.</summary>
    public float ReuseCellMarginCount { get; set; }

    public float PaddingHead { get; set; }

    public float PaddingTail { get; set; }

    public bool Loop { get; set; }

    public bool Snaps { get; set; }

    public bool CanDrag { get; set; } = true;

    public TContext Context { get; } = new();

    public IReadOnlyList<TItem> Items => _items;

    public IReadOnlyList<ListCell<TItem, TContext>> Cells => _pool;

    public Observable<int> SnappedTo => _snapped;

    /// <summary>The item at the head of the view.</summary>
    public float Position
    {
        get => _position;
        set
        {
            _position = value;
            Refresh(false);
        }
    }

    /// <summary>How many cells fit into the view.</summary>
    public float ViewCount => (Length - PaddingHead - PaddingTail + Spacing) / Pitch;

    private float Length => Direction == Axis.Vertical ? Rect.Size.Y : Rect.Size.X;

    private float Pitch => CellSize + Spacing;

    /// <summary>
    /// The position at which the last item ends the view: 10 items with 4 in view give 6. It is 0
    /// when they all fit.
    /// </summary>
    private float LastPosition => Math.Max(0, _items.Count - ViewCount);

    /// <summary>
    /// Binds the visible cells again even if their index stays the same. A shorter list pulls the
    /// position back inside; a looping one has no ends, so its position stays.
    /// </summary>
    public void UpdateContents(IReadOnlyList<TItem> items)
    {
        _items = items;
        _position = Loop ? _position : Math.Clamp(_position, 0, LastPosition);
        Refresh(true);
    }

    /// <summary>Brings an item to a place of the view: 0 is its head, 1 its tail.</summary>
    public void JumpTo(int index, float alignment = 0.5f)
    {
        _move = null;
        Position = PositionFor(index, alignment);
    }

    /// <summary>
    /// Only notes the move; OnFrame carries it out. If a jump, drag, wheel turn or another scroll
    /// replaces it first, done is not called.
    /// </summary>
    public void ScrollTo(int index, float seconds, Ease ease = Ease.OutCubic, float alignment = 0.5f, System.Action? done = null) =>
        _move = (_position, PositionFor(index, alignment), seconds, 0, ease, done);

    /// <summary>
    /// Stops a running motion even when CanDrag is false.
    /// </summary>
    public void OnDragBegin(PointerEvent e) => (_dragging, _velocity, _move) = (CanDrag, 0, null);

    public void OnDrag(PointerEvent e)
    {
        if (_dragging)
        {
            // Counts the screen's height as 640 units, then turns units into cells: 110 pixels on
            // a screen 1280 high are 55 units, half a cell at a pitch of 110.
            var moved = (Direction == Axis.Vertical ? e.Delta.Y : -e.Delta.X) * (640 / Screen.Size.Y) / Pitch;
            Position += Loop || (_position >= 0 && _position <= LastPosition) ? moved : moved * 0.4f;
            _velocity = Clock.Delta > 0 ? moved / Clock.Delta * 0.5f : 0;
        }
    }

    public void OnDragEnd(PointerEvent e) => _dragging = false;

    public void OnWheel(PointerEvent e)
    {
        (_velocity, _move) = (0, null);
        Position = Loop ? _position - e.Delta.Y : Math.Clamp(_position - e.Delta.Y, 0, LastPosition);
    }

    protected override void OnActivated() => Refresh(true);

    protected override void OnFrame()
    {
        if (_move is var (from, to, seconds, passed, ease, done))
        {
            passed += Clock.Delta;
            // Stored before done runs, so that done may start another move without losing it.
            _move = passed < seconds ? (from, to, seconds, passed, ease, done) : null;
            // From the end on the factor is 1, which also avoids dividing by zero seconds.
            Position = from + ((to - from) * (passed < seconds ? ease.At(passed / seconds) : 1));
            if (_move is null)
            {
                done?.Invoke();
                if (Snaps)
                {
                    _snapped.OnNext(Wrap((int)MathF.Round(_position)));
                }
            }

            return;
        }

        if (_dragging)
        {
            return;
        }

        if (Math.Abs(_velocity) > 0.05f)
        {
            Position += _velocity * Clock.Delta;
            // At 0.02 s per frame 12% of the speed goes. The limit of 0 keeps a frame longer than
            // 1/6 s from reversing the motion.
            _velocity *= Math.Max(0, 1 - (6 * Clock.Delta));
        }
        else if (!Loop && (_position < 0 || _position > LastPosition))
        {
            var target = Math.Clamp(_position, 0, LastPosition);
            // Covers a share of the gap, 30% at 0.02 s, and would never quite arrive, so the last
            // 0.002 is skipped.
            Position = Math.Abs(target - _position) < 0.002f ? target : _position + ((target - _position) * Math.Min(1, Clock.Delta * 15));
        }
        else if (Snaps && Math.Abs(_position - MathF.Round(_position)) > 0.001f)
        {
            _move = (_position, MathF.Round(_position), 0.2f, 0, Ease.OutCubic, null);
        }
    }

    protected virtual void Place(ListCell<TItem, TContext> cell, float offset)
    {
        var rect = cell.Rect;
        if (Direction == Axis.Vertical)
        {
            (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin with { Y = 1 }, rect.AnchorMax with { Y = 1 });
            // Measured from the top edge, downwards: padding 10, offset 2, pitch 110, cell size
            // 100 and a centred pivot give -10 - 220 - 50 = -280.
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = -PaddingHead - (offset * Pitch) - (CellSize * (1 - rect.Pivot.Y)) };
        }
        else
        {
            (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin with { X = 0 }, rect.AnchorMax with { X = 0 });
            rect.AnchoredPosition = rect.AnchoredPosition with { X = PaddingHead + (offset * Pitch) + (CellSize * rect.Pivot.X) };
        }
    }

    private float PositionFor(int index, float alignment)
    {
        // With 4 cells in view and alignment 0.5, item 5 gives 3.5, so 1.5 cells lie before it and
        // 1.5 after.
        var position = index - ((ViewCount - 1) * alignment);
        return Loop ? position : Math.Clamp(position, 0, LastPosition);
    }

    /// <summary>
    /// The second remainder brings negative indices into range: -1 of 5 items becomes 4.
    /// </summary>
    private int Wrap(int index) => _items.Count == 0 ? 0 : ((index % _items.Count) + _items.Count) % _items.Count;

    private void Refresh(bool rebind)
    {
        if (!Exists || Length <= 0)
        {
            return;
        }

        // One extra cell is needed because a fractional position shows parts of cells at both
        // ends: 4 in view with a margin of 0.5 need 6.
        var needed = Math.Min(Loop ? int.MaxValue : Math.Max(_items.Count, 0), (int)MathF.Ceiling(ViewCount + (2 * ReuseCellMarginCount)) + 1);
        while (_pool.Count < needed)
        {
            var cell = Cell();
            cell.Context = Context;
            Scene.Place(cell.SceneObject, Transform);
            cell.Initialize();
            _pool.Add(cell);
        }

        // With 5 cells and first at 7, cells 0 to 4 stand for 10, 11, 7, 8 and 9.
        var first = (int)MathF.Floor(_position - ReuseCellMarginCount);
        for (var i = 0; i < _pool.Count; i++)
        {
            // A cell keeps the items whose index has its own remainder, so that most stay as they are when the list moves.
            var index = first + ((((i - first) % _pool.Count) + _pool.Count) % _pool.Count);
            var cell = _pool[i];
            // The pool never shrinks, so cells beyond the present need are hidden here, as are
            // those outside a list that doesn't loop.
            var exists = _items.Count > 0 && (Loop || (index >= 0 && index < _items.Count)) && index < first + Math.Max(needed, 1);
            if (cell.SceneObject.ActiveSelf != exists)
            {
                cell.SceneObject.SetActive(exists);
                // No item has the index -1, so a cell that is shown again is bound afresh.
                cell.Index = -1;
            }

            if (!exists)
            {
                continue;
            }

            var item = Wrap(index);
            if (rebind || cell.Index != item)
            {
                cell.Index = item;
                cell.UpdateContent(_items[item]);
            }

            Place(cell, index - _position);
            cell.UpdatePosition((index - _position) / Math.Max(1, ViewCount - 1));
        }
    }
}
