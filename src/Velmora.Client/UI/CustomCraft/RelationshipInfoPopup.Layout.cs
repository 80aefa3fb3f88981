namespace Velmora.UI;

using Velmora.Engine;
using static CraftSheets;

public sealed partial class RelationshipInfoPopup
{
    [Template("UI/Prefabs/UI_RelationshipInfoPopup")]
    private static SceneObject Create() => Sheet("UI_RelationshipInfoPopup", "UI_WORKSHOP_RELATIONSHIP", 528, (box, close) =>
    {
        box.Image(At.Top(34, 108, 108), "bust/smith");
        box.Text(At.Across(147, 20, 86, 300), Look.Quiet, "UI_WORKSHOP_RELATIONSHIP");
        box.Text(At.Across(147, 20, 196, 116), Look.Quiet.To(Align.MiddleCenter), "UI_OPTIONS");
        box.Text(At.Across(147, 20, 300, 46), Look.Quiet.To(Align.MiddleRight), "UI_WORKSHOP_FROM_LEVEL");
        var list = List(box, 171);
        return new RelationshipInfoPopup
        {
            CloseButton = close, Scroll = list.With(new RelationshipInfoScroll { CellTemplate = () => Band(list) }),
        };
    });

    private static RelationshipInfoCell Band(Box list)
    {
        var line = Strip(list);
        var here = line.Add("Here", At.Fill(1, 1, 1, 2), new Image { Sprite = Assets.Load<Sprite>("ui/parchment"), TakesHits = false });
        line.Image(At.Left(18, 32, 32), "icon/heart");
        return line.With(new RelationshipInfoCell
        {
            RelationshipSectionText = line.Label(At.Fill(60, 0, 300, 2), Look.Heading.At(19)),
            CpText = line.Label(At.Fill(170, 0, 90, 2), Look.Body.At(17)),
            RequiredLevelText = line.Label(At.Fill(370, 0, 20, 2), Look.Body.At(16).To(Align.MiddleRight)),
            FocusObject = here.SceneObject,
        });
    }
}
