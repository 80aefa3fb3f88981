namespace Velmora.Game.Scenery;

using Velmora.Engine;
using Velmora.Lookup;

/// <summary>Keeps something of the world at a point of the screen, wherever the camera is.</summary>
public sealed class PositionConstraintToScreen : Component
{
    public bool ConstraintX { get; init; } = true;

    public bool ConstraintY { get; init; } = true;

    /// <summary>Finds its place once, and then stays there.</summary>
    public bool ConstraintOnce { get; init; }

    public PivotPresetType ScreenPivot { get; init; } = PivotPresetType.MiddleCenter;

    /// <summary>The corner or edge of its picture that touches the point; null for the thing's own place.</summary>
    public PivotPresetType? SpritePivot { get; init; }

    protected override void OnCreated() => Place();

    protected override void OnLateFrame()
    {
        if (!ConstraintOnce)
        {
            Place();
        }
    }

    private void Place()
    {
        var camera = ActionCamera.Instance;
        var place = SpritePivot is { } pivot && SceneObject.Get<SpriteRenderer>() is { Sprite: { } sprite }
            ? camera.GetWorldPosition(Transform, ScreenPivot, sprite, pivot)
            : camera.GetWorldPosition(ScreenPivot);
        var now = Transform.Position;
        Transform.Position = new(ConstraintX ? place.X : now.X, ConstraintY ? place.Y : now.Y, now.Z);
    }
}
