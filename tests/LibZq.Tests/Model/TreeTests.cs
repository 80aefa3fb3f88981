/*
 * Checks the notation in which the other tests write their expected trees, including commas,
 * comments, escapes and byte keys.
 */
namespace Velmora.Tests.Model;

using Tagvex.Types;

public class TreeTests
{
    [Fact]
    public void Notation_reads_every_kind()
    {
        var expected = new List(
            new Integer(-2),
            new Text("a \"b\""),
            new Binary([10, 11]),
            Null.Value,
            new Tagvex.Types.Boolean(true),
            Dictionary.Empty.Add("k", List.Empty).Add(new byte[] { 1 }, 3));

        var tree = Tree.Of("""[-2 "a \"b\"", 0x0a0b null true { "k": [] 0x01: 3 }] // the end""");

        Assert.Equal(expected, tree);
        // Trees.Equal compares the output of Show, so Show has to survive a round trip.
        Assert.Equal(expected, Tree.Of(Tree.Show(tree)));
        Assert.Throws<FormatException>(() => Tree.Of("[1] 2"));
    }
}
