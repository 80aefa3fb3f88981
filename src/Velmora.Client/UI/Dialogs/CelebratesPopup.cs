namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Quest;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>A menu opens, a quest is done, or the smith learns something.</summary>
public sealed partial class CelebratesPopup : PopupWidget
{
    public required Label titleText { get; init; }

    public required Label continueText { get; init; }

    /// <summary>Who cheers.</summary>
    public required Image npcSkeletonGraphic { get; init; }

    public required RewardRow questRewards { get; init; }

    public required SceneObject recipeArea { get; init; }

    public required ItemCell recipeCell { get; init; }

    public required Label recipeNameText { get; init; }

    public required Label recipeOptionText { get; init; }

    public required SceneObject menuContainer { get; init; }

    public required Image menuImage { get; init; }

    public required Label menuText { get; init; }

    public void Show(Quest quest, bool ignoreShowAnimation = false)
    {
    }

    public void Show(Quest quest, IReadOnlyList<CountableItem> rewards, bool ignoreShowAnimation = false)
    {
    }

    public void Show(string menuName, bool ignoreShowAnimation = false)
    {
    }

    public void Show(CombinationEquipmentQuestSheet.Row row, bool ignoreShowAnimation = false)
    {
    }

    public void Show(EquipmentItemRecipeSheet.Row row, bool ignoreShowAnimation = false)
    {
    }
}
