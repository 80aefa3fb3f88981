namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI.Model;

/// <summary>One thing that a summon may give: what it can do, and how often it comes for each kind of dust.</summary>
public sealed class SummonDetailCell : ListCell<SummonDetail, SummonDetailScroll.ContextModel>
{
    public required Button Button { get; init; }

    public required ItemCell IconImage { get; init; }

    public required Label NameText { get; init; }

    /// <summary>Grade and kind.</summary>
    public required Label InfoText { get; init; }

    public required Label PercentText { get; init; }

    public required IReadOnlyDictionary<CostType, Label> DustTexts { get; init; }

    public required IReadOnlyList<Label> StatTexts { get; init; }

    public required SceneObject SkillObject { get; init; }

    public required Label SkillText { get; init; }

    /// <summary>0.0125 is "1.25%"; what never comes is a dash.</summary>
    public static string GetRatioString(float ratio) => ratio == 0 ? "-" : ((decimal)ratio).ToString("0.####%", Numbers.Culture);

    public override void UpdateContent(SummonDetail detail) => Show(detail, Context.ContainedCost, () => Context.OnClick.OnNext(detail));

    /// <param name="detail">What is shown.</param>
    /// <param name="dusts">Those that have a column here.</param>
    /// <param name="onClick">When it is pressed.</param>
    public void Show(SummonDetail detail, IReadOnlySet<CostType> dusts, System.Action? onClick = null)
    {
        Button.SetAction(onClick);
        IconImage.Show(detail.Icon, detail.Grade);
        NameText.Tell(detail.Name, detail.Grade);
        InfoText.Text = detail.Information;
        foreach (var (dust, text) in DustTexts)
        {
            text.SceneObject.SetActive(dusts.Contains(dust));
            text.Text = GetRatioString(detail.RatioByCost.GetValueOrDefault(dust));
        }

        PercentText.SceneObject.SetActive(detail.Ratio > 0);
        PercentText.Text = GetRatioString(detail.Ratio);
        StatTexts.Show([.. detail.Stats], (text, stat) => text.Text = stat.GetAcronym());
        SkillObject.SetActive(detail.Skill is not null);
        SkillText.Text = detail.SkillName;
    }
}
