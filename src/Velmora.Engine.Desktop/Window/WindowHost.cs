namespace Velmora.Engine;

using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

public sealed record WindowOptions(string Title)
{
    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>A driver of the window library by name: "offscreen" needs no display, "dummy" has no graphics card either.</summary>
    public string? VideoDriver { get; init; }

    public string? AudioDriver { get; init; }

    /// <summary>Draws without the graphics card even where there is one.</summary>
    public bool Raster { get; init; }

    public int FramesPerSecond { get; init; } = 30;
}

/// <summary>This machine shows no window: it has no display, or no driver for it.</summary>
public sealed class NoWindowException(string message) : Exception(message);

/// <summary>The window: it paces the frames, hands over what the player does and shows what the engine draws.</summary>
public sealed unsafe class WindowHost : IPainter, IDisposable
{
    /// <summary>Pictures may take as much memory as so many frames of the window.</summary>
    private const int MostScreens = 12;

    /// <summary>The rest is for the frame and the title that the desktop puts around a window.</summary>
    private const float ShareOfRoom = 0.94f;

    private static readonly TimeSpan JustSeen = TimeSpan.FromSeconds(5);

    /// <summary>Whoever hurries through many places has seen twice as many pictures as fit.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(2);

    /// <summary>No hand presses again so soon, counted from press to press.</summary>
    private static readonly ulong Echo = (ulong)TimeSpan.FromMilliseconds(10).TotalNanoseconds;

    /// <summary>No hand presses twice in so short a time.</summary>
    private static readonly TimeSpan ShortFrame = TimeSpan.FromMilliseconds(50);

    private readonly WindowOptions _options;
    private readonly SkiaPainter _painter;
    private SDL_Window* _window;
    private SDL_GLContextState* _gl;
    private GRContext? _context;
    private readonly (ulong At, bool IsEcho)[] _presses = new (ulong, bool)[3];
    private SpeakerAudio? _audio;
    private SKSurface? _surface;
    private (int Width, int Height) _size;
    private SDL_Rect _textArea;
    private bool _takesText;
    private bool _closing;
    private TimeSpan _tidiedAt;

    public WindowHost(WindowOptions options)
    {
        _options = options;
        _painter = new(Pictures);

        try
        {
            Open(options);
        }
        catch (NoWindowException) when (SDL_GetCurrentVideoDriver() == "wayland" && HasX)
        {
            // On X the window library needs no OpenGL to paint in memory. This also holds where the player's system names Wayland.
            SDL_Quit();
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "x11"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
            Open(options);
        }

        SDL_SetWindowMinimumSize(_window, options.Width / 2, options.Height / 2); // smaller letters could not be read
        Resize();
    }

    private void Open(WindowOptions options)
    {
        // The library forgets its hints whenever it ends.
        SetDriver(SDL_HINT_VIDEO_DRIVER, options.VideoDriver);
        SetDriver(SDL_HINT_AUDIO_DRIVER, options.AudioDriver);
        SDL_SetAppMetadata(options.Title, (Utf8String)null!, options.Title.ToLowerInvariant()); // what task bars call it
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new NoWindowException("There is no display here.");
        }

        XErrors.Survive();
        const SDL_WindowFlags common = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var scale = FirstScale(options);
        var width = (int)(options.Width * scale);
        var height = (int)(options.Height * scale);
        if (!options.Raster)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
            _window = SDL_CreateWindow(options.Title, width, height, common | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            _gl = _window is null ? null : SDL_GL_CreateContext(_window);
            _context = _gl is null ? null : CreateContext();
        }

