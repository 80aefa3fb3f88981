namespace Tagvex;

using Tagvex.Types;

/// <summary>An object with a form as a value.</summary>
public interface ITagvexable
{
    IValue Encoded { get; }
}
