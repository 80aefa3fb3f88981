namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PatrolRewardPopup
{
    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.PatrolTimeText, PatrolRewardModule),
        new(TutorialTargetType.ClaimPatrolRewardButton, ReceiveButton),
    ];

    [Template("UI/Prefabs/UI_PatrolRewardPopup")]
    private static SceneObject Create() => Kit.Popup("UI_PatrolRewardPopup", 580, 468, board =>
    {
        board.Banner("UI_MENU_PATROL", width: 220);
        var round = board.PatrolReward(At.Across(44, 316, 30, 30));
        return new PatrolRewardPopup
        {
            PatrolRewardModule = round,
            ReceiveButton = board.Button(At.Bottom(28, 280, 62), size: 23),
        };
    });
}

internal static class PatrolRewardModuleLayout
{
    /// <summary>The road, how far the companion has gone, and what a whole round brings.</summary>
    public static PatrolRewardModule PatrolReward(this Box board, At at)
    {
        var root = board.Add("PatrolReward", at);
        root.Image(At.Top(0, 520, 150), "vista/road");
        var gauge = root.ProgressBar(At.Top(164, 470, 18));
        Box road = new(gauge.SceneObject);
        var walker = road.Image(At.Top(-138, 124, 124), "folk/pup").Rect;
        walker.Pivot = new(0.5f, 1);
        Label Mark(float share)
        {
            var mark = road.Label(At.Bottom(-26, 90, 20), Look.Caption.At(14));
            mark.Rect.AnchorMin = mark.Rect.AnchorMax = new(share, 0);
            return mark;
        }

        return root.With(new PatrolRewardModule
        {
            PatrolTimeGauge = gauge,
            Walker = walker,
            GaugeUnitText1 = Mark(0.5f),
            GaugeUnitText2 = Mark(1),
            PatrolTimeText = road.Label(At.BottomLeft(2, -26, 190, 20), Look.Gain.At(15).To(Align.MiddleLeft)),
            RewardViews = root.Rewards(At.Top(220, 520, 84), 82, 14),
        });
    }
}
