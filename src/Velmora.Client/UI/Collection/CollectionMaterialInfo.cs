namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.UI.Model;

/// <summary>What one of the things must be, and where it is found.</summary>
public sealed class CollectionMaterialInfo : Component
{
    public required Button closeButton { get; init; }

    public required Label itemNameText { get; init; }

    public required ItemCell itemView { get; init; }

    public required Label gradeText { get; init; }

    public required Label subTypeText { get; init; }

    public required Label skillRequired { get; init; }

    public required Label requiredAmount { get; init; }

    public required Label currentAmount { get; init; }

    public required Image elementalImage { get; init; }

    public required Label elementalText { get; init; }

    public required Label description { get; init; }

    public required IReadOnlyList<PushButton> acquisitionPlaceButtons { get; init; }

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
        itemNameText.Text = L10nManager.LocalizeItemName(item.Id);
        itemView.Show(item, material.Row.Count > 1 ? material.Row.Count : 0, material.Row.Level);
        (_, gradeText.Text, subTypeText.Text) = item.GetGradeData();
        skillRequired.SceneObject.SetActive(material.ItemType == ItemType.Equipment);
        skillRequired.Text = L10nManager.Localize(material.Row.SkillContains ? "UI_SKILL_REQUIRED" : "UI_SKILL_UNWANTED");
        var (isLevel, counts) = (material.Row.Level > 1, material.Row.Count > 1 || material.Row.Level > 0);
        requiredAmount.SceneObject.SetActive(counts);
        currentAmount.SceneObject.SetActive(counts && material.HasItem);
        requiredAmount.Text = isLevel
            ? L10nManager.Localize("UI_REQUIRED_LEVEL_FORMAT", $"+{material.Row.Level}")
            : L10nManager.Localize("UI_REQUIRED_COUNT_FORMAT", material.Row.Count);
        currentAmount.Text = isLevel
            ? L10nManager.Localize("UI_CURRENT_ITEM_LEVEL_FORMAT", $"+{material.CurrentAmount}")
            : L10nManager.Localize("UI_CURRENT_ITEM_COUNT_FORMAT", material.CurrentAmount);
        var hasElement = item.ItemType.HasElementType();
        elementalImage.SceneObject.SetActive(hasElement);
        (elementalImage.Sprite, elementalText.Text) =
            (item.ElementalType.GetIcon(), hasElement ? item.ElementalType.GetLocalizedString() : string.Empty);
        description.Text = item.GetLocalizedDescription();
        var places = ShortcutHelper.GetAcquisitionPlaceList(shortcutCaller, item, required);
        for (var i = 0; i < acquisitionPlaceButtons.Count; i++)
        {
            acquisitionPlaceButtons[i].SceneObject.SetActive(i < places.Count);
            if (i < places.Count)
            {
                var place = places[i];
                acquisitionPlaceButtons[i].Text = place.GuideText;
                acquisitionPlaceButtons[i].Interactable = ShortcutHelper.CheckConditionOfShortcut(place.Type, place.StageId);
                acquisitionPlaceButtons[i].SetAction(place.OnClick);
            }
        }
    }

    public void Close() => SceneObject.SetActive(false);
}
