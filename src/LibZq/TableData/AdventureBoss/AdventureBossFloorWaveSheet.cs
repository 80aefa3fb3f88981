namespace Velmora.TableData.AdventureBoss;

using static Velmora.TableData.TableExtensions;

/// <summary>The monsters of each floor, found by the id of the floor's row.</summary>
public class AdventureBossFloorWaveSheet() : Sheet<int, AdventureBossFloorWaveSheet.Row>(nameof(AdventureBossFloorWaveSheet))
{
    private const int MonsterGroups = 4;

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
            FloorId = ParseInt(fields[0], 0);
            if (!TryParseInt(fields[1], out var number))
            {
                return;
            }

            var monsters = new List<MonsterData>();
            for (var i = 2; i < 2 + (3 * MonsterGroups) && ParseInt(fields[i], 0) is var characterId and not 0; i += 3)
            {
                monsters.Add(new MonsterData(characterId, ParseInt(fields[i + 1], 0), ParseInt(fields[i + 2], 0)));
            }

            Waves.Add(new WaveData(number, monsters, fields[14] == "1"));
        }

        public override void EndOfSheetInitialize()
        {
            Waves = [.. Waves.OrderBy(wave => wave.Number)];
            HasBoss = Waves.Exists(wave => wave.HasBoss);
            TotalMonsterIds = [.. Waves.SelectMany(wave => wave.Monsters).Select(monster => monster.CharacterId).Distinct()];
        }
    }
}
