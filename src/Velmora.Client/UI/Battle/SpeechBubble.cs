namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;

/// <summary>A few words over somebody's head. The bubble has the size of the whole line while the words are typed.</summary>
public class SpeechBubble : HudWidget
{
    private const float Breath = 1.4f, Gap = 12;

    /// <summary>
    /// The least way to the upper edge of the screen in a fight, and in a raid, whose beast has its bar of life there; and to the boards.
    /// </summary>
    private const float Sky = 104, SkyOfRaid = 124, Air = 12;

    /// <summary>How much a step to the side counts, for one down.</summary>
    private const float Sidestep = 0.6f;

    /// <summary>How fast a bubble gives way to a number, in a second.</summary>
    private const float Climb = 3000;

    /// <summary>How fast a bubble sinks again, in a second, and how long no number must fly below it before.</summary>
    private const float Sink = 300, Calm = 0.2f;

    /// <summary>How far a bubble reaches to the left of whoever stands on the left side of a fight.</summary>
    private const float Lean = 70;

    private const float LeastRoom = 150;

    private string _ownKey = string.Empty;
    private bool _isEnabled = true;
    private Routine? _line;
    private bool _isNew;

    /// <summary>Whether there is no room above what hangs over the head; it stays so for the whole line.</summary>
    private bool _isLow;

    private float _rise, _calm, _room, _lean, _aside, _beside;

    public required string LocalizationKey { get; set; }

    public required RectTransform BubbleContainer { get; init; }

    /// <summary>The bubble for speaking, and the one for shouting.</summary>
    public required IReadOnlyList<Image> BubbleImages { get; init; }

    public required RectTransform ContentSize { get; init; }

    /// <summary>An unseen label with the whole line, which gives the bubble its size.</summary>
    public required Label TempText { get; init; }

    public required Label RealText { get; init; }

    /// <summary>Limits the width, so that long lines wrap.</summary>
    public required LayoutItem Width { get; init; }

    /// <summary>What the bubble must be no broader than; a whole screen by default. In too little room nobody speaks.</summary>
    public RectTransform? Room { get; set; }

    /// <summary>Between whose sides the bubble stays; those of the screen by default.</summary>
    public RectTransform? Between { get; set; }

    /// <summary>The tip, which stays at the mouth when the bubble has to make room.</summary>
    public required RectTransform Tip { get; init; }

    /// <summary>Seconds for a letter.</summary>
    public float SpeechSpeedInterval { get; init; } = 0.02f;

    /// <summary>Seconds in which the whole line can be read.</summary>
    public float SpeechWaitTime { get; init; } = 1;

    public float BubbleTweenTime { get; init; } = 0.2f;

    /// <summary>Seconds of silence after a line.</summary>
    public float SpeechBreakTime { get; set; }

    public int SpeechCount { get; private set; }

    internal float Middle => Rect.AnchoredPosition.X + ContentSize.AnchoredPosition.X;

    internal float Breadth => Width.Width.Preferred + (2 * Gap);

    /// <summary>The highest place in a fight.</summary>
    internal float Highest { get; private set; }

    private bool HasRoom => Room is null || Room.Size.X >= LeastRoom;

    /// <summary>A bubble that is not active never speaks.</summary>
    public void Init(bool active = true)
    {
        _isEnabled = active;
        SpeechCount = L10nManager.LocalizedCount(LocalizationKey);
        SceneObject.SetActive(false);
    }

    /// <summary>Takes the lines whose keys begin with the prefix; false when there are none.</summary>
    public bool SetKey(string prefix)
    {
        LocalizationKey = prefix;
        SpeechCount = L10nManager.LocalizedCount(prefix);
        return SpeechCount > 0;
    }

    /// <summary>Goes back to the lines with which the bubble was made.</summary>
    public void ResetKey() => SetKey(_ownKey);

    /// <summary>Shows a whole line at once, until <see cref="Hide"/> or another line.</summary>
    public void Say(string line)
    {
        Interrupt();
        ContentSize.LocalScale = new(1, 1, 1);
        Measure(line);
        RealText.Text = line;
        SceneObject.SetActive(line.Length > 0 && HasRoom);
    }

    /// <summary>Shows one of the lines, drawn by lot.</summary>
    public void ShowText(bool instant = false)
    {
        if (_isEnabled && SpeechCount > 0 && HasRoom)
        {
            Begin(L10nManager.Localize($"{LocalizationKey}{PresentationRandom.Range(0, SpeechCount)}"), instant);
        }
    }

