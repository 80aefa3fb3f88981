namespace Libzarn.Tests.Blockchain;

using Libzarn.Blockchain.Renderers;
using Libzarn.Blockchain.Renderers.Debug;

public class RendererTests
{
    [Fact]
    public void Renderers_hear_of_every_action_in_turn()
    {
        var heard = new List<string>();
        AnonymousActionRenderer Renderer(string name) => new()
        {
            BlockRenderer = (old, tip) => heard.Add($"{name}: {old.Index} to {tip.Index}"),
            ActionRenderer = (_, _, _) => heard.Add($"{name}: action"),
            ActionErrorRenderer = (_, _, error) => heard.Add($"{name}: {error.InnerException?.Message}"),
            BlockEndRenderer = (_, _) => heard.Add($"{name}: end"),
        };
        using var chain = new TestChain(renderers: [Renderer("a"), new AnonymousRenderer(), Renderer("b")]);
        chain.Act(Sample.Key2);
        chain.Act(Sample.Key2, "fail");

        chain.Append();

        Assert.Equal(
            ["a: 0 to 1", "b: 0 to 1", "a: action", "b: action", "a: as it should", "b: as it should", "a: end", "b: end"], heard);
    }

    [Fact]
    public void Calls_out_of_order_are_reported_with_what_came_before()
    {
        using var chain = new TestChain();
        var genesis = chain.Chain.Genesis;
        var first = chain.Append();
        var error = default(InvalidRenderException);
        var renderer = new ValidatingActionRenderer(e => error = e);
        renderer.RenderBlock(genesis, first);

        Assert.Throws<InvalidRenderException>(() => renderer.RenderBlock(genesis, first));
        Assert.Equal(2, error?.Records.Count);
        Assert.StartsWith("Expected RenderBlockEnd or RenderAction or RenderActionError\n1. #0 ", error?.Message, StringComparison.Ordinal);
        Assert.EndsWith("\n(2 records.)", error?.Message, StringComparison.Ordinal);
        Assert.Contains(nameof(Calls_out_of_order_are_reported_with_what_came_before), error?.Message, StringComparison.Ordinal);

        renderer.ResetRecords();
        renderer.RenderBlock(genesis, first);
        Assert.Throws<InvalidRenderException>(() => renderer.RenderBlockEnd(first, first));
        Assert.Equal("lost\n1.\n\n(1 record.)", new InvalidRenderException("lost", [new Bare()]).Message);
    }

    private sealed class Bare() : RenderRecord(1, string.Empty);
}
