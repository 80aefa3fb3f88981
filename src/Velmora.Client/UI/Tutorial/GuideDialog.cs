namespace Velmora.UI;

using Velmora.Engine;

public sealed class GuideDialog : Component
{
    public required RectTransform topContainer { get; init; }

    public required RectTransform bottomContainer { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    /// <summary>The guide and his words.</summary>
    public required StorySheet sheet { get; init; }

    /// <summary>What he feels: pleased, surprised, curious.</summary>
    public required IReadOnlyList<SceneObject> emojiList { get; init; }

    /// <summary>What comes after the words: nothing, or a touch.</summary>
    public required IReadOnlyList<Image> commaList { get; init; }
}
