namespace Velmora.UI;

using Velmora.Action;
using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Skill;

/// <summary>Shows an enhanced piece: its values, and by how much they grew.</summary>
public sealed partial class EnhancementResultScreen : ScreenWidget
{
    public required SceneObject TitleSuccessObject { get; init; }

    /// <summary>Stands above a piece that has grown, but not by a whole level.</summary>
    public required SceneObject TitleCloserObject { get; init; }

    public required SceneObject TitleGreatSuccessObject { get; init; }

    public required SceneObject TitleFailSuccessObject { get; init; }

    public required ResultItem Result { get; init; }

    public required SceneObject LevelSteps { get; init; }

    /// <summary>Stands in place of the levels when they are equal.</summary>
    public required Label WayToLevel { get; init; }

    public required CoveredItemOptionView ItemMainStatView { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> ItemStatOptionViews { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> ItemSkillOptionViews { get; init; }

    public required PushButton CloseButton { get; init; }

    public required Limelight Limelight { get; init; }

    public sealed record ResultItem(Image ItemView, Label ItemNameText, Label BeforeGradeText, Label AfterGradeText, Label CpText);

    public void Show(ItemEnhanceMail mail)
    {
        if (mail.Attachment is ItemEnhancement13.ResultModel { PreItemUsable: Equipment before, ItemUsable: Equipment after })
        {
            Show(before, after);
        }
        else
        {
            QmDebug.LogError("mail.attachment is not ItemEnhancement.ResultModel");
        }
    }

    public void Show(Equipment preEquipment, Equipment equipment)
    {
        var before = preEquipment.GetOptionInfo();
        var after = equipment.GetOptionInfo();
        ShowLevels(hasRisen: equipment.Level > preEquipment.Level);
        TitleGreatSuccessObject.SetActive(false);
        TitleFailSuccessObject.SetActive(false);
        Result.ItemView.Sprite = equipment.GetIconSprite();
        Result.ItemNameText.Text = equipment.GetLocalizedName(ignoreLevel: true);
        Result.BeforeGradeText.Text = $"+{preEquipment.Level}";
        Result.AfterGradeText.Text = $"+{equipment.Level}";
        WayToLevel.Text = new EnhancementPreview(equipment, []).WayToNextLevel;
        ItemMainStatView.UpdateAsTotalAndPlusStat(
            after.MainStat.type, after.MainStat.totalValue, after.MainStat.totalValue - before.MainStat.totalValue);
        Theatre.Set(ItemStatOptionViews, EquipmentStatOptionHelper.GetStatOptions(equipment, after), (view, stat) =>
            view.UpdateAsTotalAndPlusStat(
                stat.Type, stat.Value, stat.Value - before.StatOptions.Find(old => old.type == stat.Type).value, stat.Count));
        Theatre.Set(ItemSkillOptionViews, after.SkillOptions, (view, skill) =>
        {
            var row = skill.skillRow;
            var old = before.SkillOptions.Find(old => old.skillRow.Id == skill.skillRow.Id);
            string Effect(SkillType type, long power, int ratio) =>
                SkillExtensions.EffectToString(row.Id, type, power, ratio, skill.refStatType);
            var now = Effect(row.SkillType, skill.power, skill.statPowerRatio);
            var then = Effect(row.SkillType, old.power, old.statPowerRatio);
            // The gain is told as that of an attack: the text of a buff would include what the buff always gives.
            var plus = now == then
                ? "0"
                : Effect(SkillType.Attack, skill.power - old.power, skill.statPowerRatio - old.statPowerRatio);
            view.UpdateAsTotalAndPlusSkill(row.GetLocalizedName(), now, plus, skill.chance, skill.chance - old.chance);
        });
        Show(ignoreShowAnimation: true);
        Perform(Present(equipment.Grade, before.CP, after.CP));
    }

    internal void ShowLevels(bool hasRisen)
    {
        TitleSuccessObject.SetActive(hasRisen);
        TitleCloserObject.SetActive(!hasRisen);
        LevelSteps.SetActive(hasRisen);
        WayToLevel.SceneObject.SetActive(!hasRisen);
    }

    private Co Present(int grade, long before, long after)
    {
        Result.CpText.Text = string.Empty;
        yield return Wait.Run(Theatre.Enter(
            Limelight, Result.ItemView, grade, TitleSuccessObject.Transform, TitleCloserObject.Transform,
            Result.AfterGradeText.Transform, WayToLevel.Transform));
        AudioController.Instance.PlaySfx(SfxCode.BgmSuccess);
        yield return Wait.Run(Theatre.Uncover(
            this, [ItemMainStatView, .. ItemStatOptionViews, .. ItemSkillOptionViews], Result.CpText, [before, after],
            haste: Limelight.Haste));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = () => Close(ignoreCloseAnimation: true);
        // The button needs no action: after the gifts each press closes the window, and before that none does.
    }
}
