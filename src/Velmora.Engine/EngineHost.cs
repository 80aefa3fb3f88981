namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Globalization;

/// <summary>One running engine: everything that a program shows. There is one at a time; tests start many, one after another.</summary>
public sealed class EngineHost : IDisposable
{
    private static EngineHost? _current;

    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private readonly (CultureInfo Own, CultureInfo? Default) _outerCulture =
        (CultureInfo.CurrentCulture, CultureInfo.DefaultThreadCurrentCulture);
    private readonly ConcurrentDictionary<object, Lazy<object?>> _locals = new();
    private bool _quitting;
    private TimeSpan _savedAt;

    public EngineHost(EngineServices services)
    {
        if (_current is not null)
        {
            throw new InvalidOperationException("An engine is running already.");
        }

        _current = this;
        Services = services;
        Time = new(services.UtcNow, services.WallClock);
        Queue = new();
        Scene = new();
        Routines = new();
        Motions = new();
        Streams = new(this);
        SynchronizationContext.SetSynchronizationContext(Queue);
        TaskScheduler.UnobservedTaskException += LogUnobserved;

        // Numbers look alike everywhere, whatever the machine's language makes of them.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
    }

    public static EngineHost Current => _current ?? throw new NoEngineException();

    public static bool IsRunning => _current is not null;

    /// <summary>For threads beside the main one. The engine may end at any time, so they read this once and keep the result.</summary>
    internal static EngineHost? CurrentOrNone => _current;

    public EngineServices Services { get; }

    public long FrameCount { get; private set; }

    internal ClockState Time { get; }

    internal MainQueue Queue { get; }

    internal SceneState Scene { get; }

    internal RoutineRunner Routines { get; }

    internal MotionRunner Motions { get; }

    internal StreamClock Streams { get; }

    /// <summary>What the player did; it counts from the next frame on.</summary>
    public void Post(InputEvent input) => Input.Post(input);

    /// <summary>Advances everything by one frame. The order is the contract on which all screens rely.</summary>
    public void Frame(TimeSpan real)
    {
        FrameCount++;
        Time.Advance(real);
        Streams.FireTimers();
        Input.Run();
        Queue.Run(FrameCount);
        Scene.Contacts.Update();
        Scene.RunFrame();
        Streams.FireFrame();
        TextField.EndOnEscape();
        Routines.Resume(FrameCount);
        Motions.Advance(Time);
        Scene.RunLateFrame();
        LayoutState.Run();
        Draw();
        Routines.ResumeAtEnd();
        SavePreferences();
    }

    /// <summary>Tells every component that the program ends. Nothing is taken apart yet.</summary>
    public void Quit()
    {
        if (!_quitting)
        {
            _quitting = true;
            Scene.IsQuitting = true;
            Scene.RunQuit();
            Guard.Keep("preferences", Services.Preferences.Save);
        }
    }

    public void Dispose()
    {
        if (_current != this)
        {
            return;
        }

        Quit();
        Scene.DestroyAll();
        Streams.Dispose();
        foreach (var local in _locals.Values.Where(local => local.IsValueCreated).Select(local => local.Value).OfType<IDisposable>())
        {
            Guard.Run("dispose", local.Dispose);
        }

        TaskScheduler.UnobservedTaskException -= LogUnobserved;
        SynchronizationContext.SetSynchronizationContext(_outerContext);
        (CultureInfo.CurrentCulture, CultureInfo.DefaultThreadCurrentCulture) = _outerCulture;
        _current = null;
    }

    private void Draw()
    {
        if (Services.Painter is { ShowsFrames: true } painter)
        {
            painter.Paint(DrawCollector.CollectAll());
        }
    }

    /// <summary>Small facts are written at most once a second.</summary>
    private void SavePreferences()
    {
        if (Time.Real - _savedAt >= TimeSpan.FromSeconds(1))
        {
            _savedAt = Time.Real;
            Guard.Keep("preferences", Services.Preferences.Save);
        }
    }

    internal T Local<T>(object key, Func<T> make) => (T)(_locals.TryGetValue(key, out var known) ? known : Add(key, make)).Value!;

    private Lazy<object?> Add<T>(object key, Func<T> make) => _locals.GetOrAdd(key, _ => new(() => make()));

    private static void LogUnobserved(object? sender, UnobservedTaskExceptionEventArgs e)
    {
        e.SetObserved();
        if (e.Exception.InnerException is NoEngineException)
        {
            return; // the task worked for an engine that has ended
        }

        var message = $"Nobody waited for a task that failed: {e.Exception.InnerException?.Message}";
        if (e.Exception.InnerException is IOException)
        {
            Debug.Warning(message); // several requests fail with one lost connection; the first failure was reported
        }
        else
        {
            Debug.Error(message, e.Exception);
        }
    }
}

/// <summary>Ends late work for an engine that has ended; nobody waits for it.</summary>
public sealed class NoEngineException() : InvalidOperationException("No engine is running.");

/// <summary>A value that the whole program shares for as long as one engine runs.</summary>
public sealed class RunLocal<T>(Func<T> make)
{
    public T Value => In(EngineHost.Current);

    internal T In(EngineHost engine) => engine.Local(this, make);
}
