namespace Libzarn.Tests.Tx;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex;
using Tagvex.Types;

public class TransactionTests
{
    private static readonly Codec Codec = new();

    /// <summary>What a stranger may change in a transaction's bytes, and how it is refused.</summary>
    public static TheoryData<string, Func<Dictionary, Dictionary>, Type> Changes => new()
    {
        { "action", tx => tx.SetItem("a"u8.ToArray(), new List((Text)"other")), typeof(InvalidTxSignatureException) },
        { "nonce", tx => tx.SetItem("n"u8.ToArray(), 1), typeof(InvalidTxSignatureException) },
        { "negative nonce", tx => tx.SetItem("n"u8.ToArray(), -1), typeof(ArgumentOutOfRangeException) },
        { "time", tx => tx.SetItem("t"u8.ToArray(), "2024-01-02T03:04:05.678902Z"), typeof(InvalidTxSignatureException) },
        { "time without fraction", tx => tx.SetItem("t"u8.ToArray(), "2024-01-02T03:04:05Z"), typeof(FormatException) },
        { "chain", tx => tx.Remove("g"u8.ToArray()), typeof(InvalidTxSignatureException) },
        { "signer", tx => tx.SetItem("p"u8.ToArray(), Sample.Key2.PublicKey.Format(false)), typeof(InvalidTxSignatureException) },
        { "signature", tx => tx.SetItem("S"u8.ToArray(), Sample.Tx(1, Sample.Key1).Signature), typeof(InvalidTxSignatureException) },
        { "no signature", tx => tx.Remove("S"u8.ToArray()), typeof(DecodingException) },
        {
            "touched addresses", tx => tx.SetItem("u"u8.ToArray(), new List(Sample.Key2.Address.Encoded)),
            typeof(InvalidTxSignatureException)
        },
        {
            "gas", tx => tx.SetItem("m"u8.ToArray(), (Currency.Legacy("Z", 0, null) * 1).Serialize()).SetItem("l"u8.ToArray(), 1),
            typeof(InvalidTxSignatureException)
        },
        { "limit without price", tx => tx.SetItem("l"u8.ToArray(), 1), typeof(ArgumentException) },
        {
            "price without limit", tx => tx.SetItem("m"u8.ToArray(), new FungibleAssetValue(Currency.Legacy("Z", 0, null)).Serialize()),
            typeof(ArgumentException)
        },
        { "no key", tx => tx.Remove("p"u8.ToArray()), typeof(KeyNotFoundException) },
    };

    [Fact]
    public void Bytes_and_back()
    {
        var tx = Sample.Tx(0, Sample.Key1);
        var read = Transaction.Deserialize(tx.Serialize());

        Assert.Equal(tx.Id, read.Id);
        Assert.Equal(tx, (IUnsignedTx)read);
        Assert.Equal(Sample.Key1.Address, read.Signer);
    }

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_changed_field_is_noticed(string what, Func<Dictionary, Dictionary> change, Type failure)
    {
        var form = TxMarshaler.MarshalTransaction(Sample.Tx(0, Sample.Key1));

        var refusal = Record.Exception(() => Transaction.Deserialize(Codec.Encode(change(form))));
        Assert.True(refusal?.GetType() == failure, $"{what}: {refusal}");
    }

    [Fact]
    public void What_a_transaction_says_of_its_signer_is_not_believed()
    {
        var form = TxMarshaler.MarshalTransaction(Sample.Tx(0, Sample.Key1)).SetItem("s"u8.ToArray(), Sample.Key2.Address.Encoded);

        Assert.Equal(Sample.Key1.Address, Transaction.Deserialize(Codec.Encode(form)).Signer);
    }

    [Fact]
    public void Times_are_written_in_utc_and_cut_to_microseconds()
    {
        var time = new DateTimeOffset(2024, 1, 31, 9, 5, 7, TimeSpan.FromHours(9)).AddTicks(1234567);

        var form = new TxInvoice(timestamp: time).MarshalTxInvoice();

        Assert.Equal("2024-01-31T00:05:07.123456Z", (Text)form["t"u8.ToArray()]);
    }

    [Fact]
    public void Updated_addresses_keep_the_order_in_which_they_came()
    {
        Address a = Sample.Key1.Address, b = Sample.Key2.Address;

        Assert.Equal([b, a], new AddressSet([b, a, b]).AsEnumerable());
        Assert.True(new AddressSet([a, b]).Equals(new AddressSet([b, a])));
        Assert.False(new AddressSet([a, b]).SetEquals([a, b, a]));
    }

    [Fact]
    public void Nonces_run_on_for_each_signer()
    {
        Transaction One(long nonce) => Sample.Tx(nonce, Sample.Key1);
        Transaction Two(long nonce) => Sample.Tx(nonce, Sample.Key2);

        new[] { One(0), Two(6), One(2), Two(5), One(1) }.ValidateTxNonces(1);

        var gap = Assert.Throws<InvalidTxNonceException>(() => new[] { One(0), One(2) }.ValidateTxNonces(1));
        Assert.Equal((1, 2), (gap.ExpectedNonce, gap.ImproperNonce));
        Assert.Contains("nonce 1 has to be added first", gap.Message, StringComparison.Ordinal);
        var twice = Assert.Throws<InvalidTxNonceException>(() => new[] { One(0), One(0) }.ValidateTxNonces(1));
        Assert.Contains("nonce 0 was already consumed before", twice.Message, StringComparison.Ordinal);
        var foreign = Transaction.Create(0, Sample.Key2, BlockHash.DeriveFrom("x"u8), []);
        Assert.Throws<InvalidTxGenesisHashException>(() => new[] { One(0), foreign }.ValidateTxNonces(1));
    }
}
