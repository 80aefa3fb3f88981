namespace Velmora.Art;

using Velmora.Engine.Synthesis;

/// <summary>Who plays: wood, gut and breath in front, metal only where it glints.</summary>
internal static class Band
{
    // ---- plucked and struck ----

    public static readonly Instrument Lute = Tuned(
        1.8f, new Timbre(Waveform.String) { Damping = .34f, Envelope = Envelope.Held(.001f, .22f), Filters = [Low(4200, .3f)] },
        new Timbre(Waveform.Triangle) { Level = .16f, Envelope = Envelope.Struck(.5f) });

    public static readonly Instrument Harp = Tuned(
        1.5f, new Timbre(Waveform.String) { Damping = .16f, Envelope = Envelope.Held(.001f, .9f), Filters = [Low(5200, .3f)] },
        new Timbre { Level = .2f, Envelope = Envelope.Struck(1.4f) });

    public static readonly Instrument MusicBox = Tuned(
        0.7f, new Timbre { Envelope = Envelope.Struck(1.7f), Modulator = new(4, .9f, .12f) },
        new Timbre { Level = .14f, Ratio = 5.4f, Envelope = Envelope.Struck(.3f) });

    public static readonly Instrument Glass = Tuned(
        0.63f, new Timbre { Envelope = Envelope.Struck(2.4f, .004f), Modulator = new(2.76f, .7f, .5f) },
        new Timbre { Level = .2f, Ratio = 2.01f, Envelope = Envelope.Struck(1.6f) });

    public static readonly Instrument Marimba = Tuned(
        1.12f, new Timbre { Envelope = Envelope.Struck(.55f) }, new Timbre { Level = .22f, Ratio = 4, Envelope = Envelope.Struck(.09f) },
        new Timbre(Waveform.Noise) { Level = .12f, Envelope = Envelope.Struck(.015f), Filters = [Middle(1800)] });

    // ---- blown, bowed and sung ----

    public static readonly Instrument Flute = Tuned(
        0.52f, new Timbre { Envelope = new(.05f, 0, 1, .12f), Vibrato = new(5, .14f, .3f) },
        new Timbre(Waveform.Triangle) { Level = .2f, Ratio = 2, Envelope = new(.07f, 0, 1, .1f), Vibrato = new(5, .14f, .3f) },
        new Timbre(Waveform.Noise)
        {
            Level = .07f, Envelope = new(.02f, .5f, .35f, .08f),
            Filters = [new(FilterKind.BandPass, 900) { Follows = 1, Resonance = 2.4f }],
        });

    public static readonly Instrument Fiddle = Tuned(0.68f, new Timbre(Waveform.Saw)
    {
        Voices = 2, Spread = 7, Envelope = new(.05f, .3f, .8f, .14f), Vibrato = new(5.6f, .17f, .2f),
        Filters = [Low(2600, .5f), new(FilterKind.HighPass, 210)],
    });

    public static readonly Instrument Strings = Tuned(0.85f, new Timbre(Waveform.Saw)
    {
        Voices = 5, Spread = 20, Envelope = new(.28f, 0, 1, .5f), Filters = [Low(1500, .4f), new(FilterKind.HighPass, 130)],
    });

    public static readonly Instrument Horn = Tuned(0.7f, new Timbre(Waveform.Saw)
    {
        Voices = 2, Spread = 9, Envelope = new(.06f, .4f, .8f, .18f),
        Filters = [new(FilterKind.LowPass, 620) { Follows = .7f, Sweep = new((0, 0), (.09f, 1.5f), (.6f, .8f)) }],
    });

    /// <summary>An open "ah" is three heights that stay where they are, whatever is sung.</summary>
    public static readonly Instrument Choir = Tuned(1.8f, Sung(640, 1), Sung(1080, .6f), Sung(2500, .22f));

    // ---- below ----

    public static readonly Instrument Bass = Tuned(
        0.56f, new Timbre(Waveform.Triangle) { Envelope = new(.008f, .9f, .45f, .1f), Filters = [Low(700, .4f)] },
        new Timbre { Level = .7f, Envelope = new(.008f, 1.2f, .5f, .1f) });

    public static readonly Instrument Growl = new Timbre(Waveform.Saw)
    {
        Voices = 2, Spread = 10, Envelope = new(.006f, .4f, .5f, .08f), Drive = .35f,
        Filters = [new(FilterKind.LowPass, 320) { Follows = .5f, Sweep = new((0, 2), (.18f, 0)) }],
    };

