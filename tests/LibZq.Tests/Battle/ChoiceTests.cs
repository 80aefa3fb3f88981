/*
 * Checks the choices a battle makes: weighted draws, the order of turns, and which skill is picked
 * or resting. Scripted draws sit on the boundary between two outcomes, so a change from "up to" to
 * "below" shows at once. Several tests also check that all draws were used or that none was asked
 * for, since an extra draw would shift the later results of a battle.
 */
namespace Velmora.Tests.Battle;

using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.Skill;
using Velmora.Tests.Model;

/// <summary>Who comes next, what is drawn, which skill is used.</summary>
public class ChoiceTests
{
    /// <summary>Weights of A, B, C and so on, how many to choose, the draw in hundred-thousandths.</summary>
    [Theory]
    [InlineData("1 3", 1, 25000, "A", "A", "A")]
    [InlineData("1 3", 1, 25001, "B", "A", "A")]
    [InlineData("0.2 0.3 0.5", 2, 40000, "BC", "BC", "BC")]
    [InlineData("0.2 0.3 0.5", 2, 15000, "AB", "AB", "AB")]
    [InlineData("3 1 1", 2, 20000, "BC", "BC", "BC")]
    [InlineData("1 1 1", 3, 100000, "ACB", "ABC", "ABC")]
    [InlineData("20 10", 1, 50000, "A", "B", "B")]
    [InlineData("0.5 0.2 0.3", 2, 60000, "AB", "AB", "AB")]
    public void Weighted_choice(string weights, int count, int draw, string current, string second, string first)
    {
        // A choice takes the chosen items out, so a fresh selector and script are built for each
        // of the three methods.
        string Select(Func<WeightedSelector<char>, List<char>> select)
        {
            var random = new ScriptedRandom(draw);
            var selector = new WeightedSelector<char>(random);
            foreach (var (weight, i) in weights.Split(' ').Select((weight, i) => (weight, i)))
            {
                selector.Add((char)('A' + i), decimal.Parse(weight, System.Globalization.CultureInfo.InvariantCulture));
            }

            // An item of weight 0 is neither chosen nor counted, as the check of Count below
            // shows.
            selector.Add('-', 0);
            var chosen = select(selector);
            // One draw serves the whole choice, however many items are taken. The upper bound is
            // exclusive, so 100000 is the highest draw.
            Assert.Equal(["1..100001"], random.Drawn);
            Assert.Equal(weights.Split(' ').Length - count, selector.Count);
            return string.Concat(chosen);
        }

        // Current shares are relative to the sum: A has 1 of 4, so 25000 is its last draw. The
        // lighter items come first: for 0.5 0.2 0.3 a draw of 60000 passes B and C, takes A and
        // goes round to B. The older methods differ here only in rows whose weights do not add up
        // to 1.
        Assert.Equal(current, Select(selector => selector.Select(count)));
        Assert.Equal(second, Select(selector => selector.SelectV2(count)));
        Assert.Equal(first, Select(selector => selector.SelectV1(count)));
    }

    [Fact]
    public void Nothing_is_drawn_for_a_choice_that_cannot_be_made()
    {
        var selector = new WeightedSelector<int>(new ScriptedRandom());

        // The count is checked before the list, so 0 is an invalid count even while the selector
        // is empty. The script has no draws, so none of these calls may ask for one.
        Assert.Throws<InvalidCountException>(() => selector.Select(0));
        Assert.Throws<ListEmptyException>(() => selector.Select(1));
        selector.Add(1, 1);
        Assert.Throws<InvalidCountException>(() => selector.Select(2));
    }

    [Fact]
    public void Of_equal_priorities_the_earlier_one_comes_first()
    {
        var queue = new TurnQueue<string>();
        queue.Enqueue("a", 2);
        queue.Enqueue("b", 1);
        queue.Enqueue("c", 1);
        // All three now share priority 1, and a keeps its place as the first one added, despite
        // the update.
        queue.UpdatePriority("a", 1);

        Assert.True(queue.TryDequeue(out var first));
        Assert.Equal("a", first);
        // The queue holds b and c at 0.6 when a joins again with the same priority, so a now
        // stands behind c.
        queue.Multiply(_ => 0.6m);
        queue.Enqueue("a", 0.6m);
        queue.TryRemove("b");

        Assert.True(queue.TryDequeue(out first) && queue.TryDequeue(out var second) && (first, second) == ("c", "a"));
        Assert.False(queue.TryDequeue(out _));
    }

    /// <summary>The default attack and skills 100001, 100002 with these chances; the draws; the skill that is chosen.</summary>
    [Theory]
    [InlineData("", "", 100000)]
    [InlineData("30", "30", 100000)]
    [InlineData("30", "29 1", 100001)]
    [InlineData("60 50", "45454", 100002)]
    [InlineData("60 50", "45455", 100001)]
    public void Skills_by_their_chances(string chances, string draws, int skillId)
    {
        // With chances 60 and 50 the sum passes 100 and no draw is spent on whether a skill is
        // used at all. With 30 there is one, and only a draw below 30 leads to a second that picks
        // the skill.
        var random = new ScriptedRandom([.. draws.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]);
        var skills = new Skills { SkillFactory.GetV1(Rows.Skill[100000], 0, 100) };
        foreach (var (chance, i) in chances.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select((chance, i) => (int.Parse(chance), i)))
        {
            skills.Add(SkillFactory.GetV1(Rows.Skill[100001 + i], 0, chance));
        }

        // Of 110 in total the skill of 50 has 45454.5 hundred-thousandths and comes first as the
        // lighter one, so 45454 is its last draw.
        Assert.Equal(skillId, skills.Select(random).SkillRow.Id);
        Assert.Equal(0, random.Left);
    }

    [Fact]
    public void A_skill_rests_for_as_many_turns_as_its_cooldown()
    {
        var skills = new Skills { SkillFactory.GetV1(Rows.Skill[100001], 0, 100) };
        int TurnsOfRest(int cooldown, System.Action reduce)
        {
            skills.SetCooldown(100001, cooldown);
            for (var turns = 0; ; turns++)
            {
                // The reduction comes before the look at the skills, so the result counts the
                // turns on which the skill was still resting.
                reduce();
                if (skills.GetSelectableSkills().Any())
                {
                    return turns;
                }
            }
        }

        Assert.Equal((0, 2), (TurnsOfRest(0, skills.ReduceCooldown), TurnsOfRest(2, skills.ReduceCooldown)));
        // The older reduction frees the skill one turn earlier: a cooldown of 2 costs only 1 turn.
        Assert.Equal((0, 1), (TurnsOfRest(0, skills.ReduceCooldownV1), TurnsOfRest(2, skills.ReduceCooldownV1)));
        // No skill has the id 1, and setting a cooldown for it is an error.
        Assert.Throws<Exception>(() => skills.SetCooldown(1, 0));
    }
}
