namespace Velmora.TableData;

using Velmora.Model.Pet;
using static Velmora.TableData.TableExtensions;

/// <summary>The one help that a pet gives at each of its levels.</summary>
public class PetOptionSheet() : Sheet<int, PetOptionSheet.Row>(nameof(PetOptionSheet))
{
    /// <summary>The last line of a pet and level holds.</summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row =>
    {
        foreach (var (level, option) in value.LevelOptionMap)
        {
            row.LevelOptionMap[level] = option;
        }
    });

    public class Row : SheetRow<int>
    {
        public override int Key => PetId;

        public int PetId { get; private set; }

        public Dictionary<int, PetOptionInfo> LevelOptionMap { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            PetId = ParseInt(fields[0]);
            LevelOptionMap[ParseInt(fields[1])] = new(Enum.Parse<PetOptionType>(fields[2]), ParseDecimal(fields[3]));
        }

        public record PetOptionInfo(PetOptionType OptionType, decimal OptionValue);
    }
}
