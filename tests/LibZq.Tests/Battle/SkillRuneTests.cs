namespace Velmora.Tests.Battle;

using Velmora.Battle;
using Velmora.GameData;
using Velmora.Model.EnumType;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A rune's skill takes the turn of an attack, so it has to be worth one.</summary>
public class SkillRuneTests
{
    private const int Stage = 170, Tries = 120;

    private static readonly GameTables Tables = new(GameDataFolder.Find());

    [Fact]
    public void No_worn_rune_is_worse_than_an_empty_place()
    {
        var empty = Wins(rune: null);
        Assert.InRange(empty, Tries / 4, Tries * 3 / 4);
        Assert.DoesNotContain(
            Tables.Get<RuneListSheet>().Values.Where(row => (RuneType)row.RuneType is RuneType.Skill)
                .Select(row => (row.Id, Wins: Wins(row.Id))),
            rune => rune.Wins < empty - (Tries / 12));
    }

    /// <summary>The victories of a hero whose collections let him win about every second fight.</summary>
    /// <param name="rune">The only one that he wears, at its first level.</param>
    private static int Wins(int? rune)
    {
        var hero = ShippedFights.Avatar(Stage, seed: 0);
        foreach (var piece in hero.Inventory.Equipments)
        {
            piece.Skills.Clear();
        }

        RuneSlotState slots = new(BattleType.Adventure);
        AllRuneState runes = new();
        if (rune is { } id)
        {
            runes.AddRuneState(id, level: 1);
            slots.GetRuneSlot().First(slot => slot is { RuneType: RuneType.Skill, IsLock: false }).Equip(id);
        }

        List<StatModifier> collections =
        [
            .. new[] { StatType.HP, StatType.ATK, StatType.DEF }
                .Select(stat => new StatModifier(stat, StatModifier.OperationType.Percentage, 130)),
        ];
        var world = Tables.Get<WorldSheet>().OrderedList!.First(world => Stage <= world.StageEnd).Id;
        return Enumerable.Range(0, Tries).Count(seed =>
            new Fights(Tables, new Libzarn.Action.Random(seed), blockIndex: 0, shatterStrikeMaxDamage: 400000)
                .Stage(new((AvatarState)hero.Clone(), runes, slots, collections), world, Stage).Single().Log.IsClear);
    }
}
