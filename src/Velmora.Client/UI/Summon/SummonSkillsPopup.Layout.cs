namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonSkillsPopup
{
    private const float Height = SummonDetailPieces.Height + 66;

    [Template("UI/Prefabs/UI_SummonSkillsPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonSkillsPopup", 720, 540, box =>
    {
        box.Banner("UI_SUMMON_SKILLS", width: 280);
        return new SummonSkillsPopup
        {
            Scroll = box.List(At.Fill(28, 46, 28, 28), new SummonSkillsScroll { Cell = Cell, CellSize = Height, Spacing = 10 }),
        };
    });

    private static SummonSkillsCell Cell() => ScrollLists.Cell(Height, root =>
    {
        var paper = root.Parchment(At.Along(0, 74, 24, 24));
        return new SummonSkillsCell
        {
            SummonDetailCell = root.SummonDetail(At.Across(0, SummonDetailPieces.Height)),
            SkillTitle = paper.Label(At.Across(12, 24, 20, 20), Look.PaperTitle.At(17)),
            SkillContent = paper.Label(At.Across(36, 32, 20, 20), Look.Paper.At(15).To(Align.MiddleLeft) with { Wraps = true }),
        };
    });
}
