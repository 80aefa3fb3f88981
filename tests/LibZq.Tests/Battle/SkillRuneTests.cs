namespace Velmora.Tests.Battle;

using Velmora.Arena;
using Velmora.Battle;
using Velmora.GameData;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A rune's skill takes the turn of an attack, so it has to be worth one.</summary>
public class SkillRuneTests
{
    private const int Tries = 240;

    private static readonly GameTables Tables = new(GameDataFolder.Find());

    /// <param name="battle">In the arena against his equal, who wears no rune.</param>
    /// <param name="stage">The hero is dressed for it, and four levels below.</param>
    /// <param name="collections">What lets him win about every second fight, in percent.</param>
    [Theory]
    [InlineData(BattleType.Adventure, 45, 13)]
    [InlineData(BattleType.Adventure, 170, 130)]
    [InlineData(BattleType.Adventure, 275, 210)]
    [InlineData(BattleType.Arena, 45, 0)]
    [InlineData(BattleType.Arena, 170, 0)]
    [InlineData(BattleType.Arena, 275, 0)]
    public void No_worn_rune_is_worse_than_an_empty_place(BattleType battle, int stage, int collections)
    {
        var hero = Hero(stage);
        var empty = Wins(rune: null);
        Assert.InRange(empty, Tries / 4, Tries * 3 / 4);
        Assert.DoesNotContain(
            Tables.Get<RuneListSheet>().Values.Where(row => (RuneType)row.RuneType is RuneType.Skill)
                .Select(row => (row.Id, Wins: Wins(row.Id))),
            rune => rune.Wins < empty - (Tries / 12));

        int Wins(int? rune) => battle is BattleType.Arena ? WinDuels(hero, rune) : ClearStage(hero, rune, stage, collections);
    }

    /// <summary>A buff that an accessory brings takes the turn of an attack, too.</summary>
    /// <param name="stage">As for runes, but in the first three lands.</param>
    /// <param name="collections">As for runes.</param>
    [Theory]
    [InlineData(20, -5)]
    [InlineData(45, 13)]
    [InlineData(110, 82)]
    public void No_accessory_of_a_beginner_makes_him_weaker(int stage, int collections)
    {
        var hero = Hero(stage);
        var worn = hero.Inventory.Equipments.First().BuffSkills;
        var plain = ClearStage(hero, rune: null, stage, collections);
        Assert.InRange(plain, Tries / 4, Tries * 3 / 4);
        var options = Tables.Get<EquipmentItemRecipeSheet>().Values
            .Where(recipe => recipe.ItemSubType is ItemSubType.Belt or ItemSubType.Necklace or ItemSubType.Ring or ItemSubType.Aura
                && Tables.Get<EquipmentItemSheet>()[recipe.ResultEquipmentId].Grade <= 2)
            .SelectMany(recipe => recipe.SubRecipeIds)
            .SelectMany(way => Tables.Get<EquipmentItemSubRecipeSheetV2>()[way].Options)
            .Select(option => Tables.Get<EquipmentItemOptionSheet>()[option.Id])
            .Where(option => option.StatType is StatType.NONE)
            .DistinctBy(option => (option.SkillId, option.SkillDamageMin));
        Assert.DoesNotContain(options.Select(option => (option.SkillId, Wins: Wins(option))), skill => skill.Wins < plain - (Tries / 12));

        int Wins(EquipmentItemOptionSheet.Row option)
        {
            worn.Clear();
            worn.Add((BuffSkill)SkillFactory.Get(
                Tables.Get<SkillSheet>()[option.SkillId], option.SkillDamageMin, option.SkillChanceMax, 0, StatType.NONE));
            return ClearStage(hero, rune: null, stage, collections);
        }
    }

    /// <summary>Dressed for a stage, in things without skills.</summary>
    private static AvatarState Hero(int stage)
    {
        var hero = ShippedFights.Avatar(stage, seed: 0);
        foreach (var piece in hero.Inventory.Equipments)
        {
            piece.Skills.Clear();
        }

        return hero;
    }

    private static int ClearStage(AvatarState hero, int? rune, int stage, int collections)
    {
        var (runes, slots) = Wear(BattleType.Adventure, rune);
        List<StatModifier> modifiers =
        [
            .. new[] { StatType.HP, StatType.ATK, StatType.DEF }
                .Select(stat => new StatModifier(stat, StatModifier.OperationType.Percentage, collections)),
        ];
        var world = Tables.Get<WorldSheet>().OrderedList!.First(world => stage <= world.StageEnd).Id;
        return Enumerable.Range(0, Tries).Count(seed =>
            new Fights(Tables, new Libzarn.Action.Random(seed), blockIndex: 0, shatterStrikeMaxDamage: 400000)
                .Stage(new((AvatarState)hero.Clone(), runes, slots, modifiers), world, stage).Single().Log.IsClear);
    }

    private static int WinDuels(AvatarState hero, int? rune)
    {
        var (me, other) = (Digest(rune), Digest(rune: null));
        return Enumerable.Range(0, Tries).Count(seed =>
            new ArenaSimulator(new Libzarn.Action.Random(seed), hpModifier: 5).Simulate(
                me, other, Tables.Arena, [], [], Tables.Get<BuffLimitSheet>(), Tables.Get<BuffLinkSheet>()).Result
            is ArenaLog.ArenaResult.Win);

        ArenaPlayerDigest Digest(int? rune)
        {
            var (runes, slots) = Wear(BattleType.Arena, rune);
            return new(hero, runes, slots);
        }
    }

    /// <param name="battle">What the places are for.</param>
    /// <param name="rune">The only one that he wears, at its first level.</param>
    private static (AllRuneState Runes, RuneSlotState Slots) Wear(BattleType battle, int? rune)
    {
        RuneSlotState slots = new(battle);
        AllRuneState runes = new();
        if (rune is { } id)
        {
            runes.AddRuneState(id, level: 1);
            slots.GetRuneSlot().First(slot => slot is { RuneType: RuneType.Skill, IsLock: false }).Equip(id);
        }

        return (runes, slots);
    }
}
