namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossQmzRandomRewardPopup
{
    [Template("UI/Prefabs/UI_AdventureBossQmzRandomRewardPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBossQmzRandomRewardPopup", AdventureBossNotice.Width, 442, box =>
    {
        box.Notice("UI_ADVENTURE_BOSS_WINNER").Image(At.Center(176, 176), "contest/hoard");
        var winner = box.Parchment(At.Across(268, 60, 26, 26));
        winner.Image(At.Left(14, 44, 44), "icon/gift");
        winner.Image(At.Right(124, 38, 38), "icon/coin");
        return new AdventureBossQmzRandomRewardPopup
        {
            ExploreWinnerName = winner.Label(At.Fill(72, 0, 176, 0), Look.PaperTitle.At(23) with { Cuts = true }),
            ExploreReward = winner.Label(At.Right(20, 98, 40), Look.PaperValue.At(25).To(Align.MiddleRight)),
            OKButton = box.TextButton(At.Bottom(26, 220, 62), "UI_OK"),
        };
    });
}
