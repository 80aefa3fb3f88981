namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>Tells which materials are missing, and offers to replace them with crystal.</summary>
public sealed partial class ReplaceMaterialPopup : PopupWidget
{
    private System.Action? _onConfirm;

    public required IReadOnlyList<CostItemView> ItemViews { get; init; }

    public required Label CostText { get; init; }

    public required Label ContentText { get; init; }

    public required PushButton ConfirmButton { get; init; }

    public required PushButton CancelButton { get; init; }

    /// <param name="materials">How much of each is missing.</param>
    /// <param name="onConfirm">The player pays.</param>
    /// <param name="petId">A companion may make it cheaper.</param>
    public void Show(IReadOnlyDictionary<int, int> materials, System.Action onConfirm, int? petId)
    {
        var tables = TableSheets.Instance;
        (int Id, int Count)[] priced = [.. materials.Where(material => tables.CrystalMaterialCostSheet.ContainsKey(material.Key))
            .Select(material => (material.Key, material.Value))];
        ItemViews.Show(priced, (view, material) => view.SetData(
            tables.MaterialItemSheet[material.Id], CostType.Crystal, material.Count,
            tables.CrystalMaterialCostSheet[material.Id].CRYSTAL));
        var sum = priced.Aggregate(
            Currencies.Crystal * 0,
            (all, next) => all + CrystalCalculator.CalculateMaterialCost(next.Id, next.Count, tables.CrystalMaterialCostSheet));
        string? discount = null;
        if (petId is { } id2 && States.Instance.PetStates.TryGetPetState(id2, out var pet))
        {
            discount = PetFrontHelper.TellDiscount(sum, pet);
            sum = PetHelper.CalculateDiscountedMaterialCost(sum, pet, tables.PetOptionSheet);
        }

        var cost = sum.MajorUnit + sum.MinorUnit.Sign; // a companion may save parts of a crystal
        CostText.Text = cost.Parted();
        ContentText.Text = L10nManager.Localize("UI_CRYSTAL_REPLACE_MATERIAL", discount ?? CostText.Text);
        var canPay = priced.Length == materials.Count && sum <= States.Instance.CrystalBalance;
        CostText.ColourPrice(canPay);
        ConfirmButton.Dye = canPay ? Dye.Amber : Dye.Heather;
        _onConfirm = canPay ? onConfirm : () => Find<PaymentPopup>().ShowLackPaymentCrystal(cost);
        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CancelButton.SetAction(() => Close());
        ConfirmButton.OnAgreed(() =>
        {
            Close();
            _onConfirm?.Invoke();
        });
    }
}
