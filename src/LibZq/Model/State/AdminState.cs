/*
 * Stores an operator address and a time limit under one fixed chain address. Serialize and the
 * Dictionary constructor share the keys admin_address and valid_until, so a key must change in
 * both.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Who operates the network, and until when.</summary>
public class AdminState : State
{
    public static readonly Address ChainAddress = Addresses.Admin;

    public AdminState(Address adminAddress, long validUntil) : base(ChainAddress) =>
        (AdminAddress, ValidUntil) = (adminAddress, validUntil);

    public AdminState(Dictionary serialized) : base(serialized) =>
        (AdminAddress, ValidUntil) = (serialized["admin_address"].ToAddress(), serialized["valid_until"].ToLong());

    public Address AdminAddress { get; set; }

    /// <summary>
    /// Only kept here; this class compares it with nothing.
    /// </summary>
    public long ValidUntil { get; set; }

    public override IValue Serialize() => SerializeBase()
        .Add("admin_address", AdminAddress.Serialize())
        .Add("valid_until", ValidUntil.Serialize());
}