    /// <summary>Shows one of the lines, and ends with it.</summary>
    public Co CoShowText(bool instant = false)
    {
        ShowText(instant);
        yield return _line;
    }

    /// <summary>Shows this line, also in a bubble that never speaks by itself, and ends with it.</summary>
    public Co CoShowText(string line, bool instant = false)
    {
        Begin(line, instant);
        yield return _line;
    }

    /// <summary>Lets the bubble shrink away; a bubble that nobody sees is hidden at once.</summary>
    public void Fold()
    {
        _line?.Stop();
        if (!SceneObject.ActiveInTree)
        {
            Hide();
        }
        else
        {
            _line = StartRoutine(CoFold());
        }
    }

    public void Hide()
    {
        RealText.Text = string.Empty;
        SceneObject.SetActive(false);
    }

    /// <summary>
    /// Stays over whoever speaks, his title, and the numbers that fly there. For the tallest, it stays clear of the boards that hang there,
    /// and its tip points down beside the title. Where that leaves no room above the title, the whole bubble stands beside it; without a
    /// title, it stands below the bar of life.
    /// </summary>
    public void UpdatePosition(Transform target, Vector3 offset)
    {
        Rect.Position = target.Position + offset;
        var title = FindPlacePastTitle();
        var rise = Math.Max(FlyingText.RiseOver(this), title?.Y - Rect.AnchoredPosition.Y ?? 0);
        _calm = rise > 0 ? 0 : _calm + Clock.Delta;
        var least = _calm < Calm ? _rise : _rise - (Sink * Clock.Delta);
        _rise = _isNew ? rise : Math.Clamp(rise, least, _rise + (Climb * Clock.Delta));
        var place = Rect.AnchoredPosition + new Vector2(0, _rise);
        FindRoom(place);
        var bar = title is null ? FindBar() : null;
        var top = title?.Y - Gap ?? bar?.Rect.AnchoredPosition.Y + bar?.Life!.ReadableHeight;
        _isLow = top is not null && ((_isLow && !_isNew) || top > Highest + Gap);
        _isNew = false;
        if (_isLow && bar is not null)
        {
            Highest = Math.Min(Highest, bar.Rect.AnchoredPosition.Y - HpBar.Overhang - (2 * Gap) - ContentSize.Size.Y);
        }

        Rect.AnchoredPosition = place with { Y = Math.Min(place.Y, Highest) };
        _beside = title is { } corner && (_isLow || corner.Y > Highest) ? corner.X - place.X : 0;
        if (_isLow && place.X > 0)
        {
            _beside = -_beside; // towards the middle of the screen
        }
    }

