namespace Velmora.Model.State;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Who produced the blocks of the early chain.</summary>
public class AuthorizedMinersState : State
{
    public static readonly Address ChainAddress = Addresses.AuthorizedMiners;

    public AuthorizedMinersState(IEnumerable<Address> miners, long interval, long validUntil) : base(ChainAddress) =>
        (Miners, Interval, ValidUntil) = ([.. miners], interval, validUntil);

    public AuthorizedMinersState(Dictionary serialized) : base(serialized)
    {
        Miners = [.. serialized["Miners"].ToEnumerable(StateExtensions.ToAddress)];
        Interval = serialized["Interval"].ToLong();
        ValidUntil = serialized["ValidUntil"].ToLong();
    }

    public ImmutableSortedSet<Address> Miners { get; set; }

    public long Interval { get; set; }

    public long ValidUntil { get; set; }

    public override IValue Serialize() => SerializeBase()
        .Add("Miners", new List(Miners.Select(miner => miner.Serialize())))
        .Add("Interval", Interval.Serialize())
        .Add("ValidUntil", ValidUntil.Serialize());
}
