namespace Tagvex.Tests;

using System.Text;
using System.Text.Json;
using Tagvex.Json;
using Tagvex.Types;

public class JsonTests
{
    private static readonly TagvexJsonConverter Converter = new(4);

    [Fact]
    public void Strings_carry_their_kind()
    {
        var value = Dictionary.Empty
            .Add("a", new List(Null.Value, new Types.Boolean(true), new Integer(-5), new Text("")))
            .Add(new byte[] { 1 }, new byte[4]);

        var json = Write(value);

        Assert.Equal("{\"0x01\":\"b64:AAAAAA==\",\"\\uFEFFa\":[null,true,\"-5\",\"\\uFEFF\"]}", json);
        Assert.Equal(value, Read(json));
    }

    [Theory]
    [InlineData("5", "5")]
    [InlineData("\"00\"", "0")]
    [InlineData("123456789012345678901234567890", "123456789012345678901234567890")]
    public void Numbers_are_read_in_both_forms(string json, string digits) => Assert.Equal(new Integer(digits), Read(json));

    [Theory]
    [InlineData("", "Unexpected end of JSON.")]
    [InlineData("\"\"", "Empty string is not allowed.")]
    [InlineData("\"abc\"", "Invalid string format: abc")]
    [InlineData("\"+5\"", "Invalid string format: +5")]
    [InlineData("\"0X12\"", "Unexpected number format: 0X12")]
    [InlineData("\"-\"", "Unexpected number format: -")]
    [InlineData("{\"word\":1}", "Invalid string format: word")]
    [InlineData("[1,2", "")]
    public void Anything_else_is_refused(string json, string message) =>
        Assert.Contains(message, Assert.ThrowsAny<JsonException>(() => Read(json)).Message, StringComparison.Ordinal);

    /// <summary>The input may end before the value does, without an error of the reader's own.</summary>
    [Fact]
    public void A_cut_off_value_is_not_taken_for_a_whole_one() => Assert.Throws<JsonException>(() =>
    {
        var reader = new Utf8JsonReader("[1,2"u8, isFinalBlock: false, default);
        Converter.Read(ref reader, typeof(IValue), JsonSerializerOptions.Default);
    });

    private static string Write(IValue value)
    {
        using var output = new MemoryStream();
        using var writer = new Utf8JsonWriter(
            output, new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping });
        Converter.Write(writer, value, JsonSerializerOptions.Default);
        return Encoding.UTF8.GetString(output.ToArray());
    }

    private static IValue Read(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json), isFinalBlock: json.Length > 0, default);
        return Converter.Read(ref reader, typeof(IValue), JsonSerializerOptions.Default);
    }
}
