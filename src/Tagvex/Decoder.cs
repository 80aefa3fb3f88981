/*
 * Parses Tagvex bytes by recursive descent, choosing the kind of each value from its first byte. A
 * byte array serves directly as the buffer, whereas a stream is pulled through a chunk-sized
 * buffer that HasMore refills once it is used up. The cursor, depth and key cache belong to one
 * run, so each input needs a new instance. Spans returned by ReadUtf8 and ReadDigits may point
 * into the buffer and must be used before the next read, which can overwrite them.
 */
namespace Tagvex;

using System.Buffers.Text;
using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Tagvex.Misc;
using Tagvex.Types;

/// <summary>One run over one input. Memory grows with the bytes that really come, never with the lengths that they declare.</summary>
internal sealed class Decoder
{
    /// <summary>
    /// Deep enough for everything that is ever stored, shallow enough for the stack of any thread that walks the value later.
    /// </summary>
    internal const int MaxDepth = 512;

    private const int ChunkSize = 4096;

    private static readonly IValue NullValue = Null.Value;
    private static readonly IValue True = new Types.Boolean(true);
    private static readonly IValue False = new Types.Boolean(false);
    /// <summary>
    /// The integers 0 to 255 are shared between decoders instead of being created each time.
    /// </summary>
    private static readonly IValue[] SmallNumbers = [.. Enumerable.Range(0, 256).Select(number => new Integer(number))];

    private readonly Stream? _input;
    private readonly byte[] _buffer;
    private int _next;
    private int _end;
    /// <summary>
    /// Counts the bytes of earlier chunks, so that error positions refer to the whole input: ten
    /// bytes into the second full chunk, the position is 4096 + 10 = 4106.
    /// </summary>
    private int _consumedBefore;
    private int _depth;
    private IKey?[]? _textKeys;

    public Decoder(byte[] bytes)
    {
        _buffer = bytes;
        _end = bytes.Length;
    }

    public Decoder(Stream input)
    {
        _input = input;
        _buffer = new byte[ChunkSize];
    }

    private int Position => checked(_consumedBefore + _next);

    public IValue Decode()
    {
        // ReadValue returns nothing only for the end mark, which has no list or dictionary to
        // close at the top level.
        var value = ReadValue() ?? throw UnexpectedEnd();
        return HasMore() ? throw new DecodingException($"An unexpected trailing byte remains at {Position}.") : value;
    }

    /// <summary>The next value, or nothing at the mark that ends a list or dictionary.</summary>
    private IValue? ReadValue()
    {
        var token = ReadByte();
        switch (token)
        {
            case (byte)'n':
                return NullValue;
            case (byte)'t':
                return True;
            case (byte)'f':
                return False;
            case (byte)'i':
                return ReadInteger();
            case (byte)'u':
                return ReadText();
            case (byte)'l':
                Descend();
                var list = ReadList();
                // Depth counts the containers that are open now, not those met so far, so siblings
                // don't add up. An exception skips this step, but it also ends the run.
                _depth--;
                return list;
            case (byte)'d':
                Descend();
                var dictionary = ReadDictionary();
                _depth--;
                return dictionary;
            case CommonVariables.Suffix:
                return null;
            default:
                // A binary has no marker of its own: its first byte is already the first digit of
                // its length, and ReadLength rejects anything that cannot be one.
                return ReadBinary(token);
        }
    }

    private void Descend()
    {
        // Counting before the comparison lets 512 nested containers pass and stops the next one.
        if (++_depth > MaxDepth)
        {
            throw new DecodingException($"Values are nested more than {MaxDepth} deep at {Position}.");
        }
    }

    private List ReadList()
    {
        var elements = ImmutableArray.CreateBuilder<IValue>();
        // An encoded null arrives as the NullValue object, so only the end mark ends the loop.
        while (ReadValue() is { } element)
        {
            elements.Add(element);
        }

        return elements.Count == 0 ? List.Empty : new(elements.DrainToImmutable());
    }

