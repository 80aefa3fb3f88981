namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One picture and what is told over it.</summary>
public sealed class SynopsisScene : Component
{
    public required CanvasGroup CanvasGroup { get; init; }

    public required Label Text { get; init; }

    /// <summary>The shadow of the text.</summary>
    public required Label ShadowText { get; init; }

    public float ImageAnimationTime { get; init; } = 1.2f;

    /// <summary>Seconds for reading the text.</summary>
    public float ScriptsEndTerm { get; init; } = 3;

    /// <summary>How many letters are shown.</summary>
    public int Letters
    {
        set => Text.VisibleCharacters = ShadowText.VisibleCharacters = value;
    }
}
