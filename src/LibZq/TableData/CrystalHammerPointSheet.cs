namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>The hammer points that a recipe gathers until its super craft, and the price of that craft.</summary>
public class CrystalHammerPointSheet() : Sheet<int, CrystalHammerPointSheet.Row>(nameof(CrystalHammerPointSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => RecipeId;

        public int RecipeId { get; private set; }

        public int MaxPoint { get; private set; }

        public long CRYSTAL { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            RecipeId = ParseInt(fields[0], 0);
            MaxPoint = ParseInt(fields[1], 0);
            CRYSTAL = ParseLong(fields[2], 0);
        }
    }
}
