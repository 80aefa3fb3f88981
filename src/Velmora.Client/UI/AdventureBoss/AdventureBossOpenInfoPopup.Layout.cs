namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossOpenInfoPopup
{
    [Template("UI/Prefabs/UI_AdventureBossOpenInfoPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBossOpenInfoPopup", AdventureBossNotice.Width, 426, box =>
    {
        var boss = box.Notice("UI_ADVENTURE_BOSS_OPEN_TITLE").Image(At.Center(196, 196), null);
        box.Words("UI_ADVENTURE_BOSS_OPEN_CONTENT");
        return new AdventureBossOpenInfoPopup
        {
            BossImage = boss,
            GoToAdventureBossButton = box.TextButton(At.Bottom(26, 250, 62), "UI_ADVENTURE_BOSS_GO"),
        };
    });
}
