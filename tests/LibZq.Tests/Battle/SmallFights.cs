namespace Velmora.Tests.Battle;

using System.Globalization;
using Libzarn.Action;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>
/// Tables small enough to work a fight out by hand. The player has 100 hit points, attack 30 and twice the speed of the
/// monsters, whose ids are their hit points; they attack with 10 and defend with 10. Nobody is critical except by luck.
/// </summary>
internal static class SmallFights
{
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

    public static readonly AllRuneState NoRunes = new();

    public static readonly RuneSlotState NoRuneSlots = new(BattleType.Adventure);

    public static AvatarState Avatar() => new(default)
    {
        characterId = GameConfig.DefaultAvatarCharacterId, level = 1, inventory = new Inventory(),
    };

    /// <summary>The monsters of each wave by their hit points: <c>50 | 10 10 | 5000</c>.</summary>
    public static StageSimulator Stage(
        IRandom random, string waves, int turnLimit = 100, int exp = 25, bool isCleared = false, bool logEvent = true, string favRewards = ",,,")
    {
        var stage = Rows.Sheet<StageSheet>(
            $"7,5,{turnLimit},,,,,,,,,30100,1,1,2,{string.Concat(Enumerable.Repeat(",,,,", 9))}1,3,{favRewards}")[7];
        var waveLines = waves.Split('|').Select((wave, i) =>
        {
            var monsters = string.Concat(wave.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(id => $"{id},1,1,"));
            var missing = 12 - monsters.Count(letter => letter == ',');
            return $"7,{i + 1},{monsters}{new string(',', missing)}0";
        });
        return new StageSimulator(
            random,
            Avatar(),
            [],
            NoRunes,
            NoRuneSlots,
            [],
            worldId: 1,
            stageId: 7,
            stage,
            Rows.Sheet<StageWaveSheet>(waveLines)[7],
            isCleared,
            exp,
            Sheets,
            EnemySkills,
            CostumeStats,
            StageSimulator.GetWaveRewards(random, stage, Sheets.MaterialItemSheet),
            [],
            new BuffLimitSheet(),
            new BuffLinkSheet(),
            logEvent);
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

    private static string Name(CharacterBase? character) => character switch
    {
        Player => "player",
        null => "?",
        _ => character.CharacterId.ToString(CultureInfo.InvariantCulture),
    };
}
