/*
 * Checks how pictures are drawn, cached, stored on disk and painted into frames. Where a picture
 * is needed, a test registers a drawing function under a name, starts a host and asks for the
 * picture through a snapshot, a painter or a cache. It then compares pixels, object identity or
 * the number of drawings. A cache with Waits set to false answers at once and lets the drawing go
 * on elsewhere, so such tests hold drawings back with events and poll with Until.
 */
namespace Velmora.Engine.Tests;

using SkiaSharp;

public class PictureTests
{
    [Fact]
    public void A_picture_for_any_size_is_drawn_for_the_size_it_is_shown_in()
    {
        List<SKRect> drawn = [];
        Pictures.Add("test/any", new(5, (_, rect) => drawn.Add(rect)));
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        var image = SceneObject.Ui("Image", new Image { Sprite = Pictures.Find("test/any") });
        ((RectTransform)image.Transform).SizeDelta = new(200, 60);
        Scene.Place(image, canvas.Transform);
        host.Snapshot().Dispose();
        image.Transform.LocalScale = new(1.05f, 1.05f, 1); // a little motion needs no new picture
        host.Snapshot().Dispose();
        // Two snapshots leave one rectangle. At the second the image measures 200 * 1.05 = 210 by
        // 63, yet the drawing made for 200 by 60 is used again.
        Assert.Equal([new SKRect(0, 0, 200, 60)], drawn);
    }

    [Fact]
    public void A_picture_that_fills_keeps_what_stands_out_of_its_frame()
    {
        Pictures.Add("test/wide", new(100, 100, canvas => canvas.Clear(SKColors.Orange)) { Bleed = 40 });
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        var image = SceneObject.Ui(
            "Image", new Image { Sprite = Pictures.Find("test/wide"), Mode = SpriteMode.Filled, FillMethod = FillMethod.Vertical, Fill = 0.5f });
        ((RectTransform)image.Transform).SizeDelta = new(100, 100);
        Scene.Place(image, canvas.Transform);
        using var shot = host.Snapshot();
        using var pixels = shot.PeekPixels();
        var (x, y) = (shot.Width / 2, shot.Height / 2);
        // The image reaches 50 from the centre and its bleed 40 further, so a point at 70 lies
        // outside the frame but inside the bleed. Below the centre it is in the filled half, above
        // in the empty one.
        Assert.Equal(SKColors.Orange, pixels.GetPixelColor(x + 70, y + 70));
        Assert.NotEqual(SKColors.Orange, pixels.GetPixelColor(x + 70, y - 70));
    }

    [Fact]
    public void Slow_pictures_are_drawn_once_for_all_starts_of_a_version()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-pictures");
        var drawn = 0;
        Pictures.Add("test/slow", 30, 30, canvas =>
        {
            drawn++;
            // Twice the threshold makes the drawing slow enough for the store to keep it on disk.
            Thread.Sleep(PictureStore.WorthKeeping * 2);
            canvas.Clear(SKColors.Orange);
        });
        using var host = TestHost.Start();
        Assert.Equal(SKColors.Orange, Colour("1"));
        Assert.Equal(SKColors.Orange, Colour("1"));
        Assert.Equal(1, drawn);
        Colour("2");
        Assert.Equal(2, drawn);
        folder.Delete(recursive: true);

