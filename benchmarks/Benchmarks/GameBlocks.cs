namespace Velmora.Benchmarks;

using BenchmarkDotNet.Attributes;
using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.GameData;
using Velmora.Network;
using Velmora.Proposer;

/// <summary>What a node computes for a block: one without transactions, and one with a hundred moves of fifty players.</summary>
[MemoryDiagnoser]
[ShortRunJob]
public class GameBlocks
{
    private const long GasLimit = 4;

    private static readonly FungibleAssetValue GasPrice = FungibleAssetValue.FromRawValue(Currencies.Zida, 10_000_000_000_000);

    private readonly PrivateKey[] _players = [.. Enumerable.Range(0, 50).Select(_ => new PrivateKey())];

    private BlockChain _chain = null!;
    private Block _empty = null!;
    private Block _full = null!;

    [GlobalSetup]
    public void Play()
    {
        NativeCrypto.Install();
        var keys = RoleKeys.Make();
        keys.Install();
        var genesis = Genesis.Propose(keys, GameDataFolder.Find().ReadTableTexts());
        _chain = LocalChain.Open(new MemoryStore(), new TrieStateStore(new MemoryKeyValueStore()), genesis);
        var proposer = new Proposer(_chain, keys[Role.Node]);

        _empty = Append(_ => []);
        foreach (var player in _players)
        {
            _chain.MakeTransaction(
                keys[Role.Patron], [new RequestPledge { AgentAddress = player.Address, RefillZida = 10 }], GasPrice, GasLimit);
        }

        Append(_ => []);
        Append(_ => [new CreateAvatar { Name = "Player" }]);
        Append(player => [Craft(player)]);
        _full = Append(player => [Fight(player), (Array.IndexOf(_players, player) % 3) switch
        {
            0 => new RapidCombination { AvatarAddress = AvatarOf(player), SlotIndexList = [0] },
            1 => new ChargeActionPoint { AvatarAddress = AvatarOf(player) },
            _ => new TransferAsset(player.Address, _players[0].Address, GasPrice),
        }]);

        if (_chain.EvaluateBlock(_full).FirstOrDefault(evaluation => evaluation.Exception is not null) is { } failed)
        {
            throw new InvalidOperationException("All moves must succeed.", failed.Exception);
        }

        Block Append(Func<PrivateKey, IAction[]> moves)
        {
            foreach (var (player, move) in _players.SelectMany(player => moves(player).Select(move => (player, move))))
            {
                _chain.MakeTransaction(player, [move], GasPrice, GasLimit);
            }

            return proposer.ProposeBlockAsync(CancellationToken.None).GetAwaiter().GetResult()!;
        }
    }

    [Benchmark(Baseline = true)]
    public int EmptyBlock() => _chain.EvaluateBlock(_empty).Count;

    [Benchmark]
    public int HundredMoves() => _chain.EvaluateBlock(_full).Count;

    private static Address AvatarOf(PrivateKey player) => Addresses.GetAvatarAddress(player.Address, 0);

    private static HackAndSlash Fight(PrivateKey player) => new() { AvatarAddress = AvatarOf(player), WorldId = 1, StageId = 1 };

    private static CombinationEquipment Craft(PrivateKey player) =>
        new() { AvatarAddress = AvatarOf(player), RecipeId = 1, SubRecipeId = 11 };
}
