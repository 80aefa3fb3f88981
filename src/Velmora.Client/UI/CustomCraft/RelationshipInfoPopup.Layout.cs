namespace Velmora.UI;

using Velmora.Engine;
using static CraftSheets;

public sealed partial class RelationshipInfoPopup
{
    [Template("UI/Prefabs/UI_RelationshipInfoPopup")]
    private static SceneObject Create() => Sheet("UI_RelationshipInfoPopup", "UI_WORKSHOP_RELATIONSHIP", 528, (box, close) =>
    {
        box.Image(At.Top(40, 112, 112), "bust/smith");
        var list = List(box, 168);
        return new RelationshipInfoPopup { closeButton = close, scroll = list.With(new RelationshipInfoScroll { cellTemplate = () => Band(list) }) };
    });

    private static RelationshipInfoCell Band(Box list)
    {
        var line = Strip(list);
        var here = line.Add("Here", At.Fill(1, 1, 1, 2), new Image { Sprite = Dye.Wine.Of("block"), TakesHits = false });
        line.Image(At.Left(18, 32, 32), "icon/heart");
        return line.With(new RelationshipInfoCell
        {
            relationshipSectionText = line.Label(At.Fill(60, 0, 300, 2), Look.Heading.At(19)),
            cpText = line.Label(At.Fill(170, 0, 90, 2), Look.Body.At(17)),
            requiredLevelText = line.Label(At.Fill(370, 0, 20, 2), Look.Body.At(16).To(Align.MiddleRight)),
            focusObject = here.SceneObject,
        });
    }
}
