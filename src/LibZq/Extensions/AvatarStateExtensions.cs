/*
 * Applies the results of play to a character's state and checks what the character wears. The
 * level methods only calculate: they return a level and experience, which UpdateExp then writes
 * when a caller passes them on. The update methods change the state and then report the change to
 * the quests, either as this change alone or, with addsUp, merged with the counts the state
 * already holds. The equipment checks first validate the chosen ids and then the item
 * requirements.
 */
namespace Velmora.Extensions;

using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.TableData;

public static class AvatarStateExtensions
{
    /// <summary>Where a number of clears of one stage takes the character. Experience follows the level from clear to clear.</summary>
    public static (int Level, long Exp) GetLevelAndExp(
        this AvatarState avatarState, CharacterLevelSheet characterLevelSheet, int stageId, int repeatCount) =>
        Sweep(avatarState, characterLevelSheet, stageId, repeatCount, leastLeft: 0);

    /// <summary>The older rule: clears that just reach a level do not count as reaching it.</summary>
    public static (int Level, long Exp) GetLevelAndExpV1(
        this AvatarState avatarState, CharacterLevelSheet characterLevelSheet, int stageId, int repeatCount) =>
        Sweep(avatarState, characterLevelSheet, stageId, repeatCount, leastLeft: 1);

    /// <summary>Every clear gives the same; the last level ends one point before the next.</summary>
    public static (int Level, long Exp) GetLevelAndExpForEventDungeon(
        this AvatarState avatarState,
        CharacterLevelSheet characterLevelSheet,
        EventScheduleSheet.Row scheduleRow,
        int stageNumber,
        int repeatCount)
    {
        // Works on copies, so the character is unchanged until UpdateExp is called.
        var level = avatarState.Level;
        var exp = avatarState.Exp;
        var left = (long)repeatCount;
        long gain = scheduleRow.GetStageExp(stageNumber);
        // A gain of zero must stop here, as ClearsToNextLevel divides by it. A starting level
        // without a row skips the loop and returns the character's values as they are.
        while (left > 0 && gain != 0 && characterLevelSheet.TryGetValue(level, out var row))
        {
            var needed = ClearsToNextLevel(row, exp, gain);
            // Equality goes on to the level-up: clears that just reach the next level do count.
            if (left < needed)
            {
                return (level, exp + (left * gain));
            }

            level += 1;
            exp += needed * gain;
            left -= needed;
            // The new level has no row, so the table is used up. Clears still left are dropped and
            // the experience is capped: a last row with Exp 1000 and ExpNeed 200 gives 1199.
            if (!characterLevelSheet.ContainsKey(level))
            {
                var last = characterLevelSheet.Last!;
                return (last.Level, last.Exp + last.ExpNeed - 1);
            }
        }

        return (level, exp);
    }

    /// <summary>
    /// Writes the given values without checking them against the level sheet; the caller must pass
    /// a level and experience that belong together.
    /// </summary>
    public static void UpdateExp(this AvatarState avatarState, int level, long exp, bool addsUp = false)
    {
        // The difference must be taken before Level is overwritten, or it would be zero. Going
        // from 5 to 7 records 2.
        CollectionMap levels = new() { { (int)QuestEventType.Level, level - avatarState.Level } };
        avatarState.Level = level;
        avatarState.Exp = exp;
        if (addsUp)
        {
            avatarState.EventMap.With(levels);
            avatarState.UpdateGeneralQuest([QuestEventType.Level]);
            avatarState.UpdateCompletedQuest();
        }
        else
        {
            avatarState.QuestList.UpdateCompletedQuest(levels);
        }
    }

    /// <summary>
    /// Adds the rewards to the inventory and then tells the collection quests which ids and counts
    /// came in.
    /// </summary>
    public static void UpdateInventory(this AvatarState avatarState, List<ItemBase> rewards, bool addsUp = false)
    {
        CollectionMap obtained = [];
        // Select is lazy, so each AddItem call runs as the loop reaches its reward; without the
        // loop nothing would be added.
        foreach (var (id, count) in rewards.Select(reward => avatarState.Inventory.AddItem(reward)))
        {
            obtained.Add(id, count);
        }

        avatarState.QuestList.UpdateCollectQuest(addsUp ? avatarState.ItemMap.With(obtained) : obtained);
    }

