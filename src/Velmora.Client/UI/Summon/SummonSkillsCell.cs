namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI.Model;

public sealed class SummonSkillsCell : ListCell<SummonDetail, object>
{
    private static readonly HashSet<CostType> NoDust = [];

    public required SummonDetailCell summonDetailCell { get; init; }

    public required Label skillTitle { get; init; }

    public required Label skillContent { get; init; }

    public override void UpdateContent(SummonDetail detail)
    {
        summonDetailCell.Show(detail, NoDust);
        summonDetailCell.skillObject.SetActive(false); // the skill is explained below
        (skillTitle.Text, skillContent.Text) = (detail.Skill!.Value.Row.GetLocalizedName(), detail.Skill.Value.Text);
    }
}
