namespace Velmora.ViewData;

using Velmora.Engine;

/// <summary>Colours as capital hexadecimal digits without a sign before them.</summary>
public static class ColorHelper
{
    public static Colour RGBToColor(float r, float g, float b) => new(r / 255, g / 255, b / 255);

    public static string ColorToHexRGB(this Colour color) => color.ToHexRGBA()[..6];

    public static string ColorToHexRGBA(this Colour color) => color.ToHexRGBA();

    /// <summary>White for a text that is too short; what follows the sixth digit does not count.</summary>
    public static Colour HexToColorRGB(string? hex) => hex is { Length: >= 6 } ? FromHex(hex[..6] + "FF") : Colour.White;

    /// <summary>White for a text that is too short.</summary>
    public static Colour HexToColorRGBA(string? hex) => hex is { Length: >= 8 } ? FromHex(hex[..8]) : Colour.White;

    private static string ToHexRGBA(this Colour color) => Convert.ToHexString(
        Array.ConvertAll([color.R, color.G, color.B, color.A], channel => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255)));

    private static Colour FromHex(string hex) =>
        Convert.FromHexString(hex) is [var r, var g, var b, var a] ? RGBToColor(r, g, b) with { A = a / 255f } : Colour.White;
}
