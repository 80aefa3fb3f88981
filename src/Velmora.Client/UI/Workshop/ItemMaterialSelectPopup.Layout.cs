namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ItemMaterialSelectPopup
{
    private const float Line = 68;

    [Template("UI/Prefabs/UI_ItemMaterialSelectPopup")]
    private static SceneObject Create() => Kit.Popup("UI_ItemMaterialSelectPopup", 620, 540, box =>
    {
        box.Banner("UI_WORKSHOP_CHOOSE_MATERIAL", width: 250);
        var head = box.Add("Result", At.Across(40, 76, 30, 30));
        var rail = head.Add("Rail", At.Fill(92, 42, 0, 6), new Image { Sprite = Assets.Load<Sprite>("ui/rail"), TakesHits = false });
        var bar = rail.Bar(At.Fill(4));
        bar.SceneObject.Get<Image>()!.Enabled = false;
        var shelf = box.Surface(At.Fill(24, 128, 24, 102), "ui/veil");
        var scroll = shelf.Scroll(At.Fill(10), out var content, 6);
        return new ItemMaterialSelectPopup
        {
            ItemView = head.Cell(At.Left(0, 76, 76)),
            ItemNameText = head.Label(At.Across(4, 30, 92), Look.Heading.At(20)),
            SelectCountBar = bar,
            CountText = rail.Figures(At.Fill(8, 4, 8, 4)),
            Scroll = content.With(new ItemMaterialSelectScroll { View = scroll, CellTemplate = () => Choice(content) }),
            CombineButton = box.TextButton(At.Bottom(24, 280, 64), "UI_WORKSHOP_CRAFT").Large(),
        };
    });

    private static ItemMaterialSelectCell Choice(Box list)
    {
        var root = list.Add("ItemMaterialSelectCell", At.Size(540, Line), new Image { Sprite = Assets.Load<Sprite>("ui/strip") });
        return root.With(new ItemMaterialSelectCell
        {
            ItemView = root.Cell(At.Left(7, 54, 54)),
            ItemNameText = root.Label(At.Fill(76, 0, 206, 2), Look.Heading.At(17)),
            DecreaseCountButton = root.RoundButton(At.Right(150, 44, 44), "icon/minus"),
            CountInputField = root.NumberField(At.Right(62, 80, 44)),
            IncreaseCountButton = root.RoundButton(At.Right(10, 44, 44), "icon/plus"),
            Nothing = root.Label(At.Right(62, 80, 44), Look.Quiet.At(20).To(Align.MiddleCenter), "-"),
        });
    }
}
