namespace Velmora.Tests.Battle;

using Velmora.Arena;
using Velmora.Battle;
using Velmora.Battle.AdventureBoss;
using Velmora.GameData;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using Velmora.Tests.Model;

/// <summary>
/// Fights with the tables that the game ships with. The seed decides everything: the character, what it wears, which skills
/// of the whole table it has, and the fight.
/// </summary>
public static class ShippedFights
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());

    /// <summary>Skills that players can have, and that their monsters can have.</summary>
    private static readonly SkillSheet.Row[] Skills =
        [.. Tables.Get<SkillSheet>().OrderedList!.Where(row => row.Id != GameConfig.DefaultAttackId)];

    public static StageSimulator Stage(int seed, bool logEvent)
    {
        var stageId = 1 + (seed % 100);
        return New(seed, logEvent)
            .Stage(Challenger(stageId, seed, BattleType.Adventure), worldId: 1, stageId, buffs: [RandomBuff(seed)])
            .Single();
    }

    public static InfiniteTowerSimulator Tower(int seed, bool logEvent) => New(seed, logEvent).TowerFloor(
        Challenger(20 + (10 * (seed % 10)), seed, BattleType.InfiniteTower),
        towerId: 1,
        Tables.Get<InfiniteTowerFloorSheet>().OrderedList![seed % 10].Id,
        isCleared: false);

    public static AdventureBossSimulator AdventureBoss(int seed, bool logEvent)
    {
        var challenger = Challenger(30 + (15 * (seed % 10)), seed, BattleType.Adventure);
        challenger.Avatar.Inventory.AddItem(ItemFactory.CreateMaterial(Tables.Get<MaterialItemSheet>().ApStone), 10);
        var bossId = Tables.Get<AdventureBossSheet>().First!.BossId;
        var floor = 1 + (seed % 10);
        return New(seed, logEvent).Explore(challenger, bossId, floor, floor).Single().Fight!;
    }

    public static RaidSimulator Raid(int seed) => New(seed, logEvent: true).Raid(
        Challenger(60 + (20 * (seed % 10)), seed, BattleType.Raid), Tables.Get<WorldBossCharacterSheet>().OrderedList![seed % 2].BossId);

    public static ArenaPlayerDigest Duellist(int number) => new(Avatar(10 + (number % 60), number), Runes, Slots(BattleType.Arena));

    public static ArenaLog Arena(int seed) => new ArenaSimulator(new Libzarn.Action.Random(seed), hpModifier: 5).Simulate(
        Duellist(seed),
        Duellist(seed + 1),
        Tables.Arena,
        Collections,
        Collections,
        Tables.Get<BuffLimitSheet>(),
        Tables.Get<BuffLinkSheet>());

    private static Fights New(int seed, bool logEvent) =>
        new(Tables, new Libzarn.Action.Random(seed), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = logEvent };

    private static Challenger Challenger(int stage, int seed, BattleType battleType) =>
        new(Avatar(stage, seed), Runes, Slots(battleType), Collections);

    private static List<StatModifier> Collections => [new(StatType.ATK, StatModifier.OperationType.Percentage, 5)];

    public static AllRuneState Runes
    {
        get
        {
            var runes = new AllRuneState();
            foreach (var row in Tables.Get<RuneOptionSheet>().Values)
            {
                runes.AddRuneState(row.RuneId, row.LevelOptionMap.Keys.First());
            }

            return runes;
        }
    }

    /// <summary>Open slots, each with a rune of its kind.</summary>
    public static RuneSlotState Slots(BattleType battleType, int first = 0)
    {
        var slots = new RuneSlotState(battleType);
        var runes = Tables.Get<RuneListSheet>().Values.ToLookup(row => (RuneType)row.RuneType, row => row.Id);
        foreach (var (slot, i) in slots.GetRuneSlot().Where(slot => !slot.IsLock).Select((slot, i) => (slot, i)))
        {
            slot.Equip(runes[slot.RuneType].ElementAt((first + i) % runes[slot.RuneType].Count()));
        }

        return slots;
    }

    /// <summary>A character for this stage, in equipment of about this stage, with three skills of the table.</summary>
    public static AvatarState Avatar(int stage, int seed)
    {
        var inventory = new Inventory();
        var types = Tables.Get<EquipmentItemRecipeSheet>().Values
            .Where(recipe => recipe.UnlockStage <= Math.Max(5, stage))
            .GroupBy(recipe => recipe.ItemSubType);
        foreach (var (type, i) in types.Select((type, i) => (type, i)))
        {
            var row = Tables.Get<EquipmentItemSheet>()[type.MaxBy(recipe => recipe.UnlockStage)!.ResultEquipmentId];
            var equipment = (Equipment)ItemFactory.CreateItemUsable(row, new Guid(i, 0, 0, new byte[8]), 0);
            equipment.Equip();
            if (i < 3)
            {
                equipment.Skills.Add(SkillFactory.Get(Skills[((7 * seed) + i) % Skills.Length], 10 * stage, 25, 2000, StatType.ATK));
            }

            inventory.AddItem(equipment);
        }

        var level = Math.Max(1, stage - 4);
        var avatar = Avatars.New(level, inventory);
        avatar.Exp = Tables.Get<CharacterLevelSheet>()[level].Exp;
        return avatar;
    }

    private static Skill RandomBuff(int seed)
    {
        var buffs = Skills.Where(row => row.SkillType is SkillType.Buff).ToArray();
        return SkillFactory.Get(buffs[seed % buffs.Length], 0, 100, 0, StatType.NONE);
    }
}
