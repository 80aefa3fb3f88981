namespace Velmora.Benchmarks;

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Libzarn.Action;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Renderers;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.GameData;
using Velmora.Model.Market;
using Velmora.Module;
using Velmora.Network;
using Velmora.Proposer;

/// <summary>
/// Many players on one chain, each of whom sends his next move as soon as he sees what became of the last one, and a guest who sends a
/// thousand at once. Tells how long the players wait, what a block takes and what the program needs. The chain stays in its folder, for
/// <see cref="Replay"/>.
/// </summary>
internal sealed class Crowd : IActionRenderer, IDisposable
{
    /// <summary>The number of the first player's key; those before belong to the house.</summary>
    public const int FirstPlayer = 100;

    private const long GasLimit = 4;

    /// <summary>Hourglasses, potions, and what the first recipes ask for.</summary>
    private static readonly int[] Gifts = [400000, 500000, 303101, 303201, 303301, 303401, 303501, 306011, 306012, 306013];

    /// <summary>Such as the local network has.</summary>
    private static readonly TimeSpan BlockInterval = TimeSpan.FromSeconds(3);

    private static readonly TimeSpan ReportInterval = TimeSpan.FromSeconds(30);
    private static readonly FungibleAssetValue GasPrice = FungibleAssetValue.FromRawValue(Currencies.Zida, 10_000_000_000_000);

    private readonly ConcurrentQueue<ItemProduct> _shelf = new();
    private readonly CrowdPlayer[] _players;
    private readonly RocksDBStore _store;
    private readonly TrieStateStore _states;
    private readonly BlockChain _chain;
    private readonly Proposer _proposer;
    private readonly Dictionary<TxId, (bool Done, bool IsOffer)> _answers = [];
    private readonly Report _report = new();

    private Crowd(int players, string folder)
    {
        _players = [.. Enumerable.Range(0, players).Select(i => new CrowdPlayer(i, KeyOf(FirstPlayer + i), _shelf))];
        _store = new(Path.Combine(folder, "chain"));
        _states = new(new RocksDBKeyValueStore(Path.Combine(folder, "chain", "states")));
        _chain = LocalChain.Open(_store, _states, Genesis.Propose(House, GameDataFolder.Find().ReadTableTexts()), this);
        _proposer = new(_chain, House[Role.Node]);
    }

    public static RoleKeys House { get; } = new(Enum.GetValues<Role>().ToDictionary(role => role, role => KeyOf(1 + (int)role)));

    public static PrivateKey KeyOf(int number) => PrivateKey.FromString(number.ToString("x64", CultureInfo.InvariantCulture));

    public static void Run(int players, double minutes, string? folder)
    {
        NativeCrypto.Install();
        House.Install();
        var temporary = folder ?? Directory.CreateTempSubdirectory("velmora-crowd-").FullName;
        try
        {
            using Crowd crowd = new(players, temporary);
            crowd.Join();
            crowd.Play(TimeSpan.FromMinutes(minutes));
        }
        finally
        {
            if (folder is null)
            {
                Directory.Delete(temporary, recursive: true);
            }
        }
    }

    public void RenderBlock(Block oldTip, Block newTip) => _answers.Clear();

    public void RenderAction(IValue action, ICommittedActionContext context, HashDigest<System.Security.Cryptography.SHA256> nextState) =>
        Note(action, context, done: true);

    public void RenderActionError(IValue action, ICommittedActionContext context, Exception exception) =>
        Note(action, context, done: false);

    public void RenderBlockEnd(Block oldTip, Block newTip)
    {
    }

    public void Dispose()
    {
        _store.Dispose();
        _states.Dispose();
    }

    private void Note(IValue action, ICommittedActionContext context, bool done)
    {
        if (context.TxId is { } id && !context.IsPolicyAction)
        {
            _answers[id] = (done, ((Dictionary)action)["type_id"] is Text { Value: "register_product3" });
        }
    }

    /// <summary>The house receives everybody: somebody who pays the fees, a purse, potions and material.</summary>
    private void Join()
    {
        var gold = _chain.GetNextWorldState()!.GetGoldCurrency();
        Do(_players.Select(
            player => (House[Role.Patron], (IAction)new RequestPledge { AgentAddress = player.Key.Address, RefillZida = 10 })));
        var everybody = _players.Select(player => player.Key.Address).Append(House[Role.Guest].Address);
        Do([(House[Role.Operator], new MintAssets(
            everybody.Select(address => new MintAssets.MintSpec(address, gold * 1000, null)), null))]);
        Do(_players.Select(player => (player.Key, (IAction)new ApprovePledge { PatronAddress = House[Role.Patron].Address })));
        Do(_players.Select(player => (player.Key, (IAction)player.MakeHero())));
        IReadOnlyList<FungibleAssetValue> gifts = [.. Gifts.Select(item => Currencies.GetItemCurrency(item, false) * 500)];
        Do(_players.Chunk(50)
            .Select(some => (House[Role.Operator], (IAction)new GrantItems([.. some.Select(player => (player.Avatar, gifts))]))));

        void Do(IEnumerable<(PrivateKey Signer, IAction Action)> moves)
        {
            foreach (var (signer, action) in moves)
            {
                _chain.MakeTransaction(signer, [action], GasPrice * 0, GasLimit);
            }

            while (_chain.GetStagedTransactionIds().Count > 0)
            {
                Produce();
                if (_answers.Values.Any(answer => !answer.Done))
                {
                    throw new InvalidOperationException("Somebody could not join.");
                }
            }
        }
    }

