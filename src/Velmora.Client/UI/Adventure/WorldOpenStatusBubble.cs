namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model;

/// <summary>How far all players together are from opening a land.</summary>
public sealed class WorldOpenStatusBubble : Component
{
    public required Label titleText { get; init; }

    public required SceneObject conditionRow { get; init; }

    public required Label conditionLabelText { get; init; }

    public required Label conditionValueText { get; init; }

    public required Label periodLabelText { get; init; }

    public required Label periodValueText { get; init; }
}
