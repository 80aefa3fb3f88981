/*
 * Runs whole chains in memory, from a signed genesis block through staged transactions to proposed
 * blocks, and checks balances, validators and state roots. NewChain gives a chain its own stores
 * but builds it on the shared static Genesis, so two chains can take the same blocks and be
 * compared. Tests that move a chain stage a transaction with MakeTransaction and let a Proposer
 * put it into a block. The policy tests question ValidateNextBlockTx directly, and the pool tests
 * stage into a QMStagePolicy and look at what Iterate lists. xUnit makes a new instance for each
 * test, so _chain starts at genesis again.
 */
namespace Velmora.Tests.Guild;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Consensus;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Action.ValidatorDelegation;
using Velmora.Model.Guild;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module.Guild;
using Velmora.Policy;
using Velmora.Proposer;
using Velmora.TableData;
using Velmora.Tests.Delegation;
using Velmora.ValidatorDelegation;

/// <summary>A chain under the rules of a network, with one validator.</summary>
public class ChainTests
{
    private static readonly PrivateKey Validator = Realm.Key(1);
    private static readonly PrivateKey Player = Realm.Key(21);
    private static readonly PrivateKey Master = Realm.Key(11);
    /// <summary>
    /// The price of one gas, in raw units. An action here uses one gas of its limit of 4, so it
    /// costs its signer 1000 raw units and not 4000.
    /// </summary>
    private static readonly FungibleAssetValue Price = FungibleAssetValue.FromRawValue(Currencies.Zida, 1000);

    /// <summary>
    /// Static fields are set in the order they are written, and MakeGenesis reads the three keys,
    /// so this field has to stay below them.
    /// </summary>
    private static readonly Block Genesis = MakeGenesis();

    private readonly BlockChain _chain = NewChain();

    [Fact]
    public async Task Blocks_follow_one_another_and_every_node_gets_the_same_state()
    {
        // One block for Master's MakeGuild and 24 for Player, which goes six times through the
        // four actions below. Player therefore pays 24 prices, while the gas of all 25 counts for
        // the burned half.
        const int blocks = 25;
        var proposer = new Proposer(_chain, Validator);
        var other = NewChain();
        await Send(Master, new MakeGuild(Validator.Address));
        // The guild's address is known only after the first block has run, so it is read from the
        // resulting state; Value would throw here if MakeGuild had been refused.
        var guild = new GuildRepository(new World(_chain.GetNextWorldState()!), new HallowActionContext())
            .GetJoinedGuild(new(Master.Address))!.Value;
        IAction[] actions = [new JoinGuild(guild), new ClaimReward(), new QuitGuild(), new ClaimUnbonded()];
        for (var i = 1; i < blocks; i++)
        {
            await Send(Player, actions[(i - 1) % actions.Length]);
        }

        var world = _chain.GetNextWorldState()!;
        Assert.Equal([Validator.PublicKey], world.GetValidatorSet().PublicKeys);
        // Both pools only hold money in passing: whatever is mortgaged for gas has to be paid out
        // or given back by the end of each transaction, so anything left over would show here.
        Assert.Equal(0, world.GetBalance(ValidatorDelegatee.InactiveDelegationPoolAddress, Currencies.GuildGold).RawValue);
        Assert.Equal(0, world.GetBalance(Addresses.MortgagePool, Currencies.Zida).RawValue);
        Assert.Equal((Currencies.Zida * 1) - (Price * (blocks - 1)), world.GetBalance(Player.Address, Currencies.Zida));
        Assert.True(world.GetBalance(Validator.Address, Currencies.Zida).Sign > 0);

        // Five are made in every block, the first included, and half of what the gas cost is burned.
        Assert.Equal(
            (Currencies.Zida * (3 + (5 * (blocks + 1)))) - (Price * blocks).DivRem(2).Quotient, world.GetTotalSupply(Currencies.Zida));

        // Puts one action into one block and replays that block on the second chain. The second
        // chain evaluates it by itself, so equal trie hashes after each step show that the result
        // depends on nothing but the blocks.
        async Task Send(PrivateKey signer, IAction action)
        {
            var tx = _chain.MakeTransaction(signer, [action], Price, 4);
            var block = await proposer.ProposeBlockAsync(TestContext.Current.CancellationToken);

            Assert.Equal([tx.Id], _chain.Tip.Transactions.Select(included => included.Id));
            // The commit is taken from the chain that proposed the block, since the second chain
            // has no votes of its own.
            other.Append(block!, _chain.GetBlockCommit(block!.Hash));
            Assert.Equal(_chain.GetNextWorldState()!.Trie.Hash, other.GetNextWorldState()!.Trie.Hash);
        }
    }

