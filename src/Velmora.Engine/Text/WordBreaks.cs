namespace Velmora.Engine;

using System.Runtime.InteropServices;
using System.Text;

/// <summary>
/// Where a script without blanks may break: between words, and by no sign that clings to one. Knows what the runtime's own ICU knows.
/// </summary>
internal static unsafe class WordBreaks
{
    private const int Words = 1;
    private const int Lines = 2;

    /// <summary>Thai words that ICU tears, most of them from other languages.</summary>
    private static readonly string[] Whole = ["แอ็กชัน", "รูน", "ตีบวก", "คริ", "ออร่า", "เช็กอิน", "ดรอป", "ของ"];

    private static readonly (nint Library, string Suffix) Icu = Load();
    private static readonly delegate* unmanaged<int, byte*, char*, int, int*, nint> Open =
        (delegate* unmanaged<int, byte*, char*, int, int*, nint>)Function("ubrk_open");
    private static readonly delegate* unmanaged<nint, char*, int, int*, void> SetText =
        (delegate* unmanaged<nint, char*, int, int*, void>)Function("ubrk_setText");
    private static readonly delegate* unmanaged<nint, int> Next = (delegate* unmanaged<nint, int>)Function("ubrk_next");
    private static readonly Dictionary<(int Kind, string Language), nint> Readers = [];

    /// <summary>The characters that may begin a line.</summary>
    public static HashSet<int> In(string text)
    {
        lock (Readers)
        {
            var breaks = Find(text, Lines);
            breaks.IntersectWith(Find(text, Words));
            foreach (var word in Whole)
            {
                for (var at = text.IndexOf(word, StringComparison.Ordinal); at >= 0;
                    at = text.IndexOf(word, at + word.Length, StringComparison.Ordinal))
                {
                    breaks.RemoveWhere(place => place > at && place < at + word.Length);
                }
            }

            return breaks;
        }
    }

    private static HashSet<int> Find(string text, int kind)
    {
        var error = 0;
        var key = (kind, TextLanguage.Current);
        if (!Readers.TryGetValue(key, out var reader))
        {
            fixed (byte* locale = Encoding.ASCII.GetBytes(key.Current + "@lw=phrase\0"))
            {
                Readers[key] = reader = Open(kind, locale, null, 0, &error);
            }
        }

        HashSet<int> breaks = [];
        fixed (char* letters = text)
        {
            SetText(reader, letters, text.Length, &error);
            for (var at = Next(reader); at >= 0; at = Next(reader))
            {
                breaks.Add(at);
            }
        }

        return error <= 0 ? breaks : throw new InvalidOperationException($"ICU cannot read \"{text}\" ({error}).");
    }

    private static nint Function(string name) => NativeLibrary.GetExport(Icu.Library, name + Icu.Suffix);

    /// <summary>Linux has the version in every name.</summary>
    private static (nint Library, string Suffix) Load()
    {
        var versions = Enumerable.Range(50, 100).Reverse().Select(version => ($"libicuuc.so.{version}", $"_{version}"));
        foreach (var (file, suffix) in versions.Concat([("icu.dll", string.Empty), ("/usr/lib/libicucore.dylib", string.Empty)]))
        {
            if (NativeLibrary.TryLoad(file, out var library))
            {
                return (library, suffix);
            }
        }

        throw new DllNotFoundException("There is no ICU.");
    }
}
