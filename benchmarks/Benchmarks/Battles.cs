namespace Velmora.Benchmarks;

using BenchmarkDotNet.Attributes;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.GameData;
using Velmora.GameData.Play;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A crafted character at stage 30, as a node fights its battles and as a client shows them.</summary>
[MemoryDiagnoser]
[ShortRunJob]
public class Battles
{
    private const int StageId = 30;

    private readonly GameTables _tables = new(GameDataFolder.Find());
    private AvatarState _avatar = null!;

    [GlobalSetup]
    public void Play()
    {
        var player = new Playthrough(_tables, seed: 1, crafts: true);
        player.PlayUntil(StageId, lastDay: 20);
        _avatar = player.Avatar;
    }

    [Benchmark(Baseline = true)]
    public int Stage() => Fight(seed: 1, logEvent: false);

    [Benchmark]
    public int StageWithLog() => Fight(seed: 1, logEvent: true);

    [Benchmark]
    public int ThousandStagesOnAllCores() => ParallelEnumerable.Range(0, 1000).Sum(seed => Fight(seed, logEvent: false));

    [Benchmark]
    public ArenaLog.ArenaResult Arena()
    {
        var digest = new ArenaPlayerDigest(_avatar, new AllRuneState(), new RuneSlotState(BattleType.Arena));
        return new ArenaSimulator(new Libzarn.Action.Random(1), hpModifier: 5)
            .Simulate(digest, digest, _tables.Arena, [], [], _tables.Get<BuffLimitSheet>(), _tables.Get<BuffLinkSheet>())
            .Result;
    }

    private int Fight(int seed, bool logEvent)
    {
        var simulator = new StageSimulator(
            new Libzarn.Action.Random(seed),
            new AvatarState(_avatar),
            [],
            new AllRuneState(),
            new RuneSlotState(BattleType.Adventure),
            [],
            worldId: 1,
            StageId,
            _tables.Get<StageSheet>()[StageId],
            _tables.Get<StageWaveSheet>()[StageId],
            isCleared: true,
            exp: 0,
            _tables.Simulator,
            _tables.Get<EnemySkillSheet>(),
            _tables.Get<CostumeStatSheet>(),
            waveRewards: [],
            [],
            _tables.Get<BuffLimitSheet>(),
            _tables.Get<BuffLinkSheet>(),
            logEvent);
        simulator.Simulate();
        return simulator.TurnNumber;
    }
}
