namespace Velmora.Tests.Foundation;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;

public class CurrenciesTests
{
    [Fact]
    public void Tickers_name_their_family()
    {
        Assert.Equal("Rune_x", Currencies.GetMinterlessCurrency("Rune_x").Ticker);
        Assert.Equal(Currencies.Crystal, Currencies.GetMinterlessCurrency("CRYSTAL"));
        Assert.StartsWith("Invalid ticker: Zida", Assert.Throws<ArgumentException>(() => Currencies.GetMinterlessCurrency("Zida")).Message);
        Assert.Throws<ArgumentException>(() => Currencies.GetCurrencyByTicker("QMZ"));
        Assert.Equal(Currencies.Crystal, Currencies.GetUnwrappedCurrency(Currencies.GetWrappedCurrency(Currencies.Crystal)));

        var item = Currencies.GetItemCurrency(302001, false);
        Assert.Equal("Item_NT_302001", item.Ticker);
        Assert.Equal((false, 302001), Currencies.ParseItemCurrency(item));
        Assert.True(Currencies.IsItemCurrencyTicker("FAV__FAV__" + item.Ticker));
    }

    [Fact]
    public void Player_and_character_hold_different_money()
    {
        Address agent = new("0123456789abcdef0123456789abcdef01234567"), avatar = default;

        Assert.Equal(agent, Currencies.PickAddress(Currency.Legacy("QMZ", 2, agent), agent, avatar));
        Assert.Equal(avatar, Currencies.PickAddress(Currencies.GuildGold, agent, avatar));
    }

    [Fact]
    public void Records_keep_every_kind_of_currency()
    {
        Currency[] kinds = [Currencies.Crystal, Currencies.Garage, Currency.Capped("CAP", 2, (100, 50), new Address(new byte[20]))];

        Assert.All(kinds, currency => Assert.Equal(currency, ((Dictionary)CurrencyExtensions.Serialize(currency)).Deserialize()));
    }
}
