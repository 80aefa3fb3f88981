namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Lets a part flow by without end: past one point it comes again at the other.</summary>
public sealed class FlowingRectTransform : Component
{
    public bool IsVertical { get; init; }

    /// <summary>Units in a second; below 0 to the left or down.</summary>
    public float Speed { get; init; } = -1;

    public required float BeginningPoint { get; init; }

    public required float EndPoint { get; init; }

    protected override void OnFrame()
    {
        var place = Rect.AnchoredPosition;
        var now = (IsVertical ? place.Y : place.X) + (Speed * Clock.Delta);
        if (Speed > 0 ? now > EndPoint : now < EndPoint)
        {
            now += BeginningPoint - EndPoint;
        }

        Rect.AnchoredPosition = IsVertical ? place with { Y = now } : place with { X = now };
    }
}
