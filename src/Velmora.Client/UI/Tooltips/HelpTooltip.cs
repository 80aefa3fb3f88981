namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;

/// <summary>Explains a screen, page after page; words and pictures come one after another. A fight behind it waits.</summary>
public sealed partial class HelpTooltip : Widget
{
    private const float TurnsPerSecond = 0.5f;

    private readonly List<SceneObject> _parts = [];
    private HelpTopic? _topic;
    private int _pageIndex;

    /// <summary>A touch beside the panel takes it away.</summary>
    public required Button BackgroundImageButton { get; init; }

    public required RectTransform Panel { get; init; }

    public required RectTransform TextArea { get; init; }

    public required Label TitleText { get; init; }

    public required Func<Image> ImagePool { get; init; }

    public required Func<Label> TextPool { get; init; }

    public required PushButton PreviousButton { get; init; }

    public required PushButton NextButton { get; init; }

    public required PushButton GotItButton { get; init; }

    public static HelpTooltip Instance => Find<HelpTooltip>();

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <summary>What is shown only once is remembered for each account, and only after it was really shown.</summary>
    public static void HelpMe(int id, bool showOnceForEachAgentAddress = false)
    {
        var preferences = EngineHost.Current.Services.Preferences;
        var key = $"HelpTooltip_{id}_{Game.Instance.Agent.Address}";
        if ((showOnceForEachAgentAddress && preferences.Has(key)) || !Instance.TrySetId(id))
        {
            return;
        }

        if (showOnceForEachAgentAddress)
        {
            preferences.Set(key, 1);
        }

        Analyzer.Track("Vantor/Click HelpPopup", ("HelpPopupId", id));
        Instance.Show();
    }

    public static void ThankYou() => Instance.Close();

    /// <summary>Shows the first page of a topic; false when there is none.</summary>
    public bool TrySetId(int id)
    {
        if (HelpTopic.Find(id) is not { Pages.Count: > 0, Size: var size } topic)
        {
            QmDebug.LogError($"[HelpTooltip] There is no help {id}.");
            return false;
        }

        _topic = topic;
        Panel.SizeDelta = new(size.X, size.Y);
        return TrySetPage(0);
    }

    /// <summary>Turns to a page of the topic; false when there is none.</summary>
    public bool TrySetPage(int pageIndex)
    {
        if (_topic is not { } topic || pageIndex < 0 || pageIndex >= topic.Pages.Count)
        {
            return false;
        }

        _pageIndex = pageIndex;
        ShowPage(topic);
        return true;
    }

    /// <summary>Whether everything has been shown, to the last word of the last page.</summary>
    public bool IsEndOfCurrentPage() => _topic is { } topic && _pageIndex == topic.Pages.Count - 1
        && _parts.Count == topic.Pages[_pageIndex].Images.Count + topic.Pages[_pageIndex].Texts.Count;

    protected override void OnCreated()
    {
        base.OnCreated();
        BackgroundImageButton.SetAction(ThankYou);
        GotItButton.SetAction(ThankYou);
        PreviousButton.SetAction(() => TrySetPage(_pageIndex - 1));
        NextButton.SetAction(() => TrySetPage(_pageIndex + 1));
        SubmitWidget = () => (NextButton.SceneObject.ActiveSelf ? NextButton : GotItButton).Press();
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        if (BattleRenderer.Instance.IsOnBattle.Value)
        {
            Clock.Free = Transform.Parent!.SceneObject;

            // A message of the system cannot appear while time stands still.
            OwnWhileActive(OnActivatedStaticObservable.Where(widget => widget is SystemWidget).Subscribe(_ => Clock.Free = null));
        }

        if (_topic is { } topic)
        {
            ShowPage(topic);
        }
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Clock.Free = null;
    }

    /// <summary>The parts of a page begin to come when the panel is seen.</summary>
    private void ShowPage(HelpTopic topic)
    {
        StopRoutines();
        _parts.ForEach(part => part.Destroy());
        _parts.Clear();
        var page = topic.Pages[_pageIndex];
        TitleText.Text = L10nManager.Localize(page.TitleL10nKey);
        var isLast = _pageIndex == topic.Pages.Count - 1;
        PreviousButton.SceneObject.SetActive(_pageIndex > 0);
        NextButton.SceneObject.SetActive(!isLast);
        GotItButton.SceneObject.SetActive(isLast);
        if (!SceneObject.ActiveInTree)
        {
            return;
        }

        foreach (var image in page.Images)
        {
            StartRoutine(Reveal(image, () => Picture(image)));
        }

        foreach (var text in page.Texts)
        {
            var next = page.Texts.Select(other => other.AnchoredPosition.Y)
                .Where(y => y < text.AnchoredPosition.Y)
                .DefaultIfEmpty(-TextArea.Size.Y)
                .Max();
            StartRoutine(Reveal(text, () => Words(text, text.AnchoredPosition.Y - next)));
        }
    }

    private Co Reveal(HelpPart part, Func<Graphic> make)
    {
        if (part.Delay > 0)
        {
            yield return Wait.RealSeconds(part.Delay);
        }

        var made = make();
        _parts.Add(made.SceneObject);
        var rect = made.Rect;
        rect.AnchorMin = new(0, 1);
        rect.AnchorMax = new(0, 1);
        rect.Pivot = new(0, 1);
        rect.AnchoredPosition = new(part.AnchoredPosition.X, part.AnchoredPosition.Y);
        made.Transform.LocalScale = new(0.85f, 0.85f, 1);
        made.Transform.Scale(1, 0.25f).Ease(Ease.OutBack);
        if (part.Spinning)
        {
            rect.Pivot = new(0.5f, 0.5f);
            rect.AnchoredPosition += new System.Numerics.Vector2(rect.Size.X / 2, -rect.Size.Y / 2);
            made.Transform.Rotate(-360, 1 / TurnsPerSecond).Ease(Ease.Linear).Loops(-1, LoopType.Incremental);
        }

        if (part.Duration >= 0)
        {
            yield return Wait.RealSeconds(part.Duration);
            made.SceneObject.Destroy();
        }
    }

    private Image Picture(HelpPart part)
    {
        var image = ImagePool();
        image.Sprite = Assets.Load<Sprite>(part.ResourcePath);
        return image;
    }

    private Label Words(HelpPart part, float height)
    {
        var label = TextPool();
        label.Text = L10nManager.Localize(part.TextL10nKey);
        label.Size = part.FontSize;
        label.Alignment = Enum.TryParse<Align>(part.Alignment, out var alignment) ? alignment : Align.TopLeft;
        label.Rect.SizeDelta = new(TextArea.Size.X - part.AnchoredPosition.X, height);
        return label;
    }
}
