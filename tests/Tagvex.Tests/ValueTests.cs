namespace Tagvex.Tests;

using System.Text;
using Tagvex.Misc;
using Tagvex.Types;
using Boolean = Tagvex.Types.Boolean;

public class ValueTests
{
    public static TheoryData<IValue, long, string> Forms => new()
    {
        { Null.Value, 1, "null" },
        { new Boolean(true), 1, "true" },
        { new Integer(0), 3, "0" },
        { new Integer(-1), 4, "-1" },
        { new Integer(9999), 6, "9999" },
        { new Integer(-9999), 7, "-9999" },
        { new Integer(10000), 7, "10000" },
        { new Integer(long.MinValue), 22, "-9223372036854775808" },
        { new Binary([]), 2, "b\"\"" },
        { new Binary([1, 255]), 4, "b\"\\x01\\xff\"" },
        { new Binary(new byte[10]), 13, "b\"" + string.Concat(Enumerable.Repeat("\\x00", 10)) + "\"" },
        { new Text(""), 3, "\"\"" },
        { new Text("\u00e9"), 5, "\"\u00e9\"" },
        { new Text("a\"b\n"), 7, "\"a\\\"b\\n\"" },
        { List.Empty, 2, "[]" },
        { new List(new Integer(5)), 5, "[5]" },
        { List.Empty.Add(List.Empty), 4, "[\n  [],\n]" },
        { Dictionary.Empty.Add("a", 1), 2 + 4 + 3, "{\n  \"a\": 1,\n}" },
    };

    [Theory]
    [MemberData(nameof(Forms))]
    public void Length_and_inspection(IValue value, long length, string inspection)
    {
        Assert.Equal(length, value.EncodingLength);
        Assert.Equal(inspection, value.Inspect());
    }

    [Fact]
    public void Keys_stand_in_the_one_order()
    {
        IKey[] ordered =
        [
            new Binary([]), new Binary([0x61, 0x62]), new Binary([0x61, 0x62, 0x63]), new Binary([0x7f]), new Binary([0x80]),
            new Text(""), new Text("Z"), new Text("a"), new Text("\U0001f600"), new Text("\uff01"),
        ];
        var shuffled = ordered.Reverse().Select(key => KeyValuePair.Create(key, (IValue)Null.Value));

        Assert.Equal(ordered, new Dictionary(shuffled).Keys);
        Assert.All(ordered.Zip(ordered.Skip(1)), pair => Assert.True(KeyComparer.Instance.Compare(pair.First, pair.Second) < 0));
    }

    [Fact]
    public void Add_refuses_another_value_for_a_key_and_set_replaces_it()
    {
        var one = Dictionary.Empty.Add("k", 1);

        Assert.Equal(one, one.Add("k", 1));
        Assert.Throws<ArgumentException>(() => one.Add("k", 2));
        Assert.Equal(new Integer(2), one.SetItem("k", 2)["k"]);
        Assert.Throws<InvalidCastException>(() => one.GetValue<Text>("k"));
        Assert.Throws<KeyNotFoundException>(() => one["absent"]);
    }

    [Fact]
    public void Pairs_may_come_in_native_forms()
    {
        var pairs = new Dictionary<string, object> { ["b"] = 1, ["a"] = new byte[] { 2 } };

        Assert.Equal(Dictionary.Empty.Add("a", new byte[] { 2 }).Add("b", 1), Dictionary.Create(pairs));
        Assert.Throws<ArgumentException>(() => Dictionary.Create([KeyValuePair.Create("a", 1.5)]));
        Assert.Throws<ArgumentException>(() => Dictionary.Create([KeyValuePair.Create("a", 1), KeyValuePair.Create("a", 2)]));
    }

    [Fact]
    public void Numbers_never_wrap_and_kinds_never_mix()
    {
        Assert.Throws<OverflowException>(() => (short)new Integer(70000));
        Assert.Throws<OverflowException>(() => (uint)new Integer(-1));
        Assert.True(new Integer(ulong.MaxValue) != -1L
            && ulong.MaxValue == new Integer(ulong.MaxValue)
            && new Integer(5) == 5
            && 5u == new Integer(5));
        Assert.False(new Text("ab").Equals((IValue)new Binary("ab", Encoding.ASCII)));
    }

    [Fact]
    public void Hexadecimal_text()
    {
        Assert.Equal(new Binary([0xab, 0xcd]), Binary.FromHex("0xAbCd", 2));
        Assert.Throws<ArgumentException>(() => Binary.FromHex("abc"));
        Assert.Throws<FormatException>(() => Binary.FromHex("zz"));
    }
}
