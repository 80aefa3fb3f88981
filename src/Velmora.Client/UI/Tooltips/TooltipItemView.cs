namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>The thing itself, large. What was improved often has light behind it, and a full costume is seen on the hero.</summary>
public sealed class TooltipItemView : Component
{
    private const int ShiningLevel = 10;

    public required ItemCell BaseItemView { get; init; }

    public required Image GradeEffect { get; init; }

    public required Image ShineEffect { get; init; }

    public required Image LevelLimitedMark { get; init; }

    /// <summary>Moves in place of the icon.</summary>
    public required HeroStand Figure { get; init; }

    public void Set(ItemBase item, int count, bool levelLimit)
    {
        BaseItemView.Show(item, item.ItemType == ItemType.Material ? count : 0);
        Shine(item is Equipment { Level: >= ShiningLevel });
        LevelLimitedMark.Enabled = levelLimit;
        BaseItemView.Icon.Colour = levelLimit ? new(0.75f, 0.5f, 0.5f) : Colour.White;
        TryOn(item as Costume);
    }

    /// <summary>Shows a thing as the album asks for it.</summary>
    public void Set(ItemSheet.Row row, CollectionMaterial material)
    {
        var level = row is EquipmentItemSheet.Row ? material.Row.Level : 0;
        BaseItemView.Show(row, level: level);
        Shine(level >= ShiningLevel);
        TryOn(row is CostumeItemSheet.Row costume ? ItemFactory.CreateCostume(costume, Guid.Empty) : null);
    }

    private void TryOn(Costume? costume)
    {
        Figure.Clear(); // the motion begins anew
        if (costume is { ItemSubType: ItemSubType.FullCostume } && States.Instance.CurrentAvatarState is { } hero)
        {
            Wear(hero, costume);
        }
    }

    internal void Wear(AvatarState hero, Costume costume)
    {
        Figure.TryOn(hero, costume);
        BaseItemView.Icon.Enabled = false;
        GradeEffect.Enabled = true;
        GradeEffect.Colour = LocalizationExtensions.GetItemGradeColor(costume.Grade);
    }

    protected override void OnDeactivated() => Figure.Clear();

    internal void Shine(bool shines)
    {
        GradeEffect.Enabled = shines;
        GradeEffect.Colour = Colour.White;
        ShineEffect.Enabled = shines;
        LevelLimitedMark.Enabled = false;
    }
}
