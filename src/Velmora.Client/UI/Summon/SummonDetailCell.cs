namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>One thing that a summon may give: what it can do, and how often it comes for each kind of dust.</summary>
public sealed class SummonDetailCell : ListCell<SummonDetail, SummonDetailScroll.ContextModel>
{
    public required Button Button { get; init; }

    public required ItemCell IconImage { get; init; }

    public required Label NameText { get; init; }

    public required Label PercentText { get; init; }

    public required IReadOnlyDictionary<CostType, Label> DustTexts { get; init; }

    public required IReadOnlyList<Label> StatTexts { get; init; }

    public required SceneObject SkillObject { get; init; }

    public required Label SkillText { get; init; }

    /// <summary>0.0125 is "1.25%"; what never comes is a dash. Only the rarest things have more than two decimals.</summary>
    public static string GetRatioString(float ratio) =>
        ratio == 0 ? "-" : ((decimal)ratio).ToString(ratio < 0.001f ? "0.####%" : "0.##%", Numbers.Culture);

    public override void UpdateContent(SummonDetail detail) => Show(detail, Context.ContainedCost, () => Context.OnClick.OnNext(detail));

    /// <param name="detail">What is shown.</param>
    /// <param name="dusts">Those that have a column here.</param>
    /// <param name="onClick">When it is pressed.</param>
    public void Show(SummonDetail detail, IReadOnlySet<CostType> dusts, System.Action? onClick = null)
    {
        Button.SetAction(onClick);
        IconImage.Show(detail.Icon, detail.Grade);
        NameText.Tell(detail.Name, detail.Grade);
        if (States.Instance.CurrentAvatarState?.Level < detail.Level)
        {
            var need = L10nManager.Localize("UI_REQUIRED_LEVEL", detail.Level).In(Palette.GetColor(ColorType.TextDenial));
            NameText.Text += $"  <size=75%>{need}</size>";
        }

        foreach (var (dust, text) in DustTexts)
        {
            text.SceneObject.SetActive(dusts.Contains(dust));
            text.Text = GetRatioString(detail.RatioByCost.GetValueOrDefault(dust));
        }

        PercentText.SceneObject.SetActive(detail.Ratio > 0);
        PercentText.Text = GetRatioString(detail.Ratio);
        var stats = detail.Stats.Distinct().ToArray();
        StatTexts.Show(stats, (text, stat) => text.Text = stat.GetAcronym());
        SkillObject.SetActive(detail.Skill is not null);
        SkillText.Text = detail.SkillName;
    }
}
