namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A sheet beside what was pressed. The next press or turn of the wheel beside it takes it away.</summary>
public abstract class NewVerticalTooltipWidget : Widget
{
    private const float Gap = 10;

    private System.Action? _onClose;
    private Vector2 _wanted, _place;

    public RectTransform Panel { get; init; } = null!;

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <summary>Takes away the sheet that is open, if there is one.</summary>
    public static void CloseAll()
    {
        foreach (var sheet in FindWidgets().OfType<NewVerticalTooltipWidget>())
        {
            sheet.Close();
        }
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        var told = _onClose;
        _onClose = null;
        told?.Invoke();
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Places the sheet beside the list that holds the part, on the side with more room.</summary>
    public void UpdateAnchoredPosition(RectTransform? target)
    {
        if (target is null)
        {
            return;
        }

        Layout.Now(Panel);
        var list = target.SceneObject.GetInParents<ClipRect>()?.Rect ?? target;
        var screen = (RectTransform)Panel.Parent!;
        Matrix3x2.Invert(screen.WorldMatrix, out var inverse);
        var corners = Array.ConvertAll(list.Corners, corner => Vector2.Transform(new(corner.X, corner.Y), inverse));
        var room = screen.Rect;
        var left = corners[0].X - room.X > room.Right - corners[2].X ? corners[0].X - Gap - Panel.Size.X : corners[2].X + Gap;
        Panel.AnchoredPosition = new(left - room.X, corners[1].Y - room.Top);
        StayInside();
    }

    /// <summary>Wraps an action so that the sheet closes first.</summary>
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
        if (!IsJustShown
            && (Input.PointerWentDown || Input.Wheel != Vector2.Zero)
            && AnimationState.Value != AnimationStateType.Closing
            && !MainCanvas.Instance.IsTutorialMaskUp // the guide points at something on it
            && !IsPointerOnPanel())
        {
            Close();
        }
    }

    /// <summary>A sheet has its full height only when its list has settled.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        StayInside();
    }

    private void StayInside()
    {
        if (Panel.AnchoredPosition != _place)
        {
            _wanted = Panel.AnchoredPosition;
        }

        var size = Panel.Size;
        var room = ((RectTransform)Panel.Parent!).Rect;
        Panel.AnchoredPosition = _place = new(
            Math.Clamp(_wanted.X, Gap, Math.Max(Gap, room.Width - Gap - size.X)),
            -Math.Clamp(-_wanted.Y, Gap, Math.Max(Gap, room.Height - Gap - size.Y)));
    }

    private bool IsPointerOnPanel()
    {
        var point = SceneObject.GetInParents<Canvas>()!.Camera!.ScreenToWorld(Input.PointerPosition);
        return Matrix3x2.Invert(Panel.WorldMatrix, out var inverse)
            && Panel.Rect.Contains(Vector2.Transform(new(point.X, point.Y), inverse));
    }
}
