namespace Velmora.UI;

using Velmora.Engine;

public sealed class LoginPlayerSlot : Component
{
    public required Button button { get; init; }

    public required SceneObject nameView { get; init; }

    public required Label labelLevel { get; init; }

    public required Label labelName { get; init; }

    public required Image icon { get; init; }

    public required SceneObject createView { get; init; }
}
