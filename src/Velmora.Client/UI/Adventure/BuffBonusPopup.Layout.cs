namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class BuffBonusPopup
{
    [Template("UI/Prefabs/UI_BuffBonusPopup")]
    private static SceneObject Create() => Kit.Popup("UI_BuffBonusPopup", 600, 428, board =>
    {
        board.Banner("UI_BUFF_BONUS", width: 240);
        var one = Draw(board, At.TopLeft(32, 44, 258, 288), false, "UI_DRAW_NORMAL", "UI_DRAW_NORMAL_CONTENT");
        var all = Draw(board, At.TopRight(32, 44, 258, 288), true, "UI_DRAW_ADVANCED", "UI_DRAW_ADVANCED_CONTENT");
        var list = board.Add("BuffList", At.Fill(24, 36, 24, 92), new Image { Sprite = Assets.Load<Sprite>("ui/board") });
        list.Scroll(At.Fill(18, 14, 18, 16), out var content, 6);
        var stars = board.Add(
            "Stars", At.Bottom(40, 124, 30, -194), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        stars.Image(At.Left(-8, 38, 38), "icon/star");
        board.Text(At.BottomRight(26, 26, 158, 58), Look.Quiet.At(13.5f).To(Align.MiddleCenter) with { Wraps = true }, "UI_BUFF_STARS_END");
        return new BuffBonusPopup
        {
            StarText = new(stars.SceneObject, stars.Label(At.Fill(28, 0, 10, 1), Look.Amount.At(18))),
            NormalButton = one,
            AdvancedButton = all,
            BuffListButton = board.TextButton(At.Bottom(30, 220, 50), "UI_BUFF_LIST", Dye.Heather),
            BuffListView = list.SceneObject,
            CellContainer = content.Rect,
            TitlePrefab = () => content.Heading(At.Size(null, 28)),
            BuffPrefab = () => content.Entry(At.Size(null, 66)),
        };
    });

    /// <summary>One of the two draws, with its name, its explanation and its price.</summary>
    private static CostButton Draw(Box board, At at, bool isMany, string key, string content)
    {
        var sheet = board.Surface(at, "ui/strip");
        sheet.Image(At.Top(-8, 190, 190), "ui/rays/won").Colour = new(1, 1, 1, isMany ? 1 : 0.45f);
        if (isMany)
        {
            sheet.Image(At.Top(58, 70, 70, -64), "icon/star").Rect.LocalEulerAngles = new(0, 0, 12);
            sheet.Image(At.Top(58, 70, 70, 64), "icon/star").Rect.LocalEulerAngles = new(0, 0, -12);
        }

        sheet.Image(At.Top(34, 104, 104), "icon/star");
        sheet.Text(At.Across(150, 28, 12, 12), Look.Title.At(21), key);
        sheet.Text(At.Across(180, 22, 12, 12), Look.Quiet.At(14).To(Align.MiddleCenter), content);
        var button = sheet.CostButton(At.Bottom(16, 216, 58), size: 21, dye: isMany ? Dye.Amber : Dye.Heather);
        button.Button.Says("UI_DRAW");
        return button;
    }
}
