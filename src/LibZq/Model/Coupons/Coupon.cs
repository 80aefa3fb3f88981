/*
 * Stores a voucher as an id plus a set of rewards, and converts it to and from a serialized
 * dictionary. Each constructor ends up with a RewardSet, which holds the quantities and supplies
 * equality, hashing and order by item id. Enumerating a coupon walks the rewards as tuples through
 * Ordered, so the sequence does not depend on how the set was built.
 */
namespace Velmora.Model.Coupons;

using System.Collections;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>A voucher for a set of items.</summary>
public readonly struct Coupon : IState, IEquatable<Coupon>, IOrderedEnumerable<(int ItemId, uint Quantity)>
{
    public Coupon(Guid id, RewardSet rewards) => (Id, Rewards) = (id, rewards);

    public Coupon(Guid id, params IEnumerable<(int ItemId, uint Quantity)> rewards) : this(id, new RewardSet(rewards))
    {
    }

    public Coupon(IValue serialized)
    {
        // Null also fails this pattern, so it ends in the ArgumentException; the null-conditional
        // call below lets the message be built in that case.
        if (serialized is not Dictionary dictionary)
        {
            throw new ArgumentException($"Expected {nameof(Dictionary)} but {serialized?.Excerpt()} was given.", nameof(serialized));
        }

        // These two keys must match the ones written by Serialize, or stored coupons can no longer
        // be read.
        Id = dictionary["id"].ToGuid();
        Rewards = new RewardSet((Dictionary)dictionary["rewards"]);
    }

    public Guid Id { get; }

    public RewardSet Rewards { get; }

    private IEnumerable<(int ItemId, uint Quantity)> Ordered => Rewards.Ordered.Select(reward => (reward.Key, reward.Value));

    public static bool operator ==(Coupon left, Coupon right) => left.Equals(right);

    public static bool operator !=(Coupon left, Coupon right) => !left.Equals(right);

    public IValue Serialize() => Dictionary.Empty.Add("id", Id.Serialize()).Add("rewards", Rewards.Serialize());

    /// <summary>
    /// Two coupons with the same rewards but different ids are not equal.
    /// </summary>
    public bool Equals(Coupon other) => Id == other.Id && Rewards.Equals(other.Rewards);

    public override bool Equals(object? obj) => obj is Coupon other && Equals(other);

    public override int GetHashCode() => unchecked(Id.GetHashCode() * 397) ^ Rewards.GetHashCode();

    public IEnumerator<(int ItemId, uint Quantity)> GetEnumerator() => Ordered.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public IOrderedEnumerable<(int ItemId, uint Quantity)> CreateOrderedEnumerable<TKey>(
        Func<(int ItemId, uint Quantity), TKey> keySelector,
        IComparer<TKey>? comparer,
        bool descending)
    {
        var pairs = Rewards.Select(reward => (ItemId: reward.Key, Quantity: reward.Value));
        return descending ? pairs.OrderByDescending(keySelector, comparer) : pairs.OrderBy(keySelector, comparer);
    }
}