    /// <summary>The power of the new validator is booked before the coins behind it turn out to be missing.</summary>
    [Fact]
    public async Task A_refused_action_costs_its_gas_and_changes_nothing_else()
    {
        var before = _chain.GetNextWorldState()!;
        Assert.Equal(Realm.Gold * GoldCurrencyState.DEFAULT_INITIAL_SUPPLY, before.GetBalance(GoldCurrencyState.ChainAddress, Realm.Gold));
        // Genesis puts 10 GuildGold at the player's stake address, so a promotion with 50 must
        // fail, and it fails after some records have been written.
        _chain.MakeTransaction(Player, [new PromoteValidator(Player.PublicKey, Currencies.GuildGold * 50)], Price, 4);
        await new Proposer(_chain, Validator).ProposeBlockAsync(TestContext.Current.CancellationToken);

        var after = _chain.GetNextWorldState()!;
        Assert.Equal((Currencies.Zida * 1) - Price, after.GetBalance(Player.Address, Currencies.Zida));
        Assert.Equal([Validator.PublicKey], after.GetValidatorSet().PublicKeys);
        // A trie hash covers the whole content of an account, so equal hashes show that the early
        // bookings for the validator and the guild side were rolled back too.
        Assert.All(
            [Addresses.ValidatorDelegatee, Addresses.ValidatorBond, Addresses.GuildDelegateeMetadata, Addresses.GuildBond],
            place => Assert.Equal(before.GetAccountState(place).Trie.Hash, after.GetAccountState(place).Trie.Hash));
    }

    [Fact]
    public async Task Whoever_no_longer_wants_a_block_gets_none()
    {
        // The token is already cancelled when the proposer gets it; the answer is null, not an
        // exception, and the tip stays at the genesis block.
        Assert.Null(await new Proposer(_chain, Validator).ProposeBlockAsync(new(canceled: true)));
        Assert.Equal(0, _chain.Tip.Index);
    }

    /// <summary>A transaction that passes when a block is made and fails when it is checked must not come back in every next one.</summary>
    [Fact]
    public async Task A_bad_transaction_spoils_one_block_only()
    {
        var checks = 0;
        // The counter makes odd checks pass and even ones fail. Check 1 lets the transaction into
        // the proposed block and check 2 refuses it when that block is to be appended.
        var chain = NewChain(new BlockPolicy(
            BlockPolicySource.PolicyActions,
            validateNextBlockTx: (_, tx) => ++checks % 2 == 0 ? new TxPolicyViolationException("Not any more.", tx.Id) : null));
        chain.MakeTransaction(Player, [new ClaimReward()], Price, 4);
        var proposer = new Proposer(chain, Validator);

        // The block is returned with its transaction although it was not appended, which is why
        // the tip is still 0 afterwards.
        Assert.Single((await proposer.ProposeBlockAsync(TestContext.Current.CancellationToken))!.Transactions);
        Assert.Equal(0, chain.Tip.Index);
        // Were the transaction proposed again, checks 3 and 4 would repeat the pass and the
        // refusal and the tip would stay at 0. Reaching 1 shows that it was left out.
        await proposer.ProposeBlockAsync(TestContext.Current.CancellationToken);
        Assert.Equal(1, chain.Tip.Index);
    }

