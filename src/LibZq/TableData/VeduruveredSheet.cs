namespace Velmora.TableData;

using Velmora.Model.Elemental;
using static Velmora.TableData.TableExtensions;

/// <summary>The elements that each stage of the special world admits.</summary>
public class VeduruveredSheet() : Sheet<int, VeduruveredSheet.Row>(nameof(VeduruveredSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public List<ElementalType> ElementalTypes { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            for (var i = 1; i <= 5; i++)
            {
                if (fields[i].Length > 0)
                {
                    ElementalTypes.Add(Enum.Parse<ElementalType>(fields[i]));
                }
            }
        }
    }
}
