namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationSlotPopup
{
    private const int Stats = 4;

    [Template("UI/Prefabs/UI_CombinationSlotPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CombinationSlotPopup", 470, 452, box =>
    {
        var head = box.Add("Head", At.Across(34, 100, 34, 34));
        var time = head.Add("Time", At.BottomLeft(116, 0, 280, 24));
        time.Image(At.Left(0, 24, 24), "icon/clock");
        var paper = box.Parchment(At.Fill(30, 150, 30, 112));
        return new CombinationSlotPopup
        {
            itemView = head.Cell(At.Left(0, 98, 98)),
            itemNameText = head.Label(At.Across(4, 30, 116), Look.Heading.At(20)),
            progressBar = head.Bar(At.Across(46, 16, 116)),
            timeText = time.Label(At.Fill(32, 0, 0, 0), Look.Body.At(16).To(Align.MiddleLeft)),
            rapidCombinationButton = box.CostButton(At.Bottom(28, 330, 66)).Named("UI_WORKSHOP_FINISH"),
            bgButton = box.Beside(),
            _informations = [.. Enum.GetValues<CombinationSlotPopup.CraftType>().Select(type => Lines(paper, type))],
        };
    });

    private static CombinationSlotPopup.Information Lines(Box paper, CombinationSlotPopup.CraftType type)
    {
        var column = paper.Column(At.Fill(20, 12, 20, 14), 0);
        CombinationSlotPopup.Option[] Make(int count, Look look) => [.. Enumerable.Range(0, count).Select(_ => Line(look))];
        column.SceneObject.SetActive(type == CombinationSlotPopup.CraftType.CombineEquipment);
        return new(type, column.SceneObject, Make(type is CombinationSlotPopup.CraftType.CombineConsumable ? Stats : 1, Look.PaperValue), Make(Stats, Look.PaperValue.At(16)), Make(1, Look.PaperTitle.At(17)));

        CombinationSlotPopup.Option Line(Look look)
        {
            var line = column.Add("Option", At.Size(368, look.Size + 10.5f));
            return new(line.SceneObject, line.Label(At.Fill(0, 0, 130, 0), look), line.Label(At.Fill(200, 0, 0, 0), look.To(Align.MiddleRight)));
        }
    }
}
