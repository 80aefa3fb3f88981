namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

/// <summary>An effect on a screen. It is made when it is first played, and begins anew each time.</summary>
public sealed class Burst : Component
{
    private SceneObject? _made;

    public required string Effect { get; init; }

    /// <summary>Plays by itself, for as long as its place is seen.</summary>
    public bool IsSteady { get; init; }

    public void Play()
    {
        _made ??= Scene.Place(Assets.Load<Effect>(Effect)!.Create(), Transform);
        _made.SetActive(false);
        _made.SetActive(true);
    }

    protected override void OnActivated()
    {
        if (IsSteady)
        {
            Play();
        }
    }

    /// <summary>What is still switched on would play again with its window.</summary>
    protected override void OnDeactivated() => _made?.SetActive(false);
}

public static class Bursts
{
    /// <param name="box">What it lies in.</param>
    /// <param name="at">Its middle.</param>
    /// <param name="effect">By its name in the catalogue.</param>
    /// <param name="size">A share of its size in fights.</param>
    /// <param name="isSteady">Whether it plays without being asked.</param>
    public static Burst Burst(this Box box, At at, string effect, float size = 1, bool isSteady = false)
    {
        var root = box.Add("Burst", at, 0, 0);
        root.Rect.LocalScale = new(size, size, 1);
        return root.With(new Burst { Effect = effect, IsSteady = isSteady });
    }
}
