namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossParticipantBonusPopup
{
    [Template("UI/Prefabs/UI_AdventureBossParticipantBonusPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBossParticipantBonusPopup", AdventureBossNotice.Width, 350, box =>
    {
        var view = box.Notice("UI_ADVENTURE_BOSS_BONUS_TITLE");
        view.Image(At.Center(104, 104, -118, -22), "icon/hero");
        view.Image(At.Center(104, 104, 118, -22), "icon/hero");
        view.Image(At.Center(160, 160), "contest/hoard");
        box.Words("UI_ADVENTURE_BOSS_BONUS_CONTENT");
        return new AdventureBossParticipantBonusPopup();
    });
}
