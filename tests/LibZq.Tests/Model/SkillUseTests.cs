namespace Velmora.Tests.Model;

using Libzarn.Action;
using Tagvex.Types;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>
/// Each skill once in a stage battle and once in the arena, with the draws written out: 0 hits and 95 misses, 5 is
/// critical and 50 is not. The caster has 100 attack (Fire in the arena), the target 10 defence and the element Wind.
/// </summary>
public class SkillUseTests
{
    private static readonly CharacterSheet Characters =
        Rows.Sheet<CharacterSheet>("100010,S,Normal,1000,100,10,10,10,10,0,0,0,0,0,0,2,3");

    private static readonly ArenaSimulatorSheets Sheets = new(
        new SimulatorSheets(
            Rows.Material, Rows.Skill, new(), new(), new(), new(), Characters, Rows.Sheet<CharacterLevelSheet>("1,0,10"), new(), new(), new(), new()),
        Rows.Sheet<CostumeStatSheet>(),
        new());

    [Theory]
    [InlineData(100000, 0, 0, new[] { 0, 50 }, "90", new[] { 0, 50 }, "110")]
    [InlineData(100000, 0, 0, new[] { 0, 5 }, "135!", new[] { 0, 5 }, "170!")]
    [InlineData(100000, 0, 0, new[] { 95 }, "0", new[] { 95 }, "0")]
    [InlineData(100001, 20, 0, new[] { 50 }, "132", new[] { 0, 50 }, "134")]
    [InlineData(100001, 0, 500, new[] { 50 }, "114", new[] { 0, 50 }, "116")]
    [InlineData(100001, -95, 0, new int[0], "1", new[] { 0, 50 }, "1")]
    [InlineData(100002, 0, 0, new[] { 50, 30 }, "31! 174!", new[] { 0, 50, 0, 50 }, "25! 120!")]
    [InlineData(100002, -95, 0, new int[0], "1 1", new[] { 0, 50, 95 }, "1! 0")]
    [InlineData(100003, 0, 0, new[] { 50 }, "90", new[] { 0, 50 }, "90")]
    [InlineData(100006, 0, 900, new int[0], "80", new[] { 0 }, "98")]
    [InlineData(100006, 0, 2000, new int[0], "100", new[] { 0 }, "100")]
    [InlineData(200000, 20, 500, new[] { 5 }, "125!", new[] { 5 }, "125!")]
    public void DamageAndDraws(int skillId, long power, int ratio, int[] stageDraws, string stage, int[] arenaDraws, string arena)
    {
        var row = Rows.Skill[skillId];
        var statType = ratio == 0 || row.SkillCategory is SkillCategory.ShatterStrike ? StatType.NONE : StatType.ATK;

        Assert.Equal(stage, InStage(stageDraws, SkillFactory.Get(row, power, 100, ratio, statType)));
        Assert.Equal(arena, InArena(arenaDraws, SkillFactory.GetForArena(row, power, 100, ratio, statType)));
    }

    /// <summary>On a stage a buff has to succeed first; a dispel of 30 % may then keep a debuff away, in both.</summary>
    [Theory]
    [InlineData(true, new[] { 0, 29 }, "blocked", new[] { 29 }, "blocked")]
    [InlineData(true, new[] { 0, 30 }, "95", new[] { 30 }, "95")]
    [InlineData(true, new[] { 99 }, "", new[] { 30 }, "95")]
    [InlineData(false, new[] { 0 }, "95", new int[0], "95")]
    public void DebuffsAndDispels(bool dispel, int[] stageDraws, string stage, int[] arenaDraws, string arena)
    {
        var row = Rows.Skill[220000];
        var debuff = new StatBuff(Rows.Sheet<StatBuffSheet>("1,1,80,10,Enemy,ATK,Add,-5")[1]);

        Assert.Equal(stage, InStage(stageDraws, SkillFactory.Get(row, 0, 100, 0, StatType.NONE), debuff, dispel));
        Assert.Equal(arena, InArena(arenaDraws, SkillFactory.GetForArena(row, 0, 100, 0, StatType.NONE), debuff, dispel));
    }

