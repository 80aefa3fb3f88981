namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.State;

/// <summary>The guide: darkens the screen but for one part, points at it, and says why.</summary>
public sealed partial class Tutorial : Widget
{
    /// <summary>Seconds that a window may take to come; then the words stand alone, and any press goes on.</summary>
    private const double Patience = 5;

    /// <summary>Seconds for which a hint may hold up what comes next.</summary>
    private const float ReadingTime = 7;

    /// <summary>The hint that a sword may lie in the workshop.</summary>
    private const int SwordHint = 2001;

    /// <summary>The hint that calls the hero home, where a lesson waits.</summary>
    private const int HomeHint = 5001;

    private System.Action? _done;
    private RectTransform? _target;

    /// <summary>Lies invisibly over the part that is to be pressed.</summary>
    public required Button Button { get; init; }

    public required GuideArrow GuideArrow { get; init; }

    public required GuideBackground Background { get; init; }

    public required GuideDialog GuideDialog { get; init; }

    /// <summary>Shows what the guide speaks of.</summary>
    public required Image GuideImage { get; init; }

    public required PushButton SkipButton { get; init; }

    /// <summary>Where the guide speaks in a fight; hidden while a new level is praised.</summary>
    public required CanvasGroup Ground { get; init; }

    /// <summary>The light around a part; hidden while a window lies over the part.</summary>
    public required CanvasGroup Light { get; init; }

    public override WidgetType WidgetType => WidgetType.TutorialMask;

    public override bool CloseOnEnterLobby => false;

    /// <summary>Whether the guide waits for a press, and no window lies over him.</summary>
    private bool HearsKeys => _done is not null
        && (BackStack.Top is not Widget { WidgetType: >= WidgetType.Popup and var type } top
            || !IsSeen(top)
            || MainCanvas.Instance.IsVeiled(type));

    public override void Initialize() =>
        Own(Game.Event.OnWaveStart.Subscribe(_ => ShowHint(Stage.Instance.StageId, Stage.Instance.WaveNumber - 1)));

    /// <summary>Shows the hint for a stage that has not been won yet; false when there is none.</summary>
    public bool ShowHint(int stageId, int clearedWave)
    {
        if (!Stage.Instance.IsOfLand
            || BattleHint.Find(stageId, clearedWave) is not { } hint
            || States.Instance.CurrentAvatarState is not { } hero
            || hero.WorldInformation.IsStageCleared(stageId)
            || (hint.Id == SwordHint && !TutorialController.HasSwordToWear(long.MaxValue))
            || (hint.Id == HomeHint && !TutorialController.HasLessonAfter(stageId)))
        {
            return false;
        }

        PlaySmallGuide(hint.Id);
        return true;
    }

    /// <summary>Waits until the hint has been read, or has been there long enough for it.</summary>
    public Co CoRead()
    {
        for (var left = ReadingTime; left > 0 && IsActive(); left -= Clock.Delta)
        {
            yield return null;
        }
    }

    /// <summary>Words without a target, one line after the other. The game goes on behind them.</summary>
    public void PlaySmallGuide(int id)
    {
        if (!BattleHint.All.TryGetValue(id, out var hint))
        {
            Close(ignoreCloseAnimation: true);
            return;
        }

        Begin();
        Background.Play(new GuideBackgroundData { ButtonRectTransform = Button.Rect });
        Background.SceneObject.SetActive(false);
        GuideArrow.Stop();
        SkipButton.SceneObject.SetActive(false);
        GuideDialog.Show(hint);
        Await(null, () => PlaySmallGuide(hint.NextId));
    }

    /// <summary>Shows the light around a part, without words.</summary>
    public void PlayOnlyGuideArrow(
        GuideType guideType, RectTransform target, Vector2 targetPositionOffset, Vector2 targetSizeOffset, Vector2 arrowPositionOffset)
    {
        Begin();
        Background.SceneObject.SetActive(false);
        GuideDialog.SceneObject.SetActive(false);
        SkipButton.SceneObject.SetActive(false);
        Button.SceneObject.SetActive(false);
        GuideArrow.Play(new GuideArrowData
        {
            GuideType = guideType, Target = _target = target, TargetPositionOffset = targetPositionOffset,
            TargetSizeOffset = targetSizeOffset, ArrowPositionOffset = arrowPositionOffset,
        });
    }

    /// <summary>The player has done what the guide asked for, or leaves it.</summary>
    public void Stop() => Close(ignoreCloseAnimation: true);

    public override void Close(bool ignoreCloseAnimation = false)
    {
        _done = null;
        _target = null;
        MainCanvas.Instance.IsTutorialMaskUp = false;
        base.Close(ignoreCloseAnimation);
    }

