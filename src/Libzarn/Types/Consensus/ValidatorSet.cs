namespace Libzarn.Types.Consensus;

using System.Collections.Immutable;
using Tagvex;
using Tagvex.Types;

public class ValidatorSet(IValue encoded) : ITagvexable
{
    public ValidatorSet()
        : this(List.Empty)
    {
    }

    public IImmutableList<Validator> Validators => throw new NotImplementedException();

    public IValue Encoded => encoded;

    public ValidatorSet Update(Validator validator) => throw new NotImplementedException();
}
