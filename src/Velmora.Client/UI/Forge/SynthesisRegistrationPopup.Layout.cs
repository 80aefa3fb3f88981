namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SynthesisRegistrationPopup
{
    [Template("UI/Prefabs/UI_SynthesisRegistrationPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SynthesisRegistrationPopup", 800, 500, box =>
    {
        box.Banner("UI_WORKSHOP_SYNTHESIS", width: 210);
        var shelf = box.Surface(At.Fill(24, 44, 372, 24), "ui/veil");
        var side = box.Add("Side", At.Fill(448, 44, 26, 24));
        var cell = side.Cell(At.TopLeft(0, 2, 76, 76));
        var paper = side.Parchment(At.Fill(0, 94, 0, 148));
        paper.Image(At.TopLeft(18, 44, 28, 28), "icon/power");
        return new SynthesisRegistrationPopup
        {
            SynthesisInventory = shelf.List(At.Fill(12), ThingScroll.Create(5)),
            SynthesisItemView = cell,
            TypeText = side.Label(At.Across(8, 30, 92), Look.Heading.At(21)),
            HoldText = side.Label(At.Across(42, 24, 92), Look.Quiet.At(15.5f)),
            ItemNameText = paper.Label(At.Across(14, 26, 18, 18), Look.PaperTitle),
            ItemPowerText = paper.Label(At.Across(44, 28, 52, 18), Look.PaperValue),
            ItemStatsText = paper.Label(At.Fill(18, 84, 18, 14), Look.Paper.At(15.5f).To(Align.TopLeft)),
            NumberSynthesisText = side.Label(At.BottomRight(0, 84, 108, 50), Look.Title.At(26)),
            AutoSelectButton = side.Button(At.BottomLeft(0, 82, 96, 50), Dye.Plum),
            AutoSelectAllButton = side.TextButton(At.BottomLeft(104, 82, 96, 50), "UI_WORKSHOP_SELECT_ALL", Dye.Heather),
            RegistrationButton = side.TextButton(At.Along(0, 64), "UI_WORKSHOP_REGISTER").Large(),
        };
    });
}
