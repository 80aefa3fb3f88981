/*
 * Checks the rules by which elements strengthen damage and battles admit runes, and the stored
 * forms of a rune slot and of the exception for forbidden runes. The last two are written out and
 * rebuilt, so a change of form shows up as a value that does not come back.
 */
namespace Velmora.Tests.Model;

using Tagvex.Types;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Rune;
using static Velmora.Model.Elemental.ElementalType;

public class ElementAndRuneTests
{
    /// <summary>
    /// The stronger element gives 120 %, cut toward zero: 7 becomes 8.4 and then 8. The other way
    /// round the damage stays as it is; it is not weakened.
    /// </summary>
    [Theory]
    [InlineData(Fire, Wind, 100, 120)]
    [InlineData(Wind, Fire, 100, 100)]
    [InlineData(Fire, Land, 100, 100)]
    [InlineData(Normal, Fire, 100, 100)]
    [InlineData(Wind, Land, 100, 120)]
    [InlineData(Land, Water, 100, 120)]
    [InlineData(Water, Fire, 7, 8)]
    [InlineData(Water, Fire, -5, -6)]
    public void Elements_strengthen_damage(ElementalType from, ElementalType to, long damage, long expected) =>
        Assert.Equal(expected, from.GetDamage(to, damage));

    /// <summary>
    /// Whole sets are compared over all values of RuneUsePlace, so a place admitted by mistake
    /// fails just as a missing one does.
    /// </summary>
    [Theory]
    [InlineData(BattleType.Adventure, "Adventure AdventureAndArena RaidAndAdventure All")]
    [InlineData(BattleType.InfiniteTower, "Adventure AdventureAndArena RaidAndAdventure All")]
    [InlineData(BattleType.Arena, "Arena AdventureAndArena RaidAndArena All")]
    [InlineData(BattleType.Raid, "Raid RaidAndAdventure RaidAndArena All")]
    public void Runes_have_their_battles(BattleType battle, string places) => Assert.Equal(
        places.Split(' ').Select(Enum.Parse<RuneUsePlace>).ToHashSet(),
        Enum.GetValues<RuneUsePlace>().Where(place => battle.IsEquippableRune(place)).ToHashSet());

    [Fact]
    public void Rune_slot_forms()
    {
        var slot = new RuneSlot(3, RuneSlotType.Default, RuneType.Skill, false);
        Trees.Writes("""["3" "Default" "Skill" false]""", slot);

        slot.Equip(10001);
        Trees.Writes("""["3" "Default" "Skill" false "10001"]""", slot);
        Assert.Equal(10001, new RuneSlot((List)slot.Serialize()).RuneId);
        // A null in the fifth place reads as no rune, and the slot is then written with four
        // entries.
        Trees.Writes("""["3" "Default" "Skill" true]""", new RuneSlot((List)Tree.Of("""["3" "Default" "Skill" true null]""")));
    }

    [Fact]
    public void Forbidden_runes_are_named_and_survive_the_way()
    {
        var failure = new ForbiddenRuneTypeEquippedException([RuneType.Stat, RuneType.Skill], [RuneType.Skill]);
        // The message travels beside the members under a key of its own.
        var rebuilt = new ForbiddenRuneTypeEquippedException(
            new Dictionary<string, object?>(failure.Members) { ["Message"] = failure.Message });

        Assert.Equal(
            "Forbidden rune type(s) equipped for this floor. Forbidden types: Stat, Skill, Equipped forbidden types: Skill",
            rebuilt.Message);
        Assert.Equal([RuneType.Stat, RuneType.Skill], rebuilt.ForbiddenRuneTypes);
        Assert.Equal([RuneType.Skill], rebuilt.EquippedRuneTypes);
    }
}
