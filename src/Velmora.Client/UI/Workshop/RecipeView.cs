namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.TableData;
using Velmora.ViewData;

public sealed class RecipeView : Component
{
    public required Image IconImage { get; init; }

    public required Image EnabledBgImage { get; init; }

    public required Image LevelBg { get; init; }

    public required Label NormalLevelText { get; init; }

    public required Label LockedLevelText { get; init; }

    public required Image ElementImage { get; init; }

    public required Label CountText { get; init; }

    /// <param name="row">What comes of the recipe.</param>
    /// <param name="count">How many; 0 is not shown.</param>
    public void Show(ItemSheet.Row row, int count = 0)
    {
        IconImage.Sprite = SpriteHelper.GetItemIcon(row.Id, row.ItemSubType, row.Grade);
        EnabledBgImage.Sprite = SpriteHelper.GetItemBackground(row.Grade);
        var stat = row switch
        {
            EquipmentItemSheet.Row equipment => equipment.GetUniqueStat(),
            ConsumableItemSheet.Row food => food.GetUniqueStat(),
            _ => null,
        };
        NormalLevelText.Text = stat is null
            ? string.Empty
            : $"{stat.StatType.GetAcronym()} {stat.StatType.ValueToShortString(stat.BaseValueAsLong)}";
        LevelBg.Enabled = stat is not null;
        LockedLevelText.Text = string.Empty;
        ElementImage.Enabled = row is EquipmentItemSheet.Row && row.ElementalType != Velmora.Model.Elemental.ElementalType.Normal;
        ElementImage.Sprite = ElementImage.Enabled ? row.ElementalType.GetIcon() : null;
        CountText.Text = count > 0 ? $"<size=70%>x</size>{count}" : string.Empty;
        SceneObject.SetActive(true);
    }
}
