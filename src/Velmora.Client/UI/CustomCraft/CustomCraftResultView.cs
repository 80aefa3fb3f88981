namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;

public sealed class CustomCraftResultView : Component
{
    public required Image ItemView { get; init; }

    public required Label ItemNameText { get; init; }

    public required Label BaseStatText { get; init; }

    public required Label OptionCpText { get; init; }

    /// <summary>The rank of the piece in percent; 1 is the best.</summary>
    public required Label TopPercentText { get; init; }

    public required SceneObject TopFlag { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> OptionViews { get; init; }

    public required CoveredItemOptionView SkillView { get; init; }

    /// <summary>Fills the view; all gifts are under their cloths.</summary>
    /// <returns>The power of the options before the first gift and after each.</returns>
    public IReadOnlyList<long> Show(Equipment equipment)
    {
        var level = States.Instance.CurrentAvatarState?.Level ?? 1;
        var info = equipment.GetOptionInfo();
        ItemView.Sprite = equipment.GetIconSprite();
        ItemNameText.Text = equipment.GetLocalizedName();
        BaseStatText.Text = $"{info.MainStat.type} {info.MainStat.type.ValueToString(info.MainStat.baseValue)}";
        List<long> powers = [0];
        Theatre.Set(OptionViews, info.StatOptions, (view, stat) =>
        {
            var power = (long)CPHelper.GetStatCP(stat.type, stat.value, level);
            view.UpdateAsPower(power, stat.type, stat.value, stat.count);
            powers.Add(powers[^1] + power);
        });
        Theatre.SetSkills([SkillView], info);

        var extras = powers[^1];
        var best = CustomCrafts.GetRelationshipRow(ReactiveAvatarState.Relationship)?.CpGroups.Max(group => group.MaxCp) ?? 0;
        var percent = best > 0 ? Math.Max((best - extras) * 100 / best, 1) : 100;
        TopFlag.SetActive(false);
        TopPercentText.Text = L10nManager.Localize("UI_TOP_N_PERCENT_FORMAT", percent);
        OptionCpText.Text = Tell(powers[0]);
        return powers;
    }

    /// <summary>Uncovers the gifts one after another, and at the end how rare the piece is.</summary>
    public Co Uncover(Widget window, IReadOnlyList<long> powers)
    {
        yield return Wait.Run(Theatre.Uncover(
            window, [.. OptionViews, SkillView], OptionCpText, powers, SfxCode.CustomCraftJudge2, Tell));
        TopFlag.SetActive(true);
        TopFlag.Transform.Punch(0.4f, 0.5f, 1);
        AudioController.Instance.PlaySfx(SfxCode.CustomCraftJudge3);
    }

    private static string Tell(long power) => L10nManager.Localize("UI_EXTRAS_CP_FORMAT", power.Parted());
}
