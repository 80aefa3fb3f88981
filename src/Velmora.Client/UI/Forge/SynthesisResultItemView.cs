namespace Velmora.UI;

using Velmora.Engine;

public sealed class SynthesisResultItemView : Component
{
    public required ItemCell Cell { get; init; }

    public required Label NameText { get; init; }

    /// <summary>Shown when the result has a higher grade than the materials.</summary>
    public required SceneObject SuccessObject { get; init; }
}
