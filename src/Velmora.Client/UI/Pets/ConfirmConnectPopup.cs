namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Asks before a page outside the game opens.</summary>
public sealed partial class ConfirmConnectPopup : PopupWidget
{
    public required ConnectData qelHomepage { get; init; }

    public required ConnectData openSea { get; init; }

    public required Button closeButton { get; init; }

    /// <summary>One of the two pages: what is seen of it, and the way there.</summary>
    public readonly record struct ConnectData(SceneObject root, PushButton connectButton);
}
