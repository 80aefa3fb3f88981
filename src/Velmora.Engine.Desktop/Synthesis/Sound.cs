namespace Velmora.Engine.Synthesis;

/// <summary>An instrument and what it plays. A phrase shorter than a loop begins anew until the loop is full.</summary>
public sealed record Part(Instrument Instrument, Phrase Phrase)
{
    /// <summary>Notes as <see cref="Phrase.Read"/> has them.</summary>
    public Part(Instrument instrument, string notes, float step = 1, Key? key = null)
        : this(instrument, Phrase.Read(notes, step, key))
    {
    }

    public float Level { get; init; } = 1;

    public float Pan { get; init; }

    /// <summary>How much of the part is heard again from the room.</summary>
    public float Room { get; init; } = 0.2f;

    /// <summary>How much of the part comes back as an echo.</summary>
    public float Echo { get; init; }

    /// <summary>0 is a machine; 1 a player who never hits a note twice the same way.</summary>
    public float Looseness { get; init; }
}

/// <summary>The space around everything that sounds: how long it rings, and how dull.</summary>
public readonly record struct Room(float Seconds, float Dullness = 0.4f)
{
    public static readonly Room Chamber = new(0.5f);
    public static readonly Room Hall = new(1.6f);
    public static readonly Room Cave = new(3.2f, 0.6f);
}

/// <summary>Repeats a sound every so many beats, from side to side, each time with this share of the loudness before.</summary>
public readonly record struct Echo(float Beats, float Share = 0.4f);

/// <summary>A whole sound as a recipe: an effect, or a piece of music that goes round without a seam.</summary>
public sealed record Sound(params Part[] Parts)
{
    /// <summary>Beats a minute. Left as it is, a beat is a second.</summary>
    public float Tempo { get; init; } = 60;

    /// <summary>How long one round of a loop is. Whatever still rings at its end rings on in its beginning.</summary>
    public float LoopBeats { get; init; }

    public bool Loops => LoopBeats > 0;

    public Room Room { get; init; } = Room.Chamber;

    public Echo Echo { get; init; } = new(0.5f);

    /// <summary>
    /// How loud people hear the sound, in decibels below the loudest. Samples are scaled to it. Music is quieter than effects.
    /// </summary>
    public float Loudness
    {
        get => field < 0 ? field : Loops ? -23 : -18;
        init;
    }

    /// <summary>Chance in noise and looseness; the same seed gives the same sound.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>The length of one round of a loop. Other sounds last until nothing is heard any more.</summary>
    public float Seconds => Loops ? LoopBeats * BeatSeconds : TailEnd;

    internal float BeatSeconds => 60 / Tempo;

    /// <summary>How long a loop would ring on if it ended.</summary>
    internal float TailSeconds => Math.Max(0, TailEnd - Seconds);

    private float TailEnd => Parts.SelectMany(part => NotesOf(part).SelectMany(note => part.Instrument.Layers.Select(layer =>
        (note.At * BeatSeconds) + layer.Delay + layer.Envelope.End(note.Length * BeatSeconds)))).DefaultIfEmpty().Max() + AnswerSeconds;

    /// <summary>How long the room and the echo are heard after the last note.</summary>
    private float AnswerSeconds =>
        (Parts.Any(part => part.Room > 0) ? Room.Seconds : 0)
        + (Parts.Any(part => part.Echo > 0)
            ? Echo.Beats * BeatSeconds * (1 + MathF.Ceiling(MathF.Log(0.01f) / MathF.Log(Math.Clamp(Echo.Share, 0.01f, 0.9f))))
            : 0);

    internal IEnumerable<Note> NotesOf(Part part)
    {
        if (!Loops || part.Phrase.Beats <= 0)
        {
            return part.Phrase.Notes;
        }

        var rounds = (int)MathF.Ceiling((LoopBeats / part.Phrase.Beats) - 0.001f);
        return (part.Phrase * rounds).Notes.Where(note => note.At < LoopBeats - 0.001f);
    }
}
