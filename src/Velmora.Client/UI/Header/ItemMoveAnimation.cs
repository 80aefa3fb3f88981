namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A thing flies across the screen to where it is kept or paid.</summary>
public sealed partial class ItemMoveAnimation : AnimationWidget
{
    /// <summary>How long a place lights up that is no sign of the header, in seconds.</summary>
    private const float Glow = 0.5f;

    /// <summary>Which sign of the header lights up at its arrival.</summary>
    public enum EndPoint
    {
        None,
        Inventory,
        Workshop,
    }

    public required Image Rays { get; init; }

    public required Image ItemImage { get; init; }

    public required Burst Sparks { get; init; }

    /// <param name="itemSprite">What flies.</param>
    /// <param name="start">In the world, as all places of parts are.</param>
    /// <param name="end">In the world, as all places of parts are.</param>
    /// <param name="scale">The size of the thing.</param>
    /// <param name="moveToLeft">To which side its way bends.</param>
    /// <param name="seconds">How long it is on its way.</param>
    /// <param name="middleXGap">How far its way bends.</param>
    /// <param name="endPoint">What lights up at its arrival; for none, the place itself.</param>
    /// <param name="rest">How long it is seen where it was before it leaves.</param>
    public static ItemMoveAnimation Show(
        Sprite itemSprite, Vector3 start, Vector3 end, float scale = 1, bool moveToLeft = false, float seconds = 1, float middleXGap = 0,
        EndPoint endPoint = EndPoint.None, float rest = 0.5f)
    {
        var flight = Create<ItemMoveAnimation>(activate: true);
        flight.ItemImage.Sprite = itemSprite;
        flight.StartRoutine(flight.Fly(start, end, scale, moveToLeft ? -middleXGap : middleXGap, seconds, endPoint, rest));
        return flight;
    }

    private Co Fly(Vector3 start, Vector3 end, float scale, float bend, float seconds, EndPoint endPoint, float rest)
    {
        IsPlaying = true;
        Transform.Position = start;
        Transform.LocalScale = new(scale, scale, 1);
        Sparks.Play();
        yield return Transform.Scale(scale * 1.2f, 0.1f).Ease(Ease.OutBack);
        yield return Wait.Seconds(rest);
        Transform.Scale(Math.Min(scale, 1), seconds).Ease(Ease.InCubic);
        yield return Transform.Path([new(start.X + bend, (start.Y + end.Y) / 2, end.Z), end], seconds).Ease(Ease.OutSine);
        Find<HeaderMenuStatic>().PlayVFX(endPoint);
        if (endPoint == EndPoint.None)
        {
            Rays.Enabled = false;
            ItemImage.Enabled = false;
            Sparks.Play();
            yield return Wait.Seconds(Glow);
        }

        IsPlaying = false;
        Close();
    }
}
