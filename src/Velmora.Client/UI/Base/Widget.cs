namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using R3;
using Velmora.Device;
using Velmora.Engine;

/// <summary>What a window is: it decides its layer. The numbers are the order in which the layers are drawn.</summary>
public enum WidgetType
{
    Hud, Widget, Static, Popup, Animation, Tooltip, TutorialMask, Screen, System, Development,
}

public enum CloseKeyType
{
    Backspace, Escape,
}

/// <summary>A window. There is one of each class; it is made when it is first asked for, and then shown and closed.</summary>
public abstract class Widget : Component, IWindowMotion
{
    /// <summary>After how many seconds a window is gone whose motion does not tell its end.</summary>
    private const float LongestClose = 2;

    private static readonly RunLocal<Dictionary<Type, Widget>> Pool = new(() => []);
    private static readonly RunLocal<Subject<Widget>> AllActivated = new(() => new());
    private static readonly RunLocal<Subject<Widget>> AllDeactivated = new(() => new());

    private readonly Subject<Widget> _activated = new();
    private readonly Subject<Widget> _deactivated = new();
    private readonly PressGate _keys = new();
    private System.Action? _onClose;
    private CanvasGroup? _frame;
    private Routine? _closing;
    private TimeSpan _shownAt;
    private bool _isGone;

    protected Widget() => Own(Disposable.Create(() =>
    {
        _activated.OnCompleted();
        _deactivated.OnCompleted();
    }));

    public enum AnimationStateType
    {
        Showing, Shown, Closing, Closed,
    }

    public static Observable<Widget> OnActivatedStaticObservable => AllActivated.Value;

    public static Observable<Widget> OnDeactivatedStaticObservable => AllDeactivated.Value;

    public ReactiveValue<AnimationStateType> AnimationState { get; } = new(AnimationStateType.Closed, always: true);

    public Observable<Widget> OnActivatedObservable => _activated;

    public Observable<Widget> OnDeactivatedObservable => _deactivated;

    public virtual WidgetType WidgetType => WidgetType.Widget;

    public virtual CloseKeyType CloseKeyType => WidgetType == WidgetType.Tooltip ? CloseKeyType.Escape : CloseKeyType.Backspace;

    public virtual bool CanHandleInputEvent =>
        AnimationState.Value == AnimationStateType.Shown && Presentation is null or { IsEnded: true };

    public virtual bool CloseOnEnterLobby => true;

    /// <summary>What the close key does, and a press beside the window.</summary>
    public System.Action? CloseWidget { get; protected set; }

    /// <summary>
    /// What Return does. A button that it presses may refuse: what spends money or things, or cannot be taken back, is only pressed with
    /// the pointer. The prices of the kit and the yes of each question see to that themselves.
    /// </summary>
    public System.Action? SubmitWidget { get; protected set; }

    /// <summary>Whether a press beside the window does what the close key does.</summary>
    public virtual bool ClosesBeside => true;

    /// <summary>Whether the window asks about something on the page below. It closes with that page, or when its price is gone.</summary>
    public virtual bool IsQuestion => false;

    /// <summary>What the guide may point at.</summary>
    public virtual IReadOnlyList<TutorialTarget> TutorialTargets => [];

    /// <summary>Whether the windows below hear no keys meanwhile.</summary>
    protected virtual bool TakesKeys => CloseWidget is not null || SubmitWidget is not null || WidgetType == WidgetType.Screen;

    /// <summary>Whether somebody speaks here: Space goes on, too.</summary>
    protected virtual bool IsTalk => false;

    /// <summary>Whether a key that closes the window is heard like a press: an answer has been given.</summary>
    protected virtual bool ClicksWhenAnswered => false;

    /// <summary>
    /// Whether the window was shown in this frame. A tap can begin and end in one frame, and is no wish to close what it has opened.
    /// </summary>
    protected bool IsJustShown => _shownAt == Clock.Real;

    protected Animator? Animator { get; private set; }

    /// <summary>What the window shows first. It hears the keys itself while it runs, so that none closes the window too early.</summary>
    protected internal Routine? Presentation { get; private set; }

    private bool IsKept => WidgetType is not (WidgetType.Hud or WidgetType.Animation);

    public static T Find<T>()
        where T : Widget => TryFind<T>(out var known) ? known : MainCanvas.Instance.AddWidget<T>();

    public static bool TryFind<T>([NotNullWhen(true)] out T? widget)
        where T : Widget => (widget = Pool.Value.GetValueOrDefault(typeof(T)) as T) is not null;