    /// <summary>Counts each monster of the stage once.</summary>
    public static void UpdateMonsterMap(
        this AvatarState avatarState, StageWaveSheet stageWaveSheet, int stageId, bool addsUp = false)
    {
        // Stays empty when the stage has no row; the quest update below still runs. Each entry in
        // a wave contributes its own Count, so a character found in two waves is added twice.
        CollectionMap defeated = [];
        foreach (var monster in stageWaveSheet.TryGetValue(stageId, out var row) ? row.Waves.SelectMany(wave => wave.Monsters) : [])
        {
            defeated.Add(monster.CharacterId, monster.Count);
        }

        avatarState.QuestList.UpdateMonsterQuest(addsUp ? avatarState.MonsterMap.With(defeated) : defeated);
    }

    public static void ValidEquipmentAndCostume(
        this AvatarState avatarState,
        IEnumerable<Guid> costumeIds,
        List<Guid> equipmentIds,
        ItemRequirementSheet itemRequirementSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet,
        EquipmentItemSubRecipeSheetV2 equipmentItemSubRecipeSheetV2,
        EquipmentItemOptionSheet equipmentItemOptionSheet,
        long blockIndex,
        string addressesHex)
    {
        // Equipment is validated before costumes, so when both are bad the equipment's failure is
        // the one that surfaces.
        var equipment = avatarState.ValidateEquipmentsV2(equipmentIds, blockIndex);
        avatarState.ValidateItemRequirement(
            avatarState.ValidateCostume(costumeIds),
            equipment,
            itemRequirementSheet,
            equipmentItemRecipeSheet,
            equipmentItemSubRecipeSheetV2,
            equipmentItemOptionSheet,
            addressesHex);
    }

    /// <summary>
    /// Checks like ValidEquipmentAndCostume, but under the game configuration, and hands back the
    /// validated items so that the caller need not look them up again.
    /// </summary>
    public static (List<Equipment> Equipments, List<Costume> Costumes) ValidEquipmentAndCostumeV2(
        this AvatarState avatarState,
        IEnumerable<Guid> costumeIds,
        List<Guid> equipmentIds,
        ItemRequirementSheet itemRequirementSheet,
        EquipmentItemRecipeSheet equipmentItemRecipeSheet,
        EquipmentItemSubRecipeSheetV2 equipmentItemSubRecipeSheetV2,
        EquipmentItemOptionSheet equipmentItemOptionSheet,
        long blockIndex,
        string addressesHex,
        GameConfigState gameConfigState)
    {
        var equipment = avatarState.ValidateEquipmentsV3(equipmentIds, blockIndex, gameConfigState);
        var costumes = avatarState.ValidateCostumeV2(costumeIds, gameConfigState);
        // The requirement check takes costume ids but whole equipment objects, hence the
        // conversion.
        avatarState.ValidateItemRequirement(
            costumes.ConvertAll(costume => costume.Id),
            equipment,
            itemRequirementSheet,
            equipmentItemRecipeSheet,
            equipmentItemSubRecipeSheetV2,
            equipmentItemOptionSheet,
            addressesHex);
        return (equipment, costumes);
    }

    /// <summary>A level is reached when at least so many clears are left after it.</summary>
    private static (int Level, long Exp) Sweep(
        AvatarState avatarState, CharacterLevelSheet characterLevelSheet, int stageId, int repeatCount, int leastLeft)
    {
        var level = avatarState.Level;
        var exp = avatarState.Exp;
        var left = (long)repeatCount;
        while (left > 0)
        {
            // Looked up only while clears are left, so reaching a level without a row matters only
            // if more clears follow. The lookup is told to throw on a missing row.
            characterLevelSheet.TryGetValue(level, out var row, throwException: true);
            // Read again for each level, since the gain depends on the level as well as the stage.
            long gain = StageRewardExpHelper.GetExp(level, stageId);
            // No gain means no progress however many clears are left, and the division below needs
            // a nonzero value.
            if (gain == 0)
            {
                break;
            }

            var needed = ClearsToNextLevel(row!, exp, gain);
            // With 2 left and 2 needed the difference is 0: leastLeft 0 goes up a level, while
            // leastLeft 1 returns the old level with the experience of both clears added.
            if (left - needed < leastLeft)
            {
                return (level, exp + (gain * left));
            }

            level += 1;
            exp += needed * gain;
            left -= needed;
        }

        return (level, exp);
    }

    /// <summary>
    /// Rounds up, as a part of a clear is not possible: Exp 100, ExpNeed 50, current 120 and gain
    /// 20 leave 30 points, or 1.5 clears, so 2. Experience already past the threshold gives 0, and
    /// the callers then raise the level without using a clear. The gain must not be zero.
    /// </summary>
    private static long ClearsToNextLevel(CharacterLevelSheet.Row row, long exp, long gain) =>
        Math.Max(0, (long)Math.Ceiling((decimal)(row.Exp + row.ExpNeed - exp) / gain));
}
