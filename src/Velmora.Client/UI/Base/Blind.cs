namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Words on a dark screen.</summary>
public sealed partial class Blind : Widget
{
    public required Image Image { get; init; }

    public required Label Content { get; init; }

    /// <summary>A screen that is only a little darker lets presses through.</summary>
    public Co FadeIn(float time, string text = "", float fadeValue = 1)
    {
        Show(ignoreShowAnimation: true);
        Image.TakesHits = fadeValue >= 1;
        Image.Colour = Image.Colour with { A = 0 };
        yield return Image.Fade(fadeValue, time);
        Content.Text = text;
    }

    public Co FadeOut(float time)
    {
        Content.Text = string.Empty;
        yield return Image.Fade(0, time);
        Close(ignoreCloseAnimation: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
