namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>What a piece of one's own may be able to do.</summary>
public sealed partial class CustomCraftInfoPopup : PopupWidget
{
    private readonly List<CustomCraftStatCell> _stats = [];
    private readonly List<CustomCraftSkillCell> _skills = [];

    public required Button closeButton { get; init; }

    public required WordTab statTabButton { get; init; }

    public required WordTab skillTabButton { get; init; }

    public required CustomCraftStatScroll statScroll { get; init; }

    public required CustomCraftSkillScroll skillScroll { get; init; }

    public required Tooltip skillPositionTooltip { get; init; }

    public void Show(ItemSubType subType, bool ignoreShowAnimation = false)
    {
        ShowStats(subType);
        ShowSkills(subType);
        statTabButton.IsOn = true;
        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }

    /// <summary>Lists each mix of stats with its highest sum at the present friendship.</summary>
    private void ShowStats(ItemSubType subType)
    {
        var tables = TableSheets.Instance;
        var best = CustomCrafts.GetRelationshipRow(ReactiveAvatarState.Relationship)?.CpGroups.Max(group => group.MaxCp) ?? 0;
        _stats.Fill(
            statScroll.cellTemplate, tables.CustomEquipmentCraftOptionSheet.Values.Where(row => row.ItemSubType == subType), (cell, row) =>
            {
                cell.Show([.. row.SubStatData.Select(stat => (stat.StatType, (float)stat.Ratio / row.TotalOptionRatio))]);
                cell.subStatTotalText.Text = string.Join(
                    " / ",
                    row.SubStatData.Select(
                        stat => CustomEquipmentStatView.AtBest(stat.StatType, best * (decimal)stat.Ratio / row.TotalOptionRatio))
                        .Where(text => text.Length > 0));
            });
    }

    private void ShowSkills(ItemSubType subType)
    {
        var tables = TableSheets.Instance;
        var rows = tables.CustomEquipmentCraftRecipeSkillSheet.Values.Where(row => row.ItemSubType == subType).ToArray();
        var all = rows.Sum(row => (decimal)row.Ratio);
        _skills.Fill(skillScroll.cellTemplate, rows, (cell, row) =>
        {
            var option = tables.EquipmentItemOptionSheet[row.ItemOptionId];
            var skill = tables.SkillSheet[option.SkillId];
            cell.nameText.Text = skill.GetLocalizedName();
            cell.ratioText.Text = Numbers.Share((decimal)row.Ratio / all);
            cell.detailButton.SetAction(() => skillPositionTooltip.PointAt(cell.detailButton.Rect, skill, option));
        });
    }
}
