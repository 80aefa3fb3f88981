namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A paper tag that points at what it explains. It stays on the screen.</summary>
public sealed class Tooltip : Component
{
    private const float Margin = 10, Gap = 12, Widest = 340;

    private TimeSpan _shownAt;
    private RectTransform? _part;

    public required Label Title { get; init; }

    public required Label Body { get; init; }

    /// <summary>Lines below the words, for what changes by it.</summary>
    public required IReadOnlyList<(SceneObject Whole, Image Sign, Label Name)> Changes { get; init; }

    public required RectTransform Tip { get; init; }

    /// <summary>Whether the next press hides the tag.</summary>
    public bool DisableWhenTouchScreen { get; init; } = true;

    /// <summary>Above the part, or below it when there is no room. Whoever asks again about the same part hides the tag.</summary>
    public void PointAt(RectTransform part, string title, string body, params IReadOnlyList<(Sprite Sign, string Name)> changes)
    {
        if (SceneObject.ActiveSelf && part == _part && _shownAt < Clock.Real)
        {
            SceneObject.SetActive(false);
            return;
        }

        _part = part;
        for (var i = 0; i < Changes.Count; i++)
        {
            Changes[i].Whole.SetActive(i < changes.Count);
            (Changes[i].Sign.Sprite, Changes[i].Name.Text) = i < changes.Count ? changes[i] : (null, string.Empty);
        }

        _shownAt = Clock.Real;
        Title.Text = title;
        Body.Text = body;
        Body.SceneObject.SetActive(body.Length > 0);
        SceneObject.SetActive(true);
        Rect.SizeDelta = Rect.SizeDelta with { X = Math.Min(Widest, Math.Max(Title.PreferredSize().X, Body.PreferredSize().X) + 34) };
        Layout.Now(Rect);

        var screen = (RectTransform)Transform.Parent!;
        Matrix3x2.Invert(screen.WorldMatrix, out var inverse);
        var corners = Array.ConvertAll(part.Corners, corner => Vector2.Transform(new(corner.X, corner.Y), inverse));
        var size = Rect.Size;
        var half = screen.Rect;
        var middle = (corners[0].X + corners[2].X) / 2;
        var above = corners[1].Y + Gap + size.Y < half.Top - Margin;
        var x = Math.Clamp(middle, half.X + Margin + (size.X / 2), half.Right - Margin - (size.X / 2));
        Rect.AnchoredPosition = new(x, above ? corners[1].Y + Gap + (size.Y / 2) : corners[0].Y - Gap - (size.Y / 2));
        Tip.AnchorMin = Tip.AnchorMax = new(Math.Clamp(0.5f + ((middle - x) / size.X), 0.1f, 0.9f), above ? 0 : 1);
        Tip.AnchoredPosition = Tip.AnchoredPosition with { Y = MathF.Abs(Tip.AnchoredPosition.Y) * (above ? -1 : 1) };
        Tip.LocalScale = new(1, above ? 1 : -1, 1);
        Transform.LocalScale = new(0.9f, 0.9f, 1);
        Transform.Scale(1, 0.2f).Ease(Ease.OutBack);
    }

    /// <summary>Whoever closes the window by a key does not find the words there the next time.</summary>
    protected override void OnDeactivated() => SceneObject.SetActive(false);

    /// <summary>
    /// Hides the tag at the next press, but on its own part only when the press ends, which may ask for the tag again. A quick tap, which
    /// goes down and up in one frame, may just have called for it.
    /// </summary>
    protected override void OnFrame()
    {
        var isOnPart = Input.LastPressed is { } pressed && _part is { } part && pressed.IsBelow(part.SceneObject);
        if (DisableWhenTouchScreen && _shownAt < Clock.Real && (isOnPart ? Input.PointerWentUp : Input.PointerWentDown))
        {
            SceneObject.SetActive(false);
        }
    }
}
