namespace Velmora.UI;

using R3;
using Velmora.UI.Model;

public sealed class SummonDetailScroll : RectScroll<SummonDetail, SummonDetailScroll.ContextModel>
{
    public sealed class ContextModel
    {
        public Subject<SummonDetail> OnClick { get; } = new();

        /// <summary>The dusts for which anything here can be had.</summary>
        public HashSet<CostType> ContainedCost { get; } = [];
    }
}
