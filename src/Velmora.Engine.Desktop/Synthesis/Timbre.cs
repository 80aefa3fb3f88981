namespace Velmora.Engine.Synthesis;

public enum Waveform
{
    Sine,
    Triangle,
    Saw,

    /// <summary>Hollow at a <see cref="Timbre.Duty"/> of a half, thin and nasal towards 0.</summary>
    Pulse,

    /// <summary>Hiss of all heights; filters make wind, breath, drums and water of it.</summary>
    Noise,

    /// <summary>Single clicks at random, as many a second as the pitch says: fire, rain, gravel.</summary>
    Crackle,

    /// <summary>A plucked string: it loses its brightness as it rings.</summary>
    String,
}

/// <summary>One layer of an instrument: a wave, how it swells and dies, what moves it and what is taken out of it.</summary>
public sealed record Timbre(Waveform Waveform = Waveform.Sine)
{
    public float Level { get; init; } = 1;

    public Envelope Envelope { get; init; } = Envelope.Held();

    /// <summary>To the pitch of the note; uneven ones ring like metal.</summary>
    public float Ratio { get; init; } = 1;

    /// <summary>The same height whatever the note: drums, breath, knocks.</summary>
    public float? Hertz { get; init; }

    /// <summary>As many of the same wave, a little out of tune with each other and spread over both sides.</summary>
    public int Voices { get; init; } = 1;

    /// <summary>Between the lowest and the highest of them, in hundredths of a half tone.</summary>
    public float Spread { get; init; } = 16;

    /// <summary>−1 is left, 1 right.</summary>
    public float Pan { get; init; }

    /// <summary>Seconds after the note.</summary>
    public float Delay { get; init; }

    public float Duty { get; init; } = 0.5f;

    /// <summary>Half tones above the note, over its seconds: falling drums, rising sparks.</summary>
    public Curve? Bend { get; init; }

    public Sway? Vibrato { get; init; }

    public Sway? Tremolo { get; init; }

    public Modulator? Modulator { get; init; }

    /// <summary>0 is clean; 1 is rough and full.</summary>
    public float Drive { get; init; }

    /// <summary>Of a string: 0 rings long and bright, 1 is a dull thud.</summary>
    public float Damping { get; init; } = 0.3f;

    /// <summary>One after another.</summary>
    public IReadOnlyList<Filter> Filters { get; init; } = [];
}

/// <summary>
/// How loud a note is over its seconds. Decay and release are the time until nothing is heard any more; the release begins
/// where the note ends.
/// </summary>
public readonly record struct Envelope(float Attack, float Decay, float Sustain, float Release)
{
    /// <summary>Dies by itself, however long the note is.</summary>
    public static Envelope Struck(float seconds, float attack = 0.002f) => new(attack, seconds, 0, float.PositiveInfinity);

    /// <summary>Stays as long as the note.</summary>
    public static Envelope Held(float attack = 0.005f, float release = 0.05f) => new(attack, 0, 1, release);

    /// <summary>The loudness after some seconds of a note of the given length.</summary>
    internal float At(float time, float length) =>
        (time < Attack ? time / Attack : Sustain + ((1 - Sustain) * Dying(time - Attack, Decay)))
            * (time < length ? 1 : Dying(time - length, Release));

    internal float End(float length) => Sustain > 0 ? length + Release : Math.Min(Attack + Decay, length + Release);

    private static float Dying(float time, float seconds) =>
        float.IsPositiveInfinity(seconds) ? 1 : time >= seconds ? 0 : ((MathF.Exp(-6.9f * time / seconds) * 1.001f) - 0.001f);
}

/// <summary>A slow swing: of the height in half tones, or of the loudness as a share.</summary>
public readonly record struct Sway(float Hertz, float Depth, float Delay = 0);

/// <summary>A second sine that shakes the first: bells, glass, reeds, growls. The depth dies within the given seconds.</summary>
public readonly record struct Modulator(float Ratio, float Depth, float Decay = float.PositiveInfinity);

public enum FilterKind
{
    LowPass,
    HighPass,
    BandPass,
    Notch,
}

public sealed record Filter(FilterKind Kind, float Hertz)
{
    /// <summary>0.7 is plain; 4 sings at its own height.</summary>
    public float Resonance { get; init; } = 0.7f;

    /// <summary>Octaves above its height, over the seconds of the note.</summary>
    public Curve? Sweep { get; init; }

    /// <summary>How far it goes up and down with the note: 1 goes along, measured from the middle c.</summary>
    public float Follows { get; init; }
}

/// <summary>Layers that sound together.</summary>
public sealed record Instrument(params Timbre[] Layers)
{
    public static implicit operator Instrument(Timbre layer) => new(layer);
}
