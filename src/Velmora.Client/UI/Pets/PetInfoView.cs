namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Who a companion is, and how many of its soul stones there are for its next step.</summary>
public sealed class PetInfoView : Component
{
    private static readonly Colour Waits = Colour.White, Grows = 0xb9f08a, IsGrown = 0xffe27a;

    public required Label PetNameText { get; init; }

    public required Label GradeText { get; init; }

    public Image? SoulStoneImage { get; init; }

    /// <summary>Its colour tells whether the companion waits to be called, can grow, or is grown.</summary>
    public Bar? SoulStoneGaugeSlider { get; init; }

    public Label? SoulStoneText { get; init; }

    public void Set(int id)
    {
        var pet = TableSheets.Instance.PetSheet[id];
        PetNameText.Text = L10nManager.LocalizePetName(id);
        GradeText.Tell(L10nManager.Localize($"UI_ITEM_GRADE_{pet.Grade}"), pet.Grade);
        SoulStoneImage?.Sprite = SpriteHelper.GetFavIcon(pet.SoulStoneTicker);
        if (SoulStoneGaugeSlider is not { } gauge)
        {
            return;
        }

        var level = States.Instance.PetStates.TryGetPetState(id, out var state) ? state.Level : 0;
        var held = States.Instance.CurrentAvatarBalances.TryGetValue(pet.SoulStoneTicker, out var stones)
            ? stones.MajorUnit
            : BigInteger.Zero;
        if (TableSheets.Instance.PetCostSheet[id].TryGetCost(level + 1, out var cost))
        {
            ShowStones(held, cost.SoulStoneQuantity);
            gauge.Liquid.Colour = level > 0 ? Grows : Waits;
        }
        else
        {
            SoulStoneText!.Text = "MAX";
            gauge.Value = 1;
            gauge.Liquid.Colour = IsGrown;
        }
    }

    /// <summary>Measures the soul stones by what the chosen levels need.</summary>
    public void ShowStones(BigInteger held, int needed)
    {
        SoulStoneText?.Text = Numbers.Of(held, needed);
        SoulStoneGaugeSlider?.Value = (float)held / Math.Max(1, needed);
    }
}
