namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QuestCell
{
    internal const float Height = 98;

    internal static QuestCell Create() => ScrollLists.Cell(Height, place =>
    {
        var sheet = place.Add("Sheet", At.Fill());
        sheet.Add("Paper", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/note") });
        return new QuestCell
        {
            TitleText = sheet.Label(At.TopLeft(20, 11, 190, 20), Look.PaperQuiet.At(13)),
            ContentText = sheet.Label(At.TopLeft(20, 26, 264, 40), Look.PaperTitle.At(17) with { Wraps = true }),
            ProgressBar = sheet.ProgressBar(At.BottomLeft(24, 15, 176, 13), Dye.Leaf),
            ProgressText = sheet.Label(At.BottomLeft(212, 11, 74, 20), Look.PaperQuiet.At(14)),
            RewardViews = sheet.Rewards(At.Right(138, 130, 58), 58, 8, Align.MiddleRight),
            ReceiveButton = sheet.TextButton(At.Right(16, 112, 48), "UI_QUEST_RECEIVE", Dye.Heather),
            UnderWayText = sheet.Text(At.Right(16, 112, 48), Look.PaperQuiet.At(15).To(Align.MiddleCenter), "UI_PROGRESS"),
            DoneMark = Done(sheet),
            Body = sheet.Rect,
        };
    });

    private static SceneObject Done(Box sheet)
    {
        var veil = sheet.Add(
            "Done", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil"), Colour = new(1, 1, 1, 0.5f), TakesHits = false });
        veil.Image(At.Right(46, 52, 52), "icon/check");
        return veil.SceneObject;
    }
}
