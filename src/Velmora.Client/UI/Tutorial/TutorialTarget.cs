namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A part of a window that the guide may point at. A layout names it by any component that lies on it.</summary>
public sealed record TutorialTarget(TutorialTargetType type, Component part)
{
    public RectTransform rectTransform => part.Rect;
}
