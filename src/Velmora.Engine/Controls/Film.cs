namespace Velmora.Engine;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>Moving pictures out of one file, such as an animated WebP. Each is unpacked when its time has come.</summary>
public sealed class Film
{
    private readonly string _name;
    private readonly SKCodec _codec;
    private readonly SKImageInfo _info;
    private readonly TimeSpan[] _ends;
    private readonly byte[] _pixels;
    private (int Index, Sprite Picture)? _last;

    private Film(string name, SKCodec codec)
    {
        _name = name;
        _codec = codec;
        _info = new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        _pixels = new byte[_info.BytesSize];
        var end = TimeSpan.Zero;
        _ends = [.. codec.FrameInfo.Select(frame => end += TimeSpan.FromMilliseconds(Math.Max(10, frame.Duration)))];
    }

    public TimeSpan Length => _ends[^1];

    /// <summary>Null for bytes that hold no moving pictures.</summary>
    public static Film? FromBytes(string name, byte[] encoded) =>
        SKCodec.Create(new MemoryStream(encoded)) is { } codec && codec.FrameCount > 0 ? new(name, codec) : null;

    /// <summary>What is seen at a time; the last picture stays.</summary>
    public Sprite At(TimeSpan time)
    {
        var wanted = Array.FindIndex(_ends, end => time < end) is var found and >= 0 ? found : _ends.Length - 1;
        if (_last?.Index != wanted)
        {
            Unpack(wanted);
            _last = (wanted, Sprite.FromPixels($"{_name}/{wanted}", _info.Width, _info.Height, [.. _pixels]));
        }

        return _last!.Value.Picture;
    }

    /// <summary>Each picture is drawn over the one before it.</summary>
    private void Unpack(int wanted)
    {
        var at = GCHandle.Alloc(_pixels, GCHandleType.Pinned);
        try
        {
            for (var i = _last is { Index: var last } && last < wanted ? last + 1 : 0; i <= wanted; i++)
            {
                if (i == 0)
                {
                    Array.Clear(_pixels);
                }

                _codec.GetPixels(_info, at.AddrOfPinnedObject(), new SKCodecOptions(i, i - 1));
            }
        }
        finally
        {
            at.Free();
        }
    }
}
