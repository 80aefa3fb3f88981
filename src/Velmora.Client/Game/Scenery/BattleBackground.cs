namespace Velmora.Game.Scenery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>
/// The land behind and before the fighters, in layers of which each follows the camera in its own way. A layer joins itself at its sides
/// and comes again and again, so that one can run for ever.
/// </summary>
public sealed class BattleBackground : Component
{
    /// <summary>A little more than the screen, so that the camera can shake.</summary>
    private const float PixelScale = 6.4f / 720 * 100 * 1.04f;

    /// <summary>What grows before the fighters hides no more than their feet.</summary>
    private const float Foreground = -0.35f;

    /// <summary>The sky is so much wider than the screen that its moon has set on one side before it rises on the other.</summary>
    private const float Sky = 1.14f;

    /// <summary>How far below the middle of its picture the land begins.</summary>
    private const float Horizon = 1.6f;

    /// <summary>
    /// Behind a seam in the sky there would be nothing, so its copies reach over each other by a pixel. With more, what crosses the seam
    /// would break there.
    /// </summary>
    private const float Seam = 1.0005f;

    /// <summary>The ground of the first stage.</summary>
    private const string First = "chapter_01_01";

    /// <summary>The newest land is the last; those before it are fading.</summary>
    private readonly List<(GroundLayer Layer, SpriteRenderer[] Copies)[]> _lands = [];

    private ParticleEffect? _air;

    public string Name { get; private set; } = string.Empty;

    /// <summary>The old land gives way to another one as soon as that is drawn, and stays when there is no other of this name.</summary>
    public void Load(string name, float fadeSeconds)
    {
        if (Name == name)
        {
            PlayAir();
            return;
        }

        var layers = Grounds.LayersOf(name);
        if (layers.Count == 0)
        {
            QmDebug.LogError($"There is no ground {name}.");
            Load(Name.Length > 0 ? Name : First, fadeSeconds);
            return;
        }

        var old = _lands.ToArray();
        var order = old is [.., var last] ? last[0].Copies[0].SortingOrder - 10 : 0;
        Name = name;
        _lands.Add([.. layers.Select((layer, i) => (layer, MakeCopies(layer, order + i)))]);
        PlayAir();
        Place();
        StartRoutine(GiveWay(old, fadeSeconds));
    }

    /// <summary>Lets small things float in the air: those of the land, or embers before a boss.</summary>
    public void PlayAir(bool isBoss = false)
    {
        var name = isBoss ? "ground/boss/air" : Grounds.AirOf(Name);
        if (_air?.SceneObject.Name != name)
        {
            _air?.Stop();
            _air?.SceneObject.Destroy(_air.Data.Duration);
            _air = Scene.Place(Assets.Load<Effect>(name)!.Create(), Transform).Get<ParticleEffect>()!;
        }
    }

    public void Clear()
    {
        StopRoutines();
        _lands.ToList().ForEach(Remove);
        _air?.SceneObject.Destroy();
        _air = null;
        Name = string.Empty;
    }

    protected override void OnLateFrame() => Place();

    private Co GiveWay((GroundLayer Layer, SpriteRenderer[] Copies)[][] old, float seconds)
    {
        yield return Wait.Until(() => DrawAhead.IsDone, 5, "the next land to be drawn");
        foreach (var copy in old.Where(_lands.Contains).SelectMany(land => land).SelectMany(layer => layer.Copies))
        {
            copy.Fade(0, seconds);
        }

        yield return Wait.Seconds(seconds);
        Array.ForEach(old, Remove);
    }

    private void Remove((GroundLayer Layer, SpriteRenderer[] Copies)[] land)
    {
        if (_lands.Remove(land))
        {
            foreach (var copy in land.SelectMany(layer => layer.Copies))
            {
                copy.SceneObject.Destroy();
            }
        }
    }

    private SpriteRenderer[] MakeCopies(GroundLayer layer, int order) =>
    [
        .. Enumerable.Range(0, 3).Select(_ =>
        {
            SpriteRenderer copy = new()
            {
                Sprite = Pictures.Find(layer.Picture), Colour = layer.Light,
                SortingLayer = layer.IsBefore ? "InGameForeground" : "InGameBackground", SortingOrder = order,
            };
            Scene.Place(new(layer.Picture, copy), Transform);
            return copy;
        }),
    ];

    private void Place()
    {
        if (Camera2D.Main is not { } camera)
        {
            return;
        }

        var center = camera.Transform.Position;
        _air?.Transform.Position = center;
        foreach (var (layer, copies, isSky) in _lands.SelectMany(land => land.Select((layer, i) => (layer.Layer, layer.Copies, i == 0))))
        {
            // What lies far away goes along with the camera.
            var scale = isSky ? PixelScale * Sky : PixelScale;
            var width = copies[0].Sprite!.WorldSize.X * scale;
            var passed = center.X * (1 - layer.Speed);
            var first = (int)MathF.Round(passed / width);
            var height = layer.IsBefore ? Foreground : Horizon * (scale - PixelScale);
            for (var i = 0; i < copies.Length; i++)
            {
                var number = first + i - 1;
                var side = layer.IsTurned(number) ? -1 : 1;
                copies[i].Transform.Position = new(center.X - passed + (number * width), height, 0);
                copies[i].Transform.LocalScale = new(side * scale * (isSky ? Seam : 1), scale, 1);
            }
        }
    }
}
