namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The well inside the great tree. Only the chambers that one can look into are painted.</summary>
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
