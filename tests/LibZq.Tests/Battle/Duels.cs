/*
 * Builds the pairs of fighters for the tests of single turns, one pair on a stage and one in the
 * arena. Both share the same character sheet and buff links, so results differ only by the rules
 * of the two modes and the elements of the equipment. Small simulators supply what a fighter asks
 * of its surroundings, including the caller's random source. Only the caster is made ready to act;
 * the target is there to be hit.
 */
namespace Velmora.Tests.Battle;

using Libzarn.Action;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.Tests.Model;

/// <summary>
/// Two equal fighters face to face, one turn of whom is worked out by hand: 1000 hit points, attack 100 (Fire in the arena),
/// defence 10 and the element Wind. They hit up to a draw of 50, and are critical up to a draw of 10.
/// </summary>
internal static class Duels
{
    /// <summary>
    /// This has to stand above Sheets, which reads it: static fields are initialised in the order
    /// of the text, and Sheets would otherwise receive null.
    /// </summary>
    private static readonly CharacterSheet Fighters =
        Rows.Sheet<CharacterSheet>("100010,S,Normal,1000,100,10,10,10,10,0,0,0,0,0,0,2,3");

    /// <summary>The frost bite of the only ice shield takes 30 attack.</summary>
    private static readonly SimulatorSheets Sheets = new(
        Rows.Material,
        Rows.Skill,
        new(),
        Rows.Sheet<StatBuffSheet>("70,70,100,3,Self,ATK,Add,-30"),
        new(),
        new(),
        Fighters,
        Rows.Sheet<CharacterLevelSheet>("1,0,10"),
        new(),
        new(),
        new(),
        new());

    /// <summary>
    /// Ties action buff 16, the ice shield, to stat buff 70, which its attacker then receives.
    /// </summary>
    private static readonly BuffLinkSheet Links = Rows.Sheet<BuffLinkSheet>("16,70");

    /// <summary>
    /// The cap on shatter strike damage can be chosen here, while the arena's duel fixes it at 100.
    /// </summary>
    public static (CharacterBase Caster, CharacterBase Target) InStage(IRandom random, long shatterStrikeMaxDamage = 100)
    {
        var simulator = new StageDuel(random, shatterStrikeMaxDamage);
        var caster = new StageFighter(simulator);
        var target = new StageFighter(simulator);
        // The link goes one way: the target gets no targets and no AI of its own, so a tick of the
        // caster is the whole turn.
        caster.Targets.Add(target);
        caster.InitAI();
        return (caster, target);
    }

    public static (ArenaCharacter Caster, ArenaCharacter Target) InArena(IRandom random, params IEnumerable<Skill> skills)
    {
        var duel = new ArenaDuel(random);
        // Both fighters come from here with the same equipment, and only the caster is given
        // skills.
        ArenaCharacter Fighter(IEnumerable<Skill> skills)
        {
            // The items add 0 to the stats and serve for their elements. A Fire weapon against
            // Wind armour multiplies the attack by 1.2, so 100 * 1.2 - 10 = 110 instead of the
            // stage's 90.
            var equipments = Rows.Sheet<EquipmentItemSheet>("1,Weapon,1,Fire,,ATK,0,2,x", "2,Armor,1,Wind,,HP,0,2,x").Values
                .Select(row => (Equipment)ItemFactory.CreateItemUsable(row, default, 0))
                .ToList();
            // The skills must be on the weapon before the digest and the character are built from
            // it.
            equipments[0].Skills.AddRange(skills);
            var digest = new ArenaPlayerDigest(
                SmallFights.Avatar(), [], equipments, new AllRuneState(), new RuneSlotState(BattleType.Arena));
            return new ArenaCharacter(duel, digest, new ArenaSimulatorSheets(Sheets, new(), new()), hpModifier: 1, []);
        }

        var caster = Fighter(skills);
        var target = Fighter([]);
        // The caster needs its opponent before it can tick. The target is not spawned, as it takes
        // no turn.
        caster.Spawn(target);
        return (caster, target);
    }

    private sealed class StageFighter : CharacterBase
    {
        /// <summary>
        /// Level 1, no skill sheets of its own and Wind as its element, like the armour in the
        /// arena.
        /// </summary>
        public StageFighter(Simulator simulator)
            : base(simulator, new CharacterStats(Fighters[100010], 1), 0, ElementalType.Wind, null, SizeType.S, 0, 0) =>
            AttackCountMax = 2;

        private StageFighter(StageFighter value) : base(value)
        {
        }

        /// <summary>
        /// Copies go through the base class's copy constructor, and so keep the type StageFighter.
        /// </summary>
        public override object Clone() => new StageFighter(this);
    }

    private sealed class StageDuel : Simulator
    {
        /// <summary>
        /// The base class asks for a player, who takes no part in the duel: the fighters returned
        /// by InStage are built separately.
        /// </summary>
        public StageDuel(IRandom random, long shatterStrikeMaxDamage)
            : base(random, new Player(1, Fighters, Sheets.CharacterLevelSheet, Sheets.EquipmentItemSetEffectSheet), [], Sheets)
        {
            ShatterStrikeMaxDamage = shatterStrikeMaxDamage;
            BuffLinkSheet = Links;
            // EffectTests reads the turn back from Log, so events have to be recorded.
            LogEvent = true;
        }

        public override IEnumerable<ItemBase> Reward => [];
    }

    /// <summary>
    /// The turn stays at 1, since a duel lasts a single turn, and a new log keeps the events of one
    /// duel apart from those of another.
    /// </summary>
    private sealed class ArenaDuel(IRandom random) : IArenaSimulator
    {
        public ArenaLog Log { get; } = new();

        public IRandom Random => random;

        public int Turn => 1;

        public long ShatterStrikeMaxDamage => 100;

        public BuffLimitSheet BuffLimitSheet { get; } = new();

        public BuffLinkSheet BuffLinkSheet { get; set; } = Links;
    }
}
