namespace Velmora.UI;

using Velmora.Engine;

public sealed class SynthesisResultItemView : Component
{
    public required ItemCell cell { get; init; }

    public required Label nameText { get; init; }

    /// <summary>Shown when the result has a higher grade than the materials.</summary>
    public required SceneObject successObject { get; init; }
}
