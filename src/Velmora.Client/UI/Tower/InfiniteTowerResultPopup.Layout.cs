namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InfiniteTowerResultPopup
{
    [Template("UI/Prefabs/UI_InfiniteTowerResultPopup")]
    private static SceneObject Create() => Kit.Screen("UI_InfiniteTowerResultPopup", null, page =>
    {
        page.Night();
        var won = page.Triumph(At.Top(40), "UI_VICTORY");
        var lost = page.Triumph(At.Top(40), "UI_DEFEAT", isWon: false);
        var floor = page.Label(At.Top(384, 400, 46), Look.Place.At(30));
        var rewards = page.Add("Rewards", At.Bottom(110, 700, 90));
        var buttons = page.Row(At.Bottom(18, 560, 70), 20);
        var back = buttons.TextButton(At.Size(220, 60), "UI_RESULT_TOWER");
        var again = buttons.MainButton(At.Size(236, 70));
        again.Says("UI_RESULT_REPEAT");
        return new InfiniteTowerResultPopup
        {
            CanvasGroup = page.SceneObject.Get<CanvasGroup>()!,
            VictoryImageContainer = won,
            DefeatImageContainer = lost,
            FloorText = floor,
            RewardArea = rewards.SceneObject,
            Advice = page.Text(At.Bottom(124, 700, 30), Look.Caption.At(18), "UI_TOWER_ADVICE"),
            RewardItems = rewards.Rewards(At.Fill(), 76, 12),
            BackButton = back,
            PreparationButton = again,
        };
    });
}