    [Fact]
    public void ShatterStrikeNeedsALimit()
    {
        var simulator = new StageBattle(new ScriptedRandom(), limit: 0);
        var (caster, target) = (new Fighter(simulator), new Fighter(simulator));
        caster.Targets.Add(target);

        Assert.Throws<ArgumentException>(() => SkillFactory.Get(Rows.Skill[100006], 0, 100, 900, StatType.NONE).Use(caster, 1, [], false));
    }

    private static string InStage(int[] draws, Skill skill, StatBuff? buff = null, bool dispel = false)
    {
        var random = new ScriptedRandom(draws);
        var simulator = new StageBattle(random);
        var (caster, target) = (new Fighter(simulator), new Fighter(simulator));
        caster.Targets.Add(target);
        if (dispel)
        {
            target.AddBuff(Dispel());
        }

        var used = skill.Use(caster, 1, buff is null ? [] : [buff], copyCharacter: true);

        Assert.Equal(0, random.Left);
        return string.Join(' ', used.SkillInfos.Select(info =>
            info.Buff is null ? $"{info.Effect}{(info.Critical ? "!" : "")}" : info.Affected ? $"{info.Target!.ATK}" : "blocked"));
    }

    private static string InArena(int[] draws, Velmora.Model.Skill.Arena.ArenaSkill skill, StatBuff? buff = null, bool dispel = false)
    {
        var random = new ScriptedRandom(draws);
        var battle = new ArenaBattle(random);
        var (caster, target) = (ArenaFighter(battle), ArenaFighter(battle));
        if (dispel)
        {
            target.AddBuff(Dispel());
        }

        var used = skill.Use(caster, target, 1, buff is null ? [] : [buff]);

        Assert.Equal(0, random.Left);
        return string.Join(' ', used.SkillInfos.Select(info =>
            info.Buff is null ? $"{info.Effect}{(info.Critical ? "!" : "")}" : info.Affected ? $"{info.Target.ATK}" : "blocked"));
    }

    private static Dispel Dispel() => new(Rows.Sheet<ActionBuffSheet>("9,9,30,10,Self,Dispel,Normal,0")[9]);

    private static ArenaCharacter ArenaFighter(IArenaSimulator battle)
    {
        var equipment = Rows.Sheet<EquipmentItemSheet>("1,Weapon,1,Fire,,ATK,0,2,x", "2,Armor,1,Wind,,HP,0,2,x").Values
            .Select(row => ItemFactory.CreateItemUsable(row, default, 0).Serialize());
        var digest = new ArenaPlayerDigest(new List(
            (Text)"name", (Text)"100010", (Text)"1", (Text)"0", (Text)"0", (Text)"0", (Text)"0", List.Empty, new List(equipment), List.Empty, Tree.Of("""["Arena" []]""")));
        return new ArenaCharacter(battle, digest, Sheets, hpModifier: 1, []);
    }

    private sealed class Fighter : CharacterBase
    {
        public Fighter(Simulator simulator)
            : base(simulator, new CharacterStats(Characters[100010], 1), 0, ElementalType.Wind, null, SizeType.S, 0, 0) =>
            AttackCountMax = 2;

        private Fighter(Fighter value) : base(value)
        {
        }

        public override object Clone() => new Fighter(this);
    }

    private sealed class StageBattle : Simulator
    {
        public StageBattle(IRandom random, long limit = 100)
            : base(random, new Player(1, SkillUseTests.Characters, Sheets.CharacterLevelSheet, Sheets.EquipmentItemSetEffectSheet), [], Sheets) =>
            ShatterStrikeMaxDamage = limit;

        public override IEnumerable<ItemBase> Reward => [];
    }

    private sealed class ArenaBattle(IRandom random) : IArenaSimulator
    {
        public ArenaLog Log { get; } = new();

        public IRandom Random => random;

        public int Turn => 1;

        public long ShatterStrikeMaxDamage => 100;

        public BuffLimitSheet BuffLimitSheet { get; } = new();

        public BuffLinkSheet BuffLinkSheet { get; set; } = new();
    }
}
