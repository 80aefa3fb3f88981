namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One picture and what is told over it.</summary>
public sealed class SynopsisScene : Component
{
    public required Image image { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Label text { get; init; }

    /// <summary>The same words in the dark behind them.</summary>
    public required Label shadowText { get; init; }

    public required string scriptsLocalizationKey { get; init; }
}
