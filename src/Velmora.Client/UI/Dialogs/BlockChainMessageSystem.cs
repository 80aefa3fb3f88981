namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The world is thinking about what the player did.</summary>
public sealed partial class BlockChainMessageSystem : SystemWidget
{
    public required SceneObject panel { get; init; }

    public required Label messageText { get; init; }

    public required Label animationText { get; init; }
}