    // ---- skins, shells and seeds ----

    public static readonly Instrument Kick = new(
        new Timbre { Hertz = 50, Bend = new((0, 22), (.05f, 3), (.16f, 0)), Envelope = Envelope.Struck(.32f, .001f) },
        new Timbre(Waveform.Noise) { Level = .1f, Envelope = Envelope.Struck(.01f), Filters = [Low(2400, 0)] });

    public static readonly Instrument Drum = new(
        new Timbre { Hertz = 78, Bend = new((0, 9), (.08f, 0)), Envelope = Envelope.Struck(.7f, .002f) },
        new Timbre(Waveform.Noise) { Level = .35f, Envelope = Envelope.Struck(.12f), Filters = [Low(700, 0)] });

    public static readonly Instrument Tom = new(
        new Timbre { Ratio = .5f, Bend = new((0, 7), (.07f, 0)), Envelope = Envelope.Struck(.34f, .002f) },
        new Timbre(Waveform.Noise) { Level = .2f, Envelope = Envelope.Struck(.04f), Filters = [Middle(900)] });

    public static readonly Instrument Snare = new(
        new Timbre(Waveform.Noise) { Envelope = Envelope.Struck(.16f, .001f), Filters = [new(FilterKind.HighPass, 1300), Low(7500, 0)] },
        new Timbre(Waveform.Triangle) { Level = .55f, Hertz = 185, Bend = new((0, 5), (.04f, 0)), Envelope = Envelope.Struck(.1f, .001f) });

    public static readonly Instrument Brush =
        new Timbre(Waveform.Noise) { Envelope = Envelope.Struck(.16f, .025f), Filters = [Middle(3600)] };

    public static readonly Instrument Shaker =
        new Timbre(Waveform.Noise) { Envelope = Envelope.Struck(.07f, .012f), Filters = [new(FilterKind.HighPass, 5200)] };

    public static readonly Instrument Tambourine = new(
        new Timbre(Waveform.Noise) { Envelope = Envelope.Struck(.12f), Filters = [new(FilterKind.HighPass, 6500)] },
        new Timbre(Waveform.Pulse) { Level = .1f, Hertz = 4150, Modulator = new(1.37f, 3), Envelope = Envelope.Struck(.14f) });

    public static readonly Instrument Woodblock = new(
        new Timbre { Hertz = 860, Envelope = Envelope.Struck(.06f, .001f) },
        new Timbre { Level = .4f, Hertz = 2140, Envelope = Envelope.Struck(.03f, .001f) });

    public static readonly Instrument Anvil =
        new Timbre { Hertz = 1720, Modulator = new(1.83f, 2.4f, .5f), Envelope = Envelope.Struck(.7f, .001f) };

    public static readonly Instrument Wind = new Timbre(Waveform.Noise)
    {
        Voices = 2, Envelope = new(1.5f, 0, 1, 2), Tremolo = new(.13f, .5f),
        Filters = [new(FilterKind.BandPass, 480) { Resonance = 2, Sweep = new((0, 0), (3, .9f), (6, -.3f), (9, .7f), (12, 0)) }],
    };

    public static readonly Instrument Embers =
        new Timbre(Waveform.Crackle) { Hertz = 9, Envelope = new(.6f, 0, 1, .8f), Filters = [new(FilterKind.HighPass, 900), Low(6000, 0)] };

    public static readonly Instrument Drip = new Timbre { Bend = new((0, 0), (.05f, 9)), Envelope = Envelope.Struck(.12f, .001f) };

    /// <summary>Everybody plays equally loud when asked for the same, whatever the instrument does by nature.</summary>
    private static Instrument Tuned(float gain, params Timbre[] layers) =>
        new([.. layers.Select(layer => layer with { Level = layer.Level * gain })]);

    private static Timbre Sung(float hertz, float level) => new(Waveform.Saw)
    {
        Level = level, Voices = 4, Spread = 22, Envelope = new(.32f, 0, 1, .6f), Vibrato = new(4.6f, .12f, .4f),
        Filters = [new(FilterKind.BandPass, hertz) { Resonance = 3.4f }],
    };

    private static Filter Low(float hertz, float follows) => new(FilterKind.LowPass, hertz) { Follows = follows };

    private static Filter Middle(float hertz) => new(FilterKind.BandPass, hertz) { Resonance = 1.2f };
}
