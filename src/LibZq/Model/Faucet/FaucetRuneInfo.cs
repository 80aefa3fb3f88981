namespace Velmora.Model.Faucet;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Runes that a developer gives away on a test network.</summary>
public record FaucetRuneInfo(int RuneId, int Amount)
{
    public FaucetRuneInfo(List serialized) : this(serialized[0].ToInteger(), serialized[1].ToInteger())
    {
    }

    public IValue Serialize() => new List(RuneId.Serialize(), Amount.Serialize());
}
