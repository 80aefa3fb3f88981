namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A part of a window that the guide may point at, named by any component that lies on it.</summary>
public sealed record TutorialTarget(TutorialTargetType Type, Component Part)
{
    /// <summary>What the light goes around, where something that belongs to the part stands out of it.</summary>
    public RectTransform? Whole { get; init; }

    public RectTransform RectTransform => Whole ?? Part.Rect;

    /// <summary>What can be pressed on the part.</summary>
    public Control? Control =>
        (Control?)Part.SceneObject.GetInChildren<Button>(inactive: true) ?? Part.SceneObject.GetInChildren<ToggleControl>(inactive: true);

    public bool IsInSight => Part is { Exists: true, SceneObject.ActiveInTree: true };
}
