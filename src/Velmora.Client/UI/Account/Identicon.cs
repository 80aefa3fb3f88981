namespace Velmora.UI;

using System.Security.Cryptography;
using System.Text;
using Libzarn.Crypto;
using Velmora.Engine;

/// <summary>Beads on a thread that look different for every account, and the same for one account everywhere.</summary>
public static class Identicon
{
    private const int Size = 62, Beads = 5;

    /// <summary>The beads stay inside of a round frame.</summary>
    private const float Margin = 11, Bead = (Size - (2 * Margin)) / Beads;

    public static Sprite Of(Address address)
    {
        var hash = SHA1.HashData(Encoding.ASCII.GetBytes($"{address}"));
        Colour colour = new((hash[0] % 128 + 127) / 255f, (hash[1] % 128 + 127) / 255f, (hash[2] % 128 + 127) / 255f);
        var pixels = new byte[4 * Size * Size];
        for (var i = 0; i < Size * Size; i++)
        {
            var x = (i % Size) + 0.5f - Margin;
            var y = (i / Size) + 0.5f - Margin;
            var column = (int)MathF.Floor(x / Bead);
            var row = (int)MathF.Floor(y / Bead);
            if (column is >= 0 and < Beads
                && row is >= 0 and < Beads
                && (hash[3 + (row * 3) + Math.Min(column, Beads - 1 - column)] & 1) == 1)
            {
                var away = float.Hypot(x - ((column + 0.5f) * Bead), y - ((row + 0.5f) * Bead));
                var alpha = Math.Clamp((Bead * 0.47f) - away, 0, 1);
                ReadOnlySpan<float> parts = [colour.R, colour.G, colour.B, alpha];
                for (var part = 0; part < parts.Length; part++)
                {
                    pixels[(4 * i) + part] = (byte)(255 * parts[part]);
                }
            }
        }

        return Sprite.FromPixels($"Identicon/{address}", Size, Size, pixels);
    }
}
