namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class AdventureBossFullBountyStatusPopup
{
    private const float Width = 620, Height = 58;

    [Template("UI/Prefabs/UI_AdventureBossFullBountyStatusPopup")]
    private static SceneObject Create() => Kit.Popup("UI_AdventureBossFullBountyStatusPopup", Width, 520, box =>
    {
        box.Banner("UI_ADVENTURE_BOSS_BOUNTY", width: 236);
        var mine = box.Add("Mine", At.Along(22, 62, 24, 24));
        return new AdventureBossFullBountyStatusPopup
        {
            ScrollView = box.List(At.Fill(24, 36, 24, 106), new BountyScroll
            {
                Cell = () => ScrollLists.Cell(Height, row => Cell(row, isMine: false)), CellSize = Height, Spacing = 6,
            }),
            MyBountyCell = mine.With(Cell(mine, isMine: true)),
        };
    });

    private static BountyCell Cell(Box row, bool isMine)
    {
        row.Surface(At.Fill(), isMine ? "ui/strip/chosen" : "ui/strip");
        var (name, count, price) = isMine ? (Look.PaperTitle, Look.PaperQuiet, Look.PaperValue) : (Look.Heading, Look.Quiet, Look.Value);
        var place = row.PlaceMark(At.Left(10, 44, 44));
        place.Number.Look = price.Letters;
        var bonus = row.Add("Bonus", At.Right(152, 60, 26), new Image { Sprite = Dye.Ember.Of("flag"), TakesHits = false });
        row.Image(At.Right(104, 34, 34), "icon/coin");
        return new BountyCell
        {
            RankText = place,
            NameText = row.Label(At.Fill(68, 0, 290, 0), name.At(19) with { Cuts = true }),
            CountText = row.Label(At.Right(226, 50, 26), count.At(15).To(Align.MiddleCenter)),
            QmzText = row.Label(At.Right(16, 90, 34), price.At(21).To(Align.MiddleRight)),
            BonusObj = bonus.SceneObject,
            BonusText = bonus.Label(At.Fill(9, 0, 9, 1), Look.Flag.At(14)),
        };
    }
}
