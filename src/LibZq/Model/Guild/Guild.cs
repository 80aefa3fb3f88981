/*
 * Represents a guild by its address, its master and its validator, and claims the rewards the
 * guild earns as a delegator. Encoded writes a type name and version followed by the master and
 * validator, and the loading constructor reads them back. The guild's own address and the
 * repository are not saved, so whoever loads it must supply both.
 */
namespace Velmora.Model.Guild;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Delegation;
using Velmora.TypedAddress;

/// <summary>Agents who stake together behind one validator.</summary>
public sealed class Guild : ITagvexable, IEquatable<Guild>
{
    public const string StateTypeName = "guild";
    public const int StateVersion = 2;

    public Guild(GuildAddress address, AgentAddress guildMasterAddress, Address validatorAddress, GuildRepository repository)
    {
        Address = address;
        GuildMasterAddress = guildMasterAddress;
        ValidatorAddress = validatorAddress;
        Repository = repository;
    }

    public Guild(GuildAddress address, IValue serialized, GuildRepository repository)
    {
        var fields = (List)serialized;
        // Positions 0 and 1 hold the type name and version, so the guild's own fields start at 2.
        // Version 1 data is refused.
        if (StateHeader.Read(fields, StateTypeName, StateVersion) == 1)
        {
            throw new FailedLoadStateException("Does not support version 1.");
        }

        Address = address;
        GuildMasterAddress = new(fields[2]);
        ValidatorAddress = new(fields[3]);
        Repository = repository;
    }

    public GuildAddress Address { get; }

    public AgentAddress GuildMasterAddress { get; }

    public Address ValidatorAddress { get; }

    public GuildRepository Repository { get; }

    public IValue Encoded => new List(
        new Text(StateTypeName), new Integer(StateVersion), GuildMasterAddress.Encoded, ValidatorAddress.Encoded);

    /// <summary>Claims what the guild itself has earned on both sides.</summary>
    public void ClaimReward(Address validatorAddress, long height)
    {
        Repository.GetDelegator(Address).ClaimReward(Repository.GetDelegatee(validatorAddress), height);
        Repository.OnValidatorSide(validators =>
            validators.GetDelegator(Address).ClaimReward(validators.GetDelegatee(validatorAddress), height));
    }

    /// <summary>
    /// The repository is left out: the same guild loaded through two repositories is equal.
    /// </summary>
    public bool Equals(Guild? other) => ReferenceEquals(this, other) || (other is not null
        && Address == other.Address
        && GuildMasterAddress == other.GuildMasterAddress
        && ValidatorAddress == other.ValidatorAddress);

    public override bool Equals(object? obj) => Equals(obj as Guild);

    public override int GetHashCode() => (Address, GuildMasterAddress, ValidatorAddress).GetHashCode();
}
