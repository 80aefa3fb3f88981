namespace Velmora.UI;

using System.Security.Cryptography;
using System.Text;
using Libzarn.Crypto;
using Velmora.Engine;

/// <summary>Beads on a thread that look different for every account, and the same for one account everywhere.</summary>
public static class Identicon
{
    private const int Size = 62, Beads = 5;

    public static Sprite Of(Address address)
    {
        var hash = SHA1.HashData(Encoding.ASCII.GetBytes($"{address}"));
        Colour colour = new((hash[0] % 128 + 127) / 255f, (hash[1] % 128 + 127) / 255f, (hash[2] % 128 + 127) / 255f);
        var pixels = new byte[4 * Size * Size];
        for (var i = 0; i < Size * Size; i++)
        {
            const float bead = (float)Size / Beads;
            var (x, y) = (i % Size, i / Size);
            var (column, row) = ((int)(x / bead), (int)(y / bead));
            if ((hash[3 + (row * 3) + Math.Min(column, Beads - 1 - column)] & 1) == 1)
            {
                var away = float.Hypot(x + 0.5f - ((column + 0.5f) * bead), y + 0.5f - ((row + 0.5f) * bead));
                var alpha = Math.Clamp((bead * 0.47f) - away, 0, 1);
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
