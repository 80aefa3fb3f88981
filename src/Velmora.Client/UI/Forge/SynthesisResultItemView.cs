namespace Velmora.UI;

using Velmora.Engine;

public sealed class SynthesisResultItemView : Component
{
    public required ItemCell cell { get; init; }

    public required Label nameText { get; init; }

    /// <summary>It came out finer than what went in.</summary>
    public required SceneObject successObject { get; init; }
}
