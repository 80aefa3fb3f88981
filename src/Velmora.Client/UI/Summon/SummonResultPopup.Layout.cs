namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonResultPopup
{
    [Template("UI/Prefabs/UI_SummonResultPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonResultPopup", 560, 330, board =>
    {
        var grid = board.Grid(At.Fill(40, 40, 40, 90), 84, 84, 14);
        return new SummonResultPopup
        {
            summonItemViews = [.. Enumerable.Range(0, 10).Select(_ => grid.Cell(At.Size(84, 84)))],
            drawAgainButton = board.Button(At.Bottom(20), text: "Again"),
            IsSummoning = new(false),
        };
    });
}
