/*
 * Fights a weekly arena battle under older rules that depend on the block. Run checks for
 * obsolescence, lets one particular move pass without effect and leaves the other checks to the
 * base class. Fight then chooses where the records live: inside the board before block 3808000,
 * beside it from that block on. Both ways end in the same Play, which hands the records to the
 * simulator and takes the rewards from it.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Serilog.Events;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

[ActionType("ranking_battle11")]
[ActionObsolete(ObsoleteIndex)]
public class RankingBattle11 : RankingBattleAction
{
    /// <summary>The first block whose fights keep the records of participants beside the board; before it, the board held them.</summary>
    public const long UpdateTargetBlockIndex = 3808000;

    private const long ObsoleteIndex = 7200000;
    /// <summary>
    /// The bound belongs to the old rule: 3806324 skips the item requirements, 3806325 checks them.
    /// Blocks 3806325 to 3807999 therefore check requirements but still keep their records on the
    /// board.
    /// </summary>
    private const long LastBlockWithoutRequirements = 3806324;

    /// <summary>
    /// The block and the id of one move that had no effect when the chain took it in, and must have none when it is replayed.
    /// </summary>
    private static readonly (long, Guid) VoidMove = (680341, new("df37dbd8-5703-4dff-918b-ad22ee4c34c6"));

    public EnemyPlayerDigest? EnemyPlayerDigest { get; private set; }

    public ArenaInfo? ArenaInfo { get; private set; }

    public ArenaInfo? EnemyArenaInfo { get; private set; }

    private protected override LogEventLevel LogLevel => LogEventLevel.Verbose;

    protected override bool IsOver(long blockIndex, bool arenaSheetExists) => arenaSheetExists;

    protected override bool ChecksItemRequirement(long blockIndex) => blockIndex > LastBlockWithoutRequirements;

    protected override void Remember(EnemyPlayerDigest enemy, ArenaInfo info, ArenaInfo enemyInfo)
    {
        EnemyPlayerDigest = enemy;
        ArenaInfo = info;
        EnemyArenaInfo = enemyInfo;
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        CheckObsolete(ObsoleteIndex, context);
        // Returns the previous state itself before the base checks run, so this move can neither
        // change anything nor throw from them.
        return (context.BlockIndex, Id) == VoidMove ? context.PreviousState : base.Run(context, addressesHex);
    }

    private protected override IWorld Fight(
        IActionContext context, IWorld world, Dictionary board, AvatarState avatar, AvatarState enemy,
        Sheets sheets, string addressesHex) =>
        context.BlockIndex < UpdateTargetBlockIndex
            ? FightOnBoard(context, world, board, avatar, enemy, sheets, addressesHex)
            : base.Fight(context, world, board, avatar, enemy, sheets, addressesHex);

    /// <summary>
    /// Unlike RankingBattle, it does not update the records or select rewards itself; the simulator
    /// receives both records at construction and supplies the rewards.
    /// </summary>
    private protected override IEnumerable<ItemBase> Play(
        IRandom random, AvatarState avatar, AvatarState enemy, ArenaInfo info, ArenaInfo enemyInfo, Sheets sheets, string addressesHex)
    {
        var simulator = new RankingSimulatorV1(
            random,
            avatar,
            enemy,
            [],
            sheets.GetRankingSimulatorSheetsV100291(),
            StageId,
            info,
            enemyInfo,
            sheets.GetSheet<CostumeStatSheet>());
        simulator.Simulate();
        Tell(simulator, addressesHex);
        return simulator.Reward;
    }

    /// <summary>Only who is on the board already can be challenged.</summary>
    private IWorld FightOnBoard(
        IActionContext context, IWorld world, Dictionary board, AvatarState avatar, AvatarState enemy, Sheets sheets, string addressesHex)
    {
        var map = (Dictionary)board["map"];
        var key = (IKey)AvatarAddress.Serialize();
        var enemyKey = (IKey)EnemyAddress.Serialize();
        // A newcomer gets an inactive record in the local map. It reaches the world with the board
        // at the end, so a refusal further down leaves no trace of it.
        if (!map.ContainsKey(key))
        {
            map = map.SetItem(
                key,
                new ArenaInfo(avatar, sheets.GetSheet<CharacterSheet>(), sheets.GetSheet<CostumeStatSheet>(), active: false).Serialize());
            Done("Set AvatarInfo");
        }

        var info = Read(key);
        CheckChallenges(info, addressesHex);
        Done("Validate ArenaInfo");
        if (!map.ContainsKey(enemyKey))
        {
            throw new WeeklyArenaStateNotContainsAvatarAddressException(addressesHex, EnemyAddress);
        }

        var enemyInfo = Read(enemyKey);
        // Read builds new objects from the map, so what is remembered stays as it was before the
        // fight, while info and enemyInfo are activated and passed to Play.
        Remember(new EnemyPlayerDigest(enemy), Read(key), Read(enemyKey));
        info.Activate();
        enemyInfo.Activate();
        TakeRewards(avatar, Play(context.GetRandom(), avatar, enemy, info, enemyInfo, sheets, addressesHex));
        // Replaces both entries in one map, which goes back into the board as a whole; the board's
        // other values are carried over unchanged.
        map = map.SetItem(key, info.Serialize()).SetItem(enemyKey, enemyInfo.Serialize());
        world = world.SetLegacyState(WeeklyArenaAddress, board.SetItem("map", map));
        Done("Serialize WeeklyArenaState");
        world = world.SetAvatarState(AvatarAddress, avatar);
        Done("Serialize AvatarState");
        return world;

        // Reads the map variable as it stands at the time of the call, so the challenger's entry
        // must be added before the first call.
        ArenaInfo Read(IKey fighter) => new((Dictionary)map[fighter]);
    }
}
