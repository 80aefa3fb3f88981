/*
 * Holds one sheet of each kind in a dictionary by type, and makes challengers whose equipment,
 * skills, runes and level follow from a seed. A new instance starts with all the rows below; Add
 * then replaces single sheets, and Get hands them out. The rows refer to each other by id across
 * sheets, from skill to buff and from wave to monster, so an id has to be changed wherever it
 * appears. Challenger reads its skills, levels and world from the same instance, so sheets have to
 * be replaced before it is called.
 */
namespace Velmora.Tests.Battle;

using System.Collections;
using Velmora.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using Velmora.Tests.Model;

/// <summary>
/// Tables of the tests' own for fights of every kind, with each kind of skill and buff in them. Whoever changes a cell
/// changes <see cref="OutcomeTests"/>.
/// </summary>
internal sealed class SmallTables : ITables, IEnumerable<ISheet>
{
    public const int WorldId = 1;
    /// <summary>
    /// SmallFights.StageTables writes the same 7 into its stage row by itself, so both have to
    /// change together. It also has to lie within the world's stages, 1 to 10.
    /// </summary>
    public const int StageId = 7;
    public const int BossId = 9;
    /// <summary>
    /// Several sheets meet in this skill: it gives action buff 16, and the buff link "16,8" leads
    /// from there to stat buff 8, which takes 40 percent of the speed.
    /// </summary>
    public const int IceShieldSkill = 119;

    /// <summary>
    /// Three waves, cut apart at the spaces, so no wave may contain one. Each has its number,
    /// twelve cells for up to four monsters, and a closing cell. The stage and the tower put their
    /// own keys in front and so fight the same monsters.
    /// </summary>
    private const string Waves = "1,11,1,1,12,5,1,,,,,,,0 2,12,1,2,11,20,1,,,,,,,0 3,13,12,1,,,,,,,,,,1";