        SKColor Colour(string version)
        {
            // A new cache each time holds nothing in memory, so a second answer without a drawing
            // can only come from the folder. Another version does not use what version 1 has
            // stored.
            var image = new PictureCache { Store = new(folder.FullName, version) }.Get(Pictures.Find("test/slow")!, 1)!;
            using var pixels = image.PeekPixels();
            return pixels.GetPixelColor(15, 15);
        }
    }

    [Fact]
    public void A_file_that_broke_off_is_drawn_anew()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-pictures");
        using SKBitmap bitmap = new(40, 400);
        // The factor spreads many different colours over the bitmap, so the file does not compress
        // to almost nothing and the cut at half its length falls into picture data. The mask makes
        // each pixel opaque.
        bitmap.Pixels = [.. bitmap.Pixels.Select((_, i) => new SKColor((uint)(i * 7919) | 0xff000000))];
        PictureStore store = new(folder.FullName, "1");
        store.Keep("test", SKImage.FromBitmap(bitmap));
        Assert.NotNull(store.Find("test"));
        // Single also checks that Keep wrote exactly one file. The block closes the stream before
        // the store looks again.
        using (var file = folder.GetFiles("*.png", SearchOption.AllDirectories).Single().OpenWrite())
        {
            file.SetLength(file.Length / 2);
        }

        Assert.Null(store.Find("test"));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Only_folders_that_no_running_program_uses_are_removed()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-pictures");
        folder.CreateSubdirectory("ended").CreateSubdirectory("full");
        // Both stores belong to this running process, so making the second must not remove the
        // folder of the first. The folder "ended" belongs to nobody and goes with what it
        // contains.
        _ = new PictureStore(folder.FullName, "1");
        _ = new PictureStore(folder.FullName, "2");
        Assert.Equal(["1", "2"], folder.GetDirectories().Select(version => version.Name).Order());
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_picture_that_cannot_be_drawn_holds_up_nothing_else()
    {
        Pictures.Add("test/broken", 10, 10, _ => throw new InvalidOperationException("torn"));
        using var host = TestHost.Start();
        host.ExpectError("torn");
        Scene.Place(new("Camera", new Camera2D()));
        Scene.Place(new("Picture", new SpriteRenderer { Sprite = Pictures.Find("test/broken") }));
        new OffscreenPainter(new()).Snapshot(Screen.Size).Dispose();
        PictureCache aside = new() { Waits = false };
        Assert.Null(aside.Get(Pictures.Find("test/broken")!, 1));
        // A failed drawing has to leave the pending count as well, or this condition would not be
        // met.
        host.Until(() => aside.Pending == 0, realTime: true);
    }

    /// <summary>As on the main thread, to which the pool lends nobody before all pictures are drawn.</summary>
    [Fact]
    public async Task A_frame_in_memory_waits_for_no_thread_that_draws_pictures()
    {
        using SKBitmap frame = new(32, 600);
        // No drawing here uses orange, so a pixel the painter left out would show up in the last
        // check.
        frame.Erase(SKColors.Orange);
        using var pixels = frame.PeekPixels();
        using ManualResetEvent areDrawn = new(false);
        Task[] pictures = [];
        Thread main = new(() =>
        {
            // More tasks than the pool has threads, all blocked until the event is set, so a
            // painter that handed work to the pool and waited for it would stand still.
            pictures = [.. Enumerable.Range(0, ThreadPool.ThreadCount + 100).Select(_ => Task.Run(areDrawn.WaitOne))];
            new SkiaPainter(new()).Paint(pixels, []);
        });
        main.Start();
        var isPainted = main.Join(TimeSpan.FromSeconds(10));
        // Set whether or not the painter came through, so that a failure ends in the assertion and
        // not in a test that hangs.
        areDrawn.Set();
        main.Join();
        await Task.WhenAll(pictures);
        Assert.True(isPainted);
        Assert.All(frame.Pixels, pixel => Assert.Equal(SKColors.Black, pixel));
    }

    [Fact]
    public void A_frame_in_memory_tells_what_has_failed_in_one_of_its_bands()
    {
        using SKBitmap frame = new(32, 600);
        using var pixels = frame.PeekPixels();
        DrawList torn = new();
        torn.Items.Add(new() { Content = MaskEndContent.Instance });
        // The list ends a mask that was never begun. Assert.Throws takes the exact type, so the
        // error must arrive as itself and not wrapped in an AggregateException.
        Assert.Throws<InvalidOperationException>(() => new SkiaPainter(new()).Paint(pixels, [torn]));
    }

    [Fact]
    public void A_whole_place_is_drawn_once_for_all_smaller_sizes()
    {
        var drawn = 0;
        Pictures.Add("test/place", new(80, 40, canvas =>
        {
            drawn++;
            canvas.Clear(SKColors.Orange);
        }) { IsFinished = true });
        using var host = TestHost.Start();
        PictureCache pictures = new();
        // The smallest size is asked for first, and still the function runs once: 20 by 10, 60 by
        // 30 and 80 by 40 all come from that drawing.
        Assert.Equal([(20, 10), (60, 30), (80, 40)], ((float[])[0.25f, 0.75f, 1])
            .Select(scale => pictures.Get(Pictures.Find("test/place")!, scale)!)
            .Select(image => (image.Width, image.Height)));
        Assert.Equal(1, drawn);
    }

    [Fact]
    public void The_place_that_is_looked_at_is_drawn_before_those_that_are_drawn_ahead()
    {
        List<string> drawn = [];
        using ManualResetEventSlim isFirstDone = new();
        foreach (var name in (string[])["test/first", "test/ahead", "test/ahead too", "test/seen"])
        {
            Pictures.Add(name, new(8, 8, _ =>
            {
                drawn.Add(name);
                // The first drawing stops here and holds up the others. The event stays set
                // afterwards, so the later ones pass.
                isFirstDone.Wait(TestContext.Current.CancellationToken);
            }) { IsFinished = true });
        }

        using var host = TestHost.Start();
        PictureCache pictures = new() { Waits = false };
        Ask("test/first");
        host.Until(() => drawn.Count == 1, realTime: true);
        Ask("test/seen");
        Ask("test/ahead");
        Ask("test/ahead too");
        host.Until(() => ThreadPool.PendingWorkItemCount == 0, realTime: true);
        Thread.Sleep(200); // now all of them wait
        Ask("test/seen");
        isFirstDone.Set();
        host.Until(() => pictures.Pending == 0, realTime: true);
        // The latest request goes first. Asked in the order seen, ahead, ahead too and then seen
        // again, the second request brings seen to the front, and the rest follow backwards.
        Assert.Equal(["test/first", "test/seen", "test/ahead too", "test/ahead"], drawn);

        void Ask(string name) => pictures.Get(Pictures.Find(name)!, 1);
    }

    [Fact]
    public void A_picture_that_nobody_has_seen_for_long_gives_its_room_back()
    {
        Pictures.Add("test/rare", 8, 8, canvas => canvas.Clear(SKColors.Orange));
        using var host = TestHost.Start();
        PictureCache pictures = new();
        var seen = pictures.Get(Pictures.Find("test/rare")!, 1);
        // Seen a moment ago, the picture is well within the minute and stays the same object. A
        // limit of zero lets it go.
        pictures.ReleaseUnused(TimeSpan.FromMinutes(1));
        Assert.Same(seen, pictures.Get(Pictures.Find("test/rare")!, 1));
        pictures.ReleaseUnused(TimeSpan.Zero);
        Assert.Equal(0, pictures.Count);
        Assert.NotNull(pictures.Get(Pictures.Find("test/rare")!, 1));
    }

    [Fact]
    public void What_stands_on_the_screen_stays_however_long_the_next_frame_takes()
    {
        Pictures.Add("test/slow", 8, 8, canvas => canvas.Clear(SKColors.Orange));
        using var host = TestHost.Start();
        PictureCache pictures = new();
        pictures.BeginFrame();
        var seen = pictures.Get(Pictures.Find("test/slow")!, 1);
        // 30 ms is past the limit of 10 ms, so age alone would release the picture. It stays
        // because it was asked for since the last BeginFrame.
        Thread.Sleep(30);
        pictures.ReleaseUnused(TimeSpan.FromMilliseconds(10));
        Assert.Same(seen, pictures.Get(Pictures.Find("test/slow")!, 1));
    }

    [Fact]
    public void When_pictures_take_too_much_room_the_longest_unseen_go_first()
    {
        string[] names = [.. Enumerable.Range(0, 5).Select(i => $"test/many/{i}")];
        names.ToList().ForEach(name => Pictures.Add(name, 100, 100, canvas => canvas.Clear(SKColors.Orange)));
        using var host = TestHost.Start();
        PictureCache pictures = new();
        // Asking for the first name again makes it the latest seen, which leaves 1 and 2 as the
        // longest unseen.
        SKImage?[] seen = [.. names.Append(names[0]).Select(Get)];
        // Five pictures of 100 * 100 pixels at 4 bytes take 200,000, which just fits, so nothing
        // goes. At 180,000 none is released while all were seen within the minute. Without that
        // protection two go, down to 120,000, although 160,000 would fit.
        Assert.False(pictures.KeepWithin(200_000, TimeSpan.Zero));
        Assert.False(pictures.KeepWithin(180_000, TimeSpan.FromMinutes(1)));
        Assert.True(pictures.KeepWithin(180_000, TimeSpan.Zero));
        Assert.Equal(3, pictures.Count);
        Assert.Equal((seen[0], seen[3], seen[4]), (Get(names[0]), Get(names[3]), Get(names[4])));

        SKImage? Get(string name) => pictures.Get(Pictures.Find(name)!, 1);
    }

    [Fact]
    public void A_picture_that_is_drawn_aside_is_seen_when_it_is_ready()
    {
        using ManualResetEventSlim gate = new();
        Pictures.Add("test/aside", 10, 10, canvas => gate.Wait(TimeSpan.FromMinutes(5)));
        using var host = TestHost.Start();
        PictureCache cache = new() { Waits = false };
        var sprite = Pictures.Find("test/aside")!;
        Assert.Null(cache.Get(sprite, 1));
        gate.Set();
        host.Until(() => cache.Get(sprite, 1) is not null, realTime: true);
    }

    [Fact]
    public void Until_a_picture_is_drawn_the_nearest_size_stands_there()
    {
        using ManualResetEventSlim gate = new(initialState: true);
        Pictures.Add("test/growing", 100, 100, canvas => gate.Wait(TimeSpan.FromMinutes(5)));
        using var host = TestHost.Start();
        PictureCache cache = new() { Waits = false };
        var sprite = Pictures.Find("test/growing")!;
        foreach (var scale in (float[])[0.25f, 0.5f, 1.5f, 3])
        {
            // Waits for each size in turn, because Get may return another one until it is drawn.
            // The widths are 25, 50, 150 and 300.
            host.Until(() => cache.Get(sprite, scale)?.Width == 100 * scale, realTime: true);
        }

        gate.Reset();
        // Scale 2 asks for a width of 200, held back by the gate. 150 is 50 away and 300 is 100
        // away, so 150 stands in.
        Assert.Equal(150, cache.Get(sprite, 2)!.Width);
        // The four sizes take 2,500, 10,000, 90,000 and 360,000 bytes, 462,500 in all. Releasing
        // the two smallest is not enough, so the largest has to go too, while 150 was just asked
        // for and stays.
        Assert.True(cache.KeepWithin(400_000, TimeSpan.Zero)); // what stands on the screen goes last
        Assert.Equal(150, cache.Get(sprite, 2)!.Width);
        gate.Set();
        host.Until(() => cache.Get(sprite, 2)?.Width == 200, realTime: true);
    }

    [Fact]
    public void A_picture_that_gets_ready_while_a_frame_is_painted_is_seen_whole_or_not_at_all()
    {
        Pictures.Add("test/late", 8, 640, canvas =>
        {
            Thread.Sleep(3);
            canvas.Clear(SKColors.Orange);
        });
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        var image = SceneObject.Ui("Image", new Image { Sprite = Pictures.Find("test/late") });
        ((RectTransform)image.Transform).SizeDelta = new(8, 640);
        Scene.Place(image, canvas.Transform);
        var lists = DrawCollector.CollectAll();
        using SKBitmap frame = new(16, 720);
        using var pixels = frame.PeekPixels();
        for (var i = 0; i < 30; i++)
        {
            // Each round needs an empty cache, or the picture would be there from the first frame
            // on.
            SkiaPainter painter = new(new() { Waits = false });
            do
            {
                painter.Paint(pixels, lists);
                // At one unit to a pixel the image runs from 40 to 680, so the fourteen samples
                // from 48 to 672 all lie on it. They must share one colour, black before the
                // picture is ready and orange after.
                Assert.Single(Enumerable.Range(1, 14).Select(band => frame.GetPixel(8, band * 48)).Distinct());
            }
            while (frame.GetPixel(8, 360) == SKColors.Black);
        }
    }

    [Fact]
    public void A_figure_is_seen_when_all_of_its_parts_are_drawn()
    {
        using ManualResetEventSlim gate = new();
        Pictures.Add("test/legs", 400, 400, canvas => canvas.Clear(SKColors.Orange));
        Pictures.Add("test/coat", 400, 400, canvas =>
        {
            gate.Wait(TimeSpan.FromMinutes(5));
            canvas.Clear(SKColors.Red);
        });
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D()));
        PuppetData data = new("figure", [new("hip", null, 0, 0)], [new("legs", "hip", "test/legs"), new("coat", "hip", "test/coat")], []);
        Scene.Place(new("Figure", new Puppet { Data = data }));
        var lists = DrawCollector.CollectAll();
        PictureCache pictures = new() { Waits = false };
        SkiaPainter painter = new(pictures);
        using SKBitmap frame = new(16, 16);
        using var pixels = frame.PeekPixels();
        // The coat cannot end before the gate opens. A frame that stays black with one picture
        // pending therefore shows that finished legs do not appear alone.
        host.Until(() => Paint() == SKColors.Black && pictures.Pending == 1, realTime: true);
        Assert.Equal(SKColors.Black, Paint());
        gate.Set();
        host.Until(() => Paint() == SKColors.Red, realTime: true);

        SKColor Paint()
        {
            painter.Paint(pixels, lists);
            return frame.GetPixel(8, 8);
        }
    }

    [Fact]
    public void A_ground_hides_what_lies_behind_it_before_it_is_drawn()
    {
        TaskCompletionSource drawn = new(); // a worker may begin to draw when the test is over
        Pictures.Add("test/slow", new(8, (_, _) => drawn.Task.Wait()));
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        var ground = SceneObject.Ui("Ground", new Ground { Sprite = Pictures.Find("test/slow") });
        ((RectTransform)ground.Transform).SizeDelta = new(8, 640);
        Scene.Place(ground, canvas.Transform);
        using SKBitmap frame = new(16, 720);
        using var pixels = frame.PeekPixels();
        new SkiaPainter(new() { Waits = false }).Paint(pixels, DrawCollector.CollectAll());
        Assert.InRange(frame.GetPixel(8, 360).Blue, 250, 255);
        drawn.SetResult();
    }

    [Fact]
    public void The_pictures_of_a_hidden_window_can_be_drawn_before_it_is_shown()
    {
        var drawn = 0;
        Pictures.Add("test/soon", new(4, (_, _) => drawn++));
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D()));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        var window = SceneObject.Ui("Window", new Image { Sprite = Pictures.Find("test/soon") });
        window.SetActive(false);
        Scene.Place(window, canvas.Transform);
        PictureCache cache = new();
        Recorder recorder = new();
        Canvas.Prepare(window, recorder);
        // Preparing the recorded list fills the cache that the snapshot below uses. With two
        // caches the picture would be drawn twice.
        new SkiaPainter(cache).Prepare(Screen.Size, recorder.List!);
        window.SetActive(true);
        new OffscreenPainter(cache).Snapshot(Screen.Size).Dispose();
        Assert.Equal(1, drawn);
    }

    private sealed class Ground : Image
    {
        /// <summary>
        /// Emits the sprite with a blue that stands in until it is drawn, which is what the test
        /// looks for. Needs a Sprite to be set.
        /// </summary>
        public override void Emit(DrawContext context) =>
            context.Add(new SpriteContent(Sprite!, Rect.Rect) { Until = new(0, 0, 1) }, Colour, Parameters, Blend);
    }

    private sealed class Recorder : IPainter
    {
        public bool ShowsFrames => false;

        public DrawList? List { get; private set; }

        public void Paint(IReadOnlyList<DrawList> lists)
        {
        }

        /// <summary>
        /// Keeps the list for the test, which hands it to a real painter. List stays null if nobody
        /// calls this.
        /// </summary>
        public bool Prepare(DrawList list)
        {
            List = list;
            return true;
        }
    }
}
