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

    public required Button CloseButton { get; init; }

    public required WordTab StatTabButton { get; init; }

    public required WordTab SkillTabButton { get; init; }

    public required CustomCraftStatScroll StatScroll { get; init; }

    public required CustomCraftSkillScroll SkillScroll { get; init; }

    public required Tooltip SkillPositionTooltip { get; init; }

    public void Show(ItemSubType subType, bool ignoreShowAnimation = false)
    {
        ShowStats(subType);
        ShowSkills(subType);
        StatTabButton.IsOn = true;
        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseButton.SetAction(() => Close());
    }

    /// <summary>Lists each mix of stats with its highest sum at the present friendship.</summary>
    private void ShowStats(ItemSubType subType)
    {
        var tables = TableSheets.Instance;
        var best = CustomCrafts.GetRelationshipRow(ReactiveAvatarState.Relationship)?.CpGroups.Max(group => group.MaxCp) ?? 0;
        _stats.Fill(
            StatScroll.CellTemplate, tables.CustomEquipmentCraftOptionSheet.Values.Where(row => row.ItemSubType == subType), (cell, row) =>
            {
                cell.Show([.. row.SubStatData.Select(stat => (stat.StatType, (float)stat.Ratio / row.TotalOptionRatio))]);
                var most = row.SubStatData.Select(
                    stat => CustomEquipmentStatView.AtBest(stat.StatType, best * (decimal)stat.Ratio / row.TotalOptionRatio))
                    .Where(text => text.Length > 0);
                cell.SubStatTotalText.Text = string.Join('\n', most.Chunk(2).Select(pair => string.Join(" / ", pair)));
            });
    }

    private void ShowSkills(ItemSubType subType)
    {
        var tables = TableSheets.Instance;
        var rows = tables.CustomEquipmentCraftRecipeSkillSheet.Values.Where(row => row.ItemSubType == subType).ToArray();
        var all = rows.Sum(row => (decimal)row.Ratio);
        _skills.Fill(SkillScroll.CellTemplate, rows, (cell, row) =>
        {
            var option = tables.EquipmentItemOptionSheet[row.ItemOptionId];
            var skill = tables.SkillSheet[option.SkillId];
            cell.NameText.Text = skill.GetLocalizedName();
            cell.RatioText.Text = ((decimal)row.Ratio / all).ToString("0.0000%", Numbers.Culture);
            cell.DetailButton.SetAction(() => SkillPositionTooltip.PointAt(cell.DetailButton.Rect, skill, option));
        });
    }
}
