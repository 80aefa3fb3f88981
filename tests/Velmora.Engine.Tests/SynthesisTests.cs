/*
 * Checks the path from written notes to finished samples. Phrase.Read turns text into notes,
 * Sound.Render turns parts into interleaved 16-bit stereo, and Samples.Save writes that as a wave
 * file. The tests judge the rendered numbers themselves: pitch by comparing strengths at nearby
 * frequencies, loops by how sharply the curve bends at the joint, and loudness by the peak.
 */
namespace Velmora.Engine.Tests;

using System.Globalization;
using Velmora.Engine.Synthesis;

public sealed class SynthesisTests
{
    private static readonly Timbre Soft = new() { Envelope = Envelope.Held(0.2f, 0.4f) };

    /// <summary>
    /// Expected notes read as start+length:pitch, in beats. In the second text "_" lengthens c4
    /// from 2 to 3 beats, "|" takes no time and "." rests for one, so g3 starts at 4. In the last,
    /// numbers are steps of the minor scale on 62: 1 is 62, 0 is the step below at 60, and -1 is
    /// 58.
    /// </summary>
    [Theory]
    [InlineData("c4 d#4 eb a", "0+1:60 1+1:63 2+1:63 3+1:69")]
    [InlineData("c4:2 _ | . g3!", "0+3:60 4+1:55!")]
    [InlineData("[c4 e4 g4]:2 b?", "0+2:60 0+2:64 0+2:67 2+1:71?")]
    [InlineData("1 5 8 -1 0:.5", "0+1:62 1+1:69 2+1:74 3+1:58 4+0.5:60")]
    public void Notes_are_read(string text, string expected)
    {
        // The invariant culture keeps a half beat as "0.5" where the system would write a comma.
        static string Show(Note note) => string.Create(
            CultureInfo.InvariantCulture,
            $"{note.At}+{note.Length}:{note.Pitch}{note.Strength switch { > 0.9f => "!", < 0.5f => "?", _ => string.Empty }}");
        Assert.Equal(expected, string.Join(' ', Phrase.Read(text, 1, Key.Minor(62)).Notes.Select(Show)));
    }

    [Theory]
    [InlineData("h4")]
    [InlineData("c4 5")]
    [InlineData("c4x")]
    public void Wrong_notes_are_refused(string text) => Assert.Throws<FormatException>(() => Phrase.Read(text));

    [Theory]
    [InlineData(Waveform.Sine, 69)]
    [InlineData(Waveform.Triangle, 57)]
    [InlineData(Waveform.Saw, 69)]
    [InlineData(Waveform.Pulse, 81)]
    [InlineData(Waveform.String, 45)]
    [InlineData(Waveform.String, 69)]
    [InlineData(Waveform.String, 93)]
    public void Every_wave_is_in_tune(Waveform waveform, int pitch)
    {
        var samples = new Sound(new Part(new Timbre(waveform), new Phrase(1, [new(0, 1, pitch)])) { Room = 0 }).Render();
        // Pitch 69 is 440 Hz and twelve steps double it, so 57 gives 220 and 81 gives 880. The
        // wave must answer most strongly within 10 cents of that, a cent being 1/1200 of an
        // octave.
        var hertz = 440 * Math.Pow(2, (pitch - 69) / 12.0);
        double[] cents = [-30, -20, -10, 0, 10, 20, 30];
        Assert.InRange(cents.MaxBy(off => Strength(samples, hertz * Math.Pow(2, off / 1200))), -10, 10);
    }

    [Fact]
    public void A_loop_closes_without_a_seam()
    {
        // One note crosses the end, another begins at it, and the room still rings.
        var loop = new Sound(
            new Part(Soft, "a3:3 . c4 e4:2.5 . ") { Room = 0.5f, Echo = 0.3f }, new Part(Soft, ". . . a2:4") { Level = 0.5f })
        {
            Tempo = 120, LoopBeats = 8, Room = Room.Hall,
        }.Render();
        // Eight beats at 120 a minute last 4 seconds, so whatever rings longer must not lengthen
        // the loop.
        Assert.Equal(4, loop.Seconds, 3);
        var frames = loop.Frames.ToArray().Where((_, i) => i % 2 == 0).ToArray();
        // The bend is |a - 2b + c| over three neighbours, with places that wrap round. The last
        // two entries thus reach over the joint: with n frames, entry n-1 uses n-1, 0 and 1.
        var bends = frames.Select((value, i) => Math.Abs(value - (2 * frames[(i + 1) % frames.Length]) + frames[(i + 2) % frames.Length]))
            .ToArray();
        Assert.InRange(bends[^2..].Max(), 0, bends[..^2].Max());
        Assert.InRange(bends.Max(), 0, 40);
    }

    [Fact]
    public void Sounds_are_equally_loud_never_cut_off_and_end_in_silence()
    {
        Sound[] sounds =
        [
            new(new Part(Soft with { Level = 0.01f }, "a3")),
            new(new Part(Soft with { Level = 50 }, "a3")),
            new(new Part(new Timbre(Waveform.Noise) { Envelope = Envelope.Struck(0.3f), Drive = 1 }, "x")) { Loudness = -1 },
        ];
        var peaks = new List<int>();
        foreach (var samples in sounds.Select(sound => sound.Render()))
        {
            // Widened to int first, because Math.Abs throws on the lowest short.
            peaks.Add(samples.Frames.ToArray().Max(value => Math.Abs((int)value)));
            Assert.InRange(Math.Abs((int)samples.Frames[^1]), 0, 1);
            Assert.InRange(Math.Abs((int)samples.Frames[0]), 0, 2000);
        }

        // The levels 0.01 and 50 lie 5000 times apart, yet the peaks may differ by 2 at most.
        Assert.InRange(peaks[0] - peaks[1], -2, 2);
        Assert.InRange(peaks[2], 29000, 29200);
    }

    [Fact]
    public void A_saved_sound_is_a_wave_file()
    {
        var samples = new Sound(new Part(Soft, "a3:.1") { Room = 0 }).Render();
        using var stream = new MemoryStream();
        samples.Save(stream);
        var bytes = stream.ToArray();
        Assert.Equal("RIFF", System.Text.Encoding.ASCII.GetString(bytes, 0, 4));
        Assert.Equal(bytes.Length - 8, BitConverter.ToInt32(bytes, 4));
        // A frame is two channels of two bytes. The data starts at byte 44, so value 2000 lies
        // 4000 bytes after that.
        Assert.Equal(samples.Length * 4, BitConverter.ToInt32(bytes, 40));
        Assert.Equal(samples.Frames[2000], BitConverter.ToInt16(bytes, 44 + 4000));
    }

    /// <summary>
    /// Sums the first channel against a sine and a cosine of the given frequency. Adding the
    /// squares makes the result independent of phase. It isn't divided by the length, so it only
    /// compares frequencies within the same samples.
    /// </summary>
    private static double Strength(Samples samples, double hertz)
    {
        var sine = 0.0;
        var cosine = 0.0;
        for (var i = 2400; i < Math.Min(samples.Length, 43000); i++)
        {
            var (s, c) = Math.SinCos(Math.Tau * hertz * i / Synthesiser.Rate);
            sine += samples.Frames[2 * i] * s;
            cosine += samples.Frames[2 * i] * c;
        }

        return (sine * sine) + (cosine * cosine);
    }
}
