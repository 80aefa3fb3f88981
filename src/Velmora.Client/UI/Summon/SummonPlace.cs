namespace Velmora.UI;

using Velmora.Engine;

/// <summary>
/// The picture behind the window of summons: a chamber for each kind, one above the other. Only those in view are painted.
/// </summary>
internal sealed class SummonPlace : Component
{
    /// <summary>How far one chamber lies above the next.</summary>
    public const float ChamberHeight = 690;

    public required IReadOnlyList<(RectTransform Place, Image Picture)> Chambers { get; init; }

    protected override void OnLateFrame()
    {
        foreach (var (place, picture) in Chambers)
        {
            picture.Enabled = Math.Abs(Rect.AnchoredPosition.Y + place.AnchoredPosition.Y) < ChamberHeight;
        }
    }
}
