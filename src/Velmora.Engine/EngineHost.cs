namespace Velmora.Engine;

/// <summary>One running engine: everything that a program shows. There is one at a time; tests start many, one after another.</summary>
public sealed class EngineHost : IDisposable
{
    private static EngineHost? _current;

    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private readonly Dictionary<object, object?> _locals = [];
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
        Time = new(services.UtcNow);
        Queue = new();
        Scene = new();
        Routines = new();
        Motions = new();
        Streams = new(this);
        SynchronizationContext.SetSynchronizationContext(Queue);
    }

    public static EngineHost Current => _current ?? throw new InvalidOperationException("No engine is running.");

    public static bool IsRunning => _current is not null;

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
        Queue.Run();
        Scene.Contacts.Update();
        Scene.RunFrame();
        TextField.EndOnEscape();
        Streams.FireFrame();
        Routines.Resume(FrameCount);
        Motions.Advance(Time);
        Scene.RunLateFrame();
        LayoutState.Run();
        Services.Painter?.Paint(DrawCollector.CollectAll());
        Routines.ResumeAtEnd(FrameCount);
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
            Services.Preferences.Save();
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
        foreach (var local in _locals.Values.OfType<IDisposable>())
        {
            Guard.Run("dispose", local.Dispose);
        }

        SynchronizationContext.SetSynchronizationContext(_outerContext);
        _current = null;
    }

    /// <summary>Small facts are written at most once a second.</summary>
    private void SavePreferences()
    {
        if (Time.Real - _savedAt >= TimeSpan.FromSeconds(1))
        {
            _savedAt = Time.Real;
            Services.Preferences.Save();
        }
    }

    internal T Local<T>(object key, Func<T> make)
    {
        if (!_locals.TryGetValue(key, out var value))
        {
            _locals[key] = value = make();
        }

        return (T)value!;
    }
}

/// <summary>A value that the whole program shares for as long as one engine runs.</summary>
public sealed class RunLocal<T>(Func<T> make)
{
    public T Value => EngineHost.Current.Local(this, make);
}
