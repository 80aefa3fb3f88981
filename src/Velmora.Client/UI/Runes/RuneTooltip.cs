namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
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

    public required ScrollView Scrollbar { get; init; }

    public required PushButton ConfirmButton { get; init; }

    public required PushButton EnhancementButton { get; init; }

    public required Label RuneNameText { get; init; }

    public required Label CurrentLevelText { get; init; }

    public required Label MaxLevelText { get; init; }

    public required Label LevelLimitText { get; init; }

    public required Label GradeText { get; init; }

    public required Label SubTypeText { get; init; }

    public required Label CpText { get; init; }

    /// <summary>Shows the rune on the ground of its grade.</summary>
    public required ItemCell RuneImage { get; init; }

    public required IReadOnlyList<GrowthLine> StatViewList { get; init; }

    public required RuneSkillLine Skill { get; init; }

    public required Label SkillDescription { get; init; }

    public required Image Adventure { get; init; }

    public required Image Arena { get; init; }

    public required Image Raid { get; init; }

    /// <summary>Shows a rune of the player's, to be worn or raised.</summary>
    public void Show(
        InventoryItem item, string confirm, bool interactable, System.Action onConfirm, System.Action onEnhancement,
        System.Action? onClose = null)
    {
        _onConfirm = onConfirm;
        _onEnhancement = onEnhancement;
        _canConfirm = interactable;
        ConfirmButton.Text = confirm;
        ConfirmButton.Dye = interactable ? Dye.Amber : Dye.Heather;
        EnhancementButton.Interactable = interactable;
        Show(item.RuneState!, isOwn: true, onClose);
    }

    /// <summary>Shows a rune with which nothing can be done here.</summary>
    public void ShowForDisplay(RuneState runeState, System.Action? onClose = null) => Show(runeState, isOwn: false, onClose);

    protected override void OnCreated()
    {
        base.OnCreated();
        ConfirmButton.SetAction(Confirm);
        EnhancementButton.SetAction(() => Leaving(_onEnhancement!)());
    }

    private void Confirm()
    {
        if (_canConfirm)
        {
            Leaving(_onConfirm!)();
        }
        else
        {
            NotificationSystem.Refuse("UI_MESSAGE_CAN_NOT_EQUIPPED");
        }
    }

    private void Show(RuneState rune, bool isOwn, System.Action? onClose)
    {
        SubmitWidget = isOwn ? Confirm : null;
        ConfirmButton.SceneObject.SetActive(isOwn);
        EnhancementButton.SceneObject.SetActive(isOwn);
        Fill(rune);
        Scrollbar.Position = default;
        ShowBeside(onClose);
    }

    private void Fill(RuneState rune)
    {
        var tables = TableSheets.Instance;
        RuneImage.Show(rune);
        RuneNameText.Text = L10nManager.LocalizeRuneName(rune.RuneId);
        CurrentLevelText.Text = $"+{rune.Level}";
        MaxLevelText.Text = tables.RuneCostSheet.TryGetValue(rune.RuneId, out var costs)
            ? $"/{costs.Cost.Max(cost => cost.LevelEnd)}"
            : string.Empty;
        if (tables.RuneListSheet.TryGetValue(rune.RuneId, out var row))
        {
            RuneNameText.Tell(RuneNameText.Text, row.Grade);
            GradeText.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{row.Grade}"), row.Grade);
            SubTypeText.Tell(L10nManager.Localize("UI_RUNE"), row.Grade);
            LevelLimitText.Text = L10nManager.Localize("UI_REQUIRED_LEVEL", row.RequiredLevel);
            foreach (var (sign, type) in new[] { (Adventure, BattleType.Adventure), (Arena, BattleType.Arena), (Raid, BattleType.Raid) })
            {
                sign.Colour = type.IsEquippableRune((RuneUsePlace)row.UsePlace) ? Colour.White : Palette.GetColor(ColorType.TextDenial);
            }
        }

        ShowOption(tables.RuneOptionSheet.TryGetOptionInfo(rune.RuneId, rune.Level, out var option) ? option : null);
    }

    private void ShowOption(RuneOptionSheet.Row.RuneOptionInfo? option)
    {
        CpText.Text = option is null ? string.Empty : Numbers.Power(option.Cp);
        StatViewList.Show(option?.Stats ?? [], (view, entry) => view.Show(
            entry.Stat.StatType.GetAcronym(), entry.Stat.StatType.ValueToString(entry.Stat.TotalValue, isSigned: true)));
        Skill.SceneObject.SetActive(option is { SkillId: not 0 });
        if (option is { SkillId: not 0 })
        {
            Skill.Show(option);
            SkillDescription.Text = L10nManager.Localize(
                $"SKILL_DESCRIPTION_{option.SkillId}", option.SkillChance, option.BuffDuration, option.GetRuneValueString());
        }
    }
}
