/*
 * Checks who pays for gas by evaluating single blocks on a Realm, without a chain or a pool. Send
 * wraps one ClaimUnbonded in a block with Mortgage before it and Reward and Refund after it, then
 * stores the resulting world back in the realm, so successive calls in a test build on one
 * another. The tests set up balances, a guild and a pledge, call Send, and read what signer, guild
 * and pools hold.
 */
namespace Velmora.Tests.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Action.ValidatorDelegation;
using Velmora.Tests.Delegation;
using Velmora.TypedAddress;

/// <summary>Transactions that use one gas of four, each at one smallest unit.</summary>
public class GasTests
{
    private static readonly AgentAddress Signer = Realm.Agent(21);

    private readonly Realm _realm = new();

    /// <summary>
    /// The limit is 4, so a price of 1 asks for 4 up front. With 10 the signer gets 3 back and ends
    /// at 9. With 2 the action fails, but the one gas used is still charged and 1 is left. With
    /// nothing there is no fee, and a price of 0 needs no balance.
    /// </summary>
    [Theory]
    [InlineData(10, 1, 9, 1, true)]
    [InlineData(2, 1, 1, 1, false)]
    [InlineData(0, 1, 0, 0, false)]
    [InlineData(10, 0, 10, 0, true)]
    public void The_signer_pays_for_what_it_uses(int balance, int price, int left, int fee, bool succeeds)
    {
        if (balance > 0)
        {
            _realm.Mint(Signer, Zida(balance));
        }

        Assert.Equal(succeeds, Send(Zida(price)));
        Assert.Equal((left, fee, 0), (Held(Signer), Held(Addresses.GasPool), Held(Addresses.MortgagePool)));
    }

    /// <summary>The rest of what a member paid is the member's, also when its guild paid earlier.</summary>
    [Fact]
    public void A_guild_pays_for_a_member_with_a_patron_until_it_runs_dry()
    {
        _realm.AddValidator(1);
        var guild = _realm.AddGuild(Realm.Agent(11), Realm.Agent(1));
        _realm.Run(new JoinGuild(guild), Signer).Mint(guild, Zida(4)).Mint(Signer, Zida(10));
        _realm.Pledge(Signer, Realm.Patron, isApproved: false);
        // The pledge is not approved yet, so the signer pays and goes from 10 to 9.
        Assert.True(Send(Zida(1)));
        Assert.Equal((9, 4), (Held(Signer), Held(guild)));

        _realm.Pledge(Signer, Realm.Patron, isApproved: true);
        // Now the guild puts up its 4, one is used, and the other 3 return to the guild and not to
        // the signer.
        Assert.True(Send(Zida(1)));
        Assert.Equal((9, 3), (Held(Signer), Held(guild)));
        // The guild holds 3, less than the 4 to be put up, so the signer pays all of it; the guild
        // does not add its part.
        Assert.True(Send(Zida(1)));
        Assert.Equal((8, 3), (Held(Signer), Held(guild)));

        // The pledge is about four whole ones, and this would take eight.
        _realm.Mint(guild, Currencies.Zida * 10).Mint(Signer, Currencies.Zida * 10);
        // The guild now has more than the eight needed, so it is the size of the pledge that makes
        // the signer pay. Two whole ones of its ten are used, and the 8 raw units from before
        // remain.
        Assert.True(Send(Currencies.Zida * 2));
        Assert.Equal((Currencies.Zida * 8) + Zida(8), _realm.Balance(Signer, Currencies.Zida));
    }

    /// <summary>A pledge is about Zida: it does not pay, and does not stop anybody from paying, in other money.</summary>
    [Fact]
    public void Gas_in_other_money_is_paid_by_the_signer()
    {
        var price = FungibleAssetValue.FromRawValue(Currencies.Crystal, 1);
        _realm.AddValidator(1);
        var guild = _realm.AddGuild(Realm.Agent(11), Realm.Agent(1));
        _realm.Run(new JoinGuild(guild), Signer)
            .Mint(guild, price * 100)
            .Mint(Signer, price * 10)
            .Pledge(Signer, Realm.Patron, isApproved: true);

        // The guild could afford this with its 100, and the pledge is approved, yet the one unit
        // is taken from the signer's 10.
        Assert.True(Send(price));
        Assert.Equal(price * 9, _realm.Balance(Signer, Currencies.Crystal));
    }

    private static FungibleAssetValue Zida(int raw) => FungibleAssetValue.FromRawValue(Currencies.Zida, raw);

    /// <summary>
    /// Casts to int, so it suits raw amounts of a few units; whole coins are compared through
    /// Balance.
    /// </summary>
    private int Held(Libzarn.Crypto.Address address) => (int)_realm.Balance(address, Currencies.Zida).RawValue;

    /// <summary>Evaluates a block with one transaction, and tells whether its action succeeded.</summary>
    private bool Send(FungibleAssetValue price)
    {
        // ClaimUnbonded is accepted from a signer with nothing to claim, so a failure here comes
        // from the gas. The nonce can stay 0, as the evaluator is called without a chain that
        // would count it.
        var tx = Transaction.Create(0, Realm.Key(21), null, [new ClaimUnbonded().PlainValue], price, 4, DateTimeOffset.UnixEpoch);
        var metadata = new BlockMetadata(
            _realm.Height++, DateTimeOffset.UnixEpoch, Realm.Key(1).PublicKey, Realm.SomeBlock,
            BlockContent.DeriveTxHash([tx]), null, null);
        // The order matters: Mortgage takes the full limit, Reward passes on what was used, and
        // Refund returns the rest, so it has to come last.
        var policy = new PolicyActionsRegistry(beginTxActions: [new Mortgage()], endTxActions: [new Reward(), new Refund()]);
        // Evaluation starts from a state root, so the realm's world is committed first.
        var evaluations = new ActionEvaluator(policy, _realm.Store, new QMActionLoader()).Evaluate(
            new BlockContent(metadata, [tx], []).Propose(), _realm.Store.CommitWorld(_realm.World).Trie.Hash);

        _realm.World = _realm.Store.GetWorld(evaluations[^1].OutputState);
        // A failing gas step would be a broken test and stops it here, while a failure of the
        // transaction's own action is a normal outcome and is returned as false.
        Assert.All(
            evaluations.Where(evaluation => evaluation.InputContext.IsPolicyAction), evaluation => Assert.Null(evaluation.Exception));
        return evaluations.Single(evaluation => !evaluation.InputContext.IsPolicyAction).Exception is null;
    }
}
