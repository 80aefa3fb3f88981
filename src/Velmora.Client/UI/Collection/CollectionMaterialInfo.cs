namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>Tells what one of the things for a row of the album must be, and where it is found.</summary>
public sealed class CollectionMaterialInfo : Component
{
    public required Button CloseButton { get; init; }

    public required Label ItemNameText { get; init; }

    public required TooltipItemView ItemView { get; init; }

    public required Label GradeText { get; init; }

    public required Label SubTypeText { get; init; }

    public required Label SkillRequired { get; init; }

    public required Label RequiredAmount { get; init; }

    public required Label CurrentAmount { get; init; }

    public required Image ElementalImage { get; init; }

    public required Label ElementalText { get; init; }

    public required Label Description { get; init; }

    public required IReadOnlyList<PushButton> AcquisitionPlaceButtons { get; init; }

    /// <param name="shortcutCaller">The window that is left.</param>
    /// <param name="material">The thing.</param>
    /// <param name="required">The hero has some already, and needs more.</param>
    public void Show(Widget shortcutCaller, CollectionMaterial material, bool required)
    {
        if (!TableSheets.Instance.ItemSheet.TryGetValue(material.Row.ItemId, out var item))
        {
            return;
        }

        SceneObject.SetActive(true);
        ItemNameText.Text = item.GetLocalizedName(material.Row.Level);
        ItemView.Set(item, material);
        (_, GradeText.Text, SubTypeText.Text) = item.GetGradeData();
        SkillRequired.SceneObject.SetActive(material.ItemType == ItemType.Equipment);
        SkillRequired.Text = L10nManager.Localize(material.Row.SkillContains ? "UI_SKILL_REQUIRED" : "UI_SKILL_UNWANTED");
        var isLevel = material.Row.Level > 1;
        var counts = material.Row.Count > 1 || material.Row.Level > 0;
        RequiredAmount.SceneObject.SetActive(counts);
        CurrentAmount.SceneObject.SetActive(counts && material.HasItem);
        RequiredAmount.Text = isLevel
            ? L10nManager.Localize("UI_REQUIRED_LEVEL_FORMAT", $"+{material.Row.Level}")
            : L10nManager.Localize("UI_REQUIRED_COUNT_FORMAT", material.Row.Count);
        CurrentAmount.Text = isLevel
            ? L10nManager.Localize("UI_CURRENT_ITEM_LEVEL_FORMAT", $"+{material.CurrentAmount}")
            : L10nManager.Localize("UI_CURRENT_ITEM_COUNT_FORMAT", material.CurrentAmount);
        var hasElement = item.ItemType.HasElementType();
        ElementalImage.SceneObject.SetActive(hasElement);
        ElementalImage.Sprite = item.ElementalType.GetIcon();
        ElementalText.Text = hasElement ? item.ElementalType.GetLocalizedString() : string.Empty;
        Description.Text = item.GetLocalizedDescription();
        var places = ShortcutHelper.GetAcquisitionPlaceList(shortcutCaller, item, required);
        AcquisitionPlaceButtons.Show(places, (button, place) =>
        {
            button.Text = place.GuideText;
            button.Interactable = ShortcutHelper.CheckConditionOfShortcut(place.Type, place.StageId);
            button.SetAction(place.OnClick);
        });
    }

    public void Close() => SceneObject.SetActive(false);
}
