namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>A few words over somebody's head. They are typed into a bubble that is already as large as the whole line.</summary>
public class SpeechBubble : HudWidget
{
    private const float Breath = 1.4f;

    private string? _defaultKey;
    private bool _isEnabled = true;
    private Routine? _line;

    public required string localizationKey { get; set; }

    public required RectTransform bubbleContainer { get; init; }

    /// <summary>The quiet one and the one that shouts.</summary>
    public required IReadOnlyList<Image> bubbleImages { get; init; }

    public required RectTransform contentSize { get; init; }

    /// <summary>Unseen; it holds the whole line and gives the bubble its size.</summary>
    public required Label tempText { get; init; }

    public required Label realText { get; init; }

    /// <summary>Seconds for a letter.</summary>
    public float speechSpeedInterval { get; init; } = 0.02f;

    /// <summary>Seconds in which the whole line can be read.</summary>
    public float speechWaitTime { get; init; } = 1;

    public float bubbleTweenTime { get; init; } = 0.2f;

    /// <summary>Seconds of silence after a line.</summary>
    public float speechBreakTime { get; set; }

    public int SpeechCount { get; private set; }

    /// <summary>One that is not active never speaks.</summary>
    public void Init(bool active = true)
    {
        _isEnabled = active;
        SpeechCount = L10nManager.LocalizedCount(localizationKey);
        SceneObject.SetActive(false);
    }

    /// <summary>Takes its words from the lines whose keys begin so; false when there are none.</summary>
    public bool SetKey(string prefix)
    {
        localizationKey = prefix;
        SpeechCount = L10nManager.LocalizedCount(prefix);
        return SpeechCount > 0;
    }

    public void ResetKey() => SetKey(_defaultKey ?? localizationKey);

    /// <summary>The whole line at once, and for as long as nobody says otherwise.</summary>
    public void Say(string line)
    {
        (tempText.Text, realText.Text) = (line, line);
        SceneObject.SetActive(line.Length > 0);
    }

    /// <summary>One of its lines.</summary>
    public void ShowText(bool instant = false)
    {
        if (_isEnabled && SpeechCount > 0)
        {
            Begin(L10nManager.Localize($"{localizationKey}{PresentationRandom.Range(0, SpeechCount)}"), instant);
        }
    }

    public Co CoShowText(bool instant = false)
    {
        ShowText(instant);
        yield return Wait.While(() => _line is { IsEnded: false });
    }

    public Co CoShowText(string line, bool instant = false)
    {
        Begin(line, instant);
        yield return Wait.While(() => _line is { IsEnded: false });
    }

    public void Hide()
    {
        realText.Text = string.Empty;
        SceneObject.SetActive(false);
    }

    /// <summary>Stays over whoever speaks.</summary>
    public void UpdatePosition(Transform target, Vector3 offset) => Rect.Position = target.Position + offset;

    /// <summary>A line begins: what stands beside the words is shown now.</summary>
    protected virtual void SetBubbleImageInternal()
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _defaultKey = localizationKey;
        SpeechCount = L10nManager.LocalizedCount(localizationKey);
    }

    protected override void OnDeactivated()
    {
        realText.Text = string.Empty;
        Tween.KillAll(bubbleContainer);
        Tween.KillAll(contentSize);
    }

    private void Begin(string line, bool instant)
    {
        SceneObject.SetActive(true);
        _line?.Stop();
        Tween.KillAll(bubbleContainer, complete: true);
        Tween.KillAll(contentSize, complete: true);
        _line = StartRoutine(Speak(line, instant));
    }

    private Co Speak(string line, bool instant)
    {
        var isLoud = line.StartsWith('!');
        line = isLoud ? line[1..] : line;
        var pause = isLoud ? speechBreakTime / 2 : speechBreakTime;
        (tempText.Text, realText.Text) = (line, string.Empty);
        if (line.Length > 0)
        {
            bubbleImages[0].Enabled = !isLoud;
            bubbleImages[1].Enabled = isLoud;
            SetBubbleImageInternal();
            contentSize.LocalScale = new(0, 0, 1);
            contentSize.Scale(1, bubbleTweenTime).Ease(Ease.OutBack);
            bubbleContainer.Scale(1.05f, Breath).Loops(6, LoopType.YoYo);
            contentSize.MoveAnchoredBlendable(new(0, 6), Breath).Loops(6, LoopType.YoYo);
            yield return Wait.Seconds(bubbleTweenTime);
            for (var i = instant ? line.Length : 1; i <= line.Length; i++)
            {
                realText.Text = i < line.Length ? $"{line[..i]}<alpha=#00>{line[i..]}" : line;
                yield return Wait.Seconds(instant ? 0 : speechSpeedInterval);
            }

            yield return Wait.Seconds(speechWaitTime);
            realText.Text = string.Empty;
            contentSize.Scale(0, bubbleTweenTime).Ease(Ease.InBack);
            yield return Wait.Seconds(bubbleTweenTime);
        }

        yield return Wait.Seconds(pause);
        Hide();
    }
}
