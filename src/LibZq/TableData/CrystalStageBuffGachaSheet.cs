namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The stars that a stage gathers for its buff draw and the crystals that a draw takes.</summary>
public class CrystalStageBuffGachaSheet() : Sheet<int, CrystalStageBuffGachaSheet.Row>(nameof(CrystalStageBuffGachaSheet))
{
    public class Row : SheetRow<int>
    {
        public int StageId;
        public int MaxStar;
        public int NormalCost;
        public int AdvancedCost;

        public override int Key => StageId;

        public override void Set(IReadOnlyList<string> fields)
        {
            StageId = ParseInt(fields[0]);
            MaxStar = ParseInt(fields[1]);
            NormalCost = ParseInt(fields[2]);
            AdvancedCost = ParseInt(fields[3]);
        }
    }
}
