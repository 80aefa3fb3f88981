/*
 * Runs coupon, promotion-code and collection actions against small in-memory worlds and checks
 * both the new state and the refusals. The tests start from the shared world Born, and each Run
 * hands back another world, so one test can branch from an earlier state and compare it with a
 * later one. Success is read from wallets, balances and item counts, refusal from the text that
 * RefusalOf returns. Some misuse is expected to be ignored instead, which shows as the very same
 * world instance coming back.
 */
namespace Velmora.Tests.Action.Account;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.Coupons;
using Velmora.Model.Collection;
using Velmora.Model.Coupons;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Coupons, promotion codes and collections.</summary>
public class VoucherTests
{
    private static readonly Address Operator = GameWorld.Player(9);
    private static readonly Address Signer = GameWorld.Player(1);
    private static readonly Address Avatar = GameWorld.Avatar(1);
    /// <summary>
    /// The admin state names Operator and block 100. That is why issuing works for Operator, is
    /// refused for Signer, and is refused as expired at block 101.
    /// </summary>
    private static readonly IWorld Born = GameWorld.New().WithAvatar(1).WithAvatar(2)
        .SetLegacyState(Addresses.Admin, new AdminState(Operator, 100).Serialize());

    [Fact]
    public void Coupons_are_issued_passed_on_and_redeemed()
    {
        var swords = new RewardSet((10110000, 2u), (303101, 3u));
        var none = new RewardSet((303101, 1u));
        // The numbers are how many coupons to issue per reward set: two for swords and zero for
        // none. The zero entry must yield no coupon, so the wallet holds 2 ids in all.
        var rewards = ImmutableDictionary<RewardSet, uint>.Empty.Add(swords, 2).Add(none, 0);
        var issue = new IssueCoupons(rewards, Signer);

        var issued = Born.Run(issue, Operator);
        // Sorting fixes which coupon is ids[0], the one passed on, and which is ids[1], the one
        // redeemed.
        var ids = issued.GetCouponWallet(Signer).Keys.Order().ToArray();
        var moved = issued.Run(new TransferCoupons(To(GameWorld.Player(2), ids[0])), Signer);
        var redeemed = moved.Run(new RedeemCoupon(ids[1], Avatar), Signer);

        Assert.Equal(2, ids.Length);
        Assert.Equal([ids[0]], moved.GetCouponWallet(GameWorld.Player(2)).Keys);
        Assert.Empty(redeemed.GetCouponWallet(Signer));
        Assert.Equal(Born.CountOf(Avatar, 10110000) + 2, redeemed.CountOf(Avatar, 10110000));
        Assert.Equal(Born.CountOf(Avatar, 303101) + 3, redeemed.CountOf(Avatar, 303101));
        // Redeeming a spent coupon, or redeeming for Avatar(2) as Signer, is not refused: the
        // action returns its input world untouched. Hence Same, which compares references, and not
        // a check on refusal text.
        Assert.Same(redeemed, redeemed.Run(new RedeemCoupon(ids[1], Avatar), Signer));
        Assert.Same(moved, moved.Run(new RedeemCoupon(ids[1], GameWorld.Avatar(2)), Signer));
        // Signer gave ids[0] away in moved, so passing it on a second time fails.
        Assert.StartsWith(
            nameof(FailedLoadStateException), moved.RefusalOf(new TransferCoupons(To(Operator, ids[0])), Signer), StringComparison.Ordinal);
        Assert.StartsWith(nameof(PermissionDeniedException), Born.RefusalOf(issue, Signer), StringComparison.Ordinal);
        Assert.StartsWith(nameof(PolicyExpiredException), Born.RefusalOf(issue, Operator, 101), StringComparison.Ordinal);
    }

