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

    /// <summary>The layer's frequency as a multiple of the note's. Uneven numbers sound like metal.</summary>
    public float Ratio { get; init; } = 1;

    /// <summary>A frequency that does not follow the note: drums, breath, knocks.</summary>
    public float? Hertz { get; init; }

    /// <summary>How many copies of the wave sound at once, a little out of tune with each other and spread over both sides.</summary>
    public int Voices { get; init; } = 1;

    /// <summary>How far the lowest and the highest voice are apart, in hundredths of a half tone.</summary>
    public float Spread { get; init; } = 16;

    /// <summary>−1 is left, 1 right.</summary>
    public float Pan { get; init; }

    /// <summary>How many seconds after the note the layer begins.</summary>
    public float Delay { get; init; }

    public float Duty { get; init; } = 0.5f;

    /// <summary>Half tones above the note, over its seconds: falling drums, rising sparks.</summary>
    public Curve? Bend { get; init; }

    public Sway? Vibrato { get; init; }

    public Sway? Tremolo { get; init; }

    public Modulator? Modulator { get; init; }

    /// <summary>0 is clean; 1 is rough and full.</summary>
    public float Drive { get; init; }

    /// <summary>How soon a string dies: 0 rings long and bright, 1 is a dull thud.</summary>
    public float Damping { get; init; } = 0.3f;

    /// <summary>What the layer passes through, in this order.</summary>
    public IReadOnlyList<Filter> Filters { get; init; } = [];
}

/// <summary>
/// How loud a note is over its seconds. Decay and release are the time until nothing is heard any more; the release begins
/// where the note ends.
/// </summary>
public readonly record struct Envelope(float Attack, float Decay, float Sustain, float Release)
{
    /// <summary>A sound that dies by itself, however long the note is.</summary>
    public static Envelope Struck(float seconds, float attack = 0.002f) => new(attack, seconds, 0, float.PositiveInfinity);

    /// <summary>A sound that stays as long as the note.</summary>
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
    /// <summary>0.7 is plain; 4 whistles at the filter's own frequency.</summary>
    public float Resonance { get; init; } = 0.7f;

    /// <summary>How many octaves the filter moves, over the seconds of the note.</summary>
    public Curve? Sweep { get; init; }

    /// <summary>How far the filter follows the pitch of the note: 1 goes along with it, measured from the middle c.</summary>
    public float Follows { get; init; }
}

/// <summary>Layers that sound together.</summary>
public sealed record Instrument(params Timbre[] Layers)
{
    public static implicit operator Instrument(Timbre layer) => new(layer);
}