    /// <summary>Called when a line begins, to show what stands beside the words.</summary>
    protected virtual void SetBubbleImageInternal()
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _ownKey = LocalizationKey;
        SpeechCount = L10nManager.LocalizedCount(LocalizationKey);
    }

    /// <summary>Keeps the bubble between its sides, and no broader than its room when the window becomes narrower during a line.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!HasRoom)
        {
            Hide();
            return;
        }

        if (Room is { } room && room.Size.X != _room)
        {
            Measure(TempText.Text);
        }

        var sides = Between ?? SceneObject.GetInParents<Canvas>()!.Rect;
        var left = sides.Corners[0].X;
        var right = sides.Corners[2].X;
        var half = (ContentSize.Size.X / 2) + Gap;
        var unit = (right - left) / sides.Size.X;
        var shift = Math.Max(0, ((left - Rect.Position.X) / unit) + half) + Math.Min(0, ((right - Rect.Position.X) / unit) - half);
        if (BattleRenderer.Instance.IsOnBattle.Value && Rect.Position.X < (left + right) / 2)
        {
            shift = Math.Max(shift, half - Lean); // long words lead away from what stands in the corner
        }

        if (_isLow && _beside != 0)
        {
            shift = _beside + MathF.CopySign(half - Gap, _beside);
        }
        else if (_beside > 0)
        {
            shift = Math.Max(shift, _beside + (2 * Gap) - half); // short words reach as far as their tip
        }

        _lean = shift;
        shift += _aside;
        ContentSize.AnchoredPosition = ContentSize.AnchoredPosition with { X = shift };
        Tip.AnchoredPosition = Tip.AnchoredPosition with { X = Math.Clamp(_beside - shift, (2 * Gap) - half, half - (2 * Gap)) };
    }

    protected override void OnDeactivated()
    {
        RealText.Text = string.Empty;
        Tween.KillAll(BubbleContainer, complete: true); // a leap that is cut off would leave the bubble a little higher
        Tween.KillAll(ContentSize, complete: true);
    }

    /// <summary>A place free of the title over whoever speaks, above and to the right of it; null without a title.</summary>
    private Vector2? FindPlacePastTitle() =>
        FindOverhead(hud => hud.TitleCorner is null ? 0 : hud.TitleSocket.Size.X / 2)?.TitleCorner + new Vector2(Gap, Gap);

    /// <summary>The bar of life over whoever speaks.</summary>
    private HudContainer? FindBar() => FindOverhead(hud => hud is { Life: not null, CanvasGroup.Alpha: > 0 } ? Gap : 0);

    /// <param name="reach">How far to the side it may hang; 0 for what is not looked for.</param>
    private HudContainer? FindOverhead(Func<HudContainer, float> reach) =>
        Transform.Parent!.Children.Select(other => other.SceneObject.Get<HudContainer>())
            .FirstOrDefault(hud => hud is not null && Math.Abs(hud.Rect.AnchoredPosition.X - Rect.AnchoredPosition.X) < reach(hud));

    /// <summary>Finds the way out from below each board that is there: a step down or to the left, whichever is shorter.</summary>
    private void FindRoom(Vector2 place)
    {
        var screen = (RectTransform)Transform.Parent!;
        var half = (ContentSize.Size.X / 2) + Air;
        Highest = (screen.Size.Y / 2) - (RaidStage.Instance.IsPlaying ? SkyOfRaid : Sky) - Gap - ContentSize.Size.Y;
        _aside = 0;
        foreach (var (middle, size) in FightBoards.On(screen))
        {
            var below = middle.Y - (size.Y / 2) - Air - Gap - ContentSize.Size.Y;
            var aside = place.X + _lean + _aside + half - middle.X + (size.X / 2);
            if (aside <= 0 || aside >= size.X + (2 * half))
            {
                continue;
            }

            if (_isLow || aside * Sidestep > Highest - below)
            {
                Highest = Math.Min(Highest, below);
            }
            else if (place.Y > below)
            {
                _aside -= aside;
            }
        }
    }

    private void Measure(string line)
    {
        TempText.Text = line;
        _room = Room?.Size.X ?? float.PositiveInfinity;
        var widest = Math.Min(SpeechBubbles.Widest, _room - (2 * Gap));
        Width.Width = new(0, Math.Min(widest, MathF.Ceiling(TempText.PreferredSize().X)), 0);
    }

    private void Begin(string line, bool instant)
    {
        SceneObject.SetActive(true);
        _isNew = true;
        Interrupt();
        _line = StartRoutine(Speak(line, instant));
    }

    private void Interrupt()
    {
        _line?.Stop();
        Tween.KillAll(BubbleContainer, complete: true);
        Tween.KillAll(ContentSize, complete: true);
    }

    private Co CoFold()
    {
        yield return Wait.Run(Shrink());
        Hide();
    }

    private Co Shrink()
    {
        ContentSize.Scale(0, BubbleTweenTime).Ease(Ease.InBack);
        yield return Wait.Seconds(BubbleTweenTime);
    }

    private Co Speak(string line, bool instant)
    {
        var isLoud = line.StartsWith('!');
        line = isLoud ? line[1..] : line;
        var pause = isLoud ? SpeechBreakTime / 2 : SpeechBreakTime;
        Measure(line);
        RealText.Text = string.Empty;
        if (line.Length > 0)
        {
            BubbleImages[0].Enabled = !isLoud;
            BubbleImages[1].Enabled = isLoud;
            SetBubbleImageInternal();
            ContentSize.LocalScale = new(0, 0, 1);
            ContentSize.Scale(1, BubbleTweenTime).Ease(Ease.OutBack);
            BubbleContainer.Scale(1.05f, Breath).Loops(6, LoopType.YoYo);
            ContentSize.MoveAnchoredBlendable(new(0, 6), Breath).Loops(6, LoopType.YoYo);
            yield return Wait.Seconds(BubbleTweenTime);
            for (var typed = instant ? line.Length : 1f; typed < line.Length; typed += Clock.Delta / SpeechSpeedInterval)
            {
                RealText.Text = $"{line[..(int)typed]}<alpha=#00>{line[(int)typed..]}";
                yield return null;
            }

            RealText.Text = line;
            yield return Wait.Seconds(SpeechWaitTime);
            yield return Wait.Run(Shrink());
        }

        yield return Wait.Seconds(pause);
        Hide();
    }
}
