/*
 * Gathers the monsters of a stage's waves from several lines. Set turns a line into a row with at
 * most one wave, AddRow appends the waves of lines with the same stage, and EndOfSheetInitialize
 * sorts them and derives the totals. Until that last step, HasBoss is false and TotalMonsterIds is
 * empty.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The monsters of each wave of a stage; the lines of one stage make one row.</summary>
public class StageWaveSheet() : Sheet<int, StageWaveSheet.Row>(nameof(StageWaveSheet))
{
    /// <summary>
    /// Four groups of three columns fill fields 2 to 13, which puts the boss flag at 14.
    /// </summary>
    private const int MonsterGroups = 4;

    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row => row.Waves.AddRange(value.Waves));

    public class MonsterData(int characterId, int level, int count)
    {
        public int CharacterId { get; } = characterId;

        public int Level { get; } = level;

        public int Count { get; } = count;
    }

    public class WaveData(int number, List<MonsterData> monsters, bool hasBoss)
    {
        public int Number { get; } = number;

        public List<MonsterData> Monsters { get; } = monsters;

        public bool HasBoss { get; } = hasBoss;
    }

    public class Row : SheetRow<int>
    {
        public override int Key => StageId;

        public int StageId { get; private set; }

        public List<WaveData> Waves { get; private set; } = [];

        public bool HasBoss { get; private set; }

        /// <summary>Each kind of monster once, in order of appearance.</summary>
        public List<int> TotalMonsterIds { get; private set; } = [];

        /// <summary>What is summed up over the waves stays behind.</summary>
        public Row CloneWithStageId(int newStageId) => new() { StageId = newStageId, Waves = [.. Waves] };

        public override void Set(IReadOnlyList<string> fields)
        {
            StageId = ParseInt(fields[0], 0);
            // A line without a readable wave number gives a row with a stage id and no wave.
            if (!TryParseInt(fields[1], out var number))
            {
                return;
            }

            var monsters = new List<MonsterData>();
            // Stops at the first empty or zero character id: with 201, 0, 203 only 201 is kept.
            for (var i = 2; i < 2 + (3 * MonsterGroups) && ParseInt(fields[i], 0) is var characterId and not 0; i += 3)
            {
                monsters.Add(new MonsterData(characterId, ParseInt(fields[i + 1], 0), ParseInt(fields[i + 2], 0)));
            }

            Waves.Add(new WaveData(number, monsters, fields[14] == "1"));
        }

        public override void EndOfSheetInitialize()
        {
            // Sorting comes first because the monster ids below are listed in wave order. Waves
            // with equal numbers keep the order of their lines.
            Waves = [.. Waves.OrderBy(wave => wave.Number)];
            HasBoss = Waves.Exists(wave => wave.HasBoss);
            TotalMonsterIds = [.. Waves.SelectMany(wave => wave.Monsters).Select(monster => monster.CharacterId).Distinct()];
        }
    }
}
