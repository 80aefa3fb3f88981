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
        var fights =
            new Fights(_tables, new Libzarn.Action.Random(seed), blockIndex: 0, shatterStrikeMaxDamage: 400000) { LogEvents = logEvent };
        return fights.Stage(new((AvatarState)_avatar.Clone(), new(), new(BattleType.Adventure), []), worldId: 1, StageId)
            .Single().TurnNumber;
    }
}
