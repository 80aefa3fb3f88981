/*
 * Checks that money moves between addresses, or is burned, only within the rules for signer,
 * recipient, currency, amount and memo. The accepted and the refused cases start from the same
 * World, whose balances are chosen so that small multiples of Five fall on either side of what
 * Sender owns. Actions are also turned into plain values or records and read back, since the
 * limits must hold on that path as well as in the constructors.
 */
namespace Velmora.Tests.Action.Market;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Exceptions;
using Velmora.Model.Stake;
using Velmora.Module;

public class TransferTests
{

    private static readonly Address Sender = GameWorld.Player(1);
    private static readonly Address Recipient = GameWorld.Player(2);
    /// <summary>
    /// Derived from Recipient and filled with a stake state in World. Money sent here is refused,
    /// although Recipient himself may receive it.
    /// </summary>
    private static readonly Address Stake = StakeState.DeriveAddress(Recipient);
    private static readonly FungibleAssetValue Five = GameWorld.Gold * 5;
    /// <summary>
    /// Exactly the longest memo that a transfer accepts; one more character is refused.
    /// </summary>
    private static readonly string LongMemo = new('m', 80);

    /// <summary>
    /// Sender has 10 Gold: two payments of Five empty him and a third cannot be covered. The
    /// StakeRune lies with his avatar, not with him.
    /// </summary>
    private static readonly IWorld World = GameWorld.New().WithGold(1, 10)
        .Mint(Sender, Currencies.Crystal * 10)
        .Mint(GameWorld.Avatar(1), Currencies.StakeRune * 3)
        .SetLegacyState(
            Stake,
            new StakeState(new Contract("StakeRegularFixedRewardSheet_V1", "StakeRegularRewardSheet_V1", 1, 1), 0, 0, 3).Serialize());

    [Fact]
    public void Money_goes_to_one_or_to_many()
    {
        var one = World.Run(new TransferAsset(Sender, Recipient, Five, LongMemo), Sender);
        var many = World.Run(new TransferAssets(Sender, [(Recipient, Five), (GameWorld.Avatar(1), Five)]), Sender);

        // Block 6,219,999 is the last at which Crystal may be transferred. The refusals below try
        // the same transfer one block later.
        Assert.Equal(
            Currencies.Crystal * 1,
            World.Run(new TransferAsset(Sender, Recipient, Currencies.Crystal * 1), Sender, 6_219_999)
                .GetBalance(Recipient, Currencies.Crystal));
        Assert.Equal((Five, Five), (one.GetBalance(Sender, GameWorld.Gold), one.GetBalance(Recipient, GameWorld.Gold)));
        Assert.Equal(
            (GameWorld.Gold * 0, Five), (many.GetBalance(Sender, GameWorld.Gold), many.GetBalance(GameWorld.Avatar(1), GameWorld.Gold)));
    }

    [Fact]
    public void A_transfer_comes_back_out_of_a_record()
    {
        TransferAsset one = new(Sender, Recipient, Five, "memo");
        TransferAssets many = new(Sender, [(Recipient, Five)]);
        // Plain values are compared because they hold what an action serializes, so a field lost
        // in the record shows up as a difference.
        Assert.Equal(one.PlainValue, TransferRecord.Read<TransferAsset>(one.ToRecord()).PlainValue);
        Assert.Equal(many.PlainValue, TransferRecord.Read<TransferAssets>(many.ToRecord()).PlainValue);
    }

    [Fact]
    public void Players_burn_what_they_and_their_characters_own()
    {
        // Sender signs, but the rune is taken from the address of his avatar: 3 less 2 leaves 1.
        var world = World.Run(new BurnAsset(GameWorld.Avatar(1), Currencies.StakeRune * 2, string.Empty), Sender);

        Assert.Equal(Currencies.StakeRune * 1, world.GetBalance(GameWorld.Avatar(1), Currencies.StakeRune));
    }

    /// <summary>
    /// Sender signs every case, so the first is refused because it names Recipient as the payer.
    /// Three payments of Five need 15 of the 10 Gold, though each alone would pass. The 101
    /// payments are of zero Gold, so that their number is the reason and not the balance.
    /// </summary>
    [Fact]
    public void Money_does_not_go_where_it_must_not()
    {
        (IAction Action, long Block, string Refusal)[] cases =
        [
            (new TransferAsset(Recipient, Sender, Five), 1, nameof(InvalidTransferSignerException)),
            (new TransferAsset(Sender, Sender, Five), 1, nameof(InvalidTransferRecipientException)),
            (new TransferAsset(Sender, GameWorld.Minter, Five), 1, nameof(InvalidTransferMinterException)),
            (new TransferAsset(Sender, Stake, Five), 1, nameof(ArgumentException)),
            (new TransferAsset(Sender, Recipient, Five * 3), 1, nameof(InsufficientBalanceException)),
            (new TransferAsset(Sender, Recipient, Five * -1), 1, nameof(ArgumentOutOfRangeException)),
            (new TransferAsset(Sender, Recipient, Currencies.Crystal * 1), 6_220_000, nameof(InvalidTransferCurrencyException)),
            (new TransferAssets(Sender, [(Recipient, Five), (Recipient, Five), (Recipient, Five)]), 1, nameof(
                InsufficientBalanceException)),
            (new TransferAssets(Sender, [(Recipient, Five), (Stake, Five)]), 1, nameof(ArgumentException)),
            (new TransferAssets(Sender, [.. Enumerable.Repeat((Recipient, GameWorld.Gold * 0), 101)]), 1, nameof(
                ArgumentOutOfRangeException)),
            (new BurnAsset(Sender, Five, string.Empty), 1, nameof(CurrencyPermissionException)),
            (new BurnAsset(Recipient, Currencies.StakeRune * 1, string.Empty), 1, nameof(InvalidActionFieldException)),
        ];

        Assert.Equal(cases.Select(c => c.Refusal), cases.Select(c => World.RefusalOf(c.Action, Sender, c.Block).Split(':')[0]));
    }

    [Fact]
    public void Memos_have_a_limit_also_when_they_come_from_outside()
    {
        var form = new TransferAsset(Sender, Recipient, Five, LongMemo).PlainValue;
        // This is a check without an assert: a memo of full length must load without an exception.
        new TransferAsset().LoadPlainValue(form);
        var tooLong = (Tagvex.Types.Dictionary)form;
        // These dictionaries do not change in place. The inner one is copied with the longer memo
        // and then put back into a copy of the outer one.
        tooLong = tooLong.SetItem("values", ((Tagvex.Types.Dictionary)tooLong["values"]).SetItem("memo", LongMemo + "m"));

        Assert.Throws<MemoLengthOverflowException>(() => new TransferAsset().LoadPlainValue(tooLong));
        Assert.Throws<MemoLengthOverflowException>(() => new TransferAssets(Sender, [], LongMemo + "m"));
        // A burn refuses a memo of 80 characters, which a transfer accepts.
        Assert.Equal(
            "The length of the memo, 80, is overflowed than the max length, 80.",
            Assert.Throws<MemoLengthOverflowException>(() => new BurnAsset(Sender, Five, LongMemo)).Message);
    }
}
