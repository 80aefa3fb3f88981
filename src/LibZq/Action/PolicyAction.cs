namespace Velmora.Action;

using Tagvex.Types;

/// <summary>Run by the rules of a network around blocks and transactions; nobody sends it, so it carries nothing.</summary>
public abstract class PolicyAction : ActionBase
{
    public override IValue PlainValue => Null.Value;

    public sealed override void LoadPlainValue(IValue plainValue)
    {
    }
}
