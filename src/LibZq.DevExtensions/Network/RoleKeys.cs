namespace Velmora.Network;

using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.Guild;

/// <summary>Who acts for the house.</summary>
public enum Role
{
    /// <summary>Proposes the blocks, as the only validator.</summary>
    Node,

    Operator,

    /// <summary>Stands for new players' fees.</summary>
    Patron,

    Arena,
    GuildOwner,

    /// <summary>Its key is given to everybody who only wants to look around.</summary>
    Guest,
}

/// <summary>The keys of a local network's house.</summary>
public sealed class RoleKeys(IReadOnlyDictionary<Role, PrivateKey> keys)
{
    public IReadOnlyDictionary<Role, PrivateKey> All => keys;

    public PrivateKey this[Role role] => keys[role];

    /// <summary>Whoever wants to compute the chain needs them beside the first block. They tell no keys.</summary>
    public IReadOnlyDictionary<Role, Address> Addresses => keys.ToDictionary(pair => pair.Key, pair => pair.Value.Address);

    public static RoleKeys Make() => new(Enum.GetValues<Role>().ToDictionary(role => role, _ => new PrivateKey()));

    public void Install() => Install(Addresses);

    /// <summary>Tells the rules whom they mean by the operator, the patron and the owner of the house's guild.</summary>
    public static void Install(IReadOnlyDictionary<Role, Address> addresses)
    {
        ActionContextExtensions.MainNetMinter = Operation.Operator = addresses[Role.Operator];
        DozaRidezu.PatronAddress = addresses[Role.Patron];
        GuildConfig.OrrivaneGuildOwner = new(addresses[Role.GuildOwner]);
        GrantItems.AllowedSigners = TransferAsset3.AllowedCrystalTransfers = [addresses[Role.Operator]];
    }
}
