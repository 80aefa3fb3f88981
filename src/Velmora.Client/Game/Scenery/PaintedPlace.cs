namespace Velmora.Game.Scenery;

using Velmora.Engine;

/// <summary>
/// One picture behind the fighters. It fills what the camera sees from its usual distance, and a little more, so that the camera can shake.
/// </summary>
public sealed class PaintedPlace : Component
{
    private const float Height = 6.4f, More = 1.03f;

    private readonly SpriteRenderer _renderer = new() { SortingLayer = "InGameBackground" };

    public required string Picture { get; init; }

    protected override void OnCreated()
    {
        _renderer.Sprite = Assets.Load<Sprite>(Picture) ?? throw new FailedToLoadResourceException<Sprite>(Picture);
        Scene.Place(new(Picture, _renderer), Transform);
    }

    protected override void OnLateFrame()
    {
        if (Camera2D.Main is { } camera)
        {
            var size = _renderer.Sprite!.WorldSize;
            var scale = Math.Max(Height / size.Y, Height * camera.Aspect / size.X) * More;
            _renderer.Transform.LocalScale = new(scale, scale, 1);
        }
    }
}
