/*
 * Tests how CSV text becomes rows, with GameConfigSheet as the example, how lookups and bad tables
 * fail, and how TableExtensions turns single cells into numbers, lists, fractions and currencies.
 */
namespace Velmora.Tests.TableData;

using Velmora.TableData;

public class SheetTests
{
    /// <summary>
    /// Lines that begin with a comma or an underscore are skipped, but a key of one space makes a
    /// row with an empty key. Quotes do not protect a comma, so the value "a,b" is cut at it and
    /// keeps its opening quote.
    /// </summary>
    [Theory]
    [InlineData("id,value", "")]
    [InlineData("\n\n", "")]
    [InlineData("id,value\n3,c\n1,a\n2,b", "3:c 1:a 2:b")]
    [InlineData("id,_memo,value\n1,abc,10", "1:10")]
    [InlineData("id,value\r\n1,a\r\n2,b\r\n", "1:a 2:b")]
    [InlineData("id,value\n,,\n_1,x\n ,x\n1,a", ":x 1:a")]
    [InlineData("id,value\n1,\"a,b\"", "1:\"a")]
    public void Lines_become_rows(string csv, string rows)
    {
        var sheet = Parse(csv);

        Assert.Equal(rows, string.Join(' ', sheet.Values.Select(row => $"{row.Key}:{row.Value}")));
        // Values keep the order of the file, 3 1 2, while OrderedList sorts keys by ordinal.
        // Serialize gives back the text as it came, memo columns and skipped lines included.
        Assert.Equal(sheet.Values.Select(row => row.Key).Order(StringComparer.Ordinal), sheet.OrderedList!.Select(row => row.Key));
        Assert.Equal(csv, (Tagvex.Types.Text)sheet.Serialize());
    }

    [Fact]
    public void Failures_name_the_sheet()
    {
        Assert.Throws<ArgumentNullException>(() => Parse(""));
        Assert.Throws<ArgumentException>(() => Parse("id,value\n1,a\n1,b"));
        var sheet = Parse("id,value\n1,a");
        Assert.False(sheet.TryGetValue("5", out _, throwException: false));
        Assert.Equal(
            "GameConfigSheet: Key - 5",
            Assert.Throws<SheetRowNotFoundException>(() => sheet.TryGetValue("5", out _, throwException: true)).Message);
    }

    [Fact]
    public void Cells_are_read_as_strictly_as_their_column_says()
    {
        Assert.Equal(42, TableExtensions.ParseInt(" 42 "));
        Assert.Equal("4.2", Assert.Throws<ArgumentException>(() => TableExtensions.ParseInt("4.2")).Message);
        Assert.Equal(-5m, TableExtensions.ParseDecimal("5-"));
        Assert.Equal(0.5m, TableExtensions.ParseDecimal(".5"));
        Assert.Equal(1m, TableExtensions.ParseDecimal("", 1));
        // Zero counts as no value here, and the list below drops blank and unreadable entries,
        // where ParseInt would throw.
        Assert.Null(TableExtensions.ParseIntOrNull("0"));
        Assert.Equal([1, 2, 3], TableExtensions.ParseIntList("1: 2::x:3"));
        Assert.Empty(TableExtensions.ParseRuneTypes("1:2"));
        Assert.Equal(new(3, 4), TableExtensions.ParseFraction("3 /4"));
        Assert.Throws<ArgumentException>(() => TableExtensions.ParseFraction("1/2/3"));
        Assert.Equal(
            Libzarn.Types.Assets.Currency.Uncapped("CRYSTAL", 18, null), TableExtensions.ParseCurrency("CRYSTAL;18;null;true;null"));
        Assert.False(TableExtensions.TryParseCurrency("CRYSTAL;18;null;false;10:0", out _));
    }

    /// <summary>
    /// Each cell spoils some part of an otherwise readable currency, and the answer is false, not
    /// an exception. 1:100 fails because two decimal places leave room for 99 at most.
    /// </summary>
    [Theory]
    [InlineData("A;2;;true;null")]
    [InlineData("A;2;12;true;null")]
    [InlineData("A;2;0xzz00000000000000000000000000000000000001;true;null")]
    [InlineData("A;2;0000000000000000000000000000000000000001:;true;null")]
    [InlineData(";2;null;true;null")]
    [InlineData("A;2;null;true;-1:0")]
    [InlineData("A;2;null;true;1:100")]
    [InlineData("A;2;null;true")]
    public void A_currency_that_cannot_be_is_no_currency(string cell) => Assert.False(TableExtensions.TryParseCurrency(cell, out _));

    private static GameConfigSheet Parse(string csv)
    {
        var sheet = new GameConfigSheet();
        sheet.Set(csv);
        return sheet;
    }
}