    private void Play(TimeSpan time)
    {
        var start = Stopwatch.StartNew();
        var interval = TimeSpan.Zero;
        using Timer visitor = new(_ => _report.Look(Ask), null, TimeSpan.Zero, TimeSpan.FromMilliseconds(50));
        TransferAsset gift = new(House[Role.Guest].Address, _players[0].Key.Address, _chain.GetNextWorldState()!.GetGoldCurrency() * 1);
        for (var i = 0; i < 1000; i++)
        {
            _chain.MakeTransaction(House[Role.Guest], [gift], GasPrice, GasLimit);
        }

        Parallel.ForEach(_players, player => Press(player));
        while (start.Elapsed < time)
        {
            Thread.Sleep(BlockInterval);
            var block = Stopwatch.StartNew();
            Produce();
            _report.Blocks.Add((block.Elapsed.TotalSeconds, _answers.Count));
            Parallel.ForEach(_players, player =>
            {
                if (_answers.TryGetValue(player.Sent, out var answer))
                {
                    Answer(player, answer.Done, answer.IsOffer);
                }
            });
            if (start.Elapsed - interval > ReportInterval)
            {
                interval = start.Elapsed;
                _report.Tell(start.Elapsed, _players);
            }
        }

        _report.Conclude(_players);
    }

    private void Answer(CrowdPlayer player, bool done, bool isOffer)
    {
        _report.Add(player.Waited, done);
        if (done && isOffer)
        {
            player.Show(_chain.GetNextWorldState()!);
        }

        Press(player);
    }

    private void Press(CrowdPlayer player)
    {
        var move = player.Choose(_chain.GetNextWorldState()!, _chain.Tip.Index);
        player.SentAt = Stopwatch.GetTimestamp();
        player.Sent = _chain.MakeTransaction(player.Key, [move], GasPrice, GasLimit).Id;
    }

    /// <summary>What the node looks up for each transaction that somebody sends.</summary>
    private void Ask() => _ = (_chain.Tip, _chain.GetNextTxNonce(House[Role.Guest].Address), _chain.GetWorldState());

    private void Produce()
    {
        var height = _chain.Tip.Index;
        _proposer.ProposeBlockAsync(CancellationToken.None).GetAwaiter().GetResult();
        if (_chain.Tip.Index == height)
        {
            throw new InvalidOperationException($"No block follows #{height}.");
        }
    }

    /// <summary>What was seen since the last line, and in all.</summary>
    private sealed class Report
    {
        private readonly Lock _lock = new();
        private readonly List<double> _waits = [];
        private readonly List<double> _allWaits = [];
        private readonly List<(double Seconds, int Moves)> _allBlocks = [];
        private int _failures;
        private double _pause;
        private double _longestPause;
        private long _memory;
        private long _mostMemory;

        public List<(double Seconds, int Moves)> Blocks { get; } = [];

        public void Add(double wait, bool done)
        {
            lock (_lock)
            {
                _waits.Add(wait);
                _failures += done ? 0 : 1;
            }
        }

        /// <summary>How long the node takes to answer, whatever else it is doing.</summary>
        public void Look(System.Action ask)
        {
            var start = Stopwatch.GetTimestamp();
            ask();
            lock (_lock)
            {
                _pause = Math.Max(_pause, Stopwatch.GetElapsedTime(start).TotalSeconds);
                _memory = Math.Max(_memory, Environment.WorkingSet);
            }
        }

        public void Tell(TimeSpan time, IEnumerable<CrowdPlayer> players)
        {
            Print($"{time:mm\\:ss}", _waits, players, Blocks, _pause, _memory);
            Gather();
        }

        private void Gather()
        {
            _allWaits.AddRange(_waits);
            _allBlocks.AddRange(Blocks);
            _longestPause = Math.Max(_longestPause, _pause);
            _mostMemory = Math.Max(_mostMemory, _memory);
            _waits.Clear();
            Blocks.Clear();
            _pause = 0;
            _memory = 0;
        }

        public void Conclude(IReadOnlyList<CrowdPlayer> players)
        {
            Gather();
            Print("all", _allWaits, players, _allBlocks, _longestPause, _mostMemory);
            Console.WriteLine($"{_failures} moves failed.");
        }

        /// <summary>Who still waits counts, too.</summary>
        private static void Print(
            string time, IReadOnlyList<double> waits, IEnumerable<CrowdPlayer> players,
            IReadOnlyList<(double Seconds, int Moves)> blocks, double pause, long memory)
        {
            var sorted = waits.Order().ToList();
            var longest = Math.Max(sorted.LastOrDefault(), players.Max(player => player.Waited));
            var (seconds, moves) = (blocks.Sum(block => block.Seconds), blocks.Sum(block => block.Moves));
            Console.WriteLine(string.Create(
                CultureInfo.InvariantCulture,
                $"{time,5}: {blocks.Count,3} blocks, longest {blocks.Select(block => block.Seconds).DefaultIfEmpty().Max():f2} s; {moves,5} moves, {seconds * 1000 / Math.Max(1, moves):f2} ms each; "
                + $"press to result {sorted.ElementAtOrDefault(sorted.Count / 2):f1} s, longest {longest:f1} s; longest answer {pause:f2} s; {memory >> 20} MiB"));
        }
    }
}
