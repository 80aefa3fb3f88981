namespace Velmora.Engine;

using System.Diagnostics;
using System.Numerics;
using System.Text;
using R3;
using SkiaSharp;

public sealed class TestHostOptions
{
    public (int Width, int Height) Size { get; set; } = (1280, 720);

    public int Seed { get; set; } = 1;

    /// <summary>Runs in a real window, which needs no display, and plays through it.</summary>
    public bool Window { get; set; }

    public IPreferences? Preferences { get; set; }

    public IPaths? Paths { get; set; }

    /// <summary>Replaces the recorded web, which knows only the answers that a test has given it.</summary>
    public IWeb? Web { get; set; }

    /// <summary>Replaces the recorded sign-in, which knows only the accounts that a test has given it.</summary>
    public ISocialSignIn? SocialSignIn { get; set; }

    public DateTimeOffset UtcNow { get; set; } = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);
}

/// <summary>
/// The engine without a display, in steps. It presses what a player could press, and an error in the log that nobody
/// announced fails the test.
/// </summary>
public sealed class TestHost : IDisposable
{
    private static readonly TimeSpan FrameLength = TimeSpan.FromSeconds(1 / 30.0);

    /// <summary>How long a test waits for work beside the frames. Only work that hangs takes all of it.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    private readonly OffscreenPainter _painter = new(SharedPictures);
    private readonly List<string> _errors = [];
    private readonly List<string> _notes = [];
    private readonly List<string> _expected = [];
    private readonly string _folder = Path.Combine(Path.GetTempPath(), $"velmora-tests-{Guid.NewGuid():N}");
    private readonly WindowHost? _window;
    private readonly EngineHost _engine;
    private readonly Player _player;

    /// <summary>The last subscription of earlier hosts. The garbage collector may end those at any time.</summary>
    private readonly int _lastForeign;

    /// <summary>
    /// Whenever the tracker's table of subscriptions grows, it mixes them up, and the garbage collector decides how many it counts. Each
    /// subscription that ends puts the growth off, so after a thousand of them the table stays as it is.
    /// </summary>
    static TestHost()
    {
        ObservableTracker.EnableTracking = true;
        using Subject<Unit> subject = new();
        foreach (var subscription in Enumerable.Range(0, 1000).Select(_ => subject.Subscribe()).ToArray())
        {
            subscription.Dispose();
        }
    }

    private TestHost(TestHostOptions options)
    {
        _window = options.Window
            ? new(new("test") { Width = options.Size.Width, Height = options.Size.Height, VideoDriver = "offscreen" })
            : null;
        var log = new TestLog(this);
        Recorded = new();
        var lastForeign = 0;
        ObservableTracker.ForEachActiveTask(subscription => lastForeign = Math.Max(lastForeign, subscription.TrackingId));
        _lastForeign = lastForeign;
        _engine = new(new()
        {
            Log = log,
            Painter = _window is null ? _painter : _window,
            ScreenSize = new(options.Size.Width, options.Size.Height),
            Preferences = options.Preferences ?? new MemoryPreferences(),
            System = Recorded.System,
            Audio = Recorded.Audio,
            Web = options.Web ?? Recorded.Web,
            Paths = options.Paths ?? ProgramPaths.Below(_folder) with { Streaming = ProgramPaths.Shipped },
            Notifications = Recorded.Notifications,
            CameraFeed = Recorded.CameraFeed,
            PicturePicker = Recorded.PicturePicker,
            SocialSignIn = options.SocialSignIn ?? Recorded.SocialSignIn,
            Seed = options.Seed,
            UtcNow = options.UtcNow,
        });
        _player = Player.At(_engine, _window);
    }

    /// <summary>Pictures look the same in every test.</summary>
    private static PictureCache SharedPictures { get; } = new();

    public RecordedServices Recorded { get; }

    public IReadOnlyList<string> Errors => Read(_errors);

    /// <summary>The log's warnings and information.</summary>
    public IReadOnlyList<string> Notes => Read(_notes);

    public EngineHost Engine => _engine;

    /// <summary>What a screen that was closed should not leave behind.</summary>
    public Counts Counts
    {
        get
        {
            var subscriptions = 0;
            ObservableTracker.ForEachActiveTask(subscription => subscriptions += subscription.TrackingId > _lastForeign ? 1 : 0);
            return new(_engine.Scene.CountObjects(), _engine.Routines.Count, _engine.Motions.Count, subscriptions, SharedPictures.Count);
        }
    }

