namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Words on a dark screen.</summary>
public sealed partial class Blind : Widget
{
    public required Image image { get; init; }

    public required Label content { get; init; }

    public Co FadeIn(float time, string text = "", float fadeValue = 1)
    {
        Show(ignoreShowAnimation: true);
        image.Colour = image.Colour with { A = 0 };
        yield return image.Fade(fadeValue, time);
        content.Text = text;
    }

    public Co FadeOut(float time)
    {
        content.Text = string.Empty;
        yield return image.Fade(0, time);
        Close(ignoreCloseAnimation: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
