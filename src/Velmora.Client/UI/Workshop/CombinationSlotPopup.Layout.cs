namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationSlotPopup
{
    private const int Stats = 4;

    private const float Around = 284, Least = 340;

    [Template("UI/Prefabs/UI_CombinationSlotPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CombinationSlotPopup", 640, Least, box =>
    {
        box.Rays(At.TopLeft(-6, 0, 250, 250));
        var head = box.Add("Head", At.Across(34, 100, 236, 40));
        var time = head.Add("Time", At.BottomLeft(0, 0, 280, 24));
        time.Image(At.Left(0, 24, 24), "icon/clock");
        var paper = box.Parchment(At.Fill(230, 148, 30, 110));
        return new CombinationSlotPopup
        {
            Board = box.Rect,
            ItemView = box.Cell(At.TopLeft(44, 50, 150, 150)),
            ItemNameText = head.Label(At.Across(0, 34), Look.Heading.At(22)),
            ProgressBar = head.Bar(At.Across(46, 16)),
            TimeText = time.Label(At.Fill(32, 0, 0, 0), Look.Body.At(16).To(Align.MiddleLeft)),
            RapidCombinationButton = box.CostButton(At.Bottom(28, 330, 66)).Named("UI_WORKSHOP_FINISH"),
            BgButton = box.Beside(),
            Informations = [.. Enum.GetValues<CombinationSlotPopup.CraftType>().Select(type => Lines(paper, type))],
        };
    });

    private static CombinationSlotPopup.Information Lines(Box paper, CombinationSlotPopup.CraftType type)
    {
        var column = paper.Column(At.Fill(20, 10, 20, 12), 0, Align.MiddleCenter);
        CombinationSlotPopup.Option[] Make(int count, Look look) => [.. Enumerable.Range(0, count).Select(_ => Line(look))];
        column.SceneObject.SetActive(type == CombinationSlotPopup.CraftType.CombineEquipment);
        return new(
            type, column.SceneObject, Make(type is CombinationSlotPopup.CraftType.CombineConsumable ? Stats : 1, Look.PaperValue),
            Make(Stats, Look.PaperValue.At(16)), Make(1, Look.PaperTitle.At(17)));

        CombinationSlotPopup.Option Line(Look look)
        {
            var line = column.Add("Option", At.Size(336, look.Size + 10.5f));
            return new(
                line.SceneObject, line.Label(At.Fill(0, 0, 130, 0), look), line.Label(At.Fill(200, 0, 0, 0), look.To(Align.MiddleRight)));
        }
    }
}
