namespace Velmora.Benchmarks;

using System.Security.Cryptography;
using BenchmarkDotNet.Attributes;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Velmora.Model.Guild;
using Velmora.Module;
using Velmora.Module.Guild;

/// <summary>A reward for a guild costs the same however many share it, and so does asking what one of them has staked.</summary>
[WarmupCount(1)]
[IterationCount(5)]
[IterationTime(100)]
public class GuildRewards
{
    private static readonly Currency Gold = Currency.Legacy("QMZ", 2, null);
    private static readonly Address Validator = AddressOf(-1);

    private IActionContext _context = null!;
    private IWorld _world = null!;

    [Params(10, 10_000)]
    public int Members { get; set; }

    [GlobalSetup]
    public void Setup()
    {
        var store = new TrieStateStore(new MemoryKeyValueStore());
        var world = store.MigrateWorld(store.GetWorld(null), 9).SetLegacyState(
            Addresses.GoldCurrency, Tagvex.Types.Dictionary.Empty.Add("currency", Gold.Serialize()));
        _context = new ActionContext(default, null, default, 1, 9, null, world, 0, false);

        var repository = new GuildRepository(world, _context);
        repository.SetDelegatee(new GuildDelegatee(Validator, [Gold], repository));
        for (var i = 0; i < Members; i++)
        {
            var member = repository.GetDelegator(AddressOf(i));
            repository.UpdateWorld(repository.World.MintAsset(_context, member.DelegationPoolAddress, Currencies.GuildGold * 100));
            member.Delegate(repository.GetDelegatee(Validator), Currencies.GuildGold * 100, 1);
        }

        _world = store.CommitWorld(repository.World.MintAsset(_context, repository.GetDelegatee(Validator).RewardPoolAddress, Gold * 100));
    }

    [Benchmark]
    public IWorld CollectRewards()
    {
        var repository = new GuildRepository(_world, _context);
        repository.GetDelegatee(Validator).CollectRewards(2);
        return repository.World;
    }

    [Benchmark]
    public FungibleAssetValue GetStaked() => _world.GetStaked(AddressOf(3));

    private static Address AddressOf(int number) => new(SHA1.HashData(BitConverter.GetBytes(number)));
}
