namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossStartNotificationPopup
{
    [Template("UI/Prefabs/UI_AdventureBossStartNotificationPopup")]
    private static SceneObject Create() =>
        Kit.Popup("UI_AdventureBossStartNotificationPopup", AdventureBossNotice.Width, 322, box => new AdventureBossStartNotificationPopup
        {
            BossImage = box.Notice("UI_ADVENTURE_BOSS_START_TITLE").Image(At.Center(196, 196), null),
            ContinueText = box.Label(At.Across(264, 34, 40, 40), Look.Caption.At(18)),
        });
}
