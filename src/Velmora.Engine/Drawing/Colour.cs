namespace Velmora.Engine;

using System.Globalization;

/// <summary>Red, green, blue and opacity from 0 to 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    private static readonly Dictionary<string, Colour> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White, ["black"] = Black, ["red"] = new(1, 0, 0), ["green"] = new(0, 0.5f, 0), ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 1, 0), ["orange"] = new(1, 0.5f, 0), ["purple"] = new(0.6f, 0.1f, 0.8f), ["grey"] = new(0.5f, 0.5f, 0.5f),
        ["gray"] = new(0.5f, 0.5f, 0.5f),
    };

    /// <summary>Red, green, blue as one number: 0xffb547.</summary>
    public static implicit operator Colour(uint rgb) => new(((rgb >> 16) & 255) / 255f, ((rgb >> 8) & 255) / 255f, (rgb & 255) / 255f);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour Lerp(Colour a, Colour b, float t) =>
        new(a.R + ((b.R - a.R) * t), a.G + ((b.G - a.G) * t), a.B + ((b.B - a.B) * t), a.A + ((b.A - a.A) * t));

    /// <summary>"#RRGGBB", "#RRGGBBAA" or a name.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        if (text.Length is 7 or 9
            && text[0] == '#'
            && uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
        {
            colour = text.Length == 7 ? bits : ((Colour)(bits >> 8)) with { A = (bits & 255) / 255f };
            return true;
        }

        return Names.TryGetValue(text.ToString(), out colour);
    }

    public Colour Fade(float alpha) => this with { A = A * alpha };

    /// <summary>The colour, made no lighter than this and with the same hue.</summary>
    public Colour Darken(float mostLight)
    {
        var share = Math.Min(1, mostLight / Math.Max(0.001f, (0.3f * R) + (0.59f * G) + (0.11f * B)));
        return new(R * share, G * share, B * share, A);
    }
}
