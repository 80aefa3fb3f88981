namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>Things to choose from; however many there are, only those in view have cells.</summary>
public sealed class ThingScroll : GridScroll<(ItemBase Item, int Count), ThingScroll.ContextModel>
{
    public static ThingScroll Create(int cellsPerLine) => new()
    {
        Cell = () => ThingCell.Create(65), CellsPerLine = cellsPerLine, CellSize = new(65, 65), Spacing = 7, LineSpacing = 7,
        PaddingHead = 4, PaddingTail = 4,
    };

    public sealed class ContextModel
    {
        public Subject<ItemBase> OnClick { get; } = new();

        public Func<ItemBase, CellMarks> MarksOf { get; set; } = _ => CellMarks.None;

        /// <summary>How many of a pile lie elsewhere already.</summary>
        public Func<ItemBase, int> TakenOf { get; set; } = _ => 0;
    }
}

public sealed class ThingCell : ListCell<(ItemBase Item, int Count), ThingScroll.ContextModel>
{
    public required ItemCell View { get; init; }

    public static ThingCell Create(float size)
    {
        var view = new Box(SceneObject.Ui("ThingCell")).Cell(At.Size(size, size));
        return view.SceneObject.Add(new ThingCell { View = view });
    }

    public override void UpdateContent((ItemBase Item, int Count) thing)
    {
        View.Show(thing.Item, thing.Item is Equipment ? 0 : thing.Count - Context.TakenOf(thing.Item), Context.MarksOf(thing.Item));
        View.SetAction(() => Context.OnClick.OnNext(thing.Item));
    }
}
