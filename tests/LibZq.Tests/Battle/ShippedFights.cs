/*
 * Builds a dressed character and a ready stage simulator out of the game's own data folder. The
 * tables are loaded once, into a static field, and both methods read from it. A test first calls
 * Avatar with a level and equipment ids, then hands the result to Stage along with its random.
 */
namespace Velmora.Tests.Battle;

using Libzarn.Action;
using Velmora.Battle;
using Velmora.GameData;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Fights with the tables that the game ships with.</summary>
internal static class ShippedFights
{
    public static readonly GameTables Tables = new(GameDataFolder.Find());

    /// <summary>A character that wears the given items, each with the sum of its options.</summary>
    public static AvatarState Avatar(int level, params IEnumerable<int> equipmentIds)
    {
        var inventory = new Inventory();
        var number = 0;
        foreach (var row in equipmentIds.Select(id => Tables.Get<EquipmentItemSheet>()[id]))
        {
            // The number is raised before use, so the pieces get ids 1, 2, 3 and so on, the same
            // in each run and distinct even if an equipment id is given twice.
            var equipment = (Equipment)ItemFactory.CreateItemUsable(row, new Guid(++number, 0, 0, new byte[8]), 0);
            equipment.Equip();
            inventory.AddItem(equipment);
        }

        return new AvatarState(default)
        {
            characterId = GameConfig.DefaultAvatarCharacterId,
            level = level,
            exp = Tables.Get<CharacterLevelSheet>()[level].Exp,
            inventory = inventory,
        };
    }

    public static StageSimulator Stage(int stageId, AvatarState avatar, IRandom random, bool logEvent = false)
    {
        var stage = Tables.Get<StageSheet>()[stageId];
        // The wave rewards are drawn from the same random while these arguments are evaluated, so
        // before the constructor runs. Moving that call would shift the draws that a seed gives
        // the fight.
        return new StageSimulator(
            random,
            avatar,
            [],
            new AllRuneState(),
            new RuneSlotState(BattleType.Adventure),
            [],
            worldId: 1,
            stageId,
            stage,
            Tables.Get<StageWaveSheet>()[stageId],
            isCleared: false,
            StageRewardExpHelper.GetExp(avatar.level, stageId),
            Tables.Simulator,
            Tables.Get<EnemySkillSheet>(),
            Tables.Get<CostumeStatSheet>(),
            StageSimulator.GetWaveRewards(random, stage, Tables.Get<MaterialItemSheet>()),
            [],
            Tables.Get<BuffLimitSheet>(),
            Tables.Get<BuffLinkSheet>(),
            logEvent);
    }
}
