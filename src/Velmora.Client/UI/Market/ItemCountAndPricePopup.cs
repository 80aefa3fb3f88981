namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;

/// <summary>A thing that is for sale already, and its price.</summary>
public sealed partial class ItemCountAndPricePopup : ItemCountPopup<Model.ItemCountAndPricePopup>
{
    public required TextField priceInputField { get; init; }

    public override void SetData(Model.ItemCountAndPricePopup data)
    {
        base.SetData(data);
        Follow(data.Price, price => priceInputField.Text = price > 0 ? price.ToString(CultureInfo.InvariantCulture) : string.Empty);
        Follow(data.PriceInteractable, on => priceInputField.Interactable = on);
        priceInputField.Focus();
        priceInputField.SelectAll();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        submitButton.Conditional().SetCondition(() => Data is null || (Data.Submittable.Value && Data.Price.Value > 0));
        priceInputField.Changed.Subscribe(text =>
        {
            Data?.Price.Value = int.TryParse(text, NumberStyles.Integer | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var price) ? Math.Max(0, price) : 0;
            submitButton.Conditional().UpdateObjects();
        }).AddTo(this);
    }
}
