namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>The game does not open this; it uses <see cref="ItemCountableAndPricePopup"/>. Asks about a thing and its price.</summary>
public sealed partial class ItemCountAndPricePopup : ItemCountPopup<Model.ItemCountAndPricePopup>
{
    public required TextField PriceInputField { get; init; }

    public override void SetData(Model.ItemCountAndPricePopup data)
    {
        base.SetData(data);
        Follow(data.Price, price =>
        {
            ItemCountableAndPricePopup.Write(PriceInputField, (long)price.MajorUnit, PriceInputField.Number());
            SubmitButton.Conditional().UpdateObjects();
        });
        Follow(data.PriceInteractable, isOpen => PriceInputField.Interactable = isOpen);
        PriceInputField.Focus();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitButton.Conditional().SetCondition(() => Data is null || (Data.Submittable.Value && Data.Price.Value.MajorUnit >= 1));
        PriceInputField.Changed.Subscribe(_ =>
        {
            if (Data is { } data)
            {
                data.Price.Value = data.Price.Value.Currency * PriceInputField.Number();
            }
        }).AddTo(this);
    }
}
