namespace Libzarn.Tests.Crypto;

using Libzarn.Crypto;

public class AddressTests
{
    private const string Checksum = "7E5F4552091A69125d5DfCb7b8C2659029395Bdf";

    [Fact]
    public void The_key_1_has_its_well_known_address()
    {
        var address = Sample.Key1.Address;

        Assert.Equal("0x" + Checksum, address.ToString());
        Assert.All([Checksum, "0x" + Checksum, Checksum.ToLowerInvariant()], text => Assert.Equal(address, new Address(text)));
        Assert.Equal(address, new Address(address.Encoded));
    }

    [Theory]
    [InlineData("7e5F4552091A69125d5DfCb7b8C2659029395Bdf", "checksum is invalid")]
    [InlineData("0X7E5F4552091A69125d5DfCb7b8C2659029395Bdf", "must start with \"0x\" prefix")]
    [InlineData("7E5F4552091A69125d5DfCb7b8C2659029395Bdf0", "must be either 42 chars or 40 chars, but given hex is of length 41")]
    [InlineData("zz5f4552091a69125d5dfcb7b8c2659029395bdf", "must only consist of ASCII characters")]
    public void Texts_that_are_no_addresses(string text, string message) =>
        Assert.Contains(message, Assert.Throws<ArgumentException>(() => new Address(text)).Message, StringComparison.Ordinal);

    [Fact]
    public void Addresses_stand_in_the_order_of_their_bytes()
    {
        Address First(byte value) => new((byte[])[value, .. new byte[19]]);

        Assert.Equal(15, First(0x10).CompareTo(First(0x01)));
        Assert.Equal(default, First(0));
    }
}