    /// <summary>Gas must be paid once the patron has some to give, which shows a block later.</summary>
    [Fact]
    public async Task Transactions_that_a_network_refuses()
    {
        await new Proposer(_chain, Validator).ProposeBlockAsync(TestContext.Current.CancellationToken);
        // Each case gives the end of the expected message, with {0} for the transaction's id, or
        // "accepted" where the policy answers null. The case with two actions has no price either,
        // yet it reports the actions, so their number is checked before the gas. A price of zero
        // with a limit of zero is a valid offer, while leaving both out is not.
        var action = new ClaimReward().PlainValue;
        (string Case, Transaction Tx, string Outcome)[] cases =
        [
            ("nothing to do", Sign([], Price, 4), "accepted"),
            ("free", Sign([action], Price * 0, 0), "accepted"),
            ("two actions", Sign([action, action], null, null), "Transaction {0} has too many actions: 2"),
            ("unknown action", Sign([Dictionary.Empty.Add("type_id", "?")], Price, 4), "Transaction {0} is obsolete."),
            ("no price", Sign([action], null, null), "Transaction has no gas price or limit."),
        ];
        Assert.All(cases, c => Assert.EndsWith(
            string.Format(null, c.Outcome, c.Tx.Id), _chain.Policy.ValidateNextBlockTx(_chain, c.Tx)?.Message ?? "accepted",
            StringComparison.Ordinal));

        Transaction Sign(IValue[] actions, FungibleAssetValue? price, long? limit) =>
            Transaction.Create(0, Player, Genesis.Hash, actions, price, limit);
    }

    [Fact]
    public void An_action_that_a_network_has_retired_is_refused_there()
    {
        // The loader turns whatever it is given into a Retired action, so the outcome depends only
        // on the network that the transaction names by its genesis hash.
        var policy = new BlockPolicySource(new RetiredLoader()).GetPolicy();
        Assert.Null(policy.ValidateNextBlockTx(_chain, SignFor(Genesis.Hash)));

        var retired = new BlockHash(Enumerable.Repeat((byte)77, BlockHash.Size).ToArray());
        // Ties the made-up hash to Tolmar, the network named in the attribute on Retired. From
        // here on the same action, signed for this hash, counts as sent on Tolmar.
        ZarnExtension.Register(Zarn.Tolmar, retired);
        Assert.EndsWith("is obsolete.", policy.ValidateNextBlockTx(_chain, SignFor(retired))!.Message, StringComparison.Ordinal);

        static Transaction SignFor(BlockHash genesis) => Transaction.Create(0, Player, genesis, [new ClaimReward().PlainValue], Price, 4);
    }

    [Fact]
    public void Each_network_has_its_limits_and_one_has_none()
    {
        // Asking for 500 transactions still gives 200 at block 0, so the number passed in does not
        // lift the network's limit.
        Assert.Equal(200, new BlockPolicySource(null, 500).GetPolicy().GetMaxTransactionsPerBlock(0));
        Assert.Equal(5242880, new BlockPolicySource().GetPolicy(Zarn.BraskInternal).GetMaxTransactionsBytes(0));
        Assert.Throws<ArgumentException>(() => new BlockPolicySource().GetPolicy(Zarn.Yelva));
        // The position matters as well as the presence: SlashValidator has to be the first action
        // at the beginning of a block.
        Assert.IsType<SlashValidator>(new DebugPolicy().PolicyActionsRegistry.BeginBlockActions[0]);
    }

    /// <summary>A quota for each signer; when the service that knows it fails, the node's own holds.</summary>
    [Theory]
    [InlineData(2, null, "0 1")]
    [InlineData(0, null, "")]
    [InlineData(0, 3, "0 1 2")]
    [InlineData(2, 0, "")]
    [InlineData(2, -9, "0 1")]
    [InlineData(0, -9, "")]
    public void A_signer_has_a_quota_in_the_pool(int own, int? answer, string proposed)
    {
        // The second argument is the node's own quota and the service's answer goes before it. An
        // answer of 0 is a real quota that lets nothing through, whereas null or a failure falls
        // back to the node's number.
        var pool = new QMStagePolicy(TimeSpan.Zero, own, new Quotas(answer));
        // The nonces arrive out of order to show that the quota counts from the lowest one: with a
        // quota of 2 the list is 0 and 1, not 3 and 0, which came first.
        foreach (var nonce in new[] { 3, 0, 4, 1, 2 })
        {
            pool.Stage(_chain, Transaction.Create(nonce, Player, Genesis.Hash, []));
        }

        Assert.Equal(proposed, string.Join(' ', pool.Iterate(_chain).Select(tx => tx.Nonce)));
    }

