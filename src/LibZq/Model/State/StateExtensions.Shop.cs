namespace Velmora.Model.State;

using Tagvex.Types;
using Velmora.Action;

public static partial class StateExtensions
{
    public static PurchaseInfo0 ToPurchaseInfo(this IValue serialized) => new((Dictionary)serialized);

    public static BuyMultiple.PurchaseInfo ToPurchaseInfoLegacy(this IValue serialized) => new((Dictionary)serialized);

    public static Buy7.PurchaseResult ToPurchaseResult(this IValue serialized) => new((Dictionary)serialized);

    public static BuyMultiple.PurchaseResult ToPurchaseResultLegacy(this IValue serialized) => new((Dictionary)serialized);

    public static Buy7.SellerResult ToSellerResult(this IValue serialized) => new((Dictionary)serialized);
}
