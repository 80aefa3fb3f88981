namespace Velmora.UI;

using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>The skills that may come with what a summon gives, the rarest first.</summary>
public sealed partial class SummonSkillsPopup : PopupWidget
{
    public required SummonSkillsScroll Scroll { get; init; }

    public void Show(SummonSheet.Row summonRow, bool ignoreShowAnimation = false)
    {
        Show(ignoreShowAnimation);
        Scroll.UpdateData(GetDetails(summonRow).OrderBy(detail => detail.Ratio), jumpToFirst: true);
    }

    /// <summary>The possible results of the summon that have a skill.</summary>
    internal static IEnumerable<SummonDetail> GetDetails(SummonSheet.Row row) => row.Recipes.Where(recipe => recipe.RecipeId > 0)
        .Select(recipe => new SummonDetail(recipe.RecipeId) { Ratio = (float)recipe.Ratio / row.TotalRatio() })
        .Where(detail => detail.Skill is not null);
}
