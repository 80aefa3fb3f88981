namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>What was chosen, ready to run into the fire. A press takes it out again.</summary>
public sealed class MaterialTray : Component
{
    private readonly List<ItemCell> _cells = [];

    public required ScrollView scroll { get; init; }

    public required Func<ItemCell> cellTemplate { get; init; }

    public void Show(IReadOnlyList<(ItemBase Item, int Count)> things, Action<ItemBase> takeOut)
    {
        var more = things.Count - _cells.Count(cell => cell.SceneObject.ActiveSelf);
        _cells.Fill(cellTemplate, things, (cell, thing) =>
        {
            cell.Show(thing.Item, thing.Item is Equipment ? 0 : thing.Count);
            cell.SetAction(() => takeOut(thing.Item));
        });
        if (more > 0)
        {
            Layout.Now(scroll.Content);
            scroll.Position = more == 1 ? scroll.Range : default; // with several new things, the tray shows its beginning
        }
    }
}
