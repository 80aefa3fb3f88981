namespace Velmora.TableData;

using System.Numerics;
using static Velmora.TableData.TableExtensions;

/// <summary>The hit points that all raiders of a season share, for each level of the boss.</summary>
public class WorldBossGlobalHpSheet() : Sheet<int, WorldBossGlobalHpSheet.Row>(nameof(WorldBossGlobalHpSheet))
{
    public class Row : SheetRow<int>
    {
        public int Level;
        public BigInteger Hp;

        public override int Key => Level;

        public override void Set(IReadOnlyList<string> fields)
        {
            Level = ParseInt(fields[0]);
            Hp = ParseBigInteger(fields[1]);
        }
    }
}
