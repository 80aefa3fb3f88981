namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonProbabilityPopup
{
    [Template("UI/Prefabs/UI_SummonProbabilityPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonProbabilityPopup", 720, 540, box =>
    {
        var head = box.Row(At.TopRight(42, 38, 4 * SummonDetailPieces.Column, 42), 0, Align.MiddleRight);
        box.Text(At.TopLeft(34, 46, 200, 26), Look.Quiet.At(15), "UI_CHANCES");
        var skills = box.TextButton(At.TopLeft(150, 40, 130, 40), "UI_SUMMON_SKILLS", Dye.Heather);
        return new SummonProbabilityPopup
        {
            CloseButton = box.Close(),
            Scroll = box.List(
                At.Fill(28, 88, 28, 28),
                new SummonDetailScroll { Cell = SummonDetailPieces.Create, CellSize = SummonDetailPieces.Height, Spacing = 6 }),
            TitleText = box.Banner(width: 280),
            SkillsButton = skills,
            DustIcons = SummonDetailPieces.Dusts.ToDictionary(dust => dust, dust =>
            {
                var place = head.Add("Dust", At.Size(SummonDetailPieces.Column, 42));
                place.Image(At.Center(42, 42), dust.Icon());
                return place.SceneObject;
            }),
        };
    });
}
