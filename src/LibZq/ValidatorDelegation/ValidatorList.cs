namespace Velmora.ValidatorDelegation;

using System.Collections.Immutable;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;
using Tagvex;
using Tagvex.Types;

/// <summary>Everybody who has power and is not in jail, the strongest first.</summary>
public sealed class ValidatorList(ImmutableList<Validator> validators) : ITagvexable
{
    public const int MaxActiveSetSize = 100;

    private static readonly IComparer<Validator> ReversedComparer =
        Comparer<Validator>.Create((x, y) => new ValidatorComparer().Compare(y, x));

    public ValidatorList()
        : this([])
    {
    }

    public ValidatorList(IValue serialized)
        : this([.. ((List)serialized).Select(validator => new Validator(validator))])
    {
    }

    public static Address Address { get; } = new("0000000000000000000000000000000000000001");

    public ImmutableList<Validator> Validators => validators;

    public IValue Encoded => new List(Validators.Select(validator => validator.Encoded));

    /// <summary>Those who make blocks.</summary>
    public List<Validator> ActiveSet() => [.. Validators.Take(MaxActiveSetSize)];

    public List<Validator> InActiveSet() => [.. Validators.Skip(MaxActiveSetSize)];

    /// <summary>Does not look for another entry of the same key.</summary>
    public ValidatorList AddValidator(Validator validator)
    {
        var index = Validators.BinarySearch(validator, ReversedComparer);
        return new(Validators.Insert(index < 0 ? ~index : index, validator));
    }

    public ValidatorList RemoveValidator(PublicKey publicKey) =>
        new(Validators.RemoveAll(validator => validator.PublicKey.Equals(publicKey)));

    public ValidatorList SetValidator(Validator validator) => RemoveValidator(validator.PublicKey).AddValidator(validator);
}

/// <summary>By power, then by address.</summary>
public sealed class ValidatorComparer : IComparer<Validator>
{
    public int Compare(Validator? x, Validator? y)
    {
        if (ReferenceEquals(x, y))
        {
            return 0;
        }

        if (x is null || y is null)
        {
            return x is null ? -1 : 1;
        }

        var byPower = x.Power.CompareTo(y.Power);
        return byPower != 0 ? byPower : x.OperatorAddress.CompareTo(y.OperatorAddress);
    }
}
