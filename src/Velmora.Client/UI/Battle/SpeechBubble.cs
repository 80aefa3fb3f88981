namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A few words over somebody's head. They are typed into a bubble that is already as large as the whole line.</summary>
public class SpeechBubble : HudWidget
{
    public required string localizationKey { get; set; }

    public required RectTransform bubbleContainer { get; init; }

    /// <summary>The quiet one and the one that shouts.</summary>
    public required IReadOnlyList<Image> bubbleImages { get; init; }

    public required RectTransform contentSize { get; init; }

    /// <summary>Unseen; it holds the whole line and gives the bubble its size.</summary>
    public required Label tempText { get; init; }

    public required Label realText { get; init; }

    /// <summary>The whole line at once.</summary>
    public void Say(string line)
    {
        (tempText.Text, realText.Text) = (line, line);
        SceneObject.SetActive(line.Length > 0);
    }
}
