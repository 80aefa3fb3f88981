namespace Velmora.UI;

using R3;
using Velmora.UI.Model;

/// <summary>All runes; those that the hero does not have yet are dim.</summary>
public sealed class RuneStoneEnhancementInventoryScroll : Engine.ScrollGrid<RuneItem, RuneStoneEnhancementInventoryScroll.ContextModel>
{
    public sealed class ContextModel
    {
        public Subject<RuneItem> OnClick { get; } = new();

        /// <summary>The rune on the slab.</summary>
        public int SelectedId { get; set; }
    }
}
