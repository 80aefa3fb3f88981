namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Lets a part come out of nothing each time it opens.</summary>
public sealed class AlphaAnimateModule : Component
{
    private Tween? _fade;

    public required CanvasGroup CanvasGroup { get; init; }

    /// <summary>When off, the part is there at once.</summary>
    public bool AnimateAlpha { get; init; } = true;

    protected override void OnActivated()
    {
        CanvasGroup.Alpha = AnimateAlpha ? 0 : 1;
        _fade = AnimateAlpha ? CanvasGroup.Fade(1, 1) : null;
    }

    protected override void OnDeactivated() => _fade?.Kill();
}
