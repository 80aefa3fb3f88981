namespace Velmora.Tests.Battle;

using Velmora.Arena;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Skill;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// Every machine must come to the same end of every fight, for ever. Outcomes.txt holds how fights of each kind end on the
/// tables of the tests; the effects in them are worked out by hand in <see cref="EffectTests"/>. A difference means that
/// chains which exist split: only a change of the rules that begins at a block of its own may write the file anew.
/// </summary>
public class OutcomeTests
{
    private const int Seeds = 50;

    private static readonly SmallTables Tables = new();

    [Fact]
    public void Fights_end_as_ever()
    {
        var outcomes = new (string Name, Func<int, string> Fight)[]
        {
            ("stage", seed => Show(
                New(seed).Stage(Tables.Challenger(seed), SmallTables.WorldId, SmallTables.StageId, playCount: 2).Last())),
            ("tower", seed => Show(New(seed).TowerFloor(Tables.Challenger(seed, BattleType.InfiniteTower), 1, 7, isCleared: false))),
            ("adventure boss", seed => Show(New(seed).Explore(Tables.Challenger(seed), SmallTables.BossId, 1, 2).Last().Fight!)),
            ("raid", seed => Show(New(seed).Raid(Tables.Challenger(seed, BattleType.Raid), SmallTables.BossId))),
            ("arena", Arena),
            ("ranking", Ranking),
        };

        var file = Path.Combine(AppContext.BaseDirectory, "Battle", "Outcomes.txt");
        var asEver = File.ReadAllLines(file);
        var now = outcomes.SelectMany(kind => Enumerable.Range(0, Seeds).Select(seed => $"{kind.Name} {seed}: {kind.Fight(seed)}"))
            .ToArray();
        if (!now.SequenceEqual(asEver))
        {
            var differing = now.Except(asEver).ToArray();
            File.WriteAllLines($"{file}.now", now);
            Assert.Fail(
                $"{differing.Length} of {now.Length} fights end otherwise, the first with\n{differing.FirstOrDefault()}\nAll are in {file}.now");
        }
    }

    private static string Arena(int seed)
    {
        ArenaPlayerDigest Digest(int number)
        {
            var challenger = Tables.Challenger(number, BattleType.Arena);
            return new(challenger.Avatar, challenger.Runes, challenger.RuneSlots);
        }

        var random = new Libzarn.Action.Random(seed);
        var log = new ArenaSimulator(random, hpModifier: 3, shatterStrikeMaxDamage: 150).Simulate(
            Digest(seed), Digest(seed + 1), Tables.GetArenaSimulatorSheets(), [], [], Tables.Get<BuffLimitSheet>(),
            Tables.Get<BuffLinkSheet>());
        var left = log.OfType<ArenaTurnEnd>().Last();
        return $"{log.Result}, turn {left.TurnNumber}, {left.Character.CurrentHP} left, next {random.Next()}";
    }

    /// <summary>The older duels know neither shatter strikes nor ice shields.</summary>
    private static string Ranking(int seed)
    {
        AvatarState Avatar(int number)
        {
            var avatar = Tables.Challenger(number).Avatar;
            foreach (var equipment in avatar.Inventory.Equipments)
            {
                equipment.Skills.RemoveAll(skill => skill is ShatterStrike || skill.SkillRow.Id == SmallTables.IceShieldSkill);
            }

            return avatar;
        }

        var duel = new RankingSimulator(
            new Libzarn.Action.Random(seed),
            Avatar(seed),
            Avatar(seed + 1),
            [],
            Tables.GetRankingSimulatorSheetsV1(),
            SmallTables.StageId,
            Tables.Get<CostumeStatSheet>());
        duel.Simulate();
        return Show(duel);
    }

    private static Fights New(int seed) => new(Tables, new Libzarn.Action.Random(seed), blockIndex: 1, shatterStrikeMaxDamage: 150);

    private static string Show(Simulator fight) =>
        $"{fight.Log.Outcome} {fight.Log.ClearedWaveNumber}, turn {fight.TurnNumber}, {fight.Player.CurrentHP} against " +
        $"{fight.Player.Targets.Sum(target => target.CurrentHP)} left, next {fight.Random.Next()}";
}
