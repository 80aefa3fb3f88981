namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI.Model;

/// <summary>One thing that a summon may give: what it can do, and how often it comes for each kind of dust.</summary>
public sealed class SummonDetailCell : ListCell<SummonDetail, SummonDetailScroll.ContextModel>
{
    public required Button button { get; init; }

    public required ItemCell iconImage { get; init; }

    public required Label nameText { get; init; }

    public required Label percentText { get; init; }

    public required IReadOnlyDictionary<CostType, Label> dustTexts { get; init; }

    public required IReadOnlyList<Label> statTexts { get; init; }

    public required SceneObject skillObject { get; init; }

    public required Label skillText { get; init; }

    /// <summary>0.0125 is "1.25%"; what never comes is a dash.</summary>
    public static string GetRatioString(float ratio) =>
        ratio == 0 ? "-" : ((decimal)ratio).ToString("0.####%", CultureInfo.InvariantCulture);

    public override void UpdateContent(SummonDetail detail) => Show(detail, Context.ContainedCost, () => Context.OnClick.OnNext(detail));

    /// <param name="detail">What is shown.</param>
    /// <param name="dusts">Those that have a column here.</param>
    /// <param name="onClick">When it is pressed.</param>
    public void Show(SummonDetail detail, IReadOnlySet<CostType> dusts, System.Action? onClick = null)
    {
        button.SetAction(onClick);
        iconImage.Show(detail.Icon, detail.Grade);
        nameText.Tell(detail.Name, detail.Grade);
        foreach (var (dust, text) in dustTexts)
        {
            text.SceneObject.SetActive(dusts.Contains(dust));
            text.Text = GetRatioString(detail.RatioByCost.GetValueOrDefault(dust));
        }

        percentText.SceneObject.SetActive(detail.Ratio > 0);
        percentText.Text = GetRatioString(detail.Ratio);
        var stats = detail.Stats.Distinct().ToArray();
        for (var i = 0; i < statTexts.Count; i++)
        {
            statTexts[i].SceneObject.SetActive(i < stats.Length);
            statTexts[i].Text = i < stats.Length ? stats[i].GetAcronym() : string.Empty;
        }

        var skill = detail.Skill;
        skillObject.SetActive(skill is not null);
        skillText.Text = skill?.Row.GetLocalizedName() ?? string.Empty;
    }
}
