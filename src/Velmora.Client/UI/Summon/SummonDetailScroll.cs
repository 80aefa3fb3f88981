namespace Velmora.UI;

using R3;
using Velmora.UI.Model;

public sealed class SummonDetailScroll : RectScroll<SummonDetail, SummonDetailScroll.ContextModel>
{
    public sealed class ContextModel
    {
        public Subject<SummonDetail> OnClick { get; } = new();

        /// <summary>The kinds of dust that have a column.</summary>
        public HashSet<CostType> ContainedCost { get; } = [];
    }
}