    /// <summary>
    /// The key is the sheet's own type, and two sheets of one type would make ToDictionary throw.
    /// From StageTables only the stage is taken; the "11" passed there as waves has no effect,
    /// since the wave sheet is built from Waves.
    /// </summary>
    private readonly Dictionary<Type, ISheet> _sheets = new ISheet[]
    {
        Rows.Material,
        Rows.Equipment,
        Rows.Sheet<SkillSheet>(
            "100000,Normal,Attack,NormalAttack,Enemy,1,0",
            "101,Fire,Attack,BlowAttack,Enemy,1,2",
            "102,Wind,Attack,DoubleAttack,Enemy,2,2,true",
            "103,Water,Attack,AreaAttack,Enemies,1,3",
            "104,Normal,Attack,BuffRemovalAttack,Enemies,1,2",
            "105,Land,Attack,FullBuffRemovalAttack,Enemy,1,3",
            "106,Normal,Attack,ShatterStrike,Enemies,1,3",
            "107,Fire,Attack,DoubleAttack,Enemy,3,2",
            "110,Normal,Heal,Heal,Self,1,3",
            "111,Normal,Buff,AttackBuff,Self,1,1",
            "112,Normal,Buff,SpeedBuff,Self,1,4",
            "113,Normal,Debuff,Debuff,Enemies,1,2",
            "114,Normal,Debuff,Debuff,Enemy,1,3",
            "115,Normal,Debuff,Debuff,Enemy,1,4",
            "116,Normal,Buff,Buff,Self,1,3",
            "117,Normal,Buff,Focus,Self,1,3",
            "118,Normal,Buff,Dispel,Self,1,3",
            $"{IceShieldSkill},Normal,Buff,Buff,Self,1,3",
            "120,Normal,Buff,Buff,Self,1,3"),
        Rows.Sheet<SkillBuffSheet>("101,3", "111,1", "111,2", "112,4", "113,5", "113,6", "120,7"),
        Rows.Sheet<StatBuffSheet>(
            "1,1,100,5,Self,ATK,Add,15,true,3",
            "2,2,60,4,Self,CRI,Add,20,false",
            "3,3,40,2,Enemy,HIT,Percentage,-30",
            "4,4,100,3,Self,SPD,Percentage,40,true",
            "5,5,70,4,Enemies,DEF,Percentage,-50,true,2",
            "6,1,80,3,Enemies,ATK,Add,-12,true",
            "7,7,100,4,Self,Thorn,Add,45,true",
            "8,8,100,2,Self,SPD,Percentage,-40"),
        Rows.Sheet<SkillActionBuffSheet>("114,11", "115,12", "116,13", "117,14", "118,15", $"{IceShieldSkill},16"),
        Rows.Sheet<ActionBuffSheet>(
            "11,11,80,3,Enemy,Bleed,Normal,0.35",
            "12,12,50,2,Enemy,Stun,Normal,0",
            "13,13,100,4,Self,Vampiric,Normal,0",
            "14,14,100,3,Self,Focus,Normal,0",
            "15,15,60,4,Self,Dispel,Normal,0",
            "16,16,100,4,Self,IceShield,Water,0"),
        Rows.Sheet<BuffLinkSheet>("16,8"),
        Rows.Sheet<BuffLimitSheet>("1,Percentage,40", "5,Percentage,-60"),
        Rows.Sheet<CharacterSheet>(
            "100010,S,Normal,700,60,10,10,70,100,2,0.3,0.1,0,0.1,0,2,3",
            "11,S,Fire,250,50,10,10,60,60,10,1,1,0,0,0,2,3",
            "12,S,Water,400,60,15,5,60,80,10,1,1,0,0,0,2,3",
            "13,XL,Wind,900,80,20,10,80,70,10,1,1,0,0,0,2,3",
            "14,XL,Wind,1000000000,1,0,0,0,20,0,0,0,0,0,0,2,3"),
        Rows.Sheet<CharacterLevelSheet>(Enumerable.Range(1, 310).Select(level => $"{level},{(level - 1) * 50},50")),
        Rows.Sheet<RuneOptionSheet>(
            "1,1,10,ATK,5,Add,,,,,,,116,3,30,3000,Add,NONE,Caster,3",
            "2,1,10,HP,20,Percentage,,,,,,,114,4,40,0.3,Percentage,ATK,Caster,2"),
        Rows.Sheet<RuneListSheet>("1,1,2,1,7,10", "2,1,2,1,7,20"),
        Rows.Sheet<RuneLevelBonusSheet>("1,1,500"),
        Rows.Sheet<EnemySkillSheet>("1,11,113", "2,12,114", "3,12,102", "4,13,115", "5,13,101", "6,13,118"),
        Rows.Sheet<WorldSheet>($"{WorldId},World,1,10"),
        SmallFights.StageTables("11", turnLimit: 60, favRewards: "CRYSTAL,1,4,6").Stages,
        Rows.Sheet<StageWaveSheet>(Waves.Split(' ').Select(wave => $"{StageId},{wave}")),
        Rows.Sheet<InfiniteTowerFloorSheet>(
            $"7,7,,,,,,,,1,1,1,2,30,3,70{new string(',', 7)}10100,3{new string(',', 9)}CRYSTAL,35{new string(',', 20)}"),
        Rows.Sheet<InfiniteTowerFloorWaveSheet>(Waves.Split(' ').Select(wave => $"1,{StageId},{wave}")),
        Rows.Sheet<InfiniteTowerConditionSheet>("1,2,2,0,20", "2,2,0:1,0,5", "3,3,2,1,30"),
        Rows.Sheet<AdventureBossSheet>($"1,{BossId},2,1"),
        Rows.Sheet<AdventureBossFloorSheet>(
            "71,1,1,60,10,0,0,0,0,0,x,x,Material,30100,1,3,1,Material,30200,2,2,1,,,,,,5,5,111",
            "72,1,2,60,0,20,0,0,0,0,x,x,Material,30100,1,3,1,Material,30200,2,2,1,,,,,,5,5,113"),
        Rows.Sheet<AdventureBossFloorWaveSheet>("71,1,11,1,1,12,5,1,,,,,,,0", "72,1,13,12,1,,,,,,,,,,1"),
        Rows.Sheet<AdventureBossFloorPointSheet>("71,10,20", "72,20,40"),
        Rows.Sheet<AdventureBossFloorFirstRewardSheet>("71,Material,30100,5,,,", "72,Material,30100,5,,,"),
        Rows.Sheet<WorldBossCharacterSheet>(
            $"{BossId},1,60,4,103,Fire,30,1500,70,10,10,60,70", $"{BossId},2,60,6,114,Water,60,4000,90,20,10,80,90"),
        Rows.Sheet<WorldBossActionPatternSheet>($"{BossId},1,101,111,100000", $"{BossId},2,102,115,100000,119"),
        Rows.Sheet<WorldBossBattleRewardSheet>(Enumerable.Range(0, 6).Select(rank => $"{rank},{BossId},{rank},1,2,{10 * rank},0")),
        Rows.Sheet<RuneWeightSheet>(Enumerable.Range(0, 12).Select(i => $"{i},{BossId},{i / 2},{501 + (i % 2)},{1 + i}")),
        Rows.Sheet<RuneSheet>("501,RUNE_A", "502,RUNE_B"),
    }.ToDictionary(sheet => sheet.GetType());

    /// <summary>
    /// A kind that is not in the dictionary gives a sheet without rows instead of an exception.
    /// That sheet is not kept, so the next call makes another.
    /// </summary>
    public T Get<T>()
        where T : class, ISheet, new() => _sheets.TryGetValue(typeof(T), out var sheet) ? (T)sheet : Rows.Sheet<T>();

