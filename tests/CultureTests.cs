namespace Velmora.Tests.Shared;

using System.Globalization;

/// <summary>Compiled into every test program: without a decimal comma, code that depends on the machine's language would pass.</summary>
public class CultureTests
{
    [Fact]
    public void Tests_run_where_numbers_have_a_decimal_comma() => Assert.Equal("1,5", 1.5m.ToString(CultureInfo.CurrentCulture));
}
