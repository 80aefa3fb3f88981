namespace Velmora.Engine;

using System.Numerics;

/// <summary>A text on a canvas.</summary>
public class Label : Graphic, ILayoutElement
{
    private const float SmallestShare = 0.4f;

    private (TextSettings Settings, float Height, float Smallest)? _key;
    private TextLayout? _layout;

    public string Text
    {
        get;
        set => Change(ref field, value ?? string.Empty);
    } = string.Empty;

    public TextLook Look
    {
        get;
        set => Change(ref field, value);
    } = TextLook.Plain;

    public float Size
    {
        get;
        set => Change(ref field, value);
    } = 24;

    /// <summary>Takes a smaller size when the text would leave its rectangle.</summary>
    public bool Shrinks
    {
        get;
        set => Change(ref field, value);
    }

    public Align Alignment
    {
        get;
        set => Change(ref field, value);
    } = Align.MiddleCenter;

    public Sides Margins
    {
        get;
        set => Change(ref field, value);
    }

    public float CharacterSpacing
    {
        get;
        set => Change(ref field, value);
    }

    public float WordSpacing
    {
        get;
        set => Change(ref field, value);
    }

    public float LineSpacing
    {
        get;
        set => Change(ref field, value);
    }

    public bool Italic
    {
        get;
        set => Change(ref field, value);
    }

    public bool Wraps
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>Whether tags count; the words of strangers are shown without.</summary>
    public bool Markup
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>How many characters are shown, for texts that write themselves.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;

    public LayoutSize Width => new(0, Measure(null).X, 0);

    public LayoutSize Height => new(0, Measure(Wraps ? Rect.Size.X : null).Y, 0);

    /// <summary>What is on the screen, measured and drawn alike.</summary>
    public TextLayout Layout
    {
        get
        {
            var (width, height) = (Room.X, Room.Y);
            var settings = Settings(Size) with { MaxWidth = Wraps || Alignment is not (Align.TopLeft or Align.MiddleLeft or Align.BottomLeft) ? width : null };
            settings = Wraps ? settings : settings with { MaxWidth = null };
            var key = (settings, Shrinks ? height : 0, Shrinks ? width : 0);
            if (_layout is null || _key != key)
            {
                _key = key;
                _layout = new(settings);
                for (var size = Size * 0.92f; Shrinks && IsTooLarge(_layout, width, height) && size >= Size * SmallestShare; size *= 0.92f)
                {
                    _layout = new(settings with { Size = size });
                }
            }

            return _layout;
        }
    }

    public string PlainText => Layout.PlainText;

    private Vector2 Room
    {
        get
        {
            var size = Rect.Size;
            return new(size.X - Margins.Left - Margins.Right, size.Y - Margins.Top - Margins.Bottom);
        }
    }

    public Vector2 PreferredSize(float maxWidth = float.PositiveInfinity) => Measure(maxWidth);

    /// <summary>The link under a point of the world.</summary>
    public string? LinkAt(Vector2 point) => Matrix3x2.Invert(Place(Transform.WorldMatrix), out var inverse)
        ? Layout.LinkAt(Vector2.Transform(point, inverse))
        : null;

    public override void Emit(DrawContext context)
    {
        if (Text.Length > 0 && VisibleCharacters > 0)
        {
            context.Add(new TextContent(Layout, VisibleCharacters), Place(context.Matrix), Colour, Parameters, Blend);
        }
    }

    /// <summary>From the text's own space, where down is down, to the world.</summary>
    private Matrix3x2 Place(Matrix3x2 matrix)
    {
        var (rect, layout) = (Rect.Rect, Layout);
        var free = Room - layout.Size;
        var x = layout.Settings.MaxWidth is null ? free.X * ((int)Alignment % 3 / 2f) : 0;
        var y = free.Y * ((int)Alignment / 3 / 2f);
        return Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(rect.X + Margins.Left + x, rect.Top - Margins.Top - y) * matrix;
    }

    private static bool IsTooLarge(TextLayout layout, float width, float height) => layout.Size.X > width + 0.5f || layout.Size.Y > height + 0.5f;

    private Vector2 Measure(float? maxWidth)
    {
        var size = new TextLayout(Settings(Size) with { MaxWidth = maxWidth - Margins.Left - Margins.Right }).Size;
        return new(size.X + Margins.Left + Margins.Right, size.Y + Margins.Top + Margins.Bottom);
    }

    private TextSettings Settings(float size) => new(Text, Look, size)
    {
        Alignment = Alignment, CharacterSpacing = CharacterSpacing, WordSpacing = WordSpacing, LineSpacing = LineSpacing, Markup = Markup, Italic = Italic,
    };

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            _layout = null;
            Engine.Layout.Changed(this);
        }
    }
}
