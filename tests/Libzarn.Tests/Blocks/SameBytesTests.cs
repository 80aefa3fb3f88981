namespace Libzarn.Tests.Blocks;

using System.Globalization;

/// <summary>
/// The hashes were worked out apart from this code. The second block holds everything: transactions, a commit and evidence. Each run is a
/// process of its own and must come to them again, under cultures with other calendars, digits and signs.
/// </summary>
public class SameBytesTests
{
    [Theory]
    [InlineData("")]
    [InlineData("de-DE")]
    [InlineData("fa-IR")]
    [InlineData("ar-SA")]
    [InlineData("th-TH")]
    [InlineData("tr-TR")]
    [InlineData("sv-SE")]
    public void A_block_has_one_hash_in_every_process_and_culture(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
            var genesis = Sample.MakeGenesis();

            Assert.Equal("cc650913cbfe725757389a504a0a8dbaf7ba7e55ce46669f264a2f7ad50b6438", genesis.Hash.ToString());
            Assert.Equal("4ae58db320943e168dbab6996bcfc54014e7eef40630e61ab428f932f315c1d0", Sample.Next(genesis).Hash.ToString());
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }
}
