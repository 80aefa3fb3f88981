namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A message of one of several kinds, told apart by who brings it.</summary>
public sealed partial class IconAndButtonSystem : SystemWidget
{
    public enum SystemType
    {
        Error,
        BlockChainError,
        Information,
    }

    /// <summary>By <see cref="SystemType"/>.</summary>
    public required IReadOnlyList<IconAndButton> uiBySystemType { get; init; }

    public sealed record IconAndButton(SceneObject rootSceneObject, PushButton confirmButton, PushButton cancelButton, Label contentText, Label titleText, Button textGroupButton);
}
