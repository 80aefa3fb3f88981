namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.UI.Model;

/// <summary>What a hero carries, as many cells beside one another as there is room for.</summary>
public sealed class InventoryScroll : ScrollGrid<InventoryItem, InventoryScroll.ContextModel>
{
    private int CellsThatFit => Math.Max(1, (int)((Rect.Size.X + LineSpacing) / (CellSize.X + LineSpacing)));

    public void UpdateData(IEnumerable<InventoryItem> items, bool jumpToFirst = false)
    {
        CellsPerLine = CellsThatFit;
        UpdateContents([.. items]);
        if (jumpToFirst)
        {
            JumpTo(0, 0);
        }
    }

    /// <summary>The player may have made the window broader or narrower.</summary>
    protected override void OnFrame()
    {
        if (CellsPerLine != CellsThatFit)
        {
            UpdateData(ItemsSource.SelectMany(line => line));
        }
    }

    public sealed class ContextModel
    {
        public Subject<InventoryItem> OnClick { get; } = new();

        public Subject<InventoryItem> OnDoubleClick { get; } = new();
    }
}

public sealed class InventoryCell : ListCell<InventoryItem, InventoryScroll.ContextModel>, IPointerClick
{
    private IDisposable? _watch;

    public required ItemCell View { get; init; }

    public InventoryItem? Item { get; private set; }

    public static InventoryCell Create(float size)
    {
        var view = new Box(SceneObject.Ui("InventoryCell")).Cell(At.Size(size, size));
        return view.SceneObject.Add(new InventoryCell { View = view });
    }

    public override void UpdateContent(InventoryItem item)
    {
        Item = item;
        _watch?.Dispose();
        _watch = item.Changed.Subscribe(_ => View.Show(item));
    }

    public void OnPointerClick(PointerEvent e) => Press(isDouble: e.ClickCount == 2);

    public void Press(bool isDouble = false)
    {
        if (Item is { } item)
        {
            (isDouble ? Context.OnDoubleClick : Context.OnClick).OnNext(item);
        }
    }

    protected override void OnDiscarded() => _watch?.Dispose();
}
