/*
 * Turns the text of a phrase into notes in one pass over its words. The time moves on with each
 * step, while two indexes into the list remember where an open chord begins and which notes a hold
 * makes longer. Split takes the marks off a word and PitchOf turns the rest into a pitch; the
 * octave is passed by reference, so it carries over from note to note.
 */
namespace Velmora.Engine.Synthesis;

using System.Globalization;

internal static class PhraseReader
{
    /// <summary>
    /// A letter's place is its distance from c in half tones: d is 2, f is 5, b is 11. The spaces
    /// are the black keys.
    /// </summary>
    private const string Naturals = "c d ef g a b";

    public static Phrase Read(string text, float step, Key? key)
    {
        var notes = new List<Note>();
        var octave = 4;
        var at = 0f;
        var open = -1;
        var last = 0; // the first of the notes that sounded last
        // A closing bracket keeps what follows it: "[c4 e4]:2" becomes "[", "c4", "e4" and "]:2".
        foreach (var word in text.Replace("[", " [ ", StringComparison.Ordinal)
            .Replace("]", " ]", StringComparison.Ordinal)
            .Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word)
            {
                case "|":
                    break;
                case "[":
                    open = notes.Count;
                    break;
                case "." when open < 0:
                    at += step;
                    // Past the end of the list, so that a hold after a silence lengthens nothing
                    // and only passes time.
                    last = notes.Count;
                    break;
                case "_":
                    Stretch(notes, last, step);
                    at += step;
                    break;
                default:
                    var isEnd = word[0] == ']';
                    var (name, steps, strength) = Split(isEnd ? word[1..] : word);
                    if (isEnd)
                    {
                        for (var i = open; i < notes.Count; i++)
                        {
                            // The length behind the bracket replaces those inside, but a strength
                            // does so only if one is marked: in "[c4! e4]" the c stays strong.
                            notes[i] = notes[i] with { Length = steps * step, Strength = strength == Plain ? notes[i].Strength : strength };
                        }

                        last = open;
                        open = -1;
                    }
                    else
                    {
                        last = open < 0 ? notes.Count : last;
                        notes.Add(new(at, steps * step, PitchOf(name, ref octave, key), strength));
                    }

                    // Notes in a chord share one start. The time moves once, at the closing
                    // bracket, where the index is already back at -1.
                    at += open < 0 ? steps * step : 0;
                    break;
            }
        }

        return new(at, notes);
    }

    /// <summary>
    /// Also tells that no mark was given, which the closing bracket relies on.
    /// </summary>
    private const float Plain = 0.7f;

    private static void Stretch(List<Note> notes, int from, float step)
    {
        for (var i = from; i < notes.Count; i++)
        {
            notes[i] = notes[i] with { Length = notes[i].Length + step };
        }
    }

    private static (string Name, float Steps, float Strength) Split(string word)
    {
        var strength = word.Contains('!', StringComparison.Ordinal) ? 1 : word.Contains('?', StringComparison.Ordinal) ? 0.4f : Plain;
        var parts = word.Trim('!', '?').Split(':');
        // Trimmed once more, so that "c4!:3" reads the same as "c4:3!".
        return (parts[0].Trim('!', '?'), parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 1, strength);
    }

    private static float PitchOf(string name, ref int octave, Key? key)
    {
        if (name == "x")
        {
            return 60;
        }

        if (int.TryParse(name, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var degree))
        {
            return (key ?? throw new FormatException($"The degree {name} needs a key.")).Pitch(degree);
        }

        var place = name.Length > 0 ? Naturals.IndexOf(name[0], StringComparison.Ordinal) : -1;
        // Only the second character can be a sign, so "b" is the note and "bb" the same note
        // lowered.
        var sign = name.Length > 1 ? name[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0;
        var number = name[(sign == 0 ? 1 : 2)..];
        if (place < 0
            || name[0] == ' '
            || (number.Length > 0 && !int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out octave)))
        {
            throw new FormatException($"There is no note {name}.");
        }

        // Octave 4 begins at 60: a4 is 12 * 5 + 9 = 69, d#4 is 60 + 2 + 1 = 63.
        return (12 * (octave + 1)) + place + sign;
    }
}
