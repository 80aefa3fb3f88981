namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossRewardPopup
{
    [Template("UI/Prefabs/UI_AdventureBossRewardPopup")]
    private static SceneObject Create() => Kit.Screen("UI_AdventureBossRewardPopup", null, page =>
    {
        page.Night(0.8f);
        page.Celebration(At.Top(48, 470, 86)).Label.Says("UI_ADVENTURE_BOSS_SEASON_OVER");
        page.Image(At.Top(136, 168, 168), "contest/hoard");
        var offered = Half(page, -1, "contest/wanted", "UI_ADVENTURE_BOSS_BOUNTY");
        var climbed = Half(page, 1, "icon/battle", "UI_ADVENTURE_BOSS_CLIMBED");
        return new AdventureBossRewardPopup
        {
            BountyCost = offered.Value,
            RewardItems = offered.Gifts,
            NoRewardItemsBounty = offered.Nothing,
            MyScore = climbed.Value,
            MyScoreRatioText = climbed.Note,
            RewardItemsExplores = climbed.Gifts,
            NoRewardItemsExplore = climbed.Nothing,
            ReceiveAllButton = page.MainButton(At.Bottom(18, 260, 70)).Says("UI_ADVENTURE_BOSS_TAKE_ALL"),
        };
    });

    private static (Label Value, Label Note, RewardRow Gifts, SceneObject Nothing) Half(Box page, int side, string icon, string key)
    {
        var board = page.Board(At.Top(304, 398, 218, side * 206));
        board.Image(At.TopLeft(18, 16, 72, 72), icon);
        board.Text(At.TopLeft(106, 16, 260, 22), Look.Quiet.At(16), key);
        board.Surface(At.Across(104, 6, 24, 24), "ui/notch");
        var none = board.Text(At.Across(142, 40, 20, 20), Look.Quiet.At(16).To(Align.MiddleCenter), "UI_ADVENTURE_BOSS_NO_REWARD");
        var value = board.Label(At.TopLeft(104, 38, 190, 48), Look.Title.At(36).To(Align.MiddleLeft));
        var note = board.Label(At.TopRight(22, 46, 100, 34), Look.Value.At(19).To(Align.MiddleRight));
        return (value, note, board.Rewards(At.Across(124, 74, 16, 16), 68, 10), none.SceneObject);
    }
}
