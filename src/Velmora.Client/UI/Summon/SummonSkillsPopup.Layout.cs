namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SummonSkillsPopup
{
    [Template("UI/Prefabs/UI_SummonSkillsPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SummonSkillsPopup", 720, 540, box =>
    {
        box.Banner(width: 280).Says("UI_SUMMON_SKILLS");
        box.Scroll(At.Fill(28, 46, 28, 28), out var content, 10);
        return new SummonSkillsPopup { closeButton = box.Close(), cell = () => Cell(content) };
    });

    private static SummonSkillsCell Cell(Box content)
    {
        var root = content.Add("SummonSkillsCell", At.Size(664, 142));
        var paper = root.Parchment(At.Along(0, 74, 24, 24));
        return root.With(new SummonSkillsCell
        {
            summonDetailCell = root.SummonDetail(At.Across(0, 76)),
            skillTitle = paper.Label(At.Across(12, 24, 20, 20), Look.PaperTitle.At(17)),
            skillContent = paper.Label(At.Across(38, 26, 20, 20), Look.Paper.At(15).To(Align.MiddleLeft)),
        });
    }
}
