namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Before the game hands over to the place where players talk.</summary>
public sealed partial class ChatPopup : PopupWidget
{
    public required PushButton confirm { get; init; }

    public required PushButton cancel { get; init; }
}
