namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

/// <summary>
/// How large a picture is needed: screen pixels for each of its own pixels and for a canvas unit, and the size of its rectangle.
/// </summary>
internal readonly record struct PictureNeed(float Scale, float Unit, Vector2 Area);

/// <summary>Pictures as ready images: each is drawn once for each size in which it is needed, and may be kept on disk.</summary>
public sealed class PictureCache
{
    private const int Oversampling = 2;

    private static readonly float[] Steps = [0.25f, 0.5f, 0.75f, 1, 1.5f, 2, 3, 4];

    /// <summary>
    /// Pictures of whole places are drawn one at a time, since each takes much memory. What is on the screen comes before what is drawn
    /// ahead.
    /// </summary>
    private static readonly Turnstile Places = new();

    private readonly ConcurrentDictionary<Key, Entry> _images = new();

    /// <summary>Pictures with pixels of their own go with their sprite.</summary>
    private readonly ConditionalWeakTable<Sprite, ConcurrentDictionary<ColourShift, Lazy<SKImage?>>> _ownImages = [];

    private long? _frameAt;

    static PictureCache()
    {
        SKGraphics.Init(); // without it, nothing is painted with the processor's wide registers
        Assets.AddSource(Pictures.Find);
    }

    public int Count => _images.Count;

    /// <summary>Whether a frame waits for a picture that is not drawn yet. Otherwise it is drawn aside and seen when it is ready.</summary>
    public bool Waits { get; set; } = true;

    /// <summary>Where slow pictures are kept between starts.</summary>
    public PictureStore? Store { get; set; }

    /// <summary>How many pictures are still being drawn.</summary>
    public int Pending => _images.Values.Count(entry => !entry.IsReady);

    /// <param name="sprite">The picture.</param>
    /// <param name="scale">How many screen pixels one of its own takes.</param>
    /// <param name="shift">A change of its colours, made once and kept.</param>
    public SKImage? Get(Sprite sprite, float scale, ColourShift? shift = null) => Find(sprite, new(scale, 1, sprite.Size), shift);

    internal SKImage? Find(Sprite sprite, PictureNeed need, ColourShift? shift)
    {
        if (sprite.Pixels is not null)
        {
            return FindOwn(sprite, shift);
        }

        if (Pictures.RecipeOf(sprite.Name) is not { } recipe)
        {
            Debug.WarnOnce($"There is no picture {sprite.Name}.");
            return null;
        }

        var key = KeyOf(sprite.Name, recipe, need, shift);
        var entry = _images.GetValueOrDefault(key) ?? Add(key, recipe);
        entry.UsedAt = Stopwatch.GetTimestamp();
        if (Waits || entry.IsReady)
        {
            return entry.Image;
        }

        entry.Begin();
        return FindNearest(key) ?? (recipe.Until is { } other ? FindNearest(key with { Name = other }) : null);
    }

    /// <summary>Pictures count as unseen by the time of this frame: however long it stands on the screen, what it shows is seen.</summary>
    public void BeginFrame() => _frameAt = Stopwatch.GetTimestamp();

    /// <summary>Releases pictures that have not been seen for this time. They are drawn or read again when they are needed.</summary>
    public void ReleaseUnused(TimeSpan since)
    {
        foreach (var (key, entry) in _images.Where(known => known.Value.IsReady && IsUnseen(known.Value, since)))
        {
            _images.TryRemove(new(key, entry));
        }
    }

    /// <summary>
    /// When all pictures take more bytes than this, releases those that have not been seen for longest. True when any was released.
    /// </summary>
    public bool KeepWithin(long bytes, TimeSpan unseen)
    {
        var known = _images.Where(known => known.Value.IsReady).ToArray();
        var size = known.Sum(known => known.Value.Size);
        var gone = false;
        if (size <= bytes)
        {
            return false;
        }

        foreach (var (key, entry) in known.Where(known => IsUnseen(known.Value, unseen))
            .OrderBy(known => known.Value.UsedAt))
        {
            if (size <= bytes * 3 / 4)
            {
                break; // leaves room, so that not every new picture releases another one
            }

            size -= entry.Size;
            gone |= _images.TryRemove(new(key, entry));
        }

        return gone;
    }

