namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>All that a bud may give, the rarest first.</summary>
public sealed partial class SummonProbabilityPopup : PopupWidget
{
    private SummonSheet.Row? _dearest;

    public required SummonDetailScroll Scroll { get; init; }

    public required Label TitleText { get; init; }

    public required WordTab ChancesTab { get; init; }

    /// <summary>Opens the list of skills that the dearest dust may give.</summary>
    public required WordTab SkillsTab { get; init; }

    public required IReadOnlyDictionary<CostType, SceneObject> DustIcons { get; init; }

    public void Show(SummonResult summonResult)
    {
        TitleText.Text = L10nManager.Localize(summonResult switch
        {
            SummonResult.Aura => "UI_AURA",
            SummonResult.Grimoire => "UI_GRIMOIRE",
            SummonResult.Rune => "UI_RUNE",
            SummonResult.Title => "UI_TITLE",
            _ => "UI_COSTUME",
        });
        var rows = SummonFrontHelper.GetSummonRowsBySummonResult(summonResult);
        var dusts = Scroll.Context.ContainedCost;
        dusts.Clear();
        dusts.UnionWith(rows.Select(row => (CostType)row.CostMaterial));
        foreach (var (dust, icon) in DustIcons)
        {
            icon.SetActive(dusts.Contains(dust));
        }

        _dearest = rows.LastOrDefault();
        SkillsTab.SceneObject.SetActive(_dearest is not null && SummonSkillsPopup.GetDetails(_dearest).Any());
        Show();
        Scroll.UpdateData(GetDetails(rows).OrderByDescending(detail => detail.Grade), jumpToFirst: true);
    }

    /// <summary>Lists each thing once, with its chance in each summon. Empty places count: they are drawn, and give nothing.</summary>
    internal static IEnumerable<SummonDetail> GetDetails(IEnumerable<SummonSheet.Row> rows)
    {
        OrderedDictionary<int, SummonDetail> details = [];
        foreach (var row in rows)
        {
            foreach (var (id, ratio) in row.Recipes.Where(recipe => recipe.RecipeId > 0))
            {
                details.TryAdd(id, new(id));
                details[id].RatioByCost[(CostType)row.CostMaterial] = (float)ratio / row.TotalRatio();
            }
        }

        return details.Values.Where(detail => detail.Exists);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SkillsTab.Changed.Where(on => on).Subscribe(_ =>
        {
            ChancesTab.SetSilently(true);
            Find<SummonSkillsPopup>().Show(_dearest!);
        }).AddTo(this);
        Scroll.Context.OnClick.Subscribe(detail => Find<SummonDetailPopup>().Show(detail)).AddTo(this);
    }
}
