/*
 * Runs the real window on drivers that need no display, and checks its picture, its closing, its
 * size and the input that passes through it. Most tests create the window, then an engine on its
 * services, then place a scene and either step single frames or call Run. Small components at the
 * end of the class serve as probes: they count what the input reports or end the program at a set
 * frame. Mouse presses are pushed into SDL's own queue with chosen times, so they take the path of
 * real ones.
 */
namespace Velmora.Engine.Tests;

using SDL;
using SkiaSharp;

public class WindowTests
{
    /// <summary>The real window, without a display: once on the graphics card's interface, once without one.</summary>
    [Theory]
    [InlineData("offscreen", true)]
    [InlineData("dummy", false)]
    public void The_window_shows_what_the_engine_draws(string driver, bool openGl)
    {
        using var window = new WindowHost(new("test") { Width = 320, Height = 180, VideoDriver = driver, Raster = !openGl });
        Assert.Equal(openGl, window.UsesOpenGl);

        using var engine = new EngineHost(new() { Painter = window, ScreenSize = window.Size });
        BuildScene();
        engine.Frame(TimeSpan.FromSeconds(1 / 30.0));
        using var shown = SKBitmap.FromImage(window.Snapshot());

        var painter = new OffscreenPainter();
        // The same scene is drawn again without the window, as the measure for what the window
        // shows.
        using var expected = SKBitmap.FromImage(painter.Snapshot(window.Size));
        // The middle of 320 by 180 lies in the red box. Without this check two equally empty
        // pictures would pass.
        Assert.Equal(new SKColor(255, 0, 0), expected.GetPixel(160, 90));
        Assert.True(AverageDifference(shown, expected) < 1);
    }

    [Fact]
    public void The_window_closes_when_the_program_wants_it()
    {
        using var window = new WindowHost(new("test") { Width = 64, Height = 64, VideoDriver = "dummy", AudioDriver = "dummy" });
        using var engine = new EngineHost(window.Services(ProgramPaths.Below(Path.Combine(Path.GetTempPath(), "velmora-tests"))));
        var system = engine.Services.System;
        // Letters beyond ASCII show that the text survives the way to the clipboard and back.
        system.Clipboard = "Köder 미끼";
        Assert.Equal("Köder 미끼", system.Clipboard);

        var last = new Last();
        Scene.Place(new("Last", last));
        window.Run(engine);
        // The program asks to go in its third frame, so a fourth must not come, and the 7 must
        // arrive as the exit code.
        Assert.Equal((3, 7), (last.Frames, ((DesktopSystem)system).ExitCode));
        Assert.True(last.Left);
    }

    [Fact]
    public void Alt_and_Return_belong_to_the_window_and_press_nothing()
    {
        using var host = TestHost.Start(options => options.Window = true);
        Listener listener = new();
        Scene.Place(new("Listener", listener));
        host.Step();
        host.Key(Key.Return, with: Key.Alt);
        Assert.False(listener.HeardReturn);
        // The same key without Alt must be heard. It proves that the listener works and that the
        // silence before came from Alt.
        host.Key(Key.Return);
        Assert.True(listener.HeardReturn);
    }

    /// <summary>The times are those at which a press of a program arrives beside a window manager.</summary>
    [Fact]
    public void A_press_that_is_told_twice_counts_once()
    {
        using var host = TestHost.Start(options => options.Window = true);
        Listener listener = new();
        Scene.Place(new("Listener", listener));
        host.Step();
        // The second press comes 4 ms after the first and counts as the same one; the third comes
        // 56 ms after that and is new. Presses and releases are pushed in separate steps, and both
        // counts must agree.
        foreach (var (milliseconds, presses) in new (ulong, int)[] { (5000, 1), (5004, 1), (5060, 2) })
        {
            foreach (var isDown in new[] { true, false })
            {
                Push(isDown, milliseconds);
                host.Step();
            }

            Assert.Equal((presses, presses), (listener.Presses, listener.Releases));
        }
    }

