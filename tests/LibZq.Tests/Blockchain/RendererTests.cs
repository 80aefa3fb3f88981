/*
 * Feeds plain values of actions into an ActionRenderer and checks what its subscribers receive.
 * RenderAction and RenderActionError turn the plain value back into an action and publish an
 * evaluation, which EveryRender filters by class and ActionRenderSubject passes on whole. Context
 * supplies the same signer, block index 5 and seed 6 to each test.
 */
namespace Velmora.Tests.Blockchain;

using Libzarn.Action;
using Libzarn.Crypto;
using R3;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Renderers;

public class RendererTests
{
    private static readonly Address Signer = new("1234567890123456789012345678901234567890");

    [Fact]
    public void Watchers_get_the_actions_of_their_class()
    {
        var renderer = new ActionRenderer();
        var seen = new List<string>();
        using var all = renderer.EveryRender<ActionBase>().Subscribe(evaluation => seen.Add($"any {evaluation.Exception?.Message}"));
        using var made = renderer.EveryRender<MakeGuild>()
            .Subscribe(evaluation => seen.Add($"made at {evaluation.Action.ValidatorAddress}"));
        using var rewards = renderer.EveryRender<RewardGold>().Subscribe(_ => seen.Add("reward"));

        renderer.RenderAction(new MakeGuild(Signer).PlainValue, Context(isPolicyAction: false), default);
        // With the policy flag set, the same plain value is not delivered as MakeGuild: the
        // watcher of RewardGold gets it instead, as the fourth entry of the expected list shows.
        renderer.RenderAction(new MakeGuild(Signer).PlainValue, Context(isPolicyAction: true), default);
        renderer.RenderActionError(new QuitGuild().PlainValue, Context(isPolicyAction: false), new InvalidClaimException("late"));

        // Watchers are called in the order in which they subscribed, so "any" precedes the more
        // specific entry. Its trailing space is the missing message of an action that succeeded.
        Assert.Equal(["any ", $"made at {Signer}", "any ", "reward", "any late"], seen);
    }

    [Fact]
    public void A_failed_action_leaves_the_state_as_it_was()
    {
        var renderer = new ActionRenderer();
        ActionEvaluation<ActionBase> seen = default;
        using var all = renderer.ActionRenderSubject.Subscribe(evaluation => seen = evaluation);

        renderer.RenderActionError(new QuitGuild().PlainValue, Context(isPolicyAction: false), new InvalidClaimException());

        Assert.Equal((seen.PreviousState, Signer, 5L, 6), (seen.OutputState, seen.Signer, seen.BlockIndex, seen.RandomSeed));
        // An evaluation that was given no action still converts, with RewardGold in its place.
        Assert.IsType<RewardGold>(new QMActionEvaluation().ToActionEvaluation().Action);
    }

    [Fact]
    public void One_watcher_that_fails_silences_nobody()
    {
        var renderer = new ActionRenderer();
        var seen = 0;
        // R3 hands an exception thrown by a watcher to that watcher's own error callback, which
        // ignores it here. The broken watcher subscribes first, so that its failure comes before
        // the other's turn, and the second render shows that the subscription outlives it.
        using var broken = renderer.EveryRender<QuitGuild>()
            .Subscribe(_ => throw new InvalidOperationException("broken watcher"), _ => { }, _ => { });
        using var whole = renderer.EveryRender<QuitGuild>().Subscribe(_ => seen++);

        renderer.RenderAction(new QuitGuild().PlainValue, Context(isPolicyAction: false), default);
        renderer.RenderAction(new QuitGuild().PlainValue, Context(isPolicyAction: false), default);

        Assert.Equal(2, seen);
    }

    private static CommittedActionContext Context(bool isPolicyAction) =>
        new(Signer, null, Signer, 5, 0, new(new byte[32]), 6, isPolicyAction);
}
