namespace Velmora.LocalNet.Services;

using System.Globalization;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.Module;

public enum TxStatus
{
    INVALID,
    STAGING,
    SUCCESS,
    FAILURE,
}

/// <summary>What the services know of players, they know from the chain.</summary>
internal static class ChainReading
{
    /// <summary>With all that has happened, the newest block included.</summary>
    public static IWorldState Now(this LocalNetHost net) => net.Chain.Now();

    /// <inheritdoc cref="Now(LocalNetHost)"/>
    public static IWorldState Now(this BlockChain chain) => chain.GetNextWorldState()
        ?? throw new IOException($"What block #{chain.Tip.Index} has changed is not written down. Is the disk full?");

    /// <summary>All heroes that there are.</summary>
    public static IEnumerable<AvatarState> GetHeroes(this IWorldState world) =>
        from stored in world.GetAccountState(Addresses.Avatar).Trie.IterateValues()
        select world.GetAvatarState(new AvatarState((List)stored.Value).Address)!;

    public static IEnumerable<AvatarState> GetHeroes(this IWorldState world, IEnumerable<Address> addresses) =>
        addresses.Where(address => world.GetAccountState(Addresses.Avatar).GetState(address) is List)
            .Select(address => world.GetAvatarState(address)!);

    /// <summary>As the hero was in his last battle of this kind; 0 before the first.</summary>
    public static long GetCp(this IWorldState world, Address hero, BattleType battle) =>
        world.GetAccountState(Addresses.GetCpAccountAddress(battle)).GetState(hero) is List stored ? new CpState(stored).Cp : 0;

    /// <summary>Whoever sells may ask for more than there are numbers.</summary>
    public static decimal ToDecimal(this FungibleAssetValue amount) =>
        decimal.TryParse(amount.GetQuantityString(), CultureInfo.InvariantCulture, out var number) ? number : decimal.MaxValue;

    /// <summary>
    /// The pool is asked first, then the tip: what leaves the one stands in the other, and still waits while that is evaluated.
    /// </summary>
    public static TxStatus GetStatus(this BlockChain chain, TxId id)
    {
        var waits = chain.StagePolicy.Get(chain, id) is not null || chain.Tip.Transactions.Any(tx => tx.Id == id);
        return chain.GetTxExecution(id) is { } execution ? (execution.Fail ? TxStatus.FAILURE : TxStatus.SUCCESS)
            : waits ? TxStatus.STAGING
            : TxStatus.INVALID;
    }
}
