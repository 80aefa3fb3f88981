namespace Velmora.Tests.Model;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Compares what is written with a tree that was written by hand.</summary>
internal static class Trees
{
    public static void Equal(string expected, IValue actual) => Assert.Equal(Tree.Show(Tree.Of(expected)), Tree.Show(actual));

    public static void Writes(string expected, IState record) => Equal(expected, record.Serialize());
}
