namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>All companions, those that can help now first.</summary>
public sealed class PetInventory : Component
{
    private readonly List<PetDescriptionView> _cells = [];
    private readonly Subject<int?> _selected = new();
    private CraftInfo? _craft;

    public required ScrollView ScrollRect { get; init; }

    public required Func<PetDescriptionView> DescriptionViewTemplate { get; init; }

    /// <summary>Whether one of them is to be chosen, or none.</summary>
    public bool HasSelectButton { get; init; }

    public Observable<int?> OnSelectedSubject => _selected;

    /// <summary>Lists the companions with their effect on the craft, or in general without one.</summary>
    public void Show(CraftInfo? craftInfo = null)
    {
        _craft = craftInfo;
        UpdateView();
        ScrollRect.Position = default;
    }

    /// <summary>Whether the companion helps at the bench, or is on its way there.</summary>
    public static bool IsBusy(PetState pet) =>
        States.Instance.PetStates.IsLocked(pet.PetId) || Game.Instance.Agent.BlockIndex < pet.UnlockedBlockIndex;

    /// <summary>The companions; those that can help at once come first, the best before all.</summary>
    public static IEnumerable<PetDescriptionData> GetViewData(CraftInfo? craft) => TableSheets.Instance.PetSheet.Values
        .Where(pet => TableSheets.Instance.PetOptionSheet.ContainsKey(pet.Id)).Select(pet => GetViewData(pet, craft))
        .OrderByDescending(data => data.IsAppliable).ThenByDescending(data => data.IsOwned).ThenBy(data => data.IsBusy)
        .ThenBy(data => data.SlotIndex).ThenByDescending(data => data.Level).ThenBy(data => data.PetId);

    protected override void OnActivated() => OwnWhileActive(States.Instance.PetStates.PetStatesSubject.Subscribe(_ => UpdateView()));

    private static PetDescriptionData GetViewData(PetSheet.Row row, CraftInfo? craft)
    {
        var isOwned = States.Instance.PetStates.TryGetPetState(row.Id, out var pet);
        var option = TableSheets.Instance.PetOptionSheet[row.Id].LevelOptionMap[isOwned ? pet!.Level : 1];
        var (text, isApplied) = craft is { } work && isOwned
            ? PetFrontHelper.GetDescriptionText(option, work, pet!)
            : (PetFrontHelper.GetDefaultDescriptionText(option), craft is null);
        var isBusy = isOwned && IsBusy(pet!);
        var slots = isBusy
            ? States.Instance.GetUsedCombinationSlotState().Where(slot => slot.Value.PetId == row.Id).Select(slot => slot.Key)
            : [];
        return new(row.Id, isOwned ? pet!.Level : 1, slots.FirstOrDefault(int.MaxValue), isBusy, isOwned, isApplied, text);
    }

    private void UpdateView()
    {
        PetDescriptionData?[] lines = [.. GetViewData(_craft), .. HasSelectButton ? [null] : Array.Empty<PetDescriptionData?>()];
        _cells.Fill(DescriptionViewTemplate, lines, (cell, data) =>
        {
            if (data is null)
            {
                cell.SetEmpty(() => _selected.OnNext(null));
            }
            else
            {
                cell.Set(TableSheets.Instance.PetSheet[data.PetId], data, () =>
                {
                    if (!HasSelectButton || data.CanHelp)
                    {
                        _selected.OnNext(data.PetId);
                    }
                });
            }
        });
    }
}
