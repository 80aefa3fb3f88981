namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>The thing itself, large. What was improved often has light behind it.</summary>
public sealed class TooltipItemView : Component
{
    private const int ShiningLevel = 10;

    public required ItemCell BaseItemView { get; init; }

    public required Image GradeEffect { get; init; }

    public required Image ShineEffect { get; init; }

    public required Image LevelLimitedMark { get; init; }

    public void Set(ItemBase item, int count, bool levelLimit)
    {
        BaseItemView.Show(item, item.ItemType == ItemType.Material ? count : 0);
        Shine(item is Equipment { Level: >= ShiningLevel });
        LevelLimitedMark.Enabled = levelLimit;
        BaseItemView.Icon.Colour = levelLimit ? new(0.75f, 0.5f, 0.5f) : Colour.White;
    }

    internal void Shine(bool shines)
    {
        GradeEffect.Enabled = shines;
        ShineEffect.Enabled = shines;
        LevelLimitedMark.Enabled = false;
    }
}
