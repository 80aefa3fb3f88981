namespace Velmora.UI;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;

/// <summary>Light around a part of the screen, and a hand that taps on it.</summary>
public sealed class GuideArrow : Component
{
    private const float Room = 10, HandHeight = 112;

    /// <summary>How much larger than a sign a ring is that does not cut off the ends of its name.</summary>
    private const float RoundName = 1.55f;

    private float _rest;

    /// <summary>Shown for square parts; round ones have a light of their own.</summary>
    public required Image Square { get; init; }

    public required Image Circle { get; init; }

    public required RectTransform Hand { get; init; }

    /// <summary>Turns the hand to the other side.</summary>
    public required RectTransform Side { get; init; }

    public void Play(RectTransform? target, GuideType type, bool hasHand = true)
    {
        Stop();
        if (target is null || type is GuideType.None or GuideType.Stop)
        {
            return;
        }

        SceneObject.SetActive(true);
        var isRound = type != GuideType.Square && MathF.Abs(MathF.Log2(target.Size.X / target.Size.Y)) < 0.5f;
        Square.Enabled = !isRound;
        Circle.Enabled = isRound;
        Follow(target);
        Hand.SceneObject.SetActive(hasHand);
        if (hasHand)
        {
            Hand.AnchoredPosition = Hand.AnchoredPosition with { Y = _rest };
            Hand.MoveAnchoredY(_rest + 12, 0.4f).Loops(-1, LoopType.YoYo);
        }

        AudioController.Instance.PlaySfx(SfxCode.GuideArrow);
    }

    /// <summary>A round sign with the name below it, or the part itself.</summary>
    internal static RectTransform WholeOf(RectTransform part) => part.SceneObject.GetInParents<SignButton>()?.Rect ?? part;

    /// <summary>How large a part is seen, for something that lies on this sheet.</summary>
    internal static Vector2 SizeOf(RectTransform part, Transform sheet) =>
        part.Size * MathF.Sqrt(MathF.Abs(part.WorldMatrix.GetDeterminant() / sheet.WorldMatrix.GetDeterminant()));

    /// <summary>Keeps to the part while its list or window still moves.</summary>
    public void Follow(RectTransform target)
    {
        var whole = Circle.Enabled ? WholeOf(target) : target;
        Rect.Position = (whole.Corners[0] + whole.Corners[2]) / 2;
        var width = Circle.Enabled && whole.SceneObject.Get<SignButton>() is not null ? RoundName : 1;
        Rect.SizeDelta = (SizeOf(whole, Transform.Parent!) * width) + new Vector2(Room, Room);
        var isHigh = Rect.AnchoredPosition.Y + (Rect.Size.Y / 2) + HandHeight > ((RectTransform)Transform.Parent!).Size.Y / 2;
        Side.LocalEulerAngles = new(0, 0, isHigh ? 180 : 0);
    }

    public void Stop()
    {
        Tween.KillAll(Hand);
        SceneObject.SetActive(false);
    }

    protected override void OnCreated() => _rest = Hand.AnchoredPosition.Y;
}
