namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.UI.Model;
using Velmora.ViewData;

/// <summary>Everything about one rune, on a sheet beside its place.</summary>
public sealed partial class RuneTooltip : NewVerticalTooltipWidget
{
    private System.Action? _onConfirm;
    private System.Action? _onEnhancement;
    private bool _canConfirm;

    public required ScrollBar scrollbar { get; init; }

    public required PushButton confirmButton { get; init; }

    public required PushButton enhancementButton { get; init; }

    public required Label runeNameText { get; init; }

    public required Label currentLevelText { get; init; }

    public required Label maxLevelText { get; init; }

    public required Label levelLimitText { get; init; }

    public required Label gradeText { get; init; }

    public required Label subTypeText { get; init; }

    public required Label cpText { get; init; }

    /// <summary>Shows the rune on the ground of its grade.</summary>
    public required ItemCell runeImage { get; init; }

    public required IReadOnlyList<GrowthLine> statViewList { get; init; }

    public required SceneObject skillView { get; init; }

    public required Label skillTitle { get; init; }

    public required Label skillDescription { get; init; }

    public required Label skillCooldown { get; init; }

    public required Image adventure { get; init; }

    public required Image arena { get; init; }

    public required Image raid { get; init; }

    /// <summary>Shows a rune of the player's, to be worn or raised.</summary>
    public void Show(
        InventoryItem item, string confirm, bool interactable, System.Action onConfirm, System.Action onEnhancement,
        System.Action? onClose = null)
    {
        (_onConfirm, _onEnhancement, _canConfirm) = (onConfirm, onEnhancement, interactable);
        (confirmButton.Text, confirmButton.Dye, enhancementButton.Interactable) =
            (confirm, interactable ? Dye.Amber : Dye.Heather, interactable);
        Show(item.RuneState!, isOwn: true, onClose);
    }

    /// <summary>Shows a rune of another player's.</summary>
    public void ShowForDisplay(RuneState runeState) => Show(runeState, isOwn: false, onClose: null);

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmButton.SetAction(Confirm);
        enhancementButton.SetAction(() => Leaving(_onEnhancement!)());
    }

    private void Confirm()
    {
        if (_canConfirm)
        {
            Leaving(_onConfirm!)();
        }
        else
        {
            NotificationSystem.Push(
                MailType.System, L10nManager.Localize("UI_MESSAGE_CAN_NOT_EQUIPPED"), NotificationCell.NotificationType.Alert);
        }
    }

    private void Show(RuneState rune, bool isOwn, System.Action? onClose)
    {
        SubmitWidget = isOwn ? Confirm : null;
        confirmButton.SceneObject.SetActive(isOwn);
        enhancementButton.SceneObject.SetActive(isOwn);
        Fill(rune);
        scrollbar.Value = 1;
        ShowBeside(onClose);
    }

    private void Fill(RuneState rune)
    {
        var tables = TableSheets.Instance;
        runeImage.Show(rune);
        (runeNameText.Text, currentLevelText.Text) = (L10nManager.LocalizeRuneName(rune.RuneId), $"+{rune.Level}");
        maxLevelText.Text = tables.RuneCostSheet.TryGetValue(rune.RuneId, out var costs)
            ? $"/{costs.Cost.Max(cost => cost.LevelEnd)}"
            : string.Empty;
        if (tables.RuneListSheet.TryGetValue(rune.RuneId, out var row))
        {
            runeNameText.Tell(runeNameText.Text, row.Grade);
            gradeText.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{row.Grade}"), row.Grade);
            subTypeText.Tell(L10nManager.Localize("UI_RUNE"), row.Grade);
            levelLimitText.Text = L10nManager.Localize("UI_REQUIRED_LEVEL", row.RequiredLevel);
            foreach (var (sign, type) in new[] { (adventure, BattleType.Adventure), (arena, BattleType.Arena), (raid, BattleType.Raid) })
            {
                sign.Colour = type.IsEquippableRune((RuneUsePlace)row.UsePlace) ? Colour.White : Palette.GetColor(ColorType.TextDenial);
            }
        }

        ShowOption(tables.RuneOptionSheet.TryGetOptionInfo(rune.RuneId, rune.Level, out var option) ? option : null);
    }

    private void ShowOption(RuneOptionSheet.Row.RuneOptionInfo? option)
    {
        cpText.Text = option is null ? string.Empty : Numbers.Power(option.Cp);
        for (var i = 0; i < statViewList.Count; i++)
        {
            var stat = option?.Stats.ElementAtOrDefault(i).Stat;
            statViewList[i].SceneObject.SetActive(stat is not null);
            if (stat is not null)
            {
                statViewList[i].Show(stat.StatType.GetAcronym(), stat.StatType.ValueToString(stat.TotalValue, isSigned: true));
            }
        }

        skillView.SetActive(option is { SkillId: not 0 });
        if (option is { SkillId: not 0 })
        {
            skillTitle.Text = L10nManager.Localize($"SKILL_NAME_{option.SkillId}");
            skillDescription.Text = L10nManager.Localize(
                $"SKILL_DESCRIPTION_{option.SkillId}", option.SkillChance, option.BuffDuration, option.GetRuneValueString());
            skillCooldown.Text = $"{L10nManager.Localize("UI_COOLDOWN")}: {option.SkillCooldown}";
        }
    }
}
