namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>A piece that nobody else has.</summary>
public sealed partial class CustomCraftResultScreen : ScreenWidget
{
    public required CustomCraftResultView view { get; init; }

    public required PushButton closeButton { get; init; }

    public void Show(Equipment resultEquipment) => Show();
}
