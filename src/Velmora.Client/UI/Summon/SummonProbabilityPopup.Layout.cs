namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonProbabilityPopup
{
    [Template("UI/Prefabs/UI_SummonProbabilityPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonProbabilityPopup", 720, 540, box =>
    {
        var head = box.Row(At.TopRight(42, 38, 4 * SummonDetailPieces.Column, 42), 0, Align.MiddleRight);
        var tabs = box.WordTabs(At.TopLeft(30, 38, 270, 44), "UI_CHANCES", "UI_SUMMON_SKILLS");
        return new SummonProbabilityPopup
        {
            Scroll = box.List(
                At.Fill(28, 88, 28, 28),
                new SummonDetailScroll { Cell = SummonDetailPieces.Create, CellSize = SummonDetailPieces.Height, Spacing = 6 }),
            TitleText = box.Banner(width: 280),
            SkillsTab = tabs[1],
            ChancesTab = tabs[0],
            DustIcons = SummonDetailPieces.Dusts.ToDictionary(dust => dust, dust =>
            {
                var place = head.Add("Dust", At.Size(SummonDetailPieces.Column, 42));
                place.Image(At.Center(42, 42), dust.Icon());
                return place.SceneObject;
            }),
        };
    });
}
