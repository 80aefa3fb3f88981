/*
 * Makes simulators for stages, towers, raids and adventure bosses from a few short table rows, and
 * turns their logs into lines that a test can compare. The caller writes the monsters as text,
 * which Monsters turns into table cells. With puts these tables over those that SmallTables brings
 * along, and each simulator gets a set of its own. The sheets in the static fields are shared by
 * all these sets, so a test must not change them. After the simulation, Show makes the log
 * readable.
 */
namespace Velmora.Tests.Battle;

using System.Globalization;
using Libzarn.Action;
using Velmora.Battle;
using Velmora.Battle.AdventureBoss;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using Velmora.Tests.Model;

/// <summary>
/// Tables small enough to work a fight out by hand. The player has 100 hit points, attack 30 and twice the speed of the
/// monsters, whose ids are their hit points; they attack with 10 and defend with 10. Nobody is critical except by luck.
/// </summary>
internal static class SmallFights
{
    /// <summary>
    /// RaidSheets takes this field, and static fields are initialised in the order in which they
    /// are written, so this one has to stay above it. In the level rows, the 25 experience of a
    /// default stage lies between 10 and 100 and so makes level 2.
    /// </summary>
    public static readonly SimulatorSheets Sheets = new(
        Rows.Material,
        Rows.Skill,
        Rows.Sheet<SkillBuffSheet>("210000,1"),
        Rows.Sheet<StatBuffSheet>("1,1,100,10,Self,ATK,Add,20"),
        new SkillActionBuffSheet(),
        new ActionBuffSheet(),
        Rows.Sheet<CharacterSheet>(
            "100010,S,Normal,100,30,0,0,100,100,0,0,0,0,0,0,2,3",
            "10,S,Normal,10,10,10,0,100,50,0,0,0,0,0,0,2,3",
            "50,S,Normal,50,10,10,0,100,50,0,0,0,0,0,0,2,3",
            "5000,S,Normal,5000,10,10,0,100,50,0,0,0,0,0,0,2,3"),
        Rows.Sheet<CharacterLevelSheet>("1,0,10", "2,10,90", "3,100,100"),
        new EquipmentItemSetEffectSheet(),
        new RuneOptionSheet(),
        new RuneListSheet(),
        new RuneLevelBonusSheet());

    public static readonly EnemySkillSheet EnemySkills = Rows.Sheet<EnemySkillSheet>("1,1,1");

    public static readonly CostumeStatSheet CostumeStats = Rows.Sheet<CostumeStatSheet>("1,1,HP,1");

    /// <summary>
    /// Shared by all the fights, like the slots below, so it has to stay empty.
    /// </summary>
    public static readonly AllRuneState NoRunes = new();

    public static readonly RuneSlotState NoRuneSlots = new(BattleType.Adventure);

    /// <summary>
    /// Builds a new set at each access. A sheet added to one result is not in the next, so keep the
    /// result in a variable before adding to it.
    /// </summary>
    public static SmallTables Tables => With();

    public static AvatarState Avatar() => Avatars.New();

    /// <summary>The monsters of each wave by their hit points: <c>50 | 10 10 | 5000</c>.</summary>
    public static StageSimulator Stage(
        IRandom random, string waves, int turnLimit = 100, int exp = 25, bool isCleared = false, bool logEvent = true,
        string favRewards = ",,,")
    {
        var (stages, stageWaves) = StageTables(waves, turnLimit, favRewards);
        var stage = stages[7];
        // The rewards are drawn while the arguments are evaluated, so a scripted random has to
        // begin with their numbers, ahead of those for the first hit.
        return new StageSimulator(
            random, Challenger, Tables, [], worldId: 1, stage, stageWaves[7], isCleared, exp,
            StageSimulator.GetWaveRewards(random, stage, Sheets.MaterialItemSheet), logEvent);
    }

