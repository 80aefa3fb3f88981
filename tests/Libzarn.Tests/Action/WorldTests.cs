namespace Libzarn.Tests.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Tests.Store;
using Libzarn.Types.Assets;
using Tagvex.Types;

public class WorldTests
{
    private static readonly Address A = new("00000000000000000000000000000000000000aa");
    private static readonly Address B = new("00000000000000000000000000000000000000bb");
    private static readonly Currency Tracked = Currency.Capped("CAP", 0, (100, 0), null);
    private static readonly Currency Untracked = Currency.Legacy("OLD", 0, A);

    private readonly TrieStateStore _store = new(new MemoryKeyValueStore());

    [Fact]
    public void State_keys_are_in_lower_case()
    {
        var address = new Address(Enumerable.Range(0, 20).Select(i => (byte)i).ToArray());

        Assert.Equal(new KeyBytes("000102030405060708090a0b0c0d0e0f10111213"), KeyConverters.ToStateKey(address));
        Assert.Equal(
            new KeyBytes($"_{address.ToHex().ToLowerInvariant()}_{Tracked.Hash}"), KeyConverters.ToFungibleAssetKey(address, Tracked));
        Assert.Equal(new KeyBytes($"__{Tracked.Hash}"), KeyConverters.ToTotalSupplyKey(Tracked));
    }

    [Fact]
    public void An_empty_world_migrates_to_a_known_root()
    {
        var migrated = _store.MigrateWorld(_store.GetWorld(null), 9);

        Assert.Equal("05f6609d23bf75b5e88b39eedb489d05867aacc42b6bf9f5c80ca9a79c71073b", migrated.Trie.Hash.ToString());
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    [InlineData(9)]
    public void Balances_add_up_to_the_total_supply(int version)
    {
        var world = NewWorld(version);
        IActionContext context = Context(A, version);

        world = world.MintAsset(context, A, Tracked * 60).MintAsset(context, B, Tracked * 40);
        world = world.TransferAsset(context, A, B, Tracked * 15).TransferAsset(context, A, A, Tracked * 45);
        world = _store.CommitWorld(world.BurnAsset(context, B, Tracked * 55));

        Assert.Equal((Tracked * 45, Tracked * 0, Tracked * 45), Balances(world, Tracked));
        world = world.MintAsset(context, B, Tracked * 55);
        var full = Assert.Throws<SupplyOverflowException>(() => world.MintAsset(context, B, Tracked * 1));
        Assert.Equal(Tracked * 1, full.Amount);
        var poor = Assert.Throws<InsufficientBalanceException>(() => world.TransferAsset(context, A, B, Tracked * 46));
        Assert.Equal((A, Tracked * 45), (poor.Address, poor.Balance));
        Assert.Throws<InsufficientBalanceException>(() => world.BurnAsset(context, A, Tracked * 46));
        Assert.Throws<ArgumentOutOfRangeException>("value", () => world.TransferAsset(context, A, B, Tracked * 0));
        Assert.Throws<CurrencyPermissionException>(() => world.MintAsset(Context(B, version), B, Untracked * 1));
        Assert.Equal((Tracked * 45, Tracked * 55, Tracked * 100), Balances(world, Tracked));
    }

    [Fact]
    public void A_transfer_to_oneself_grows_the_balance_in_the_first_blocks()
    {
        var world = NewWorld(0).MintAsset(Context(A, 0), A, Untracked * 10);

        world = world.TransferAsset(Context(A, 0), A, A, Untracked * 3);

        Assert.Equal(Untracked * 13, world.GetBalance(A, Untracked));
    }

    [Fact]
    public void A_migration_keeps_balances_and_sums_them_up()
    {
        var world = NewWorld(0);
        world = world.MintAsset(Context(A, 4), A, Tracked * 5)
            .MintAsset(Context(A, 4), B, Tracked * 7)
            .MintAsset(Context(A, 4), B, Untracked * 9);
        var legacy = world.GetAccount(ReservedAddresses.LegacyAccount).SetState(A, (Text)"a state of the game");
        legacy = new Account(new AccountState(legacy.Trie.Set(KeyConverters.ToTotalSupplyKey(Tracked), new Integer(99))));
        legacy = new Account(new AccountState(legacy.Trie.Set(KeyConverters.ValidatorSetKey, List.Empty)));
        world = _store.CommitWorld(world.SetAccount(ReservedAddresses.LegacyAccount, legacy));

        var migrated = _store.MigrateWorld(world, 9);
        var inSteps = Enumerable.Range(4, 6).Aggregate(world, (old, version) => _store.MigrateWorld(old, version));

        Assert.Equal(migrated.Trie.Hash, inSteps.Trie.Hash);
        Assert.Equal((Tracked * 5, Tracked * 7, Tracked * 12), Balances(migrated, Tracked));
        Assert.Equal((Untracked * 0, Untracked * 9, Untracked * 9), Balances(migrated, Untracked));
        Assert.Equal(
            [(KeyConverters.ToStateKey(A), (Text)"a state of the game")],
            migrated.GetAccount(ReservedAddresses.LegacyAccount).Trie.IterateValues());
        Assert.Equal(
            List.Empty, migrated.GetAccount(ReservedAddresses.ValidatorSetAccount).GetState(ValidatorSetAccount.ValidatorSetAddress));
        Assert.Throws<ApplicationException>(() => _store.MigrateWorld(migrated, 8));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 0)]
    [InlineData(9, 12)]
    public void A_mock_world_takes_balances_directly(int version, int untrackedSupply)
    {
        var mock = version == 0 ? MockWorldState.CreateLegacy() : MockWorldState.CreateModern(version: version);

        mock = mock.SetBalance(A, Tracked * 10).SetBalance(A, Tracked * 4).SetBalance(B, Tracked * 400).SetBalance(B, Untracked * 12);

        IWorld world = new World(mock);
        Assert.Equal((Tracked * 4, Tracked * 400, Tracked * 404), Balances(world, Tracked));
        Assert.Equal((Untracked * 0, Untracked * 12, Untracked * untrackedSupply), Balances(world, Untracked));
        Assert.Equal(Tracked * 1, world.TransferAsset(Context(A, 9), A, B, Tracked * 3).GetBalance(A, Tracked));
    }

