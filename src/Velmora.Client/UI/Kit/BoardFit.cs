namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Keeps a board as high as what changes on it; all else keeps its distance from the board's upper or lower edge.</summary>
public sealed class BoardFit : Component
{
    /// <summary>What changes. While it is hidden, the board is as high as <see cref="Least"/>.</summary>
    public required RectTransform Content { get; init; }

    /// <summary>What the board needs above and below the content.</summary>
    public required float Around { get; init; }

    public float Least { get; set; }

    public float Most { get; init; } = float.MaxValue;

    protected override void OnActivated() => OnLateFrame();

    protected override void OnLateFrame()
    {
        var height = Math.Clamp(Content.SceneObject.ActiveSelf ? Content.Size.Y + Around : 0, Least, Most);
        if (Math.Abs(Rect.Size.Y - height) > 0.01f)
        {
            Rect.Size = Rect.Size with { Y = height };
        }
    }
}
