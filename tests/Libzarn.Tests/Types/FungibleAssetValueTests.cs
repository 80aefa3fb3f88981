namespace Libzarn.Tests.Types;

using System;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

public class FungibleAssetValueTests
{
    private static readonly Currency Foo = Currency.Legacy("FOO", 2, null);

    [Theory]
    [InlineData("1.5", 150, "1.5", "1.50")]
    [InlineData("-0.05", -5, "-0.05", "-0.05")]
    [InlineData("+100", 100_00, "100", "100.00")]
    [InlineData("0.10", 10, "0.1", "0.10")]
    [InlineData("-7", -7_00, "-7", "-7.00")]
    public void Texts_and_amounts(string text, int raw, string quantity, string full)
    {
        var value = FungibleAssetValue.Parse(Foo, text);

        Assert.Equal(FungibleAssetValue.FromRawValue(Foo, raw), value);
        Assert.Equal((quantity, full, $"{quantity} FOO"), (value.GetQuantityString(), value.GetQuantityString(true), value.ToString()));
        Assert.Equal(value, new FungibleAssetValue(value.Serialize()));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData(".5", "")]
    [InlineData("5.", "")]
    [InlineData("+-1", "can be appeared only at first")]
    [InlineData("1-", "can be appeared only at first")]
    [InlineData("1.2.3", "cannot be appeared more than once")]
    [InlineData("1e3", "must consist of digits")]
    [InlineData("1,5", "must consist of digits")]
    [InlineData("1.234", "does not allow more than 2 decimal places")]
    public void Texts_that_are_no_amounts(string text, string message) => Assert.Contains(
        message, Assert.Throws<FormatException>(() => FungibleAssetValue.Parse(Foo, text)).Message, StringComparison.Ordinal);

    [Fact]
    public void Major_and_minor_units()
    {
        Assert.Equal(-105, new FungibleAssetValue(Foo, -1, 5).RawValue);
        Assert.Equal(-5, new FungibleAssetValue(Foo, 0, -5).RawValue);
        Assert.Throws<ArgumentException>(() => new FungibleAssetValue(Foo, 1, -5));
        Assert.Throws<ArgumentException>(() => new FungibleAssetValue(Foo, 1, 100));
    }

    [Fact]
    public void Division_rounds_toward_zero()
    {
        var value = FungibleAssetValue.FromRawValue(Foo, -7);

        Assert.Equal((FungibleAssetValue.FromRawValue(Foo, -3), FungibleAssetValue.FromRawValue(Foo, -1)), value.DivRem(2));
        Assert.Equal((-3, FungibleAssetValue.FromRawValue(Foo, -1)), value.DivRem(FungibleAssetValue.FromRawValue(Foo, 2)));
        Assert.Throws<DivideByZeroException>(() => value.DivRem(0));
    }

    [Fact]
    public void Currencies_never_mix()
    {
        var one = Foo * 1;
        var other = Currency.Legacy("FOO", 2, Sample.Key1.Address) * 1;

        Assert.Equal(3 * one, one + one + one);
        Assert.True(one > -one && one >= one.Abs());
        Assert.NotEqual(one, other);
        Assert.All(
            new Action[]
            {
                () => _ = one + other, () => _ = one - other, () => _ = one % other, () => _ = one < other, () => one.DivRem(other),
            }, mix => Assert.Contains(" ≠ ", Assert.Throws<ArgumentException>(mix).Message, StringComparison.Ordinal));
    }

    /// <summary>Minor units just below and at a whole unit, where rounded logarithms err.</summary>
    [Theory]
    [InlineData(2, "99", "100")]
    [InlineData(3, "999", "1000")]
    [InlineData(19, "9999999999999999999", "10000000000000000000")]
    [InlineData(0, "0", "1")]
    public void A_minor_unit_is_less_than_a_whole(byte places, string fits, string tooBig)
    {
        Currency Capped(string minor) => Currency.Capped("CAP", places, (1, System.Numerics.BigInteger.Parse(minor)), default(Address));

        Assert.Equal(Capped(fits), new Currency(Capped(fits).Serialize()));
        Assert.Contains("too big", Assert.Throws<ArgumentException>(() => Capped(tooBig)).Message, StringComparison.Ordinal);
    }
}
