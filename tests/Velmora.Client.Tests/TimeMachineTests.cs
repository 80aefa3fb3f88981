/*
 * Runs a timeline on the test host and checks that a conditional jump loops it, and that a pause
 * then holds it until its speed is set.
 */
namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.Game;

public class TimeMachineTests
{
    [Fact]
    public void A_scene_repeats_a_part_while_something_takes_its_time_and_then_waits_once()
    {
        using var game = new TestGame();
        var isWorking = true;
        var rounds = 0;
        TimelinePlayer player = new();
        Scene.Place(new("player", player));
        // Both markers share a name: a jump from 1 to 0.25 fires the signal at 0.5 again after
        // 0.75 seconds, about six times in 5 seconds, while a jump to 0.75 would leave one round.
        player.Play(new(
            3,
            new TimeMachineTrack(
                "flow",
                new(0.25f, 0, TimeMachineAction.Marker) { Marker = "again" },
                new(0.75f, 0, TimeMachineAction.Marker) { Marker = "again" },
                new(1, 0.01f, TimeMachineAction.JumpToMarker) { Marker = "again", Condition = () => isWorking },
                new(2, 0.2f, TimeMachineAction.Pause)),
            new SignalTrack("rounds", (0.5f, () => rounds++))));
        game.Host.Advance(5);
        Assert.InRange(rounds, 5, 7);

        isWorking = false;
        game.Host.Advance(3);
        // A paused player still counts as playing; just its speed is 0. From 2, the second left of
        // the 3 fits into the last advance.
        Assert.Equal((true, 0f), (player.IsPlaying, player.Speed));
        player.Speed = 1;
        game.Host.Advance(2);
        Assert.False(player.IsPlaying);
    }
}
