namespace Libzarn.Tests.Crypto;

using Libzarn.Crypto;

public class AddressTests
{
    [Fact]
    public void The_key_1_has_its_well_known_address()
    {
        var key = PrivateKey.FromString(new string('0', 63) + "1");

        Assert.Equal("0x7E5F4552091A69125d5DfCb7b8C2659029395Bdf", key.Address.ToString());
        Assert.Equal(key.Address, new Address("7e5f4552091a69125d5dfcb7b8c2659029395bdf"));
        Assert.Throws<ArgumentException>(() => new Address("0x7e5F4552091A69125d5DfCb7b8C2659029395Bdf"));
    }
}