    internal void Play(Scenario step, Func<TutorialTarget?> find, System.Action done)
    {
        Begin();
        _done = null;
        _target = null;
        GuideArrow.Stop();
        Background.Clear();
        GuideDialog.SceneObject.SetActive(false);
        Button.SceneObject.SetActive(false);
        SkipButton.SceneObject.SetActive(TutorialController.Instance.CanSkip);
        StartRoutine(Present(step, find, done));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        Button.SetAction(OnClick);
        Button.Settle = TimeSpan.Zero; // it comes anew with each line, and the first press only ends the writing
        Button.SceneObject.Get<Image>()!.LetsThrough = LeavesTo;
        SkipButton.SetAction(() => TutorialController.Instance.Skip(TutorialController.Instance.LastPlayedTutorialId));
    }

    protected override void OnFrame()
    {
        Ground.Alpha = IsCovered(null) ? 0 : 1;
        Light.Alpha = IsCovered(_target?.SceneObject) ? 0 : 1;
        if (_target is { SceneObject.ActiveInTree: true } target)
        {
            GuideArrow.Follow(target);
            Background.Follow(target);
            GuideDialog.StandAside(target, CardOf(target)); // a window may still be finding its place
        }
        else if (_target is null)
        {
            Background.Fill(Button.Rect);
        }

        var goesOn = HearsKeys && (Input.WentDown(Key.Return) || Input.WentDown(Key.Space));
        if (goesOn)
        {
            Input.Use(Key.Return);
            Input.Use(Key.Space);
        }

        if ((Input.PointerWentUp || goesOn) && GuideDialog.IsTyping)
        {
            GuideDialog.Skip();
        }
        else if (goesOn)
        {
            OnClick();
        }
    }

    /// <summary>The board on which a part lies, or the part itself.</summary>
    private static RectTransform CardOf(RectTransform part)
    {
        for (var around = part.Parent; around is not null; around = around.Parent)
        {
            if (around.SceneObject.Get<Image>()?.Sprite?.Name == "ui/panel")
            {
                return (RectTransform)around;
            }
        }

        return part;
    }

    /// <summary>Whether something lies over what the guide would point at, which the player must see first.</summary>
    private static bool IsCovered(SceneObject? target)
    {
        var owner = target?.GetInParents<Widget>();
        return Widget.FindWidgets()
            .Any(widget => widget != owner && IsSeen(widget) && widget.WidgetType is WidgetType.Popup or WidgetType.Screen
                && (owner is null
                    || (widget.WidgetType, widget.Transform.SiblingIndex).CompareTo((owner.WidgetType, owner.Transform.SiblingIndex)) > 0));
    }

    /// <summary>The result of a fight fades when the hero goes on, but stays until the next fight begins.</summary>
    private static bool IsSeen(Widget widget) => widget.IsActive() && widget is not BattleResultPopup { CanvasGroup.TakesHits: false };

    private Co Present(Scenario step, Func<TutorialTarget?> find, System.Action done)
    {
        TutorialTarget? target = null;
        var isMissing = step.Data.TargetType != TutorialTargetType.None;
        bool IsHidden() => IsCovered((target?.Part ?? TutorialController.ActionOf(step.Data.ActionType)?.ActionWidget)?.SceneObject);
        for (var waited = 0.0; IsHidden() || (isMissing && waited < Patience); waited += IsHidden() ? 0 : Clock.Delta)
        {
            Background.SceneObject.SetActive(MainCanvas.Instance.IsTutorialMaskUp = !IsHidden());
            yield return null;
            isMissing = isMissing && (target = find()) is null;
        }

        var rect = target?.RectTransform;
        MainCanvas.Instance.IsTutorialMaskUp = true;
        foreach (var data in TutorialController.GetTutorialData(step.Data, rect, Button.Rect))
        {
            ItemFor(data.Type)?.Play(data);
        }

        if (step.Data.GuideSprite is { } picture)
        {
            GuideImage.Sprite = Assets.Load<Sprite>(picture);
            GuideImage.SceneObject.SetActive(true);
        }

        Await(rect, done);
    }

    private TutorialItem? ItemFor(TutorialItemType type) => type switch
    {
        TutorialItemType.Arrow => GuideArrow,
        TutorialItemType.Background => Background,
        TutorialItemType.Dialog => GuideDialog,
        _ => null,
    };

    private void Begin()
    {
        StopRoutines();
        GuideImage.SceneObject.SetActive(false);
        if (!IsActive())
        {
            Show(ignoreShowAnimation: true);
        }
    }

    private void Await(RectTransform? target, System.Action done)
    {
        _done = done;
        _target = target;
        Button.SceneObject.SetActive(true);
    }

    /// <summary>In a fight, where no veil lies over the rest, buttons and windows still answer.</summary>
    private bool LeavesTo(SceneObject below) =>
        !Background.SceneObject.ActiveSelf && (IsCovered(null) || below.GetInParents<IPointerClick>() is not null);

    /// <summary>While the guide still speaks, a press only completes his line.</summary>
    private void OnClick()
    {
        if (!GuideDialog.IsTyping)
        {
            var done = _done;
            _done = null;
            done?.Invoke();
        }
    }
}
