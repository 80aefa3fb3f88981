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
    public required Label CombatPointText { get; init; }

    public required Label GradeText { get; init; }

    public required SceneObject MainTitle { get; init; }

    public required Label MainStatText { get; init; }

    public required RecipeOptionView RecipeOptionView { get; init; }

    public required SceneObject OptionsTitle { get; init; }

    public required Label TitleText { get; init; }

    public required IReadOnlyList<Image> IconImages { get; init; }

    public required SceneObject CharacterView { get; init; }

    public required HeroStand Stand { get; init; }

    public required SceneObject IconView { get; init; }

    public required SceneObject SkillTooltip { get; init; }

    public required Label SkillTitle { get; init; }

    public required Label SkillContent { get; init; }

    public void Show(SummonDetail detail)
    {
        TitleText.Text = detail.Name;
        MainStatText.Text = detail.MainStat;
        MainTitle.SetActive(detail.MainStat.Length > 0);
        CombatPointText.Text = detail.Power;
        GradeText.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{detail.Grade}"), detail.Grade);
        foreach (var icon in IconImages)
        {
            icon.Sprite = detail.Icon;
        }

        OptionsTitle.SetActive(detail.Stats.Any());
        ShowOptions(detail);
        var text = detail.Skill?.Text ?? detail.CostumeRow?.GetLocalizedDescription();
        SkillTitle.Text = detail.SkillName;
        SkillContent.Text = text ?? string.Empty;
        SkillTooltip.SetActive(text is not null);
        CharacterView.SetActive(detail.CostumeRow is not null || detail.EquipmentRow is { ItemSubType: ItemSubType.Aura });
        IconView.SetActive(!CharacterView.ActiveSelf);
        Show();
        if (CharacterView.ActiveSelf && States.Instance.CurrentAvatarState is { } hero)
        {
            TryOn(hero, detail);
        }
    }

    private void ShowOptions(SummonDetail detail)
    {
        if (detail.RuneOption is { } rune)
        {
            RecipeOptionView.SetOptions(rune);
        }
        else if (detail.CostumeRow is not null)
        {
            RecipeOptionView.SetOptions(detail.CostumeStats);
        }
        else
        {
            RecipeOptionView.SetOptions(detail.EquipmentOptions, isPremium: false, showRatio: false);
        }
    }

    private void TryOn(AvatarState hero, SummonDetail detail)
    {
        if (detail.CostumeRow is { } costume)
        {
            Stand.TryOn(hero, ItemFactory.CreateCostume(costume, Guid.Empty));
        }
        else
        {
            var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
            Stand.TryOn(hero, (Equipment)ItemFactory.CreateItemUsable(detail.EquipmentRow!, Guid.Empty, 0), equipments, costumes);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        Cross.SetAction(() => Close());
    }
}