    private Dictionary ReadDictionary()
    {
        var entries = ImmutableArray.CreateBuilder<KeyValuePair<IKey, IValue>>();
        IKey? previous = null;
        while (ReadKey() is { } key)
        {
            // A key must be followed by a value; an end mark in its place is an error.
            var value = ReadValue() ?? throw UnexpectedEnd();
            // Keys must rise strictly, which refuses duplicates as well as disorder, so the same
            // entries cannot arrive in two different orders.
            if (previous is not null && KeyComparer.Instance.Compare(previous, key) >= 0)
            {
                throw new DecodingException($"Expected an {nameof(IKey)} greater than {previous}: {key}");
            }

            entries.Add(new(key, value));
            previous = key;
        }

        return entries.Count == 0 ? Dictionary.Empty : new(entries.DrainToImmutable());
    }

    /// <summary>
    /// Only text and binary can be keys. The marker of any other kind falls through to ReadBinary
    /// and fails there as a bad digit.
    /// </summary>
    private IKey? ReadKey() => ReadByte() switch
    {
        CommonVariables.Suffix => null,
        (byte)'u' => ReadTextKey(),
        var token => ReadBinary(token),
    };

    /// <summary>
    /// The array is wrapped without a copy, which is sound because ReadBytes hands over a new array
    /// that nothing else refers to.
    /// </summary>
    private Binary ReadBinary(byte token) => new(ImmutableCollectionsMarshal.AsImmutableArray(ReadBytes(ReadLength(token))));

    private Text ReadText() => new(Encoding.UTF8.GetString(ReadUtf8()));

    /// <summary>Records of one kind repeat their keys, so those met lately are used again.</summary>
    private IKey ReadTextKey()
    {
        var utf8 = ReadUtf8();
        // A cheap slot number from the length and the outer bytes: "ab" gives 2 + 97 * 5 + 98 * 3
        // = 781, which is slot 13 of 64. Keys that share a slot replace each other.
        var hash = utf8.IsEmpty ? 0 : utf8.Length + (utf8[0] * 5) + (utf8[^1] * 3);
        ref var known = ref (_textKeys ??= new IKey?[64])[hash % 64];
        // The full comparison guards against slot collisions. It succeeds for ASCII only, so keys
        // with other characters are built anew each time.
        return known is Text text && Ascii.Equals(utf8, text.Value) ? known : known = new Text(Encoding.UTF8.GetString(utf8));
    }

    private ReadOnlySpan<byte> ReadUtf8()
    {
        var length = ReadLength(ReadByte());
        // Text that lies wholly in the buffer is returned as a slice; text that runs past it is
        // gathered into an array of its own.
        if (length > _end - _next)
        {
            return ReadBytes(length);
        }

        _next += length;
        return _buffer.AsSpan(_next - length, length);
    }

    /// <summary>
    /// Takes the first byte as an argument because for a binary it has already been read as the
    /// token. The digits 1 and 2 give 1 * 10 + 2 = 12. Another byte before the separator throws
    /// ArgumentException, and a length above int.MaxValue throws OverflowException.
    /// </summary>
    private int ReadLength(byte first)
    {
        var length = 0;
        for (var digit = first; digit != CommonVariables.Separator; digit = ReadByte())
        {
            if (digit is < (byte)'0' or > (byte)'9')
            {
                throw new ArgumentException($"Expected a digit (0x30-0x39), but got 0x{digit:x} at {Position}.");
            }

            length = checked((length * 10) + (digit - '0'));
        }

        return length;
    }

