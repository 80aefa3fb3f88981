namespace Velmora.Model.State;

using Tagvex;
using Tagvex.Types;

/// <summary>The combat power of a character in one kind of battle.</summary>
public class CpState(long cp) : ITagvexable, IState
{
    public CpState(IValue encoded)
        : this(encoded is List list
            ? list[0].ToLong()
            : throw new ArgumentException($"Invalid encoded value: {encoded?.Excerpt()}", nameof(encoded)))
    {
    }

    public long Cp { get; } = cp;

    public IValue Encoded => new List(Cp.Serialize());

    public IValue Serialize() => Encoded;
}
