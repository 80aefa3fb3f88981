namespace Velmora.LocalNet.Services;

using System.Globalization;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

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

    /// <summary>In what he wore in his last battle of this kind, as far as he still has it.</summary>
    public static ArenaPlayerDigest GetFighter(this IWorldState world, AvatarState hero, BattleType battle)
    {
        var worn = world.GetLegacyState(ItemSlotState.DeriveAddress(hero.Address, battle)) is List items
            ? new ItemSlotState(items)
            : new(battle);
        var runes = world.GetLegacyState(RuneSlotState.DeriveAddress(hero.Address, battle)) is List slots
            ? new RuneSlotState(slots)
            : new(battle);
        return new(hero, worn.Equipments, worn.Costumes, world.GetRuneState(hero.Address, out _), runes);
    }

    public static List<StatModifier> GetCollectionModifiers(this IWorldState world, Address hero) =>
        world.TryGetCollectionState(hero, out var known) ? known.GetModifiers(world.GetSheet<CollectionSheet>()) : [];

    /// <summary>How strong a hero is for whoever fights him in the arena now.</summary>
    public static long RateInArena(this IWorldState world, AvatarState hero)
    {
        var fighter = world.GetFighter(hero, BattleType.Arena);
        return CPHelper.TotalCP(
            fighter.Equipments,
            fighter.Costumes,
            RuneHelper.GetRuneOptions(
                fighter.RuneSlotState.GetEquippedRuneSlotInfos(), fighter.Runes, world.GetSheet<RuneOptionSheet>()),
            hero.Level,
            world.GetSheet<CharacterSheet>()[hero.CharacterId],
            world.GetSheet<CostumeStatSheet>(),
            world.GetCollectionModifiers(hero.Address),
            RuneHelper.CalculateRuneLevelBonus(
                fighter.Runes, world.GetSheet<RuneListSheet>(), world.GetSheet<RuneLevelBonusSheet>()));
    }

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
