namespace Velmora.UI;

using Velmora.Engine;

/// <summary>With which face others see the hero.</summary>
public sealed partial class ProfileSelectPopup : PopupWidget
{
    public required Button closeButton { get; init; }

    public required PushButton qelShortCutButton { get; init; }

    public required IReadOnlyList<SceneObject> onQelLocked { get; init; }

    public required IReadOnlyList<SceneObject> onQelUnlocked { get; init; }

    public required Image avatarCharacterView { get; init; }

    public required Image qelCharacterView { get; init; }

    public required PushButton avatarButton { get; init; }

    public required PushButton qelButton { get; init; }
}
