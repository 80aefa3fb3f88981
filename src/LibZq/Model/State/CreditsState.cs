/*
 * Keeps a list of names at one fixed address and stores it under "Names" beside the fields of the
 * base, with the names in the order in which they were given.
 */
namespace Velmora.Model.State;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Who made the world.</summary>
public class CreditsState : State
{
    public static readonly Address ChainAddress = Addresses.Credits;

    public CreditsState(IEnumerable<string> names) : base(ChainAddress) => Names = [.. names];

    public CreditsState(Dictionary serialized) : base(serialized) =>
        Names = [.. serialized["Names"].ToEnumerable(StateExtensions.ToDotnetString)];

    public ImmutableList<string> Names { get; }

    public override IValue Serialize() => SerializeBase().Add("Names", new List(Names));
}
