namespace Velmora.UI;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>The guide and what he says, out of the way of what he points at.</summary>
public sealed class GuideDialog : TutorialItem
{
    private const double PrintDelay = 0.02;
    private const float FadeDuration = 0.2f, Gap = 12, Figure = 140, Narrower = 160;

    private Routine? _typing;
    private DialogPositionType _position;

    public required RectTransform TopContainer { get; init; }

    public required RectTransform BottomContainer { get; init; }

    /// <summary>Flat on the ground, below the feet of those who fight.</summary>
    public required RectTransform GroundContainer { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    public required StorySheet Sheet { get; init; }

    /// <summary>Signs of the guide's mood: pleased, surprised, curious.</summary>
    public required IReadOnlyList<SceneObject> EmojiList { get; init; }

    /// <summary>What a press anywhere does when the line is whole; nothing where only a press on the lit part goes on.</summary>
    public DialogCommaType Comma { get; private set; }

    public bool IsTyping => _typing is { IsEnded: false };

    /// <summary>Where the guide has no place of his own, he stands above a part in the lower half of the screen, and else below.</summary>
    public override void Play(ITutorialData data)
    {
        if (data is GuideDialogData dialog)
        {
            _position = dialog.PositionType;
            Play(dialog, _position switch
            {
                DialogPositionType.Top => TopContainer,
                DialogPositionType.None when dialog.Target is { } target && IsLow(target) => TopContainer,
                _ => BottomContainer,
            });
        }
    }

    /// <summary>
    /// Moves the guide to where he hides nothing of a part, and the least of the card around it: above a part in the lower half of the
    /// screen and below any other, or else to the side, or beyond the part. Where only a narrower sheet fits beside the card, he takes it.
    /// </summary>
    public void StandAside(RectTransform target, RectTransform card)
    {
        if (_position is not DialogPositionType.None)
        {
            return;
        }

        RectTransform[] places = IsLow(target) ? [TopContainer, BottomContainer] : [BottomContainer, TopContainer];
        var (place, less, step) = new[] { 0, Narrower }
            .SelectMany(less => places.SelectMany(place => StepsFor(place, less, card).Select(step => (place, less, step))))
            .MinBy(stand => (Hidden(stand.place, stand.less, stand.step, target), Hidden(stand.place, stand.less, stand.step, card)));
        Transform.SetParent(place, keepWorldPlace: false);
        Rect.SizeDelta = new(-less, 0);
        Rect.AnchoredPosition = new(step, 0);
    }

    /// <summary>Shows the guide's words without his figure, whose place the hero takes in a fight.</summary>
    internal void Show(BattleHint hint)
    {
        Play(
            new()
            {
                Script = L10nManager.Localize(hint.L10NKey), CommaType = hint.NextId == 0 ? DialogCommaType.End : DialogCommaType.Next,
            },
            GroundContainer);
        Sheet.Figure.Enabled = false;
    }

    /// <summary>Shows the whole line at once.</summary>
    public void Skip()
    {
        _typing?.Stop();
        Sheet.Words.VisibleCharacters = int.MaxValue;
        Sheet.More.Enabled = Comma != DialogCommaType.None;
    }

    /// <summary>How far the words can step aside: past the card; at full width also not at all, or to an edge of the screen.</summary>
    private static IEnumerable<float> StepsFor(RectTransform place, float less, RectTransform card)
    {
        var (left, right) = Sides(place, less);
        var part = card.Corners;
        var screen = ((RectTransform)place.Parent!).Corners;
        var unit = UnitOf(place);
        var gap = Gap * unit;
        var least = screen[0].X + gap - left;
        var most = screen[2].X - gap - right;
        var past = new[] { part[2].X + gap - left, part[0].X - gap - right };
        var steps = less > 0 ? past : [0, .. past, most, least];
        return steps.Where(step => step >= least && step <= most).Select(step => step / unit);
    }

    /// <summary>Where the words begin and end when they take less than the whole place.</summary>
    private static (float Left, float Right) Sides(RectTransform place, float less)
    {
        var side = less / 2 * UnitOf(place);
        return (place.Corners[0].X + side, place.Corners[2].X - side);
    }

    /// <summary>How much of a part lies below the words, and below the figure that stands on their left end.</summary>
    private static int Hidden(RectTransform place, float less, float step, RectTransform part)
    {
        var words = place.Corners;
        var (left, right) = Sides(place, less);
        var unit = UnitOf(place);
        var corner = new Vector2(left + (step * unit), words[0].Y);
        Vector2 size = new(right - left, words[2].Y - words[0].Y);
        return (int)(Shared(corner, size) + Shared(corner with { Y = words[2].Y }, new(Figure * unit)));

        float Shared(Vector2 from, Vector2 room)
        {
            var corners = part.Corners;
            var width = Math.Min(from.X + room.X, corners[2].X) - Math.Max(from.X, corners[0].X);
            var height = Math.Min(from.Y + room.Y, corners[2].Y) - Math.Max(from.Y, corners[0].Y);
            return Math.Max(0, width / unit) * Math.Max(0, height / unit);
        }
    }

    private static float UnitOf(RectTransform place) => (place.Corners[2].X - place.Corners[0].X) / place.Size.X;

    private bool IsLow(RectTransform part) =>
        (part.Corners[0].Y + part.Corners[2].Y) / 2 < ((RectTransform)TopContainer.Parent!).Position.Y;

    private void Play(GuideDialogData data, RectTransform place)
    {
        Comma = data.CommaType;
        SceneObject.SetActive(true);
        Transform.SetParent(place, keepWorldPlace: false);
        Rect.SizeDelta = default;
        Rect.AnchoredPosition = default;
        for (var i = 0; i < EmojiList.Count; i++)
        {
            EmojiList[i].SetActive(i + 1 == (int)data.EmojiType);
        }

        if (data.EmojiType != DialogEmojiType.None)
        {
            AudioController.Instance.PlaySfx(data.EmojiType switch
            {
                DialogEmojiType.Reaction => SfxCode.NPC_Congrat,
                DialogEmojiType.Question => SfxCode.NPC_Question,
                _ => SfxCode.NPC_Common,
            });
        }

        Sheet.Figure.Sprite = Assets.Load<Sprite>("folk/pup");
        Sheet.Figure.Enabled = true;
        Sheet.Name.Text = L10nManager.Localize("NPC_4_NAME");
        Sheet.More.Enabled = false;
        CanvasGroup.Alpha = 0;
        CanvasGroup.Fade(1, FadeDuration);
        _typing?.Stop();
        _typing = StartRoutine(Speak(data.Script));
    }

    private Co Speak(string text)
    {
        yield return Wait.Run(Sheet.Words.Type(text, PrintDelay));
        Sheet.More.Enabled = Comma != DialogCommaType.None;
    }
}
