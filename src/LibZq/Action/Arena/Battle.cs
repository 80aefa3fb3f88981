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

    public Address myAvatarAddress;
    public Address enemyAvatarAddress;

    /// <summary>The token by which the service knows the fight.</summary>
    public string memo = string.Empty;

    public ArenaProvider arenaProvider;
    public bool chargeAp;
    public List<Guid> costumes = [];
    public List<Guid> equipments = [];
    public List<RuneSlotInfo> runeInfos = [];

    protected override Address Mover => myAvatarAddress;

    protected override Address[] Named => [myAvatarAddress, enemyAvatarAddress];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("maa", myAvatarAddress.Serialize()),
        ("eaa", enemyAvatarAddress.Serialize()),
        ("m", memo.Serialize()),
        ("arp", arenaProvider.Serialize()),
        ("cha", chargeAp.Serialize()),
        ("cs", costumes.SerializeOrdered()),
        ("es", equipments.SerializeOrdered()),
        ("ri", runeInfos.SerializeOrdered()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        myAvatarAddress = plainValue["maa"].ToAddress();
        enemyAvatarAddress = plainValue["eaa"].ToAddress();
        memo = plainValue["m"].ToDotnetString();
        arenaProvider = plainValue["arp"].ToEnum<ArenaProvider>();
        chargeAp = plainValue["cha"].ToBoolean();
        costumes = plainValue["cs"].ToList(StateExtensions.ToGuid);
        equipments = plainValue["es"].ToList(StateExtensions.ToGuid);
        runeInfos = plainValue["ri"].ToRuneSlotInfos();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var (world, blockIndex, step) = (context.PreviousState, context.BlockIndex, Elapsed.Start());
        if (myAvatarAddress == enemyAvatarAddress)
        {
            throw new InvalidAddressException("Battle initiated with identical addresses.");
        }

        var avatar = world.FindAvatar(context.Signer, myAvatarAddress)
            ?? throw new FailedLoadStateException("Failed to load avatar state for signer.");
        Completed("Validate and get avatar state");
        var config = world.RequireGameConfig();
        Completed("Load gameConfig");
        var sheets = world.GetSheets(containArenaSimulatorSheets: true, containValidateItemRequirementSheets: true, sheetTypes:
        [
            typeof(ArenaSheet), typeof(MaterialItemSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet), typeof(BuffLimitSheet),
            typeof(BuffLinkSheet), typeof(CharacterSheet), typeof(CostumeStatSheet),
        ]);
        Completed("Load sheets");
        world = world.SetActionPoint(myAvatarAddress, avatar.inventory.UseActionPoint(
            world.GetActionPoint(avatar), CostAp, chargeAp, sheets.GetSheet<MaterialItemSheet>(), blockIndex));
        Completed("Use Action Point");

        var worn = avatar.CheckArenaLoadout(equipments, costumes, sheets, blockIndex, addressesHex, config);
        (world, var runeSlots, var runes) = world.KeepLoadout(
            myAvatarAddress, BattleType.Arena, worn.Equipments, worn.Costumes, runeInfos, sheets.GetSheet<RuneListSheet>());
        var modifiers = world.GetCollectionModifiers(myAvatarAddress);
        var cp = avatar.Rate(worn.Equipments, worn.Costumes, runeSlots, runes, modifiers, sheets);
        Completed("Get my spec");

        var opponent = (world.GetArenaOpponent(enemyAvatarAddress), world.GetCollectionModifiers(enemyAvatarAddress));
        Completed("Get enemy spec");
        var log = ArenaDuel.Fight(
            context.GetRandom(),
            (new ArenaPlayerDigest(avatar, equipments, costumes, runes, runeSlots), modifiers),
            opponent,
            sheets,
            config);
        Completed("Simulate battle");
        var result = new ArenaResult(log.Result is ArenaLog.ArenaResult.Win, avatar.GetPortraitId(), avatar.level, cp);
        var txId = context.TxId ?? throw new InvalidOperationException("A battle needs a transaction.");
        return world
            .SetAvatarState(myAvatarAddress, avatar)
            .SetState(
                Addresses.Battle.Derive(arenaProvider.ToString()), ArenaResult.DeriveAddress(myAvatarAddress, txId), result.Serialize())
            .SetCp(myAvatarAddress, BattleType.Arena, cp);

        void Completed(string process)
        {
            Log.Verbose("{Process} completed in {Elapsed} ms", process, step.Passed.TotalMilliseconds);
            step = Elapsed.Start();
        }
    }

    private protected override StepLog BeginLog(string addressesHex)
    {
        Log.Verbose("{AddressesHex} Action execution started", addressesHex);
        return new("{AddressesHex} ", addressesHex) { Whole = "Total execution time" };
    }
}