    /// <summary>What a player could press now.</summary>
    public IReadOnlyList<Control> Pressable =>
        [.. Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Control>())
            .Where(control => control.Interactable && Reach.Of(control.SceneObject).Obstacle is null)];

    public static TestHost Start(Action<TestHostOptions>? configure = null)
    {
        var options = new TestHostOptions();
        configure?.Invoke(options);
        return new(options);
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Frame(FrameLength);
        }
    }

    /// <summary>Game seconds, or real ones; the last frame ends exactly there.</summary>
    public void Advance(double seconds, bool real = false)
    {
        TimeSpan Now() => real ? Clock.Real : Clock.Game;
        var end = Now() + TimeSpan.FromSeconds(seconds);
        while (Now() < end)
        {
            var rest = end - Now();
            var frame = real ? rest : rest / Clock.Scale;
            Frame(frame < FrameLength ? frame : FrameLength);
        }
    }

    /// <summary>With real time, services outside of the engine are waited for too, as long as a slow machine needs.</summary>
    public void Until(Func<bool> condition, double limit = 10, bool realTime = false)
    {
        var end = Clock.Real + TimeSpan.FromSeconds(limit);
        var started = Stopwatch.GetTimestamp();
        while (!condition())
        {
            if (realTime ? Stopwatch.GetElapsedTime(started) > Patience : Clock.Real >= end)
            {
                throw new TimeoutException(
                    $"The condition did not hold within {(realTime ? Patience.TotalSeconds : limit)} seconds.\n{Dump()}");
            }

            if (realTime)
            {
                Thread.Sleep(FrameLength / 10);
            }

            Step();
        }
    }

    /// <summary>Frames without length, until nothing is on its way any more.</summary>
    public void Settle()
    {
        var started = Stopwatch.GetTimestamp();
        while (!_engine.Queue.IsEmpty || Workers.Count > 0)
        {
            if (Stopwatch.GetElapsedTime(started) > Patience)
            {
                throw new TimeoutException($"Something is still on its way after {Patience}.\n{Dump()}");
            }

            if (_engine.Queue.IsEmpty)
            {
                Thread.Sleep(1);
            }

            Frame(TimeSpan.Zero);
        }

        Frame(TimeSpan.Zero);
    }

    public void Press(string path) => Press(Find(path));

    /// <summary>Presses in the middle, as a player would: what is hidden, cut off or covered cannot be pressed.</summary>
    public void Press(SceneObject part) => Press(PointOf(part));

    /// <summary>Presses whatever lies at the point.</summary>
    public void Press(Vector2 point)
    {
        _player.Move(point);
        _player.Button(down: true);
        Step();
        _player.Button(down: false);
        Step();
    }

    public void Drag(SceneObject part, float dx, float dy, int frames = 5)
    {
        var point = PointOf(part, mayHoldMuted: true);
        _player.Move(point);
        _player.Button(down: true);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            _player.Move(point + (new Vector2(dx, dy) * i / frames));
            Step();
        }

        _player.Button(down: false);
        Step();
    }

    public void Type(string field, string text) => Type(Find(field), text);

    public void Type(SceneObject field, string text)
    {
        Press(field);
        _player.Type(text);
        Step();
    }

    public void Key(Key key, Key? with = null)
    {
        if (with is { } held)
        {
            _player.Key(held, down: true);
        }

        _player.Key(key, down: true);
        Step();
        _player.Key(key, down: false);
        if (with is { } released)
        {
            _player.Key(released, down: false);
        }
    }

    /// <summary>Turns the wheel over a part; up is more.</summary>
    public void Wheel(SceneObject part, float notches)
    {
        _player.Move(PointOf(part, mayHoldMuted: true));
        _player.Wheel(new(0, notches));
        Step();
    }

    /// <summary>Gives the screen another size.</summary>
    public void Resize(int width, int height)
    {
        _window?.Resize(width, height);
        Screen.Resize(new(width, height));
        Step();
    }

    public IReadOnlyList<string> Texts(string? under = null) =>
        [.. Below(under)
            .SelectMany(o => o.GetAllInChildren<Label>())
            .Where(label => label.Enabled && label.Text.Length > 0)
            .Select(label => label.PlainText)];

    /// <summary>The tree as text, for failures.</summary>
    public string Dump(string? under = null)
    {
        var text = new StringBuilder();
        foreach (var root in Below(under))
        {
            Write(root, 0);
        }

        return text.ToString();

        void Write(SceneObject o, int depth)
        {
            text.Append(' ', depth * 2).Append(o.ActiveSelf ? string.Empty : "- ").Append(o.Name)
                .Append(" [").AppendJoin(", ", o.Components.Select(component => component.GetType().Name)).Append(']');
            if (o.Get<Label>() is { } label)
            {
                text.Append(" \"").Append(label.Text).Append('"');
            }

            text.Append('\n');
            foreach (var child in o.Transform.Children)
            {
                Write(child.SceneObject, depth + 1);
            }
        }
    }

    public void SaveFrame(string file)
    {
        using var image = Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    public SKImage Snapshot()
    {
        if (_window is null)
        {
            return _painter.Snapshot(Screen.Size);
        }

        LayoutState.Run();
        _window.Paint(DrawCollector.CollectAll());
        return _window.Snapshot();
    }

    /// <summary>Allows an error with this text. Any other one fails the test.</summary>
    public void ExpectError(string part) => _expected.Add(part);

    public SceneObject Find(string path)
    {
        var names = path.Split('/', 2);
        var found = Scene.Roots.SelectMany(All)
            .Where(o => o.Name == names[0])
            .Select(o => names.Length > 1 ? o.Find(names[1]) : o)
            .OfType<SceneObject>()
            .ToArray();
        return found switch
        {
            [] => throw new InvalidOperationException($"There is no {path}.\n{Dump()}"),
            [var only] => only,
            _ when found.Count(o => o.ActiveInTree) == 1 => found.Single(o => o.ActiveInTree),
            _ => throw new InvalidOperationException($"{found.Length} parts are called {path}."),
        };

        static IEnumerable<SceneObject> All(Transform transform) => transform.Children.SelectMany(All).Prepend(transform.SceneObject);
    }

    public void Dispose()
    {
        _engine.Dispose();
        _window?.Dispose();
        if (Directory.Exists(_folder))
        {
            Directory.Delete(_folder, recursive: true);
        }

        var unexpected = Errors.Where(error => !_expected.Any(part => error.Contains(part, StringComparison.Ordinal))).ToArray();
        if (unexpected.Length > 0)
        {
            throw new InvalidOperationException($"The log has errors:\n{string.Join('\n', unexpected)}");
        }
    }

    private void Frame(TimeSpan length)
    {
        _window?.PumpEvents(_engine, length);
        _engine.Frame(length);
    }

    private static Vector2 PointOf(SceneObject part, bool mayHoldMuted = false) => Reach.Of(part, mayHoldMuted) switch
    {
        (var point, null) => point,
        var (_, obstacle) => throw new InvalidOperationException($"{part.Path} {obstacle}."),
    };

    /// <summary>A copy, since other threads may write meanwhile.</summary>
    private IReadOnlyList<string> Read(List<string> log)
    {
        lock (_errors)
        {
            return [.. log];
        }
    }

    private IEnumerable<SceneObject> Below(string? path) =>
        path is null ? Scene.Roots.Select(root => root.SceneObject).ToArray() : [Find(path)];

    private sealed class TestLog(TestHost host) : LogBase
    {
        protected override void Keep(LogLevel level, string text)
        {
            lock (host._errors)
            {
                (level == LogLevel.Error ? host._errors : host._notes).Add(text);
            }
        }
    }
}

/// <summary>Services without a machine. They keep what the program has asked of them.</summary>
public sealed record RecordedServices
{
    public SilentAudio Audio { get; } = new();

    public IReadOnlyList<string> Sounds => Audio.Played;

    public RecordingSystem System { get; } = new();

    public RecordingWeb Web { get; } = new();

    public RecordingNotifications Notifications { get; } = new();

    public RecordingCameraFeed CameraFeed { get; } = new();

    public RecordingPicturePicker PicturePicker { get; } = new();

    public RecordingSocialSignIn SocialSignIn { get; } = new();
}

public sealed record Counts(int Objects, int Routines, int Motions, int Subscriptions, int Pictures);
