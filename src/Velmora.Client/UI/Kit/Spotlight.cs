namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Darkens the whole screen but for one soft opening.</summary>
public sealed class Spotlight : Component
{
    /// <summary>The lit opening. It can be moved and resized; the rest of the screen stays dark.</summary>
    public required Image Opening { get; init; }

    /// <summary>The darkness over the whole screen, without an opening.</summary>
    public required Image Night { get; init; }
}

public static class SpotlightExtensions
{
    public static Spotlight Spotlight(this Box page)
    {
        var root = page.Add("Spotlight", At.Fill());
        return root.With(new Spotlight
        {
            Opening = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/hole"), TakesHits = false }, At.Center(200, 200), null, null),
            Night = root.Add(new Image { Colour = new(0.09f, 0.063f, 0.161f, 0.8f), Enabled = false }, At.Fill(), null, null),
        });
    }
}
