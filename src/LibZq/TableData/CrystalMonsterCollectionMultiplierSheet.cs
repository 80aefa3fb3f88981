/*
 * Reads one percentage per level, with the level itself as the key, so a lookup takes the staking
 * level directly and needs no separate row id.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The bonus on crystal rewards, in percent, for each staking level.</summary>
public class CrystalMonsterCollectionMultiplierSheet()
    : Sheet<int, CrystalMonsterCollectionMultiplierSheet.Row>(nameof(CrystalMonsterCollectionMultiplierSheet))
{
    public class Row : SheetRow<int>
    {
        public int Level;
        public int Multiplier;

        public override int Key => Level;

        public override void Set(IReadOnlyList<string> fields)
        {
            Level = ParseInt(fields[0]);
            Multiplier = ParseInt(fields[1]);
        }
    }
}