    private bool IsUnseen(Entry entry, TimeSpan since) =>
        Stopwatch.GetElapsedTime(entry.UsedAt, _frameAt ?? Stopwatch.GetTimestamp()) > since;

    private SKImage? FindOwn(Sprite sprite, ColourShift? shift) =>
        _ownImages.GetValue(sprite, _ => new()).GetOrAdd(shift ?? ColourShift.None, _ => new(() => Make(sprite, shift))).Value;

    private Entry Add(Key key, PictureRecipe recipe) => _images.GetOrAdd(key, _ => new(() => Load(key, recipe)));

    private static Key KeyOf(string name, PictureRecipe recipe, PictureNeed need, ColourShift? shift)
    {
        if (recipe.IsFinished)
        {
            return new(
                name, Math.Min(recipe.MaxScale, Steps.FirstOrDefault(step => step >= need.Scale * 0.98f, Steps[^1])),
                recipe.Width, recipe.Height, shift);
        }

        // Sizes come in steps, so that a part that swells and shrinks a little keeps its picture.
        var step = Steps.FirstOrDefault(step => step * need.Unit >= need.Scale * 0.9f, Steps[^1]);
        if (recipe.DrawIn is null)
        {
            return new(name, Math.Min(recipe.MaxScale, step * need.Unit), recipe.Width, recipe.Height, shift);
        }

        // Areas count in steps of two units, so that a part that grows by one keeps its picture.
        return new(
            name, Math.Min(recipe.MaxScale, step * need.Unit), MathF.Ceiling(need.Area.X / 2) * 2,
            MathF.Ceiling(need.Area.Y / 2) * 2, shift);
    }

    /// <summary>Null when the recipe fails, so that the rest of the screen is still painted.</summary>
    private SKImage? Load(Key key, PictureRecipe recipe)
    {
        SKImage? image = null;
        Guard.Run($"The picture {key.Name}", () => image = FindOrDraw(key, recipe));
        return image;
    }

    private SKImage FindOrDraw(Key key, PictureRecipe recipe)
    {
        if (Store?.Find(key.ToString()) is { } kept)
        {
            return kept;
        }

        var watch = Stopwatch.StartNew();
        var image = recipe.IsFinished ? DrawPlace(key, recipe) : Draw(key, recipe);
        image = key.Shift is { } shift ? Recolour(image, shift) : image;
        if (watch.ElapsedMilliseconds >= PictureStore.WorthKeeping)
        {
            Store?.Keep(key.ToString(), image);
        }

        return image;
    }

    /// <summary>A place takes as long to draw small as large, so small ones are made from the large one.</summary>
    private SKImage DrawPlace(Key key, PictureRecipe recipe)
    {
        if (key.Scale < 1)
        {
            var whole = key with { Scale = 1, Shift = null };
            return Shrink(_images.GetOrAdd(whole, _ => new(() => Load(whole, recipe))).Image!, InfoOf(key.Width, key.Height, key.Scale));
        }

        return Places.Pass(
            () => _images.Where(known => known.Key.Name == key.Name).Select(known => known.Value.UsedAt).DefaultIfEmpty().Max(),
            () => Draw(key, recipe));
    }

    /// <summary>Until a picture is drawn, the one that is nearest in size is shown, and counts as seen.</summary>
    private SKImage? FindNearest(Key key)
    {
        var nearest = _images.Where(other => other.Key.Name == key.Name && other.Key.Shift == key.Shift && other.Value.IsReady)
            .OrderBy(other => Vector2.Distance(other.Key.Size, key.Size))
            .FirstOrDefault().Value;
        nearest?.UsedAt = Stopwatch.GetTimestamp();
        return nearest?.Image;
    }

