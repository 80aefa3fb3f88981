/*
 * Lets a character fight the season's boss floor by floor, starting above its last cleared one,
 * and books the outcome. Run checks the season and the avatar, puts the gear on through Equip,
 * lets Fights play the floors, and updates the explorer before Finish adds the points, potions and
 * rewards and stores the records. The explorer and the board are changed in place along the way,
 * so an exception before Finish leaves nothing behind.
 */
namespace Velmora.Action.AdventureBoss;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;

/// <summary>
/// Fights its way up from the last cleared floor until a fight is lost, the potions are gone or a closed floor is reached.
/// </summary>
[ActionType(ActionTypeText)]
public class ExploreAdventureBoss : AdventureBossClimb
{
    public const string ActionTypeText = "explore_adventure_boss";

    public List<Guid> Foods { get; set; } = [];

    /// <summary>Kept for those who send it; no rule asks for it.</summary>
    public int? StageBuffId { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("season", new Integer(Season)),
        ("avatarAddress", AvatarAddress.Serialize()),
        ("costumes", Costumes.SerializeOrdered()),
        ("equipments", Equipments.SerializeOrdered()),
        ("foods", Foods.SerializeOrdered()),
        ("r", RuneInfos.SerializeOrdered()),
        ("stageBuffId", StageBuffId is { } id ? new Integer(id) : null));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Season = (Integer)plainValue["season"];
        AvatarAddress = plainValue["avatarAddress"].ToAddress();
        Costumes = plainValue["costumes"].ToList(StateExtensions.ToGuid);
        Equipments = plainValue["equipments"].ToList(StateExtensions.ToGuid);
        Foods = plainValue["foods"].ToList(StateExtensions.ToGuid);
        RuneInfos = plainValue["r"].ToRuneSlotInfos();
        // This key alone may be missing, which gives null. The other keys are read directly and
        // throw when absent.
        StageBuffId = plainValue.TryGetValue("stageBuffId", out var id) ? (Integer)id : null;
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var season = RequireSeason(world, blockIndex);
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var board = world.GetExploreBoard(Season);
        // A character new to this season gets a fresh record, which reaches the state only through
        // Finish.
        var explorer = world.TryGetExplorer(Season, AvatarAddress, out var known) ? known : new(AvatarAddress, avatar.Name);
        // All open floors are cleared, so there is nothing to fight until UnlockFloor raises
        // MaxFloor.
        if (explorer.Floor == explorer.MaxFloor)
        {
            throw new InvalidOperationException("Reached to locked floor. Unlock floor first.");
        }

        var sheets = world.GetSheets(SheetSets.Simulator | SheetSets.ItemRequirement,
        [
            typeof(AdventureBossSheet), typeof(AdventureBossFloorSheet), typeof(AdventureBossFloorWaveSheet),
            typeof(AdventureBossFloorPointSheet), typeof(AdventureBossFloorFirstRewardSheet), typeof(EnemySkillSheet),
            typeof(CostumeStatSheet), typeof(BuffLimitSheet), typeof(BuffLinkSheet), typeof(RuneListSheet), typeof(RuneLevelBonusSheet),
        ]);
        (world, var outfit) = Equip(world, avatar, Foods, sheets, blockIndex, addressesHex);
        var challenger = new Challenger(avatar, outfit.Runes, outfit.RuneSlots, outfit.CollectionModifiers) { Foods = Foods };
        // With Floor 3 and MaxFloor 5 the climb covers floors 4 and 5 at most. ToList plays the
        // fights now, once; the list is then counted here and walked again in Finish.
        var floors = CreateFights(world, context, sheets, outfit, addressesHex)
            .Explore(challenger, season.BossId, explorer.Floor + 1, explorer.MaxFloor).ToList();
        // The list can hold a lost fight, so only won ones move the explorer up: 4 won and 5 lost
        // turns Floor 3 into 4.
        explorer.Floor += floors.Count(floor => floor.IsWon);
        // This has to run before Finish raises UsedApPotion, since zero is the sign of a first
        // climb. A run without a single fight adds nobody to the list.
        if (explorer.UsedApPotion == 0 && floors.Count > 0)
        {
            // The raffle is for those who fight
            var list = world.GetExplorerList(Season);
            list.AddExplorer(AvatarAddress, avatar.Name);
            board.ExplorerCount = list.Explorers.Count;
            world = world.SetExplorerList(Season, list);
        }

        // Each fight costs potions, lost or won: two fights at an ExploreAp of 2 make 4. This
        // number feeds the counters of the explorer and the board.
        var potions = floors.Count * sheets.GetSheet<AdventureBossSheet>().GetBoss(season.BossId).ExploreAp;
        return Finish(world, context, avatar, avatar.Inventory, (board, explorer), (floors, potions), outfit, sheets);
    }
}
