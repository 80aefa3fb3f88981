namespace Velmora.Model.State;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Who made the world.</summary>
public class CreditsState : State
{
    public static readonly Address Address = Addresses.Credits;

    public CreditsState(IEnumerable<string> names) : base(Address) => Names = [.. names];

    public CreditsState(Dictionary serialized) : base(serialized) =>
        Names = [.. serialized["Names"].ToEnumerable(StateExtensions.ToDotnetString)];

    public ImmutableList<string> Names { get; }

    public override IValue Serialize() => SerializeBase().Add("Names", new List(Names));
}
