namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonProbabilityPopup
{
    [Template("UI/Prefabs/UI_SummonProbabilityPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonProbabilityPopup", 720, 540, box =>
    {
        var head = box.Row(At.TopRight(42, 38, 4 * SummonDetailPieces.Column, 42), 0, Align.MiddleRight);
        box.Text(At.TopLeft(34, 46, 200, 26), Look.Quiet.At(15), "UI_CHANCES");
        box.Scroll(At.Fill(28, 88, 28, 28), out var content, 6);
        return new SummonProbabilityPopup
        {
            closeButton = box.Close(),
            cell = () => content.SummonDetail(At.Size(664, 76)),
            titleText = box.Banner(width: 280),
            silverDustIconObj = Dust("800201"),
            goldDustIconObj = Dust("600201"),
            rubyDustIconObj = Dust("600202"),
            emeraldDustIconObj = Dust("600203"),
        };

        SceneObject Dust(string id)
        {
            var place = head.Add("Dust", At.Size(SummonDetailPieces.Column, 42));
            place.Image(At.Center(42, 42), "UI/Icons/Item/" + id);
            return place.SceneObject;
        }
    });
}
