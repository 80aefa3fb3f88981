namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>The thing itself, large. What was improved often has light behind it.</summary>
public sealed class TooltipItemView : Component
{
    private const int ShiningLevel = 10;

    public required ItemCell baseItemView { get; init; }

    public required Image gradeEffect { get; init; }

    public required Image shineEffect { get; init; }

    public required Image levelLimitedMark { get; init; }

    public void Set(ItemBase item, int count, bool levelLimit)
    {
        baseItemView.Show(item, item.ItemType == ItemType.Material ? count : 0);
        Shine(item is Equipment { level: >= ShiningLevel });
        levelLimitedMark.Enabled = levelLimit;
        baseItemView.Icon.Colour = levelLimit ? new(0.75f, 0.5f, 0.5f) : Colour.White;
    }

    internal void Shine(bool shines) => (gradeEffect.Enabled, shineEffect.Enabled, levelLimitedMark.Enabled) = (shines, shines, false);
}
