namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class EventRewardPopup
{
    private const float Left = 208;

    /// <summary>The places of the description.</summary>
    private static readonly At BelowPicture = At.Across(324, 128, Left, 30), BelowPatrol = At.Across(400, 66, Left + 36, 66);

    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
    [
        new(TutorialTargetType.PatrolTimeTextInEvent, PatrolRewardModule),
        new(TutorialTargetType.ClaimPatrolRewardButtonInEvent, ReceiveButton),
    ];

    [Template("UI/Prefabs/UI_EventRewardPopup")]
    private static SceneObject Create() => Kit.Popup("UI_EventRewardPopup", 830, 556, board =>
    {
        var frame = board.Add("Frame", At.Across(46, 266, Left, 30));
        var picture = frame.Framed(At.Fill());
        var parcel = frame.Image(At.Bottom(6, 76, 76, 54), "icon/gift");
        var patrol = board.PatrolReward(At.Across(54, 310, Left + 36, 66));
        patrol.Rect.LocalScale = new(1.13f, 1.13f, 1);
        board.Image(At.BottomLeft(-42, -16, 244, 244), "folk/merchant");
        var buttons = board.Row(At.Along(26, 58, Left, 30), 14);
        var receive = buttons.Button(At.Size(250, 58), size: 22);
        var tabs = board.SideTabs(At.TopLeft(22, 50, 174, 270), string.Empty, string.Empty, string.Empty, string.Empty, string.Empty);
        foreach (var tab in tabs)
        {
            tab.Label.Wraps = true;
            tab.Label.Size = 16;
        }

        var paper = board.Parchment(BelowPicture);
        return new EventRewardPopup
        {
            TitleText = board.Banner(width: 240),
            TabToggles = tabs,
            EventImage = picture,
            EventFrame = frame.SceneObject,
            Parcel = parcel.SceneObject,
            EventPeriodText = frame.Timer(At.BottomLeft(14, 14, 168, 30)),
            DescriptionContainer = paper.SceneObject,
            DescriptionText = paper.Label(At.Fill(24, 8, 24, 10), Look.Paper.At(17)),
            PatrolRewardModule = patrol,
            ReceiveButton = receive,
            ReceiveButtonIndicator = new Box(receive.SceneObject).Spinner(At.Center(44, 44)),
            ActionButtons = [buttons.Button(At.Size(250, 58), size: 22), buttons.Button(At.Size(220, 58), Dye.Heather, size: 20)],
        };
    });
}