    [Fact]
    public void Accounts_of_a_world()
    {
        var world = NewWorld(9);
        var account = world.GetAccount(A).SetState(A, (Text)"a").SetState(B, (Text)"b").RemoveState(B);

        var changed = world.SetAccount(A, account);
        var committed = _store.GetWorld(_store.CommitWorld(changed).Trie.Hash);

        Assert.Same(account, changed.GetAccount(A));
        Assert.Null(world.GetAccount(A).GetState(A));
        Assert.Equal([(Text)"a", null], committed.GetAccountState(A).GetStates([A, B]));
        Assert.Throws<ArgumentException>("address", () => NewWorld(0).SetAccount(A, account));
        Assert.Equal(
            [KeyValuePair.Create(A, ((IValue?)null, (IValue)(Text)"a"))],
            AccountDiff.Create(world.GetAccount(A), account).StateDiffs);
        Assert.Empty(AccountDiff.Create(account, world.GetAccount(A)).StateDiffs);
    }

    [Fact]
    public void A_world_is_written_all_at_once()
    {
        CountingStore records = new();
        TrieStateStore store = new(records);
        var world = store.MigrateWorld(store.GetWorld(null), 9);
        records.Batches.Clear();

        world = store.CommitWorld(
            world.SetAccount(A, world.GetAccount(A).SetState(A, (Text)"a")).SetAccount(B, world.GetAccount(B).SetState(B, (Text)"b")));

        Assert.Single(records.Batches);
        Assert.Equal((Text)"b", new TrieStateStore(records).GetWorld(world.Trie.Hash).GetAccountState(B).GetState(B));
    }

    private static (FungibleAssetValue A, FungibleAssetValue B, FungibleAssetValue Total) Balances(IWorld world, Currency currency) =>
        (world.GetBalance(A, currency), world.GetBalance(B, currency), world.GetTotalSupply(currency));

    private static ActionContext Context(Address signer, int version) =>
        new(signer, null, signer, 0, version, null, new World(MockUtil.MockModernWorldState), 0, false);

    private IWorld NewWorld(int version) => _store.MigrateWorld(_store.GetWorld(null), version);
}