    private byte[] ReadBytes(int count)
    {
        // Starts with what is buffered or one chunk, whichever is larger, and doubles only once
        // that is filled. For 10000 bytes from a stream the array goes from 4096 to 8192 to 10000,
        // so it ends at exactly the requested size.
        var bytes = new byte[Math.Min(count, Math.Max(ChunkSize, _end - _next))];
        for (var read = 0; read < count;)
        {
            if (!HasMore())
            {
                throw new DecodingException($"The byte stream terminates at {Position}.");
            }

            if (read == bytes.Length)
            {
                Array.Resize(ref bytes, (int)Math.Min(count, 2L * bytes.Length));
            }

            var part = Math.Min(bytes.Length - read, _end - _next);
            Array.Copy(_buffer, _next, bytes, read, part);
            _next += part;
            read += part;
        }

        return bytes;
    }

    private IValue ReadInteger()
    {
        var start = Position;
        var digits = ReadDigits();
        // Refuses second spellings of a number: a leading plus, a leading zero and a negative
        // zero. For "007" it reports the second byte, at place 2; a lone "0" matches none of these
        // and passes.
        var (unexpected, place) = digits switch
        {
            [(byte)'+', _, ..] => ((byte)'+', 1),
            [(byte)'0', var second, ..] => (second, 2),
            [(byte)'-', (byte)'0', ..] => ((byte)'0', 2),
            _ => default,
        };
        if (place > 0)
        {
            throw new DecodingException($"Encountered an unexpected byte 0x{unexpected:x} at {start + place}");
        }

        // The parser stops at the first foreign byte, so the parsed length must cover all digits:
        // "12x" yields 12 from two of three bytes and goes on to the stricter parse below. Numbers
        // too large for a long go there too.
        if (Utf8Parser.TryParse(digits, out long number, out var parsed) && parsed == digits.Length && digits[0] != '+')
        {
            return number >= 0 && number < SmallNumbers.Length ? SmallNumbers[number] : new Integer(number);
        }

        try
        {
            // The number parser passes over zero bytes at the end.
            return new Integer(BigInteger.Parse(
                Encoding.ASCII.GetString(digits).Replace('\0', '?'), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        }
        catch (FormatException e)
        {
            throw new DecodingException($"Encountered an invalid encoded integer at {start + 1}", e);
        }
    }

    /// <summary>Everything up to the mark that ends an integer.</summary>
    private ReadOnlySpan<byte> ReadDigits()
    {
        var start = Position;
        // Looks for the end mark in the buffered bytes first. If it isn't there, the cursor has
        // not moved, and the loop below starts again from the same byte and can cross chunks.
        var length = _buffer.AsSpan(_next, Math.Min(_end - _next, Integer.MaxDigits)).IndexOf(CommonVariables.Suffix);
        if (length >= 0)
        {
            _next += length + 1;
            return _buffer.AsSpan(_next - length - 1, length);
        }

        var digits = new List<byte>();
        for (var b = ReadByte(); b != CommonVariables.Suffix; b = ReadByte())
        {
            // Checked before adding, so exactly MaxDigits bytes are allowed. A minus sign counts
            // as one of them.
            if (digits.Count == Integer.MaxDigits)
            {
                throw new DecodingException($"The integer at {start} has more than {Integer.MaxDigits} digits.");
            }

            digits.Add(b);
        }

        return CollectionsMarshal.AsSpan(digits);
    }

    private byte ReadByte() => HasMore()
        ? _buffer[_next++]
        : throw new DecodingException($"The byte stream terminates unexpectedly at {Position}.");

    private bool HasMore()
    {
        if (_next < _end)
        {
            return true;
        }

        if (_input is null)
        {
            return false;
        }

        // Position must be saved before the cursor is reset, since it is computed from it. A read
        // of zero bytes means the stream has ended.
        _consumedBefore = Position;
        _next = 0;
        _end = _input.Read(_buffer);
        return _end > 0;
    }

    /// <summary>
    /// The end mark has already been consumed, so its place is one before the current position.
    /// </summary>
    private DecodingException UnexpectedEnd() =>
        new($"An unexpected token byte 0x{CommonVariables.Suffix:x} at {Position - 1}");
}
