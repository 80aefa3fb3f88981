namespace Velmora.Client.Tests;

using System.Numerics;
using Velmora.L10n;

public class TextTests
{
    [Theory]
    [InlineData("0", "0")]
    [InlineData("999", "999")]
    [InlineData("1234", "1.23K")]
    [InlineData("-5000", "-5,000")]
    [InlineData("1500000000", "1.5B")]
    [InlineData("2050000000", "2.05B")]
    [InlineData("2999999999", "2.99B")]
    [InlineData("5000000000000", "5000B")]
    public void Amounts_are_short(string amount, string shown) => Assert.Equal(shown, BigInteger.Parse(amount).ToCurrencyNotation());
}
