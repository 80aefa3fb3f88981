namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What a text is for: that settles its letters, size and alignment.</summary>
public sealed record Look(float Size, TextLook Letters)
{
    /// <summary>The font for titles, names and great buttons, but not for longer texts.</summary>
    public const string Serif = "Noto Serif";

    /// <summary>The smallest size of a text.</summary>
    public const float Smallest = 14;

    private static readonly Colour Line = 0x1b1230, Ink = 0x2c2036, Cream = 0xfffaf0, Parchment = 0xf6e7c8, Brown = 0x8a4526;

    public Align Alignment { get; init; } = Align.MiddleCenter;

    /// <summary>Whether it may take several lines.</summary>
    public bool Wraps { get; init; }

    /// <inheritdoc cref="Velmora.Engine.Label.Cuts"/>
    public bool Cuts { get; init; }

    // Letters on banners and over pictures.
    public static Look Title { get; } = new(24, Outlined(Cream, 0x3c1731, 0.085f) with { Family = Serif, FillBottom = 0xffdf9f });

    public static Look Place { get; } = new(38, Outlined(Parchment, Line, 0.08f) with { Family = Serif });

    public static Look Flag { get; } = new(17, Outlined(Parchment, 0x4a1a2e, 0.07f) with { Family = Serif });

    public static Look Caption { get; } = new(16, Outlined(Parchment, Line, 0.09f));

    public static Look Amount { get; } = new(18, Outlined(0xfff6df, Line, 0.1f));

    /// <summary>On a shade of their own, where a heavy edge would fill the holes of the digits.</summary>
    public static Look Figures { get; } = new(16, Outlined(0xfff6df, Line, 0.045f));

    // Letters on wood.
    public static Look Heading { get; } = new(18, Plain(Parchment) with { Family = Serif }) { Alignment = Align.MiddleLeft };

    public static Look Value { get; } = new(22, Plain(Parchment)) { Alignment = Align.MiddleLeft };

    public static Look Quiet { get; } = new(Smallest, Plain(0xc3a8dd)) { Alignment = Align.MiddleLeft };

    public static Look Body { get; } = new(17, Plain(Parchment)) { Wraps = true };

    // Letters on paper.
    public static Look PaperTitle { get; } = new(19, Inked(Brown) with { Family = Serif }) { Alignment = Align.MiddleLeft };

    public static Look Paper { get; } = new(17.5f, Inked(Ink)) { Wraps = true };

    public static Look PaperValue { get; } = new(20, Inked(Ink)) { Alignment = Align.MiddleLeft };

    public static Look PaperQuiet { get; } = new(Smallest, Inked(0x74505c)) { Alignment = Align.MiddleLeft };

    /// <summary>What the player cannot have or use.</summary>
    public static Look PaperDenial { get; } = new(Smallest, Inked(0xb8231c)) { Alignment = Align.MiddleLeft };

    // Letters on buttons and in cells.
    /// <summary>What leads on speaks in the letters of titles, on every amber button alike.</summary>
    public static Look OnAmber { get; } =
        new(20, Plain(0x47202a) with { Family = Serif, Shadow = Pale(0xffeeb8, 0.8f), ShadowOffset = new(0, 0.05f) });

    public static Look OnDye { get; } = new(20, Outlined(Cream, Line, 0.09f));

    public static Look OnSleep { get; } = new(20, Plain(Pale(Parchment, 0.88f)));

    public static Look Count { get; } = new(18, Outlined(Colour.White, Line, 0.13f)) { Alignment = Align.BottomRight };

    public static Look Level { get; } =
        new(18, Outlined(0xfff3cf, Line, 0.13f) with { FillBottom = 0xffc860 }) { Alignment = Align.TopRight };

    public static Look Badge { get; } = new(Smallest, Outlined(Colour.White, 0x7a1f35, 0.08f));

    // Letters for gains, blows and cures.
    public static Look Gain { get; } = new(14, Plain(0x9bd67f)) { Alignment = Align.MiddleRight };

    public static Look PaperGain { get; } = new(17, Inked(0x3f7a4a)) { Alignment = Align.MiddleLeft };

    public static Look Hit { get; } = new(31, Outlined(Cream, Line, 0.09f) with { FillBottom = 0xffd98a });

    public static Look FierceHit { get; } = new(38, Outlined(Cream, 0x5a1430, 0.09f) with { FillBottom = 0xffd24a });

    public static Look Heal { get; } = new(26, Outlined(Cream, 0x17322f, 0.09f) with { FillBottom = 0x8fd67a });

    public Look At(float size) => this with { Size = Math.Max(Smallest, size) };

    public Look To(Align alignment) => this with { Alignment = alignment };

    private static TextLook Plain(Colour fill) => new() { Fill = fill, Weight = 0.012f };

    /// <summary>The colours of grades are made for dark wood.</summary>
    private static TextLook Inked(Colour fill) => Plain(fill) with { MostLight = 0.34f };

    /// <summary>Solid letters on a dark edge that is heavier below: they can be read on anything.</summary>
    private static TextLook Outlined(Colour fill, Colour edge, float width) =>
        new() { Fill = fill, Weight = 0.02f, Outline = edge, OutlineWidth = width, Shadow = edge, ShadowOffset = new(0, width * 0.6f) };

    private static Colour Pale(Colour colour, float alpha) => colour with { A = alpha };
}
