/*
 * Mints new coupons into the wallet of one recipient, as many for each reward set as Rewards says.
 * Execute checks the permission, loads the wallet, adds coupons with freshly drawn ids to it, and
 * stores it once at the end. Saving the action and running it both go through Ordered, because a
 * dictionary promises no order and the order decides which coupon gets which id.
 */
namespace Velmora.Action.Coupons;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Coupons;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>The operator puts vouchers into somebody's wallet.</summary>
[ActionType("issue_coupons")]
public sealed class IssueCoupons : GameAction
{
    private static readonly RewardSet.Comparer Order = new();

    public IssueCoupons()
    {
    }

    public IssueCoupons(IImmutableDictionary<RewardSet, uint> rewards, Address recipient) => (Rewards, Recipient) = (rewards, recipient);

    /// <summary>How many vouchers for each set.</summary>
    public IImmutableDictionary<RewardSet, uint> Rewards { get; private set; } = ImmutableDictionary<RewardSet, uint>.Empty;

    public Address Recipient { get; private set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("recipient", Recipient.Serialize()),
        ("rewards", new List(Ordered.Select(entry =>
            Dictionary.Empty.Add("rewardSet", entry.Key.Serialize()).Add("quantity", (Integer)entry.Value)))));

    /// <summary>
    /// Sorts by reward set, so equal Rewards give the same serialized list and the same sequence of
    /// draws.
    /// </summary>
    private IEnumerable<KeyValuePair<RewardSet, uint>> Ordered => Rewards.OrderBy(entry => entry.Key, Order);

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Recipient = plainValue["recipient"].ToAddress();
        // Entries that are not dictionaries are skipped, and equal reward sets with different
        // quantities make the load throw.
        Rewards = ((List)plainValue["rewards"]).OfType<Dictionary>().ToImmutableDictionary(
            entry => new RewardSet((Dictionary)entry["rewardSet"]), entry => (uint)(Integer)entry["quantity"]);
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        CheckPermission(context);
        var world = context.PreviousState;
        var wallet = world.GetCouponWallet(Recipient);
        var random = context.GetRandom();
        foreach (var (rewards, quantity) in Ordered)
        {
            // A quantity of zero adds no coupon and draws nothing.
            for (var i = 0u; i < quantity; i++)
            {
                // The id comes from the random source of the context, so a replay of the block
                // reproduces it, which Guid.NewGuid would not. It serves both as the key in the
                // wallet and as the coupon's own id.
                var id = new byte[16];
                random.NextBytes(id);
                wallet = wallet.Add(new(id), new Coupon(new(id), rewards));
            }
        }

        return world.SetCouponWallet(Recipient, wallet);
    }
}
