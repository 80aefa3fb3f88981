namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>How well a piece has turned out, line by line.</summary>
public sealed partial class CraftResultPopup : PopupWidget
{
    /// <summary>The piece that is or was shown.</summary>
    public Guid ItemId { get; private set; }

    /// <summary>The board; its height follows its content.</summary>
    public required RectTransform Board { get; init; }

    public required ItemCell ItemView { get; init; }

    public required Label ItemNameText { get; init; }

    public required Label BaseStatText { get; init; }

    public required IReadOnlyList<CraftResultOptionView> OptionViews { get; init; }

    public required CraftResultOptionView SkillView { get; init; }

    public required SceneObject ItemViewEffect { get; init; }

    public required PushButton CloseButton { get; init; }

    public void Show(Equipment resultEquipment, int subRecipeId)
    {
        if (BattleRenderer.Instance.IsOnBattle.Value || Find<Tutorial>().IsActive())
        {
            QmDebug.LogWarning("[CraftResultPopup] Tutorial is active or Battle is on going.");
            return;
        }

        var info = resultEquipment.GetOptionInfo();
        ItemId = resultEquipment.ItemId;
        ItemView.Show(resultEquipment);
        ItemNameText.Text = resultEquipment.GetLocalizedName();
        BaseStatText.Text = $"{info.MainStat.type} {info.MainStat.type.ValueToString(info.MainStat.baseValue)}";
        var stats = info.StatOptions.GroupBy(stat => stat.type)
            .Select(same => (Type: same.Key, Value: same.Sum(stat => stat.value), Count: same.Sum(stat => stat.count)))
            .ToArray();
        for (var i = 0; i < Math.Min(stats.Length, OptionViews.Count); i++)
        {
            var (type, value, count) = stats[i];
            OptionViews[i].UpdateAsStatWithCount(type, value, count, GetStatRating(type, value, subRecipeId));
        }

        foreach (var view in OptionViews.Skip(stats.Length).Append(SkillView))
        {
            view.SceneObject.SetActive(false);
        }

        List<CraftResultOptionView> lines = [.. OptionViews.Take(stats.Length)];
        if (info.SkillOptions is [var skill, ..])
        {
            var effect = SkillExtensions.EffectToString(
                skill.skillRow.Id, skill.skillRow.SkillType, skill.power, skill.statPowerRatio, skill.refStatType);
            SkillView.UpdateAsSkill(
                skill.skillRow, effect, skill.chance,
                GetSkillRating(skill.skillRow.Id, skill.power, skill.statPowerRatio, subRecipeId));
            lines.Add(SkillView);
        }

        ItemViewEffect.SetActive(false);
        var height = (Line * stats.Length) + (lines.Count > stats.Length ? SkillLine : 0);
        Board.SizeDelta = Board.SizeDelta with { Y = Math.Max(Least, Around + height) };
        Show();
        Perform(Uncover(lines));
    }

    /// <summary>How far the value is from the best of this recipe, in percent; null where all are alike.</summary>
    public static int? GetStatRating(StatType statType, long value, int subRecipeId)
    {
        var options = OptionsOf(subRecipeId).Where(option => option.StatType == statType).ToArray();
        return options is [] ? null : Rate(value, options.Min(option => option.StatMin), options.Sum(option => option.StatMax));
    }

    public static int? GetSkillRating(int skillId, long power, int damageRatio, int subRecipeId)
    {
        int? rating = null;
        foreach (var option in OptionsOf(subRecipeId).Where(option => option.StatType == StatType.NONE && option.SkillId == skillId))
        {
            if (damageRatio >= 1 && option.StatDamageRatioMin >= 1)
            {
                rating = Rate(damageRatio, option.StatDamageRatioMin, option.StatDamageRatioMax) ?? rating;
            }
            else if (power >= 1 && option.SkillDamageMin >= 1)
            {
                rating = Rate(power, option.SkillDamageMin, option.SkillDamageMax) ?? rating;
            }
        }

        return rating;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseButton.Press;
        CloseButton.SetAction(() => Close());
    }

    private static IEnumerable<EquipmentItemOptionSheet.Row> OptionsOf(int subRecipeId) =>
        TableSheets.Instance.EquipmentItemSubRecipeSheetV2[subRecipeId].Options
            .Select(option => TableSheets.Instance.EquipmentItemOptionSheet.TryGetValue(option.Id, out var row) ? row : null)
            .OfType<EquipmentItemOptionSheet.Row>();

    /// <summary>Percent of the way from the best value down to the worst. Null where only one value is possible.</summary>
    private static int? Rate(long value, long min, long max) =>
        max == min ? null : (int)((1 - ((Math.Clamp(value, min, max) - min) / (double)(max - min))) * 100);

    private Co Uncover(List<CraftResultOptionView> lines)
    {
        yield return Wait.Run(Reveal.PressWithin(0.4f));
        ItemViewEffect.SetActive(true);
        yield return Wait.Run(Reveal.OneByOne(lines, line =>
        {
            line.Discover();
            AudioController.Instance.PlaySfx(SfxCode.OptionNormal);
        }, pause: 0.35));
    }
}
