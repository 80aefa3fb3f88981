namespace Velmora.UI;

using Velmora.Engine;
using Velmora.TableData;

/// <summary>A card for each companion.</summary>
public sealed class PetSlotScroll : Component
{
    private readonly List<PetSlotView> _cells = [];

    public required Func<PetSlotView> CellTemplate { get; init; }

    public void UpdateData(IEnumerable<PetSheet.Row> pets, int selectedId, Action<int> onClick) =>
        _cells.Fill(CellTemplate, pets, (cell, pet) => cell.Set(pet, pet.Id == selectedId, () => onClick(pet.Id)));
}
