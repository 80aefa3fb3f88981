namespace Velmora.Engine.Synthesis;

using System.Text;

/// <summary>A sound ready to be played: left and right in turn.</summary>
public class Samples(short[] frames, bool loops)
{
    public ReadOnlySpan<short> Frames => Read(0, Length);

    public virtual int Length => frames.Length / 2;

    public bool Loops => loops;

    public float Seconds => (float)Length / Synthesiser.Rate;

    /// <summary>How loud people hear the sound, in decibels below the loudest.</summary>
    public float Loudness => LoudnessMeter.Measure(Side(0), Side(1), 1);

    /// <summary>The highest value, where 1 is all that a device can do.</summary>
    public float Peak => Frames.Length == 0 ? 0 : Frames.ToArray().Max(value => Math.Abs((float)value)) / short.MaxValue;

    /// <summary>Some frames, good until the next call.</summary>
    public virtual ReadOnlySpan<short> Read(int first, int count) => frames.AsSpan(2 * first, 2 * count);

    /// <summary>Writes a WAV file, which other programs play.</summary>
    public void Save(Stream stream)
    {
        const int bytesPerFrame = 4;
        using var writer = new BinaryWriter(stream, Encoding.ASCII, leaveOpen: true);
        writer.Write("RIFF"u8);
        writer.Write(36 + (Length * bytesPerFrame));
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Synthesiser.Rate);
        writer.Write(Synthesiser.Rate * bytesPerFrame);
        writer.Write((short)bytesPerFrame);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(Length * bytesPerFrame);
        foreach (var value in Frames)
        {
            writer.Write(value);
        }
    }

    public void Save(string file)
    {
        using var stream = File.Create(file);
        Save(stream);
    }

    private float[] Side(int side)
    {
        var values = new float[Length];
        var frames = Frames;
        for (var i = 0; i < values.Length; i++)
        {
            values[i] = (float)frames[(2 * i) + side] / short.MaxValue;
        }

        return values;
    }
}
