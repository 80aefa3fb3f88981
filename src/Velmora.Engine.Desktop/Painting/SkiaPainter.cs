/*
 * Paints the items of draw lists with Skia, either in bands of rows shared out among threads or in
 * one go on a given canvas. Both public Paint methods begin a frame in the picture cache, call
 * Enter, then walk each list and keep clips, mask layers and fade layers on the canvas stack.
 * AreasOf tells beforehand which pixels an item can touch, so a band passes over what lies outside
 * it. ShapeOf settles which picture a sprite needs and how it is laid down, and both IsDrawn,
 * which asks ahead, and DrawSprite go by it.
 */
namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

/// <summary>Turns draw lists into calls on a canvas, wherever that canvas lies.</summary>
public sealed class SkiaPainter(PictureCache pictures)
{
    private static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear);

    /// <summary>
    /// For pictures shown at less than half of their size. Between two sizes it takes the nearer one: to mix them
    /// takes ten times as long without a graphics card.
    /// </summary>
    private static readonly SKSamplingOptions SmallSampling = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private static readonly Rect Whole = new(0, 0, 1, 1);

    /// <summary>How many rows are painted at a time where there is no graphics card.</summary>
    private const int BandHeight = 60;

    /// <summary>The band between two colours of letters is sharp, like a reflection in metal.</summary>
    private static readonly float[] GradientPlaces = [0.4f, 0.75f];

    /// <summary>
    /// Held weakly by layout, so the blobs go when nothing else holds the layout, although they
    /// point back to it.
    /// </summary>
    private readonly ConditionalWeakTable<TextLayout, TextBlobs> _texts = [];

    /// <summary>
    /// Finding the seen part reads through the rows of an image, so the result is kept as long as
    /// the image lives. Bands may ask at the same time: the work can then be done twice, but one
    /// result is kept for all.
    /// </summary>
    private readonly ConditionalWeakTable<SKImage, SeenPart> _seen = [];

    /// <summary>
    /// The pictures of the current frame. All bands show the same ones, also when another picture becomes ready meanwhile.
    /// </summary>
    private ConcurrentDictionary<(Sprite Sprite, PictureNeed Need, ColourShift? Shift), SKImage?>? _found;

    /// <summary>Straight into memory. Every core takes a band of the picture, and the next one when it is done.</summary>
    public void Paint(SKPixmap pixels, IReadOnlyList<DrawList> lists)
    {
        pictures.BeginFrame();
        Vector2 size = new(pixels.Width, pixels.Height);
        var areas = lists.Select(list => AreasOf(list, size)).ToArray();
        Enter(size, lists);
        _found = new();
        // Rounded up, so that a rest of rows gets a band too: 1090 rows make (1090 + 59) / 60 = 19
        // bands, the last with 10 rows.
        SharedWork.Do((pixels.Height + BandHeight - 1) / BandHeight, band =>
        {
            var top = band * BandHeight;
            // The surface lies over the band's own rows in the target's memory, with the row
            // length of the whole picture. So nothing is copied, no two bands write the same row,
            // and each thread has a canvas to itself.
            using var surface = SKSurface.Create(
                pixels.Info.WithSize(pixels.Width, Math.Min(BandHeight, pixels.Height - top)), pixels.GetPixels(0, top), pixels.RowBytes);
            surface.Canvas.Clear(SKColors.Black);
            for (var i = 0; i < lists.Count; i++)
            {
                Paint(surface.Canvas, size, lists[i], areas[i], top, BandHeight);
            }
        });
        _found = null;
    }

    public void Paint(SKCanvas canvas, Vector2 size, IReadOnlyList<DrawList> lists)
    {
        pictures.BeginFrame();
        // Items set their matrix outright, so one that the caller had put on the canvas could not
        // last anyway. A clip of the caller stays in force.
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        Enter(size, lists);
        foreach (var list in lists)
        {
            Paint(canvas, size, list, AreasOf(list, size), 0, size.Y);
        }
    }

    /// <summary>A still of what one camera sees.</summary>
    public Sprite Capture(DrawList list, Vector2 size)
    {
        // Parts of a pixel are cut off here, while the layout still goes by the full size. The
        // still counts as a frame of its own, because Paint begins one.
        using var surface = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888));
        Paint(surface.Canvas, size, [list]);
        using var pixels = surface.PeekPixels();
        return Sprite.FromPixels("still", pixels.Width, pixels.Height, pixels.GetPixelSpan().ToArray());
    }

    /// <summary>
    /// From world to pixels: the camera's centre goes to the origin, is scaled with y turned
    /// downwards, then moves to the middle of the viewport. With 1080 rows, a full viewport and an
    /// OrthographicSize of 5, a unit is 1080 / 10 = 108 pixels, and a point one unit above the
    /// centre lands in row 540 - 108 = 432, less the band's top.
    /// </summary>
    private static Matrix3x2 ScreenOf(DrawList list, Vector2 size, float top)
    {
        var view = list.ViewportRect;
        var width = view.Width * size.X;
        var height = view.Height * size.Y;
        var scale = height / (2 * list.OrthographicSize);
        return Matrix3x2.CreateTranslation(-list.Center)
            * Matrix3x2.CreateScale(scale, -scale)
            * Matrix3x2.CreateTranslation((view.X * size.X) + (width / 2), ((1 - view.Y) * size.Y) - (height / 2) - top);
    }

    /// <param name="canvas">Some rows of the picture, or all of them.</param>
    /// <param name="size">That of the whole picture.</param>
    /// <param name="list">What the camera sees.</param>
    /// <param name="areas">What each item touches, in the whole picture.</param>
    /// <param name="top">The first row.</param>
    /// <param name="height">How many rows there are.</param>
    private void Paint(SKCanvas canvas, Vector2 size, DrawList list, SKRect[] areas, int top, float height)
    {
        var view = list.ViewportRect;
        var unit = UnitOf(view.Height * size.Y);
        var screen = ScreenOf(list, size, top);
        canvas.Save();
        // The viewport counts y from the bottom and the canvas from the top: with Y = 0 and Height
        // = 0.5, 1080 rows give 540 to 1080.
        canvas.ClipRect(new(
            view.X * size.X, ((1 - view.Y - view.Height) * size.Y) - top, (view.X + view.Width) * size.X, ((1 - view.Y) * size.Y) - top));
        Clip? clip = null;
        var masks = new Stack<DrawItem>();
        // This second Save holds nothing but the clip. Restoring it brings back the bare viewport
        // or, inside a layer, the state just after the layer was opened.
        canvas.Save();
        for (var i = 0; i < list.Items.Count; i++)
        {
            var item = list.Items[i];
            // The start and the end of a layer must be passed over together, or the saves no
            // longer match. Masks count as touching everything, and a fade's end has the area of
            // its start; both ends also need the same Entrance.
            if (areas[i].Bottom < top || areas[i].Top > top + height || (item.Entrance is { IsOver: false } && !pictures.Waits))
            {
                continue;
            }

            // Clips are compared by reference, so a run of items with the same clip sets it once.
            // Closing a layer brings back the clip its start had, so an end item has to carry the
            // same Clip as its start.
            if (!ReferenceEquals(clip, item.Clip))
            {
                clip = item.Clip;
                canvas.Restore();
                canvas.Save();
                Apply(canvas, clip, screen);
            }

            canvas.Save();
            canvas.SetMatrix(ToSkia(item.Matrix * screen));
            switch (item.Content)
            {
                case MaskContent mask:
                    // Three saves are now open for the mask: the item's own, the layer that
                    // gathers the content, and an inner one that a change of clip may restore
                    // without closing the layer.
                    canvas.SaveLayer(ToSkia(mask.Area), null);
                    canvas.Save();
                    masks.Push(item);
                    continue;
                case MaskEndContent:
                    // The first Restore undoes the Save of the end item itself, the second the
                    // mask's inner one. CloseMask takes the remaining two.
                    canvas.Restore();
                    canvas.Restore();
                    CloseMask(canvas, masks.Pop(), screen, unit);
                    continue;
                case FadeContent:
                    // The area is already in pixels, so it must not go through the item's matrix.
                    // The layer is faded as a whole when it closes, so overlapping items inside do
                    // not shine through each other.
                    canvas.ResetMatrix();
                    using (SKPaint paint = new() { Color = ToSkia(item.Colour) })
                    {
                        canvas.SaveLayer(SKRect.Create(areas[i].Left, areas[i].Top - top, areas[i].Width, areas[i].Height), paint);
                    }

                    canvas.Save();
                    continue;
                case FadeEndContent:
                    // Four, from the inside out: the end item's Save, the inner Save of the fade,
                    // its layer, and the Save of the fade item.
                    canvas.Restore();
                    canvas.Restore();
                    canvas.Restore();
                    canvas.Restore();
                    continue;
                default:
                    Paint(canvas, item, unit);
                    canvas.Restore();
                    continue;
            }
        }

        canvas.Restore();
        canvas.Restore();
    }

    /// <summary>Asks for the pictures of a list without drawing them. True when all of them are there.</summary>
    public bool Prepare(Vector2 size, DrawList list) => list.Items.Count(item => !IsDrawn(size, list, item)) == 0;

    /// <summary>Lets figures in whose parts are all drawn, and asks for the missing ones.</summary>
    private void Enter(Vector2 size, IReadOnlyList<DrawList> lists)
    {
        // When the cache waits for its pictures, Paint holds no item back for its entrance, so
        // there is nothing to decide.
        if (pictures.Waits)
        {
            return;
        }

        foreach (var list in lists)
        {
            foreach (var parts in list.Items.Where(item => item.Entrance is { IsOver: false }).GroupBy(item => item.Entrance!))
            {
                // Counting goes through all the parts, where a test that stops at the first
                // missing one would leave the others unasked. The same holds for Prepare.
                parts.Key.Go(isDrawn: parts.Count(part => !IsDrawn(size, list, part)) == 0);
            }
        }
    }

    /// <summary>
    /// The scale is worked out as DrawSprite later reads it from the canvas, so both ask for the
    /// same size: an item scaled by 2 both ways has the determinant 4, its root is 2, and at 108
    /// pixels per unit that makes 216. Content other than a sprite counts as drawn, also a mask or
    /// a text with pictures in it.
    /// </summary>
    private bool IsDrawn(Vector2 size, DrawList list, DrawItem item)
    {
        var height = list.ViewportRect.Height * size.Y;
        var pixels = MathF.Sqrt(Math.Abs(item.Matrix.GetDeterminant())) * height / (2 * list.OrthographicSize);
        return item.Content is not SpriteContent content
            || pictures.Find(content.Sprite, ShapeOf(content).NeedAt(pixels, UnitOf(height)), content.Shift) is not null;
    }

    /// <summary>
    /// Goes in steps of 80 rows, so that a small change of height does not ask for new pictures:
    /// 1041 to 1120 rows all give 14 / 8 = 1.75. The least is 1 / 8.
    /// </summary>
    private static float UnitOf(float height) => Math.Max(1, MathF.Ceiling(height / 80)) / 8;

    /// <summary>
    /// Outer clips come first, and each one narrows what is left. The canvas keeps the clip in
    /// pixels, so it stays in place when the matrix changes; the matrix left behind here is
    /// replaced before the item is drawn.
    /// </summary>
    private static void Apply(SKCanvas canvas, Clip? clip, Matrix3x2 screen)
    {
        if (clip is null)
        {
            return;
        }

        Apply(canvas, clip.Outer, screen);
        canvas.SetMatrix(ToSkia(clip.Matrix * screen));
        canvas.ClipRect(ToSkia(clip.Area), SKClipOperation.Intersect, antialias: false);
    }

    /// <summary>
    /// The mask goes into a layer of its own, which is laid over the content with DstIn: content
    /// keeps its opacity times that of the mask. Drawn directly, the mask would leave content
    /// untouched where its picture does not reach. The three restores close the mask's layer, the
    /// content's layer and the Save of the mask item.
    /// </summary>
    private void CloseMask(SKCanvas canvas, DrawItem item, Matrix3x2 screen, float unit)
    {
        var mask = (MaskContent)item.Content;
        using var paint = new SKPaint { BlendMode = SKBlendMode.DstIn };
        canvas.SetMatrix(ToSkia(item.Matrix * screen));
        canvas.SaveLayer(ToSkia(mask.Area), paint);
        DrawSprite(canvas, new(mask.Mask, mask.Area), new SKPaint(), unit);
        canvas.Restore();
        canvas.Restore();
        canvas.Restore();
    }

    private void Paint(SKCanvas canvas, DrawItem item, float unit)
    {
        // DrawText multiplies the item's colour into each of its colours, so the paint must not
        // tint the text a second time.
        using var paint = PaintOf(item.Content is TextContent ? item with { Colour = Colour.White } : item);
        switch (item.Content)
        {
            case SpriteContent sprite:
                DrawSprite(canvas, sprite, paint, unit);
                break;
            case RectContent rect:
                canvas.DrawRoundRect(ToSkia(rect.Area), rect.Radius, rect.Radius, paint);
                break;
            case TextContent text:
                DrawText(canvas, text, item.Colour, paint, unit);
                break;
        }
    }

    /// <summary>
    /// The paint itself carries only the opacity, and the tint is a colour filter, since an image
    /// takes no red, green or blue from its paint. The caller has to dispose of the paint.
    /// </summary>
    private static SKPaint PaintOf(DrawItem item)
    {
        var colour = item.Colour;
        var parameters = item.Parameters;
        var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White.WithAlpha((byte)Math.Clamp(colour.A * 255, 0, 255)),
            BlendMode = item.Blend == Blend.Add ? SKBlendMode.Plus : SKBlendMode.SrcOver,
        };
        var light = parameters?.ColourOf("_Color", Colour.White) ?? Colour.White;
        var dark = parameters?.ColourOf("_Black", Colour.Black) ?? Colour.Black;
        var phase = parameters?.NumberOf("_FillPhase", 0) ?? 0;
        var fill = parameters?.ColourOf("_FillColor", Colour.White) ?? Colour.White;
        light *= colour;
        if (phase > 0 || dark != Colour.Black)
        {
            // out = in * (light - dark) + dark, then so far towards the fill
            var rest = 1 - phase;
            // For red with light 0.8, dark 0.2, fill 1 and phase 0.5, the factor is 0.6 * 0.5 =
            // 0.3 and the offset 0.1 + 0.5 = 0.6. So white becomes 0.9, halfway from 0.8 to the
            // fill, and black 0.6, halfway from 0.2. The last row leaves the opacity alone.
            paint.ColorFilter = SKColorFilter.CreateColorMatrix(
            [
                (light.R - dark.R) * rest, 0, 0, 0, (dark.R * rest) + (fill.R * phase),
                0, (light.G - dark.G) * rest, 0, 0, (dark.G * rest) + (fill.G * phase),
                0, 0, (light.B - dark.B) * rest, 0, (dark.B * rest) + (fill.B * phase),
                0, 0, 0, 1, 0,
            ]);
        }
        else if (light.R < 1 || light.G < 1 || light.B < 1)
        {
            // ToSkia cuts channels above one, so this way can only darken. The alpha of one keeps
            // the opacity from being applied twice.
            paint.ColorFilter = SKColorFilter.CreateBlendMode(ToSkia(light with { A = 1 }), SKBlendMode.Modulate);
        }

        if (parameters?.NumberOf("_Size", 0) is > 0 and var blur)
        {
            paint.ImageFilter = SKImageFilter.CreateBlur(blur, blur);
        }

        return paint;
    }

    /// <summary>
    /// Leaves the canvas flipped, and perhaps clipped and scaled, so the caller has to save before
    /// and restore after. The paint is changed as well.
    /// </summary>
    private void DrawSprite(SKCanvas canvas, SpriteContent content, SKPaint paint, float unit)
    {
        var sprite = content.Sprite;
        var area = content.Area;
        var matrix = canvas.TotalMatrix;
        // The root of the determinant is the number of pixels in one unit, also when the item is
        // turned.
        var pixels = MathF.Sqrt(Math.Abs((matrix.ScaleX * matrix.ScaleY) - (matrix.SkewX * matrix.SkewY)));
        var shape = ShapeOf(content);
        var recipe = shape.Recipe;
        var mode = shape.Mode;
        var stretch = shape.Stretch;
        if (Find(sprite, shape.NeedAt(pixels, unit), content.Shift) is not { } image)
        {
            if (content.Until is { } colour)
            {
                // Until the picture is there, a glow fills its place. The radius is half the
                // diagonal, so the darker colour is reached just in the corners: an area of 6 by 8
                // gives 5.
                using var glow = SKShader.CreateRadialGradient(
                    new(area.Center.X, area.Center.Y), area.Size.Length() / 2,
                    [ToSkia(colour), ToSkia(colour * new Colour(0.3f, 0.3f, 0.3f))], SKShaderTileMode.Clamp);
                using var ground = new SKPaint { Shader = glow, Color = SKColors.White.WithAlpha(paint.Color.Alpha), IsDither = true };
                canvas.DrawRect(ToSkia(area), ground);
            }

            return;
        }

        // Smooth edges would show seams between upright pictures that join each other, and pictures that fade out
        // before their rim need none.
        var seen = _seen.GetValue(image, SeenPart.Find);
        var isUpright = matrix.SkewX == 0 && matrix.SkewY == 0;
        paint.IsAntialias = !isUpright && seen.ReachesRim;

        // Pictures are drawn with down as down.
        canvas.Scale(1, -1);
        // With y turned, an area from 2 up to 5 becomes -5 to -2, so the top stays the smaller
        // number.
        var target = new SKRect(area.X, -area.Top, area.Right, -area.Y);
        // The picture holds more than the sprite's area. The target grows by the same margins,
        // which keeps the sprite itself in its place.
        if (recipe?.Bleed is { } bleed)
        {
            target = new(
                target.Left - (bleed.Left * stretch.X), target.Top - (bleed.Top * stretch.Y),
                target.Right + (bleed.Right * stretch.X), target.Bottom + (bleed.Bottom * stretch.Y));
        }

        // The share is measured on the target with its bleed.
        if (mode == SpriteMode.Filled && content.Fill < 1)
        {
            canvas.ClipPath(FillShape(content, target));
        }

        var w = image.Width;
        var h = image.Height;
        switch (mode)
        {
            case SpriteMode.Sliced:
                DrawSliced(canvas, image, sprite, target, paint);
                break;
            case SpriteMode.Simple when content.Mode == SpriteMode.Sliced && Math.Abs((target.Width * h / (target.Height * w)) - 1) > 0.02f:
                // The same board in another shape stands in until this one is drawn: its corners stay as they are.
                var corner = Math.Min(w, h) / 3;
                // Now one unit is one pixel on the screen, so the corners keep the size they have
                // in the image. The target is multiplied by the same number to stay where it was.
                // An image of 300 by 120 has corners of 40 pixels.
                canvas.Scale(1 / pixels);
                canvas.DrawImageNinePatch(
                    image, new(corner, corner, w - corner, h - corner),
                    new(target.Left * pixels, target.Top * pixels, target.Right * pixels, target.Bottom * pixels), paint);
                break;
            case SpriteMode.Tiled:
                // A tile's size comes from the sprite and not from the image, which may be finer:
                // 64 sprite pixels of length 0.01 make a tile of 0.64, and an image 128 wide is
                // scaled by 0.005 to fit. The first tile starts at the target's top left.
                var tile = sprite.Size * content.PixelLength;
                using (var shader = image.ToShader(
                    SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, Sampling,
                    SKMatrix.CreateScale(tile.X / w, tile.Y / h).PostConcat(SKMatrix.CreateTranslation(target.Left, target.Top))))
                {
                    paint.Shader = shader;
                    canvas.DrawRect(target, paint);
                }

                break;
            default:
                var part = content.Part;
                // Screen pixels for each pixel of the image: a target of 2 units at 108 pixels
                // each, from an image 540 wide, gives 216 / 540 = 0.4, which is under half and
                // takes SmallSampling.
                var across = target.Width * Math.Abs(matrix.ScaleX) / (part.Width * w);
                var down = target.Height * Math.Abs(matrix.ScaleY) / (part.Height * h);
                var sampling = across < 0.5f ? SmallSampling : Sampling;
                // The whole picture may be off by less than one pixel. An image 200 wide on 200.6
                // pixels has across = 1.003, and dividing by it makes the target exactly 200 wide,
                // with the left edge kept. Without that, copying without a filter would double or
                // drop a column.
                if (isUpright && Math.Abs(across - 1) * w < 1 && Math.Abs(down - 1) * h < 1)
                {
                    // An image of exactly this size is copied pixel by pixel: crisper, and twice as fast without a graphics card.
                    sampling = SKSamplingOptions.Default;
                    target.Size = new(target.Width / across, target.Height / down);
                }

                // Part counts from the bottom and image rows from the top: the upper half, from
                // 0.5 to 1, is rows 0 to h / 2.
                var from = new SKRect(part.X * w, (1 - part.Top) * h, part.Right * w, (1 - part.Y) * h);
                // Cut takes its source from the bounds of the whole image, so it would be wrong
                // for a smaller part.
                if (part == Whole)
                {
                    (from, target) = seen.Cut(from, target);
                }

                canvas.DrawImage(image, from, target, sampling, paint);
                break;
        }
    }

    /// <summary>
    /// A missing picture is remembered as null too, so it stays missing for all bands until the
    /// next frame. Bands that ask at once may both call the cache, but all get the one result that
    /// was stored.
    /// </summary>
    private SKImage? Find(Sprite sprite, PictureNeed need, ColourShift? shift) => _found is null
        ? pictures.Find(sprite, need, shift)
        : _found.GetOrAdd(
            (sprite, need, shift), static (wanted, pictures) => pictures.Find(wanted.Sprite, wanted.Need, wanted.Shift), pictures);

    /// <summary>
    /// A picture whose recipe has DrawIn is made for the area it fills, so slices and tiles become
    /// Simple and only Filled stays. Stretch is the length of a sprite pixel: a sprite of 100 by 50
    /// in an area of 2 by 1 gives 0.02.
    /// </summary>
    private static SpriteShape ShapeOf(SpriteContent content)
    {
        var sprite = content.Sprite;
        var area = content.Area;
        var recipe = sprite.Pixels is null ? Pictures.RecipeOf(sprite.Name) : null;
        var mode = recipe?.DrawIn is null ? content.Mode : content.Mode == SpriteMode.Filled ? SpriteMode.Filled : SpriteMode.Simple;
        var stretch = mode == SpriteMode.Tiled ? new(content.PixelLength)
            : mode == SpriteMode.Sliced || recipe?.DrawIn is not null ? Vector2.One
            : new(area.Width / sprite.Width, area.Height / sprite.Height);
        return new(recipe, mode, stretch, area.Size);
    }

    private static void DrawSliced(SKCanvas canvas, SKImage image, Sprite sprite, SKRect target, SKPaint paint)
    {
        var sx = image.Width / sprite.Width;
        var sy = image.Height / sprite.Height;
        var b = sprite.Border;
        // Borders that do not fit shrink by one factor on both axes, which keeps the shape of the
        // corners: 20 + 20 in a target 30 wide gives 0.75, so 15 each and no middle. The 1 guards
        // against dividing by zero without borders.
        var shrink = Math.Min(1, Math.Min(target.Width / Math.Max(1, b.Left + b.Right), target.Height / Math.Max(1, b.Top + b.Bottom)));
        float[] fromX = [0, b.Left * sx, image.Width - (b.Right * sx), image.Width];
        float[] fromY = [0, b.Top * sy, image.Height - (b.Bottom * sy), image.Height];
        float[] toX = [target.Left, target.Left + (b.Left * shrink), target.Right - (b.Right * shrink), target.Right];
        float[] toY = [target.Top, target.Top + (b.Top * shrink), target.Bottom - (b.Bottom * shrink), target.Bottom];
        paint.IsAntialias = false; // no seams between the slices
        for (var x = 0; x < 3; x++)
        {
            for (var y = 0; y < 3; y++)
            {
                // Slices without width or height are left out, such as the middle when the borders
                // take all the room.
                if (toX[x + 1] > toX[x] && toY[y + 1] > toY[y])
                {
                    canvas.DrawImage(
                        image, new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]),
                        new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]), Sampling, paint);
                }
            }
        }
    }

    /// <summary>What each item of a picture of this size touches. A layer touches what lies in it.</summary>
    private static SKRect[] AreasOf(DrawList list, Vector2 size)
    {
        var screen = ScreenOf(list, size, 0);
        SKRect whole = new(0, 0, size.X, size.Y);
        var areas = new SKRect[list.Items.Count];
        Stack<int> layers = new();
        for (var i = 0; i < areas.Length; i++)
        {
            var item = list.Items[i];
            if (item.Content is FadeContent)
            {
                layers.Push(i);
                continue;
            }

            // The end of a fade takes the area gathered by its start, then hands it on to the
            // layer around it, so nested fades grow from the inside out.
            var start = item.Content is FadeEndContent ? layers.Pop() : i;
            areas[i] = start == i ? AreaOf(item, item.Matrix * screen, whole) : areas[start];
            if (layers.TryPeek(out var layer))
            {
                // An area that is still empty is replaced, since a union would stretch it to the
                // corner at 0, 0.
                areas[layer] = areas[layer].IsEmpty ? areas[i] : SKRect.Union(areas[layer], areas[i]);
            }
        }

        return areas;
    }

    /// <summary>
    /// What an item touches, with all that reaches beyond its area. Blurred, masked or turned items may touch everything.
    /// </summary>
    private static SKRect AreaOf(DrawItem item, Matrix3x2 matrix, SKRect whole)
    {
        if (item.Content is MaskContent or MaskEndContent
            || (item.Content is TextContent && matrix.M12 != 0)
            || item.Parameters?.NumberOf("_Size", 0) is > 0)
        {
            return whole;
        }

        // The last arm casts, so a new kind of content needs an arm of its own or it throws here.
        // Text gets half its height on each side for what reaches beyond the letters.
        var area = item.Content switch
        {
            SpriteContent sprite => ShapeOf(sprite).Around(sprite.Area),
            TextContent { Layout: { Size: var size, Settings.MaxWidth: var room } } =>
                new Rect(0, 0, Math.Max(size.X, room ?? 0), size.Y).Inflate(size.Y / 2),
            _ => ((RectContent)item.Content).Area,
        };
        var middle = Vector2.Transform(area.Center, matrix);
        // Half the width and height of the upright box around the turned area: 4 by 2 turned by 90
        // degrees at one pixel per unit gives 1 across and 2 along. One more pixel on each side
        // covers soft edges.
        var across = ((Math.Abs(matrix.M11) * area.Width) + (Math.Abs(matrix.M21) * area.Height)) / 2;
        var along = ((Math.Abs(matrix.M12) * area.Width) + (Math.Abs(matrix.M22) * area.Height)) / 2;
        return new(middle.X - across - 1, middle.Y - along - 1, middle.X + across + 1, middle.Y + along + 1);
    }

    private static SKPath FillShape(SpriteContent content, SKRect target)
    {
        using var builder = new SKPathBuilder();
        var fill = content.Fill;
        var reversed = content.FillReversed;
        switch (content.FillMethod)
        {
            case FillMethod.Horizontal:
                var width = target.Width * fill;
                builder.AddRect(reversed
                    ? new(target.Right - width, target.Top, target.Right, target.Bottom)
                    : new(target.Left, target.Top, target.Left + width, target.Bottom));
                break;
            case FillMethod.Vertical:
                var height = target.Height * fill;
                builder.AddRect(reversed
                    ? new(target.Left, target.Top, target.Right, target.Top + height)
                    : new(target.Left, target.Bottom - height, target.Right, target.Bottom));
                break;
            default:
                // The oval is twice as wide and high as the target, so its arc lies outside the
                // corners and only the two straight edges show. It starts at the top and goes
                // clockwise: a fill of 0.25 ends at the right. The small minimum keeps the sweep
                // from being zero.
                var round = new SKRect(
                    target.MidX - target.Width, target.MidY - target.Height, target.MidX + target.Width, target.MidY + target.Height);
                builder.MoveTo(target.MidX, target.MidY);
                builder.ArcTo(round, -90, (reversed ? -360 : 360) * Math.Max(0.0001f, fill), false);
                builder.Close();
                break;
        }

        return builder.Detach();
    }

    /// <summary>
    /// Painted from back to front: shadow, outline, letters, then pictures. A stroke lies half
    /// inside the letter, so the outline's width is doubled: 0.1 at size 40 is a stroke of 8, of
    /// which 4 show.
    /// </summary>
    private void DrawText(SKCanvas canvas, TextContent content, Colour colour, SKPaint paint, float unit)
    {
        var layout = content.Layout;
        var look = layout.Settings.Look;
        var blobs = _texts.GetValue(layout, TextBlobs.Create).UpTo(content.VisibleCharacters);
        paint.StrokeJoin = SKStrokeJoin.Round;
        if (look.Shadow.A > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            DrawAll(look.ShadowOffset * layout.Settings.Size, blob =>
            {
                paint.Color = ToSkia(look.Shadow.Fade(colour.A * blob.Opacity));
                paint.StrokeWidth = ((look.OutlineWidth * 2) + look.Weight) * blob.Size;
            });
        }

        if (look.OutlineWidth > 0 && look.Outline.A > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            DrawAll(Vector2.Zero, blob =>
            {
                paint.Color = ToSkia(look.Outline.Fade(colour.A * blob.Opacity));
                paint.StrokeWidth = look.OutlineWidth * blob.Size * 2;
            });
        }

        paint.Style = look.Weight > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        DrawAll(Vector2.Zero, blob =>
        {
            // All pieces share one paint, so the gradient of the piece before has to go first.
            paint.Shader = null;
            paint.StrokeWidth = look.Weight * blob.Size;
            // The with binds before the product, so the piece's alpha goes into the item's colour
            // and not into the result.
            paint.Color = ToSkia((blob.Colour ?? look.Fill) * colour with { A = colour.A * blob.Alpha });
            if (look.FillBottom is { } bottom && blob.Colour is null)
            {
                paint.Shader = SKShader.CreateLinearGradient(
                    new(0, blob.Top), new(0, blob.Top + (blob.Size * 0.8f)), [ToSkia(look.Fill * colour), ToSkia(bottom * colour)],
                    GradientPlaces, SKShaderTileMode.Clamp);
                // The colours come from the shader, so the paint adds only the piece's own alpha.
                paint.Color = SKColors.White.WithAlpha((byte)(blob.Alpha * 255));
            }
        });

        paint.Color = SKColors.White.WithAlpha((byte)Math.Clamp(colour.A * 255, 0, 255));
        foreach (var sprite in layout.Sprites.Where(sprite => sprite.Character < content.VisibleCharacters))
        {
            if (Pictures.Find(sprite.Name) is { } picture)
            {
                canvas.Save();
                // The layout counts y downwards and DrawSprite upwards, so both the canvas and the
                // area are turned, and DrawSprite turns them back.
                canvas.Scale(1, -1);
                DrawSprite(canvas, new(picture, new(sprite.Area.X, -sprite.Area.Top, sprite.Area.Width, sprite.Area.Height)), paint, unit);
                canvas.Restore();
            }
        }

        void DrawAll(Vector2 offset, Action<TextBlobs.Piece> prepare)
        {
            foreach (var blob in blobs)
            {
                prepare(blob);
                canvas.DrawText(blob.Blob, offset.X, offset.Y, paint);
            }
        }
    }

    /// <summary>
    /// Numerics multiplies a row by the matrix and Skia the matrix by a column, so M21 and M12
    /// change places.
    /// </summary>
    private static SKMatrix ToSkia(Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    private static SKRect ToSkia(Rect rect) => new(rect.X, rect.Y, rect.Right, rect.Top);

    internal static SKColor ToSkia(Colour c) => new(
        (byte)Math.Clamp(c.R * 255, 0, 255), (byte)Math.Clamp(c.G * 255, 0, 255), (byte)Math.Clamp(c.B * 255, 0, 255),
        (byte)Math.Clamp(c.A * 255, 0, 255));

    /// <summary>How a picture is fitted into its rectangle.</summary>
    private readonly record struct SpriteShape(PictureRecipe? Recipe, SpriteMode Mode, Vector2 Stretch, Vector2 Area)
    {
        /// <summary>
        /// The larger stretch decides, so the picture is fine enough both ways: 0.02 and 0.03 at
        /// 108 pixels give 3.24.
        /// </summary>
        public PictureNeed NeedAt(float pixels, float unit) =>
            new(pixels * Math.Max(Stretch.X, Stretch.Y), unit, Area);

        public Rect Around(Rect area) => Recipe?.Bleed is { } bleed
            ? area.Inflate(new Sides(bleed.Left * Stretch.X, bleed.Top * Stretch.Y, bleed.Right * Stretch.X, bleed.Bottom * Stretch.Y))
            : area;
    }
}
