namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The player's bag on one side, what he sells on the other, and the keeper between them.</summary>
public sealed partial class ShopSell : Widget
{
    public required Inventory inventory { get; init; }

    public required SellView view { get; init; }

    public required SpeechBubble speechBubble { get; init; }

    public required PushButton reregistrationButton { get; init; }

    public required PushButton cancelRegistrationButton { get; init; }

    public required PushButton buyButton { get; init; }

    public required Button closeButton { get; init; }
}