    [Fact]
    public void A_code_is_good_for_one_character()
    {
        var key = new PrivateKey();
        var other = new PrivateKey();
        var world = Born.Mint(Addresses.GoldCurrency, GameWorld.Gold * 500).SetLegacyState(
            Addresses.RedeemCode,
            new RedeemCodeState(new Dictionary<PublicKey, RedeemCodeState.Reward> { [key.PublicKey] = new(3), [other.PublicKey] = new(1) })
                .Serialize());
        // A code is the hex of a private key, while the state lists public keys. A code is
        // therefore good only if the key derived from it is listed, and a fresh random key is
        // refused further down.
        var code = ByteUtil.Hex(key.ByteArray);

        var used = world.Run(new RedeemCode(code, Avatar), Signer);

        Assert.Equal(GameWorld.Gold * 100, used.GetBalance(Signer, GameWorld.Gold));
        // This runs on world, not on used, so the second code is tested independently of the
        // first.
        Assert.Equal(
            world.CountOf(Avatar, 500000) + 3,
            world.Run(new RedeemCode2(ByteUtil.Hex(other.ByteArray), Avatar), Signer).CountOf(Avatar, 500000));
        // The message names the avatar that used the code first, even though another player now
        // tries it for another avatar.
        Assert.Equal(
            $"DuplicateRedeemException: Code already used by {Avatar}",
            used.RefusalOf(new RedeemCode(code, GameWorld.Avatar(2)), GameWorld.Player(2)));
        Assert.StartsWith(
            nameof(InvalidRedeemCodeException), world.RefusalOf(new RedeemCode(ByteUtil.Hex(new PrivateKey().ByteArray), Avatar), Signer),
            StringComparison.Ordinal);
        // Signer may not redeem for Avatar(2), and the attempt leaves the world as it was, so the
        // code is not spent.
        Assert.Same(world, world.Run(new RedeemCode(code, GameWorld.Avatar(2)), Signer));
    }

    [Fact]
    public void A_collection_takes_exactly_what_it_asks_for()
    {
        var sheet = Born.GetSheet<Velmora.TableData.CollectionSheet>()[1];
        var items = Born.GetSheet<Velmora.TableData.MaterialItemSheet>();
        // The materials are added on top of what Born already holds. After activation the counts
        // must therefore fall back to exactly Born's, which proves that no more and no less was
        // taken.
        var world = sheet.Materials.Aggregate(Born, (world, material) =>
            world.WithItem(1, Velmora.Model.Item.ItemFactory.CreateMaterial(items[material.ItemId]), material.Count));
        ICollectionMaterial[] offer =
            [.. sheet.Materials.Select(
                material => new FungibleCollectionMaterial { ItemId = material.ItemId, ItemCount = material.Count })];
        ICollectionMaterial extra = new FungibleCollectionMaterial { ItemId = 303101, ItemCount = 1 };

        var done = world.Run(Activation(offer), Signer);

        Assert.Equal([1], done.GetCollectionState(Avatar).Ids);
        Assert.All(sheet.Materials, material => Assert.Equal(Born.CountOf(Avatar, material.ItemId), done.CountOf(Avatar, material.ItemId)));
        (IWorld World, IAction Action, Address Signer, string Refusal)[] cases =
        [
            (done, Activation(offer), Signer, nameof(AlreadyActivatedException)),
            (world, Activation(offer[1..]), Signer, nameof(InvalidMaterialException)),
            (world, Activation([.. offer, extra]), Signer, nameof(ArgumentOutOfRangeException)),
            (Born, Activation(offer), Signer, nameof(ItemDoesNotExistException)),
            (world, Activation(offer), GameWorld.Player(2), nameof(FailedLoadStateException)),
        ];
        // The text before the first colon is the exception's type name. In order, the cases are a
        // repeated activation, an offer lacking its first material, one with a surplus material,
        // materials not owned, and a signer acting for someone else's avatar. Comparing whole
        // sequences shows all results at once if one differs.
        Assert.Equal(cases.Select(c => c.Refusal), cases.Select(c => c.World.RefusalOf(c.Action, c.Signer).Split(':')[0]));
    }

    /// <summary>
    /// The id 1 must match the sheet row from which the test builds its offer.
    /// </summary>
    private static ActivateCollection Activation(ICollectionMaterial[] materials) =>
        new() { AvatarAddress = Avatar, CollectionData = [(1, [.. materials])] };

    private static ImmutableDictionary<Address, IImmutableSet<Guid>> To(Address recipient, params Guid[] ids) =>
        ImmutableDictionary<Address, IImmutableSet<Guid>>.Empty.Add(recipient, ids.ToImmutableHashSet());
}
