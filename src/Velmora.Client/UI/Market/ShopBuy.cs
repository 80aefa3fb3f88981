namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Other players' goods.</summary>
public sealed partial class ShopBuy : Widget
{
    public required PushButton sellButton { get; init; }

    public required Button closeButton { get; init; }

    public required BuyView view { get; init; }
}
