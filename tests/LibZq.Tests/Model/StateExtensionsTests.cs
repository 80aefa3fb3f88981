/*
 * Fixes the encodings that the serialization extensions give to primitive values, enumerations,
 * addresses and lists of states, and how strictly the readers take them back. It also covers
 * LazyState, which holds a serialized form and decodes it when the state is first asked for.
 * Stored data depends on these forms, so a changed expectation here means that existing records
 * read differently.
 */
namespace Velmora.Tests.Model;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

public class StateExtensionsTests
{
    private static readonly Address One = new("0000000000000000000000000000000000000001");
    private static readonly Address Two = new("0000000000000000000000000000000000000002");

    /// <summary>
    /// Most numbers become Text and keep their decimal scale, so 1.50 stays "1.50", but BigInteger
    /// becomes an Integer. The Guid follows the byte order of .NET, in which the first three groups
    /// are reversed: 00112233 is written as 33221100.
    /// </summary>
    [Fact]
    public void Written_forms() => Trees.Equal(
        """
        [
          "0" "-5" "1.50" "2" 7 true null null "Weapon" 0x33221100554477668899aabbccddeeff
          0x0000000000000000000000000000000000000001
          0x323031392d30352d30365430373a30383a30392e303030303030302b30303a3030
        ]
        """,
        new List(
            0.Serialize(),
            (-5L).Serialize(),
            1.50m.Serialize(),
            2m.Serialize(),
            new System.Numerics.BigInteger(7).Serialize(),
            true.Serialize(),
            ((int?)null).Serialize(),
            ((Guid?)null).Serialize(),
            ItemSubType.Weapon.Serialize(),
            new Guid("00112233-4455-6677-8899-aabbccddeeff").Serialize(),
            One.Serialize(),
            new DateTimeOffset(2019, 5, 6, 7, 8, 9, TimeSpan.Zero).Serialize()));

    [Fact]
    public void Readers_take_their_own_form_alone()
    {
        Assert.Throws<InvalidCastException>(() => new Integer(5).ToInteger());
        Assert.Throws<InvalidCastException>(() => new Text("true").ToBoolean());
        // This is one more than the largest int.
        Assert.Throws<OverflowException>(() => new Text("2147483648").ToInteger());
        // The default of 3 stands in only for a missing key; a value that is present but
        // unreadable still throws.
        Assert.Throws<FormatException>(() => Dictionary.Empty.Add("k", "x").GetInteger("k", 3));
        Assert.Equal(
            (3, null, 7), (Dictionary.Empty.GetInteger("k", 3), Null.Value.ToNullableInteger(), new Text("7").ToNullableInteger()));
        Assert.Equal("1.50", new Text("1.50").ToDecimal().ToString(System.Globalization.CultureInfo.InvariantCulture));
    }

    /// <summary>Payloads must not bring in members that nobody declared.</summary>
    [Theory]
    [InlineData("6")]
    [InlineData("99")]
    [InlineData("weapon")]
    [InlineData("Weapon, Armor")]
    public void Enumerations_are_read_by_name_alone(string text) =>
        Assert.Throws<ArgumentException>(() => new Text(text).ToEnum<ItemSubType>());

    [Fact]
    public void State_lists_are_ordered_and_unique()
    {
        var states = new[] { (Two, One, (IValue)Null.Value), (One, Two, Null.Value), (One, One, Null.Value) };

        Assert.Equal([(One, One, Null.Value), (One, Two, Null.Value), (Two, One, Null.Value)], states.Serialize().ToStateList());
        // Uniqueness goes by the pair of addresses. The added entry has another value, but the
        // pair (One, One) is already there.
        Assert.Throws<ArgumentException>(() => states.Append((One, One, new Text("x"))).Serialize());
    }

    /// <summary>Tools turn the text of a key back into its name.</summary>
    [Fact]
    public void Keys_are_told_apart_by_their_texts()
    {
        // GetRawConstantValue works on constants only, so a static readonly field added to
        // SerializeKeys would make this test throw.
        var texts = typeof(LibZq.SerializeKeys).GetFields().Select(field => (string)field.GetRawConstantValue()!).ToArray();

        Assert.Equal(texts.Distinct(), texts);
    }

    [Fact]
    public void Records_are_decoded_on_first_use()
    {
        var reads = 0;
        var form = new List(new Text("1"), new Text("02"));
        var lazy = new LazyState<RuneState, List>(form, list =>
        {
            reads++;
            return new RuneState(list);
        });

        // Nothing has been decoded yet, so the very instance that was passed in comes back. These
        // checks must precede the first use of State, which ends that condition.
        Assert.Same(form, lazy.Serialize());
        Assert.False(lazy.GetStateOrSerializedEncoding(out _, out var serialized) || reads > 0);
        Assert.Same(form, serialized);

        Assert.Same(lazy.State, lazy.State);
        Assert.Equal(1, reads);
        // Once decoded, the form is made from the state and no longer from the input: "02" comes
        // out as "2".
        Trees.Writes("""["1" "2"]""", lazy);
    }
}
