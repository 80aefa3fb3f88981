/*
 * Checks the actions that turn money and items into tokens and back, and the swap between
 * currencies. Most tests start from the shared World, in which player 1 holds a few balances and
 * tradable Glass; running an action yields another world and leaves World as it was, so the tests
 * need no order among themselves. Run returns the world after an accepted action, while RefusalOf
 * returns text that begins with the name of the exception. The last test works without a world and
 * checks the arithmetic of the pool on random numbers.
 */
namespace Velmora.Tests.Action.Market;

using CsCheck;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Exceptions;
using Velmora.Model.Garages;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Swap;
using Velmora.Module;
using Velmora.TableData;

public class TokenTests
{
    /// <summary>
    /// Signer owns Avatar, while Other belongs to player 2. The claims below rely on this: items
    /// land in the bag of Other, money in the balance of player 2.
    /// </summary>
    private static readonly Address Signer = GameWorld.Player(1);
    private static readonly Address Avatar = GameWorld.Avatar(1);
    private static readonly Address Other = GameWorld.Avatar(2);
    private static readonly MaterialItemSheet.Row Glass = GameWorld.New().GetSheet<MaterialItemSheet>()[400000];
    /// <summary>
    /// The tradable flag is part of what identifies an item token. Tokens issued from a bag are
    /// looked up with true, those issued from a garage with false.
    /// </summary>
    private static readonly Currency GlassToken = Currencies.GetItemCurrency(400000, tradable: true);
    private static readonly Currency CrystalToken = Currencies.GetWrappedCurrency(Currencies.Crystal);

    /// <summary>
    /// The refusals below are measured against these amounts: 6 Glass is one more than the bag
    /// holds, and 1000 Crystal is far above the 10 minted here. Changing a number here can turn a
    /// refusal into another one or into an accepted action.
    /// </summary>
    private static readonly IWorld World = GameWorld.New().WithAvatar(1).WithAvatar(2)
        .WithItem(1, ItemFactory.CreateTradableMaterial(Glass), 5)
        .Mint(Signer, Currencies.Garage * 100)
        .Mint(Signer, Currencies.Crystal * 10);

    [Fact]
    public void What_became_a_token_comes_back_to_whoever_gets_it()
    {
        var issued = World.Run(Issue([Currencies.Crystal * 10], [(400000, 3, true)]), Signer);

        Assert.Equal((GlassToken * 3, CrystalToken * 10), (issued.GetBalance(Signer, GlassToken), issued.GetBalance(Signer, CrystalToken)));
        // 3 of the 5 tradable Glass became tokens, so 2 stay in the bag.
        Assert.Equal(2, TradableGlasses(issued, Avatar));
        // The cost is asked of the sheet with the same assets and items that were issued, so the
        // test follows the table when prices change. The wallet must hold exactly that sum.
        var fee = World.GetSheet<LoadIntoMyGaragesCostSheet>().GetGarageCost([Currencies.Crystal * 10], [(400000, 3, true)]);
        Assert.Equal(fee, issued.GetBalance(Addresses.GarageWallet, Currencies.Garage));

        // Spends exactly the tokens issued above, which is why the signer must be left with zero
        // afterwards.
        var claimed = issued.Run(new ClaimItems([(Other, [CrystalToken * 10, GlassToken * 3])], "gift"), Signer);

        Assert.Equal(3, TradableGlasses(claimed, Other));
        Assert.Equal(
            World.GetBalance(GameWorld.Player(2), Currencies.Crystal) + (Currencies.Crystal * 10),
            claimed.GetBalance(GameWorld.Player(2), Currencies.Crystal));
        Assert.Equal(GlassToken * 0, claimed.GetBalance(Signer, GlassToken));
        var mail = Assert.IsType<ClaimItemsMail>(claimed.GetAvatarState(Other)!.MailBox.First());
        // Two kinds of token were claimed, yet the mail lists a single item: Glass is an item,
        // while the Crystal went to the balance of the player.
        Assert.Equal(("gift", (400000, 3)), (mail.Memo, Assert.Single(mail.Items)));
    }