    /// <summary>A hand is quicker than such a frame, and the window library dates what it has done when the frame is over.</summary>
    [Fact]
    public void After_a_long_frame_both_presses_of_a_hand_count()
    {
        using WindowHost window = new(new("test") { Width = 320, Height = 180, VideoDriver = "dummy", AudioDriver = "dummy" });
        using EngineHost engine = new(window.Services(ProgramPaths.Below(Path.Combine(Path.GetTempPath(), "velmora-tests"))));
        Scene.Place(new("Camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas())).Transform;
        Button button = new();
        var presses = 0;
        button.SetAction(() => presses++);
        // Far larger than the window, so the pointer lies on the button wherever it is.
        Stage.Box("Button", canvas, new(10000, 10000), new Image(), button);
        Scene.Place(new("Hand", new Hand()));
        window.Run(engine);
        // All four events carry the same time, which alone would look like one press told twice.
        // After a slow frame they must still count as two.
        Assert.Equal(2, presses);
    }

    [Fact]
    public void A_window_gets_no_smaller_than_its_letters_can_be_read()
    {
        using var window = new WindowHost(new("test") { Width = 320, Height = 180, VideoDriver = "offscreen" });
        window.Resize(40, 400);
        // The width of 40 is raised to 160, while the height of 400 is allowed and stays.
        Assert.Equal(new(160, 400), window.Size);
    }

    private static unsafe void Push(bool isDown, ulong milliseconds)
    {
        var type = isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
        // SDL counts in nanoseconds, so 5000 ms becomes 5,000,000,000. Button 1 is the left one.
        var e = new SDL_Event { button = new() { type = type, button = 1, timestamp = milliseconds * 1_000_000 } };
        SDL3.SDL_PushEvent(&e);
    }

    private static void BuildScene()
    {
        // The canvas is placed before the box and the label, because both are hung below its
        // transform.
        var canvas = SceneObject.Ui("Canvas", new Canvas());
        Scene.Place(new("Camera", new Camera2D()));
        Scene.Place(canvas);
        var box = SceneObject.Ui("Box", new Image { Colour = 0xff0000 });
        ((RectTransform)box.Transform).SizeDelta = new(300, 200);
        var label = SceneObject.Ui(
            "Label", new Label { Text = "Velmora", Size = 60, Look = new() { OutlineWidth = 0.05f, Outline = 0x171029 } });
        ((RectTransform)label.Transform).SizeDelta = new(600, 100);
        ((RectTransform)label.Transform).AnchoredPosition = new(0, 200);
        Scene.Place(box, canvas.Transform);
        Scene.Place(label, canvas.Transform);
    }

    /// <summary>
    /// Mean difference per colour channel, from 0 to 255, with alpha left out. The size is taken
    /// from the first picture, so the second must be at least as large. Empty pictures give NaN,
    /// which fails the caller's "less than 1".
    /// </summary>
    private static double AverageDifference(SKBitmap a, SKBitmap b)
    {
        double sum = 0;
        for (var y = 0; y < a.Height; y++)
        {
            for (var x = 0; x < a.Width; x++)
            {
                var p = a.GetPixel(x, y);
                var q = b.GetPixel(x, y);
                sum += Math.Abs(p.Red - q.Red) + Math.Abs(p.Green - q.Green) + Math.Abs(p.Blue - q.Blue);
            }
        }

        return sum / (3.0 * a.Width * a.Height);
    }

    private sealed class Listener : Component
    {
        public bool HeardReturn { get; private set; }

        public int Presses { get; private set; }

        public int Releases { get; private set; }

        protected override void OnFrame()
        {
            // Once true it stays true, so a test may look after any number of frames.
            HeardReturn |= Input.WentDown(Key.Return);
            // Adds at most one per frame, which is why the tests step between a press and its
            // release.
            Presses += Input.PointerWentDown ? 1 : 0;
            Releases += Input.PointerWentUp ? 1 : 0;
        }
    }

    /// <summary>Presses twice while the second frame takes long, then ends the program.</summary>
    private sealed class Hand : Component
    {
        private int _frames;

        protected override void OnFrame()
        {
            _frames++;
            if (_frames == 2)
            {
                // Makes this frame long before the events are pushed, so that down, up, down, up
                // all wait for the next frame with one shared time.
                Thread.Sleep(100);
                for (var i = 0; i < 4; i++)
                {
                    Push(isDown: i % 2 == 0, 5000);
                }
            }
            else if (_frames == 4)
            {
                // Leaves the third frame, and the start of the fourth, for the presses to be
                // handled before the program ends.
                EngineHost.Current.Services.System.Quit();
            }
        }
    }

    /// <summary>Wants to go in its third frame.</summary>
    private sealed class Last : Component
    {
        public int Frames { get; private set; }

        public bool Left { get; private set; }

        protected override void OnFrame()
        {
            // Quits at exactly 3 but goes on counting, so a frame too many would show in Frames.
            if (++Frames == 3)
            {
                EngineHost.Current.Services.System.Quit(7);
            }
        }

        protected override void OnQuit() => Left = true;
    }
}