    /// <summary>
    /// Both tables use the key 7, by which Stage looks them up. Waves are numbered from 1 in the
    /// order of the text, so the second part of "50 | 10" becomes wave 2. The default for
    /// favRewards is blank cells; "CRYSTAL,1,4,6" gives an amount from 4 to 6.
    /// </summary>
    public static (StageSheet Stages, StageWaveSheet Waves) StageTables(string waves, int turnLimit = 100, string favRewards = ",,,") => (
        Rows.Sheet<StageSheet>(
            $"7,5,{turnLimit},,,,,,,,,30100,1,1,2,{string.Concat(Enumerable.Repeat(",,,,", 9))}1,3,{favRewards}"),
        Rows.Sheet<StageWaveSheet>(waves.Split('|').Select((wave, i) => $"7,{i + 1},{Monsters(wave)}")));

    /// <summary>The player attacks with 20 more, the monsters with 5 more. The floor gives three times one weapon, and crystals.</summary>
    public static InfiniteTowerSimulator Tower(IRandom random, string waves, int turnLimit = 100)
    {
        // The row is so wide and so empty that the few filled cells are set by their column,
        // counted from 0. The others stay blank but have to be there, since the columns are found
        // by position.
        var floor = Enumerable.Repeat("", 53).ToArray();
        foreach (var (column, cell) in new[]
        {
            (0, "7"), (1, "7"), (9, "0"), (10, "0"), (11, "0"), (22, "10100"), (23, "3"), (32, "CRYSTAL"), (33, "35"),
        })
        {
            floor[column] = cell;
        }

        // The first cell counts from 0 but the wave number from 1, so the first line begins with
        // "0,7,1".
        var waveLines = waves.Split('|').Select((wave, i) => $"{i},7,{i + 1},{Monsters(wave)}");
        var conditions = Rows.Sheet<InfiniteTowerConditionSheet>("1,2,2,0,20", "2,2,0:1,0,5");
        return new InfiniteTowerSimulator(
            random,
            Challenger,
            With(Rows.Sheet<InfiniteTowerFloorWaveSheet>(waveLines)),
            infiniteTowerId: 1,
            Rows.Sheet<InfiniteTowerFloorSheet>(string.Join(',', floor))[7],
            isCleared: false,
            [.. conditions.Values.Select(row => new InfiniteTowerCondition(row))],
            turnLimit,
            logEvent: true);
    }

    /// <summary>A boss of 100 hit points that attacks with 26, rages at the third turn, and in its second wave comes too late.</summary>
    public static readonly RaidSimulatorSheets RaidSheets = new(
        Sheets,
        Rows.Sheet<WorldBossCharacterSheet>(
            "9,1,100,3,100003,Fire,1,100,20,10,0,100,50", "9,2,3,9,100003,Fire,1,5000,20,10,0,100,50"),
        Rows.Sheet<WorldBossActionPatternSheet>("9,1,100001,200000", "9,2,100001"),
        Rows.Sheet<WorldBossBattleRewardSheet>("1,9,1,1,2,40,0"),
        Rows.Sheet<RuneWeightSheet>("1,9,1,501,1", "1,9,1,502,3"),
        Rows.Sheet<RuneSheet>("501,RUNE_A", "502,RUNE_B"));

    /// <summary>
    /// The 9 is the boss in the rows of RaidSheets, which With has put into the tables; the two
    /// have to agree.
    /// </summary>
    public static RaidSimulator Raid(IRandom random) => new(9, random, Challenger, Tables);

    /// <summary>A floor that raises the player's attack by 20.</summary>
    public static AdventureBossSimulator AdventureBoss(IRandom random, string monsters, int stageBuffSkillId = 210000)
    {
        // The last cell is the skill that the floor casts. The default 210000 leads through the
        // skill buff row "210000,1" to stat buff 1, which adds 20 to the attack.
        var floor = Rows.Sheet<AdventureBossFloorSheet>(
            $"7,1,3,100,0,0,0,0,0,0,x,x,Material,30100,1,3,1,Material,30200,2,2,1,,,,,,5,5,{stageBuffSkillId}")[7];
        return new AdventureBossSimulator(
            bossId: 1,
            random,
            Challenger,
            With(Rows.Sheet<AdventureBossFloorWaveSheet>($"7,1,{Monsters(monsters)}")),
            floor,
            AdventureBossSimulator.GetWaveRewards(random, floor, Rows.Material),
            logEvent: true);
    }

