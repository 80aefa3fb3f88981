namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class RankingBattleResultPopup
{
    [Template("UI/Prefabs/UI_RankingBattleResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_RankingBattleResultPopup", null, page =>
    {
        page.Night(0.8f);
        var won = page.Triumph(At.Top(30), "UI_CONTEST_VICTORY");
        var lost = page.Triumph(At.Top(30), "UI_CONTEST_DEFEAT", isWon: false);
        new Box(won.SceneObject).Burst(At.Center(0, 0, 0, -160), "PVPVictoryVFX", isSteady: true);
        var gifts = page.Row(At.Top(474, 560, 68), 12);
        var medal = Gift(gifts, "contest/medal", 7, out _);
        var courage = Gift(gifts, "contest/courage", 4, out var amount);
        return new RankingBattleResultPopup
        {
            VictoryImageContainer = won,
            DefeatImageContainer = lost,
            ScoreText = page.Label(At.Top(384, 420, 52), Look.Title.At(42)),
            WinLoseCountText = page.Label(At.Top(434, 420, 24), Look.Caption.At(16)),
            MedalItemView = medal,
            SeasonPassObjs = courage,
            SeasonPassCourageAmount = amount,
            Rewards = gifts.With(new RewardRow { Cell = () => gifts.Cell(At.Size(68, 68)) }),
            SubmitButton = page.GoOn(),
        };
    });

    private static SceneObject Gift(Box row, string icon, int grade, out Label amount)
    {
        var cell = row.Cell(At.Size(68, 68));
        cell.Show(icon, grade);
        amount = cell.Count;
        return cell.SceneObject;
    }
}
