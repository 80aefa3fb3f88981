namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>A word or a number that springs out of a fight, hangs there, and goes. It keeps clear of other texts and of bars.</summary>
public abstract class FlyingText : HudWidget
{
    private const float Rest = 0.3f, Way = 0.6f, Leap = 1.35f;

    /// <summary>How fast a text gives way to a bar, in a second.</summary>
    private const float Climb = 1500;

    /// <summary>Space between two numbers, which must not be read as one, also while the newer one leaps.</summary>
    private const float Gap = 34;

    /// <summary>The room under the upper edge of the screen that texts leave to plates and speech bubbles, and that of a bubble.</summary>
    private const float Sky = 152, Speech = 48;

    /// <summary>The room at the left edge that texts leave to the count of hits in a row.</summary>
    private const float Row = 180;

    /// <summary>
    /// Ways to other places, the nearest first. Those aside, where others are hurt, count almost twice, and those further down, where the
    /// fighters stand, three times.
    /// </summary>
    private static readonly Vector2[] Places =
    [
        .. from up in Enumerable.Range(-14, 29)
           from aside in Enumerable.Range(-24, 49)
           let way = new Vector2(aside, up) * 12
           orderby (aside * aside * 3) + (up * up * (up < 0 ? 9 : 1)), aside
           select way,
    ];

    private Vector2 _begin;
    private float _way, _rise;

    public required CanvasGroup Group { get; init; }

    /// <summary>A label for each <see cref="DamageText.TextGroupState"/>.</summary>
    public required IReadOnlyList<Label> Labels { get; init; }

    public required IReadOnlyList<Label> Shadows { get; init; }

    /// <summary>The room that the words take.</summary>
    protected virtual Vector2 Body =>
        (Labels.First(label => label.SceneObject.ActiveSelf).PreferredSize() * new Vector2(1, 0.8f)) + new Vector2(Gap, 0);

    private Vector2 Room { get; set; }

    /// <summary>The place where the text fades.</summary>
    private Vector2 End { get; set; }

    private Vector2 Goal => End + new Vector2(0, _rise);

    private bool IsSeen => this.IsActive() && Group.Alpha > 0.3f;

    /// <summary>How far a bubble has to rise to stand above the texts that fly there.</summary>
    internal static float RiseOver(SpeechBubble bubble) => bubble.Transform.Parent!.Children
        .Select(other => other.SceneObject.Get<FlyingText>())
        .OfType<FlyingText>()
        .Where(text => text.IsSeen && Math.Abs(text.End.X - bubble.Middle) < (text.Room.X + bubble.Breadth) / 2)
        .Select(text => text.Goal.Y + (text.Room.Y / 2) - bubble.Rect.AnchoredPosition.Y)
        .Append(0)
        .Max();

    /// <param name="place">In the world.</param>
    /// <param name="drift">How far the text moves before it fades.</param>
    /// <param name="text">The words.</param>
    /// <param name="state">The kind of news.</param>
    /// <param name="size">The size after the leap.</param>
    protected static T Show<T>(Vector3 place, Vector3 drift, string text, DamageText.TextGroupState state, float size)
        where T : FlyingText
    {
        var made = Create<T>(activate: true);
        FloatingPieces.Tell(made.Labels, made.Shadows, (int)state, text);
        made.Room = made.Body * size;
        made.Fly(place, drift, size);
        return made;
    }

    private void Fly(Vector3 place, Vector3 drift, float size)
    {
        Rect.Position = place + drift;
        End = Rect.AnchoredPosition;
        Rect.Position = place;
        var way = End - Rect.AnchoredPosition;
        End += FindRoom(way, Rect.Size * size / 2);
        _begin = Rect.AnchoredPosition = End - way;
        Rect.LocalScale = new(Leap * size, Leap * size, 1);
        Rect.Scale(size, 0.3f).Ease(Ease.OutCubic);
        Tween.To(() => _way, way => _way = way, 1, Way).Delay(Rest).Ease(Ease.InOutQuad);
        Group.Fade(0, Way).Delay(Rest).Ease(Ease.InCirc);
        SceneObject.Destroy(1.4f);
    }

    /// <summary>Fighters run with their bars; a text that is in the way lets them pass below.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        var place = Vector2.Lerp(_begin, End, _way);
        var rise = Transform.Parent!.Children.Select(other => other.SceneObject.Get<HudContainer>())
            .OfType<HudContainer>()
            .Select(BoxOf)
            .Where(bar => IsIn(bar, place + new Vector2(0, _rise), Room))
            .Select(bar => bar.Middle.Y + ((bar.Size.Y + Room.Y) / 2) - place.Y)
            .Append(0)
            .Max();
        _rise = Math.Max(_rise, Math.Min(rise, _rise + (Climb * Clock.Delta)));
        Rect.AnchoredPosition = place + new Vector2(0, _rise);
    }

    /// <summary>The way to the nearest place where the text is never cut off by the edge of the screen, and covers nothing.</summary>
    private Vector2 FindRoom(Vector2 way, Vector2 half)
    {
        var screen = ((RectTransform)Transform.Parent!).Size / 2;
        var right = Math.Max(0, screen.X - half.X);
        var left = Math.Min(0, Row + half.X - screen.X);
        var top = screen.Y - Sky - (Room.Y / 2);
        Vector2 home = new(Math.Clamp(End.X, left, right), Math.Min(End.Y, top));
        var others = Transform.Parent!.Children.Select(other => other.SceneObject.Get<HudWidget>()).OfType<HudWidget>();
        var taken = others.Where(other => other != this && other.IsActive())
            .Select(BoxOf)
            .Where(box => box.Size.X > 0)
            .Concat(FightBoards.On((RectTransform)Transform.Parent)
                .Select(board => (board.Middle - new Vector2(0, Speech / 2), board.Size + new Vector2(0, Speech))))
            .ToArray();
        return home - End + Places.FirstOrDefault(place => home.X + place.X >= left && home.X + place.X <= right && home.Y + place.Y <= top
            && !taken.Any(box => IsIn(box, home + place - (way / 2), Room + Vector2.Abs(way))));
    }

    private static bool IsIn((Vector2 Middle, Vector2 Size) box, Vector2 place, Vector2 size) =>
        Math.Abs(box.Middle.X - place.X) < (box.Size.X + size.X) / 2 && Math.Abs(box.Middle.Y - place.Y) < (box.Size.Y + size.Y) / 2;

    private static (Vector2 Middle, Vector2 Size) BoxOf(HudWidget other) => other switch
    {
        FlyingText { IsSeen: true } text =>
            ((text.Rect.AnchoredPosition + text.Goal) / 2, text.Room + Vector2.Abs(text.Goal - text.Rect.AnchoredPosition)),
        HudContainer { Life: { } life, CanvasGroup.Alpha: > 0 } =>
            (other.Rect.AnchoredPosition + new Vector2(0, (life.ReadableHeight - HpBar.Overhang) / 2),
            new(life.Rect.Size.X + (2 * HpBar.Overhang), life.ReadableHeight + HpBar.Overhang)),
        // Gives way to the texts below, up to its highest place.
        SpeechBubble bubble => (new(bubble.Middle, bubble.Highest + (bubble.ContentSize.Size.Y / 2)), bubble.ContentSize.Size),
        _ => default,
    };
}
