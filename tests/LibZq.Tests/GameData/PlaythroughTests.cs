namespace Velmora.Tests.GameData;

using Velmora.GameData;
using Velmora.GameData.Play;
using Velmora.Model.Item;
using Velmora.Model.Skill;

/// <summary>
/// How the first world feels, with real battles on the shipped tables. The middle one of nine players counts: any change of any number
/// gives each of them other dice.
/// </summary>
public class PlaythroughTests
{
    private static readonly GameTables Tables = new(GameDataFolder.Find());

    [Fact]
    public void Who_never_crafts_first_loses_between_stage_10_and_15() => Assert.InRange(
        Middle(crafts: false, player =>
        {
            while (player.FirstLostStage is null)
            {
                player.Step();
            }

            return player.FirstLostStage.Value;
        }),
        10, 15);

    [Fact]
    public void Who_crafts_clears_the_first_world_after_about_two_weeks() => Assert.InRange(
        Middle(crafts: true, player => player.PlayUntil(stage: 50, lastDay: 25) ? player.Day : int.MaxValue),
        12, 18);

    /// <summary>Fights take the skills of a piece in the order in which it holds them.</summary>
    [Fact]
    public void Crafted_pieces_hold_their_skills_as_the_workshop_makes_them()
    {
        Equipment[] made = [.. Enumerable.Range(1, 27).AsParallel().SelectMany(seed =>
        {
            Playthrough player = new(Tables, seed, crafts: true);
            player.PlayUntil(stage: 15, lastDay: 10);
            return player.Avatar.Inventory.Equipments;
        })];
        Assert.Contains(made, piece => piece.Skills.Exists(skill => skill is BuffSkill));
        Assert.All(made, piece => Assert.Empty(piece.BuffSkills));
    }

    private static int Middle(bool crafts, Func<Playthrough, int> play) =>
        Enumerable.Range(1, 9).AsParallel().Select(seed => play(new(Tables, seed, crafts))).Order().ElementAt(4);
}
