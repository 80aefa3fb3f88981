namespace Libzarn.Tests.Common;

using System.Collections.Specialized;
using System.Security.Cryptography;
using Libzarn.Common;

public class ByteTests
{
    [Fact]
    public void Hexadecimal_text()
    {
        Assert.Equal("00ab0f", ByteUtil.Hex(new byte[] { 0x00, 0xab, 0x0f }));
        Assert.Equal([0x00, 0xab, 0x0f], ByteUtil.ParseHex("00AB0f"));
        Assert.Throws<ArgumentOutOfRangeException>(() => ByteUtil.ParseHex("00a"));
        Assert.Throws<FormatException>(() => ByteUtil.ParseHex("zz"));
    }

    [Fact]
    public void An_unset_digest_is_all_zeros()
    {
        Assert.Equal(HashDigest<SHA256>.FromString(new string('0', 64)), default);
        Assert.Equal(20, HashDigest<SHA1>.Size);
        Assert.Contains(
            "requires 64 hexadecimal letters, but 63", Refusal(() => HashDigest<SHA256>.FromString(new string('0', 63))),
            StringComparison.Ordinal);
        Assert.Contains(
            "HashDigest<SHA256> must be 32 bytes, but 31", Refusal(() => new HashDigest<SHA256>(new byte[31])), StringComparison.Ordinal);

        static string Refusal(Func<object> make) => Assert.Throws<ArgumentOutOfRangeException>(make).Message;
    }

    [Theory]
    [InlineData(0x7f, 2, true)]
    [InlineData(0x80, 2, false)]
    [InlineData(0xff, 1, true)]
    [InlineData(0xff, 0, true)]
    public void The_last_byte_of_a_digest_weighs_most(byte last, long difficulty, bool satisfied)
    {
        Assert.Equal(satisfied, ByteUtil.Satisfies([0xff, 0xff, last], difficulty));
        Assert.Equal(difficulty == 0, ByteUtil.Satisfies([], difficulty));
    }

    [Fact]
    public void Options_of_an_address()
    {
        var options = new NameValueCollection { { "yes", "YES" }, { "word", "maybe" }, { "number", "12" } };

        Assert.True(options.GetBoolean("yes"));
        Assert.True(options.GetBoolean("word", true));
        Assert.Equal(
            (12, null, 5, 7ul),
            (options.GetInt32("number"), options.GetInt32("none"), options.GetInt32("word", 5), options.GetUInt64("none", 7)));
        Assert.Throws<FormatException>(() => options.GetInt32("word"));
    }

    [Fact]
    public void Half_a_tick_goes_to_the_even_one()
    {
        Assert.Equal((2, 2), (TimeSpanExtensions.Multiply(new(3), 0.5).Ticks, TimeSpanExtensions.Multiply(new(5), 0.5).Ticks));
        Assert.Throws<OverflowException>(() => TimeSpanExtensions.Divide(new(1), 0));
        Assert.Throws<ArgumentException>(() => TimeSpanExtensions.Multiply(new(1), double.NaN));
    }
}
