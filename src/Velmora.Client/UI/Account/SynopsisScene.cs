namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One picture and what is told over it.</summary>
public sealed class SynopsisScene : Component
{
    public required CanvasGroup canvasGroup { get; init; }

    public required Label text { get; init; }

    /// <summary>The shadow of the text.</summary>
    public required Label shadowText { get; init; }

    public float imageAnimationTime { get; init; } = 1.2f;

    /// <summary>Seconds for reading the text.</summary>
    public float scriptsEndTerm { get; init; } = 3;

    /// <summary>How many letters are shown.</summary>
    public int Letters
    {
        set => text.VisibleCharacters = shadowText.VisibleCharacters = value;
    }
}
