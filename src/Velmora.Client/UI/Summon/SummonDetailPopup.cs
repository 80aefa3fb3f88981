namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>One of the things from nearby; what can be worn is seen on the hero.</summary>
public sealed partial class SummonDetailPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required Label combatPointText { get; init; }

    public required Label gradeText { get; init; }

    public required Label mainStatText { get; init; }

    /// <summary>The options that the thing may have.</summary>
    public required IReadOnlyList<Label> optionTexts { get; init; }

    public required SceneObject OptionsTitle { get; init; }

    public required Label titleText { get; init; }

    public required IReadOnlyList<Image> iconImages { get; init; }

    public required SceneObject characterView { get; init; }

    public required HeroStand stand { get; init; }

    public required SceneObject iconView { get; init; }

    public required SceneObject skillTooltip { get; init; }

    public required Label skillTitle { get; init; }

    public required Label skillContent { get; init; }

    public void Show(SummonDetail detail)
    {
        (titleText.Text, mainStatText.Text, combatPointText.Text) = (detail.Name, detail.MainStat, detail.Power);
        gradeText.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{detail.Grade}"), detail.Grade);
        foreach (var icon in iconImages)
        {
            icon.Sprite = detail.Icon;
        }

        var options = detail.StatTexts.ToArray();
        OptionsTitle.SetActive(options.Length > 0);
        for (var i = 0; i < optionTexts.Count; i++)
        {
            optionTexts[i].SceneObject.SetActive(i < options.Length);
            optionTexts[i].Text = i < options.Length ? options[i] : string.Empty;
        }

        var text = detail.Skill is { } skill
            ? (skill.Row.GetLocalizedName(), skill.Text)
            : (string.Empty, detail.CostumeRow?.GetLocalizedDescription());
        (skillTitle.Text, skillContent.Text) = (text.Item1, text.Item2 ?? string.Empty);
        skillTooltip.SetActive(text.Item2 is not null);
        characterView.SetActive(detail.CostumeRow is not null || detail.EquipmentRow is { ItemSubType: ItemSubType.Aura });
        iconView.SetActive(!characterView.ActiveSelf);
        Show();
        if (characterView.ActiveSelf && States.Instance.CurrentAvatarState is { } hero)
        {
            TryOn(hero, detail);
        }
    }

    private void TryOn(AvatarState hero, SummonDetail detail)
    {
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
        if (detail.CostumeRow is { } costume)
        {
            stand.Show(
                hero, equipments,
                costumes.Where(worn => worn.ItemSubType != ItemSubType.FullCostume).Append(ItemFactory.CreateCostume(costume, Guid.Empty)));
        }
        else
        {
            stand.TryOn(hero, (Equipment)ItemFactory.CreateItemUsable(detail.EquipmentRow!, Guid.Empty, 0), equipments, costumes);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        closeButton.SetAction(() => Close());
    }
}
