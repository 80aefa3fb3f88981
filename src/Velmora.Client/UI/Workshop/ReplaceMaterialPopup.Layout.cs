namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ReplaceMaterialPopup
{
    private const int Most = 4;

    [Template("UI/Prefabs/UI_ReplaceMaterialPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ReplaceMaterialPopup", 560, 356, box =>
    {
        box.Banner("UI_WORKSHOP_MISSING_MATERIAL", width: 260);
        var paper = box.Parchment(At.Fill(26, 44, 26, 102));
        var row = paper.Row(At.Across(16, 124, 10, 10), 18);
        var confirm = box.PriceButton(At.BottomRight(28, 24, 286, 64), "icon/crystal", out var cost);
        confirm.Says("UI_WORKSHOP_REPLACE");
        return new ReplaceMaterialPopup
        {
            ItemViews = [.. Enumerable.Range(0, Most).Select(_ => Missing(row))],
            ContentText = paper.Label(At.Along(12, 36, 16, 16), Look.Paper.At(16.5f)),
            CostText = cost,
            ConfirmButton = confirm,
            CancelButton = box.TextButton(At.BottomLeft(28, 24, 200, 64), "UI_NOT_NOW", Dye.Heather).TurnsBack().Large(),
        };
    });

    private static CostItemView Missing(Box row)
    {
        var root = row.Add("CostItemView", At.Size(84, 116));
        var cell = root.Cell(At.Top(0, 80, 80));
        var price = root.Add("Price", At.Along(0, 28), new Image { Sprite = Assets.Load<Sprite>("ui/hollow/dull"), TakesHits = false });
        return root.With(new CostItemView
        {
            Cell = cell,
            CountText = cell.Count,
            CostIcon = price.Image(At.Left(4, 23, 23), "icon/crystal"),
            CostText = price.Label(At.Fill(28, 0, 6, 1), Look.Amount.At(15)),
        });
    }
}
