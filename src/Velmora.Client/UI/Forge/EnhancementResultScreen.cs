namespace Velmora.UI;

using Velmora.Action;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Skill;

/// <summary>Shows an enhanced piece: its values, and by how much they grew.</summary>
public sealed partial class EnhancementResultScreen : ScreenWidget
{
    private Equipment? _piece;

    public required SceneObject _titleSuccessObject { get; init; }

    public required SceneObject _titleGreatSuccessObject { get; init; }

    public required SceneObject _titleFailSuccessObject { get; init; }

    public required ResultItem _resultItem { get; init; }

    public required CoveredItemOptionView _itemMainStatView { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> _itemStatOptionViews { get; init; }

    public required IReadOnlyList<CoveredItemOptionView> _itemSkillOptionViews { get; init; }

    public required PushButton closeButton { get; init; }

    /// <summary>Puts the piece on again where it was taken off for the enhancement.</summary>
    public required PushButton wearButton { get; init; }

    public required Limelight limelight { get; init; }

    public sealed record ResultItem(Image itemView, Label itemNameText, Label beforeGradeText, Label afterGradeText, Label cpText);

    public void Show(ItemEnhanceMail mail)
    {
        if (mail.attachment is ItemEnhancement13.ResultModel { preItemUsable: Equipment before, itemUsable: Equipment after })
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
        var (before, after) = (new ItemOptionInfo(preEquipment), new ItemOptionInfo(equipment));
        _titleSuccessObject.SetActive(true);
        _titleGreatSuccessObject.SetActive(false);
        _titleFailSuccessObject.SetActive(false);
        (_resultItem.itemView.Sprite, _resultItem.itemNameText.Text) =
            (equipment.GetIconSprite(), equipment.GetLocalizedName(ignoreLevel: true));
        (_resultItem.beforeGradeText.Text, _resultItem.afterGradeText.Text) = ($"+{preEquipment.level}", $"+{equipment.level}");
        _itemMainStatView.UpdateAsTotalAndPlusStat(
            after.MainStat.type, after.MainStat.totalValue, after.MainStat.totalValue - before.MainStat.totalValue);
        Theatre.Set(_itemStatOptionViews, EquipmentStatOptionHelper.GetStatOptions(equipment, after), (view, stat) =>
            view.UpdateAsTotalAndPlusStat(
                stat.Type, stat.Value, stat.Value - before.StatOptions.Find(old => old.type == stat.Type).value, stat.Count));
        Theatre.Set(_itemSkillOptionViews, after.SkillOptions, (view, skill) =>
        {
            var (row, old) = (skill.skillRow, before.SkillOptions.Find(old => old.skillRow.Id == skill.skillRow.Id));
            string Effect(SkillType type, long power, int ratio) =>
                SkillExtensions.EffectToString(row.Id, type, power, ratio, skill.refStatType);
            var (now, then) =
                (Effect(row.SkillType, skill.power, skill.statPowerRatio), Effect(row.SkillType, old.power, old.statPowerRatio));
            // The gain is told as that of an attack: the text of a buff would include what the buff always gives.
            var plus = now == then
                ? string.Empty
                : Effect(SkillType.Attack, skill.power - old.power, skill.statPowerRatio - old.statPowerRatio);
            view.UpdateAsTotalAndPlusSkill(row.GetLocalizedName(), now, plus, skill.chance, skill.chance - old.chance);
        });
        wearButton.SceneObject.SetActive(Rewearing.IsWorthIt(equipment));
        _piece = equipment;
        Show(ignoreShowAnimation: true);
        StartRoutine(Present(equipment.Grade, before.CP, after.CP));
    }

    private Co Present(int grade, long before, long after)
    {
        _resultItem.cpText.Text = string.Empty;
        yield return Wait.Run(
            Theatre.Enter(limelight, _resultItem.itemView, grade, _titleSuccessObject.Transform, _resultItem.afterGradeText.Transform));
        AudioController.instance.PlaySfx(SfxCode.BgmSuccess);
        yield return Wait.Run(Theatre.Uncover(
            this, [_itemMainStatView, .. _itemStatOptionViews, .. _itemSkillOptionViews], _resultItem.cpText, [before, after]));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
        wearButton.PressChanged += isDown => // a press anywhere ends the presentation, before the button hears the click
        {
            if (isDown)
            {
                Rewearing.PutOn(_piece!);
                Close(ignoreCloseAnimation: true);
            }
        };
    }
}
