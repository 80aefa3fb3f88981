namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The monsters of each wave of a tower floor; the lines of one floor make one row. The first column only numbers the lines.</summary>
public class InfiniteTowerFloorWaveSheet() : Sheet<int, InfiniteTowerFloorWaveSheet.Row>(nameof(InfiniteTowerFloorWaveSheet))
{
    private const int MonsterGroups = 4;

    protected override void AddRow(int key, Row value)
    {
        if (TryGetValue(key, out var row))
        {
            row.Waves.AddRange(value.Waves);
        }
        else
        {
            Add(key, value);
        }
    }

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
        public override int Key => FloorId;

        public int FloorId { get; private set; }

        public List<WaveData> Waves { get; private set; } = [];

        public bool HasBoss { get; private set; }

        public List<int> TotalMonsterIds { get; private set; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            FloorId = ParseInt(fields[1], 0);
            if (!TryParseInt(fields[2], out var number))
            {
                return;
            }

            var monsters = new List<MonsterData>();
            for (var i = 3; i < 3 + (3 * MonsterGroups) && ParseInt(fields[i], 0) is var characterId and not 0; i += 3)
            {
                monsters.Add(new MonsterData(characterId, ParseInt(fields[i + 1], 0), ParseInt(fields[i + 2], 0)));
            }

            Waves.Add(new WaveData(number, monsters, fields[15] == "1"));
        }

        public override void EndOfSheetInitialize()
        {
            Waves = [.. Waves.OrderBy(wave => wave.Number)];
            HasBoss = Waves.Exists(wave => wave.HasBoss);
            TotalMonsterIds = [.. Waves.SelectMany(wave => wave.Monsters).Select(monster => monster.CharacterId).Distinct()];
        }
    }
}
