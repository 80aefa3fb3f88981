namespace Velmora.Engine.Synthesis;

/// <summary>At and length in beats; pitch in half tones, 60 the middle c and 69 the a of 440 Hz; strength from 0 to 1.</summary>
public readonly record struct Note(float At, float Length, float Pitch, float Strength = 0.7f);

/// <summary>Notes over a number of beats: a melody, a chord, a rhythm.</summary>
public sealed record Phrase(float Beats, IReadOnlyList<Note> Notes)
{
    public static Phrase Rest(float beats) => new(beats, []);

    /// <summary>
    /// Reads notes that follow each other, each one step long: <c>c4 d#4 eb4 g</c> (the octave stays until another is named), or degrees of
    /// the key: <c>1 3 5 8 -2</c>. <c>[c4 e4 g4]</c> sound together, <c>.</c> is silence, <c>_</c> holds on, <c>x</c> is a beat without
    /// height. After a note, <c>:3</c> makes it three steps long, <c>!</c> strong, <c>?</c> soft. Bar lines are for the reader.
    /// </summary>
    public static Phrase Read(string text, float step = 1, Key? key = null) => PhraseReader.Read(text, step, key);

    /// <summary>Plays one phrase after the other.</summary>
    public static Phrase operator +(Phrase first, Phrase second) =>
        new(first.Beats + second.Beats, [.. first.Notes, .. second.Notes.Select(note => note with { At = note.At + first.Beats })]);

    public static Phrase operator *(Phrase phrase, int times) => new(
        phrase.Beats * times,
        [.. Enumerable.Range(0, times)
            .SelectMany(round => phrase.Notes.Select(note => note with { At = note.At + (round * phrase.Beats) }))]);

    public Phrase Up(float halfTones) => Each(note => note with { Pitch = note.Pitch + halfTones });

    public Phrase Louder(float factor) => Each(note => note with { Strength = Math.Clamp(note.Strength * factor, 0, 1) });

    public Phrase Each(Func<Note, Note> change) => this with { Notes = [.. Notes.Select(change)] };
}

/// <summary>A scale from its first note on; degrees count from 1 and go on above and below it.</summary>
public sealed record Key(float Root, params int[] Steps)
{
    public static Key Major(float root) => new(root, 0, 2, 4, 5, 7, 9, 11);

    public static Key Minor(float root) => new(root, 0, 2, 3, 5, 7, 8, 10);

    /// <summary>Minor with a bright sixth: old tales, taverns.</summary>
    public static Key Dorian(float root) => new(root, 0, 2, 3, 5, 7, 9, 10);

    /// <summary>Minor with a dark second: fire and menace.</summary>
    public static Key Phrygian(float root) => new(root, 0, 1, 3, 5, 7, 8, 10);

    /// <summary>Major with a raised fourth: wonder, high places.</summary>
    public static Key Lydian(float root) => new(root, 0, 2, 4, 6, 7, 9, 11);

    /// <summary>Major with a low seventh: open roads.</summary>
    public static Key Mixolydian(float root) => new(root, 0, 2, 4, 5, 7, 9, 10);

    public static Key HarmonicMinor(float root) => new(root, 0, 2, 3, 5, 7, 8, 11);

    public static Key Pentatonic(float root) => new(root, 0, 2, 4, 7, 9);

    /// <summary>0 is the degree below the first.</summary>
    public float Pitch(int degree)
    {
        var octave = Math.DivRem(degree - 1, Steps.Length, out var step);
        return step >= 0 ? Root + (12 * octave) + Steps[step] : Root + (12 * (octave - 1)) + Steps[step + Steps.Length];
    }

    /// <summary>Every second degree, beginning with the given one.</summary>
    public float[] Chord(int degree, int notes = 3) => [.. Enumerable.Range(0, notes).Select(i => Pitch(degree + (2 * i)))];
}