    [Fact]
    public void Garages_give_tokens_that_cannot_be_traded()
    {
        var garage = Addresses.GetGarageAddress(Signer, Glass.ItemId);
        // Items and money of a garage are kept at different addresses, so both must be filled. The
        // garage holds plain Glass, not the tradable kind that is in the bag.
        var world = World
            .SetLegacyState(garage, new FungibleItemGarage(ItemFactory.CreateMaterial(Glass), 5).Serialize())
            .Mint(Addresses.GetGarageBalanceAddress(Signer), Currencies.Crystal * 7);
        IssueTokensFromGarage.Spec[] specs =
        [
            IssueTokensFromGarage.Spec.FromFungibleAssetValue(Currencies.Crystal * 7),
            IssueTokensFromGarage.Spec.FromFungibleItemValue(new(Glass.ItemId, 4)),
        ];

        var issued = world.Run(new IssueTokensFromGarage(specs), Signer);

        Assert.Equal(CrystalToken * 7, issued.GetBalance(Signer, CrystalToken));
        Assert.Equal(4, issued.GetBalance(Signer, Currencies.GetItemCurrency(400000, tradable: false)).MajorUnit);
        // 5 in the garage less the 4 that were issued.
        Assert.Equal(1, new FungibleItemGarage(issued.GetLegacyState(garage)!).Count);
        // The slice leaves only the Glass entry, so the refusal cannot come from the Crystal
        // already spent. It asks for 4 where 1 remains.
        Assert.StartsWith(
            nameof(ArgumentOutOfRangeException), issued.RefusalOf(new IssueTokensFromGarage(specs[1..]), Signer), StringComparison.Ordinal);
        // In World nothing was ever stored at the garage address, which is refused differently
        // from a garage that holds too little.
        Assert.StartsWith(
            nameof(StateNullException), World.RefusalOf(new IssueTokensFromGarage(specs[1..]), Signer), StringComparison.Ordinal);
    }

    [Fact]
    public void The_operator_grants_more_than_it_has()
    {
        // The operator is player 9, named in the admin state, and holds 5 tokens. The grant asks
        // for 4 + 6 = 10, so it can only pass if the shortfall is made up.
        var world = World.Mint(GameWorld.Player(9), GlassToken * 5)
            .SetLegacyState(Addresses.Admin, new Velmora.Model.State.AdminState(GameWorld.Player(9), 100).Serialize());
        var grant = new GrantItems([(Other, [GlassToken * 4]), (Avatar, [GlassToken * 6])]);

        var granted = world.Run(grant, GameWorld.Player(9));

        // Other had no Glass and gets 4; Avatar had 5 and gets 6, which makes 11. The 5 tokens of
        // the operator are used up on the way.
        Assert.Equal((4, 11), (TradableGlasses(granted, Other), TradableGlasses(granted, Avatar)));
        Assert.Equal(GlassToken * 0, granted.GetBalance(GameWorld.Player(9), GlassToken));
        // The same grant and signer are refused in two ways: here an admin state exists and names
        // somebody else, whereas the next check runs on World, which lacks that state.
        Assert.StartsWith(nameof(PermissionDeniedException), world.RefusalOf(grant, Signer), StringComparison.Ordinal);
        Assert.StartsWith(nameof(InvalidMinterException), World.RefusalOf(grant, Signer), StringComparison.Ordinal);
    }

    /// <summary>
    /// Each case changes one thing that makes it fail. Player 2 signs for an avatar that is not
    /// his, the 101 claims carry no assets so that only their number can be at fault, and avatar 3
    /// was not added to World.
    /// </summary>
    [Fact]
    public void Tokens_need_what_they_stand_for()
    {
        (IAction Action, Address Signer, string Refusal)[] cases =
        [
            (Issue([], []), Signer, nameof(InvalidActionFieldException)),
            (Issue([Currencies.Crystal * 1], []), GameWorld.Player(2), nameof(InvalidActionFieldException)),
            (Issue([Currencies.Crystal * 0], []), Signer, nameof(InvalidActionFieldException)),
            (Issue([GameWorld.Gold * 1], []), Signer, nameof(InvalidCurrencyException)),
            (Issue([Currencies.Crystal * 1000], []), Signer, nameof(InsufficientBalanceException)),
            (Issue([], [(400000, 6, true)]), Signer, nameof(NotEnoughItemException)),
            (Issue([], [(400000, 0, true)]), Signer, nameof(InvalidActionFieldException)),
            (new ClaimItems([(Other, [GlassToken * 1])]), Signer, nameof(InsufficientBalanceException)),
            (new ClaimItems([.. Enumerable.Repeat((Other, (IReadOnlyList<FungibleAssetValue>)[]), 101)]), Signer, nameof(
                ArgumentOutOfRangeException)),
            (new ClaimItems([(GameWorld.Avatar(3), [])]), Signer, nameof(FailedLoadStateException)),
        ];

        // The part before the colon is the name of the exception. Comparing whole sequences keeps
        // the cases in order, so a mismatch shows by its position which case is wrong.
        Assert.Equal(cases.Select(c => c.Refusal), cases.Select(c => World.RefusalOf(c.Action, c.Signer).Split(':')[0]));
    }

