namespace Velmora.UI;

using System;
using System.Numerics;
using Velmora.Engine;

/// <summary>As large as the picture behind a screen: what stands on its ground keeps its place where the screen is wider.</summary>
public sealed class OnGround : Component
{
    public static readonly float Width = 640 * 16 / 9f, Height = 640;

    protected override void OnActivated() => OnLateFrame();

    protected override void OnLateFrame()
    {
        var screen = ((RectTransform)Transform.Parent!).Size;
        var scale = Math.Max(screen.X / Width, screen.Y / Height);
        Rect.LocalScale = new(scale, scale, 1);
    }
}

public static class Grounded
{
    /// <summary>The picture behind a screen.</summary>
    public static Cover Backdrop(this Box page) => (Cover)page.Rect.Parent!.SceneObject.Find("Ground")!.Get<Image>()!;

    public static Box Ground(this Box page) => page.Add("OnGround", At.Center(OnGround.Width, OnGround.Height), new OnGround());

    /// <summary>A ground for a picture whose lower part counts: where the screen is wider, only sky is lost, or mostly.</summary>
    public static Box LowGround(this Box page, float below = 0)
    {
        page.Backdrop().Below = below;
        var ground = page.Add("OnGround", At.Bottom(0, OnGround.Width, OnGround.Height), new OnGround());
        ground.Rect.AnchorMin = ground.Rect.AnchorMax = ground.Rect.Pivot = new(0.5f, below);
        return ground;
    }

    /// <summary>Lays the picture behind a screen below somebody whose place depends on the boards beside him.</summary>
    /// <param name="page">The screen.</param>
    /// <param name="who">Who stands there.</param>
    /// <param name="on">The point of the picture below his feet, in shares from its lower left corner.</param>
    public static void GroundBelow(this Box page, Transform who, Vector2 on) =>
        page.Backdrop().Stand = (who, on);

    /// <summary>Somebody who stands on the ground of a screen.</summary>
    /// <param name="ground">What he stands on.</param>
    /// <param name="figure">The name of his puppet.</param>
    /// <param name="x">From the middle.</param>
    /// <param name="y">From the foot of the screen.</param>
    /// <param name="size">His measure.</param>
    public static Puppet Person(this Box ground, string figure, float x, float y, float size = 1)
    {
        var stand = ground.Add("Person", At.Bottom(y, 0, 0, x));
        stand.Rect.LocalScale = new(size, size, 1);
        return stand.Add(new Puppet { Data = Assets.Load<PuppetData>(figure)!, TakesHits = false }, At.Bottom(0, 0, 0), null, null);
    }
}
