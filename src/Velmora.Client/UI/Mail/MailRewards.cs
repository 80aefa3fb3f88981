namespace Velmora.UI;

using Velmora.Engine;

public sealed class MailRewards : Component
{
    public required CanvasGroup canvasGroup { get; init; }

    public required IReadOnlyList<MailRewardItemView> items { get; init; }
}
