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

    /// <summary>A sign of another script, which ICU knows to be no part of a Thai word.</summary>
    private const char Strange = '一';

    /// <summary>Thai words that ICU tears, most of them from other languages. A longer one comes before one that is a part of it.</summary>
    private static readonly string[] Whole =
    [
        "อินเทอร์เน็ต", "แอ็กชัน", "รูน", "ตีบวก", "คริติคอล", "ออร่า", "เช็กอิน", "ดรอป", "อารีนา", "ซีซัน", "ไอเทม", "เหรอ", "เรริซ", "วารี",
        "วายุ", "บิสกิต", "มอส", "ไม้แอช", "เหนียวๆ", "ของซาร์",
    ];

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
            // What stands beside such a word is read rightly only when ICU does not see the word.
            var known = Whole.Aggregate(text, (seen, word) => seen.Replace(word, new(Strange, word.Length), StringComparison.Ordinal));
            var breaks = Find(known, Lines);
            breaks.IntersectWith(Find(known, Words));
            breaks.RemoveWhere(at => at > 0 && at < known.Length && known[at - 1] == Strange && known[at] == Strange);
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