    public static IReadOnlyList<Widget> FindWidgets() => [.. Pool.Value.Values];

    /// <summary>Whether there is something that Escape closes.</summary>
    public static bool IsOpenAnyPopup() =>
        Pool.Value.Values.Any(widget => widget.CloseWidget is not null && widget.ClosesWith(Key.Escape) && widget.IsActive()
            && !MainCanvas.Instance.IsVeiled(widget.WidgetType));

    public static T Create<T>(bool activate = false)
        where T : Widget
    {
        if (TryFind<T>(out var known))
        {
            QmDebug.LogWarning($"Duplicated create widget: {typeof(T)}");
            known.SceneObject.SetActive(activate);
            return known;
        }

        var widget = Make<T>();
        if (widget.IsKept)
        {
            Pool.Value.Add(typeof(T), widget);
        }

        widget.SceneObject.SetActive(activate);
        return widget;
    }

    /// <summary>A second window of this class beside the one that <see cref="Find"/> gives: one that nobody shows, or a new one.</summary>
    public static T FindOrCreate<T>()
        where T : Widget
    {
        var free = LayerOf<T>().Children.Select(child => child.SceneObject.Get<T>())
            .FirstOrDefault(widget => widget is not null && !widget.IsActive() && widget != Pool.Value.GetValueOrDefault(typeof(T)));
        if (free is null)
        {
            free = Make<T>();
            free.SceneObject.SetActive(false);
        }

        return free;
    }

    public static bool Remove<T>(T widget)
        where T : Widget
    {
        widget.SceneObject.Destroy();
        return Pool.Value.Remove(typeof(T));
    }

    /// <summary>Called once, after the window was made.</summary>
    public virtual void Initialize()
    {
    }

    public new virtual bool IsActive() => SceneObject.ActiveSelf;

    public void Show(System.Action? onClose, bool ignoreShowAnimation = false)
    {
        _onClose = onClose;
        Show(ignoreShowAnimation);
    }

    public virtual void Show(bool ignoreShowAnimation = false)
    {
        QmDebug.Log($"[Widget][{GetType().Name}] Show({ignoreShowAnimation}) invoked.");
        _closing?.Stop();
        _shownAt = Clock.Real;
        if (TakesKeys)
        {
            BackStack.Push(this, (int)WidgetType);
        }

        _frame?.Interactable = true;
        AnimationState.Value = AnimationStateType.Showing;
        SceneObject.SetActive(true);
        Transform.SiblingIndex = int.MaxValue;
        if (Animator is null || ignoreShowAnimation)
        {
            AnimationState.Value = AnimationStateType.Shown;
        }
        else
        {
            Animator.Play("Show");
        }
    }

    public virtual void Close(bool ignoreCloseAnimation = false)
    {
        QmDebug.Log($"[Widget][{GetType().Name}] Close({ignoreCloseAnimation}) invoked.");
        BackStack.Remove(this);
        if (!IsActive() || (AnimationState.Value == AnimationStateType.Closing && !ignoreCloseAnimation))
        {
            return;
        }

        _onClose?.Invoke();
        if (Animator is null || ignoreCloseAnimation)
        {
            OnCompleteOfCloseAnimationInternal();
            End();
            return;
        }

        _frame?.Interactable = false; // a second press would answer twice
        AnimationState.Value = AnimationStateType.Closing;
        _closing = StartRoutine(CoClose());
    }

    /// <summary>Closes the window also while it is closing already; its motion then begins anew.</summary>
    public void ForceClose(bool ignoreCloseAnimation = false)
    {
        if (AnimationState.Value == AnimationStateType.Closing)
        {
            _closing?.Stop();
            AnimationState.Value = AnimationStateType.Shown;
        }

        Close(ignoreCloseAnimation);
    }

    /// <summary>Closes all windows but system messages, the header bar and its tooltips, the newest first.</summary>
    /// <param name="condition">Which of the open windows close. This one, and those of the village and the market, do so anyway.</param>
    public void CloseWithOtherWidgets(Func<Widget, bool>? condition = null)
    {
        var others = FindWidgets().Reverse().Where(widget =>
            widget is not (SystemWidget or MessageCatTooltip or HeaderMenuStatic or MaterialTooltip or ShopBuy or ShopSell)
                && widget.IsActive())
            .ToArray();
        foreach (var widget in others.Where(widget => widget.Exists && condition?.Invoke(widget) != false)
            .Concat([Find<LobbyMenu>(), Find<ShopBuy>(), Find<ShopSell>(), Find<EventBanner>(), Find<Status>(), this]))
        {
            try
            {
                widget.Close(ignoreCloseAnimation: true);
            }
            catch (Exception e)
            {
                QmDebug.LogException(e); // the next windows still close
            }
        }
    }