        if (_context is null)
        {
            if (_window is not null)
            {
                SDL_DestroyWindow(_window);
            }

            _window = SDL_CreateWindow(options.Title, width, height, common);
            Check(_window is not null, "open a window");
            SetDriver(SDL_HINT_FRAMEBUFFER_ACCELERATION, options.Raster ? "0" : null);
            Check(SDL_GetWindowSurface(_window) is not null, "draw into the window");
        }
        else
        {
            SDL_GL_SetSwapInterval(0);
        }
    }

    /// <summary>False while the window is minimised or hidden.</summary>
    public bool ShowsFrames =>
        (SDL_GetWindowFlags(_window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)) == 0;

    public int Pending => Pictures.Pending;

    public void ReleaseUnused(TimeSpan since)
    {
        Canvas.PrepareKept();
        Pictures.ReleaseUnused(since);
        _context?.PurgeUnusedResources((long)since.TotalMilliseconds);
    }

    public PictureCache Pictures { get; } = new();

    public MusicStore? Music { get; set; }

    /// <summary>What the system shows for the window in its lists.</summary>
    public void SetIcon(SKImage image)
    {
        using SKBitmap pixels = new(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        var surface = SDL_CreateSurfaceFrom(
            image.Width, image.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Says something when there is no window yet. Where there is no display, nobody sees it.</summary>
    public static void Tell(string title, string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    internal SDL_Window* Handle => _window;

    /// <summary>
    /// Without a graphics card the system would do its work on the processor, which takes more time and memory than
    /// painting there directly.
    /// </summary>
    public static bool HasGraphicsCard =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidia0") || File.Exists("/dev/dxg");

    private static bool HasX => Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };

    /// <summary>Whether the graphics card draws.</summary>
    public bool UsesOpenGl => _context is not null;

    public Vector2 Size => new(_size.Width, _size.Height);

    /// <summary>Pixels for each point of the desktop.</summary>
    private float Density => SDL_GetWindowPixelDensity(_window) is > 0 and var density ? density : 1;

    public void Close() => _closing = true;

    /// <summary>The services of a player's machine.</summary>
    public EngineServices Services(
        IPaths paths, IWeb? web = null, ISocialSignIn? socialSignIn = null, INotifications? notifications = null) => new()
        {
            Painter = this,
            ScreenSize = Size,
            WallClock = TimeProvider.System,
            Paths = paths,
            Preferences = new FilePreferences(paths.Persistent.Join("preferences.json")),
            System = new DesktopSystem(this, paths),
            PicturePicker = new DesktopPicturePicker(this),
            CameraFeed = new RecordingCameraFeed { IsThere = false },
            Audio = _audio ??= new(Music),
            Web = web ?? new HttpWeb(),
            SocialSignIn = socialSignIn ?? new RecordingSocialSignIn(),
            Notifications = notifications ?? new RecordingNotifications { IsHeard = false },
        };

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(_window, width, height);
        SDL_SyncWindow(_window);
        Resize();
    }

    /// <summary>Runs the engine until the window closes.</summary>
    public void Run(EngineHost engine)
    {
        var frame = TimeSpan.FromSeconds(1.0 / _options.FramesPerSecond);
        var watch = Stopwatch.StartNew();
        var last = watch.Elapsed;
        while (!_closing)
        {
            var now = watch.Elapsed;
            PumpEvents(engine, now - last);
            engine.Frame(now - last);
            FollowTextField();
            Tidy(now);
            last = now;
            var rest = frame - (watch.Elapsed - now);
            if (rest > TimeSpan.Zero)
            {
                Thread.Sleep(rest);
            }
        }

        engine.Quit();
    }

    public bool Prepare(DrawList list) => Pictures.Waits || _painter.Prepare(Size, list);

    public Sprite Capture(DrawList list, Vector2 size) => _painter.Capture(list, size);

    public void Paint(IReadOnlyList<DrawList> lists)
    {
        if (_context is null)
        {
            PaintInMemory(lists);
        }
        else if (_surface is not null)
        {
            _painter.Paint(_surface.Canvas, Size, lists);
            _surface.Flush();
            _context.Flush();
            SDL_GL_SwapWindow(_window);
        }
    }

    /// <summary>What the window shows.</summary>
    public SKImage Snapshot()
    {
        using var pixels = new SKBitmap(new SKImageInfo(_size.Width, _size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (_surface is null)
        {
            var shown = SDL_GetWindowSurface(_window);
            SDL_ConvertPixels(
                pixels.Width, pixels.Height, shown->format, shown->pixels, shown->pitch,
                SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(), pixels.RowBytes);
        }
        else
        {
            _surface.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        }

        return SKImage.FromBitmap(pixels);
    }

    public void Dispose()
    {
        _audio?.Dispose();
        _surface?.Dispose();
        _context?.Dispose();
        if (_gl is not null)
        {
            SDL_GL_DestroyContext(_gl);
        }

        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    /// <param name="engine">Hears what the player has done.</param>
    /// <param name="frame">How long ago that was done at most.</param>
    internal void PumpEvents(EngineHost engine, TimeSpan frame)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            switch ((SDL_EventType)e.type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                    engine.Services.System.Quit();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                    Resize();
                    Screen.Resize(Size);
                    break;
                case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                    _audio?.Open();
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when IsFullScreenKey(e.key):
                    if (!e.key.repeat)
                    {
                        SDL_SetWindowFullscreen(_window, !SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
                    }

                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when WindowKeys.Find(e.key.key) is var key and not Key.None:
                    engine.Post(new InputEvent.KeyDown(key, e.key.repeat));
                    break;
                case SDL_EventType.SDL_EVENT_KEY_UP when WindowKeys.Find(e.key.key) is var key and not Key.None:
                    engine.Post(new InputEvent.KeyUp(key));
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    engine.Post(new InputEvent.Typed(Marshal.PtrToStringUTF8((nint)e.text.text) ?? string.Empty));
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                    engine.Post(new InputEvent.Composing(Marshal.PtrToStringUTF8((nint)e.edit.text) ?? string.Empty));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    engine.Post(new InputEvent.PointerMoved(PointOf(e.motion.x, e.motion.y)));
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                    PostButton(engine, e.button, down: true, frame);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                    PostButton(engine, e.button, down: false, frame);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                    engine.Post(new InputEvent.PointerGone());
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    engine.Post(new InputEvent.Wheel(new(e.wheel.x, e.wheel.y)));
                    break;
            }
        }
    }

    private void Tidy(TimeSpan now)
    {
        if (now - _tidiedAt > Pause)
        {
            _tidiedAt = now;
            Canvas.PrepareKept();
            if (Pictures.KeepWithin((long)_size.Width * _size.Height * 4 * MostScreens, JustSeen))
            {
                // Pictures lie outside of what the collector sees, and would stay.
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            }

            Workers.Run(NativeHeap.Trim).Forget("The memory of former pictures");
        }
    }

    /// <summary>Where the desktop shows everything larger, the window begins larger too, as far as the display has room for it.</summary>
    private static float FirstScale(WindowOptions options)
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        return SDL_GetDisplayContentScale(display) is > 1 and var scale && SDL_GetDisplayUsableBounds(display, &room)
            ? Math.Clamp(Math.Min(room.w / (float)options.Width, room.h / (float)options.Height) * ShareOfRoom, 1, scale)
            : 1;
    }

    private static void SetDriver(ReadOnlySpan<byte> hint, string? driver)
    {
        if (driver is not null)
        {
            fixed (byte* name = hint)
            {
                var value = Marshal.StringToCoTaskMemUTF8(driver);
                SDL_SetHint(name, (byte*)value);
                Marshal.FreeCoTaskMem(value);
            }
        }
    }

    private static GRContext? CreateContext()
    {
        // Asked for names that begin with "egl", some drivers end the process.
        using var gl = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        return gl is null ? null : GRContext.CreateGl(gl);
    }

    private static void Check(bool done, string what)
    {
        if (!done)
        {
            throw new NoWindowException($"The window library could not {what}: {SDL_GetError()}");
        }
    }

    /// <summary>Alt and Return, as players know it.</summary>
    private static bool IsFullScreenKey(SDL_KeyboardEvent e) =>
        (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0 && WindowKeys.Find(e.key) == Key.Return;

    /// <summary>Sends presses of the three usual buttons; side buttons do nothing.</summary>
    private void PostButton(EngineHost engine, SDL_MouseButtonEvent e, bool down, TimeSpan frame)
    {
        if (e.button is >= 1 and <= 3 && !IsEcho(e, down, frame))
        {
            var button = (PointerButton)(e.button - 1);
            engine.Post(new InputEvent.PointerMoved(PointOf(e.x, e.y)));
            engine.Post(down ? new InputEvent.PointerDown(button) : new InputEvent.PointerUp(button));
        }
    }

    /// <summary>
    /// Programs that press for somebody hold a button for hardly a millisecond. Where a window manager runs, the window library tells of
    /// such a press twice. It may date presses when they are fetched: after a long frame those of a quick hand have the same time, too.
    /// </summary>
    private bool IsEcho(SDL_MouseButtonEvent e, bool down, TimeSpan frame)
    {
        ref var press = ref _presses[e.button - 1];
        if (down)
        {
            press = (e.timestamp, e.timestamp - press.At < Echo && frame <= ShortFrame);
        }

        return press.IsEcho;
    }

    /// <summary>Input methods and screen keyboards work only while a field is edited, and open beside its caret.</summary>
    private void FollowTextField()
    {
        var field = TextField.Focused;
        if (field is not null)
        {
            var caret = field.CaretOnScreen;
            var density = Density;
            var area = new SDL_Rect
            {
                x = (int)(caret.X / density), y = (int)((_size.Height - caret.Y) / density), w = 2, h = (int)(field.TextLabel.Size * 1.3f),
            };
            if (!area.Equals(_textArea))
            {
                _textArea = area;
                SDL_SetTextInputArea(_window, &area, 0);
            }
        }

        if (field is not null != _takesText)
        {
            _takesText = field is not null;
            _ = _takesText ? SDL_StartTextInput(_window) : SDL_StopTextInput(_window);
        }
    }

    private Vector2 PointOf(float x, float y)
    {
        var density = Density;
        return new(x * density, _size.Height - (y * density));
    }

    private void Resize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        if (_size == (width, height) || width <= 0 || height <= 0)
        {
            return;
        }

        _size = (width, height);

        // Drawn letters take thirteen times as much as they are counted for. The fullest screens need a third of this.
        SKGraphics.SetFontCacheLimit((long)width * height);
        if (_context is not null)
        {
            _surface?.Dispose();
            using var target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, 0x8058)); // RGBA8
            _surface = SKSurface.Create(_context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
            Check(_surface is not null, "make a surface");
        }
    }

    /// <summary>Straight into the window's own memory, where it has colours in the painter's order.</summary>
    private void PaintInMemory(IReadOnlyList<DrawList> lists)
    {
        var shown = SDL_GetWindowSurface(_window);
        if (shown is null)
        {
            return; // a window that is being hidden has none
        }

        const SDL_PixelFormat common = SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888;
        var info = new SKImageInfo(shown->w, shown->h, SKColorType.Bgra8888);
        if (shown->format is common or SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888)
        {
            using var pixels = new SKPixmap(info, shown->pixels, shown->pitch);
            _painter.Paint(pixels, lists);
        }
        else
        {
            using var bitmap = new SKBitmap(info);
            using var pixels = bitmap.PeekPixels();
            _painter.Paint(pixels, lists);
            SDL_ConvertPixels(
                info.Width, info.Height, common, pixels.GetPixels(), pixels.RowBytes, shown->format, shown->pixels, shown->pitch);
        }

        SDL_UpdateWindowSurface(_window);
    }
}
