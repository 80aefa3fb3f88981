namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Who operates the network, and until when.</summary>
public class AdminState(Address adminAddress, long validUntil) : IState
{
    public AdminState(Dictionary serialized)
        : this(new Address(serialized["admin_address"]), serialized["valid_until"].ToLong())
    {
    }

    public Address AdminAddress { get; set; } = adminAddress;

    public long ValidUntil { get; set; } = validUntil;

    public IValue Serialize() => Dictionary.Empty
        .Add("admin_address", AdminAddress.Encoded)
        .Add("valid_until", ValidUntil.Serialize())
        .Add("address", Addresses.Admin.Encoded);
}
