namespace Velmora.UI;

using Velmora.Engine;

public sealed class ZarnAccountInfoCell : Component
{
    public required Label titleText { get; init; }

    public required SceneObject noAccountGroup { get; init; }

    public required Label noAccountText { get; init; }

    public required PushButton createButton { get; init; }

    public required SceneObject accountGroup { get; init; }

    public required IReadOnlyList<Label> accountTexts { get; init; }

    public required PushButton importKeyButton { get; init; }
}
