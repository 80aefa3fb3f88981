/*
 * Carries a component through its life: joined to one object, created once, activated and
 * deactivated as the object's state in the tree changes, and at last discarded. SceneObject drives
 * these steps, while SceneState keeps the active components and calls Start, Frame and LateFrame.
 * The hooks run through Call, which logs an exception instead of passing it on. Routines and
 * whatever is given to OwnWhileActive end with Deactivate; what is given to Own stays until
 * Discard.
 */
namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>What makes an object do something. The engine calls the hooks; a failing one ends only that call.</summary>
public abstract class Component
{
    private List<IDisposable>? _owned;
    private List<IDisposable>? _ownedWhileActive;
    private List<Routine>? _routines;
    private bool _created;
    private SceneObject? _sceneObject;

    public SceneObject SceneObject => _sceneObject ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet.");

    public Transform Transform => SceneObject.Transform;

    /// <summary>
    /// Works only on an object made with a RectTransform, as SceneObject.Ui does; on others the
    /// cast throws.
    /// </summary>
    public RectTransform Rect => (RectTransform)SceneObject.Transform;

    /// <summary>
    /// False before the component has joined an object, too.
    /// </summary>
    public bool Exists => _sceneObject is { Exists: true };

    /// <summary>Switched off, it gets no more frames; its routines go on.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Layout.Switched(this);
            }
        }
    } = true;

    public bool IsActive { get; private set; }

    /// <summary>
    /// SceneState compares this with the running frame, so that a component gets no frame call in
    /// the frame that activated it.
    /// </summary>
    internal long ActivatedInFrame { get; private set; }

    internal bool IsStarted { get; set; }

    public Routine StartRoutine(Co steps)
    {
        if (!IsActive)
        {
            Debug.Warning($"{_sceneObject?.Path ?? GetType().Name} is not active: a routine was not started.");
            return Routine.Refused;
        }

        _routines ??= [];
        // Ended routines are cleared out at each start, so the list does not grow with all that
        // ever ran.
        _routines.RemoveAll(old => old.IsEnded);
        var routine = EngineHost.Current.Routines.Make(steps, this);
        _routines.Add(routine); // its first stretch may already put out this object
        EngineHost.Current.Routines.Step(routine);
        return routine;
    }

    public void StopRoutines()
    {
        var routines = _routines;
        // Cleared before the walk, so a routine started meanwhile goes into a new list and does
        // not disturb this one.
        _routines = null;
        foreach (var routine in routines ?? [])
        {
            routine.Stop();
        }
    }

    /// <summary>Disposed with this component; at once when that is gone.</summary>
    public void Own(IDisposable disposable)
    {
        (_owned ??= []).Add(disposable);
        // Once the object is gone, no later Discard can be counted on. Called from OnDiscarded,
        // this disposes everything owned so far, not just the newcomer.
        if (_sceneObject is { Exists: false })
        {
            Release(ref _owned);
        }
    }

    /// <summary>Disposed when this component is next deactivated.</summary>
    public void OwnWhileActive(IDisposable disposable) => (_ownedWhileActive ??= []).Add(disposable);

    /// <summary>
    /// The object is never cleared again, so a component cannot move from one object to another.
    /// </summary>
    internal void Join(SceneObject sceneObject) => _sceneObject = _sceneObject is null
        ? sceneObject
        : throw new InvalidOperationException($"{GetType().Name} belongs to {_sceneObject.Path} already.");

    internal void Create()
    {
        if (!_created)
        {
            // Set before the hook, so that OnCreated does not run twice if it switches its own
            // object off and on.
            _created = true;
            Call(nameof(OnCreated), OnCreated);
        }
    }

    internal void Activate()
    {
        if (!IsActive)
        {
            // The state is set and the component registered before the hook: OnActivated can then
            // start routines, and if it switches the object off, Deactivate finds everything in
            // place to undo.
            IsActive = true;
            ActivatedInFrame = EngineHost.Current.FrameCount;
            EngineHost.Current.Scene.Activated(this);
            Call(nameof(OnActivated), OnActivated);
        }
    }

    internal void Deactivate()
    {
        if (!IsActive)
        {
            return;
        }

        // Cleared first, so that a nested call returns at once and OnDeactivated can start no
        // routine. What is owned while active is released only after the hook, which may still use
        // it.
        IsActive = false;
        EngineHost.Current.Scene.Deactivated(this);
        StopRoutines();
        Call(nameof(OnDeactivated), OnDeactivated);
        Release(ref _ownedWhileActive);
    }

    internal void Discard()
    {
        Deactivate();
        // A component whose object was never active got no OnCreated, and so gets no OnDiscarded;
        // what it owns is released all the same.
        if (_created)
        {
            Call(nameof(OnDiscarded), OnDiscarded);
        }

        // Catches what was handed over while inactive, or by OnDiscarded, which Deactivate did not
        // see.
        Release(ref _ownedWhileActive);
        Release(ref _owned);
    }

    internal void Start() => Call(nameof(OnStarted), OnStarted);

    internal void Frame() => Call(nameof(OnFrame), OnFrame);

    internal void LateFrame() => Call(nameof(OnLateFrame), OnLateFrame);

    internal void Quit() => Call(nameof(OnQuit), OnQuit);

    internal void Contact(BoxCollider other, Contact kind) => Call(nameof(OnContact), () => OnContact(other, kind));

    /// <summary>Once, in the call that first makes the object active in its tree.</summary>
    protected virtual void OnCreated()
    {
    }

    protected virtual void OnActivated()
    {
    }

    /// <summary>Once, before the first frame.</summary>
    protected virtual void OnStarted()
    {
    }

    protected virtual void OnFrame()
    {
    }

    /// <summary>Called in each frame after everything has moved.</summary>
    protected virtual void OnLateFrame()
    {
    }

    protected virtual void OnDeactivated()
    {
    }

    protected virtual void OnDiscarded()
    {
    }

    protected virtual void OnQuit()
    {
    }

    protected virtual void OnContact(BoxCollider other, Contact kind)
    {
    }

    /// <summary>
    /// An exception ends only the hook, and the caller goes on: when OnDiscarded throws, Discard
    /// still releases what is owned.
    /// </summary>
    private void Call(string hook, System.Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Debug.Error($"{SceneObject.Path} {GetType().Name}.{hook}: {e.Message}", e);
        }
    }

    private static void Release(ref List<IDisposable>? owned)
    {
        var disposables = owned;
        // Emptied before disposing, so a nested Release does not dispose the same things again.
        owned = null;
        foreach (var disposable in disposables ?? [])
        {
            Guard.Run("dispose", disposable.Dispose);
        }
    }

    /// <summary>Which hooks a type really has, so that idle components cost nothing in a frame.</summary>
    internal readonly record struct Hooks(bool Frame, bool LateFrame)
    {
        private static readonly ConcurrentDictionary<Type, Hooks> Known = new();

        /// <summary>
        /// OnStarted counts as a frame hook because RunFrame is what calls Start; a type with
        /// OnStarted alone would otherwise never be started. The answer is kept per type, which
        /// spares the reflection on later activations.
        /// </summary>
        public static Hooks Of(Component component) => Known.GetOrAdd(
            component.GetType(), type => new(Has(type, nameof(OnStarted)) || Has(type, nameof(OnFrame)), Has(type, nameof(OnLateFrame))));

        /// <summary>
        /// The lookup gives the most derived override, so a declaring type of Component means that
        /// nobody has overridden the hook.
        /// </summary>
        private static bool Has(Type type, string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)?.DeclaringType != typeof(Component);
    }
}
