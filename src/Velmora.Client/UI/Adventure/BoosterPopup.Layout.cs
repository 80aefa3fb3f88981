namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BoosterPopup
{
    [Template("UI/Prefabs/UI_BoosterPopup")]
    private static SceneObject Create() => Kit.Popup("UI_BoosterPopup", 540, 344, board =>
    {
        board.Banner("UI_BOOSTER_TITLE", width: 250);
        var paper = board.Parchment(At.Across(46, 92, 30, 30));
        paper.Image(At.TopLeft(24, 20, 52, 52), "icon/battle");
        var count = paper.Label(At.TopLeft(82, 12, 84, 66), Look.PaperTitle.At(48).To(Align.MiddleCenter));
        var steps = board.Steps(At.Across(162, 44, 36, 36));
        steps.Count.Enabled = false; // the count stands on the parchment instead
        var go = board.MainButton(At.BottomRight(30, 26, 290, 78), size: 28);
        go.Says("UI_BATTLE_START");
        return new BoosterPopup
        {
            ApSlider = steps.Slider,
            BoostCountText = count,
            NeedAPText = Points(paper, 190, "UI_NEEDED_MATERIAL"),
            OwnAPText = Points(paper, 334, "UI_AP_YOU_HAVE"),
            CancelButton = board.TextButton(At.BottomLeft(36, 38, 150, 54), "UI_CANCEL", Dye.Heather).TurnsBack(),
            SubmitButton = go,
        };
    });

    private static Label Points(Box paper, float x, string key)
    {
        paper.Image(At.TopLeft(x, 22, 44, 44), "icon/sap");
        paper.Text(At.TopLeft(x + 50, 20, 86, 18), Look.PaperQuiet.At(12.5f), key);
        return paper.Label(At.TopLeft(x + 50, 38, 86, 28), Look.PaperValue.At(22));
    }
}