    [Fact]
    public void Money_of_a_character_comes_back_to_its_player()
    {
        var world = World.Mint(Avatar, GameWorld.Gold * 7);

        // The signer held no Gold in World, so his balance afterwards is exactly what lay at the
        // address of the character.
        Assert.Equal(GameWorld.Gold * 7, world.Run(new RetrieveAvatarAssets(Avatar), Signer).GetBalance(Signer, GameWorld.Gold));
        Assert.StartsWith(
            nameof(FailedLoadStateException), world.RefusalOf(new RetrieveAvatarAssets(Avatar), GameWorld.Player(2)),
            StringComparison.Ordinal);
    }

    [Fact]
    public void The_pool_changes_money_one_way()
    {
        // The pool pays out of its own balance and has to be filled first.
        var world = World.Mint(Addresses.SwapPool, Currencies.Crystal * 1000);
        var before = world.GetBalance(Signer, Currencies.Crystal);

        var swapped = world.Run(new Swap(Currencies.Garage * 2, Currencies.Crystal), Signer);

        // 2 Garage buy 200 Crystal, a rate of 100 for one, and the 2 Garage end up in the pool.
        Assert.Equal(before + (Currencies.Crystal * 200), swapped.GetBalance(Signer, Currencies.Crystal));
        Assert.Equal(Currencies.Garage * 2, swapped.GetBalance(Addresses.SwapPool, Currencies.Garage));
        Assert.StartsWith(
            nameof(SheetRowNotFoundException), world.RefusalOf(new Swap(Currencies.Crystal * 1, Currencies.Garage), Signer),
            StringComparison.Ordinal);
    }

    /// <summary>Whoever swaps pays for what he gets, but not for one smallest unit more than needed.</summary>
    [Fact]
    public void The_pool_takes_the_smallest_price_that_covers_what_it_gives() =>
        Gen.Select(Gen.Long[1, 1_000_000], Gen.Long[1, 2000], Gen.Long[1, 2000], Gen.Byte[0, 4], Gen.Byte[0, 4]).Sample(
            (offer, numerator, denominator, fromPlaces, toPlaces) =>
            {
                // The offer counts smallest units, not whole coins: a raw 10000 with 4 places is
                // one coin. Differing places on the two sides make the conversion scale between
                // them.
                var from = FungibleAssetValue.FromRawValue(Currency.Legacy("FROM", fromPlaces, null), offer);
                var to = Currency.Legacy("TO", toPlaces, null);
                var converted = SwapPool.ConvertToSwapFAV(from, to, numerator, denominator, out var remainder);
                var paid = from - remainder;
                var less = paid - FungibleAssetValue.FromRawValue(from.Currency, 1);
                // What was paid must buy the same amount again, and one unit less must buy less.
                // With equal places, numerator 1 and denominator 3, an offer of 10 units gives 3
                // and returns 1: the 9 paid still give 3, while 8 give only 2. When the offer buys
                // nothing, there is no smaller result to compare with, so the second half is
                // skipped.
                return SwapPool.ConvertToSwapFAV(paid, to, numerator, denominator, out _) == converted
                    && (converted.Sign == 0 || SwapPool.ConvertToSwapFAV(less, to, numerator, denominator, out _) < converted);
            });

    /// <summary>
    /// The avatar is fixed, so a case that tests ownership changes the signer instead.
    /// </summary>
    private static IssueToken Issue(List<FungibleAssetValue> assets, List<(int, int, bool)> items) =>
        new() { AvatarAddress = Avatar, FungibleAssetValues = assets, Items = items };

    /// <summary>
    /// Counts only the tradable kind, so plain Glass with the same id would not show up. It sums
    /// over entries because one material may be spread over several.
    /// </summary>
    private static int TradableGlasses(IWorld world, Address avatar) =>
        world.GetInventoryV2(avatar).Items.Where(entry => entry.ItemBase is TradableMaterial { Id: 400000 }).Sum(entry => entry.Count);
}
