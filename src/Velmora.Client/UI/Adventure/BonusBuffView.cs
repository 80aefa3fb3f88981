namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

public sealed class BonusBuffView : Component
{
    private CrystalRandomBuffSheet.Row? _row;

    public required Button button { get; init; }

    public required ItemCell cell { get; init; }

    /// <summary>The rank of the buff: SS, S, A or B.</summary>
    public required Label gradeIcon { get; init; }

    public required Image gradeBg { get; init; }

    public required Label nameText { get; init; }

    /// <summary>The effect of the buff.</summary>
    public required Label effectText { get; init; }

    public required SceneObject selected { get; init; }

    public void SetData(CrystalRandomBuffSheet.Row bonusBuffRow, Action<CrystalRandomBuffSheet.Row> onClick)
    {
        _row = bonusBuffRow;
        button.SetAction(() => onClick(bonusBuffRow));
        SceneObject.SetActive(bonusBuffRow.Skill() is not null);
        if (bonusBuffRow.Skill() is { } skill)
        {
            (gradeIcon.Text, nameText.Text, effectText.Text) = ($"{bonusBuffRow.Rank}", skill.GetLocalizedName(), skill.Effect());
            cell.Show(skill.Icon(), bonusBuffRow.Grade());
        }
    }

    public bool UpdateSelected(CrystalRandomBuffSheet.Row row)
    {
        var isChosen = row.Id == _row?.Id;
        selected.SetActive(isChosen);
        nameText.Look = (isChosen ? Look.PaperTitle : Look.Heading).Letters;
        effectText.Look = (isChosen ? Look.PaperQuiet : Look.Quiet).Letters;
        return isChosen;
    }
}
