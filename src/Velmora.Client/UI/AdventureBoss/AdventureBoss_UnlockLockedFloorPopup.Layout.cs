namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBoss_UnlockLockedFloorPopup
{
    [Template("UI/Prefabs/UI_AdventureBoss_UnlockLockedFloorPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBoss_UnlockLockedFloorPopup", AdventureBossNotice.Width, 426, box =>
    {
        var view = box.Notice("UI_ADVENTURE_BOSS_UNLOCK_TITLE");
        view.Image(At.Center(136, 136, 0, 20), "ui/lock");
        var flag = view.Add("Floors", At.Bottom(14, 200, 42), new Image { Sprite = Dye.Heather.Of("flag"), TakesHits = false });
        return new AdventureBoss_UnlockLockedFloorPopup
        {
            FloorName = flag.Label(At.Fill(16, 0, 16, 2), Look.Flag.At(21)),
            FloorDescription = box.Label(At.Across(262, 62, 28, 28), Look.Body.At(17).To(Align.MiddleCenter)),
            GoldUnlockButton = Open(box, At.BottomLeft(28, 26, 226, 62), "UI_ADVENTURE_BOSS_UNLOCK_FLOOR_QMZ_OPEN_BTN"),
            GoldenDustUnlockButton = Open(box, At.BottomRight(28, 26, 226, 62), "UI_ADVENTURE_BOSS_UNLOCK_FLOOR_GOLDENDUST_OPEN_BTN"),
        };
    });

    private static CostButton Open(Box box, At at, string key)
    {
        var button = box.CostButton(at);
        button.Button.Says(key);
        return button;
    }
}
