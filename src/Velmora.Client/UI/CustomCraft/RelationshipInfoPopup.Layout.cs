namespace Velmora.UI;

using Velmora.Engine;
using static CraftSheets;

public sealed partial class RelationshipInfoPopup
{
    [Template("UI/Prefabs/UI_RelationshipInfoPopup")]
    private static SceneObject Friendship() => Sheet("UI_RelationshipInfoPopup", "UI_WORKSHOP_RELATIONSHIP", 528, (box, close) =>
    {
        box.Image("bust/smith", At.Top(40, 112, 112));
        var list = List(box, 168);
        return new RelationshipInfoPopup { closeButton = close, scroll = list.With(new RelationshipInfoScroll { cellTemplate = () => Band(list) }) };
    });

    private static RelationshipInfoCell Band(Box list)
    {
        var line = Strip(list);
        var here = line.Add("Here", At.Fill(1, 1, 1, 2), new Image { Sprite = Dye.Wine.Of("block"), TakesHits = false });
        line.Image("icon/heart", At.Left(18, 32, 32));
        return line.With(new RelationshipInfoCell
        {
            relationshipSectionText = line.Label(Look.Heading.At(19), At.Fill(60, 0, 300, 2)),
            cpText = line.Label(Look.Body.At(17), At.Fill(170, 0, 90, 2)),
            requiredLevelText = line.Label(Look.Body.At(16).To(Align.MiddleRight), At.Fill(370, 0, 20, 2)),
            focusObject = here.SceneObject,
        });
    }
}
