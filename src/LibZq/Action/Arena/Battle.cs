/*
 * Plays one arena fight between the signer's avatar and a named opponent, and stores the outcome
 * where it can be found by avatar and transaction. Run checks the two addresses, takes the action
 * points, validates and keeps the gear, and then hands both sides to ArenaDuel. The outcome, the
 * changed avatar and its combat power are written together at the end. The avatar object is shared
 * by all steps, so it must be stored after the last one that changes it.
 */
namespace Velmora.Action.Arena;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.Arena;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// Fights an opponent that a service outside the chain has found. The chain says who won; scores and tickets are the service's.
/// </summary>
[ActionType("battle")]
public class Battle : PlayerAction
{
    public const int CostAp = 5;
    public const int HpIncreasingModifier = ArenaDuel.HpIncreasingModifier;

    public Address MyAvatarAddress;
    public Address EnemyAvatarAddress;

    /// <summary>The token by which the service knows the fight.</summary>
    public string Memo = string.Empty;

    /// <summary>
    /// The member's name, not its number, is used to derive the account of the results in Run, so
    /// renaming a member moves where new results are stored.
    /// </summary>
    public ArenaProvider ArenaProvider;
    public bool ChargeAp;
    public List<Guid> Costumes = [];
    public List<Guid> Equipments = [];
    public List<RuneSlotInfo> RuneInfos = [];

    protected override Address Mover => MyAvatarAddress;

    protected override Address[] Named => [MyAvatarAddress, EnemyAvatarAddress];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("maa", MyAvatarAddress.Serialize()),
        ("eaa", EnemyAvatarAddress.Serialize()),
        ("m", Memo.Serialize()),
        ("arp", ArenaProvider.Serialize()),
        ("cha", ChargeAp.Serialize()),
        ("cs", Costumes.SerializeOrdered()),
        ("es", Equipments.SerializeOrdered()),
        ("ri", RuneInfos.SerializeOrdered()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        MyAvatarAddress = plainValue["maa"].ToAddress();
        EnemyAvatarAddress = plainValue["eaa"].ToAddress();
        // Memo travels with the action's data; Run neither reads it nor writes it to the stored
        // result.
        Memo = plainValue["m"].ToDotnetString();
        ArenaProvider = plainValue["arp"].ToEnum<ArenaProvider>();
        ChargeAp = plainValue["cha"].ToBoolean();
        Costumes = plainValue["cs"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["es"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["ri"].ToRuneSlotInfos();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var step = Elapsed.Start();
        // Checked first, since it needs no state: an avatar cannot fight itself.
        if (MyAvatarAddress == EnemyAvatarAddress)
        {
            throw new InvalidAddressException("Battle initiated with identical addresses.");
        }

        var avatar = world.FindAvatar(context.Signer, MyAvatarAddress)
            ?? throw new FailedLoadStateException("Failed to load avatar state for signer.");
        Completed("Validate and get avatar state");
        var config = world.RequireGameConfig();
        Completed("Load gameConfig");
        var sheets = world.GetSheets(SheetSets.ArenaSimulator | SheetSets.ItemRequirement,
        [
            typeof(ArenaSheet), typeof(MaterialItemSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet), typeof(BuffLimitSheet),
            typeof(BuffLinkSheet), typeof(CharacterSheet), typeof(CostumeStatSheet),
        ]);
        Completed("Load sheets");
        // UseActionPoint returns the points to store after the cost of CostAp. It works on the
        // avatar's own bag and is told by ChargeAp whether to refill, so anything it takes from
        // there is kept only through SetAvatarState at the end.
        world = world.SetActionPoint(MyAvatarAddress, avatar.Inventory.UseActionPoint(
            world.GetActionPoint(avatar), CostAp, ChargeAp, sheets.GetSheet<MaterialItemSheet>(), blockIndex));
        Completed("Use Action Point");

        // This check comes before the loadout is stored and before the fight, so gear that fails
        // it stops the action. The items it returns go into the loadout and the rating, while the
        // digest below is built from the ids.
        var worn = avatar.CheckArenaLoadout(Equipments, Costumes, sheets, blockIndex, addressesHex, config);
        (world, var runeSlots, var runes) = world.KeepLoadout(
            MyAvatarAddress, BattleType.Arena, worn.Equipments, worn.Costumes, RuneInfos, sheets.GetSheet<RuneListSheet>());
        var modifiers = world.GetCollectionModifiers(MyAvatarAddress);
        var cp = avatar.Rate(worn.Equipments, worn.Costumes, runeSlots, runes, modifiers, sheets);
        Completed("Get my spec");

        var opponent = (world.GetArenaOpponent(EnemyAvatarAddress), world.GetCollectionModifiers(EnemyAvatarAddress));
        Completed("Get enemy spec");
        // The signer's side comes first and the opponent second, each paired with its own
        // collection modifiers. Line-up matters, because a Win in the log is read below as a win
        // of the signer.
        var log = ArenaDuel.Fight(
            context.GetRandom(),
            (new ArenaPlayerDigest(avatar, Equipments, Costumes, runes, runeSlots), modifiers),
            opponent,
            sheets,
            config);
        Completed("Simulate battle");
        // Anything but Win is stored as not won. Portrait, level and combat power are recorded as
        // they are at this fight, so later changes to the avatar do not alter the result.
        var result = new ArenaResult(log.Result is ArenaLog.ArenaResult.Win, avatar.GetPortraitId(), avatar.Level, cp);
        // The transaction id is part of the address of the result, so fights of one avatar in
        // different transactions do not overwrite each other. Without an id there is no such
        // address, and the action throws.
        var txId = context.TxId ?? throw new InvalidOperationException("A battle needs a transaction.");
        return world
            .SetAvatarState(MyAvatarAddress, avatar)
            .SetState(
                Addresses.Battle.Derive(ArenaProvider.ToString()), ArenaResult.DeriveAddress(MyAvatarAddress, txId), result.Serialize())
            .SetCp(MyAvatarAddress, BattleType.Arena, cp);

        // Restarts the clock after each message, so every logged time covers only the stretch
        // since the one before and not the time since the start.
        void Completed(string process)
        {
            Log.Verbose("{Process} completed in {Elapsed} ms", process, step.Passed.TotalMilliseconds);
            step = Elapsed.Start();
        }
    }

    /// <summary>
    /// Writes the start message right away. The StepLog it returns carries the address as prefix
    /// and the label for the total time; the single steps are timed by Completed in Run.
    /// </summary>
    private protected override StepLog BeginLog(string addressesHex)
    {
        Log.Verbose("{AddressesHex} Action execution started", addressesHex);
        return new("{AddressesHex} ", addressesHex) { Whole = "Total execution time" };
    }
}
