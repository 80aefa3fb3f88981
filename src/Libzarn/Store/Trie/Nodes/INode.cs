namespace Libzarn.Store.Trie.Nodes;

using Tagvex.Types;

public interface INode
{
    IValue ToTagvex();
}
