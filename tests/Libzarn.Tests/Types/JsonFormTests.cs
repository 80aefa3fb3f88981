namespace Libzarn.Tests.Types;

using System.ComponentModel;
using System.Text.Json;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;

public class JsonFormTests
{
    [Fact]
    public void Values_travel_as_texts_and_objects()
    {
        var capped = Currency.Capped("CAP", 3, (100, 50), Sample.Key1.Address);

        Same(Sample.Key1.Address);
        Same(Sample.Key1.PublicKey);
        Same(Sample.Genesis.Hash);
        Same(Sample.Tx(0, Sample.Key1).Id);
        Same(Sample.Tx(0, Sample.Key1).Actions);
        Same(capped.Hash);
        Same(capped);
        Same(Currency.Legacy("OLD", 0, null));
        Same(new FungibleAssetValue(capped, -1, 5));
        Assert.Contains("\"100.05\"", JsonSerializer.Serialize(capped), StringComparison.Ordinal);
        Assert.Equal(
            Sample.Key1.Address, TypeDescriptor.GetConverter(typeof(Address)).ConvertFromInvariantString(Sample.Key1.Address.ToString()));
    }

    [Fact]
    public void Altered_data_is_refused()
    {
        var json = JsonSerializer.Serialize(Currency.Uncapped("CAP", 3, null));

        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<Currency>(json.Replace("CAP", "CUP", StringComparison.Ordinal)));
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<TxId>("\"00\""));
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<Address>("null"));
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<FungibleAssetValue>("{\"Quantity\":\"1\"}"));
    }

    private static void Same<T>(T value) => Assert.Equal(value, JsonSerializer.Deserialize<T>(JsonSerializer.Serialize(value)));
}
