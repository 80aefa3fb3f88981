namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A blow that hit nothing.</summary>
public sealed partial class MissText : HudWidget
{
    public required CanvasGroup group { get; init; }

    /// <summary>For the hero and for his foes.</summary>
    public required IReadOnlyList<Image> images { get; init; }
}
