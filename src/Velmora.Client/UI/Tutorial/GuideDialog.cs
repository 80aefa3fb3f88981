namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>The guide and what he says, out of the way of what he points at.</summary>
public sealed class GuideDialog : Component
{
    private const int Mossling = 201000;
    private const double PrintDelay = 0.02;
    private const float FadeDuration = 0.2f, Gap = 12, Figure = 140;

    private Routine? _typing;

    public required RectTransform TopContainer { get; init; }

    public required RectTransform BottomContainer { get; init; }

    /// <summary>Flat on the ground, below the feet of those who fight.</summary>
    public required RectTransform GroundContainer { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    public required StorySheet Sheet { get; init; }

    /// <summary>Signs of the guide's mood: pleased, surprised, curious.</summary>
    public required IReadOnlyList<SceneObject> EmojiList { get; init; }

    /// <summary>Whether a press anywhere goes on; else only a press on the lit part does.</summary>
    public bool GoesOn { get; set; }

    public bool IsTyping => _typing is { IsEnded: false };

    /// <param name="key">The text of the guide's line.</param>
    /// <param name="emoji">The guide's mood.</param>
    /// <param name="isTargetLow">Whether the lit part lies in the lower half of the screen; the guide then stands above it.</param>
    public void Play(string key, DialogEmojiType emoji = DialogEmojiType.None, bool isTargetLow = false) =>
        Play(key, emoji, isTargetLow ? TopContainer : BottomContainer);

    /// <summary>Moves the guide above a part in the lower half of the screen, and below any other; beside one that is taller.</summary>
    public void StandAside(bool isTargetLow, RectTransform target)
    {
        var place = isTargetLow ? TopContainer : BottomContainer;
        Transform.SetParent(place, keepWorldPlace: false);
        Rect.AnchoredPosition = new(SideStep(place, target), 0);
    }

    /// <summary>Shows the guide's words without his figure, whose place the hero takes in a fight.</summary>
    public void PlayInFight(string key)
    {
        Play(key, DialogEmojiType.None, GroundContainer);
        Sheet.Figure.Enabled = false;
    }

    /// <summary>Shows the whole line at once.</summary>
    public void Skip()
    {
        _typing?.Stop();
        Sheet.Words.VisibleCharacters = int.MaxValue;
        Sheet.More.Enabled = GoesOn;
    }

    /// <summary>How far to the side the words lie free of the part; 0 where they do anyway, or where no side has room.</summary>
    private static float SideStep(RectTransform place, RectTransform target)
    {
        var words = place.Corners;
        var part = target.Corners;
        var screen = ((RectTransform)place.Parent!).Corners;
        var unit = (words[2].X - words[0].X) / place.Size.X;
        var isUnderFigure = part[0].X < words[0].X + (Figure * unit); // who stands on the left end of the words
        var top = words[2].Y + (isUnderFigure ? Figure * unit : 0);
        if (part[0].Y > top || part[2].Y < words[0].Y || part[0].X > words[2].X || part[2].X < words[0].X)
        {
            return 0;
        }

        var right = part[2].X + (Gap * unit) - words[0].X;
        var left = part[0].X - (Gap * unit) - words[2].X;
        return words[2].X + right <= screen[2].X ? right / unit : words[0].X + left >= screen[0].X ? left / unit : 0;
    }

    private void Play(string key, DialogEmojiType emoji, RectTransform place)
    {
        SceneObject.SetActive(true);
        Transform.SetParent(place, keepWorldPlace: false);
        Rect.AnchoredPosition = default;
        for (var i = 0; i < EmojiList.Count; i++)
        {
            EmojiList[i].SetActive(i + 1 == (int)emoji);
        }

        if (emoji != DialogEmojiType.None)
        {
            AudioController.Instance.PlaySfx(emoji switch
            {
                DialogEmojiType.Reaction => "sfx_npc_congrat",
                DialogEmojiType.Question => "sfx_npc_question",
                _ => "sfx_npc_common",
            });
        }

        Sheet.Figure.Sprite = Assets.Load<Sprite>("folk/pup");
        Sheet.Figure.Enabled = true;
        Sheet.Name.Text = L10nManager.LocalizeCharacterName(Mossling);
        Sheet.More.Enabled = false;
        CanvasGroup.Alpha = 0;
        CanvasGroup.Fade(1, FadeDuration);
        _typing?.Stop();
        _typing = StartRoutine(Speak(L10nManager.Localize(key)));
    }

    private Co Speak(string text)
    {
        yield return Wait.Run(Sheet.Words.Type(text, PrintDelay));
        Sheet.More.Enabled = GoesOn;
    }
}
