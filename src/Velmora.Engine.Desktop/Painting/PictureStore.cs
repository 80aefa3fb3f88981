namespace Velmora.Engine;

using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

/// <summary>
/// Drawn pictures on disk, so that only the first start draws them. Each version of the program has a folder of its own and
/// removes those of the others that no longer run.
/// </summary>
public sealed class PictureStore
{
    /// <summary>In milliseconds; a faster picture is drawn again.</summary>
    public const int WorthKeeping = 4;

    private static readonly SKPngEncoderOptions Fast = new(SKPngEncoderFilterFlags.Sub, 1);

    private readonly string _folder;

    public PictureStore(string folder, string version) => _folder = CacheFolder.Open(folder, version);

    /// <summary>Deletes a folder of pictures that is no longer used.</summary>
    public static void Clear(string folder) => Guard.Run("a former folder of pictures", () =>
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    });

    /// <summary>Null for a damaged file, as a power failure may leave one.</summary>
    public SKImage? Find(string key)
    {
        using var codec = SKCodec.Create(FileOf(key));
        if (codec is null)
        {
            return null;
        }

        using SKBitmap bitmap = new(codec.Info.WithAlphaType(SKAlphaType.Premul).WithColorSpace(null));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success)
        {
            return null;
        }

        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    public void Keep(string key, SKImage image) => Guard.Keep("a picture on disk", () =>
    {
        // Encoded in memory first: a failure while native code writes into a file would end the program.
        using var pixels = image.PeekPixels();
        using var png = pixels.Encode(Fast) ?? throw new InvalidOperationException("The picture has no form on disk.");

        CacheFolder.Write(FileOf(key), stream => stream.Write(png.AsSpan()));
    });

    private string FileOf(string key) =>
        Path.Combine(_folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)), 0, 16) + ".png");
}
