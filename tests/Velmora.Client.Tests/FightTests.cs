namespace Velmora.Client.Tests;

using System.Collections;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Tests.Battle;
using Velmora.UI;
using Co = System.Collections.Generic.IEnumerator<Velmora.Engine.Wait?>;

public sealed class FightTests
{
    /// <summary>Life as the log has it, one outcome, nobody who was waited for in vain.</summary>
    [Theory]
    [InlineData(4)] // a cure and a blow at the same time
    [InlineData(7)]
    [InlineData(19)]
    public void What_is_shown_ends_as_the_log_does(int seed)
    {
        var fight = ShippedFights.Stage(seed, logEvent: true);
        using var game = new TestGame();
        game.ChooseHero();
        var stage = Stage.instance;
        BattleRenderer.Instance.OnPrepareStage += log =>
        {
            BattleRenderer.Instance.Take(log);
            stage.StartRoutine(BattleRenderer.Instance.LoadStageResources(log));
        };
        BattleRenderer.Instance.PrepareStage(fight.Log);
        game.Host.Until(() => stage.Actors.Any(), realTime: true);
        Dictionary<Guid, (long Shown, long Real)> lives = [];
        game.Host.Until(
            () =>
            {
                foreach (var actor in stage.Actors)
                {
                    lives[actor.Model.Id] = (actor.CurrentHp, Math.Max(0, actor.Model.CurrentHP));
                }

                return !stage.IsPlaying;
            },
            limit: 300);
        Assert.All(lives.Values, life => Assert.Equal(life.Real, life.Shown));
        Assert.DoesNotContain(game.Host.Notes, note => note.Contains("Timeout") || note.Contains("in vain"));
    }

    [Fact]
    public void A_battle_goes_on_after_a_step_that_fails_and_tells_its_end_once()
    {
        using var host = TestHost.Start();
        host.ExpectError("no such");
        var stage = Scene.Place(new("Stage", new Spot())).Get<Spot>()!;
        List<string> seen = [];
        Replay replay = new(stage);
        Task Say(string word)
        {
            seen.Add(word);
            return Task.CompletedTask;
        }

        IEnumerator Event(string name)
        {
            yield return Part();
            IEnumerator Part()
            {
                yield return Wait.Seconds(0.5);
                seen.Add(name);
                if (name == "b")
                {
                    throw new InvalidOperationException("no such figure");
                }
            }
        }

        Assert.True(replay.Play([Event("a"), Event("b"), Event("c")], () => Say("end")));
        Assert.False(replay.Play([], () => Say("refused")));
        host.Advance(3);
        Assert.Equal(["refused", "a", "b", "c", "end"], seen);
        Assert.False(replay.IsPlaying);

        seen.Clear();
        replay.Play([Event("a"), Event("c")], () => Say("end"));
        host.Advance(0.1);
        replay.Cut();
        host.Advance(3);
        Assert.Equal(["end"], seen);
    }

    [Fact]
    public void One_action_at_a_time_and_none_for_ever()
    {
        using var host = TestHost.Start();
        var figure = Scene.Place(new("Fighter", new Spot())).Get<Spot>()!;
        List<int> begun = [];
        Co Act(int n)
        {
            begun.Add(n);
            yield return Wait.Seconds(n == 1 ? 100 : 1);
        }

        ActionQueue<int> queue = new(figure, Act);
        queue.Add(1);
        queue.Add(2);
        for (var i = 0; i < 20 * 30; i++)
        {
            queue.Next();
            host.Step();
        }

        Assert.Equal([1, 2], begun);
        Assert.False(queue.HasAction);
        Assert.Contains(host.Notes, note => note.Contains("ActionTimer Timeout. Fighter"));
    }

    private sealed class Spot : Component;
}
