namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The companion walks his round; what he finds waits at its end.</summary>
public sealed partial class PatrolRewardPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required PatrolRewardModule patrolRewardModule { get; init; }

    public required PushButton receiveButton { get; init; }
}
