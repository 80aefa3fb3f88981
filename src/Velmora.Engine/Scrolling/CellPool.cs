namespace Velmora.Engine;

using R3;

/// <summary>
/// Shows a few of many items: it has only as many cells as are seen, and binds them anew when it moves.
/// Derived lists say which items are in view and where their cells stand.
/// </summary>
public abstract class CellPool<TItem, TContext> : Component
    where TContext : class, new()
{
    private readonly List<ListCell<TItem, TContext>> _cells = [];

    public Scroller Scroller { get; private set; } = null!;

    /// <summary>The share of the whole scroll length that one cell takes.</summary>
    public abstract float CellInterval { get; set; }

    public bool Loop { get; set; }

    /// <summary>Where the cells go; the list's own object when nothing is said.</summary>
    public RectTransform? CellContainer { get; set; }

    public TContext Context { get; } = new();

    public IReadOnlyList<TItem> ItemsSource { get; private set; } = [];

    /// <summary>The index of the item at the head of the view, or a place between two.</summary>
    public float CurrentPosition { get; private set; }

    public IReadOnlyList<ListCell<TItem, TContext>> Cells => _cells;

    protected bool Initialized { get; private set; }

    public virtual void UpdateContents(IReadOnlyList<TItem> items)
    {
        EnsureInitialized();
        ItemsSource = items;
        Relayout();
    }

    /// <summary>Places the cells anew after a change of sizes or spaces.</summary>
    public virtual void Relayout()
    {
        EnsureInitialized();
        Scroller.Count = ItemsSource.Count;
        Scroller.Loop = Loop;
        Scroller.End = LastPosition();
        Scroller.KnownSize = Scroller.ViewportSize;
        if (!Loop && (CurrentPosition < 0 || CurrentPosition > Scroller.End))
        {
            Scroller.JumpTo(CurrentPosition);
        }

        Refresh();
    }

    /// <summary>Binds every cell in view anew.</summary>
    public virtual void Refresh() => Show(rebind: true);

    public virtual void UpdatePosition(float position)
    {
        CurrentPosition = position;
        Show(rebind: false);
    }

    /// <summary>Brings an item to a place of the view: 0 is its head, 1 its tail.</summary>
    public virtual void JumpTo(int index, float alignment = 0.5f)
    {
        EnsureInitialized();
        Scroller.JumpTo(PositionOf(index, alignment));
    }

    public virtual void ScrollTo(int index, float seconds, Ease ease = Ease.OutCubic, float alignment = 0.5f, System.Action? done = null)
    {
        EnsureInitialized();
        Scroller.ScrollTo(PositionOf(index, alignment), seconds, ease, done);
    }

    /// <summary>Once, before the first items come.</summary>
    protected virtual void Initialize()
    {
        Scroller = SceneObject.Get<Scroller>() ?? SceneObject.Add(new Scroller());
        Scroller.Resized += Relayout;
        Own(Scroller.PositionChanged.Subscribe(UpdatePosition));
    }

    protected abstract ListCell<TItem, TContext> MakeCell();

    /// <summary>The first index in view and the first one behind it.</summary>
    protected abstract (int From, int To) View();

    protected abstract float LastPosition();

    protected abstract float PositionOf(int index, float alignment);

    /// <param name="cell">Shows an item in view.</param>
    /// <param name="offset">How many cells it is from the head of the view.</param>
    protected abstract void Place(ListCell<TItem, TContext> cell, float offset);

    protected override void OnActivated()
    {
        if (Initialized)
        {
            Show(rebind: false);
        }
    }

    protected override void OnDiscarded() => (Context as IDisposable)?.Dispose();

    protected void EnsureInitialized()
    {
        if (!Initialized)
        {
            Initialized = true;
            Initialize();
        }
    }

    private void Show(bool rebind)
    {
        if (!Exists || !Initialized)
        {
            return;
        }

        var (from, to) = ItemsSource.Count == 0 ? (0, 0) : View();
        (from, to) = Loop ? (from, to) : (Math.Max(from, 0), Math.Min(to, ItemsSource.Count));
        while (_cells.Count < to - from)
        {
            AddCell();
        }

        for (var i = 0; i < _cells.Count; i++)
        {
            // Each cell keeps to indices with the same remainder, so that most stay as they are when the list moves.
            Bind(_cells[i], from + Remainder(i - from, _cells.Count), to, rebind);
        }
    }

    private void Bind(ListCell<TItem, TContext> cell, int index, int to, bool rebind)
    {
        if (index >= to)
        {
            cell.Index = -1;
            cell.SceneObject.SetActive(false);
            return;
        }

        var item = Loop ? Remainder(index, ItemsSource.Count) : index;
        var isNew = cell.Index != item;
        cell.Index = item;
        cell.SceneObject.SetActive(true);
        if (rebind || isNew)
        {
            cell.UpdateContent(ItemsSource[item]);
        }

        Place(cell, index - CurrentPosition);
    }

    private void AddCell()
    {
        var cell = MakeCell();
        cell.Context = Context;
        cell.SceneObject.SetActive(false);
        Scene.Place(cell.SceneObject, CellContainer ?? Transform);
        cell.Initialize();
        _cells.Add(cell);
    }

    private static int Remainder(int a, int b) => ((a % b) + b) % b;
}
