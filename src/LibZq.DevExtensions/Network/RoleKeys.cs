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

    public static RoleKeys Make() => new(Enum.GetValues<Role>().ToDictionary(role => role, _ => new PrivateKey()));

    /// <summary>Tells the rules whom they mean by the operator, the patron and the owner of the house's guild.</summary>
    public void Install()
    {
        ActionContextExtensions.MainNetMinter = Operation.Operator = this[Role.Operator].Address;
        DozaRidezu.PatronAddress = this[Role.Patron].Address;
        GuildConfig.OrrivaneGuildOwner = new(this[Role.GuildOwner].Address);
        GrantItems.AllowedSigners = TransferAsset3.AllowedCrystalTransfers = [this[Role.Operator].Address];
        TransferAsset3.RestrictionStartIndex = 0;
    }
}