    [Fact]
    public void Who_sends_a_thousand_moves_holds_up_nobody()
    {
        var pool = new QMStagePolicy(TimeSpan.Zero, 20);
        var late = Realm.Key(31);
        Stage(Player, 0, 10);
        Stage(Master, 0, 1);
        Stage(Player, 10, 1000);
        Stage(late, 0, 1);

        var listed = pool.Iterate(_chain).ToList();
        // With a quota of 20 the list holds Player's 0 to 9, then Master at index 10, Player's 10
        // to 19 at 11 to 20, and the late signer at 21. The order of arrival is kept, and the 980
        // moves over the quota take no place.
        Assert.Equal([10, 21], new[] { Master, late }.Select(key => listed.FindIndex(tx => tx.Signer == key.Address)));
        Assert.Equal(
            Enumerable.Range(0, 20).Select(nonce => (long)nonce), listed.Where(tx => tx.Signer == Player.Address).Select(tx => tx.Nonce));

        void Stage(PrivateKey signer, int from, int to)
        {
            for (var nonce = from; nonce < to; nonce++)
            {
                // Staging succeeds even beyond the quota; the cut is made when the pool is
                // iterated.
                Assert.True(pool.Stage(_chain, Transaction.Create(nonce, signer, Genesis.Hash, [])));
            }
        }
    }

    /// <summary>
    /// Builds a chain at genesis with empty stores. The evaluator has to share the chain's state
    /// store and the policy's actions, because the chain looks up the states that the evaluator
    /// writes.
    /// </summary>
    private static BlockChain NewChain(IBlockPolicy? policy = null)
    {
        policy ??= new BlockPolicySource().GetPolicy();
        var store = new TrieStateStore(new MemoryKeyValueStore());
        return BlockChain.Create(
            policy,
            new VolatileStagePolicy(),
            new MemoryStore(),
            store,
            Genesis,
            new ActionEvaluator(policy.PolicyActionsRegistry, store, new QMActionLoader()));
    }

    private static Block MakeGenesis()
    {
        var sheets = ImmutableDictionary<string, string>.Empty.Add(nameof(ArenaSheet), "arenas of rounds, not of weeks");
        // The validator starts with a power equal to 100 GuildGold in raw units. It is also named
        // as a minter, which the gifts below need, as they are signed with the same key.
        var states = new InitializeStates(
            new ValidatorSet([new(Validator.PublicKey, (Currencies.GuildGold * 100).RawValue)]),
            new RankingState0(),
            new ShopState(),
            sheets,
            new GameConfigState { WeeklyArenaInterval = 100 },
            new RedeemCodeState(new RedeemCodeListSheet()),
            new GoldCurrencyState(Realm.Gold),
            [],
            assetMinters: [Validator.Address]);
        // The three single Zida are the 3 in the total supply that the first test expects. The
        // last two gifts go to the player's stake address and not to the player, so they count as
        // stake and do not touch the balance that pays for gas.
        var gifts = new MintAssets(
            [
                new(Player.Address, Currencies.Zida * 1, null),
                new(Master.Address, Currencies.Zida * 1, null),
                new(Realm.Patron, Currencies.Zida * 1, null),
                new(StakeState.DeriveAddress(Player.Address), Currencies.GuildGold * 10, null),
                new(StakeState.DeriveAddress(Player.Address), Realm.Gold * 10, null),
            ],
            null);
        // Both actions sit in one transaction and run in this order; the states must come first,
        // because they appoint the minter.
        return BlockChain.ProposeGenesisBlock(
            Validator, null, [Transaction.Create(0, Validator, null, [states.PlainValue, gifts.PlainValue])]);
    }

    private sealed class RetiredLoader : IActionLoader
    {
        public IAction LoadAction(long index, IValue value) => new Retired();
    }

    /// <summary>
    /// Does nothing when executed, since only the attribute counts here: it marks the action as
    /// obsolete on Tolmar and says nothing of other networks.
    /// </summary>
    [ActionObsolete(Zarn.Tolmar, 1)]
    private sealed class Retired : PolicyAction
    {
        public override IWorld Execute(IActionContext context) => context.PreviousState;
    }

    /// <summary>Answers with a quota, with none, or with -9 not at all.</summary>
    private sealed class Quotas(int? answer) : IAccessControlService
    {
        /// <summary>
        /// The failure comes as a faulted task, as from a remote call that timed out, so it reaches
        /// the pool when the task is awaited and not when the method is called.
        /// </summary>
        public Task<int?> GetTxQuotaAsync(Address address) =>
            answer == -9 ? Task.FromException<int?>(new TimeoutException()) : Task.FromResult(answer);
    }
}
