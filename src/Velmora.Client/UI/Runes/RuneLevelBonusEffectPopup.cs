namespace Velmora.UI;

using Velmora.Game;
using Velmora.Lookup;

/// <summary>How much the levels of all runes together are worth.</summary>
public sealed partial class RuneLevelBonusEffectPopup : PopupWidget
{
    public required RuneLevelBonusEffectScroll Scroll { get; init; }

    public void Show(int runeLevelBonus)
    {
        Show();
        var tiers = GetTiers().ToList();
        var here = tiers.FindIndex(tier => tier.LevelBonusMin <= runeLevelBonus && runeLevelBonus < tier.LevelBonusMax);
        Scroll.Context.CurrentModel = here < 0 ? null : tiers[here];
        Scroll.UpdateData(tiers, jumpToFirst: true);
        if (here >= 0)
        {
            Scroll.JumpTo(here);
        }
    }

    private static IEnumerable<RuneLevelBonusTier> GetTiers()
    {
        var sheet = TableSheets.Instance.RuneLevelBonusSheet;
        foreach (var row in sheet.OrderedList!)
        {
            int? end = sheet.TryGetValue(row.Id + 1, out var next) ? next.RuneLevel - 1 : null;
            yield return new(
                row.RuneLevel, end, RuneFrontHelper.CalculateRuneLevelBonusReward(row.RuneLevel),
                end is { } last ? RuneFrontHelper.CalculateRuneLevelBonusReward(last) : null);
        }
    }
}
