namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.TableData;
using Velmora.ViewData;

public sealed class RecipeView : Component
{
    public required Image iconImage { get; init; }

    public required Image enabledBgImage { get; init; }

    public required Image levelBg { get; init; }

    public required Label normalLevelText { get; init; }

    public required Label lockedLevelText { get; init; }

    public required Image elementImage { get; init; }

    public required Label countText { get; init; }

    /// <param name="row">What comes of the recipe.</param>
    /// <param name="count">How many; 0 is not shown.</param>
    public void Show(ItemSheet.Row row, int count = 0)
    {
        iconImage.Sprite = SpriteHelper.GetItemIcon(row.Id, row.ItemSubType, row.Grade);
        enabledBgImage.Sprite = SpriteHelper.GetItemBackground(row.Grade);
        var stat = row switch
        {
            EquipmentItemSheet.Row equipment => equipment.GetUniqueStat(),
            ConsumableItemSheet.Row food => food.GetUniqueStat(),
            _ => null,
        };
        normalLevelText.Text = stat is null
            ? string.Empty
            : $"{stat.StatType.GetAcronym()} {stat.StatType.ValueToShortString(stat.BaseValueAsLong)}";
        lockedLevelText.Text = string.Empty;
        elementImage.Enabled = row is EquipmentItemSheet.Row && row.ElementalType != Velmora.Model.Elemental.ElementalType.Normal;
        elementImage.Sprite = elementImage.Enabled ? row.ElementalType.GetIcon() : null;
        countText.Text = count > 0 ? $"× {count}" : string.Empty;
        SceneObject.SetActive(true);
    }
}
