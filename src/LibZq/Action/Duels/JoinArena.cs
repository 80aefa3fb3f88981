/*
 * Registers a character for one round of an arena championship, in a current action and two older
 * ones. The shared base holds the request's fields, their stored form and the helpers that load
 * the player, charge the fee and compare medals. The current version refuses a character who
 * already takes part, saves runes and items, pays, enters, and then writes a participant record
 * with a rating. The older ones share a run that demands a cleared stage and calls two hooks, one
 * to check the version and one to save the loadout. The world value is handed on from step to
 * step, so a dropped return value loses that step.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Action.Exceptions.Arena;
using Velmora.Arena;
using Velmora.Extensions;
using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Enters a character for a round of the arena: for a fee, and for a championship with enough medals.</summary>
public abstract class JoinArenaAction : PlayerAction, IJoinArenaV1
{
    public Address AvatarAddress;
    public int ChampionshipId;
    public int Round;
    public List<Guid> Costumes = [];
    public List<Guid> Equipments = [];

    Address IJoinArenaV1.AvatarAddress => AvatarAddress;

    int IJoinArenaV1.ChampionshipId => ChampionshipId;

    int IJoinArenaV1.Round => Round;

    IEnumerable<Guid> IJoinArenaV1.Costumes => Costumes;

    IEnumerable<Guid> IJoinArenaV1.Equipments => Equipments;

    protected override Address Mover => AvatarAddress;

    /// <summary>
    /// LoadPlainValueInternal looks up these same keys, so a key renamed here must be renamed there
    /// too, and actions stored under the old key would then fail to load.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("avatarAddress", AvatarAddress.Serialize()),
        ("championshipId", ChampionshipId.Serialize()),
        ("round", Round.Serialize()),
        ("costumes", Costumes.SerializeOrdered()),
        ("equipments", Equipments.SerializeOrdered()));

    /// <summary>How the refusals name it.</summary>
    protected virtual string Name => nameof(JoinArena);

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        ChampionshipId = plainValue["championshipId"].ToInteger();
        Round = plainValue["round"].ToInteger();
        Costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
    }

    /// <summary>
    /// Looks up the agent by the signer, then the avatar by signer and AvatarAddress together.
    /// Either lookup failing ends the action with FailedLoadStateException, so callers can use both
    /// results without null checks.
    /// </summary>
    private protected (AgentState Agent, AvatarState Avatar) ReadPlayer(IWorldState world, Address signer)
    {
        var agent = world.GetAgentState(signer)
            ?? throw new FailedLoadStateException($"[{Name}] Aborted as the agent state of the signer was failed to load.");
        return world.TryGetAvatarState(signer, AvatarAddress, out var avatar)
            ? (agent, avatar)
            : throw new FailedLoadStateException($"[{Name}] Aborted as the avatar state of the signer was failed to load.");
    }

    /// <summary>
    /// The fee depends on the round, the block and the avatar's level. A fee of zero makes no
    /// transfer and hands back the same world; otherwise the payment exists just in the returned
    /// world.
    /// </summary>
    private protected IWorld PayEntrance(IWorld world, IActionContext context, ArenaSheet.RoundData roundData, AvatarState avatar)
    {
        var fee = ArenaHelper.GetEntranceFee(roundData, context.BlockIndex, avatar.Level);
        return fee.Sign > 0 ? world.Pay(context, world.GetFeeAddress(context.BlockIndex), fee) : world;
    }

    /// <summary>
    /// The medals are counted for the championship's row, but the count decides in a round of type
    /// Championship alone. With 20 required there, 19 throws and 20 passes; in a round of another
    /// type even 0 passes.
    /// </summary>
    private protected void CheckMedals(ArenaSheet.Row row, ArenaSheet.RoundData roundData, AvatarState avatar)
    {
        var medals = ArenaHelper.GetMedalTotalCount(row, avatar);
        if (roundData.ArenaType is ArenaType.Championship && medals < roundData.RequiredMedalCount)
        {
            throw new NotEnoughMedalException(MedalMessage(medals, roundData.RequiredMedalCount));
        }
    }

    /// <summary>
    /// JoinArena overrides this text, so a change here shows in the refusals of the earlier
    /// versions.
    /// </summary>
    private protected virtual string MedalMessage(int medals, int required) =>
        $"[{Name}] have({medals}) < Required Medal Count({required}) ";
}

/// <summary>The current version, which also shows others how strong the character is.</summary>
[ActionType("join_arena4")]
public class JoinArena : JoinArenaAction, IJoinArenaV1
{
    public List<RuneSlotInfo> RuneInfos = [];

    /// <summary>
    /// An explicit interface member needs the interface named on this very class, which is why
    /// IJoinArenaV1 is listed again although the base implements it.
    /// </summary>
    IEnumerable<IValue>? IJoinArenaV1.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        base.PlainValueInternal.Add("runeInfos", RuneInfos.SerializeOrdered());

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        base.LoadPlainValueInternal(plainValue);
        // The indexer throws when the key is missing, so an action stored without runeInfos cannot
        // be loaded as this version.
        RuneInfos = plainValue["runeInfos"].ToRuneSlotInfos();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var (agent, avatar) = ReadPlayer(world, context.Signer);
        // Stands before the payment and the saving of the loadout, so a repeated join for the same
        // championship, round and avatar is refused with no change to the world.
        if (world.GetArenaParticipantState(ChampionshipId, Round, AvatarAddress) is not null)
        {
            throw new AlreadyJoinedArenaException(ChampionshipId, Round, AvatarAddress);
        }

        var sheets = world.GetSheets(
            typeof(ArenaSheet),
            typeof(CharacterSheet),
            typeof(CostumeStatSheet),
            typeof(EquipmentItemOptionSheet),
            typeof(EquipmentItemRecipeSheet),
            typeof(EquipmentItemSubRecipeSheetV2),
            typeof(ItemRequirementSheet),
            typeof(RuneLevelBonusSheet),
            typeof(RuneListSheet),
            typeof(RuneOptionSheet));
        var config = world.RequireGameConfig();
        // The result holds the item objects behind the requested ids. Those objects are saved and
        // rated below, while EnterArena receives the ids.
        var worn = avatar.CheckArenaLoadout(Equipments, Costumes, sheets, blockIndex, addressesHex, config);
        (world, var runeSlots) = world.KeepRunes(AvatarAddress, BattleType.Arena, RuneInfos, sheets.GetSheet<RuneListSheet>());
        world = world.KeepItems(AvatarAddress, BattleType.Arena, worn.Equipments, worn.Costumes);
        var (row, roundData) = sheets.GetSheet<ArenaSheet>().RequireRound(ChampionshipId, Round, Name);
        // The fee goes into a new world value before the medals are checked. If CheckMedals
        // throws, that value is not returned, so a refused character is not charged despite the
        // order.
        world = PayEntrance(world, context, roundData, avatar);
        CheckMedals(row, roundData, avatar);
        (world, var score, var information, var loadout) = world.EnterArena(avatar, ChampionshipId, Round, Costumes, Equipments, Name);

        var runes = world.GetRuneState(AvatarAddress, out var migrated);
        // Written back just when the read reported a migration; otherwise the stored runes stay
        // untouched.
        world = migrated ? world.SetRuneState(AvatarAddress, runes) : world;
        // Rated from the worn items and the rune slots that KeepRunes returned, so the rating
        // describes the same loadout that was saved above.
        var cp = avatar.Rate(
            worn.Equipments, worn.Costumes, runeSlots, runes, world.GetCollectionModifiers(AvatarAddress), sheets);
        // The participant written here is what the check at the start of this method looks for;
        // without it the same character would pass that check again.
        return world
            .SetAgentState(context.Signer, agent)
            .SetArenaParticipant(
                ChampionshipId, Round, AvatarAddress, new ArenaParticipant(avatar, cp, score, information, loadout.LastBattleBlockIndex));
    }

    private protected override string MedalMessage(int medals, int required) =>
        $"[{Name}] Not enough medals to join the arena. Required: {required}, but has: {medals}";
}

/// <summary>The versions that asked for a cleared stage.</summary>
public abstract class EarlierJoinArena : JoinArenaAction
{
    /// <summary>
    /// The lowest stage id that is let in: 24 is refused, 25 passes.
    /// </summary>
    private const int RequiredStage = 25;

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckVersion(context);
        var world = context.PreviousState;
        var (agent, avatar) = ReadPlayer(world, context.Signer);
        // When the lookup fails there is no stage to report, so this refusal carries the
        // exception's name alone, while the next one gives the required and the cleared stage.
        if (!avatar.WorldInformation.TryGetUnlockedWorldByStageClearedBlockIndex(out var latest))
        {
            throw new NotEnoughClearedStageLevelException($"{addressesHex}Aborted as {nameof(NotEnoughClearedStageLevelException)}");
        }

        if (latest.StageClearedId < RequiredStage)
        {
            throw new NotEnoughClearedStageLevelException(addressesHex, RequiredStage, latest.StageClearedId);
        }

        // Must precede KeepLoadout, whose override saves items found by these same ids.
        avatar.ValidEquipmentAndCostume(
            Costumes,
            Equipments,
            world.GetSheet<ItemRequirementSheet>(),
            world.GetSheet<EquipmentItemRecipeSheet>(),
            world.GetSheet<EquipmentItemSubRecipeSheetV2>(),
            world.GetSheet<EquipmentItemOptionSheet>(),
            context.BlockIndex,
            addressesHex);
        world = KeepLoadout(world, avatar);
        var (row, roundData) = world.GetSheet<ArenaSheet>().RequireRound(ChampionshipId, Round, Name);
        world = PayEntrance(world, context, roundData, avatar);
        CheckMedals(row, roundData, avatar);
        // Takes just the world from the result. The score, information and loadout, which the
        // current version puts into a participant record, are dropped here.
        return world.EnterArena(avatar, ChampionshipId, Round, Costumes, Equipments, Name).World.SetAgentState(context.Signer, agent);
    }

    /// <summary>
    /// Called before any state is read. An override refuses by throwing; returning lets the run go
    /// on.
    /// </summary>
    protected virtual void CheckVersion(IActionContext context)
    {
    }

    private protected virtual IWorld KeepLoadout(IWorld world, AvatarState avatar) => world;
}

/// <summary>
/// Adds runes to the earlier rules. It keeps the inherited Name, so its refusals read JoinArena,
/// without the 3.
/// </summary>
[ActionType("join_arena3")]
[ActionObsolete(8324909)]
public class JoinArena3 : EarlierJoinArena, IJoinArenaV1
{
    public List<RuneSlotInfo> RuneInfos = [];

    IEnumerable<IValue>? IJoinArenaV1.RuneSlotInfos => RuneInfos.Select(info => info.Serialize());

    protected override IImmutableDictionary<string, IValue> PlainValueInternal =>
        base.PlainValueInternal.Add("runeInfos", RuneInfos.SerializeOrdered());

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        base.LoadPlainValueInternal(plainValue);
        RuneInfos = plainValue["runeInfos"].ToRuneSlotInfos();
    }

    /// <summary>
    /// KeepItems works on the world that KeepRunes returned, so both saves survive. The rune slots
    /// in that first result are dropped, since this version calculates no rating.
    /// </summary>
    private protected override IWorld KeepLoadout(IWorld world, AvatarState avatar) => world
        .KeepRunes(AvatarAddress, BattleType.Arena, RuneInfos, world.GetSheet<RuneListSheet>()).World
        .KeepItems(
            AvatarAddress, BattleType.Arena, avatar.GetNonFungibleItems<Equipment>(Equipments),
            avatar.GetNonFungibleItems<Costume>(Costumes));
}

/// <summary>For the first two championships.</summary>
[ActionType("join_arena")]
[ActionObsolete(7000000)]
public class JoinArena1 : EarlierJoinArena
{
    protected override string Name => nameof(JoinArena1);

    protected override void CheckVersion(IActionContext context)
    {
        // Championships 1 and 2 go on to the block check; 3 is refused at whatever block.
        if (ChampionshipId > 2)
        {
            throw new ActionObsoletedException();
        }

        CheckObsolete(5800000, context);
    }
}
