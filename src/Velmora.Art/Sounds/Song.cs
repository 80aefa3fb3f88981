namespace Velmora.Art;

using Velmora.Engine.Synthesis;

/// <summary>A drum or shaker and one bar of what it does, in quarters of a beat.</summary>
internal sealed record Beat(Instrument Instrument, string Steps, float Level = .5f)
{
    public float Pan { get; init; }
}

/// <summary>
/// Music that may go round for an hour: five verses, and no two of them dressed alike. First one voice alone, then everybody, an answer,
/// both together, and at last only the memory of the tune, from which the first voice can begin again.
/// </summary>
internal sealed record Song(Key Key, float Tempo, Tune First, Tune Answer)
{
    public required Instrument Lead { get; init; }

    public required Instrument Second { get; init; }

    public Instrument Pad { get; init; } = Band.Strings;

    public Instrument Ripple { get; init; } = Band.Harp;

    public Instrument Low { get; init; } = Band.Bass;

    /// <summary>Voices of the chord, see <see cref="Tune.Broken"/>.</summary>
    public int[] Ripples { get; init; } = [1, 2, 3, 4, 3, 2, 3, 2];

    /// <summary>Steps of the bass, see <see cref="Tune.Walk"/>.</summary>
    public int[] Steps { get; init; } = [1, 0, 0, 0, 5, 0, 0, 0];

    public Beat[] Beats { get; init; } = [];

    /// <summary>What the place itself sounds like: wind, drops, embers.</summary>
    public (Instrument Instrument, string Notes, float Level)? Air { get; init; }

    public int LeadOctave { get; init; } = 1;

    public float Loudness { get; init; } = -21;

    public Room Room { get; init; } = Room.Hall;

    /// <summary>Fights do not wait for the second voice: their verse of one voice comes last.</summary>
    public bool BeginsAlone { get; init; } = true;

    public Sound Play()
    {
        var a = First;
        var b = Answer;
        var still = Phrase.Rest(a.Beats);
        Phrase drums(Beat beat) => Phrase.Read(beat.Steps, .25f) * a.Chords.Length;
        var alone = a.Walk(Key, 1, 0, 0, 0, 0, 0, 0, 0);
        List<Part> parts =
        [
            new(Lead, Verses(
                a.Sing(Key, LeadOctave), a.Sing(Key, LeadOctave), b.Recall(Key, LeadOctave).Louder(.6f), a.Sing(Key, LeadOctave), still))
            {
                Level = .8f, Pan = -.12f, Room = .3f, Echo = .12f, Looseness = .35f,
            },
            new(Second, Verses(
                still, a.Recall(Key).Louder(.6f), b.Sing(Key, LeadOctave), a.Follow(Key, LeadOctave).Louder(.75f),
                a.Recall(Key, LeadOctave)))
            {
                Level = .62f, Pan = .22f, Room = .34f, Echo = .12f, Looseness = .4f,
            },
            new(Ripple, Verses(
                a.Broken(Key, Ripples), a.Broken(Key, Ripples), b.Broken(Key, Ripples), a.Broken(Key, Ripples),
                a.Broken(Key, [1, 0, 2, 0, 3, 0, 2, 0])))
            {
                Level = .32f, Pan = .35f, Room = .3f, Looseness = .45f,
            },
            new(Pad, Verses(still, a.Chord(Key), b.Chord(Key), a.Chord(Key, 64), a.Chord(Key)))
            {
                Level = .15f, Room = .4f, Looseness = .2f,
            },
            new(Low, Verses(alone, a.Walk(Key, Steps), b.Walk(Key, Steps), a.Walk(Key, Steps), alone))
            {
                Level = .5f, Room = .08f, Looseness = .2f,
            },
            .. Beats.Select((beat, i) => new Part(
                beat.Instrument, Verses(i == 0 ? drums(beat).Louder(.6f) : still, drums(beat), drums(beat), drums(beat), still))
            {
                Level = beat.Level, Pan = beat.Pan, Room = .16f, Looseness = .3f,
            }),
        ];
        if (Air is { } air)
        {
            parts.Add(new(air.Instrument, air.Notes, 4) { Level = air.Level, Room = .5f, Looseness = 1 });
        }

        return new([.. parts]) { Tempo = Tempo, LoopBeats = a.Beats * 5, Room = Room, Echo = new(.75f, .3f), Loudness = Loudness };
    }

    private Phrase Verses(Phrase first, params Phrase[] others) =>
        BeginsAlone ? others.Aggregate(first, (all, next) => all + next) : others.Aggregate((all, next) => all + next) + first;
}
