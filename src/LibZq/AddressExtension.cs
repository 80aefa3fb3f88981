namespace Velmora;

using System.Security.Cryptography;
using System.Text;
using Libzarn.Crypto;

public static class AddressExtension
{
    /// <summary>The address of a record: its owner's address, hashed under the name of the record's kind.</summary>
    public static Address Derive(this Address address, string key) => address.Derive(Encoding.UTF8.GetBytes(key));

    public static Address Derive(this Address address, RecordKey key) => address.Derive(key.ToStringAndClear());

    public static Address Derive(this Address address, byte[] key) => new(HMACSHA1.HashData(key, address.ByteArray.AsSpan()));

    public static Address GetPledgeAddress(this Address agentAddress) => agentAddress.Derive("RequestPledge");
}
