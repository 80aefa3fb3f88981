namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A sheet beside what was pressed. The next press or turn of the wheel beside it takes it away.</summary>
public abstract class NewVerticalTooltipWidget : Widget
{
    private const float Gap = 10;

    private System.Action? _onClose;

    public RectTransform panel { get; init; } = null!;

    public override WidgetType WidgetType => WidgetType.Tooltip;

    public override void Close(bool ignoreCloseAnimation = false)
    {
        var told = _onClose;
        _onClose = null;
        told?.Invoke();
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Beside the list in which the part lies, on the side that has more room.</summary>
    public void UpdateAnchoredPosition(RectTransform? target)
    {
        if (target is null)
        {
            return;
        }

        Layout.Now(panel);
        var list = target.SceneObject.GetInParents<ClipRect>()?.Rect ?? target;
        var screen = (RectTransform)panel.Parent!;
        Matrix3x2.Invert(screen.WorldMatrix, out var inverse);
        var corners = Array.ConvertAll(list.Corners, corner => Vector2.Transform(new(corner.X, corner.Y), inverse));
        var (size, room) = (panel.Size, screen.Rect);
        var left = corners[0].X - room.X > room.Right - corners[2].X ? corners[0].X - Gap - size.X : corners[2].X + Gap;
        panel.AnchoredPosition = new(
            Math.Clamp(left - room.X, Gap, Math.Max(Gap, room.Width - Gap - size.X)),
            -Math.Clamp(room.Top - corners[1].Y, Gap, Math.Max(Gap, room.Height - Gap - size.Y)));
    }

    /// <summary>Does it, and is gone.</summary>
    protected System.Action Leaving(System.Action action) => () =>
    {
        Close();
        action();
    };

    protected void ShowBeside(System.Action? onClose)
    {
        var pressed = Input.LastPressed;
        _onClose = onClose;
        Show();
        UpdateAnchoredPosition(pressed.Alive() && !pressed.IsBelow(SceneObject) ? pressed.Transform as RectTransform : null);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if ((Input.PointerWentDown || Input.Wheel != Vector2.Zero) && AnimationState.Value != AnimationStateType.Closing && !IsPointerOnPanel())
        {
            Close();
        }
    }

    private bool IsPointerOnPanel()
    {
        var point = SceneObject.GetInParents<Canvas>()!.Camera!.ScreenToWorld(Input.PointerPosition);
        return Matrix3x2.Invert(panel.WorldMatrix, out var inverse) && panel.Rect.Contains(Vector2.Transform(new(point.X, point.Y), inverse));
    }
}
