namespace Velmora.Engine;

using System.Numerics;

/// <summary>A text on a canvas.</summary>
public class Label : Graphic, ILayoutElement
{
    private const float ShrinkStep = 0.92f;
    private const float SmallestShare = 0.4f, SmallestShareOfNames = 0.7f;

    private TextSettings? _settings;
    private ShapedText? _shaped;
    private TextLayout? _natural;
    private TextLayout? _layout;
    private TextContent? _content;
    private Vector2 _room;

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

    /// <summary>The size, or the largest one for a text that shrinks.</summary>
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

    /// <summary>
    /// Whether a line that would have to shrink much ends in "…": for names that players choose, and that nobody has seen in this place.
    /// </summary>
    public bool Cuts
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

    /// <summary>Makes the letters bold, also where the look does not.</summary>
    public bool Bold
    {
        get;
        set => Change(ref field, value);
    }

    public bool Italic
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Off, the look's gradient is left out and its upper colour fills the letters.</summary>
    public bool Gradient
    {
        get;
        set => Change(ref field, value);
    } = true;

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

    public LayoutSize Width => new(0, PreferredSize().X, 0);

    public LayoutSize Height => new(0, Wraps ? PreferredSize(Rect.Size.X).Y : PreferredSize().Y, 0);

    /// <summary>The layout of the text, for measuring and for drawing.</summary>
    public TextLayout Layout
    {
        get
        {
            var room = Room;
            if (_layout is null || _room != room)
            {
                _layout = Fit(room);
                _room = room;
            }

            return _layout;
        }
    }

    public string PlainText => Layout.PlainText;

    private TextSettings Settings => _settings ??= SetIn(TextLanguage.Habits);

    private ShapedText Shaped => _shaped ??= new(Settings);

    private float MarginBottom => Margins.Bottom + TextLanguage.Habits.MarginBottom;

    private Vector2 Room
    {
        get
        {
            var size = Rect.Size;
            return new(size.X - Margins.Left - Margins.Right, size.Y - Margins.Top - MarginBottom);
        }
    }

    /// <summary>What the text takes at its full size, margins included.</summary>
    public Vector2 PreferredSize(float maxWidth = float.PositiveInfinity)
    {
        _natural ??= new(Settings, Shaped);
        var margins = new Vector2(Margins.Left + Margins.Right, Margins.Top + MarginBottom);
        return margins + (_natural.Size.X + margins.X <= maxWidth
            ? _natural.Size
            : new TextLayout(Settings with { MaxWidth = maxWidth - margins.X }, Shaped).Size);
    }

    /// <summary>The link under a point of the world.</summary>
    public TextLink? LinkAt(Vector2 point) => Matrix3x2.Invert(Place(Transform.WorldMatrix), out var inverse)
        ? Layout.LinkAt(Vector2.Transform(point, inverse))
        : null;

    public override void Emit(DrawContext context)
    {
        if (Text.Length == 0 || VisibleCharacters <= 0)
        {
            return;
        }

        if (_content?.Layout != Layout || _content.VisibleCharacters != VisibleCharacters)
        {
            _content = new(Layout, VisibleCharacters);
        }

        context.Add(_content, Place(context.Matrix), Colour, Parameters, Blend);
    }

    internal void Reshape()
    {
        _settings = null;
        _shaped = null;
        _natural = null;
        _layout = null;
        Engine.Layout.Changed(this);
    }

    /// <summary>From the text's own space, where down is down, to the world.</summary>
    internal Matrix3x2 Place(Matrix3x2 matrix)
    {
        var rect = Rect.Rect;
        var layout = Layout;
        var free = Room - layout.Size;
        var x = layout.Settings.MaxWidth is null ? free.X * ((int)Alignment % 3 / 2f) : 0;
        var y = free.Y * ((int)Alignment / 3 / 2f);
        return Matrix3x2.CreateScale(1, -1) * Matrix3x2.CreateTranslation(rect.X + Margins.Left + x, rect.Top - Margins.Top - y) * matrix;
    }

    private TextSettings SetIn(TextHabits habits)
    {
        var look = Gradient ? Look : Look with { FillBottom = null };
        return new(Text, habits.IsNeverBold ? look with { Bold = false } : look, Size + habits.Size)
        {
            Alignment = Alignment, CharacterSpacing = CharacterSpacing + habits.CharacterSpacing,
            WordSpacing = WordSpacing + habits.WordSpacing, LineSpacing = LineSpacing + habits.LineSpacing,
            Markup = Markup, Bold = Bold && !habits.IsNeverBold, Italic = Italic,
        };
    }

    private TextLayout Fit(Vector2 room)
    {
        var settings = Settings with { MaxWidth = Wraps ? room.X : null, BreaksWords = !Shrinks };
        var layout = new TextLayout(settings, Shaped);
        if (!Shrinks)
        {
            return layout;
        }

        var size = settings.Size;
        var smallest = settings.Size * (Cuts ? SmallestShareOfNames : SmallestShare);
        while (IsTooLarge(layout, room) && size * ShrinkStep >= smallest)
        {
            size *= ShrinkStep;
            layout = new(settings with { Size = size });
        }

        return IsTooLarge(layout, room)
            ? new(settings with { Size = size, BreaksWords = true, LongestLine = Cuts ? room.X : null })
            : layout;
    }

    private static bool IsTooLarge(TextLayout layout, Vector2 room) => layout.Size.X > room.X + 0.5f || layout.Size.Y > room.Y + 0.5f;

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Reshape();
        }
    }
}