    /// <summary>In place of the table of that kind.</summary>
    public void Add(ISheet sheet) => _sheets[sheet.GetType()] = sheet;

    /// <summary>
    /// Being enumerable and having Add is what lets SmallFights write a new instance as a
    /// collection expression.
    /// </summary>
    public IEnumerator<ISheet> GetEnumerator() => _sheets.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>A character of any level, in a weapon and armour of any element, with three skills and two runes.</summary>
    public Challenger Challenger(int seed, BattleType battleType = BattleType.Adventure)
    {
        // The default attack is left out, so that each piece gets a skill that differs from the
        // ordinary blow.
        var skills = Get<SkillSheet>().OrderedList!.Where(row => row.Id != GameConfig.DefaultAttackId).ToArray();
        var elements = new[] { "Normal", "Fire", "Water", "Land", "Wind" };
        // The weapon's element changes with each seed and the armour's with every fifth, so seeds
        // 0 to 24 meet all 25 pairs. Seed 7 gives a weapon of Water (7 % 5 = 2) and armour of Fire
        // (7 / 5 = 1). The seed must not be negative, because these remainders are used as
        // indexes.
        var rows = Rows.Sheet<EquipmentItemSheet>(
            $"1,Weapon,1,{elements[seed % 5]},,ATK,30,2,x", $"2,Armor,1,{elements[seed / 5 % 5]},,HP,100,2,x").Values;
        var inventory = new Inventory();
        inventory.AddItem(ItemFactory.CreateMaterial(Get<MaterialItemSheet>().ApStone), 10);
        foreach (var (row, i) in rows.Select((row, i) => (row, i)))
        {
            // Ids 1 and 2, fixed so that the same seed gives the same character, and different so
            // that the pieces can be told apart.
            var equipment = (Equipment)ItemFactory.CreateItemUsable(row, new Guid(i + 1, 0, 0, new byte[8]), 0);
            // The first four are the same for every seed, and thorns go through 0, 9 and 18.
            foreach (var (type, value) in new[]
            {
                (StatType.DRV, 3), (StatType.DRR, 500), (StatType.CDMG, 1000), (StatType.ArmorPenetration, 4),
                (StatType.Thorn, seed % 3 * 9),
            })
            {
                equipment.StatsMap.AddStatAdditionalValue(type, value);
            }

            equipment.Skills.Add(Skill(i));
            equipment.Equip();
            inventory.AddItem(equipment);
        }

        var weapon = inventory.Equipments.First();
        // Skill 111 or 112 by turns, with a power of 0, 5 or 10: seed 4 gives 111 with 5. Both
        // rows are of the type Buff, which the cast needs, so another id here has to be a buff as
        // well.
        weapon.BuffSkills.Add((BuffSkill)SkillFactory.Get(Get<SkillSheet>()[111 + (seed % 2)], seed % 3 * 5, 25, 0, StatType.NONE));

        var runes = new AllRuneState();
        var slots = new RuneSlotState(battleType);
        // Zip ends with the shorter side, so at most two unlocked skill slots are filled, with
        // runes 1 and 2 of the rune sheets. Each rune goes both into the state, with its level,
        // and into the slot.
        foreach (var (slot, rune) in slots.GetRuneSlot().Where(slot => !slot.IsLock && slot.RuneType is RuneType.Skill).Zip([1, 2]))
        {
            runes.AddRuneState(rune, 1);
            slot.Equip(rune);
        }

        // Seeds go through four levels, and each has to have a row in the level sheet, which ends
        // at 310. The experience is then read from that row: level 120 gets 119 * 50 = 5950.
        var avatar = Avatars.New(new[] { 1, 20, 120, 300 }[seed % 4], inventory);
        avatar.Exp = Get<CharacterLevelSheet>()[avatar.Level].Exp;
        // The last argument is 6, the stage just before the one in these tables.
        avatar.WorldInformation = new(0, Get<WorldSheet>(), StageId - 1);
        return new(avatar, runes, slots, [new(StatType.ATK, StatModifier.OperationType.Percentage, 5)]);

        Skill Skill(int i)
        {
            // Moves 7 places on with each seed and 5 with each piece, so the weapon and the armour
            // get different skills: seed 1 takes places 7 and 12. The remainder wraps round at the
            // end of the list.
            var row = skills[((7 * seed) + (5 * i)) % skills.Length];
            // A shatter strike gets a ratio without power or a stat to refer to; the others get a
            // power from 0 to 20 and a ratio of the attack.
            return row.SkillCategory is SkillCategory.ShatterStrike
                ? SkillFactory.Get(row, 0, 35, 2000, StatType.NONE)
                : SkillFactory.Get(row, 5 * (seed % 5), 35, 1500, StatType.ATK);
        }
    }
}
