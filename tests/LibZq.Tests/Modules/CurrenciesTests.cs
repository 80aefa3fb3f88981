/*
 * Checks how Currencies and CurrencyExtensions name, order, store and assign the game's
 * currencies. One test goes from tickers to currencies and back, one picks the address that holds
 * a given currency, one sends currencies through their serialized form, and one takes tickers from
 * small tables that Rows.Sheet reads from text rows. The tests need no world and leave nothing
 * behind for one another.
 */
namespace Velmora.Tests.Modules;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.TableData;
using Velmora.Tests.Model;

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
        // The prefix stands twice before the ticker, so the check has to see through repeated
        // wrapping.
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

    /// <summary>The order is stored wherever balances are walked; it goes by the currencies' hashes.</summary>
    [Fact]
    public void Tables_name_the_runes_and_soul_stones()
    {
        var runes = Currencies.GetRunes(Rows.Sheet<RuneSheet>("1,RUNE_A", "2,RUNE_B", "3,RUNE_C", "4,RUNE_D")).ToList();
        Assert.Equal(4, runes.Count);
        // The expected order folds the hash bytes into an int, starting from 0, by key * 397 ^
        // part. Overflow wraps, so a key may be negative and still sort the same way in a later
        // run.
        Assert.Equal(runes.OrderBy(rune => rune.Hash.ByteArray.Aggregate(0, (key, part) => unchecked((key * 397) ^ part))), runes);
        Assert.Equal(["Soulstone_1"], Currencies.GetSoulStones(Rows.Sheet<PetSheet>("1,1,Soulstone_1")).Select(stone => stone.Ticker));
        // A sheet that has read no rows has no OrderedList yet, which is refused by name instead
        // of giving an empty list.
        Assert.StartsWith(
            "sheet or sheet.OrderedList is null.",
            Assert.Throws<ArgumentNullException>(() => Currencies.GetRunes(new RuneSheet())).Message);
    }
}