    private static SKImageInfo InfoOf(float width, float height, float scale) =>
        new(Math.Max(1, (int)MathF.Round(width * scale)), Math.Max(1, (int)MathF.Round(height * scale)));

    private static SKImage Shrink(SKImage large, SKImageInfo info)
    {
        using var small = SKSurface.Create(info);
        small.Canvas.DrawImage(large, info.Rect, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return small.Snapshot();
    }

    /// <summary>Drawn larger and scaled down: the edges of clipped shading come out as soft as all others.</summary>
    private static SKImage Draw(Key key, PictureRecipe recipe)
    {
        var bleed = recipe.Bleed;
        var width = key.Width + bleed.Left + bleed.Right;
        var height = key.Height + bleed.Top + bleed.Bottom;
        var info = InfoOf(width, height, key.Scale);
        var over = recipe.IsFinished ? 1 : Oversampling;
        using var large = SKSurface.Create(info.WithSize(info.Width * over, info.Height * over));
        large.Canvas.Scale(info.Width * over / width, info.Height * over / height);
        large.Canvas.Translate(bleed.Left, bleed.Top);
        if (recipe.DrawIn is { } drawIn)
        {
            drawIn(large.Canvas, new(0, 0, key.Width, key.Height));
        }
        else
        {
            recipe.Draw(large.Canvas);
        }

        var drawn = large.Snapshot();
        if (over == 1)
        {
            return drawn;
        }

        using (drawn)
        {
            return Shrink(drawn, info);
        }
    }

    private SKImage? Make(Sprite sprite, ColourShift? shift)
    {
        var image = FromPixels(sprite, sprite.Pixels!);
        return image is not null && shift is not null ? Recolour(image, shift) : image;
    }

    private static SKImage? FromPixels(Sprite sprite, PixelData pixels)
    {
        if (pixels.Encoded is { } encoded)
        {
            return SKImage.FromEncodedData(encoded);
        }

        var info = new SKImageInfo((int)sprite.Width, (int)sprite.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        return SKImage.FromPixelCopy(info, pixels.Rgba!);
    }

    private static SKImage Recolour(SKImage image, ColourShift shift)
    {
        using var bitmap = SKBitmap.FromImage(image);
        new SKColor((byte)(shift.Target.R * 255), (byte)(shift.Target.G * 255), (byte)(shift.Target.B * 255))
            .ToHsv(out var target, out _, out _);
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                var pixel = bitmap.GetPixel(x, y);
                pixel.ToHsv(out var h, out var s, out var v);
                var distance = Math.Abs(((h - target + 540) % 360) - 180) / 360;
                if (pixel.Alpha > 0 && distance <= shift.Range)
                {
                    bitmap.SetPixel(x, y, SKColor.FromHsv(
                        (h + (shift.Hue * 360) + 360) % 360,
                        Math.Clamp(s * (1 + shift.Saturation), 0, 100),
                        Math.Clamp(v * (1 + shift.Value), 0, 100),
                        pixel.Alpha));
                }
            }
        }

        return SKImage.FromBitmap(bitmap);
    }

    private sealed record Key(string Name, float Scale, float Width, float Height, ColourShift? Shift)
    {
        /// <summary>In pixels.</summary>
        public Vector2 Size => new Vector2(Width, Height) * Scale;
    }

    private sealed class Entry(Func<SKImage?> load)
    {
        private readonly Lazy<SKImage?> _image = new(load);
        private int _begun;

        public long UsedAt { get; set; }

        public bool IsReady => _image.IsValueCreated;

        public SKImage? Image => _image.Value;

        public long Size => Image?.Info.BytesSize64 ?? 0;

        public void Begin()
        {
            if (Interlocked.Exchange(ref _begun, 1) == 0)
            {
                Workers.Run(() => Image).Forget("a picture");
            }
        }
    }
}
