namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonProbabilityPopup
{
    [Template("UI/Prefabs/UI_SummonProbabilityPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonProbabilityPopup", 720, 540, box =>
    {
        var head = box.Row(At.TopRight(42, 38, 140 + (4 * SummonDetailPieces.Column), 42), 0, Align.MiddleRight);
        head.Text(At.Size(140, 42), Look.Quiet.At(15).To(Align.MiddleRight), "UI_CHANCES");
        return new SummonProbabilityPopup
        {
            closeButton = box.Close(),
            scroll = box.List(At.Fill(28, 88, 28, 28), new SummonDetailScroll { Cell = SummonDetailPieces.Create, CellSize = SummonDetailPieces.Height, Spacing = 6 }),
            skillsButton = box.TextButton(At.TopLeft(28, 36, 136, 44), "UI_SUMMON_SKILLS"),
            titleText = box.Banner(width: 280),
            dustIcons = SummonDetailPieces.Dusts.ToDictionary(dust => dust, dust =>
            {
                var place = head.Add("Dust", At.Size(SummonDetailPieces.Column, 42));
                place.Image(At.Center(42, 42), dust.Icon());
                return place.SceneObject;
            }),
        };
    });
}
