namespace Velmora.UI;

using Velmora.Engine;

public sealed class BonusBuffView : Component
{
    public required Button button { get; init; }

    public required ItemCell cell { get; init; }

    /// <summary>SS, S, A or B.</summary>
    public required Label gradeIcon { get; init; }

    public required Image gradeBg { get; init; }

    public required Label nameText { get; init; }

    public required SceneObject selected { get; init; }
}
