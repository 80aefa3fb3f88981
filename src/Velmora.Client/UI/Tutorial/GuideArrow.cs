namespace Velmora.UI;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;

/// <summary>Light around a part of the screen, and a hand that taps on it.</summary>
public sealed class GuideArrow : TutorialItem
{
    private const float Room = 10, HandHeight = 112;

    /// <summary>How much larger than a sign a ring is that does not cut off the ends of its name.</summary>
    private const float RoundName = 1.55f;

    private Vector2 _rest;
    private GuideArrowData _data = new();

    /// <summary>Shown for square parts; round ones have a light of their own.</summary>
    public required Image Square { get; init; }

    public required Image Circle { get; init; }

    public required RectTransform Hand { get; init; }

    /// <summary>Turns the hand to the other side.</summary>
    public required RectTransform Side { get; init; }

    public override void Play(ITutorialData data)
    {
        if (data is not GuideArrowData arrow)
        {
            return;
        }

        Stop();
        _data = arrow;
        if (arrow is { Target: { } target, GuideType: GuideType.Square or GuideType.Circle or GuideType.Outline })
        {
            Square.Enabled = Circle.Enabled = false;
            Hand.SceneObject.SetActive(false);
            SceneObject.SetActive(true);
            StartRoutine(Appear(target));
        }
    }

    /// <summary>A round sign with the name below it, or the part itself.</summary>
    internal static RectTransform WholeOf(RectTransform part) => part.SceneObject.GetInParents<SignButton>()?.Rect ?? part;

    /// <summary>How large a part is seen, for something that lies on this sheet.</summary>
    internal static Vector2 SizeOf(RectTransform part, Transform sheet) =>
        part.Size * MathF.Sqrt(MathF.Abs(part.WorldMatrix.GetDeterminant() / sheet.WorldMatrix.GetDeterminant()));

    /// <summary>Lays a sheet over all of a part that is lit and can be pressed: also the name below a sign.</summary>
    internal static void Cover(RectTransform sheet, RectTransform part, Vector2 positionOffset, Vector2 sizeOffset)
    {
        var whole = WholeOf(part);
        sheet.Position = (whole.Corners[0] + whole.Corners[2]) / 2;
        sheet.AnchoredPosition += positionOffset;
        var width = whole.SceneObject.Get<SignButton>() is null ? 1 : RoundName;
        sheet.SizeDelta = (SizeOf(whole, sheet.Parent!) * width) + new Vector2(Room, Room) + sizeOffset;
    }

    /// <summary>Keeps to the part while its list or window still moves.</summary>
    public void Follow(RectTransform target)
    {
        Cover(Rect, target, _data.TargetPositionOffset, _data.TargetSizeOffset);
        var isHigh = Rect.AnchoredPosition.Y + (Rect.Size.Y / 2) + HandHeight > ((RectTransform)Transform.Parent!).Size.Y / 2;
        Side.LocalEulerAngles = new(0, 0, isHigh ? 180 : 0);
    }

    public void Stop()
    {
        Tween.KillAll(Hand);
        SceneObject.SetActive(false);
    }

    protected override void OnCreated() => _rest = Hand.AnchoredPosition;

    private Co Appear(RectTransform target)
    {
        if (_data.ArrowAdditionalDelay > 0)
        {
            yield return Wait.Seconds(_data.ArrowAdditionalDelay);
        }

        Circle.Enabled = _data.GuideType != GuideType.Square && MathF.Abs(MathF.Log2(target.Size.X / target.Size.Y)) < 0.5f;
        Square.Enabled = !Circle.Enabled;
        Follow(target);
        Hand.SceneObject.SetActive(true);
        Hand.AnchoredPosition = _rest + _data.ArrowPositionOffset;
        if (!_data.IsSkip)
        {
            Hand.MoveAnchoredY(Hand.AnchoredPosition.Y + 12, 0.4f).Loops(-1, LoopType.YoYo);
        }

        AudioController.Instance.PlaySfx(SfxCode.GuideArrow);
    }
}
