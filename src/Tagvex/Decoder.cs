namespace Tagvex;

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
    /// <summary>Deep enough for everything that is ever stored, shallow enough for the stack of any thread that walks the value later.</summary>
    private const int MaxDepth = 512;

    private const int ChunkSize = 4096;

    private readonly Stream? _input;
    private readonly byte[] _buffer;
    private int _next;
    private int _end;
    private int _consumedBefore;
    private int _depth;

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
                return Null.Value;
            case (byte)'t':
                return new Types.Boolean(true);
            case (byte)'f':
                return new Types.Boolean(false);
            case (byte)'i':
                return ReadInteger();
            case (byte)'u':
                return ReadText();
            case (byte)'l':
                Descend();
                var list = ReadList();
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
                return ReadBinary(token);
        }
    }

    private void Descend()
    {
        if (++_depth > MaxDepth)
        {
            throw new DecodingException($"Values are nested more than {MaxDepth} deep at {Position}.");
        }
    }

    private List ReadList()
    {
        var elements = ImmutableArray.CreateBuilder<IValue>();
        while (ReadValue() is { } element)
        {
            elements.Add(element);
        }

        return elements.Count == 0 ? List.Empty : new(elements.DrainToImmutable());
    }

    private Dictionary ReadDictionary()
    {
        var entries = ImmutableSortedDictionary.CreateBuilder<IKey, IValue>(KeyComparer.Instance);
        IKey? previous = null;
        while (ReadKey() is { } key)
        {
            var value = ReadValue() ?? throw UnexpectedEnd();
            if (previous is not null && KeyComparer.Instance.Compare(previous, key) >= 0)
            {
                throw new DecodingException($"Expected an {nameof(IKey)} greater than {previous}: {key}");
            }

            entries.Add(key, value);
            previous = key;
        }

        return entries.Count == 0 ? Dictionary.Empty : new(entries.ToImmutable());
    }

    private IKey? ReadKey() => ReadByte() switch
    {
        CommonVariables.Suffix => null,
        (byte)'u' => ReadText(),
        var token => ReadBinary(token),
    };

    private Binary ReadBinary(byte token) => new(ImmutableCollectionsMarshal.AsImmutableArray(ReadBytes(ReadLength(token))));

    private Text ReadText()
    {
        var length = ReadLength(ReadByte());
        if (length > _end - _next)
        {
            return new(Encoding.UTF8.GetString(ReadBytes(length)));
        }

        _next += length;
        return new(Encoding.UTF8.GetString(_buffer, _next - length, length));
    }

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

    private Integer ReadInteger()
    {
        var start = Position;
        Span<byte> digits = stackalloc byte[32];
        var count = 0;
        for (var b = ReadByte(); b != CommonVariables.Suffix; b = ReadByte())
        {
            if (count == digits.Length)
            {
                var larger = new byte[count * 2];
                digits.CopyTo(larger);
                digits = larger;
            }

            digits[count++] = b;
        }

        digits = digits[..count];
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

        try
        {
            return digits is [not (byte)'+', ..] && count < 19
                ? new Integer(long.Parse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture))
                : new Integer(BigInteger.Parse(PlainDigits(digits), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        }
        catch (FormatException e)
        {
            throw new DecodingException($"Encountered an invalid encoded integer at {start + 1}", e);
        }

        static string PlainDigits(ReadOnlySpan<byte> digits) =>
            digits is [(byte)'+'] ? throw new FormatException("A sign without digits.") : Encoding.ASCII.GetString(digits);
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

        _consumedBefore = Position;
        _next = 0;
        _end = _input.Read(_buffer);
        return _end > 0;
    }

    private DecodingException UnexpectedEnd() =>
        new($"An unexpected token byte 0x{CommonVariables.Suffix:x} at {Position - 1}");
}
