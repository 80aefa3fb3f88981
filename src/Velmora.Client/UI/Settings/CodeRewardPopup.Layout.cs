namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CodeRewardPopup
{
    [Template("UI/Prefabs/UI_CodeRewardPopup")]
    private static SceneObject Create() => Kit.Screen("UI_CodeRewardPopup", null, page =>
    {
        var gift = page.RoundButton(At.Top(84, 84, 84), "icon/gift", Dye.Amber);
        Box on = new(gift.SceneObject);
        on.Image(At.Center(240, 240), "ui/rays/won").Transform.SiblingIndex = 0;
        return new CodeRewardPopup { Button = gift, Effector = gift.Rect, Count = on.Badge(At.TopRight(-6, -6)) };
    });
}
