namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;
using BuffRank = Velmora.TableData.CrystalRandomBuffSheet.Row.BuffRank;

public sealed class BonusBuffView : Component
{
    private CrystalRandomBuffSheet.Row? _row;

    public required Button Button { get; init; }

    public required ItemCell Cell { get; init; }

    /// <summary>The rank of the buff: SS, S, A or B.</summary>
    public required Label GradeIcon { get; init; }

    public required Image GradeBg { get; init; }

    /// <summary>Glitter around the icon. The lowest rank has none.</summary>
    public required IReadOnlyDictionary<BuffRank, SceneObject> RankEffects { get; init; }

    public required Label NameText { get; init; }

    /// <summary>The effect of the buff.</summary>
    public required Label EffectText { get; init; }

    public required SceneObject Selected { get; init; }

    public void SetData(CrystalRandomBuffSheet.Row bonusBuffRow, Action<CrystalRandomBuffSheet.Row> onClick)
    {
        _row = bonusBuffRow;
        Button.SetAction(() => onClick(bonusBuffRow));
        SceneObject.SetActive(bonusBuffRow.Skill() is not null);
        if (bonusBuffRow.Skill() is { } skill)
        {
            ShowRank(bonusBuffRow.Rank);
            NameText.Text = skill.GetLocalizedName();
            EffectText.Text = skill.Effect();
            Cell.Show(skill.Icon(), bonusBuffRow.Grade());
        }
    }

    public void ShowRank(BuffRank rank)
    {
        GradeIcon.Text = $"{rank}";
        foreach (var (own, effect) in RankEffects)
        {
            effect.SetActive(own == rank);
        }
    }

    public bool UpdateSelected(CrystalRandomBuffSheet.Row row)
    {
        var isChosen = row.Id == _row?.Id;
        Selected.SetActive(isChosen);
        NameText.Look = (isChosen ? Look.PaperTitle : Look.Heading).Letters;
        EffectText.Look = (isChosen ? Look.PaperQuiet : Look.Quiet).Letters;
        return isChosen;
    }
}