    /// <summary>One line for each event: who, what, and what came of it; an exclamation mark is a critical hit.</summary>
    public static string[] Show(BattleLog log) => [.. log.Select(e => e switch
    {
        SpawnWave wave => $"wave {wave.WaveNumber}: {string.Join(' ', wave.Enemies.Select(Name))}",
        WaveTurnEnd end => $"turn {end.TurnNumber} ({end.WaveTurn} of the wave)",
        Skill skill => $"{Name(skill.Character)} {skill.GetType().Name}{string.Concat(skill.SkillInfos.Select(info =>
            $" {Name(info.Target)}-{info.Effect}{(info.Critical ? "!" : "")}={info.Target.CurrentHP}"))}",
        DropBox box => $"box {string.Join(' ', box.Items.Select(item => item.Id))}",
        GetReward reward => $"reward {string.Join(' ', reward.FungibleAssetRewards.Select(pair => $"{pair.Value} {pair.Key}"))}",
        GetExp exp => $"exp {exp.Exp}",
        _ => $"{Name(e.Character)} {e.GetType().Name}",
    })];

    /// <summary>
    /// Made anew at each access, so that each simulator gets its own challenger.
    /// </summary>
    private static Challenger Challenger => new(Avatar(), NoRunes, NoRuneSlots, []);

    /// <summary>The tables of these fights, and some of one fight's own.</summary>
    private static SmallTables With(params ISheet[] own)
    {
        // The empty brackets do not give an empty set: SmallTables fills itself when it is
        // constructed. The sheets added below replace those of the same type, and a type that is
        // not listed keeps the rows from there.
        SmallTables tables = [];
        // The caller's own sheets come last, so that they win over any of the same type before
        // them.
        ISheet[] all =
        [
            Sheets.SkillSheet, Sheets.SkillBuffSheet, Sheets.StatBuffSheet, Sheets.SkillActionBuffSheet, Sheets.ActionBuffSheet,
            Sheets.CharacterSheet, Sheets.CharacterLevelSheet, Sheets.RuneOptionSheet, Sheets.RuneListSheet, Sheets.RuneLevelBonusSheet,
            EnemySkills, CostumeStats, new BuffLimitSheet(), new BuffLinkSheet(),
            RaidSheets.WorldBossCharacterSheet, RaidSheets.WorldBossActionPatternSheet, RaidSheets.WorldBossBattleRewardSheet,
            RaidSheets.RuneWeightSheet, RaidSheets.RuneSheet, .. own,
        ];
        Array.ForEach(all, tables.Add);
        return tables;
    }

    private static string Monsters(string wave)
    {
        // Spaces around the bars leave empty parts, which are dropped here so that they do not
        // become monsters without an id.
        var monsters = string.Concat(wave.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(id => $"{id},1,1,"));
        // Fills up to twelve cells, four monsters of three cells each, before the closing 0. "50"
        // gives "50,1,1," with three commas and gets nine more. Four monsters need none, and a
        // fifth makes the count negative, which throws.
        return $"{monsters}{new string(',', 12 - monsters.Count(letter => letter == ','))}0";
    }

    /// <summary>
    /// The player has to be matched first, because he is a character too and would otherwise be
    /// shown by his id. Events without a character get the question mark.
    /// </summary>
    private static string Name(CharacterBase? character) => character switch
    {
        Player => "player",
        null => "?",
        _ => character.CharacterId.ToString(CultureInfo.InvariantCulture),
    };
}
