namespace Tagvex.Tests;

using System.Text;
using Tagvex.Types;
using Boolean = Tagvex.Types.Boolean;

public class CodecTests
{
    private static readonly Codec Codec = new();

    public static TheoryData<IValue, string> Encodings => new()
    {
        { Null.Value, "n" },
        { new Boolean(true), "t" },
        { new Integer(0), "i0e" },
        { new Integer(-42), "i-42e" },
        { new Integer(System.Numerics.BigInteger.Pow(10, 30)), "i1000000000000000000000000000000e" },
        { new Binary([]), "0:" },
        { new Binary(new string('x', 12), Encoding.ASCII), "12:xxxxxxxxxxxx" },
        { new Text("\u00e9"), "u2:\u00c3\u00a9" },
        { new List(Null.Value, new Boolean(false)), "lnfe" },
        { Dictionary.Empty.Add("b", 1).Add("a", List.Empty).Add("b"u8.ToArray(), 2), "d1:bi2eu1:aleu1:bi1ee" },
    };

    /// <summary>Input, the kind of its failure, and a part of the message.</summary>
    public static TheoryData<string, Type, string> Refusals => new()
    {
        { "", typeof(DecodingException), "terminates unexpectedly at 0." },
        { "e", typeof(DecodingException), "An unexpected token byte 0x65 at 0" },
        { "d1:aee", typeof(DecodingException), "An unexpected token byte 0x65 at 4" },
        { "ne0", typeof(DecodingException), "An unexpected trailing byte remains at 1." },
        { ":x", typeof(DecodingException), "An unexpected trailing byte remains at 1." },
        { "lnn", typeof(DecodingException), "The byte stream terminates unexpectedly at 3." },
        { "5:ab", typeof(DecodingException), "The byte stream terminates at 4." },
        { "2147483647:ab", typeof(DecodingException), "The byte stream terminates at 13." },
        { "2147483648:ab", typeof(OverflowException), "" },
        { "x", typeof(ArgumentException), "Expected a digit (0x30-0x39), but got 0x78 at 1." },
        { "ux:a", typeof(ArgumentException), "but got 0x78 at 2." },
        { "-1:a", typeof(ArgumentException), "but got 0x2d at 1." },
        { "di1ei2ee", typeof(ArgumentException), "but got 0x69" },
        {
            "d1:b1:x1:a1:ye", typeof(DecodingException),
            "Expected an IKey greater than Tagvex.Types.Binary b\"\\x62\": Tagvex.Types.Binary b\"\\x61\""
        },
        { "d1:ai1e1:ai2ee", typeof(DecodingException), "Expected an IKey greater than" },
        { "du1:ai1e1:bi2ee", typeof(DecodingException), "Expected an IKey greater than" },
        { "i00e", typeof(DecodingException), "Encountered an unexpected byte 0x30 at 3" },
        { "i01e", typeof(DecodingException), "Encountered an unexpected byte 0x31 at 3" },
        { "i-0e", typeof(DecodingException), "Encountered an unexpected byte 0x30 at 3" },
        { "i+1e", typeof(DecodingException), "Encountered an unexpected byte 0x2b at 2" },
        { "ie", typeof(DecodingException), "Encountered an invalid encoded integer at 2" },
        { "i-e", typeof(DecodingException), "Encountered an invalid encoded integer at 2" },
        { "i+e", typeof(DecodingException), "Encountered an invalid encoded integer at 2" },
        { "i1.5e", typeof(DecodingException), "Encountered an invalid encoded integer at 2" },
        { "i1\0e", typeof(DecodingException), "Encountered an invalid encoded integer at 2" },
        { "i 1e", typeof(DecodingException), "Encountered an invalid encoded integer at 2" },
    };

    [Theory]
    [MemberData(nameof(Encodings))]
    public void Each_kind_has_one_form(IValue value, string encoding)
    {
        var bytes = Encoding.Latin1.GetBytes(encoding);

        Assert.Equal(bytes, Codec.Encode(value));
        Assert.Equal(value, Codec.Decode(bytes));
        Assert.Equal(value, Codec.Decode(new Trickle(bytes)));
    }

    [Theory]
    [MemberData(nameof(Refusals))]
    public void Anything_else_is_refused_the_same_way_from_bytes_and_streams(string input, Type failure, string message)
    {
        var bytes = Encoding.Latin1.GetBytes(input);

        var thrown = Assert.Throws(failure, () => Codec.Decode(bytes));
        Assert.Contains(message, thrown.Message, StringComparison.Ordinal);
        Assert.Equal(message.Contains("invalid encoded integer", StringComparison.Ordinal), thrown.InnerException is FormatException);
        Assert.Contains(message, Assert.Throws(failure, () => Codec.Decode(new Trickle(bytes))).Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("03:abc", "3:abc")]
    [InlineData(":", "0:")]
    [InlineData("u1:\u00ff", "u3:\u00ef\u00bf\u00bd")]
    public void Loose_lengths_and_texts_become_canonical(string input, string canonical) =>
        Assert.Equal(Encoding.Latin1.GetBytes(canonical), Codec.Encode(Codec.Decode(Encoding.Latin1.GetBytes(input))));

    [Theory]
    [InlineData("l", 1)]
    [InlineData("d0:", 2)]
    public void Deep_nesting_is_refused_before_it_exhausts_the_stack(string opening, int each)
    {
        var deep = Encoding.ASCII.GetBytes(string.Concat(Enumerable.Repeat(opening, 1_000_000 / each)));

        Assert.Contains("nested", Assert.Throws<DecodingException>(() => Codec.Decode(deep)).Message, StringComparison.Ordinal);
    }

    /// <summary>Such a number would take seconds to read, and again to write.</summary>
    [Fact]
    public void A_number_of_a_million_digits_is_refused_at_once()
    {
        var huge = Encoding.ASCII.GetBytes($"i{new string('7', 1_000_000)}e");

        Assert.Contains("digits", Assert.Throws<DecodingException>(() => Codec.Decode(huge)).Message, StringComparison.Ordinal);
        Assert.Contains(
            "digits", Assert.Throws<DecodingException>(() => Codec.Decode(new Trickle(huge))).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_stream_gets_the_same_bytes_as_an_array()
    {
        var large = new List(
            new List(Enumerable.Range(0, 5000).Select(i => new[] { (byte)i })),
            new Binary(new byte[10000]),
            new Dictionary(Enumerable.Range(0, 900).Select(i => KeyValuePair.Create((IKey)(Text)$"{i}", (IValue)new Integer(i)))));
        using var output = new MemoryStream();

        Codec.Encode(large, output);

        Assert.Equal(Codec.Encode(large), output.ToArray());
        Assert.Equal(large, Codec.Decode(new Trickle(output.ToArray())));
    }

    /// <summary>A stream that hands out one byte at a time, as slow networks and inflating streams may.</summary>
    private sealed class Trickle(byte[] bytes) : MemoryStream(bytes)
    {
        public override int Read(byte[] buffer, int offset, int count) => base.Read(buffer, offset, Math.Min(1, count));

        public override int Read(Span<byte> buffer) => base.Read(buffer[..Math.Min(1, buffer.Length)]);
    }
}
