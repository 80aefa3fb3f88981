namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>What was chosen, ready to run into the fire. A press takes it out again.</summary>
public sealed class MaterialTray : Component
{
    private readonly List<ItemCell> _cells = [];

    public required ScrollView Scroll { get; init; }

    public required Func<ItemCell> CellTemplate { get; init; }

    /// <summary>How many things lie in it, of which the first ones may be out of sight.</summary>
    public required LabelledPart Count { get; init; }

    public void Show(IReadOnlyList<(ItemBase Item, int Count)> things, Action<ItemBase> takeOut)
    {
        _cells.Fill(CellTemplate, things, (cell, thing) =>
        {
            cell.Show(thing.Item, thing.Item is Equipment ? 0 : thing.Count);
            cell.SetAction(() => takeOut(thing.Item));
        });
        Count.Whole.SetActive(things.Count > 1);
        Count.Text = $"× {things.Sum(thing => thing.Count).Parted()}";
        Layout.Now(Scroll.Content);
        Scroll.Position = Scroll.Range;
    }
}
