namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A word that is worth a gift.</summary>
public sealed class RedeemCode : Widget
{
    public required TextField codeField { get; init; }

    public required PushButton submitButton { get; init; }

    public required Button closeButton { get; init; }
}
