namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A word or a number that springs out of a fight, hangs there, and goes. It keeps clear of other texts.</summary>
public abstract class FlyingText : HudWidget
{
    private const float Rest = 0.3f, Way = 0.6f;

    /// <summary>Space between two numbers, which must not be read as one, also while the newer one leaps.</summary>
    private const float Gap = 28;

    /// <summary>The places that a text may take, counted from its own in its widths and heights.</summary>
    private static readonly Vector2[] Places =
    [
        new(0, 0), new(0, 1), new(1, 0), new(-1, 0), new(0.6f, 1), new(-0.6f, 1), new(0, 2), new(1, 2),
        new(-1, 2), new(1.6f, 1), new(-1.6f, 1), new(0, 3), new(1, 3), new(-1, 3), new(2, 0), new(-2, 0),
    ];

    public required CanvasGroup Group { get; init; }

    /// <summary>A label for each <see cref="DamageText.TextGroupState"/>.</summary>
    public required IReadOnlyList<Label> Labels { get; init; }

    public required IReadOnlyList<Label> Shadows { get; init; }

    /// <summary>The size of the words themselves.</summary>
    protected virtual Vector2 Body => Labels.First(label => label.SceneObject.ActiveSelf).PreferredSize();

    private Vector2 Room { get; set; }

    /// <summary>The upper edge at the end of the way.</summary>
    private float Top { get; set; }

    /// <summary>How far a bubble of this width has to rise to stand above the texts that fly already.</summary>
    internal static float RiseOver(SpeechBubble bubble, float width) => bubble.Transform.Parent!.Children
        .Select(other => other.SceneObject.Get<FlyingText>())
        .OfType<FlyingText>()
        .Where(text => text.IsActive()
            && Math.Abs(text.Rect.AnchoredPosition.X - bubble.Rect.AnchoredPosition.X) < (text.Room.X + width) / 2)
        .Select(text => text.Top - bubble.Rect.AnchoredPosition.Y)
        .Append(0)
        .Max();

    /// <param name="place">In the world.</param>
    /// <param name="drift">How far the text moves before it fades.</param>
    /// <param name="text">The words.</param>
    /// <param name="state">The kind of news.</param>
    /// <param name="size">The size after the leap.</param>
    protected static void Show<T>(Vector3 place, Vector3 drift, string text, DamageText.TextGroupState state, float size)
        where T : FlyingText
    {
        var made = Create<T>(activate: true);
        FloatingPieces.Tell(made.Labels, made.Shadows, (int)state, text);
        made.Room = (made.Body * size) + new Vector2(Gap, 0);
        made.Leap(place, drift, size);
    }

    private void Leap(Vector3 place, Vector3 drift, float size)
    {
        Rect.Position = place + drift;
        var end = Rect.AnchoredPosition;
        Rect.Position = place;
        var shift = Room * FindRoom(Rect.AnchoredPosition);
        var reach = Math.Max(0, (((RectTransform)Transform.Parent!).Size.X - (Rect.Size.X * size)) / 2);
        shift.X = Math.Clamp(end.X + shift.X, -reach, reach) - end.X; // never cut off by the edge of the screen
        Rect.AnchoredPosition += shift;
        Top = end.Y + shift.Y + (Rect.Size.Y * size / 2);
        Rect.LocalScale = new(1.6f * size, 1.6f * size, 1);
        Rect.Scale(size, 0.3f).Ease(Ease.OutCubic);
        Rect.MoveAnchored(end + shift, Way).Delay(Rest).Ease(Ease.InOutQuad);
        Group.Fade(0, Way).Delay(Rest).Ease(Ease.InCirc);
        SceneObject.Destroy(1.4f);
    }

    private Vector2 FindRoom(Vector2 home)
    {
        var others = Transform.Parent!.Children.Select(other => other.SceneObject.Get<HudWidget>()).OfType<HudWidget>();
        var taken = others.Where(other => other != this && other.IsActive()).Select(BoxOf).Where(box => box.Size.X > 0).ToArray();
        return Places.FirstOrDefault(place => !taken.Any(box => IsIn(box, home + (Room * place))));
    }

    private bool IsIn((Vector2 Middle, Vector2 Size) box, Vector2 place) =>
        Math.Abs(box.Middle.X - place.X) < (box.Size.X + Room.X) / 2 && Math.Abs(box.Middle.Y - place.Y) < (box.Size.Y + Room.Y) / 2;

    private static (Vector2 Middle, Vector2 Size) BoxOf(HudWidget other) => other switch
    {
        // A text that still rises.
        FlyingText { Group.Alpha: > 0.4f } text =>
            (text.Rect.AnchoredPosition + new Vector2(0, text.Room.Y * 0.4f), text.Room * new Vector2(1, 1.8f)),
        HudContainer => (other.Rect.AnchoredPosition + new Vector2(0, -14), new(110, 20)),
        SpeechBubble bubble =>
            (bubble.Rect.AnchoredPosition + new Vector2(0, 12 + (bubble.ContentSize.Size.Y / 2)), bubble.ContentSize.Size),
        _ => default,
    };
}