    public void CloseWithOtherWidgetsOnEnterLobby() => CloseWithOtherWidgets(widget => widget.CloseOnEnterLobby);

    public void Toggle()
    {
        if (IsActive())
        {
            Close();
        }
        else
        {
            Show();
        }
    }

    void IWindowMotion.OnCompleteOfShowAnimation()
    {
        OnCompleteOfShowAnimationInternal();
        AnimationState.Value = AnimationStateType.Shown;
    }

    void IWindowMotion.OnCompleteOfCloseAnimation()
    {
        OnCompleteOfCloseAnimationInternal();
        _isGone = true;
    }

    /// <summary>Closes the page and shows the place to which it belongs.</summary>
    protected void GoBack(System.Action show)
    {
        Close(ignoreCloseAnimation: true);
        show();
    }

    /// <summary>Says below the header why the window does not do what was pressed.</summary>
    protected static void Refuse(string key, params object?[] words) => OneLineSystem.Refuse(key, words);

    /// <summary>Says something below the header.</summary>
    protected static void Tell(string key, params object?[] words) => OneLineSystem.Tell(key, words);

    protected override void OnCreated()
    {
        Animator = SceneObject.Get<Animator>();
        _frame = SceneObject.Find("Frame")?.Get<CanvasGroup>();
        CloseWidget = () => Close();
    }

    protected override void OnActivated()
    {
        AllActivated.Value.OnNext(this);
        _activated.OnNext(this);
    }

    protected override void OnDeactivated()
    {
        AllDeactivated.Value.OnNext(this);
        _deactivated.OnNext(this);
    }

    /// <summary>Only the top window hears the keys, unless the guide's veil lies over it, and each press is answered once.</summary>
    protected override void OnFrame()
    {
        var hearsKeys = CanHandleInputEvent && BackStack.Top == this && !MainCanvas.Instance.IsVeiled(WidgetType);
        _keys.Watch(hearsKeys ? this : null);
        if (!hearsKeys)
        {
            return;
        }

        var key = Input.WentDown(Key.Escape) ? Key.Escape : Key.Backspace;
        var submit = IsTalk && Input.WentDown(Key.Space) ? Key.Space : Key.Return;
        if (Input.WentDown(key) && ClosesWith(key) && CloseWidget is not null
            && !SceneObject.GetAllInChildren<DropDown>().Any(list => list.IsOpen))
        {
            Input.Use(key);
            CloseWidget();
        }
        else if (Input.WentDown(submit) && SubmitWidget is not null)
        {
            Input.Answer(submit, _keys, SubmitWidget);
        }
        else
        {
            return;
        }

        if (ClicksWhenAnswered && AnimationState.Value is AnimationStateType.Closing or AnimationStateType.Closed)
        {
            AudioController.PlayClick();
        }
    }

    /// <summary>Ends whatever the window did for what it has shown before: the next result may come while the last one is read.</summary>
    protected void Perform(Co presentation)
    {
        StopRoutines();
        Presentation = StartRoutine(presentation);
    }

    protected virtual Co CoClose()
    {
        _isGone = false;
        Animator!.Play("Close");
        yield return Wait.Until(() => _isGone, LongestClose, $"{GetType().Name} to close");
        End();
    }

    protected virtual void OnCompleteOfShowAnimationInternal()
    {
    }

    protected virtual void OnCompleteOfCloseAnimationInternal()
    {
    }

    /// <summary>Screens and tooltips close with either key.</summary>
    private bool ClosesWith(Key key) =>
        WidgetType is WidgetType.Widget or WidgetType.Tooltip or WidgetType.Screen
            || key == (CloseKeyType == CloseKeyType.Escape ? Key.Escape : Key.Backspace);

    private static Transform LayerOf<T>()
        where T : Widget =>
        MainCanvas.Instance.GetLayerRootTransform(((Widget)RuntimeHelpers.GetUninitializedObject(typeof(T))).WidgetType);

    private static T Make<T>()
        where T : Widget
    {
        var name = $"UI/Prefabs/UI_{typeof(T).Name}";
        var made = Templates.Contains(name) ? Templates.Create(name, LayerOf<T>())! : Scene.Place(ToCome.Create<T>(), LayerOf<T>());
        return made.Get<T>() ?? throw new WidgetNotFoundException<T>();
    }

    private void End()
    {
        SceneObject.SetActive(false);
        AnimationState.Value = AnimationStateType.Closed;
    }
}
