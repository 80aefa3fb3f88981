namespace Velmora.UI;

using Velmora.Engine;
using Velmora.UI.Model;

public sealed class SummonSkillsCell : ListCell<SummonDetail, object>
{
    private static readonly HashSet<CostType> NoDust = [];

    public required SummonDetailCell SummonDetailCell { get; init; }

    public required Label SkillTitle { get; init; }

    public required Label SkillContent { get; init; }

    public override void UpdateContent(SummonDetail detail)
    {
        SummonDetailCell.Show(detail, NoDust);
        SummonDetailCell.SkillObject.SetActive(false); // the skill is explained below
        SkillTitle.Text = detail.SkillName;
        SkillContent.Text = detail.Skill!.Value.Text;
    }
}
