namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A part of a window that the guide may point at, named by any component that lies on it.</summary>
public sealed record TutorialTarget(TutorialTargetType type, Component part)
{
    public RectTransform RectTransform => part.Rect;

    /// <summary>What can be pressed on the part.</summary>
    public Control? Control =>
        (Control?)part.SceneObject.GetInChildren<Button>(inactive: true) ?? part.SceneObject.GetInChildren<ToggleControl>(inactive: true);

    public bool IsInSight => part is { Exists: true, SceneObject.ActiveInTree: true };
}
