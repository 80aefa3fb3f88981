namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;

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

    /// <summary>Takes its words from the lines whose keys begin so; false when there are none.</summary>
    public bool SetKey(string prefix)
    {
        localizationKey = prefix;
        return L10nManager.ContainsKey(prefix + "0");
    }

    public void ShowText(bool instant = false)
    {
    }

    public Co CoShowText(bool instant = false)
    {
        yield break;
    }

    public Co CoShowText(string line, bool instant = false)
    {
        yield break;
    }

    public void Hide() => Say(string.Empty);

    /// <summary>One that is not active never speaks.</summary>
    public void Init(bool active = true)
    {
    }

    /// <summary>Stays over whoever speaks.</summary>
    public void UpdatePosition(Camera2D camera, SceneObject target, Vector3 offset)
    {
    }
}
