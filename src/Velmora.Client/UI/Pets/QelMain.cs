namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The fork between the companions and the page outside the game.</summary>
public sealed partial class QelMain : Widget
{
    public required Button qelConnectButton { get; init; }

    public required Button collectionButton { get; init; }

    public required Button backButton { get; init; }

    /// <summary>A companion can be called or can grow.</summary>
    public required SceneObject notification { get; init; }

    public required SceneObject connectedObject { get; init; }
}
