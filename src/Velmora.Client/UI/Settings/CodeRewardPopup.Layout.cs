namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CodeRewardPopup
{
    private const float Cell = 92, Gap = 14;

    [Template("UI/Prefabs/UI_CodeRewardPopup")]
    private static SceneObject Create() => Kit.Screen("UI_CodeRewardPopup", null, page =>
    {
        var gift = page.RoundButton(At.Top(196, 84, 84, 148), "icon/gift", Dye.Amber);
        Box on = new(gift.SceneObject);
        on.Image(At.Center(240, 240), "ui/rays/won").Transform.SiblingIndex = 0;
        return new CodeRewardPopup { Button = gift, Effector = Opened(page), Count = on.Badge(At.TopRight(-6, -6)) };
    });

    private static CodeRewardEffector Opened(Box page)
    {
        UIBackground around = new();
        var root = page.Add("Opened", At.Fill(), around);
        root.Night();
        var things = root.Add("Things", At.Fill(60, 100, 60, 110), new CenteredGridLayout
        {
            CellSize = new(Cell, Cell), Spacing = new(Gap, Gap), Alignment = Align.MiddleCenter,
        });
        return root.With(new CodeRewardEffector
        {
            ItemView = () => Thing(things), CloseButton = root.TextButton(At.Bottom(28, 240, 60), "UI_RECEIVE"), CloseTouchHandler = around,
        });
    }

    private static ItemCell Thing(Box things)
    {
        var cell = things.Cell(At.Size(Cell, Cell));
        cell.Rect.Pivot = new(0.5f);
        return cell;
    }
}
