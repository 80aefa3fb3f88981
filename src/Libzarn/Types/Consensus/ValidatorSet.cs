namespace Libzarn.Types.Consensus;

using Tagvex;
using Tagvex.Types;

public class ValidatorSet(IValue encoded) : ITagvexable
{
    public ValidatorSet()
        : this(List.Empty)
    {
    }

    public IValue Encoded => encoded;
}
